import { ownStorage } from '../model/ownStorage'

const name = 'unanswered'
const keys = () => ownStorage.get(name)?.split(',').filter(Boolean) ?? []

/**
 * Keys of wishes without an answer. The next load of the own park names them, so that none comes true after it, unseen. The device
 * keeps them, since the page itself can be loaded anew at any moment.
 */
export const unanswered = {
  get all(): string {
    return keys().join()
  },
  add: (key: number) => ownStorage.set(name, [...keys(), key].join()),
  remove(answered: string): void {
    const gone = answered.split(',')
    ownStorage.set(
      name,
      keys()
        .filter((key) => !gone.includes(key))
        .join(),
    )
  },
}

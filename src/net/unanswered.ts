import { ownStorage } from '../model/ownStorage'

const name = 'unanswered'
/** What can't be read as a key is left out: the server would refuse the whole load, for good. */
const isKey = (text: string) => /^\d+$/.test(text) && Number.isSafeInteger(Number(text))
const read = () => ownStorage.get(name)?.split(',').filter(isKey) ?? []
const keep = (keys: readonly unknown[]) => ownStorage.set(name, keys.join())

/**
 * Keys of wishes without an answer. The next load of the own park names them, so that none comes true after it, unseen. The device
 * keeps them, since the page itself can be loaded anew at any moment.
 */
export const unanswered = {
  get all(): string {
    return read().join()
  },
  add: (key: number) => keep([...read(), key]),
  remove(answered: string): void {
    const gone = answered.split(',')
    keep(read().filter((key) => !gone.includes(key)))
  },
}

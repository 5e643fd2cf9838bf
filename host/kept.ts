import { storage } from '../src/engine/storage'

/** What the browser keeps of whoever plays here. "?player=2" is somebody else on the same device, to try the game with two. */
const placeOf = (name: string) => `shell.${name}${new URLSearchParams(location.search).get('player') ?? ''}`

/** What can't be read is as good as lost. */
export function kept<T>(name: string): T | undefined {
  try {
    return JSON.parse(storage.get(placeOf(name)) ?? '')
  } catch {
    return undefined
  }
}

export function keep<T>(name: string, value: T): T {
  storage.set(placeOf(name), JSON.stringify(value))
  return value
}

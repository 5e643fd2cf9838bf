import { storage } from '../engine'
import { OwnerInfoManager } from '../net/OwnerInfoManager'

const keyOf = (key: string) => `${key}.${OwnerInfoManager.instance.userId}`

/** What the device remembers of the player: others may play on it, too. What holds for all of them is in `storage` itself. */
export const ownStorage = {
  get: (key: string) => storage.get(keyOf(key)),
  set: (key: string, text: string) => storage.set(keyOf(key), text),
}

import { clock } from '../engine'
import { dailyStamps } from '../model/dailyStamps'
import { ownStorage } from '../model/ownStorage'

/** Whatever the day, the device says that its daily windows have been shown, as long as `isOn` holds. */
export function skipDailyWindows(isOn = () => true): void {
  const { get } = ownStorage
  const stamps: string[] = Object.values(dailyStamps)
  ownStorage.get = (key) => (isOn() && stamps.includes(key) ? String(clock.now) : get(key))
}

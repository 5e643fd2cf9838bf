import { clock, storage } from '../engine'
import { dailyStamps } from '../model/dailyStamps'

/** Whatever the day, the device says that its daily windows have been shown, as long as `isOn` holds. */
export function skipDailyWindows(isOn = () => true): void {
  const { get } = storage
  const stamps: string[] = Object.values(dailyStamps)
  storage.get = (key) => (isOn() && stamps.includes(key) ? String(clock.now) : get(key))
}

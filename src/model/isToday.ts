import { type Day, dateIsEqual, localDay } from '../core/times'
import { clock } from '../engine'

/** "2019-9-9" or "2019/9/9"; a time of day behind it doesn't count. */
function dayOf(date: string): Day {
  const [year, month, day] = date.split(/[-/]/).map((part) => Number.parseInt(part, 10))
  return { year, month, day }
}

/** Whether the device's date is one of these two or lies between them. */
export function isToday(first?: string, last?: string): boolean {
  if (!first || !last) return false
  const today = localDay(clock.now)
  return dateIsEqual(dayOf(first), today) <= 0 && dateIsEqual(today, dayOf(last)) <= 0
}

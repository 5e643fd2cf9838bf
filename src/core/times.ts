// Durations show what has run out as 0.

const clockParts = (seconds: number) => {
  const whole = Math.max(0, Math.floor(seconds))
  return { hours: Math.floor(whole / 3600), minutes: Math.floor(whole / 60) % 60, seconds: whole % 60 }
}
const dayParts = (ms: number) => clockParts(Math.floor(ms / 1000) % 86400)
export const two = (value: number) => String(value).padStart(2, '0')

function hoursAndMinutes(time: number, short: boolean): string {
  const { hours, minutes } = clockParts(time)
  const hourText = hours ? hours + (short || hours >= 10 ? '时' : '小时') : ''
  return hourText + (minutes ? minutes + (short || minutes >= 10 ? '分' : '分钟') : '')
}

/** 1小时5分钟; less than a minute isn't counted. */
export const convertSecondToDayHour = (seconds: number, short = false) => (seconds < 60 ? '< 1分钟' : hoursAndMinutes(seconds, short))

/** 1小时5分钟30秒 */
export const convertSecondToDayHour2 = (seconds: number, short = false) =>
  `${hoursAndMinutes(seconds, short)}${clockParts(seconds).seconds}秒`

/** 1:02:05 */
export function formatSecondToHHMMSS(time: number): string {
  const { hours, minutes, seconds } = clockParts(time)
  return `${hours}:${two(minutes)}:${two(seconds)}`
}

/** 1:2 */
export function formatSecondToHHMM(time: number): string {
  const { hours, minutes } = clockParts(time)
  return `${hours}:${minutes}`
}

export const convertSecondToHour = (seconds: number) => String(Math.ceil(seconds / 3600))
export const convertSecondToMinutes = (seconds: number) => String(Math.ceil(seconds / 60))

/** 01时02分, beginning again after a day. */
export function getTimeStringHHMMCN(ms: number): string {
  const { hours, minutes } = dayParts(ms)
  return `${two(hours)}时${two(minutes)}分`
}

/** 01:02, beginning again after a day. */
export function getTimeStringHHMM(ms: number): string {
  const { hours, minutes } = dayParts(ms)
  return `${two(hours)}:${two(minutes)}`
}

/** 02:05, beginning again after an hour. */
export function getTimeStringMMSS(ms: number): string {
  const { minutes, seconds } = dayParts(ms)
  return `${two(minutes)}:${two(seconds)}`
}

/** 02分05秒, beginning again after an hour. */
export function getTimeStringMMSSCN(ms: number): string {
  const { minutes, seconds } = dayParts(ms)
  return `${two(minutes)}分${two(seconds)}秒`
}

// Dates

export interface Day {
  year: number
  month: number
  day: number
}

export const localDay = (ms: number): Day => {
  const date = new Date(ms)
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() }
}

/** The local date as 2019/9/9. */
export function formatTime(ms: number): string {
  const { year, month, day } = localDay(ms)
  return `${year}/${month}/${day}`
}

export { getDay } from '../model/rules'

/** A number that grows with the local date and is equal only within a day. */
export function getDateBySec(ms: number): number {
  const { year, month, day } = localDay(ms)
  return 400 * year + 31 * month + day
}

/** 0 for the same day, -1 when `a` is earlier or one is missing, 1 when it is later. */
export function dateIsEqual(a?: Day | null, b?: Day | null): -1 | 0 | 1 {
  if (!a || !b) return -1
  const apart = a.year - b.year || a.month - b.month || a.day - b.day
  return Math.sign(apart) as -1 | 0 | 1
}

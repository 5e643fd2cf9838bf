/*
 * Turns written dates into Chinese month-and-day words.
 */
import { Plat } from '../../platform/Plat'

export function dayWords(written: string): string {
  const date = Plat.instance.getDateByString(written)
  // getMonth counts from 0, so September gives 8 and shows as 9月.
  return `${date.getMonth() + 1}月${date.getDate()}日`
}

/** 9月9日至9月15日 */
export const periodWords = ({ startTime, endTime }: { startTime: string; endTime: string }) =>
  `${dayWords(startTime)}至${dayWords(endTime)}`

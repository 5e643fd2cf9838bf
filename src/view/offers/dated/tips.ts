import { text } from '../../../core/text'
import { AlertErrorType, windows } from '../../../core/windows'
import { isToday } from '../../../model/isToday'

export const tip = (words: string, ms?: number) => windows.showNetErrorTips(AlertErrorType.other, words, ms)

/** Whether an event still runs, and a tip if not: its window and its button outlast the last midnight, and the server refuses silently. */
export function checkRunning(first: string, last: string): boolean {
  const runs = isToday(first, last)
  if (!runs) tip(text('activity_unavailable'))
  return runs
}

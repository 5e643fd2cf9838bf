import { text } from '../../../core/text'
import { showTip } from '../../../core/windows'
import { isToday } from '../../../model/isToday'

/** Whether an event still runs, and a tip if not: its window and its button outlast the last midnight, and the server refuses silently. */
export function checkRunning(first: string, last: string): boolean {
  const runs = isToday(first, last)
  if (!runs) showTip(text('activity_unavailable'))
  return runs
}

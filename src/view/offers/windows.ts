/*
 * Merges two tables of windows; for equal keys, the dated row wins.
 */
import type { WindowRows } from '../windows/factory'
import { datedWindows } from './dated/windows'
import { paidWindows } from './paidWindows'

export const offerWindows = {
  ...paidWindows,
  ...datedWindows,
} satisfies WindowRows

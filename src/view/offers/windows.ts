import type { WindowRows } from '../windows/factory'
import { paidWindows } from './paidWindows'

export const offerWindows: WindowRows = {
  ...paidWindows,
}

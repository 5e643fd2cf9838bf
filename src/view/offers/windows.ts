import type { WindowRows } from '../windows/factory'

export const offerWindows: WindowRows = {}

import type { WindowRows } from '../windows/factory'

export const careWindows: WindowRows = {}

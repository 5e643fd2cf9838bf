import type { Samples } from '../../show'
import { fightSheets } from './sheetsFight'
import { fighterSheets } from './sheetsFighters'
import { matchingSheets } from './sheetsMatching'
import { rankSheets } from './sheetsRank'

/** The windows of the arena in their states. */
export const sheets: Samples = { ...matchingSheets, ...fightSheets, ...fighterSheets, ...rankSheets }

/*
 * Joins the rows for strays and for the beast, and types the bodies of their award notes by
 * merging into the facade's `Notes`.
 */
import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { FigureAward } from '../../model/vo'
import { beastCommands } from './beast'
import { strayCommands } from './strays'

export const spawnCommands = [...strayCommands, ...beastCommands] satisfies CommandRow[]

declare module '../../core/facade' {
  interface Notes {
    [NoteName.STRAY_DINOSAUR_HELP_TV]: FigureAward
    [NoteName.ACTIVITY_NIAN_CLICK_TV]: Pick<FigureAward, 'coin' | 'exp'>
  }
}

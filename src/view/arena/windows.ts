import { ViewType } from '../../core/ViewType'
import type { PlaybackArguments } from '../../model/vo'
import { type WindowRows, windowRow } from '../windows/factory'
import { DinosaurConfirmWinScript, DinosaurPurchaseTimesConfirmWinMediator, DinosaurPurchaseTimesConfirmWinScript } from './dialogs'
import { DinosaurFightWinMediator } from './fight/DinosaurFightWinMediator'
import { DinosaurFightWinScript } from './fight/DinosaurFightWinScript'
import { DinosaurMatchingWinMediator } from './matching/DinosaurMatchingWinMediator'
import { DinosaurMatchingWinScript } from './matching/DinosaurMatchingWinScript'

export const arenaWindows: WindowRows = {
  [ViewType.dinosaurMatchingWin]: windowRow({
    script: DinosaurMatchingWinScript,
    mediator: DinosaurMatchingWinMediator,
    init: (script, secondLayer, openedByTask?: boolean) => script.init(secondLayer, openedByTask),
  }),
  [ViewType.dinosaurFightWin]: windowRow({
    script: DinosaurFightWinScript,
    mediator: DinosaurFightWinMediator,
    init: (script, _, ...args: PlaybackArguments) => script.init(...args),
  }),
  [ViewType.dinosaurPurchaseTimes]: windowRow({
    script: DinosaurPurchaseTimesConfirmWinScript,
    mediator: DinosaurPurchaseTimesConfirmWinMediator,
    init: (script, _, bought: number) => script.init(bought),
  }),
  [ViewType.dinosaurConfirmWin]: windowRow({
    script: DinosaurConfirmWinScript,
    init: (script, _, ...args: Parameters<DinosaurConfirmWinScript['init']>) => script.init(...args),
  }),
}

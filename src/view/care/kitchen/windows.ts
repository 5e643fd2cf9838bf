/*
 * Ties each view type of the kitchen and dining room to the script that runs its window and, where
 * the window exchanges notifications, to its mediator. Where a window takes arguments of its own,
 * init passes them on to the script.
 */
import { ViewType } from '../../../core/ViewType'
import { type WindowRows, windowRow } from '../../windows/factory'
import { DinoDinnerWindowMediator, DinoDinnerWindowScript } from './diningRoom'
import { DinoDinnerFeedSelectWinMediator, DinoDinnerFeedSelectWinScript } from './feedAmount'
import { DinoKitchenWindowScript, DinoKitchenWinMediator } from './kitchen'
import { DinoDinnerIllustrationWinScript, DinoPoliceWarningWinScript } from './patrolNotes'

export const kitchenWindows = {
  [ViewType.dinosaurKitchenWin]: windowRow({
    script: DinoKitchenWindowScript,
    mediator: DinoKitchenWinMediator,
    // The tab may be left out, and the script then opens the first one.
    init: (script, secondLayer, tab?: number) => script.init(secondLayer, tab),
  }),
  [ViewType.dinosaurDinnerWin]: windowRow({ script: DinoDinnerWindowScript, mediator: DinoDinnerWindowMediator }),
  [ViewType.dinosaurDinnerSelectWin]: windowRow({
    script: DinoDinnerFeedSelectWinScript,
    mediator: DinoDinnerFeedSelectWinMediator,
    // The slot is required: it is sent along with the amount when the patrol is fed. The layer
    // argument isn't used by this window.
    init: (script, _, slot: number) => script.init(slot),
  }),
  [ViewType.dinosaurDinnerIllustrationWin]: windowRow({ script: DinoDinnerIllustrationWinScript }),
  [ViewType.dinosaurPoliceWarningWin]: windowRow({ script: DinoPoliceWarningWinScript }),
} satisfies WindowRows

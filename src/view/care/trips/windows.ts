/*
 * Tells the window factory how each trip window is built: its script, its mediator if it has one,
 * and how the arguments of `openWindow` reach `init`.
 */
import { ViewType } from '../../../core/ViewType'
import { type WindowRows, windowRow } from '../../windows/factory'
import { DinosaurExploreSelectWinMediator, DinosaurExploreSelectWinScript } from './choice'
import { DinosaurExploreConfirmWinScript } from './question'
import { DinosaurExploreWinMediator, DinosaurExploreWinScript } from './trips'

/**
 * `satisfies` checks the rows but keeps their exact types, which a plain annotation would widen.
 */
export const tripWindows = {
  [ViewType.dinosaurExploreWin]: windowRow({
    script: DinosaurExploreWinScript,
    mediator: DinosaurExploreWinMediator,
    init: (script, secondLayer) => script.init(secondLayer),
  }),
  [ViewType.dinosaurExploreSelectWin]: windowRow({
    script: DinosaurExploreSelectWinScript,
    mediator: DinosaurExploreSelectWinMediator,
    // `trip` is the id that the trips window's mediator passes when it opens the choice.
    init: (script, secondLayer, trip: number) => script.init(secondLayer, trip),
  }),
  [ViewType.dinosaurExploreConfirmWin]: windowRow({
    script: DinosaurExploreConfirmWinScript,
    // Drops the layer flag and passes on the rest in order, typed by the script's own `init`, so a
    // change there is checked here too.
    init: (script, _, ...args: Parameters<DinosaurExploreConfirmWinScript['init']>) => script.init(...args),
  }),
} satisfies WindowRows

/*
 * Gathers the windows for the care of dinosaurs into one table, keyed by view type. The groups
 * with a table of their own are spread in, and the hatching and breeding windows are added as
 * rows. Each `init` takes the layer flag and then the arguments of the opening call, and passes on
 * what its script needs.
 */
import { ViewType } from '../../core/ViewType'
import { type WindowRows, windowRow } from '../windows/factory'
import { BreedCenterWinMediator, BreedCenterWinScript } from './breedingCentre'
import { handbookWindows } from './handbook/windows'
import { HatchingCentreWinMediator, HatchingCentreWinScript } from './hatchingCentre'
import { HatchingCentreListWinMediator, HatchingCentreListWinScript } from './hatchingList'
import { kitchenWindows } from './kitchen/windows'
import { HatchingCentreNewBabyWinMediator, HatchingCentreNewBabyWinScript } from './newBaby'
import { BreedCenterListWinMediator, BreedCenterListWinScript } from './pairs'
import { tripWindows } from './trips/windows'

/**
 * A key that occurs twice is taken from its last place without a complaint, so a view type should
 * stand in only one of these tables.
 */
export const careWindows = {
  ...kitchenWindows,
  ...tripWindows,
  ...handbookWindows,
  [ViewType.hatchingCentre]: windowRow({
    script: HatchingCentreWinScript,
    mediator: HatchingCentreWinMediator,
    init: (script, secondLayer) => script.init(secondLayer),
  }),
  [ViewType.hatchingCentreList]: windowRow({
    script: HatchingCentreListWinScript,
    mediator: HatchingCentreListWinMediator,
    // The list takes a slot and has no use for the layer flag, which still has to be named to
    // reach the argument after it.
    init: (script, _, slot: number) => script.init(slot),
  }),
  [ViewType.newDinosaurBabyWin]: windowRow({
    script: HatchingCentreNewBabyWinScript,
    mediator: HatchingCentreNewBabyWinMediator,
    // Whoever opens this window must pass the model of the dinosaur, as there is no default.
    init: (script, _, model: number) => script.init(model),
  }),
  [ViewType.breedCentre]: windowRow({
    script: BreedCenterWinScript,
    mediator: BreedCenterWinMediator,
    init: (script, secondLayer) => script.init(secondLayer),
  }),
  [ViewType.breedCentreList]: windowRow({
    script: BreedCenterListWinScript,
    mediator: BreedCenterListWinMediator,
    // Unlike the hatching list, this one takes the layer flag as well as the slot.
    init: (script, secondLayer, slot: number) => script.init(secondLayer, slot),
  }),
} satisfies WindowRows

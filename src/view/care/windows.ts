import { ViewType } from '../../core/ViewType'
import { type WindowRows, windowRow } from '../windows/factory'
import { BreedCenterWinMediator, BreedCenterWinScript } from './breedingCentre'
import { HatchingCentreWinMediator, HatchingCentreWinScript } from './hatchingCentre'
import { HatchingCentreListWinMediator, HatchingCentreListWinScript } from './hatchingList'
import { HatchingCentreNewBabyWinMediator, HatchingCentreNewBabyWinScript } from './newBaby'
import { BreedCenterListWinMediator, BreedCenterListWinScript } from './pairs'

export const careWindows: WindowRows = {
  [ViewType.hatchingCentre]: windowRow({
    script: HatchingCentreWinScript,
    mediator: HatchingCentreWinMediator,
    init: (script, secondLayer) => script.init(secondLayer),
  }),
  [ViewType.hatchingCentreList]: windowRow({
    script: HatchingCentreListWinScript,
    mediator: HatchingCentreListWinMediator,
    init: (script, _, slot: number) => script.init(slot),
  }),
  [ViewType.newDinosaurBabyWin]: windowRow({
    script: HatchingCentreNewBabyWinScript,
    mediator: HatchingCentreNewBabyWinMediator,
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
    init: (script, secondLayer, slot: number) => script.init(secondLayer, slot),
  }),
}

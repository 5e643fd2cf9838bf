/*
 * Ties each info window's view type to a row from windowRow: its script, its mediator where it has
 * one, and an init step that hands the opener's argument to the script. The check against
 * WindowRows is made with `satisfies`, so the table keeps its exact keys and row types instead of
 * being widened.
 */
import { ViewType } from '../../core/ViewType'
import { type WindowRows, windowRow } from '../windows/factory'
import { BuildingInfoWindowScript, NormalBuildingInfoWindowScript } from './buildingInfo'
import { DinosaurInfoWindowMediator, DinosaurInfoWindowScript } from './dinosaurInfo'
import { PlayerLevelUpWindowMediator, PlayerLevelUpWindowScript } from './levelUp'
import { PlayerInfoWindowMediator, PlayerInfoWindowScript } from './playerInfo'

export const infoWindows = {
  [ViewType.buildingInfo_1]: windowRow({
    script: NormalBuildingInfoWindowScript,
    // The second parameter is skipped, as the script needs only the id.
    init: (script, _, id: number) => script.initWithData(id),
  }),
  [ViewType.buildingInfo_2]: windowRow({ script: BuildingInfoWindowScript, init: (script, _, id: number) => script.initWithData(id) }),
  [ViewType.dinosaurInfo]: windowRow({
    script: DinosaurInfoWindowScript,
    mediator: DinosaurInfoWindowMediator,
    init: (script, _, id: number) => script.init(id),
  }),
  [ViewType.playerLevelUpWin]: windowRow({
    script: PlayerLevelUpWindowScript,
    mediator: PlayerLevelUpWindowMediator,
    init: (script, _, level: number) => script.init(level),
  }),
  [ViewType.playerInfoWin]: windowRow({ script: PlayerInfoWindowScript, mediator: PlayerInfoWindowMediator }),
} satisfies WindowRows

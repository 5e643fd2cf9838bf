/*
 * Fills the map when a park is loaded: first the fixed scenery, then an item for each building
 * record that PlayerManager holds outside the warehouse. Each new item is handed to Buildings and
 * gets its place there before its state is set up. Whether the park is the player's own decides
 * what is added: an owner gets the main building's click and the doings of his dinosaurs, a guest
 * gets tips for what he may collect. Doings are passed on as notifications, so nothing is returned
 * here.
 */
import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { serverTime } from '../../model/schedule'
import { BuildingState, BuildingType, DinosaurInColosseumStatus } from '../../model/vo'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { MapItemFactory } from '../MapItemFactory'
import { MapPoint } from '../MapPoint'
import { TileBuildingTipType } from '../tips/TileBuildingTipType'
import type { Buildings } from './Buildings'
import { closePanels } from './Selection'

/** The main building, which tells the owner about himself, and the dinosaur beside it. */
export function loadStaticBuilding(isMine: boolean): void {
  const main = MapItemFactory.instance.createStaticBuilding(new MapPoint(47, 62), 1, true)
  if (isMine) main.owner.on(ViewEvent.SELECT, main, onMainBuildingClick)
  MapItemFactory.instance.createDino(new MapPoint(53, 59), 'Airbus')
}

function onMainBuildingClick(): void {
  closePanels()
  notify(NoteName.OPEN_PLAYER_INFO_WINDOW)
  notify(NoteName.ENTER_POPWINDOW_MODE)
}

/** Everything of the park on screen that is not in the warehouse. */
export function loadBuildings(buildings: Buildings, isMine: boolean): void {
  for (const { realId, cfgId, state, posX, posY, direction, canAcce, canStole } of PlayerManager.instance.buildings.values()) {
    if (state === BuildingState.storage) continue
    const item = MapItemFactory.instance.createBuilding({ isMine, canAcc: canAcce, gridX: posX, gridY: posY, cfgId, state, direction })
    // The place given to the factory has no realId, so it is set here, before Buildings gets the
    // item.
    item.vo.realId = realId
    buildings.add(item)
    buildings.occupy(item)
    item.initBuildingState()
    if (isMine && item.vo.type === BuildingType.dinosaur) showDoings(item)
    if (!isMine && canStole) item.addTip(TileBuildingTipType.Collect)
  }
}

/** A dinosaur may be on a date or on a trip. */
export function showDoings({ vo: { cfgId } }: TileBuildingScript): void {
  const park = PlayerManager.instance
  for (const { dinoId, endTime } of park.breedingCentreInfo.values()) {
    // A dinoId without a breeding record leaves both sources undefined, and these match no cfgId.
    const { source1, source2 } = GameConfigManager.instance.breedConfig.get(dinoId) ?? {}
    // A date whose endTime has passed on the server's clock is not told any more.
    if ([source1, source2].includes(cfgId) && endTime > serverTime()) notify(NoteName.DATING, [cfgId, true, endTime])
  }
  // A dinosaur without a fight record counts as not exploring.
  if (park.fightDinosaurInfo.get(cfgId)?.status === DinosaurInColosseumStatus.exploring)
    notify(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId, explore: true })
}

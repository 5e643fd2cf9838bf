/*
 * Decides which buttons a selected item offers at this moment. rowOf sends land, dinosaurs and
 * other buildings down separate paths; the config tables supply most lists, and the state of the
 * item picks one of them. Lists that may hold countdown buttons pass through withCountdown, which
 * drops what has no use now. Nothing here is stored or changed, so the row has to be asked for
 * again when the state, the clock or the number of videos changes.
 */
import { Facade } from '../../../core/facade'
import { Global } from '../../../core/Global'
import { PlatConfig } from '../../../core/PlatConfig'
import { ProxyName } from '../../../core/ProxyName'
import { type DinoBuildingConfigVO, GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { BuildingState, ButtonType, type ExpandLandVO, LostCentreTaskStatus, Model } from '../../../model/vo'
import type { SelectedItem } from './SelectedItem'

type Row = readonly ButtonType[]

/** The list of a dinosaur's record that holds the buttons of each stage. */
const stageLists: Partial<Record<BuildingState, keyof DinoBuildingConfigVO & `extraButtons_${string}`>> = {
  [BuildingState.building]: 'extraButtons_nest_building',
  [BuildingState.built]: 'extraButtons_build_built',
  [BuildingState.nestBuilding]: 'extraButtons_nest_building',
  [BuildingState.nestBuilt]: 'extraButtons_nest_built',
  [BuildingState.eggBuilding]: 'extraButtons_nest_building',
  [BuildingState.eggBuilt]: 'extraButtons_layEgg_built',
  [BuildingState.hatching]: 'extraButtons_havingBaby_building',
  [BuildingState.hatchDone]: 'extraButtons_havingBaby_built',
}

/** Which buttons an item has now, in no order. `needsInvitation` is for land that only inviting opens. */
export function rowOf(item: SelectedItem, needsInvitation: boolean): Row {
  const { building, land, dinosaur } = item
  // Something that is neither a building nor land gets an empty row.
  if (!building) return land ? landRow(item, land, needsInvitation) : []
  // These stay in front of the row whatever the state, even during a date or a trip.
  const always = GameConfigManager.instance.getBuildingById(building.cfgId)?.constantButtons ?? []
  return [...always, ...(dinosaur ? shelterRow(item, dinosaur, building.state) : buildingRow(item, building.state))]
}

function shelterRow(item: SelectedItem, dinosaur: DinoBuildingConfigVO, state: BuildingState): Row {
  // A date or a trip replaces the whole list of the stage, and also hides the level-up button. The
  // date is asked first and wins if both are set.
  if (item.date) return [ButtonType.FINISH_DATE]
  if (item.isExploring) return [ButtonType.DINOSAUR_EXPLORE_FINISH_NOW]
  const list = stageLists[state]
  // A stage without a list gives an empty row. Here 0 counts as run out, while buildingRow lets a
  // countdown run until it is -1.
  const row = withCountdown(list ? dinosaur[list] : [], item, item.leftTime > 0)
  // The comparison relies on the numeric order of BuildingState: nestBuilding and whatever is
  // numbered above it pass. A fight record and one arena are needed as well.
  const canLevelUp =
    state >= BuildingState.nestBuilding &&
    GameConfigManager.instance.getFightDinosaurInfoById(dinosaur.id) &&
    Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).getBuildingExistByModelId(Model.arena) === 1
  return canLevelUp ? [...row, ButtonType.DINOSAUR_LEVEL_UP] : row
}

function buildingRow(item: SelectedItem, state: BuildingState): Row {
  const record = GameConfigManager.instance.getBuildingInfoById(item.model)
  if (state === BuildingState.building) return withCountdown(record?.extraButtons_building ?? [], item, item.leftTime !== -1)
  return item.model === Model.lostCentre ? lostCentreRow(item.snapshot.serverTime) : (record?.extraButtons_bulit ?? [])
}

function lostCentreRow(now: number): Row {
  const { status, nextTaskStartTime = 0 } = PlayerManager.instance.finderTaskInfo
  // An unknown status gives no button at all, rather than a finder that may not be ready.
  if (status === undefined || !(status in LostCentreTaskStatus)) return []
  // With the task achieved and the next due at 8000, the clock at 5000 gives GET_NEW_FINDER, and
  // at 8000 FINDER. A missing start time counts as 0, so nothing is waited for.
  return [status === LostCentreTaskStatus.Achieve && now < nextTaskStartTime ? ButtonType.GET_NEW_FINDER : ButtonType.FINDER]
}

function landRow(item: SelectedItem, land: ExpandLandVO, needsInvitation: boolean): Row {
  // The invitation is asked before the status, so such land never shows EXPAND here.
  if (needsInvitation) return Global.MONTHCARD ? [ButtonType.EXPAND_INVITE, ButtonType.EXPAND_VIP] : [ButtonType.EXPAND_INVITE]
  // A status of -1 is land whose expansion has not begun; any other value is treated as a running
  // countdown.
  return land.status === -1 ? [ButtonType.EXPAND] : withCountdown([ButtonType.FINSIH_NOW, ButtonType.ACC_BUILDING], item, true)
}

/** Leaves out what shortens a countdown when none runs, and the video when there is none to watch. */
function withCountdown(row: Row, item: SelectedItem, runs: boolean): Row {
  return row.filter((type) => {
    // The video needs all three at once: with a countdown running and videosLeft at 0 it is
    // dropped, while FINSIH_NOW stays.
    if (type === ButtonType.ACC_BUILDING) return runs && item.videosLeft > 0 && PlatConfig.CanWatchAD
    return runs || (type !== ButtonType.FINSIH_NOW && type !== ButtonType.HATCHNOW)
  })
}

import { PlatConfig } from '../../core/PlatConfig'
import { GameConfigManager } from '../../model/config'
import { timeCut } from '../../model/cuts'
import { PlayerManager } from '../../model/PlayerManager'
import type { NewBuilding } from '../../model/player/ParkItems'
import { BuildingState, ConstForGame, endOf, isBuiltAtOnce, standsAtOnce } from '../../model/rules'
import type { TileVO } from '../items/TileVO'

/** Awards that stand finished at once, whatever their tables say. */
export const isReadyMade = (cfgId: number) => standsAtOnce(cfgId, PlayerManager.instance.curLimitActivityBuildingId)

/** The reply names only the instance: the rest of a new item's record is worked out here, as the server does. */
export function boughtRecord({ realId, cfgId, gridX, gridY, direction }: TileVO, now: number, isBorn: boolean): NewBuilding {
  const config = GameConfigManager.instance
  const dinosaur = config.getDinosaurInfoById(cfgId)
  const type = config.getBuildingType(cfgId)
  const time = dinosaur?.buildingTime_1 ?? config.getBuildingInfoById(cfgId)?.buildingTime ?? 0
  const isBuilt = isBorn || isReadyMade(cfgId) || isBuiltAtOnce(cfgId, type, time)
  return {
    realId,
    cfgId,
    state: isBuilt ? BuildingState.built : BuildingState.building,
    buildLeftTime: isBorn ? 0 : endOf(now, time, timeCut(type)),
    collectLastTime: isBuilt && dinosaur ? now : 0,
    posX: gridX,
    posY: gridY,
    direction,
    canAcce: true,
    canWatchVideoLeftTimes: !isBuilt && PlatConfig.CanWatchAD ? ConstForGame.MaxTimes_WatchAdVideo : 0,
  }
}

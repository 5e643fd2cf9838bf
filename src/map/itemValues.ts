/*
 * Builds the value objects of map items by laying three sources over each other: the item's own
 * place, the fields common to all models, and those of its kind. Where two sources name the same
 * field, the later one wins.
 */
import type { BuildingConfigBaseVO, BuildingConfigVO, DinoBuildingConfigVO } from '../model/config'
import { BuildingState, BuildingType } from '../model/rules'
import { dinoSkeletonUrl } from './figures/skeletons'
import { TileBuildingVO } from './items/TileVO'
import { TileShelterVO } from './tiles/TileShelterVO'

/** What an item has of its own; the rest comes from the record of its model. */
export type ItemPlace = Pick<TileBuildingVO, 'isMine' | 'canAcc' | 'gridX' | 'gridY' | 'cfgId' | 'state' | 'direction'>

const common = ({ imgX, imgY, size, xpPrice, needKeepers }: BuildingConfigBaseVO) => ({ imgX, imgY, size, xpPrice, keepers: needKeepers })

/**
 * The lists begin with a 0, so that buildingTime_2 stands at index 2. Young and grown dinosaurs
 * share aniUrl; the baby's file only has Baby added to the name.
 */
export const shelterValues = (place: ItemPlace, model: DinoBuildingConfigVO): TileShelterVO =>
  Object.assign(new TileShelterVO(), place, common(model), {
    baseUrl: model.baseTile,
    dinoUrl: dinoSkeletonUrl(model.aniUrl),
    dinoX: model.dinoX,
    dinoY: model.dinoY,
    dinoScale: model.dinoScale,
    babyDinoUrl: dinoSkeletonUrl(model.aniUrl, true),
    babyX: model.babyX,
    babyY: model.babyY,
    babyScale: model.babyScale,
    eggType: model.eggType,
    maxBuildingTime: [0, model.buildingTime_1, model.buildingTime_2, model.buildingTime_3],
    incomeCoin: [0, model.incomeCoin_1, model.incomeCoin_2, model.incomeCoin_3],
    incomeXp: [0, model.incomeXp_1, model.incomeXp_2, model.incomeXp_3],
  } satisfies Partial<TileShelterVO>)

/**
 * A decoration overrides its place: whatever state it came with, it ends up built and with 0
 * keepers. For other types the spread of false adds nothing, and state and keepers stay as they
 * were.
 */
export const buildingValues = (place: ItemPlace, model: BuildingConfigVO): TileBuildingVO =>
  Object.assign(new TileBuildingVO(), place, common(model), {
    type: model.buildingType,
    baseUrl: model.iconUrl,
    maxBuildingTime: [0, model.buildingTime],
    incomeCoin: [0, model.incomeCoin],
    incomeXp: [0, model.incomeXp],
    aniUrl: model.aniUrl,
    aniX: model.aniMapOffsetX,
    aniY: model.aniMapOffsetY,
    aniWidth: model.aniMapWidth,
    aniHeight: model.aniMapHeight,
    ...(model.buildingType === BuildingType.decoration && { state: BuildingState.built, keepers: 0, walkable: model.walkable }),
  } satisfies Partial<TileBuildingVO>)

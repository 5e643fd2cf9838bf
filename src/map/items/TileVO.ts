import { BuildingState, BuildingType, ConstForGame } from '../../model/rules'

/** Anything that stands on the map. */
export class TileVO {
  /** The pivot: the corner of the footprint with the largest x and y. */
  gridX = 0
  gridY = 0
  /** Cells on each side of the footprint. */
  size = 1
  /** 1 as drawn, -1 mirrored. */
  direction = 1
  walkable = false
  /** Where the picture stands, from the top vertex of the pivot cell. */
  imgX = 0
  imgY = 0
  baseUrl = ''
  type: BuildingType = BuildingType.normalBuilding
  /** Its model. */
  cfgId = 0
  realId: number = ConstForGame.BUYING_BUILDING_ID
}

/** A building, a decoration, a shelter or a land slot. */
export class TileBuildingVO extends TileVO {
  level = 1
  state: BuildingState = BuildingState.building
  /** By level, from 1: milliseconds of work, and coins and experience of a cycle. */
  maxBuildingTime: readonly number[] = [0]
  incomeCoin: readonly number[] = [0]
  incomeXp: readonly number[] = [0]
  xpPrice = 0
  /** Who must work at its construction. */
  keepers = 0
  /** It belongs to the player who looks at it. */
  isMine = false
  /** A friend may speed up its construction. */
  canAcc = false
  /** A clip that plays above the picture; none, or the text "null", for most. */
  aniUrl?: string
  aniX = 0
  aniY = 0
  aniWidth = 0
  aniHeight = 0
}

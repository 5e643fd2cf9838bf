import { BuildingType } from '../../model/rules'
import { TileBuildingVO } from '../items/TileVO'

export class TileForestVO extends TileBuildingVO {
  override type = BuildingType.tree
  /** 1 to 36; the forest around the park has none. */
  slot = 0
}

import { BuildingType } from '../../model/rules'
import { TileBuildingVO } from '../items/TileVO'

export class TileShelterVO extends TileBuildingVO {
  override type = BuildingType.dinosaur
  /** The page of the egg's picture. */
  eggType = 0
  /** Skeleton file, place within the tile, and scale in x and y: of the adult, then of the baby. */
  dinoUrl = ''
  dinoX = 0
  dinoY = 0
  dinoScale: readonly number[] = [1, 1]
  babyDinoUrl = ''
  babyX = 0
  babyY = 0
  babyScale: readonly number[] = [1, 1]
}

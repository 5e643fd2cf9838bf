import { PlayerManager } from '../../model/PlayerManager'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { TileBuildingTipType } from './TileBuildingTipType'

/** Shows the gift that a dinosaur has waiting, or else that it is hungry. */
export function showWish(shelter: TileBuildingScript): void {
  const { realId } = shelter.vo
  const park = PlayerManager.instance
  if (park.dinosaurGiftInfo.includes(realId)) shelter.addTip(TileBuildingTipType.DinoGift)
  else if (park.canFeedDinosaurInfo.includes(realId)) shelter.addTip(TileBuildingTipType.FeedMG)
}

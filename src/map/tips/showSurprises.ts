import { PlayerManager } from '../../model/PlayerManager'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { TileBuildingTipType } from './TileBuildingTipType'

/** Shows that an own dinosaur is hungry, and before that the gift and the red envelope that it has waiting. */
export function showSurprises(shelter: TileBuildingScript): void {
  const { realId, isMine } = shelter.vo
  // The lists are the player's own, also in a friend's park.
  if (!isMine) return
  const park = PlayerManager.instance
  if (park.dinosaurGiftInfo.includes(realId)) shelter.addTip(TileBuildingTipType.DinoGift)
  if (park.dinosaurRedbagGiftInfo.includes(realId)) shelter.addTip(TileBuildingTipType.Redbag)
  if (park.canFeedDinosaurInfo.includes(realId)) shelter.addTip(TileBuildingTipType.FeedMG)
}

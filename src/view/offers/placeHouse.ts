import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { windows } from '../../core/windows'
import type { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { Model } from '../../model/rules'

/** Puts the month card's house into the player's hand. The windows go without a word, which would end the placing. */
export function placeHouse(from: NewBuildingFrom): void {
  Facade.instance.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [Model.diamondHouse, from])
  windows.disposeAll()
}

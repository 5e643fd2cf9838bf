import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { windows } from '../../core/windows'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'

/** Puts a building into the player's hand. The windows go without a word, which would end the placing. */
export function placeInPark(model: number, from = NewBuildingFrom.SHOP): void {
  notify(NoteName.PLACE_BUILDING_ON_MAP, [model, from])
  windows.disposeAll()
}

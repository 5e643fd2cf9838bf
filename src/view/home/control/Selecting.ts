/*
 * Receives selections as bare ids, looks up the building or land record for each, and hands the
 * records to the view or raises them as map events. A building and a slot travel as a pair in
 * which either may be missing. For a slot without a record, selecting makes up a provisional one,
 * so that the listeners still get something to show.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { type Choice, DailyTaskTarget, type ExpandLandVO, type ItemOrSlot } from '../../../model/vo'
import { HomeSceneOperationEvent, MapOperationEvent } from '../events'
import { Concern } from './Concern'

type Id = number | null | undefined

/**
 * Lets a choice come bare or with a task target: 7 becomes [7], so the target is undefined and the
 * default applies later, while [7, target] passes through as it is. Nothing at all becomes
 * [undefined].
 */
const read = (choice?: Choice) => (choice && typeof choice === 'object' ? choice : ([choice] as const))

/** Turns the ids by which the map and the commands name an item into the records that the view selects. */
export class Selecting extends Concern {
  override answers(): Answers {
    return {
      [NoteName.MAP_SELECT_BUILDING]: (choice) => {
        const [realId, target] = read(choice)
        this.selectingBuilding([realId], target)
      },
      [NoteName.MAP_SELECT_EXPAND_LAND]: (choice) => {
        const [slot, target] = read(choice)
        // The empty first place keeps the slot from being taken for a building's id.
        this.selectingBuilding([undefined, slot], target)
      },
      [NoteName.MAP_SELECT_INVITE_EXPAND_LAND]: this.selectingExpendLandNeedShareForUnlock,
      [NoteName.MAP_SELECT_CLEAR]: () => this.view.clearSelectedStatus(),
      [NoteName.DELETE_ONE_BUILDING_ON_MAP]: (realId) => this.view.selection.dropBuilding(realId),
      [NoteName.DELETE_CONSTRUCT_TV]: (model) => this.view.resetStausAfterDeleteMonthCardBuilding(model),

      // Looks among the recorded lands alone; unlike the two flush notes below, it makes up no
      // record for an unopened slot.
      [NoteName.FLUSH_SELECTION_BUTTON_AFTER_CLICK_BUILDING_ON_MAP]: ([realId, slot]) =>
        this.view.refreshSelectionButtonsAfterClickMap(this.building(realId), this.land(slot)),
      [NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING]: this.flushSelectionButtons,
      [NoteName.ACC_BUILDING_TV]: this.flushSelectionButtons,
      [NoteName.FLUSH_SELECTION_BUTTON_AFTER_COLLECTED]: () => this.view.refreshCollectCoinButton(),
      [NoteName.GET_LEFT_TIME_AND_COINS_OK]: (snapshot) => this.raise(HomeSceneOperationEvent.GetLeftTimeAndCoinsOk, snapshot),
    }
  }

  private selectingBuilding([realId, slot]: ItemOrSlot, target = DailyTaskTarget.default): void {
    this.raise(MapOperationEvent.SELECTBUILDING, this.building(realId), this.landOrForest(slot), target)
  }

  private selectingExpendLandNeedShareForUnlock(slot: Id): void {
    // A missing slot or slot 0 raises nothing. The record is always a new one with config 1,
    // whatever the highest config is.
    if (slot) this.raise(MapOperationEvent.SELECTEXPANDLANDNEEDSHARE, this.forest(slot, 1))
  }

  private flushSelectionButtons([realId, slot]: ItemOrSlot): void {
    this.view.refreshSelectionButtons(realId ?? undefined, this.landOrForest(slot))
  }

  private building(realId: Id) {
    // A missing id is looked up as -1, so the call needs no separate branch.
    return this.player.getBuildingByRealId(realId ?? -1)
  }

  private land(slot: Id) {
    return this.player.getExpandLandInfoById(slot ?? -1)
  }

  private landOrForest(slot: Id): ExpandLandVO | undefined {
    // A recorded land wins. Otherwise the slot gets the config after the highest: with a maximum
    // of 4, the provisional record has 5. Slot 0 counts as none.
    return slot ? (this.land(slot) ?? this.forest(slot, this.player.getExpandLandMaxCfg() + 1)) : undefined
  }

  /** A slot that nobody has begun to open is in no table. */
  private forest(id: number, cfgId: number): ExpandLandVO {
    // The new land would be the next in order: after a highest order of 6 it gets 7.
    const order = this.player.getExpandLandMaxOrder() + 1
    return this.player.createNewExpandInfo({ id, order, cfgId, status: -1, buildingLeftTime: -1, type: -1 })
  }
}

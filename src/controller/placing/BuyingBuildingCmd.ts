/*
 * Turns the item that is being placed into one server request, picked by the source its entry
 * carries. The entry comes from the edit cache through firstEntry and is only read here: the cache
 * is not emptied, and the answer is not awaited. Breeding takes a path of its own, since its
 * request also needs the slot and whether the date is still running.
 */
import { NoteName } from '../../core/NoteName'
import { GameConfigManager } from '../../model/config'
import type { EditingBuildingVO } from '../../model/EditBuildingProxy'
import { dueHint } from '../../model/hints'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { dinosaurExchange } from '../../model/rules'
import { PlacingCmd } from './PlacingCmd'

/** Commits the new item that is being placed, with the request of its source. */
export class BuyingBuildingCmd extends PlacingCmd {
  execute(): void {
    const entry = this.firstEntry
    if (!entry) return
    this.post(entry)
    // The prompt goes as soon as the request is sent, and only if the hint that is due names this
    // very model.
    if (dueHint()?.building === entry.cfgId) this.sendNotification(NoteName.HIDE_PROMPT_DISPLAY)
  }

  private post(entry: EditingBuildingVO): void {
    const place = [entry.x, entry.y, entry.direction, entry.timestamp] as const
    // A model without goods is sent with the id 0; the request isn't held back for it.
    const goodsId = GameConfigManager.instance.getOneGoodsByModelId(entry.cfgId)?.goodsId ?? 0
    const { server } = this
    // The values are closures, so building the table sends nothing. Only the row of the entry's
    // source is run, and a source without a row sends no request.
    const requests: Partial<Record<NewBuildingFrom, () => void>> = {
      [NewBuildingFrom.SHOP]: () => server.buyBuilding(goodsId, ...place),
      [NewBuildingFrom.UNUSUAL]: () => server.buyBuilding(goodsId, ...place),
      [NewBuildingFrom.BREED_CENTER]: () => this.finishDate(entry),
      [NewBuildingFrom.GIFT_BOX]: () => server.receiveBuilding(goodsId, ...place),
      [NewBuildingFrom.MONTH_CARD]: () => server.receiveMonthCardBuilding(...place),
      [NewBuildingFrom.TIME_LIMIT_ACTIVITY]: () => server.receiveTimeLimitActivityBuilding(...place),
      [NewBuildingFrom.MONTH_CARD_EXP]: () => server.receiveMonthCardExpBuilding(...place),
      [NewBuildingFrom.MID_AUTUMN_FESTIVAL]: () => server.midAutumnFestivalExchangeDinosaur(dinosaurExchange, ...place),
    }
    if (entry.from !== undefined) requests[entry.from]?.()
  }

  /** A date that still runs is finished for diamonds. */
  private finishDate({ cfgId, timestamp, x, y, direction }: EditingBuildingVO): void {
    // Slot 1 is the fallback: it is taken whenever slot 2 doesn't hold this model, without a look
    // at what slot 1 holds.
    const slot = this.player.getBreedingCentreInfoBySlot(2)?.dinoId === cfgId ? 2 : 1
    // With an end time of 500 the date is early at server time 400, but no longer at 500. A slot
    // without a record counts as ended at 0.
    const isEarly = (this.player.getBreedingCentreInfoBySlot(slot)?.endTime ?? 0) > this.schedule.getServerTime()
    this.server.finishDate(isEarly, cfgId, timestamp, slot, x, y, direction)
  }
}

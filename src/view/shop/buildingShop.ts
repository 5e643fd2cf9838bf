/*
 * Fills the building shop by turning each offer into the parts of its card. A locked card has the
 * lock's words where an open one tells keepers and building time. A model that earns no coins
 * shows its sub name in place of an income.
 */
import type { BuildingConfigVO } from '../../model/config'
import { GetWinDataType, MonthCardPrompType } from '../../model/vo'
import type { UI_BuildingWin } from '../../ui'
import { type Card, incomeOf, subNameOf } from './Card'
import { GoodsWindowMediator, GoodsWinScript } from './GoodsWinScript'
import { Lock, lockWords, type Offer } from './locks'

/** Sells the centres, each once, and any number of stalls. */
export class BuildingWinScript extends GoodsWinScript<UI_BuildingWin, BuildingConfigVO> {
  readonly windowName = 'BuildingShopWindow'
  protected readonly kind = GetWinDataType.Building
  /**
   * The order matters: the first lock that holds gives the words, so an activity lock covers a
   * level lock.
   */
  protected readonly locks = [Lock.activity, Lock.level, Lock.keeper]

  protected lookOf(offer: Offer<BuildingConfigVO>): Partial<Card> {
    const { model } = offer
    return {
      building: model,
      needs: lockWords(offer) ?? { keepers: model.needKeepers, time: model.buildingTime },
      ...(model.incomeCoin ? { income: incomeOf(model) } : { note: subNameOf(model) }),
    }
  }
}

export class BuildingWindowMediator extends GoodsWindowMediator {
  protected override readonly prompted = [MonthCardPrompType.GOLD, MonthCardPrompType.DIAMOND]
}

import type { BuildingConfigVO } from '../../model/config'
import { BuildingType, isSingle } from '../../model/rules'
import { GetWinDataType, MonthCardPrompType } from '../../model/vo'
import type { UI_BuildingWin } from '../../ui'
import { type Card, incomeOf, subNameOf } from './Card'
import { GoodsWindowMediator, GoodsWinScript } from './GoodsWinScript'
import { Lock, lockWords, type Offer } from './locks'

/** What stands only once does something instead of earning, but for the diamond house. */
const isFunctional = (type: BuildingType) => isSingle(type) && type !== BuildingType.diamondhouse

/** Sells the centres, each once, and any number of stalls. */
export class BuildingWinScript extends GoodsWinScript<UI_BuildingWin, BuildingConfigVO> {
  readonly windowName = 'BuildingShopWindow'
  protected readonly kind = GetWinDataType.Building
  protected readonly locks = [Lock.activity, Lock.level, Lock.keeper]

  protected lookOf(offer: Offer<BuildingConfigVO>): Partial<Card> {
    const { model } = offer
    return {
      building: model,
      needs: lockWords(offer) ?? { keepers: model.needKeepers, time: model.buildingTime },
      ...(isFunctional(model.buildingType) ? { note: subNameOf(model) } : { income: incomeOf(model) }),
    }
  }
}

export class BuildingWindowMediator extends GoodsWindowMediator {
  protected override readonly prompted = [MonthCardPrompType.GOLD, MonthCardPrompType.DIAMOND]
}

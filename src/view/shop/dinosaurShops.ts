import { ViewEvent } from '../../core/ViewEvent'
import { windows } from '../../core/windows'
import type { DinoBuildingConfigVO } from '../../model/config'
import { GetWinDataType, MonthCardPrompType } from '../../model/vo'
import type { UI_SpecialDinosaurWin } from '../../ui'
import type { Card } from './Card'
import { GoodsWindowMediator, GoodsWinScript } from './GoodsWinScript'
import { Lock, lockWords, type Offer } from './locks'
import { TabbedGoodsWinScript } from './TabbedGoodsWinScript'

/** Behind these locks a dinosaur shows only its outline. */
const hiding = [Lock.level, Lock.dailySign, Lock.firstRecharege]

/** Dinosaurs that have a figure of their own for the shops. */
const shopFigures: Partial<Record<string, string>> = { Ornithocheirus: 'Ornithocheirus1' }

export function dinosaurLook(offer: Offer<DinoBuildingConfigVO>): Partial<Card> {
  const { model, lock } = offer
  return {
    dinosaur: { id: model.id, aniUrl: shopFigures[model.aniUrl] ?? model.aniUrl, isBlack: hiding.includes(lock) },
    needs: lockWords(offer) ?? { keepers: model.needKeepers, time: model.buildingTime_1 },
    income: { coins: model.incomeCoin_1, xp: model.incomeXp_1, cycle: model.incomeOfUnit },
  }
}

/** Sells dinosaurs for coins, and those of the tribe. */
export class NormalDinoWinScript extends TabbedGoodsWinScript<DinoBuildingConfigVO> {
  readonly windowName = 'NormalDinoShopWindow'
  protected readonly tabs = [GetWinDataType.NormalDino, GetWinDataType.UnionDinoShop] as const
  protected readonly locks = [Lock.dailySign, Lock.firstRecharege, Lock.level, Lock.keeper, Lock.union]

  protected override hasArrows(): boolean {
    return false
  }

  protected lookOf(offer: Offer<DinoBuildingConfigVO>): Partial<Card> {
    return dinosaurLook(offer)
  }

  /** Opened directly, it follows a purchase that may have finished a task: the flag has that looked into. */
  protected override closeAll(): void {
    this.raise(ViewEvent.DISPOSE_ALL_WINDOW, this.secondLayer ? undefined : true)
    windows.disposeAll()
  }
}

export class NormalDinoWinMediator extends GoodsWindowMediator {
  protected override readonly prompted = [MonthCardPrompType.GOLD, MonthCardPrompType.DIAMOND, MonthCardPrompType.KEEPER]
}

/** Sells dinosaurs for diamonds. */
export class SpecialDinoWinScript extends GoodsWinScript<UI_SpecialDinosaurWin, DinoBuildingConfigVO> {
  readonly windowName = 'SpecialDinoShopWindow'
  protected readonly kind = GetWinDataType.SpecialDino
  protected readonly locks = [Lock.level, Lock.keeper]

  protected lookOf(offer: Offer<DinoBuildingConfigVO>): Partial<Card> {
    return dinosaurLook(offer)
  }
}

export class SpecialDinoWinMediator extends GoodsWindowMediator {
  protected override readonly prompted = [MonthCardPrompType.DIAMOND, MonthCardPrompType.KEEPER]
}

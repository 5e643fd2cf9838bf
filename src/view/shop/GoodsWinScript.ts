import { NoteName } from '../../core/NoteName'
import { type BuildingConfigBaseVO, GameConfigManager, type GoodsVO } from '../../model/config'
import { goodsPrice } from '../../model/cuts'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { GoodsCostType } from '../../model/rules'
import type { GoodsData } from '../../model/vo'
import { discountOf } from '../common/discount'
import type { Card } from './Card'
import { Lock, lockOf, type Offer } from './locks'
import { ShelfMediator, ShelfScript, type ShelfUi } from './ShelfScript'
import { ShopWindowEvent } from './ShopWindowEvent'

/** A shop that sells things for the map. Each has its own order of locks and look of cards, and may answer taps in its own way. */
export abstract class GoodsWinScript<Ui extends ShelfUi, Model extends BuildingConfigBaseVO> extends ShelfScript<Ui, GoodsVO> {
  /** The first that holds is told; any other doesn't count in this shop. */
  protected abstract readonly locks: readonly Lock[]
  private unlocked: readonly number[] = []

  /** What a card shows, all but the name and the price, which is the listed one in every shop, with a mark of what is taken off it. */
  protected abstract lookOf(offer: Offer<Model>): Partial<Card>

  initWithData([goods, unlocked]: GoodsData): void {
    this.unlocked = unlocked
    this.fill(goods)
  }

  protected cardOf(goods: GoodsVO): Card | undefined {
    const model = GameConfigManager.instance.getBuildingById(goods.buildingId) as Model | undefined
    if (!model) return undefined
    const offer = { goods, model, lock: this.lockOf(goods, model) }
    return {
      name: model.name,
      price: { goods, isLocked: offer.lock !== Lock.pass },
      discount: discountOf(model.buildingType),
      tap: () => this.tapped(offer),
      ...this.lookOf(offer),
    }
  }

  protected lockOf(goods: GoodsVO, model: Model): Lock {
    return lockOf(this.locks, goods, model, this.unlocked)
  }

  protected tapped({ goods, lock }: Offer<Model>): void {
    if (lock === Lock.keeper) this.raise(ShopWindowEvent.OpenKeeperWin)
    else if (lock === Lock.pass) this.buy(goods)
  }

  protected buy(goods: GoodsVO): void {
    if (this.canPay(goods)) this.goToMap(ShopWindowEvent.GoToBuildOnMap, goods.buildingId)
    else if (goods.costType === GoodsCostType.coin) this.askForCoins()
    else this.askForDiamonds()
  }

  protected canPay(goods: GoodsVO): boolean {
    return goodsPrice(goods) <= this.money(goods.costType)
  }

  protected money(type: GoodsCostType): number {
    const { coin, diamond } = PlayerManager.instance
    return type === GoodsCostType.coin ? coin : type === GoodsCostType.diamond ? diamond : 0
  }
}

export class GoodsWindowMediator extends ShelfMediator {
  override onRegister(): void {
    super.onRegister()
    this.hear(ShopWindowEvent.GoToBuildOnMap, this.place)
  }

  private place(cfgId: number): void {
    this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [cfgId, NewBuildingFrom.SHOP])
  }
}

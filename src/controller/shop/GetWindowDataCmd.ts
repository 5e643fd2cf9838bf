/*
 * Answers a request for window data with goods on sale or with stored buildings, depending on the
 * kind asked for. Goods come from the config and are filtered by the player's state: what he may
 * own once and has, what is being bred for him, and what can't be offered on this platform are
 * left out.
 */
import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { GameConfigManager, type GoodsVO } from '../../model/config'
import { GoodsOpenType, isSingle } from '../../model/rules'
import type { StoredBuilding } from '../../model/vo'
import { type GoodsData, GetWinDataType as Kind } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import { ParkCommand } from '../ParkCommand'

/**
 * A kind without a row here ends up as an empty list in onSale, not as an error.
 */
const shelves = (config: GameConfigManager): Partial<Record<Kind, readonly GoodsVO[]>> => ({
  [Kind.Breeder]: config.keeperGoods,
  [Kind.Building]: config.buildingGoods,
  [Kind.Decoration]: config.decorationGoods,
  [Kind.UnionDecShop]: config.unionDecGoods,
  [Kind.NormalDino]: config.normalDinoGoods,
  [Kind.SpecialDino]: config.specialDinoGoods,
  [Kind.UnionDinoShop]: config.unionDinoGoods,
})

/** Answers at once with what a shop has for the player now, or with what his warehouse holds. */
export class GetWindowDataCmd extends ParkCommand {
  private readonly config = GameConfigManager.instance

  execute({ body: kind }: Notification<Kind>): void {
    this.sendNotification(NoteName.GET_WINDOW_DATA_OK, kind === Kind.WareHouse ? this.stored() : this.onSale(kind))
  }

  private onSale(kind: Kind): GoodsData {
    const { config, player } = this
    const goods = shelves(config)[kind] ?? []
    // Owning a model hides it only if its type is single; others can be bought again and again. A
    // model without a config is not hidden.
    const hasHisOne = (id: number) => {
      const model = config.getBuildingById(id)
      return model && isSingle(model.buildingType) && player.getBuildingByModelId(id)
    }
    const isBeingBred = (id: number) => kind === Kind.SpecialDino && player.isExpected(id)
    const unlocked = player.getDailySignUnlockGoods()
    // Goods in this list are judged by payment support or by being unlocked, whatever their open
    // type says, even if that is invisible.
    const prizes = [...config.fiveRechargeActivityAwardConfig.values()].map(({ awardId }) => awardId)
    // What only payments unlock is no offer where none are taken.
    const isOffered = ({ open, goodsId }: GoodsVO) =>
      open === GoodsOpenType.rechargeUnlock || prizes.includes(goodsId)
        ? Plat.instance.getSupportPayment() || unlocked.includes(goodsId)
        : open !== GoodsOpenType.invisible
    // The filter makes a new array, so the sort below can work in place without reordering the
    // config's shelves. Higher order comes first: 30 stands before 10.
    const left = goods.filter((one) => isOffered(one) && !hasHisOne(one.buildingId) && !isBeingBred(one.buildingId))
    return [left.sort((one, other) => other.order - one.order), unlocked, kind]
  }

  /** Shop by shop, each in its own order. */
  private stored(): StoredBuilding[] {
    // A lower goodsType goes first, and order decides within a type, higher first. So type 1 with
    // order 5 precedes type 2 with order 9. A pair in which either has no goods compares as equal.
    return this.player.getStoredBuildings().sort((...groups) => {
      const [one, other] = groups.map(({ buildingId }) => this.config.getOneGoodsByModelId(buildingId))
      return one && other ? one.goodsType - other.goodsType || other.order - one.order : 0
    })
  }
}

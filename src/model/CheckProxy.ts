import { GameProxy } from '../core/facade'
import { ProxyName } from '../core/ProxyName'
import { type BuildingConfigBaseVO, GameConfigManager } from './config'
import { goodsPrice } from './cuts'
import { NewBuildingFrom } from './NewBuildingFrom'
import { GoodsCostType } from './rules'

/** Whether an item may be placed, or why not. */
export enum CheckCode {
  ok = -1,
  coins = 1,
  diamonds = 2,
  room = 3,
  keepers = 4,
  level = 5,
  emptyGroup = 6,
  notStored = 7,
  noMap = 9,
}

/** The one check that every item passes before it comes onto the map. It changes nothing. */
export class CheckProxy extends GameProxy {
  /** Whether there is a free spot for a footprint's side. The map sets it for as long as it is shown. */
  hasRoom?: (size: number) => boolean

  private get player() {
    return this.facade.retrieveProxy(ProxyName.PLAYER_PROXY)
  }

  /** Where several things are wrong, the gravest is told: level, keepers and stock come before room, and room before money. */
  checkConditionForBuyBuilding(cfgId: number, from: NewBuildingFrom): CheckCode {
    const model = GameConfigManager.instance.getBuildingById(cfgId)
    if (!model) throw new Error(`There is no model ${cfgId}`)
    const room = this.hasRoom?.(model.size) ? undefined : CheckCode.room
    switch (from) {
      case NewBuildingFrom.SHOP:
      case NewBuildingFrom.UNUSUAL:
        return this.lacksMeans(model) ?? room ?? this.lacksMoney(model) ?? CheckCode.ok
      case NewBuildingFrom.WAREHOUSE:
        return this.lacksStock(cfgId) ?? room ?? CheckCode.ok
      case NewBuildingFrom.BREED_CENTER:
        return room ?? CheckCode.ok
      default:
        return this.hasRoom ? (room ?? CheckCode.ok) : CheckCode.noMap
    }
  }

  private lacksMeans({ needLevel, needKeepers }: BuildingConfigBaseVO): CheckCode | undefined {
    if (needLevel > this.player.level) return CheckCode.level
    if (needKeepers > this.player.curKeepers) return CheckCode.keepers
  }

  /** Tribe contribution isn't tested. */
  private lacksMoney({ id }: BuildingConfigBaseVO): CheckCode | undefined {
    const goods = GameConfigManager.instance.getOneGoodsByModelId(id)
    if (!goods) return
    const price = goodsPrice(goods)
    if (goods.costType === GoodsCostType.coin && this.player.coin < price) return CheckCode.coins
    if (goods.costType === GoodsCostType.diamond && this.player.diamond < price) return CheckCode.diamonds
  }

  private lacksStock(cfgId: number): CheckCode | undefined {
    const group = this.player.getStoredBuildingsById(cfgId)
    if (!group) return CheckCode.notStored
    if (group.realIds.length === 0) return CheckCode.emptyGroup
  }
}

declare module '../core/facade' {
  interface Proxies {
    CHECK_PROXY: CheckProxy
  }
}

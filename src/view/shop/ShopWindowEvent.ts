import { ViewEvent } from '../../core/ViewEvent'
import { event } from '../../engine'
import type { GetWinDataType, InviteSource, RechargeWinType } from '../../model/vo'

/** What shops, and all other screens with counters of coins and diamonds, raise for their mediator. */
export const ShopWindowEvent = {
  /** These two are those of `ViewEvent`, with what a shop sells. */
  ASK_FOR_DATA: event<[GetWinDataType]>(ViewEvent.ASK_FOR_DATA),
  GET_RECHARGE_WIN_DATA: event<[RechargeWinType]>(ViewEvent.GET_RECHARGE_WIN_DATA),
  OpenCoinShopWin: event('OpenCoinShopWin'),
  OpenDiamondShopWin: event('OpenDiamondShopWin'),
  GoToBuildOnMap: event<[model: number]>('GoToBuildOnMap'),
  ReturnBuildingToMap: event<[stored: number]>('ReturnBuildingToMap'),
  EXPENDLAND: event('EXPENDLAND'),
  EXPANDLANDENABLED: event('EXPANDLANDENABLED'),
  OpenWareHouseWin: event('OpenWareHouseWin'),
  OpenInviteWin: event<[InviteSource]>('OpenInviteWin'),
  OpenKeeperWin: event('OpenKeeperWin'),
  ShareToChat: event<[dinosaur: number]>('ShareToChat'),
  OpenKitchenWin: event('OpenDinnerWin'),
}

import { ViewEvent } from '../../core/ViewEvent'
import { event } from '../../engine'
import type { GetWinDataType, InviteSource } from '../../model/vo'

/** What shops, and all other screens with counters of coins and diamonds, raise for their mediator. */
export const ShopWindowEvent = {
  /** That of `ViewEvent`, with which goods a shop shows. */
  ASK_FOR_DATA: event<[GetWinDataType]>(ViewEvent.ASK_FOR_DATA),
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

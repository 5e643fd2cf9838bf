/** What shops, and all other screens with counters of coins and diamonds, raise for their mediator. */
export const ShopWindowEvent = {
  OpenCoinShopWin: 'OpenCoinShopWin',
  OpenDiamondShopWin: 'OpenDiamondShopWin',
  /** With the model. */
  GoToBuildOnMap: 'GoToBuildOnMap',
  /** With the stored instance. */
  ReturnBuildingToMap: 'ReturnBuildingToMap',
  EXPENDLAND: 'EXPENDLAND',
  EXPANDLANDENABLED: 'EXPANDLANDENABLED',
  OpenWareHouseWin: 'OpenWareHouseWin',
  /** With an `InviteSource`. */
  OpenInviteWin: 'OpenInviteWin',
  OpenKeeperWin: 'OpenKeeperWin',
  /** With the dinosaur's model. */
  ShareToChat: 'ShareToChat',
  OpenKitchenWin: 'OpenDinnerWin',
} as const

/** What the windows about dinosaurs raise for their mediators. */
export const DinosaurWindowEvent = {
  GetHatchingCentreData: 'GetHatchingCentreData',
  GetBreederCentreListData: 'GetBreederCentreListData',
  /** With the slot. */
  UnlockHatchingCentreSlot: 'UnlockHatchingCentreSlot',
  UnlockDatingSlot: 'UnlockDatingSlot',
  GetHatchingLeftTimeData: 'GetHatchingLeftTimeData',
  /** With the dinosaur. */
  HatchingFinishNow: 'HatchingFinishNow',
  /** With the dinosaur. */
  FinishHatchingBaby: 'FinishHatchingBaby',
  GetHatchingCentreListWinData: 'GetHatchingCentreListWinData',
  ClickHatcheryCentreBtn: 'ClickHatcheryCentreBtn',
  ClickBreedingCentreBtn: 'ClickBreedingCentreBtn',
  CloseNewBabyWin: 'CloseNewBabyWin',
  GetKitchenData: 'GetKitchenData',
  /** With the offer. */
  KitchenBuyFood: 'KitchenBuyFood',
  GetDinnerData: 'GetDinnerData',
  /** With the patrol's slot. */
  ReleaseDinnerSlot: 'ReleaseDinnerSlot',
  /** With the patrol's slot. */
  FeedDinosaurInDinner: 'FeedDinosaurInDinner',
  ClickIllustratedHandbookBtn: 'ClickIllustratedHandbookBtn',
  /** With the dinosaur. */
  OpenIllustratedHandbookDetailWin: 'OpenIllustratedHandbookDetailWin',
} as const

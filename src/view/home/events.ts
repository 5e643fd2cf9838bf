// What the home view and its mediator raise for each other on the scene's node. The events of the modes stand in `modes.ts`.

/** A button of the home screen was tapped. */
export const ButtonCallbackEvent = {
  BuyBuilding: 'BuyBuilding',
  CancelBuyBuilding: 'CancelBuyBuilding',
  SaveEditing: 'SaveEditing',
  CancelEditing: 'CancelSaveEditing',
  SellingBuilding: 'SellingBuilding',
  StorageBuilding: 'StorageBuilding',
  SaveRebuildBuilding: 'SaveRebuildBuilding',
  CancelRebuildBuilding: 'CancelRebuildBuilding',
  RotateBuilding: 'RotateBuilding',
  OpenInfoWin: 'OpenInfoWin',
  OpenLostCentreTaskWin: 'OpenLostCentreTaskWin',
  FlushLostTaskWin: 'FlushLostTaskWin',
  OpenDinoInfoWin: 'OpenDinoInfoWin',
  CollectCoin: 'CollectCoin',
  OpenPlayerInfoWin: 'OpenPlayerInfoWin',
  ExpandOneLand: 'ExpandOneLand',
  HatchNow: 'HatchNow',
  FinishNow: 'FinishNow',
  DateFinishNow: 'DateFinishNow',
  UpgradeNest: 'UpgradeNest',
  UpgradeEgg: 'UpgradeEgg',
  UpgradeHatch: 'UpgradeHatch',
  BackToHome: 'BackToHome',
  AddFriend: 'AddFriend',
  deleteFriend: 'deleteFriend',
  KeeperInfoOpen: 'KeeperInfoOpen',
  AccBuilding: 'AccBuilding',
  FreeDiamondClick: 'FreeDiamondClick',
  MonthCardClick: 'MonthCardClick',
  OpenTimeLimiteBundleWin: 'OpenTimeLimiteBundleWin',
  QuickReciv: 'QuickReciv',
  TimelimitActivity: 'timelimitActivity',
  Activity: 'Activity',
  AnnouncementWin: 'AnnouncementWin',
  OpenSocailWin: 'OpenSocailWin',
  OpenPiggyBank: 'OpenPiggyBank',
  OpenDinosaurLevelUpWin: 'OpenDinosaurLevelUpWin',
  ExploreFinishNow: 'ExploreFinishNow',
} as const

/** What the view asks of its mediator; `GetLeftTimeAndCoinsOk` is an answer. */
export const HomeSceneOperationEvent = {
  AddNewEditingBuilding: 'AddNewEditingBuilding',
  GetLeftTimeAndCoins: 'GetLeftTimeAndCoins',
  GetLeftTimeAndCoinsOk: 'GetLeftTimeAndCoinsOk',
  GetFreeDinoAvailable: 'GetFreeDinoAvailable',
  GetStorageButtonAvailable: 'GetStorageButtonAvailable',
  OpenAchieveTaskWin: 'OpenAchieveTaskWin',
  OpenDinosaurPoliceWin: 'OpenDinosaurPoliceWin',
  GetCustomerServiceReward: 'GetCustomerServiceReward',
} as const

/** The mediator hands the view something to select or to place. */
export const MapOperationEvent = {
  /** With [building, land slot, goal of a daily task]. */
  SELECTBUILDING: 'SELECTBUILDING',
  /** With the model. */
  PLACE_NEW_BUILDING: 'PLACE_NEW_BUILDING',
  /** With the stored building. */
  PLACE_RETURN_BUILDING: 'PLACE_RETURN_BUILDING',
  /** With a land slot that an invitation opens. */
  SELECTEXPANDLANDNEEDSHARE: 'SELECTEXPANDLANDNEEDSHARE',
} as const

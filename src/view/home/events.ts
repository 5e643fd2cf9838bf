import { event } from '../../engine'
import type { BuildingVO, DailyTaskTarget, ExpandLandVO, Snapshot } from '../../model/vo'

// What the home view and its mediator raise for each other on the scene's node. The events of the modes stand in `modes.ts`.

/** What a button says that its tap costs. It is kept in the button's `data`. */
export interface Price {
  cost: number
}
export interface GrowthPrice extends Price {
  keeper: number
}

/** A button of the home screen was tapped. */
export const ButtonCallbackEvent = {
  BuyBuilding: event('BuyBuilding'),
  CancelBuyBuilding: event('CancelBuyBuilding'),
  SaveEditing: event('SaveEditing'),
  CancelEditing: event('CancelSaveEditing'),
  SellingBuilding: event<[item: number]>('SellingBuilding'),
  StorageBuilding: event<[item: number]>('StorageBuilding'),
  SaveRebuildBuilding: event('SaveRebuildBuilding'),
  CancelRebuildBuilding: event('CancelRebuildBuilding'),
  RotateBuilding: event('RotateBuilding'),
  OpenInfoWin: event<[model: number]>('OpenInfoWin'),
  OpenLostCentreTaskWin: event<[achieve: boolean]>('OpenLostCentreTaskWin'),
  FlushLostTaskWin: event('FlushLostTaskWin'),
  OpenDinoInfoWin: event<[model: number]>('OpenDinoInfoWin'),
  CollectCoin: event<[item: number]>('CollectCoin'),
  OpenPlayerInfoWin: event('OpenPlayerInfoWin'),
  ExpandOneLand: event<[ExpandLandVO]>('ExpandOneLand'),
  HatchNow: event<[[BuildingVO, Price]]>('HatchNow'),
  FinishNow: event<[[item: BuildingVO | undefined, land: ExpandLandVO | undefined, Price]]>('FinishNow'),
  DateFinishNow: event<[[model: number, Price]]>('DateFinishNow'),
  UpgradeNest: event<[[model: number, GrowthPrice]]>('UpgradeNest'),
  UpgradeEgg: event<[[model: number, GrowthPrice]]>('UpgradeEgg'),
  UpgradeHatch: event<[[model: number, GrowthPrice]]>('UpgradeHatch'),
  BackToHome: event('BackToHome'),
  AddFriend: event('AddFriend'),
  deleteFriend: event('deleteFriend'),
  KeeperInfoOpen: event<[isOpen: boolean]>('KeeperInfoOpen'),
  AccBuilding: event<[[item: BuildingVO | undefined, land: ExpandLandVO | undefined]]>('AccBuilding'),
  FreeDiamondClick: event('FreeDiamondClick'),
  MonthCardClick: event('MonthCardClick'),
  OpenTimeLimiteBundleWin: event('OpenTimeLimiteBundleWin'),
  QuickReciv: event('QuickReciv'),
  TimelimitActivity: event('timelimitActivity'),
  Activity: event('Activity'),
  AnnouncementWin: event('AnnouncementWin'),
  OpenSocailWin: event('OpenSocailWin'),
  OpenPiggyBank: event('OpenPiggyBank'),
  OpenDinosaurLevelUpWin: event<[model: number]>('OpenDinosaurLevelUpWin'),
  ExploreFinishNow: event<[item: number]>('ExploreFinishNow'),
}

/** What the view asks of its mediator; `GetLeftTimeAndCoinsOk` is an answer. */
export const HomeSceneOperationEvent = {
  AddNewEditingBuilding: event<[BuildingVO]>('AddNewEditingBuilding'),
  GetLeftTimeAndCoins: event<[[item: number, land: number]]>('GetLeftTimeAndCoins'),
  GetLeftTimeAndCoinsOk: event<[Snapshot]>('GetLeftTimeAndCoinsOk'),
  GetFreeDinoAvailable: event('GetFreeDinoAvailable'),
  GetStorageButtonAvailable: event('GetStorageButtonAvailable'),
  OpenAchieveTaskWin: event('OpenAchieveTaskWin'),
  OpenDinosaurPoliceWin: event('OpenDinosaurPoliceWin'),
  GetCustomerServiceReward: event('GetCustomerServiceReward'),
}

/** The mediator hands the view something to select or to place. */
export const MapOperationEvent = {
  SELECTBUILDING: event<[item: BuildingVO | undefined, land: ExpandLandVO | undefined, DailyTaskTarget]>('SELECTBUILDING'),
  PLACE_NEW_BUILDING: event<[model: number]>('PLACE_NEW_BUILDING'),
  PLACE_RETURN_BUILDING: event<[stored: BuildingVO | undefined]>('PLACE_RETURN_BUILDING'),
  SELECTEXPANDLANDNEEDSHARE: event<[land: ExpandLandVO]>('SELECTEXPANDLANDNEEDSHARE'),
}

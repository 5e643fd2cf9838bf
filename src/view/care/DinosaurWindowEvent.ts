import { event } from '../../engine'
import type { DinosaurKitchenConfigVO } from '../../model/config'

/** What the windows about dinosaurs raise for their mediators. */
export const DinosaurWindowEvent = {
  GetHatchingCentreData: event('GetHatchingCentreData'),
  GetBreederCentreListData: event('GetBreederCentreListData'),
  UnlockHatchingCentreSlot: event<[slot: number]>('UnlockHatchingCentreSlot'),
  UnlockDatingSlot: event('UnlockDatingSlot'),
  GetHatchingLeftTimeData: event('GetHatchingLeftTimeData'),
  HatchingFinishNow: event<[dinosaur: number]>('HatchingFinishNow'),
  FinishHatchingBaby: event<[dinosaur: number]>('FinishHatchingBaby'),
  GetHatchingCentreListWinData: event('GetHatchingCentreListWinData'),
  ClickHatcheryCentreBtn: event('ClickHatcheryCentreBtn'),
  ClickBreedingCentreBtn: event('ClickBreedingCentreBtn'),
  CloseNewBabyWin: event('CloseNewBabyWin'),
  GetKitchenData: event('GetKitchenData'),
  KitchenBuyFood: event<[DinosaurKitchenConfigVO]>('KitchenBuyFood'),
  GetDinnerData: event('GetDinnerData'),
  ReleaseDinnerSlot: event<[patrol: number]>('ReleaseDinnerSlot'),
  FeedDinosaurInDinner: event<[patrol: number]>('FeedDinosaurInDinner'),
  ClickIllustratedHandbookBtn: event('ClickIllustratedHandbookBtn'),
  OpenIllustratedHandbookDetailWin: event<[dinosaur: number]>('OpenIllustratedHandbookDetailWin'),
}

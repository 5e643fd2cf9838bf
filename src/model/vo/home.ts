import { event } from '../../engine'

/** What holds keepers. */
export enum UsedKeeperInfoType {
  available = 0,
  building = 1,
  dinosaur = 2,
  expandLand = 3,
  dating = 4,
}

/** A line of the keepers' list. */
export interface UsedKeeperInfoVO {
  type: UsedKeeperInfoType
  /** The instance, the land slot or the date. */
  id: number
  usedNumber: number
  /** The model of a building or dinosaur that the park has. */
  cfgId?: number
}

/** What the feeding game's panel raises when it ends: with [success, the dinosaur's model, `MiniGameQuitType`]. */
export const MiniGameViewEvent = { HideView: event<[success: boolean, dinosaur: number, how: MiniGameQuitType]>('HideView') }

export enum MiniGameQuitType {
  /** Every answer was right. */
  done = 1,
  /** A wrong answer, or none in time. */
  failed = 2,
  skip = 3,
  back = 4,
}

/** How a feeding game has ended. */
export interface MiniGameResult {
  /** The dinosaur's model. */
  id: number
  success: boolean
  quitType: MiniGameQuitType
}

/** What a dinosaur or another figure of the park has brought. */
export interface FigureAward {
  /** The dinosaur's model, or the figure. */
  id: number
  coin: number
  diamind: number
  exp: number
}

/** What a figure of the park has brought, as a reply names it. */
export type FigureReply = Partial<Record<'addGold' | 'addDiamond' | 'addExp', number>>

/** What the park's clock knows of the selected item at one moment. Times are ms, -1 where no countdown runs. */
export interface Snapshot {
  readonly coins?: { readonly coins: number }
  readonly leftTime: number
  readonly expandLeftTime: number
  readonly serverTime: number
}

/** Why the editing mode ends. */
export enum QuitEditingModeScene {
  edting = 1,
  storage = 2,
  selling = 3,
  buyBuilding = 4,
  takeOut = 5,
  cancelEditing = 6,
}

/** Offers and news that come and go with the date. */
export interface DatedOffers {
  fiveRechargeVisible: boolean
  dailyRechargeBundleAvailable: boolean
  midAutumnFestivalVisible: boolean
  luckCatVisible: boolean
  announcementAvailable: boolean
  announcementUnread: boolean
}

/** What the home screen shows of the own park. */
export interface MainSceneData extends DatedOffers {
  coin: number
  diamond: number
  level: number
  xp: number
  /** Free keepers. */
  keeper: number
  totalKeeper: number
  headImageUrl: string
  firstRecharge: boolean
  leftTask: number
  freeDinoVisisble: boolean
  extraKeperLeftTime: number
  sceneAwardInfo: number
  randomGemVisible: boolean
  customerRewardStatus: number
  chatWindowVisible: boolean
  piggyBankVisible: boolean
  piggyBankAni: boolean
  piggyBankLeftTime: number
}

export interface FriendMainSceneData {
  level: number
  headImageUrl: string
  nickName: string
  /** The queue of the visitor's newly achieved tasks. */
  finishTask: readonly number[]
  /** A patrol is on its way. */
  showWarning: boolean
}

export interface KeeperDisplay {
  totalKeeper: number
  curKeeper: number
  /** The time that the extra keeper stays, in ms; 0 or less without one. */
  leftTime: number
}

import type { TaskState } from '../../model/TaskProxy'
import type {
  BuildingState,
  DinosaurBuyFoodVO,
  InviteGiftInfo,
  LostCentreTaskStatus,
  PiggyBankStatusType,
  UnionTechInfo,
} from '../../model/vo'

/** A whole park as the server sends it, in the server's spelling. Times are the server's, in ms. */

/** What the owner can do about a work, or else what a visitor can. */
interface Helps {
  /** Speed-ups by video. */
  canwathcad?: number
  canAcce?: boolean
}

export interface LandEntry extends Helps {
  expandid: number
  index: number
  status: number
  expandendtime: number
  type: number
  config: number
}

export interface ItemEntry extends Helps {
  serid: number
  buildingid: number
  status: BuildingState
  buildendtime: number
  lastCollectTime: number
  /** Of a stored item: its state before. */
  x: number
  y: number
  orientation: number
  canStole?: boolean
}

type Help = keyof Helps | 'canStole'

/** What is told of every park. Nobody hears what only the other can do. */
export interface ParkReply<OfOther extends Help = never> {
  userId: number
  invitedId: string
  currentTime: number
  level: number
  rescuebabynum: number
  expandInfo?: Omit<LandEntry, OfOther>[]
  buidingInfo?: Omit<ItemEntry, OfOther>[]
  dinosaurInfo?: Omit<ItemEntry, OfOther>[]
  policeInfos?: { id: number; unlock: boolean; endTime: number }[]
}

export interface FriendParkReply extends ParkReply<'canwathcad'> {
  nickname: string
  image: string
  nurseryCanAcce: boolean
  vipType: number
}

/** What it leaves out stays as it was. */
export interface OwnParkReply extends ParkReply<'canAcce' | 'canStole'> {
  openId: string
  giftBuyId: number
  giftBuyStatus: number
  timeLimitActivityStatus: number
  /** Only while its dinosaur waits to be placed. */
  timeLimitActivityId?: number
  skillTicketNum: number
  arenaGuide: boolean
  guildSkillInfo: UnionTechInfo[]
  guildDonate: number
  donate: number
  guildId: number
  adDiamondTimes?: number
  monthCardInfo?: { endtime: number; lastCollectTime: number; haveTestCard: boolean }
  dailyGift?: number
  foodNum?: number
  hpFoodNum?: number
  honor?: number
  haveNian: boolean
  nianCrateTime: number
  rndDiamondGiftRewardTime: number
  gold: number
  diamond: number
  exp: number
  keeper: number
  usedkeeper: number
  freshStep: number
  customerRewardStatus?: number
  contiRechargeActivity?: number
  addKeeperEndTime?: number
  findTaskInfo?: { taskid: number; taskstatus: LostCentreTaskStatus; nexttasktime: number; todayFlushTimes: number }
  babyRunInfo?: { babyruntime: number; babyid: number; isdouble: boolean }
  fertilityInfo?: { index: number; isunlock: boolean; ferid: number; ferendtime: number }[]
  nurseryInfo?: { index: number; isunlock: boolean; dinasourid: number; endtime: number }[]
  dailyTaskInfo?: TaskState[]
  arenaDailyTaskInfo?: TaskState[]
  feedDinosaur?: number[]
  adGiftDinosaur?: number[]
  redbagGiftDinosaur?: number[]
  foodBuyInfo?: DinosaurBuyFoodVO[]
  invitedInfo?: InviteGiftInfo[]
  firstRecharge?: boolean
  sceneRewardInfo?: number
  rechargeProducts?: { id: number; isDouble: boolean }[]
  dailysignid?: number
  dailysigned?: boolean
  dailyunlock?: number[]
  timelimitbundle?: { id: number; starttime: number; buy: boolean }
  piggyBankInfos?: { piggyBankStatus: PiggyBankStatusType; endTime: number }
  trainInfo?: { trainId: number; dinosaurId: number; endTime: number }[]
  formation?: number[]
  fighterDino?: {
    dinoId: number
    level: number
    exp: number
    hp: number
    skill1Level: number
    skill2Level: number
    lastRestoreHpTime: number
  }[]
  rndDiamondTimes?: number
}

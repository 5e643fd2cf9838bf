import { Global } from '../core/Global'
import { PlatConfig } from '../core/PlatConfig'
import { ConstForGame, dayLength, longTermDays } from './rules'
import { serverTime } from './schedule'
import { Table } from './Table'
import type * as vo from './vo'

/** The park on screen and its player: plain values for everybody to read. Those that come with a park are 0 or empty before the first. */
export class PlayerManager {
  private static only?: PlayerManager
  static get instance(): PlayerManager {
    PlayerManager.only ??= new PlayerManager()
    return PlayerManager.only
  }

  // What the player has. While he visits a friend, only level and strays are the friend's.

  coin = 0
  diamond = 0
  level = 0
  /** Within the level. */
  xp = 0
  ownKeepers = 0
  usedKeepers = 0
  /** Free keepers; the clock counts them. */
  curKeepers = 0
  /** Until then there is one keeper more. */
  addKeeperEndTime = 0
  /** Skill tickets. */
  skillPoint = 0
  dinosaurFoodNumber = 0
  fightDinosaurFoodNumber = 0
  honorValue = 0
  /** Stray dinosaurs that wait in the park. */
  rescuebabyNumber = 0
  /** Step of the tutorial, 0 when it is over. */
  guideStep = 0
  firstRecharge = false
  randomGemLastGetTimeStamp = 0
  /** 0: takes part in none. */
  fiveRechargeActId = 0
  nianAvailable = false
  /** When the new-year beast came or was beaten last. */
  nianCreateTime = 0
  /** 2 and 3: the first, the second reward has been taken. */
  customerRewardStatus = 0
  dailyRechargeBundleLastPurchaseTime = 0
  /** Fights bought today. */
  purchaseFightTimes = 0
  /** The last gift box; the next on offer follows it. */
  giftBuyId = 0
  giftBuyStatus = 0

  // Offers and daily things. Lists of numbers hold each once.

  finderTaskInfo: vo.LostCentreTaskVO = {}
  freeBabyInfo: vo.FreeBabyVO = {}
  rechargeInfo: vo.RechargeItemVO[] = []
  /** The last signed day of the calendar, 0 for none. */
  dailySignId = 0
  dailySigned = false
  /** Client time at which the player was last seen signed in, -1 when he wasn't. */
  dailySignStamp = 0
  dailySignUnlcokGoods: number[] = []
  inviteGiftInfo: vo.InviteGiftInfo[] = []
  /** Models of dinosaurs with a gift, with a red envelope, and with a game of feeding. */
  dinosaurGiftInfo: number[] = []
  dinosaurRedbagGiftInfo: number[] = []
  canFeedDinosaurInfo: number[] = []
  timeLimitedBundle?: vo.TimeLimitedBundleVO
  dinoFoodBuyInfo: vo.DinosaurBuyFoodVO[] = []
  /** Client time at which these were replaced. */
  dinoFoodBuyInfoStamp = 0
  piggyBankInfo: vo.ActivityPiggyBankVO = { status: -2, endTimeStamp: -1 }

  // Whose park is on screen.

  userId = 1
  openId = ''
  /** The player's own code for inviting others. */
  invitedId = ''
  nickname = '游客'
  image = 'json/ui/headicon.jpg'
  /** Of a visited player: 0 no card, 1 month card, 2 long-term card. */
  vipType = 0
  InvitedId_visited?: string
  /** The visitor may speed up the friend's hatching centre. */
  nurseryCanAcce = false
  /** The friend who is being visited; none in the own park. */
  visitId?: number
  /** How the visit began, or the player's own id when it was from the tribe. */
  visitFrom?: vo.VisitFrom | number
  /** Where to go back to, when that isn't the own park. */
  visitFromScene?: string
  /** The player's own level, while `level` is a friend's. */
  levelAtHome?: number

  /** The last level that he has been congratulated on; 0 before the first park. */
  toldLevel = 0

  // Videos. The first four come from the remote configuration.

  /** From this level on, videos can be forced. */
  forceLevel = 10
  /** Seconds since the last one. */
  forceTime = 300
  forceTimesNum = 2
  /** None is forced on who has watched so many by himself. */
  activeTimesNum = 2
  forceTimes = 0
  activeTimes = 0
  lastWatchAdTime = 0
  /** Videos that still give diamonds. */
  adDiamondTimes = 0
  /** Coins that the next video gives. */
  nextAdCollectNum = 0
  private randomDiamondsToday = 0

  /** Random diamonds taken today. A missing value changes nothing. */
  get rndDiamondGiftTimes(): number {
    return this.randomDiamondsToday
  }
  set rndDiamondGiftTimes(times: number | undefined) {
    this.randomDiamondsToday = times ?? this.randomDiamondsToday
  }

  /** A new day begins. The tasks are asked for anew. */
  resetDay(): void {
    this.rndDiamondGiftTimes = 0
    this.adDiamondTimes = ConstForGame.MAX_DIAMOND_VIDEOS
    this.purchaseFightTimes = 0
    this.finderTaskInfo.todayFlushTimes = 0
  }

  // Month card

  monthCardEndTime = 0
  /** When its diamonds were collected last. */
  monthCardTimeStamp = 0
  haveTestCard = false
  canShowMonthPrompt = false
  private hasMonthCard = false

  /** Whole days that it still lasts, negative when it is over. */
  get monthCardDays(): number {
    return Math.floor(this.monthCardEndTime / dayLength - serverTime() / dayLength)
  }

  /** Beside the player's picture: 0 nothing, 1 a month card, 2 one that lasts for years. */
  get cardBadge(): number {
    return this.isMonthCardEffective ? (this.monthCardDays > longTermDays ? 2 : 1) : 0
  }

  /** In the windows about the player, a card for years counts even where it has no effect. */
  get profileBadge(): number {
    return this.monthCardDays > longTermDays ? 2 : this.cardBadge
  }

  get isMonthCardEffective(): boolean {
    return this.hasMonthCard && Global.MONTHCARD
  }
  set isMonthCardEffective(effective: boolean) {
    this.hasMonthCard = effective
  }

  /** It would help him, and he could buy it. */
  get lacksMonthCard(): boolean {
    return Global.MONTHCARD && PlatConfig.CanPay && !this.isMonthCardEffective
  }

  // Activities and tasks

  /** Of the dinosaur on offer: 0 not taken, 1 not placed yet, 2 placed. */
  timeLimitActivityStatus = 0
  /** Both 0 while none runs. */
  curLimitActivityId = 0
  curLimitActivityBuildingId = 0
  curActivityId = 0
  curActivityStatus = 0
  dailyTask: vo.DailyTaskVO[] = []
  arenaDailyTask: vo.DailyTaskVO[] = []
  arenaGuideFinished = false
  /** How often land has been opened, and the row of the last time. */
  expendedLandNum = 0
  expendedLandCfg = 0
  /** The park hasn't been entered yet. */
  firstEnter = true
  piggyBankAutoShowWhenLogin = false
  /** Award for coming from another game: 1 to be taken, 2 taken. */
  sceneRewardInfo = 0

  // What stands in the park

  /** By instance, also what is in the warehouse. */
  buildings = new Table<vo.BuildingVO>()
  buildingsStored: vo.StoredBuilding[] = []
  expandLandInfo = new Table<vo.ExpandLandVO>()
  hatchingCentreInfo = new Table<vo.HatchingSlotVO>()
  breedingCentreInfo = new Table<vo.HatchingSlotVO>()
  dinosaurDinnerInfo = new Table<vo.DinosaurDinnerVO>()
  dinosaurExploreInfo = new Table<vo.DinosaurExploreVO>()
  /** By model. */
  fightDinosaurInfo = new Table<vo.DinosaurInColosseumVO>()
  /** Models in the four places, 0 where nobody stands. */
  fightDinosaurFormation: number[] = []
  ownFightInfo?: vo.DinosaurInColosseumAdversaryInfo
  adversaryFightInfo?: vo.DinosaurInColosseumAdversaryInfo
}

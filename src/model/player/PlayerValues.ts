/*
 * Puts the player's numbers behind one proxy, while the values themselves stay in the shared
 * store. Plain fields are forwarded by accessors that the loop below the class puts on its
 * prototype. The change methods go through these accessors: they write the new total first and
 * then send it, so a view that reads the proxy on a note finds the same value. A change of level
 * can also open the piggy bank, and keeper changes take the schedule's extra keeper into account.
 */
import { GameProxy } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { SoundManager } from '../../core/SoundManager'
import { GameConfigManager } from '../config'
import { PlayerManager } from '../PlayerManager'
import { ConstForGame, firstPiggyBank } from '../rules'
import { StorageManager } from '../StorageManager'
import { schedule, serverTime, startTime } from '../schedule'
import { PiggyBankStatusType } from '../vo'

/** Values of the store that can be read and written through the proxy. That neither checks nor tells anybody. */
const passed = [
  'coin',
  'diamond',
  'skillPoint',
  'level',
  'curKeepers',
  'ownKeepers',
  'usedKeepers',
  'xp',
  'guideStep',
  'rescuebabyNumber',
  'addKeeperEndTime',
  'fiveRechargeActId',
  'nianAvailable',
  'nianCreateTime',
  'dinosaurFoodNumber',
  'fightDinosaurFoodNumber',
  'honorValue',
  'customerRewardStatus',
  'dailyRechargeBundleLastPurchaseTime',
  'purchaseFightTimes',
] as const
type Passed = Pick<PlayerManager, (typeof passed)[number]>
/**
 * The cast only tells the compiler that the fields exist; the loop at the end creates them. A
 * subclass must not declare a field of the same name, as it could hide the accessor.
 */
const Base = GameProxy as abstract new (name: string) => GameProxy & Passed

/** What the player has. Each change adds a difference, keeps the bounds and tells the views. */
export abstract class PlayerValues extends Base {
  /** The random diamond is on offer. */
  randomGemVisible = false
  /** The piggy bank waits for the player's fifth level. */
  piggyBankFirstOpen = false

  constructor(
    name: string,
    readonly store = PlayerManager.instance,
  ) {
    // `store` is set only after this call returns, so the forwarded fields can't be used while the
    // base constructor runs.
    super(name)
  }

  /**
   * The store has another name for this value, so it can't be in `passed`, where one name serves
   * both sides.
   */
  get sceneAwardInfo(): number {
    return this.store.sceneRewardInfo
  }
  set sceneAwardInfo(state: number) {
    this.store.sceneRewardInfo = state
  }
  get lastRandomGemGetTimeStamp(): number {
    return this.store.randomGemLastGetTimeStamp
  }
  set lastRandomGemGetTimeStamp(time: number) {
    this.store.randomGemLastGetTimeStamp = time
  }
  getFirstRecharge = () => this.store.firstRecharge
  setFirstRecharge(open: boolean): void {
    this.store.firstRecharge = open
  }
  getPlayerHeadImage = () => this.store.image

  changeSoundSet(): void {
    SoundManager.instance.soundOn = !SoundManager.instance.soundOn
  }
  changeMusicSet(): void {
    SoundManager.instance.musicOn = !SoundManager.instance.musicOn
  }

  /**
   * The note carries the new total, not the difference: 100 coins changed by -30 send 70.
   */
  changeCoin(difference: number): void {
    this.coin += difference
    StorageManager.instance.setItem('coin', this.coin)
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_COIN, this.coin)
  }

  changeDiamond(difference: number): void {
    this.diamond += difference
    StorageManager.instance.setItem('diamond', this.diamond)
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_DIAMOND, this.diamond)
  }

  /**
   * The level is only sent along; enough experience doesn't raise it here.
   */
  changePlayerXp(difference: number): void {
    this.xp += difference
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_XP, [this.xp, this.level])
  }

  changeLevel(difference: number): void {
    // Kept to notice the step across the threshold. If that were 5, going from 4 to 6 would ask
    // for the tasks, but going from 5 to 6 would not.
    const before = this.level
    this.level += difference
    const first = ConstForGame.Level_Task_Show
    if (before < first && this.level >= first) this.sendNotification(NoteName.ASK_FOR_DAILY_TASK_DATA)
    if (difference > 0) {
      this.sendNotification(NoteName.UPDATE_PLAYER_INFO_LEVEL, this.level)
      this.sendNotification(NoteName.OPEN_LEVEL_UP_WINDOW, this.level)
    }
    // Must follow the change, since it reads the new level.
    this.firstInitPiggyBank()
  }

  changeOwnKeeper(difference: number): void {
    this.ownKeepers = Math.max(0, this.ownKeepers + difference)
    this.tellKeepers()
  }

  changeUsedKeeper(difference: number): void {
    // The extra keeper works, too.
    const most = this.ownKeepers + Number(schedule().getAddedKeeperLeftTime() > 0)
    // With 3 own keepers and the extra one, at most 4 can be busy. Once the extra one's time is
    // up, the next call brings 4 down to 3, even with a difference of 0.
    this.usedKeepers = Math.min(Math.max(0, this.usedKeepers + difference), most)
    this.tellKeepers()
  }

  private tellKeepers(): void {
    // Comes first because the note sends `curKeepers`.
    schedule().calculateCurKeeper()
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_KEEPER, [this.curKeepers, this.ownKeepers, schedule().getAddedKeeperLeftTime()])
  }

  changeDinosaurFoodNumber(difference: number): void {
    this.dinosaurFoodNumber = Math.max(0, this.dinosaurFoodNumber + difference)
    this.tellFood()
  }

  changeFightDinosaurFoodNumber(difference: number): void {
    this.fightDinosaurFoodNumber = Math.max(0, this.fightDinosaurFoodNumber + difference)
    this.tellFood()
  }

  /**
   * Both stocks go out together, whichever has changed.
   */
  private tellFood(): void {
    this.sendNotification(NoteName.UPDATE_DINOSAUR_FOOD, [this.dinosaurFoodNumber, this.fightDinosaurFoodNumber])
  }

  changeDinoSkillPoint(difference: number): void {
    this.skillPoint = Math.max(0, this.skillPoint + difference)
    // Carries no value, so a listener has to read `skillPoint` itself.
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_SKILLPOINT)
  }

  changeHonor(difference: number): void {
    this.honorValue = Math.max(0, this.honorValue + difference)
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_HONOR, this.honorValue)
  }

  /** There are as many strays as the level allows; one that the tables don't know allows any number. */
  changeStrayDinosaur(difference: number): void {
    // With a cap of 3, 2 strays and a difference of 2 give 3. No note is sent.
    const most = GameConfigManager.instance.getStrayDinosaurInfoByLevel(this.level)?.maxExsitStrayCap ?? Number.POSITIVE_INFINITY
    this.rescuebabyNumber = Math.min(Math.max(0, this.rescuebabyNumber + difference), most)
  }

  getPiggyBankInfo = () => this.store.piggyBankInfo

  /** Opens the first piggy bank, for a day, once the level is reached. */
  firstInitPiggyBank(): void {
    const { level, lasts } = firstPiggyBank
    // The flag is cleared below, so later level changes stop here until it is set again.
    if (this.level < level || !this.piggyBankFirstOpen) return
    this.piggyBankFirstOpen = false
    const endTimeStamp = startTime() + lasts
    Object.assign(this.store.piggyBankInfo, { status: PiggyBankStatusType.notFull, endTimeStamp })
    // The end counts from `startTime()`, but the time left from `serverTime()`: if the latter is
    // 600 ahead, `leftTime` is `lasts` less 600.
    this.sendNotification(NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY, { visible: true, ani: false, leftTime: endTimeStamp - serverTime() })
  }
}

for (const field of passed) {
  // One pair of accessors serves all instances, as `this.store` is looked up at each use. They
  // aren't enumerable, so copying a proxy by spread leaves these fields out.
  Object.defineProperty(PlayerValues.prototype, field, {
    get(this: PlayerValues) {
      return this.store[field]
    },
    // `never` lets one setter fit fields of different types; the callers are checked through
    // `Passed` instead.
    set(this: PlayerValues, value: never) {
      this.store[field] = value
    },
  })
}

/**
 * Adds to the `Notes` of the facade what these notes carry. It exists for the compiler only, so a
 * changed payload must be changed here and where it is sent.
 */
declare module '../../core/facade' {
  interface Notes {
    [NoteName.UPDATE_PLAYER_INFO_COIN]: number
    [NoteName.UPDATE_PLAYER_INFO_DIAMOND]: number
    [NoteName.UPDATE_PLAYER_INFO_XP]: [xp: number, level: number]
    [NoteName.UPDATE_PLAYER_INFO_LEVEL]: number
    [NoteName.UPDATE_PLAYER_INFO_KEEPER]: [free: number, own: number, extraTime: number]
    [NoteName.UPDATE_PLAYER_INFO_HONOR]: number
    [NoteName.UPDATE_PLAYER_INFO_DONATE]: number
    [NoteName.UPDATE_DINOSAUR_FOOD]: [food: number, fightFood: number]
  }
}

/*
 * Spreads the server's reply about the player's own park over the store, the player model, the
 * tribe, the schedule and the tasks. The steps run in a fixed order, with the values that a tick
 * may need going in before the clock starts. Most single values pass through write, which skips
 * what the reply lacks, so a later reply can update the park without wiping it. The closing note
 * sends the game on to the main scene and therefore waits for the whole model.
 */
import type { Notification } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { PlatMode } from '../../core/PlatMode'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import type { PlayerManager } from '../../model/PlayerManager'
import { UnionManager } from '../../model/UnionManager'
import { PiggyBankStatusType } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import { LoadParkCmd } from './LoadParkCmd'
import type { OwnParkReply } from './replies'

/** What the page around the game may offer for its statistics. */
interface HostPage {
  doRegister(openId: string, userId: number, server: number): void
  doLogin(openId: string, userId: number, server: number, level: number): void
}

/** For the number of strays: as many as a first park has room for. */
const allStrays = -1

/**
 * Drops duplicates and keeps the order: [40005, 40005] becomes [40005]. A missing list stays
 * undefined, so that write leaves the old one alone.
 */
const once = (ids?: readonly number[]) => ids && [...new Set(ids)]

/** Puts the player's own park into the model, without telling the views: none shows it yet. */
export class UpdateUserInfoCmd extends LoadParkCmd {
  execute({ body: park }: Notification<OwnParkReply>): void {
    this.loadIdentity(park)
    this.loadTribe(park)
    this.loadForFirstTick(park)
    // The values from loadForFirstTick have to be in the store by now, because a tick may run as
    // soon as the loop starts.
    this.restartClock(park)
    this.loadValues(park)
    this.loadLand(park)
    this.loadItems(park)
    this.loadCentres(park)
    this.tasks.load(park)
    this.loadOffers(park)
    // What a fighter is doing follows from all that came before.
    this.loadFighters(park)
    this.loadPatrols(park)
    this.tellPage(park)
    // The first tick may have found a new day.
    this.write({ rndDiamondGiftTimes: park.rndDiamondTimes, adDiamondTimes: park.adDiamondTimes })
    this.sendNotification(NoteName.TURN_TO_MAIN_SCENE_AFTER_INIT)
  }

  /** Writes those values into the store that the reply has. */
  private write(values: Partial<PlayerManager>): void {
    // Just undefined and null are skipped: 0, false and an empty string count as values and
    // overwrite the old ones.
    Object.assign(this.store, Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined && value !== null)))
  }

  private loadIdentity({ openId, userId, invitedId }: OwnParkReply): void {
    this.write({ openId, userId, invitedId, nurseryCanAcce: false })
    // Goes round write, which would drop these undefined values. Without visitId the player counts
    // as being at home, and clearing levelAtHome lets the next visit keep his level anew.
    Object.assign(this.store, { visitId: undefined, visitFrom: undefined, InvitedId_visited: undefined, levelAtHome: undefined })
  }

  private loadTribe({ guildSkillInfo, guildDonate, donate, guildId }: OwnParkReply): void {
    const tribe = Object.assign(UnionManager.instance, { unionInfo: guildSkillInfo, guildDonate, donate, unionId: guildId })
    // Has to follow the assignment, as the level is taken from the new data: a skill of level 3
    // gives level 3 in the test.
    tribe.unionLevel = tribe.getUnionLevel()
  }

  /**
   * A field without a default keeps its old value when the reply lacks it, but hpFoodNum falls to
   * 0. After honor 9 and hpFoodNum 4, a reply with neither leaves 9 and 0.
   */
  private loadForFirstTick(park: OwnParkReply): void {
    this.write({
      giftBuyId: park.giftBuyId,
      giftBuyStatus: park.giftBuyStatus,
      timeLimitActivityStatus: park.timeLimitActivityStatus,
      curLimitActivityId: park.timeLimitActivityId ?? this.store.curLimitActivityId,
      skillPoint: park.skillTicketNum,
      arenaGuideFinished: park.arenaGuide,
      monthCardEndTime: park.monthCardInfo?.endtime,
      monthCardTimeStamp: park.monthCardInfo?.lastCollectTime,
      haveTestCard: park.monthCardInfo?.haveTestCard,
      dailyRechargeBundleLastPurchaseTime: park.dailyGift,
      dinosaurFoodNumber: park.foodNum,
      fightDinosaurFoodNumber: park.hpFoodNum ?? 0,
      honorValue: park.honor,
      nianAvailable: park.haveNian,
      nianCreateTime: park.nianCrateTime,
      randomGemLastGetTimeStamp: park.rndDiamondGiftRewardTime,
    })
  }

  private loadValues(park: OwnParkReply): void {
    // Used for a rescuebabynum of -1: the cap of level 1, whatever level the player has, or 0 if
    // the config has no such entry.
    const firstCap = GameConfigManager.instance.getStrayDinosaurInfoByLevel(1)?.maxExsitStrayCap ?? 0
    this.write({
      coin: park.gold,
      diamond: park.diamond,
      level: park.level,
      xp: park.exp,
      ownKeepers: park.keeper,
      usedKeepers: park.usedkeeper,
      guideStep: park.freshStep,
      customerRewardStatus: park.customerRewardStatus,
      fiveRechargeActId: park.contiRechargeActivity ?? 0,
      addKeeperEndTime: park.addKeeperEndTime,
      rescuebabyNumber: park.rescuebabynum === allStrays ? firstCap : park.rescuebabynum,
    })
    // Needs the keeper numbers just written. In the test curKeepers is 3 while the added keeper's
    // time runs and 2 a tick later.
    this.schedule.calculateCurKeeper()
    if (Global.PLAT_MODE === PlatMode.WX) Plat.instance.uploadCloudData(park.level)
  }

  private loadCentres({ findTaskInfo: lost, babyRunInfo: baby, fertilityInfo, nurseryInfo }: OwnParkReply): void {
    const { player } = this
    if (lost) player.updateFinderInfo(lost.taskid, lost.taskstatus, lost.nexttasktime, lost.todayFlushTimes)
    if (baby) player.updateFreeDinoInfo(baby.babyruntime, baby.babyid, baby.isdouble)
    // Slots are cleared just when the reply has a list: an empty list empties the centre, a
    // missing one leaves it untouched.
    if (fertilityInfo) player.resetBreedingCentreInfo()
    for (const slot of fertilityInfo ?? []) player.updateBreedingCentreInfo(slot.index, slot.isunlock, slot.ferid, slot.ferendtime)
    if (nurseryInfo) player.resetHatchingCentreInfo()
    for (const slot of nurseryInfo ?? []) player.updateHatchingCentreInfo(slot.index, slot.isunlock, slot.dinasourid, slot.endtime)
  }

  private loadOffers(park: OwnParkReply): void {
    const { player } = this
    const { foodBuyInfo, dailysigned, timelimitbundle: bundle, piggyBankInfos: bank } = park
    this.write({
      canFeedDinosaurInfo: once(park.feedDinosaur),
      dinosaurGiftInfo: once(park.adGiftDinosaur),
      dinosaurRedbagGiftInfo: once(park.redbagGiftDinosaur),
      inviteGiftInfo: park.invitedInfo,
      firstRecharge: park.firstRecharge,
      sceneRewardInfo: park.sceneRewardInfo,
      rechargeInfo: park.rechargeProducts?.map(({ id, isDouble }) => ({ id, double: isDouble })),
      dailySignId: park.dailysignid,
    })
    if (foodBuyInfo) player.updateFoodBuyInfo(foodBuyInfo)
    // A missing dailysigned must not count as false, hence the check of its type. False writes the
    // stamp -1, true the present time.
    if (typeof dailysigned === 'boolean') this.write({ dailySigned: dailysigned, dailySignStamp: dailysigned ? clock.now : -1 })
    for (const goods of park.dailyunlock ?? []) player.addDailySignUnlockGoods(goods)
    if (bundle) player.updateTimeLimitedBundleInfo(bundle.id, bundle.starttime, bundle.buy)
    if (bank) {
      Object.assign(player.getPiggyBankInfo(), { status: bank.piggyBankStatus, endTimeStamp: bank.endTime })
      // Set anew with each bank entry: a levelLimited reply makes it true, and a goldFull one
      // after that makes it false again.
      player.piggyBankFirstOpen = bank.piggyBankStatus === PiggyBankStatusType.levelLimited
    }
  }

  private loadFighters({ trainInfo, formation, fighterDino }: OwnParkReply): void {
    const { player } = this
    // Expeditions and formation go in before the fighters, whose status follows from them: 40002
    // in the formation is added as fighting.
    for (const { trainId, dinosaurId, endTime } of trainInfo ?? []) player.updateDinosaurExploreInfo(trainId, dinosaurId, endTime)
    if (formation) player.updateFightDinoFormation(formation)
    for (const { dinoId, level, exp, hp, skill1Level, skill2Level, lastRestoreHpTime } of fighterDino ?? []) {
      player.addFightDinosaurInfo({
        id: dinoId,
        level,
        exp,
        currentHP: hp,
        skillLevel_1: skill1Level,
        skillLevel_2: skill2Level,
        lastRestoreHPTimeStamp: lastRestoreHpTime,
      })
    }
  }

  /** A page that offers neither, or fails, doesn't keep the park from loading. */
  private tellPage({ openId, userId, level }: OwnParkReply): void {
    const page = window as unknown as HostPage
    try {
      // The page's functions are called unchecked: a missing one throws a TypeError, which ends in
      // the catch like any other error. If doRegister throws, doLogin is left out as well.
      if (Plat.instance.isNewUser) page.doRegister(openId, userId, 1)
      page.doLogin(openId, userId, 1, level)
    } catch {
      console.log('zezudove login error')
    }
  }
}

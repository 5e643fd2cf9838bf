/*
 * Gathers what the park screens show and sends it out as notes, reading from the store, the
 * schedule, the tasks and the proxies. For the own park the gem's visibility is settled first,
 * because gather reads it; then the data goes out, and after it the windows for new levels. A
 * friend's park gets a smaller set, and a refresh carries the keeper numbers alone. The dated
 * offers come from a plain function that needs no command.
 */
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { dateIsEqual, localDay } from '../../core/times'
import { isRandomDiamondDue } from '../../model/clock/RandomDiamond'
import { GameConfigManager } from '../../model/config'
import { isToday } from '../../model/isToday'
import { PlayerManager } from '../../model/PlayerManager'
import { hasUnreadNews } from '../../model/readNews'
import { EntryAward, entryScenes, festivalDays, luckyCatDays } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import type { DatedOffers, MainSceneData } from '../../model/vo'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { ParkCommand } from '../ParkCommand'

/** What the home screen shows. These commands only gather it; the screen has rules of its own about what it hides. */

/** Offers and news that come and go with the date. */
export function datedOffers(): DatedOffers {
  // The bundle is available unless its last purchase falls on the server's present day: bought
  // this morning, the comparison gives 0 and the offer is off until the day changes.
  const lastBundle = PlayerManager.instance.dailyRechargeBundleLastPurchaseTime
  const recharges = GameConfigManager.instance.getAllFiveRechargeActivity()
  return {
    fiveRechargeVisible: recharges.find(({ startTime, endTime }) => isToday(startTime, endTime)) !== undefined,
    dailyRechargeBundleAvailable: dateIsEqual(localDay(serverTime()), localDay(lastBundle)) !== 0,
    midAutumnFestivalVisible: isToday(...festivalDays),
    luckCatVisible: isToday(...luckyCatDays),
    announcementAvailable: Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY).announcementAvailable(),
    announcementUnread: hasUnreadNews(),
  }
}

export class GetMainSceneDataCmd extends ParkCommand {
  execute(): void {
    const { player, store, schedule } = this
    // Nothing in this command changes sceneRewardInfo, so the note goes out again with each
    // request for as long as the value stays notEntered.
    if (store.sceneRewardInfo === EntryAward.notEntered && entryScenes.includes(OwnerInfoManager.instance.sceneId))
      this.sendNotification(NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME, 1)
    // Stored on the player before gather reads it. The entry award has to be taken first; after
    // that a gem is due 300 s after the last one, while 299 s is too early.
    player.randomGemVisible =
      store.sceneRewardInfo === EntryAward.taken && isRandomDiamondDue(schedule.getServerTime(), store.randomGemLastGetTimeStamp)
    this.sendNotification(NoteName.GET_MAIN_SCENE_DATA_OK, this.gather())
    this.tellLevels()
  }

  /**
   * Congratulates on the levels that he has reached where nobody could tell him: on a visit, in his tribe's village, or by a reply that
   * came too late.
   */
  private tellLevels(): void {
    const { store } = this
    // The tutorial goes on from what the park holds, and its window would cover the way.
    if (!store.toldLevel || store.guideStep) store.toldLevel = store.level
    // One note for each level not yet told: told 8 and now 10 sends 9 and then 10. If the level is
    // equal or lower, nothing is sent.
    while (store.toldLevel < store.level) this.sendNotification(NoteName.OPEN_LEVEL_UP_WINDOW, ++store.toldLevel)
  }

  private gather(): MainSceneData {
    const { store, schedule } = this
    const now = schedule.getServerTime()
    // A status above 0 shows the bank; at 0 or below it is hidden, and its time left is -1 instead
    // of a difference.
    const { status: bank, endTimeStamp } = store.piggyBankInfo
    return {
      ...datedOffers(),
      coin: store.coin,
      diamond: store.diamond,
      level: store.level,
      xp: store.xp,
      keeper: store.curKeepers,
      totalKeeper: store.ownKeepers,
      headImageUrl: OwnerInfoManager.instance.avatar,
      firstRecharge: store.firstRecharge,
      leftTask: this.tasks.getTaskUnfinishedNumber(),
      freeDinoVisisble: this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY).getDinoBabyFreeAvailable(),
      extraKeperLeftTime: schedule.getAddedKeeperLeftTime(),
      sceneAwardInfo: store.sceneRewardInfo,
      randomGemVisible: this.player.randomGemVisible,
      customerRewardStatus: store.customerRewardStatus,
      chatWindowVisible: store.guideStep === 0,
      piggyBankVisible: bank > 0,
      piggyBankAni: this.player.isPiggyBankFull(),
      piggyBankLeftTime: bank > 0 ? endTimeStamp - now : -1,
    }
  }
}

export class GetFriendMainSceneDataCmd extends ParkCommand {
  execute(): void {
    // On a visit level, image and nickname are the friend's, since UpdateVisitFriendInfoCmd has
    // written them over the store's.
    const { level, image, nickname, dinosaurDinnerInfo } = this.store
    this.sendNotification(NoteName.GET_FRIEND_MAIN_SCENE_DATA_OK, {
      level,
      headImageUrl: image,
      nickName: nickname,
      finishTask: this.tasks.getFinishTask(),
      showWarning: dinosaurDinnerInfo.find(({ unlock, endTime }) => unlock && endTime > this.schedule.getServerTime()) !== undefined,
    })
  }
}

export class RefreshMainSceneDisplayCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.REFRESH_MAIN_SCENE_DISPLAY_OK, {
      totalKeeper: this.store.ownKeepers,
      curKeeper: this.store.curKeepers,
      leftTime: this.schedule.getAddedKeeperLeftTime(),
    })
  }
}

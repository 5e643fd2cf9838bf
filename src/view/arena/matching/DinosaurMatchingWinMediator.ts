/*
 * Links the matching window with the game's commands and the player model. When the window opens,
 * the saved line-up and the server's answer are written into the view's public fields, and then
 * the view draws itself from them. Taps come back as window events; here they are checked against
 * food and diamonds and passed on as notes, whose answers update the same fields again. The day's
 * counts are split: bought fights are kept in the player model, fights left and refreshes in the
 * view. As long as the arena's guide isn't finished, the tutorial's data take the place of all
 * this.
 */
import { tutorialFightCommands } from '../../../controller/arena/fights'
import { matchingCommands } from '../../../controller/arena/matching'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { summaryOf, tutorialFight } from '../../../model/opponents'
import { ConstForGame, extraFightPrice, getDay, type Opponent } from '../../../model/rules'
import { serverTime, startTime } from '../../../model/schedule'
import type { DinosaurInColosseumAdversaryFormationInfo, DinosaurInColosseumFightRecordVO, MatchingInfo } from '../../../model/vo'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { startGuide } from '../../social/guide/GuideProxy'
import { PlayerEvent } from '../../windows/PlayerEvent'
import { WindowMediator } from '../../windows/WindowMediator'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { GuideEvent } from '../GuideEvent'
import type { DinosaurMatchingWinScript } from './DinosaurMatchingWinScript'
import { Patience } from './Patience'

/** What a fight's reply tells of the day. */
type FightTimes = Partial<Pick<MatchingInfo, 'buyTimes' | 'leftFightTimes'>>

/** A late reply can be about yesterday. */
const isOfToday = () => getDay(startTime()) === getDay(serverTime())

const firstGuideStep = 200
const fightFoodTab = 1

/** Fills the matching window and answers its buttons. Until the arena's tutorial is done, it does so from the tutorial's file. */
export class DinosaurMatchingWinMediator extends WindowMediator<DinosaurMatchingWinScript> {
  /**
   * getRecords asks it for leave, and both the answer and the failure note free it again.
   */
  private readonly recordRequests = new Patience()

  private get isTaught(): boolean {
    return this.player.store.arenaGuideFinished
  }

  override commands() {
    // The tutorial's commands are added as long as the guide isn't finished at the time of this
    // call.
    return this.isTaught ? matchingCommands : [...matchingCommands, ...tutorialFightCommands]
  }

  override onRegister(): void {
    this.hear(ViewEvent.WINDOW_INIT, this.init)
    this.hear(ShopWindowEvent.OpenKitchenWin, this.openKitchen)
    this.hear(ColosseumWindowEvent.OpenRankWin, () => windows.openWindow(ViewType.colosseumRankWin))
    this.hear(ColosseumWindowEvent.ChangeFromation, () => windows.openWindow(ViewType.colosseumFormationEdit))
    this.hear(ColosseumWindowEvent.LookingForNewAdversary, this.lookingForNewAdversary)
    this.hear(ColosseumWindowEvent.FeedTeam, this.quickFeedDinosaur)
    this.hear(ColosseumWindowEvent.StartFight, this.startFighting)
    this.hear(ColosseumWindowEvent.StartFightAndSpeedFeed, this.fightAndSpeedFeed)
    this.hear(ColosseumWindowEvent.PurchaseFightTimes, this.openPurchaseTimes)
    this.hear(ColosseumWindowEvent.GetFightRecords, this.getRecords)
    this.hear(ColosseumWindowEvent.RevengeFight, this.revenge)
    this.relay(ColosseumWindowEvent.ReplayFight, NoteName.COLOSSEUM_FIGHT_REPLAY)
    this.relay(GuideEvent.next, NoteName.GUIDE_CLICK_EMPTY_IN_VIEW)
  }

  protected override answers(): Answers {
    return {
      [NoteName.UPDATE_DINOSAUR_FOOD]: () => this.view.owner.raise(PlayerEvent.UPDATE_DINOSAUR_FOOD),
      [NoteName.COLOSSEUM_GET_MATCHING_INFO_OK]: this.getMatchInfoSucc,
      [NoteName.COLOSSEUM_REFRESH_MATCHING_INFO_OK]: this.refreshInfoSucc,
      [NoteName.COLOSSEUM_START_FIGHT_OK]: this.countFight,
      [NoteName.COLOSSEUM_START_FIGHT_TV]: this.refreshAfterFight,
      // The note brings a list whose first entry is the reply, so that is unpacked before it is
      // counted.
      [NoteName.COLOSSEUM_FIGHT_REVENGE_OK]: ([reply]) => this.countFight(reply),
      [NoteName.COLOSSEUM_FIGHT_REVENGE_TV]: this.revengeBack,
      [NoteName.COLOSSEUM_FAKE_SAVE_FORMATION]: this.saveFormationInGuide,
      // A refusal ends the purchase here. A yes goes on to confirmPurchase after a delay of 300.
      [NoteName.COLOSSEUM_PURCHASE_FIGHT_TIMES]: (buys) => buys && clock.once(300, this, this.confirmPurchase),
      [NoteName.COLOSSEUM_GET_RECORDS_TV]: this.getRecordsBack,
      // Without this, a failed request would hold back the next one until Patience gives it up.
      [NoteName.COLOSSEUM_GET_RECORDS_FAIL]: () => this.recordRequests.reset(),
      [NoteName.CHANGE_DAY]: () => this.view.refreshFightTimes(),
      [NoteName.GUIDE_FINISHED]: this.guideOver,
      // All that changes the player's fighters; the answer can come when the window in which he asked for it has closed.
      [NoteName.COLOSSEUM_SAVE_FORMATION_UPDATE]: this.showOwnSide,
      [NoteName.COLOSSEUM_QUICK_FEED_TV]: this.showOwnSide,
      [NoteName.COLOSSEUM_DINO_RESUMEHP]: this.showOwnSide,
      [NoteName.COLOSSEUM_FEED_OK]: this.showOwnSide,
      [NoteName.UPDATE_DINO_LEVEL]: this.showOwnSide,
      [NoteName.UPDATE_DINO_SKILL_LEVEL]: this.showOwnSide,
      [NoteName.COLOSSEUM_REFRESH_FORMATION]: this.showOwnSide,
    }
  }

  private init(): void {
    if (this.isTaught) {
      this.sendNotification(NoteName.COLOSSEUM_GET_MATCHING_INFO)
      return
    }
    // It asks for nothing: each of its steps ends with the tap, also on a button that would wait for the answer.
    const { leftFightTimes, refreshTimes, adversaryInfo } = tutorialFight()
    // The own side starts empty. saveFormationInGuide fills it when the tutorial's line-up is
    // saved.
    this.show({ buyTimes: 0, leftFightTimes, refreshTimes, opp: adversaryInfo }, [])
    startGuide(firstGuideStep)
    this.view.showGuideBtn(true)
  }

  private guideOver(): void {
    // The numbers on show are still the tutorial's. Clearing the flag keeps the view from starting
    // a fight or a refresh on them until the server's answer has come through show. The own side
    // needs no answer and is drawn from the model at once.
    this.view.isInformed = false
    this.showOwnSide()
    this.sendNotification(NoteName.COLOSSEUM_GET_MATCHING_INFO)
  }

  private getMatchInfoSucc(info: MatchingInfo): void {
    // An answer that comes while the guide still runs is dropped, or it would replace the
    // tutorial's two line-ups.
    if (this.isTaught) this.show(info, this.savedFormation())
  }

  private show(
    { buyTimes, leftFightTimes, refreshTimes, opp }: MatchingInfo,
    formation: DinosaurInColosseumAdversaryFormationInfo[],
  ): void {
    // All fields are set before initFormationPart, which draws from them and marks the view as
    // informed.
    this.player.purchaseFightTimes = buyTimes
    this.view.lastFightTimes = leftFightTimes
    this.view.refreshTimes = refreshTimes
    this.setOwnSide(formation)
    // Without a nickname there is no usable opponent, and the view keeps the one it has.
    if (opp?.nickname) this.setAdversary(opp)
    this.view.initFormationPart()
  }

  private savedFormation(): DinosaurInColosseumAdversaryFormationInfo[] {
    // The slot number comes from the place in the saved list, before the places without a fighter
    // drop out. If the second of four has none, the others still get slots 1, 3 and 4.
    return this.player.getFightDinoFormation().flatMap((dinosaurId, i) => {
      const fighter = this.player.getFightDinosaurInfoById(dinosaurId)
      if (!fighter) return []
      return {
        slotId: i + 1,
        dinosaurId,
        level: fighter.level,
        currentHP: fighter.currentHP,
        skill_1: fighter.skillLevel_1,
        skill_2: fighter.skillLevel_2,
      }
    })
  }

  private setOwnSide(formation: DinosaurInColosseumAdversaryFormationInfo[]): void {
    const { nickName, avatar } = OwnerInfoManager.instance
    const { level, honorValue: honor, cardBadge: vip } = this.player.store
    // The owner's data are written into the very object that the model returns, and the view holds
    // that object too.
    this.view.myFightInfo = Object.assign(this.player.getOwnFightInfo(), { nickName, avatar, level, honor, vip, formation })
  }

  private setAdversary(opponent: Opponent): void {
    // The model takes the opponent first; the view then gets the model's object, not the reply's.
    this.player.updateAdversaryFightInfo(opponent)
    this.view.adversaryInfo = this.player.getAdversaryFightInfo()
  }

  /** As the model has it now. The tutorial's fighter is not the player's own of that kind, and stays whole. */
  private showOwnSide(): void {
    // During the tutorial this does nothing, so guideOver relies on the guide being marked as
    // finished before its note arrives.
    if (!this.isTaught) return
    this.setOwnSide(this.savedFormation())
    this.view.setOwnFormationDisplay()
  }

  private saveFormationInGuide(): void {
    // The line-up comes from the tutorial's fight, not from what the player has saved.
    this.setOwnSide(summaryOf(tutorialFight().ownInfo).formation)
    this.view.setOwnFormationDisplay()
  }

  private lookingForNewAdversary(refreshTimes: number): void {
    // The day's first refresh is free. After that, at a price of 20, a player with 20 diamonds
    // gets a new opponent and one with 19 gets the diamond shop.
    const canPay = refreshTimes === 0 || this.player.diamond >= ConstForGame.FIGHT_MATCHING_REFRESH_COST
    this.sendNotification(canPay ? NoteName.COLOSSEUM_REFRESH_MATCHING_INFO : NoteName.OPEN_DIAMOND_SHOP)
  }

  private refreshInfoSucc({ opp }: { opp?: Opponent }): void {
    // A reply without a named opponent changes nothing, so no refresh is counted for it either.
    if (!opp?.nickname) return
    this.setAdversary(opp)
    // Counted before drawing, because the price on the panel follows from the count. A reply about
    // another day still brings its opponent but leaves today's count alone.
    if (isOfToday()) this.view.updateRefreshTimes()
    this.view.setAdversaryFormationDisplay()
  }

  private openKitchen(): void {
    windows.openWindow(ViewType.dinosaurKitchenWin, true, fightFoodTab)
  }

  /** Without enough of it the kitchen opens. */
  private hasFood(needed: number): boolean {
    const isEnough = this.player.fightDinosaurFoodNumber >= needed
    if (!isEnough) this.openKitchen()
    return isEnough
  }

  private quickFeedDinosaur(needed: number): void {
    // A need of 0 means that nobody is hurt, so a tip takes the place of the request.
    if (needed <= 0) showTip(text('colosseum_no_dinosaur_need_feed_tips'))
    else if (this.hasFood(needed)) this.sendNotification(NoteName.COLOSSEUM_QUICK_FEED)
  }

  private startFighting(heals: boolean): void {
    // The tutorial's fight takes no word on healing; its note goes out alone.
    if (this.isTaught) this.sendNotification(NoteName.COLOSSEUM_START_FIGHT, heals)
    else this.sendNotification(NoteName.COLOSSEUM_FAKE_FIGHT_OK)
  }

  private fightAndSpeedFeed(needed: number): void {
    if (this.hasFood(needed)) this.startFighting(true)
  }

  private revenge(id: number, heals: boolean, needed: number): void {
    // Food matters only if the team is to be healed first; otherwise an empty store doesn't stop
    // the fight.
    if (!heals || this.hasFood(needed)) this.sendNotification(NoteName.COLOSSEUM_FIGHT_REVENGE, [id, heals])
  }

  private refreshAfterFight(): void {
    this.showOwnSide()
    // No opponent is set here: the view holds the model's own object, and drawing it again shows
    // what the fight has changed there.
    this.view.setAdversaryFormationDisplay()
  }

  private revengeBack(id: number): void {
    this.showOwnSide()
    this.view.refreshCell(id)
  }

  /**
   * A fight counts as bought when it has been fought, as on the server: one that is only confirmed may still be called off.
   * The reply tells the day's numbers, since a late one may be about a fight that the window has counted already, or about yesterday's.
   */
  private countFight({ buyTimes, leftFightTimes }: FightTimes): void {
    const { lastFightTimes } = this.view
    if (!isOfToday()) return
    // Where the reply leaves a number out, it is worked out from the count before this fight. With
    // 3 left, nothing is added to the bought ones and 2 remain; with 0 left, the fight was an
    // extra one, so one more is bought and 0 remain. That is why the old count is read before
    // setFightLeftTimes overwrites it.
    this.player.purchaseFightTimes = buyTimes ?? this.player.purchaseFightTimes + Number(lastFightTimes <= 0)
    this.view.setFightLeftTimes(leftFightTimes ?? Math.max(0, lastFightTimes - 1))
  }

  private openPurchaseTimes(): void {
    windows.openWindow(ViewType.dinosaurPurchaseTimes, false, this.player.purchaseFightTimes)
  }

  private confirmPurchase(): void {
    // Having exactly the price is enough. Nothing is taken here; checkHpMax goes on to the start
    // of the fight.
    if (extraFightPrice(this.player.purchaseFightTimes) > this.player.diamond) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else this.view.checkHpMax()
  }

  private getRecords(): void {
    // Further taps on the log's tab send nothing while a request is still waited for.
    if (this.recordRequests.passes()) this.sendNotification(NoteName.COLOSSEUM_GET_RECORDS)
  }

  private getRecordsBack(records: DinosaurInColosseumFightRecordVO[]): void {
    this.recordRequests.reset()
    // The records must be in place first, as paddingList takes the number of rows from them.
    this.view.records = records
    this.view.paddingList()
  }
}

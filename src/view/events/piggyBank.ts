/*
 * Shows a coin pig and a diamond pig with the time left for them, and empties one after a video.
 * Opening the window requests the bank's state, and the reply redraws both pigs. A timer updates
 * the remaining time and repeats the request once the end has passed. A tap on a pig's button
 * leads to a video and then to the reward request, whose reply shows the tip and empties that pig.
 */
import { PurchaseId, purchase } from '../../controller/offers/purchase'
import { afterVideo } from '../../controller/video'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { formatSecondToHHMMSS } from '../../core/times'
import { ViewEvent } from '../../core/ViewEvent'
import { showTip } from '../../core/windows'
import { clock, event } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { noOrder, PiggyBankType } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import type { ActivityPiggyBankVO } from '../../model/vo'
import type { UI_ActivityPiggyBankWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { Pig } from './Pig'

const playVideoAd = event<[PiggyBankType]>('playVideoAd')
/** Buys the diamonds in place of a video. No button of these editions raises it. */
const buyDiamonds = event('purchase')
/**
 * Counted in frames, as frameLoop expects: one second at 60 frames a second.
 */
const second = 60

const { coins, diamonds } = PiggyBankType

/** Two pigs that fill while the player plays. A video empties one that is full. */
export class ActivityPiggyBankWinScript extends WindowBaseScript<UI_ActivityPiggyBankWin> {
  readonly windowName = 'ActivityPiggyBankWin'
  /**
   * The object handed to init is read again at each redraw and each tick. The replies are not
   * copied into it here, so new amounts or a new end time show up only if this same object is
   * updated.
   */
  private bank!: ActivityPiggyBankVO
  private pigs!: Record<PiggyBankType, Pig>

  init(bank: ActivityPiggyBankVO): void {
    const { ui } = this
    this.bank = bank
    this.pigs = { [coins]: new Pig(ui, 'coin', '领取'), [diamonds]: new Pig(ui, 'gem', '砸开') }
    for (const type of [coins, diamonds]) this.onGuardedTap(this.pigs[type].button, () => this.raise(playVideoAd, type))
    ui.m_viewCtl.selectedIndex = 1
    this.bindClose(ui.m_close)
    // Called once by hand, since the loop would leave the label unset until its first turn.
    this.showLeftTime()
    clock.frameLoop(second, this, this.showLeftTime)
    this.raise(ViewEvent.WINDOW_INIT)
  }

  showBanks(): void {
    const { room, bank } = this
    // Without a configuration there are no capacities to draw against, so the pigs stay as they
    // are and the clock reads zero.
    if (!room) {
      this.ui.m_leftTime.text = '00:00:00'
      return
    }
    this.pigs[coins].show(bank.goldValue ?? 0, room.maxGold)
    this.pigs[diamonds].show(bank.gemVaule ?? 0, room.maxDiamond)
  }

  showEmptied(type: PiggyBankType): void {
    const { room } = this
    if (!room) return
    // The tip names the capacity, not a sum from the reply: with a maxGold of 5000 it says X5000.
    showTip(type === coins ? `恭喜获得金币X${room.maxGold}` : `恭喜获得钻石X${room.maxDiamond}`)
    this.pigs[type].empty()
  }

  override viewDestructor(): void {
    // The pigs are stopped while their parts of the window still exist.
    for (const pig of Object.values(this.pigs)) pig.stop()
    super.viewDestructor()
  }

  /**
   * Looked up on each use, so a changed bank id brings its own capacities at once. A missing id is
   * looked up as 0.
   */
  private get room() {
    return GameConfigManager.instance.getPiggyBankConfigById(this.bank.id ?? 0)
  }

  private showLeftTime(): void {
    // In milliseconds: an end 90000 ahead gives the formatter 90 seconds. Exactly 0 asks for
    // nothing; below 0 the request goes out on each turn until the end time moves on.
    const left = this.bank.endTimeStamp - serverTime()
    this.ui.m_leftTime.text = `活动剩余时间:${formatSecondToHHMMSS(left / 1000)}`
    // The next bank has begun.
    if (left < 0) this.raise(ViewEvent.WINDOW_INIT)
  }
}

export class ActivityPiggyBankWinMediator extends WindowMediator<ActivityPiggyBankWinScript> {
  override onRegister(): void {
    this.relay(ViewEvent.WINDOW_INIT, NoteName.ACTIVITY_PIGGY_BANK_GET_INFO)
    this.hear(playVideoAd, this.playVideo)
    this.hear(buyDiamonds, this.buy)
  }

  protected override answers(): Answers {
    return {
      [NoteName.ACTIVITY_PIGGY_BANK_GET_INFO_TV]: () => this.view.showBanks(),
      // The reply is a list whose second entry tells which pig was emptied.
      [NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD_TV]: ([, type]) => this.view.showEmptied(type),
    }
  }

  private buy(): void {
    const room = GameConfigManager.instance.getPiggyBankConfigById(PlayerManager.instance.piggyBankInfo.id ?? 0)
    if (!room) return
    purchase({
      kind: PurchaseId.PiggyBank,
      product: room.id,
      name: room.name,
      price: room.price,
      reportAs: room.productId,
      // The purchase pays out the diamond pig and passes its order along, where the video route
      // sends noOrder.
      confirm: (server, order) => server.getPiggyBankReward(diamonds, order),
    })
  }

  private playVideo(type: PiggyBankType): void {
    afterVideo('存钱罐', () => this.sendNotification(NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD, { type, orderId: noOrder }))
  }
}

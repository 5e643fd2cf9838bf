/*
 * Runs two envelope pools in one window, each with its share, its remaining count and its list of
 * winners. The script builds the pools in init and then raises WINDOW_INIT, which the mediator
 * passes on as the request for the first state. That reply fills both pools and starts the polling
 * for news. Opening an envelope draws a share, and claiming it takes a video for the one pool,
 * while the other needs a purchase first. The mediator writes the answers straight into the pools
 * of its view.
 */
import { redEnvelopeCommands } from '../../../controller/offers/dated/redEnvelopes'
import { afterVideo } from '../../../controller/video'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { PlatConfig } from '../../../core/PlatConfig'
import { ProxyName } from '../../../core/ProxyName'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { clock, event } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { ActivityRedBagStatus, RedBagPool } from '../../../model/rules'
import type { RedBagNews, RedBagShares } from '../../../model/vo'
import { Plat } from '../../../platform/Plat'
import type { UI_ActivityRedBagWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { withoutPayment } from '../withoutPayment'
import { EnvelopePool } from './EnvelopePool'

const RedBagEvent = {
  open: event<[RedBagPool]>('open'),
  getReward: event<[RedBagPool]>('getReward'),
  openRechargeWin: event('OpenRechargeWin'),
}

const { video, recharge } = RedBagPool
const { rewardCanGet, rewardGot, rewardCanNotGet } = ActivityRedBagStatus
/**
 * Frames from one question for news to the next, about a second at 60 frames a second.
 */
const pollFrames = 60
const diamondBundle = 2

/** Two pools of diamonds to draw a share from: a video pays out the one, a purchase the other. */
export class ActivityRedBagWinScript extends WindowBaseScript<UI_ActivityRedBagWin> {
  readonly windowName = 'ActivityRedBagWin'
  /**
   * Set in init and not before, so no answer may reach the mediator's handlers earlier than that.
   */
  pools!: Record<RedBagPool, EnvelopePool>

  init(): void {
    const { ui } = this
    const { m_item_normal: videoItem, m_item_gem: rechargeItem } = ui
    ui.m_tips.text = text('red_bag_tips')
    ui.m_warning.text = text('red_bag_warning')
    rechargeItem.m_tips.text = text('red_bag_cell_tips')
    this.pools = { [video]: new EnvelopePool(video, videoItem), [recharge]: new EnvelopePool(recharge, rechargeItem) }
    for (const type of [video, recharge]) {
      const { m_openBtn, m_getBtn } = this.pools[type].item
      this.onGuardedTap(m_openBtn, () => this.open(type))
      this.onGuardedTap(m_getBtn, () => this.claim(type))
    }
    rechargeItem.visible = Plat.instance.getSupportPayment()
    videoItem.visible = PlatConfig.CanWatchAD
    // With one pool hidden, the other moves to the middle: a width of 700 gives x = 350. The
    // hidden one gets the same x, which nobody sees.
    if (!rechargeItem.visible || !videoItem.visible) videoItem.x = rechargeItem.x = ui.width / 2
    this.bindClose(ui.m_close)
    // Comes last, because the reply to the request it sets off is written into the pools.
    this.raise(ViewEvent.WINDOW_INIT)
  }

  /** The envelope moves until there is an answer. */
  private open(type: RedBagPool): void {
    this.pools[type].item.m_openBtn.m_scale.play()
    this.raise(RedBagEvent.open, type)
  }

  private claim(type: RedBagPool): void {
    // The same button serves two ends. A share that can't be had yet leads to an offer to buy
    // something, and in other states the tap asks for the reward.
    if (this.pools[type].status === rewardCanNotGet) this.raise(RedBagEvent.openRechargeWin)
    else this.raise(RedBagEvent.getReward, type)
  }
}

export class ActivityRedBagWinMediator extends WindowMediator<ActivityRedBagWinScript> {
  override commands() {
    return redEnvelopeCommands
  }

  override onRegister(): void {
    this.relay(ViewEvent.WINDOW_INIT, NoteName.RED_BAG_GET_INFO)
    this.relay(RedBagEvent.open, NoteName.RED_BAG_OPEN)
    this.hear(RedBagEvent.getReward, this.claim)
    this.hear(RedBagEvent.openRechargeWin, this.offerPurchase)
  }

  protected override answers(): Answers {
    return {
      [NoteName.RED_BAG_GET_INFO_OK]: this.showShares,
      [NoteName.RED_BAG_FRESH_LIST_OK]: this.showNews,
      // The status after a draw depends on the pool: a video share can be claimed at once, a
      // recharge share has to wait for a purchase.
      [NoteName.RED_BAG_OPEN_OK]: ([{ num }, type]) =>
        this.view.pools[type].showShare(type === video ? rewardCanGet : rewardCanNotGet, num),
      // This handler takes no pool from the answer, so it stops the movement on both buttons.
      [NoteName.RED_BAG_OPEN_FAIL]: () => {
        for (const { item } of Object.values(this.view.pools)) item.m_openBtn.m_scale.stop()
      },
      [NoteName.RED_BAG_GET_REWARD_OK]: ([{ addDiamond }, type]) => {
        this.view.pools[type].showShare(rewardGot)
        windows.openWindow(ViewType.alertWin, false, '红包奖励', `获得钻石X${addDiamond}`)
      },
    }
  }

  private showShares(reply: RedBagShares): void {
    const { pools } = this.view
    pools[video].showShare(reply.adStatus, reply.selfAdNum)
    pools[recharge].showShare(reply.rechargeStatus, reply.selfRechargeNum)
    this.showNews(reply)
    // Asks once right away, since the loop is there for the later rounds. The news of the first
    // reply is merged before that, as the question carries the last id of both lists.
    this.poll()
    clock.frameLoop(pollFrames, this, this.poll)
  }

  private showNews({ leftAdNum, leftRechargeNum, adInfos, rechargeInfos }: RedBagNews): void {
    const { pools } = this.view
    pools[video].showLeft(leftAdNum)
    pools[recharge].showLeft(leftRechargeNum)
    pools[video].winners.merge(adInfos)
    // Without payment the recharge pool is hidden, so its winners are left out.
    if (Plat.instance.getSupportPayment()) pools[recharge].winners.merge(rechargeInfos)
  }

  private poll(): void {
    const { pools } = this.view
    this.sendNotification(NoteName.RED_BAG_FRESH_LIST, [pools[video].winners.lastId, pools[recharge].winners.lastId])
  }

  private claim(type: RedBagPool): void {
    // Wrapped in a function so that the video pool can hand it to afterVideo, while the other pool
    // calls it directly.
    const ask = () => this.sendNotification(NoteName.RED_BAG_GET_REWARD, type)
    if (type === video) afterVideo('红包', ask)
    else ask()
  }

  /** The next gift box, or else a bundle of diamonds, or else the shop. */
  private offerPurchase(): void {
    const bundles = GameConfigManager.instance.getTimeLimitedBundleInfoWithoutMoneyStandard(diamondBundle, this.player.store.level)
    // With 3 bundles a random 0.7 gives index 2. An empty list gives index 0 and so undefined,
    // which the branch to the diamond shop below catches.
    const bundle = bundles[Math.floor(Math.random() * bundles.length)]
    if (!Plat.instance.getSupportPayment()) showTip(withoutPayment(text('recharge_no_support')))
    else if (this.player.getOneRechargeAvailable()) windows.openWindow(ViewType.giftBoxWin1, false)
    else if (!bundle) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else {
      // The notification after this carries no bundle, so the proxy has to be told first which one
      // is on offer.
      this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY).offerBundle(bundle)
      this.sendNotification(NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW)
    }
  }
}

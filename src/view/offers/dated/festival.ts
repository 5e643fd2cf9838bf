/*
 * Lets the player trade moon cakes and leads to more of them, bought or found in a dinosaur's
 * gift. The window compares its last known count with the price and raises either an exchange or a
 * purchase; the mediator checks that the festival still runs and sends the request. Replies bring
 * the new count back to the window, so it never reckons the cakes itself. The dinosaur goes
 * another way: it is handed to placeInPark, and no exchange is sent from here.
 */
import { festivalCommands } from '../../../controller/offers/dated/festival'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { event } from '../../../engine'
import type { GoTo } from '../../../map/tiles/messages'
import { GameConfigManager } from '../../../model/config'
import { isToday } from '../../../model/isToday'
import { NewBuildingFrom } from '../../../model/NewBuildingFrom'
import { DailyTaskTarget, dinosaurExchange, festivalDays } from '../../../model/rules'
import { DailyTaskOperateType } from '../../../model/vo'
import type { UI_ActivityMidAutumnFestivalWin } from '../../../ui'
import { placeInPark } from '../../common/placeInPark'
import { ShopDinoScript } from '../../common/ShopDinoScript'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { checkRunning } from './tips'

const MidAutumnFestivalWinEvent = {
  openPurchaseMoonCakeWin: event<[isLacking: boolean]>('openPurchaseMoonCakeWin'),
  exchangeReward: event<[id: number, param: number]>('exchangeReward'),
  getFreeMoonCake: event('getFreeMoonCake'),
}

/**
 * The id must be in the table, as an unknown one would fail at the first field read.
 */
const offerOf = (id: number) => GameConfigManager.instance.getMidAutumnFestivalInfo().get(id)!

/** Moon cakes are exchanged for coins, diamonds or a dinosaur. */
export class ActivityMidAutumnFestivalWinScript extends WindowBaseScript<UI_ActivityMidAutumnFestivalWin> {
  readonly windowName = 'ActivityMidAutumnFestivalWin'
  /** Until the server has told it, nothing can be afforded. */
  private moonCakeValue = -1

  override onEnable(): void {
    const { ui } = this
    ui.m_period.text = '活动时间: 9月9日-9月15日'
    for (const id of [1, 2, dinosaurExchange] as const) {
      ui[`m_reward_${id}`].text = offerOf(id).param
      ui[`m_price_${id}`].text = offerOf(id).price
      this.onGuardedTap(ui[`m_exchangeBtn_${id}`], () => this.exchange(id))
    }
    // Has to follow the loop, which has put the bare model number where the dinosaur's name
    // belongs.
    this.showDinosaur(offerOf(dinosaurExchange).param)
    ui.m_freeGetBtn.m_statusCtl.selectedIndex = 0
    ui.m_buyBtn.m_statusCtl.selectedIndex = 1
    this.onGuardedTap(ui.m_freeGetBtn, () => this.raise(MidAutumnFestivalWinEvent.getFreeMoonCake))
    this.onDoorTap(ui.m_buyBtn, () => this.raise(MidAutumnFestivalWinEvent.openPurchaseMoonCakeWin, false))
    this.bindClose(ui.m_close)
    // Comes last, because it makes the mediator ask for the cakes and perhaps open the alert over
    // the finished window.
    this.raise(ViewEvent.WINDOW_INIT)
  }

  /**
   * The number is kept as well as shown, since exchange compares prices with it.
   */
  showMoonCakes(count: number): void {
    this.moonCakeValue = count
    this.ui.m_moonCakeValue.text = count
  }

  private showDinosaur(model: number): void {
    const { name, aniUrl } = GameConfigManager.instance.getDinosaurInfoById(model)!
    const { dx_shop, dy_shop, ds_shop } = GameConfigManager.instance.getDinosaurAniConfigById(model)!
    this.ui.m_reward_3.text = name
    this.ui.m_dinoNode.node.attach(ShopDinoScript).setDionVO(false, model, aniUrl, dx_shop, dy_shop, ds_shop)
  }

  private exchange(id: number): void {
    const { price, param } = offerOf(id)
    // Having exactly the price is enough. With 91 cakes, an offer for 100 opens the purchase with
    // the flag for a lack of cakes, while one for 30 is exchanged.
    if (this.moonCakeValue >= price) this.raise(MidAutumnFestivalWinEvent.exchangeReward, id, param)
    else this.raise(MidAutumnFestivalWinEvent.openPurchaseMoonCakeWin, true)
  }
}

export class ActivityMidAutumnFestivalWinMediator extends WindowMediator<ActivityMidAutumnFestivalWinScript> {
  override commands() {
    return festivalCommands
  }

  override onRegister(): void {
    this.hear(ViewEvent.WINDOW_INIT, this.begin)
    this.hear(MidAutumnFestivalWinEvent.exchangeReward, this.exchange)
    this.hear(MidAutumnFestivalWinEvent.openPurchaseMoonCakeWin, this.openPurchase)
    this.hear(MidAutumnFestivalWinEvent.getFreeMoonCake, this.findGift)
  }

  protected override answers(): Answers {
    return {
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_GETINFO_OK]: ({ moonCakeNum }) => {
        this.view.showMoonCakes(moonCakeNum)
        // A player has this dinosaur once at most, so its button is off while one is found among
        // the buildings.
        this.view.ui.m_exchangeBtn_3.enabled = !this.player.getBuildingByModelId(offerOf(dinosaurExchange).param)
      },
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY_OK]: ({ moonCakeNum }) => this.view.showMoonCakes(moonCakeNum),
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_OK]: ({ moonCakeNum, addGold, addDiamond }) => {
        this.view.showMoonCakes(moonCakeNum)
        // The reply carries both amounts, and coins win if there are any: 5000 and 0 speak of
        // coins, 0 and 50 of diamonds.
        const [kind, value] = addGold > 0 ? ['coin', addGold] : ['gem', addDiamond]
        showTip(text(`mid_autumn_festival_exchange_${kind}_succ`, { vo: { value } }), 1000)
      },
    }
  }

  private begin(): void {
    this.sendNotification(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_GETINFO)
    const [, last] = festivalDays
    // The last day serves as both ends of the period, so the warning comes on that day alone.
    if (isToday(last, last))
      windows.openWindow(ViewType.alertWin, false, text('tip'), text('mid_autumn_festival_end_tips'), null, 0, 0, false)
  }

  private exchange(id: number, model: number): void {
    // The window may have stayed open past the end of the festival, so the days are checked at
    // each action and not just on opening.
    if (!checkRunning(...festivalDays)) return
    // Coins and diamonds are asked for by the offer's id. The dinosaur needs a place first, and is
    // skipped if the player already has one.
    if (id !== dinosaurExchange) this.sendNotification(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE, id)
    else if (!this.player.getBuildingByModelId(model)) {
      placeInPark(model, NewBuildingFrom.MID_AUTUMN_FESTIVAL)
    }
  }

  private openPurchase(isShort: boolean): void {
    if (!checkRunning(...festivalDays)) return
    // The tip is for those who came here by an exchange they couldn't pay. The purchase button
    // itself passes false.
    if (isShort) showTip('月饼数量不足，无法兑换。', 1000)
    windows.openWindow(ViewType.midAutumnFestivalBuyMoonCakeWin)
  }

  /** During the festival, cakes come with the dinosaurs' gifts. */
  private findGift(): void {
    if (!checkRunning(...festivalDays)) return
    // The first dinosaur with a gift will do. If there is none, the player is told so and offered
    // the purchase instead.
    const [dinosaur] = this.player.getAllDinosaurGiftInfo()
    if (dinosaur === undefined) {
      showTip(text('mid_autumn_festival_no_dino_gift'), 5000)
      this.openPurchase(false)
      return
    }
    // Names the dinosaur to go to, and the daily task kinds that go with the way there.
    const way: GoTo = [dinosaur, undefined, DailyTaskOperateType.findBuilding, DailyTaskTarget.watchVideoAd]
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    this.sendNotification(NoteName.MAP_GO_TO_BUILDING, way)
    windows.disposeAll()
  }
}

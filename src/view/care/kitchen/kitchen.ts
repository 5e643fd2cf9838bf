/*
 * Sells dinosaur food from a list of offers, split over two tabs that share one list control. The
 * script raises a request for its data, keeps the offers, allowances and stocks it is given, and
 * redraws from them whenever the tab or one of them changes. A tap passes the limit check in the
 * script first, then the payment check in the mediator, and only then is the purchase sent. New
 * stocks and allowances come back as notifications, so nothing is counted down here.
 */
import { afterVideo } from '../../../controller/video'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { AlertErrorType, windows } from '../../../core/windows'
import type { DinosaurKitchenConfigVO } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { type DinosaurBuyFoodVO, FoodPayment, FoodType, type KitchenData } from '../../../model/vo'
import type { UI_DinosaurKitchenCell, UI_DinosaurKitchenWin } from '../../../ui'
import { ShopMediator } from '../../shop/ShopMediator'
import { CareWindowScript } from '../CareWindowScript'
import { DinosaurWindowEvent } from '../DinosaurWindowEvent'

/**
 * The position in this list is the tab number. It also picks the entry in the stocks and the page
 * of the food panel, so the stocks have to come with patrol food first and fighters' food second.
 */
const tabs = [
  { button: 'm_tab_1', title: '巡\n逻', food: FoodType.patrol },
  { button: 'm_tab_2', title: '战\n斗', food: FoodType.fight },
] as const

/**
 * A limitedTimes of -1 stands for no limit: the count is hidden and a tap isn't refused for it.
 */
const isLimited = ({ limitedTimes }: DinosaurKitchenConfigVO) => limitedTimes !== -1

/** Sells food for patrols and for fighters, a tab for each. */
export class DinoKitchenWindowScript extends CareWindowScript<UI_DinosaurKitchenWin> {
  readonly windowName = 'DinosaurKitchenWin'
  private tab = 0
  private offers: readonly DinosaurKitchenConfigVO[] = []
  private allowances: readonly DinosaurBuyFoodVO[] = []
  /** The food in stock, by tab. */
  private stocks: readonly number[] = []

  init(secondLayer: boolean, tab = 0): void {
    const { ui } = this
    this.tab = tab
    this.bindHeader(ui.m_back, secondLayer)
    for (const [index, { button, title }] of tabs.entries()) {
      ui[button].title = title
      ui[button].onTap(this, this.chooseTab, index)
    }
    ui.m_list.drawRow(this, this.drawCell).onRowTap(this, this.tapOffer)
    this.mustBeSeen(ui.m_list)
    // Comes last, because the answer sets the row count and needs the drawing callback in place.
    this.raise(DinosaurWindowEvent.GetKitchenData)
  }

  initWithData({ foodNumber, fightFoodNumber, config, limited }: KitchenData): void {
    this.offers = config
    this.allowances = limited
    this.stocks = [foodNumber, fightFoodNumber]
    // Reads the three fields set above, so it has to follow them.
    this.showTab()
  }

  showStocks(stocks: readonly number[]): void {
    this.stocks = stocks
    this.ui.m_foodPanel.m_ctl.selectedIndex = this.tab
    this.ui.m_foodPanel.m_label_number.text = stocks[this.tab]
  }

  showAllowances(allowances: readonly DinosaurBuyFoodVO[]): void {
    this.allowances = allowances
    // The offers are the same as before, so the rows only need drawing again, not counting.
    this.ui.m_list.refresh()
  }

  private get shown() {
    // Row numbers count within this filtered list, not within all offers. If two patrol offers
    // came first, row 0 of the fighters' tab would be the third offer, so drawing and tapping must
    // both look rows up here.
    return this.offers.filter(({ foodType }) => foodType === tabs[this.tab].food)
  }

  private leftTimes({ id }: DinosaurKitchenConfigVO): number {
    // An offer without an allowance counts as used up, so if it is limited, it can't be bought.
    return this.allowances.find((one) => one.id === id)?.leftTimes ?? 0
  }

  private chooseTab(tab: number): void {
    if (tab === this.tab) return
    this.tab = tab
    this.showTab()
  }

  private showTab(): void {
    for (const [index, { button }] of tabs.entries()) this.ui[button].m_c1.selectedIndex = Number(index === this.tab)
    this.showStocks(this.stocks)
    this.ui.m_list.subject = this.tab
    this.ui.m_list.count = this.shown.length
  }

  private drawCell(index: number, cell: UI_DinosaurKitchenCell): void {
    const offer = this.shown[index]
    const { m_leftTime: left } = cell.m_condition_2
    cell.m_spriteNode.m_icon.url = `ui://dinosaur/${offer.icon}`
    cell.m_priceNode.m_price.text = offer.price
    // Payment types count from 1 and the pages from 0, so type 1 shows page 0.
    cell.m_priceNode.m_goodType.selectedIndex = offer.type - 1
    cell.m_condition_1.m_value.text = `食物+${offer.value}`
    left.visible = isLimited(offer)
    left.text = text('dinosaur_buy_food_left_times', { vo: { leftTimes: this.leftTimes(offer) } })
  }

  private tapOffer(_: UI_DinosaurKitchenCell, index: number): void {
    if (!this.touchAvailable) return
    const offer = this.shown[index]
    // The limit is checked before the payment, so nobody watches a video or is sent to a shop for
    // an offer that is used up for the day.
    if (isLimited(offer) && this.leftTimes(offer) <= 0) windows.showNetErrorTips(AlertErrorType.dinosaurBuyFoodLimited)
    else this.raise(DinosaurWindowEvent.KitchenBuyFood, offer)
  }
}

export class DinoKitchenWinMediator extends ShopMediator<DinoKitchenWindowScript> {
  override onRegister(): void {
    super.onRegister()
    this.relay(DinosaurWindowEvent.GetKitchenData, NoteName.GET_DINOSAUR_KITCHEN_WIN_DATA)
    this.hear(DinosaurWindowEvent.KitchenBuyFood, this.buy)
  }

  protected override answers(): Answers {
    return {
      ...super.answers(),
      [NoteName.GET_DINOSAUR_KITCHEN_WIN_DATA_OK]: (data) => this.view.initWithData(data),
      [NoteName.UPDATE_DINOSAUR_FOOD]: (stocks) => this.view.showStocks(stocks),
      // This notification is used without its data: the allowances for the new day are read from
      // the player.
      [NoteName.CHANGE_DAY]: () => this.view.showAllowances(PlayerManager.instance.dinoFoodBuyInfo),
      [NoteName.REFRESH_DINOSAUR_KITCHEN]: ({ info }) => this.view.showAllowances(info),
    }
  }

  /**
   * Having exactly the price is enough: 200 coins buy an offer at 200. For a video the price isn't
   * compared, and the request is handed to afterVideo instead of being sent at once. Only the
   * offer's id is sent.
   */
  private buy({ id, type, price }: DinosaurKitchenConfigVO): void {
    const { coin, diamond } = PlayerManager.instance
    const ask = () => this.sendNotification(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, id)
    if (type === FoodPayment.video) afterVideo('获得食物', ask)
    else if (type === FoodPayment.coins && price > coin) this.sendNotification(NoteName.OPEN_COIN_SHOP)
    else if (type === FoodPayment.diamonds && price > diamond) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else ask()
  }
}

/*
 * Displays the tribe's goods in two tabs, decorations and dinosaurs, without selling them here.
 * Choosing a tab asks for its data, and the reply is turned into cards that a virtual list draws
 * by index. Tapping a card offers the way home. If the player agrees, the mediator notes which
 * shop he was in, closes the windows and sends him back to the park. The chosen tab therefore
 * serves three times: for the request, for building the cards and for the return.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { formatNumber } from '../../core/Utils'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { event } from '../../engine'
import { type BuildingConfigVO, type DinoBuildingConfigVO, GameConfigManager, type GoodsVO } from '../../model/config'
import { UnionManager } from '../../model/UnionManager'
import { GetWinDataType, type GoodsData } from '../../model/vo'
import type { UI_ShopCell, UI_UnionShopWin } from '../../ui'
import { discountOf } from '../common/discount'
import type { Card } from '../shop/Card'
import { CardPainter } from '../shop/CardPainter'
import { dinosaurLook } from '../shop/dinosaurShops'
import { Lock, lockOf } from '../shop/locks'
import { ShopWindowEvent } from '../shop/ShopWindowEvent'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { confirm } from './common'

const { UnionDecShop, UnionDinoShop } = GetWinDataType

/** The event of `ViewEvent`, with the shop in the park that the player is to return to. */
const SELECT = event<[shop: GetWinDataType]>(ViewEvent.SELECT)

/** A catalogue of the tribe's goods. They are bought at home, where they can be placed. */
export class UnionShopScript extends WindowBaseScript<UI_UnionShopWin> {
  readonly windowName = 'UnionShopWindow'
  private readonly painter = new CardPainter()
  /**
   * Decides how a reply is turned into cards and which shop he returns to.
   */
  private tab = UnionDecShop
  private cards: readonly Card[] = []

  init(): void {
    const { ui } = this
    ui.m_list.isVirtual = true
    ui.m_list.drawRow(this, (index: number, cell: UI_ShopCell) => this.painter.draw(cell, this.cards[index]))
    ui.m_list.onRowTap(this, (_: UI_ShopCell, index: number) => this.touchAvailable && this.cards[index].tap())
    ui.m_decBtn.onTap(this, this.select, UnionDecShop)
    ui.m_dinoBtn.onTap(this, this.select, UnionDinoShop)
    this.onDoorTap(ui.m_addScoreBtn, () => windows.openWindow(ViewType.ALTAR))
    this.bindClose(ui.m_closeBtn)
    // Opening goes the same way as a tap on the first tab, so the window fills when the answer
    // comes.
    this.select(UnionDecShop)
  }

  initWithData([goods, unlocked]: GoodsData): void {
    const { ui } = this
    // Goods without a building in the tables give no card. They are dropped before counting, so
    // row numbers and card indexes stay in step.
    this.cards = goods.flatMap((one) => this.cardOf(one, unlocked) ?? [])
    ui.m_addScoreBtn.m_label_number.text = formatNumber(UnionManager.instance.donate)
    ui.m_list.count = this.cards.length
    ui.m_list.toTop()
  }

  /**
   * The tab is noted before the request, since `cardOf` reads it when the reply comes. Until then
   * the list keeps its former cards.
   */
  private select(tab: GetWinDataType): void {
    this.tab = tab
    this.ui.m_decBtn.m_c1.selectedIndex = Number(tab === UnionDecShop)
    this.ui.m_dinoBtn.m_c1.selectedIndex = Number(tab === UnionDinoShop)
    this.raise(ShopWindowEvent.ASK_FOR_DATA, tab)
  }

  /**
   * Builds one card from the goods and their entry in the tables. The part common to both tabs
   * comes first, and the tab decides which kind of building the entry is read as.
   */
  private cardOf(goods: GoodsVO, unlocked: readonly number[]): Card | undefined {
    const model = GameConfigManager.instance.getBuildingById(goods.buildingId)
    if (!model) return undefined
    const card = {
      name: model.name,
      price: { goods, isLocked: false },
      discount: discountOf(model.buildingType),
      tap: () => this.offerWayHome(),
    }
    if (this.tab === UnionDecShop) return { ...card, building: model as BuildingConfigVO, isAnimated: true, foot: ['second', 10] }
    // A lock only darkens the figure: the lines say what they would say without it.
    const offer = { goods, model: model as DinoBuildingConfigVO }
    // The look is worked out twice: with the real lock for the figure, and with `Lock.pass` for
    // the rest. `dinosaur` must stand last in the result, or the unlocked figure would replace the
    // darkened one.
    const { dinosaur } = dinosaurLook({ ...offer, lock: lockOf([Lock.dailySign, Lock.firstRecharege, Lock.level], goods, model, unlocked) })
    return { ...card, ...dinosaurLook({ ...offer, lock: Lock.pass }), dinosaur }
  }

  /**
   * The tab is read when he agrees, and tells the mediator which shop to return to.
   */
  private offerWayHome(): void {
    confirm('是否返回商店', () => this.raise(SELECT, this.tab), { title: '' })
  }
}

export class UnionShopMediator extends WindowMediator<UnionShopScript> {
  override onRegister(): void {
    this.relay(ShopWindowEvent.ASK_FOR_DATA, NoteName.GET_WINDOW_DATA)
    this.hear(SELECT, this.goShopping)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_WINDOW_DATA_OK]: (data) => this.view.initWithData(data as GoodsData) }
  }

  private goShopping(tab: GetWinDataType): void {
    // Recorded before the way home begins, so the park can open the matching shop on arrival.
    UnionManager.instance.toShopType = tab
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    this.sendNotification(NoteName.BACK_HOME)
  }
}

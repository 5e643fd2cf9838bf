/*
 * Shows one dinosaur in a window with three tabs. Opening it binds the controls and raises a
 * request with the id; the mediator passes that on as a notification, and the answer comes back as
 * a building record to show, which fills all three pages and turns to the first. The record's
 * state decides the level and the income, while the rest comes from the config tables. Sharing
 * takes the way back through the mediator, which clears the map's selection, calls the chat and
 * closes the windows.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { convertSecondToDayHour } from '../../core/Utils'
import { ViewEvent } from '../../core/ViewEvent'
import { windows } from '../../core/windows'
import { dinoSkeletonUrl } from '../../map/figures/skeletons'
import { type DinoBuildingConfigVO, type FoodVO, GameConfigManager } from '../../model/config'
import { BuildingState, income, incomeStage, isUnusual } from '../../model/rules'
import type { BuildingVO } from '../../model/vo'
import type { UI_BuildingDinoFoodItem, UI_BuildingDinoInfoItem, UI_BuildingDinosaurInfoWin } from '../../ui'
import { BoneAni } from '../common/BoneAni'
import { ShopWindowEvent } from '../shop/ShopWindowEvent'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

/** 1 to 3; what earns nothing yet is shown with what it will earn first. */
const stageOf = (state: BuildingState) => (incomeStage(state) || 1) as 1 | 2 | 3

/** A dinosaur on three pages: itself with its baby, its age of the earth, its food. */
export class DinosaurInfoWindowScript extends WindowBaseScript<UI_BuildingDinosaurInfoWin> {
  readonly windowName = 'DinosaurInfoWindow'

  /**
   * The order is that of the pages of m_TabCtl and of the captions in show; all three go by the
   * same index.
   */
  private get tabs() {
    return [this.ui.m_tab_info, this.ui.m_tab_period, this.ui.m_tab_food]
  }

  /**
   * The request comes last, since the answer can arrive before raise returns and show then works
   * on a window whose controls are bound.
   */
  init(id: number): void {
    const { ui } = this
    this.bindClose(ui.m_closeButton)
    for (const [page, tab] of this.tabs.entries()) tab.onTap(this, this.turnTo, page)
    ui.m_leftBtn.onTap(this, this.scrollFoods, -1)
    ui.m_rightBtn.onTap(this, this.scrollFoods, 1)
    this.raise(ViewEvent.GET_BUILDING_DATA, id)
  }

  /**
   * Runs when the record arrives. An id without a dinosaur record leaves the pages unfilled, but
   * the close button already works.
   */
  show({ realId, cfgId, state, oldState }: BuildingVO): void {
    const config = GameConfigManager.instance
    const model = config.getDinosaurInfoById(cfgId)
    if (!model) return
    const { ui } = this
    // A realId of -1 marks a dinosaur that the player doesn't own, and that one can't be shared.
    ui.m_shareToChatBtn.visible = realId !== -1
    this.onGuardedTap(ui.m_shareToChatBtn, () => this.raise(ShopWindowEvent.ShareToChat, cfgId))

    const captions = [
      ['信息', `等级${stageOf(state)}`],
      ['时期', config.getDinosaruPeriodConfig(model.period)?.name],
      ['食物', config.getDinosaurFeedHabitsConfig(model.foods)?.name],
    ]
    // The defaults turn a name missing from the tables into an empty caption instead of undefined.
    for (const [page, [title = '', content = '']] of captions.entries()) {
      this.tabs[page].m_title.text = title
      this.tabs[page].m_cotent.text = content
    }

    // In storage the income is that of the stage before storing, while the caption above goes by
    // storage itself: stored from nestBuilt, it reads level 1 and shows the income of stage 2.
    this.describe(model, state === BuildingState.storage ? oldState : state)
    this.showFigures(model)
    // Uncovers the dinosaur's own period by hiding its veil, p_3 for period 3. Nothing here puts a
    // veil back.
    const veil = ui.m_periodPanel.child(`p_${model.period}`)
    if (veil) veil.visible = false
    this.listFoods(config.getDinosaurFoodsInSameGroup(model.foods))
    this.turnTo(0)
  }

  /**
   * The stage picks the columns of the record, so stage 2 reads incomeCoin_2 and incomeXp_2.
   */
  private describe(model: DinoBuildingConfigVO, state: BuildingState): void {
    const stage = stageOf(state)
    // Only a hatched baby multiplies the income; stage 3 without one, as while hatching, keeps the
    // factor 1.
    const factor = state === BuildingState.hatchDone ? model.babyMultiplier : 1
    const { coins, xp } = income({ coins: model[`incomeCoin_${stage}`], xp: model[`incomeXp_${stage}`], cycle: 1, factor }, 1)
    const list = this.ui.m_infoPanel.m_infoList
    list.drawRow(this, (_: number, row: UI_BuildingDinoInfoItem) => {
      row.m_name.text = isUnusual(model.id) ? model.name : `${model.name}&\n${model.name}幼儿.\n`
      row.m_effect_coin.text = coins
      row.m_effect_xp.text = xp
      row.m_effect_unit.text = `收集时间: \n${convertSecondToDayHour(model.incomeOfUnit)}`
      row.m_description.text = model.description
      row.m_bodyLength.text = `体长:${model.bodyLength}米`
    })
    list.count = 1
  }

  /**
   * Adds the grown figure first and the baby after it, with scale and place from the same record.
   * Figures are added and not replaced, so a second call would stack them.
   */
  private showFigures({ id, aniUrl }: DinoBuildingConfigVO): void {
    const stand = GameConfigManager.instance.getDinosaurAniConfigById(id)
    if (!stand) return
    const { node } = this.ui.m_infoPanel.m_display
    node.add(new BoneAni(dinoSkeletonUrl(aniUrl), true, stand.ds_info[0], stand.ds_info[1], stand.dx_info, stand.dy_info))
    // The unusual ones have no baby.
    if (isUnusual(id)) return
    node.add(new BoneAni(dinoSkeletonUrl(aniUrl, true), true, stand.bs_info[0], stand.bs_info[1], stand.bx_info, stand.by_info))
  }

  private listFoods(foods: readonly FoodVO[]): void {
    const list = this.ui.m_foodPanel.m_list
    list.drawRow(this, (index: number, row: UI_BuildingDinoFoodItem) => {
      const { icon, name, width, height, offsetX, offsetY } = foods[index]
      // The offsets are subtracted: an offsetX of 10 puts the icon at -10.
      row.m_icon.resize(width, height).move(-offsetX, -offsetY).url = `food/${icon}`
      row.m_name.text = name
    })
    list.count = foods.length
  }

  /**
   * Moves the page and the marks of the tabs together; setting the controller alone would leave
   * the old tab selected.
   */
  private turnTo(page: number): void {
    this.ui.m_TabCtl.selectedIndex = page
    for (const [index, tab] of this.tabs.entries()) tab.selected = index === page
  }

  private scrollFoods(step: number): void {
    const list = this.ui.m_foodPanel.m_list
    // Steps from the first food in view. At the start of the list the left arrow asks for -1, and
    // the list stays at 0.
    list.scrollTo(list.first + step, true)
  }
}

/**
 * Ties the window to the notifications: the request goes out, and the record that answers it goes
 * to show.
 */
export class DinosaurInfoWindowMediator extends WindowMediator<DinosaurInfoWindowScript> {
  override onRegister(): void {
    this.relay(ViewEvent.GET_BUILDING_DATA, NoteName.GET_BUIDING_DATA)
    this.hear(ShopWindowEvent.ShareToChat, this.share)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_BUILDING_DATA_OK]: (record) => this.view.show(record) }
  }

  /**
   * The selection is cleared before the chat is called, and the windows go last, once the chat has
   * been given the dinosaur.
   */
  private share(cfgId: number): void {
    this.sendNotification(NoteName.MAP_SELECT_CLEAR)
    this.sendNotification(NoteName.OPEN_CHAT_WINDOW_WITH_SHARE_DINOSAUR, cfgId)
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
  }
}

import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { clock, Script } from '../../../engine'
import { type Icon, type UiObject, uiOf } from '../../../kit'
import type { FoodVO } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { MiniGameQuitType, MiniGameViewEvent } from '../../../model/vo'
import { UI_HomeArrowAni, type UI_HomeMiniGameItem, type UI_HomeMiniGamePanel } from '../../../ui'
import { drawMeal, type Meal } from './meal'

const framesPerTick = 6
const ticksPerSecond = 10
/** So long the board shows whether a tap was right. */
const verdictTicks = 5
/** The board is a little larger than a card of the strip. */
const boardScale = 1.04

function showFood(place: Icon, { icon, width, height, offsetX, offsetY }: FoodVO, scale = 1): void {
  place.resize(width, height).move(-scale * offsetX, -scale * offsetY)
  place.url = `food/${icon}`
}

/** The feeding game: the board shows what the dinosaur wants, and the player finds it in the strip before the time is up. */
export class HomeMiniGameScript extends Script {
  private ui!: UI_HomeMiniGamePanel
  private arrow?: UI_HomeArrowAni
  /** None between two games. */
  private meal?: Meal
  /** Whether the last tap was right, while the board says so. */
  private verdict?: boolean
  /** Until the time is up, or until the verdict is over. */
  private ticksLeft = 0

  init(): void {
    this.ui = uiOf(this.owner) as UI_HomeMiniGamePanel
    const { m_list, m_tips, m_feedBtn, m_leftbtn, m_rightBtn } = this.ui.m_content
    m_list.drawRow(this, this.drawCard).onRowTap(this, this.pick).count = 0
    // A wrong card, like a skipped meal, is a meal lost.
    m_list.node.isFinal = this.ui.m_skip.node.isFinal = true
    m_tips.text = text('dino_feed_tips')
    m_feedBtn.onTap(this, this.serve)
    m_leftbtn.onTap(this, this.scroll, -1)
    m_rightBtn.onTap(this, this.scroll, 1)
    this.ui.m_skip.onTap(this, this.quit, MiniGameQuitType.skip)
    this.ui.m_back.onTap(this, this.quit, MiniGameQuitType.back)
    this.showStrip(false)
  }

  /** Any target but −1 points at the feed button. */
  startGame(dinosaurId: number, target = -1): void {
    this.reset()
    this.meal = drawMeal(dinosaurId, PlayerManager.instance.level)
    if (!this.meal) {
      this.owner.raise(MiniGameViewEvent.HideView, false, dinosaurId, MiniGameQuitType.back)
      return
    }
    const { m_list } = this.ui.m_content
    m_list.count = this.meal.strip.length
    m_list.toTop()
    this.ask(this.meal)
    if (target !== -1) this.pointAtFeedButton()
  }

  destroyMiniGame(): void {
    clock.clearAll(this)
    this.meal = undefined
    this.owner.raise(ViewEvent.DISPOSE)
  }

  private pointAtFeedButton(): void {
    const content = this.ui.m_content
    this.arrow = content.add(UI_HomeArrowAni.createInstance())
    this.arrow.anchorX = this.arrow.anchorY = 0.5
    this.arrow.touchable = false
    this.arrow.m_move.play()
    this.arrow.move(content.m_feedBtn.x, content.m_feedBtn.y - 80)
  }

  private showStrip(shows: boolean): void {
    this.arrow?.dispose()
    this.ui.m_board.visible = shows
    this.ui.m_content.m_statusCtl.selectedIndex = shows ? 1 : 0
  }

  private drawCard(index: number, card: UI_HomeMiniGameItem): void {
    if (this.meal) showFood(card.m_icon, this.meal.strip[index])
  }

  private scroll(cards: number): void {
    const { m_list } = this.ui.m_content
    m_list.scrollTo(m_list.first + cards, true)
  }

  private serve(): void {
    if (!this.meal) return
    this.showStrip(true)
    clock.frameLoop(framesPerTick, this, this.tick, this.meal)
  }

  /** The next food, with the whole time. */
  private ask({ wanted, roundTime }: Meal): void {
    const { m_icon, m_progress } = this.ui.m_board
    this.verdict = undefined
    this.ticksLeft = roundTime * ticksPerSecond
    showFood(m_icon, wanted[0], boardScale)
    this.ui.m_content.m_list.meaning = wanted[0]
    m_progress.value = 100
    m_progress.visible = true
  }

  private pick(_card: UiObject, index: number): void {
    const { meal } = this
    if (!meal || this.verdict !== undefined) return
    const { m_icon, m_progress } = this.ui.m_board
    this.verdict = meal.strip[index] === meal.wanted[0]
    this.ticksLeft = verdictTicks
    m_progress.visible = false
    m_icon.resize(125, 125).move(0, 0)
    m_icon.url = `ui://home/Hud_Symbol_${this.verdict ? 'Accept' : 'Cancel'}`
  }

  private tick(meal: Meal): void {
    this.ticksLeft--
    if (this.verdict === undefined) this.ui.m_board.m_progress.value = (100 * this.ticksLeft) / (meal.roundTime * ticksPerSecond)
    if (this.ticksLeft <= 0) this.judge(meal)
  }

  /** Without a verdict the time has run out. */
  private judge(meal: Meal): void {
    if (this.verdict) meal.wanted.shift()
    if (!this.verdict) this.quit(MiniGameQuitType.failed)
    else if (meal.wanted.length) this.ask(meal)
    else this.quit(MiniGameQuitType.done)
  }

  private quit(how: MiniGameQuitType): void {
    const { meal } = this
    if (!meal) return
    this.reset()
    this.owner.raise(MiniGameViewEvent.HideView, how === MiniGameQuitType.done, meal.dinosaurId, how)
  }

  private reset(): void {
    clock.clear(this, this.tick)
    this.meal = undefined
    this.ui.m_content.m_list.count = 0
    this.showStrip(false)
  }
}

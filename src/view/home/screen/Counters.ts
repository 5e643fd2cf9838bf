/*
 * Writes the player's figures into the home screen and shows the buttons that his level allows.
 * The setters are bound to events on the scene's owner and take their values as arguments, with
 * defaults for an event without any. Coins and diamonds run up to a gain, while the other figures
 * are written at once.
 */
import { ConstForGame } from '../../../core/Const'
import { convertSecondToHour } from '../../../core/Utils'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { showBadge } from '../../common/showBadge'
import { PlayerEvent } from '../../windows/PlayerEvent'
import type { HomeSceneScript } from '../HomeSceneScript'
import { CountingNumber } from './CountingNumber'

/** From this level on there are friends and tribes. */
const socialLevel = 3
/** How far the hint stands beside the task button. */
const hintBeside = 150

/** What the player has: coins, diamonds, level, experience, keepers and tasks, and the buttons that come with his level. */
export class Counters {
  /**
   * Kept as long as the screen, because it remembers the amount shown and the running count; a new
   * one would show its first amount without counting.
   */
  private readonly coins: CountingNumber
  private readonly diamonds: CountingNumber

  constructor(private readonly home: HomeSceneScript) {
    const { m_addCoin, m_addDiamond } = home.ui.m_panel_top
    this.coins = new CountingNumber(m_addCoin.m_label_number)
    this.diamonds = new CountingNumber(m_addDiamond.m_label_number)
    home.owner
      .on(PlayerEvent.UPDATE_COIN, this, this.setCoinDisplay)
      .on(PlayerEvent.UPDATE_DIAMOND, this, this.setDiamondDisplay)
      .on(PlayerEvent.UPDATE_LEVEL, this, this.setLevelDisplay)
      .on(PlayerEvent.UPDATE_XP, this, this.setXpDisplay)
      .on(PlayerEvent.UPDATE_KEEPER, this, this.setKeeperDisplay)
      .on(PlayerEvent.UPDATE_TASK, this, this.setTaskNumberDisplay)
    this.showVip()
  }

  setCoinDisplay(coins = 0): void {
    this.coins.countTo(coins)
  }

  setDiamondDisplay(diamonds = 0): void {
    this.diamonds.countTo(diamonds)
  }

  setLevelDisplay(level = 0): void {
    const { m_panel_left: left, m_panel_right: right } = this.home.ui
    this.head.m_playerLevel.text = level
    left.m_socialBtn.visible = left.m_union.visible = level >= socialLevel
    right.m_task.visible = level >= ConstForGame.Level_Task_Show
    // With the task button at 500 the hint stands at 350, or at 500 itself while the task button
    // is hidden.
    const x = right.m_task.x - (right.m_task.visible ? hintBeside : 0)
    // The bubble keeps pointing at its button.
    right.m_tipWin.x += x - right.m_promptBtn.x
    // Set last, because the shift of the bubble is taken from the old place: from 500 to 350 it
    // moves by -150, and on a repeated call by 0.
    right.m_promptBtn.x = x
  }

  setXpDisplay(xp = 0, level = 1): void {
    const needed = GameConfigManager.instance.getLevelData(level)?.needXP
    this.head.m_playerXP.text = xp
    // Rounded down, so the bar is full only when the need is met: 119 of 120 gives 99. Without
    // level data, or with a need of 0, it shows full instead of dividing.
    this.head.m_xpProcess.value = needed ? Math.floor((100 * xp) / needed) : 100
  }

  /** `extraLeft` is the ms for which there is one keeper more. */
  setKeeperDisplay(free = 0, owned = 0, extraLeft = 0): void {
    const { head } = this
    // With 2 free, 3 owned and 5,400,000 ms left, page 0 shows `2/4` and converts 5400 s. The
    // extra keeper raises only the total; `free` is written as it comes.
    head.m_keeperCtl.selectedIndex = extraLeft > 0 ? 0 : 1
    if (extraLeft > 0) {
      head.m_breederNumber_extra.text = `${free}/${owned + 1}`
      head.m_keeperExtraInfo.text = `+1 ${convertSecondToHour(extraLeft / 1000)}h`
    } else head.m_breederNumber.text = `${free}/${owned}`
  }

  setTaskNumberDisplay(unfinished = 0): void {
    this.home.ui.m_panel_right.m_task.m_task_number.text = unfinished
  }

  setPlayerHeadImage(url: string): void {
    this.head.m_headBtn.m_image.url = url
  }

  /**
   * The player's own head gets `cardBadge` in either park; the visit panel gets `vipType` only in
   * somebody else's.
   */
  showVip(): void {
    const { cardBadge, vipType } = PlayerManager.instance
    showBadge(this.head.m_headBtn, cardBadge)
    if (this.home.inOthersHome) showBadge(this.home.ui.m_visitPanel.m_imagePanel, vipType)
  }

  private get head() {
    return this.home.ui.m_panel_top.m_playerHead
  }
}

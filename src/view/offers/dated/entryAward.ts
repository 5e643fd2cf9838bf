/*
 * Plays the four steps of a guide in a loop and lets the player claim an award once the entry is
 * recorded. On opening, the window asks its mediator for the state, which sets the button; a later
 * change arrives as a notification and goes the same way. A claim is passed on as a notification,
 * and the window closes without waiting for an answer.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { clock } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { EntryAward } from '../../../model/rules'
import type { UI_ActivityWxAwardDisplayItem, UI_ActivityWxAwardWin } from '../../../ui'
import { ActivityViewEvent } from '../../events/ActivityViewEvent'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'

const steps = ['第一步', '第二步', '第三步', '第四步']
/**
 * Two seconds at 60 frames per second.
 */
const framesPerStep = 120

/** Shows the way to the game through the host's own list, and pays whoever has come by it. */
export class ActivityWxAwardWinScript extends WindowBaseScript<UI_ActivityWxAwardWin> {
  readonly windowName = 'WxAwardWin'

  /**
   * The list gets its way of drawing before its count, and the state is asked for last, when the
   * mediator's answer finds the window filled.
   */
  override onEnable(): void {
    const { m_displayPanel: panel, m_getBtn, m_closeBtn } = this.ui
    const { m_list: list } = panel
    list.isVirtual = list.isLooping = true
    list.touchable = false
    list.drawRow(null, (i: number, row: UI_ActivityWxAwardDisplayItem) => (row.m_icon.url = `ui://activity/wx_award_${i + 1}`))
    list.count = steps.length
    panel.m_title.text = steps[0]
    clock.frameLoop(framesPerStep, this, this.showNextStep)
    this.onGuardedTap(m_getBtn, this.claim)
    this.bindClose(m_closeBtn)
    this.raise(ActivityViewEvent.GetWinData)
  }

  showState(state: EntryAward): void {
    this.ui.m_getBtn.enabled = state === EntryAward.entered
  }

  private showNextStep(): void {
    const { m_list: list, m_title } = this.ui.m_displayPanel
    const next = list.first + 1
    // The title wraps by the remainder, while the list gets the plain number: after row 3 comes 4,
    // which is title 0, and the looping list rolls on instead of running back.
    m_title.text = steps[next % steps.length]
    list.scrollTo(next, true)
  }

  private claim(): void {
    this.raise(ActivityViewEvent.GetWxAward, 1)
    this.closeAll()
  }
}

export class ActivityWxAwardWinMediator extends WindowMediator<ActivityWxAwardWinScript> {
  override onRegister(): void {
    this.hear(ActivityViewEvent.GetWinData, () => this.view.showState(PlayerManager.instance.sceneRewardInfo))
    this.relay(ActivityViewEvent.GetWxAward, NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD)
  }

  protected override answers(): Answers {
    return { [NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME_TV]: (state) => this.view.showState(state) }
  }
}

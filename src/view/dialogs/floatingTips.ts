import { text } from '../../core/text'
import { AlertErrorType } from '../../core/windows'
import { ease, Script, tween } from '../../engine'
import { type Component, uiOf, uiRoot } from '../../kit'
import type { UI_HomeErrorTipsWin, UI_HomeErrorTipsWithImageWin } from '../../ui'

/** The keys of the kinds that have words of their own. */
const ownWords: Partial<Record<AlertErrorType, string>> = {
  [AlertErrorType.net_error]: 'net_error',
  [AlertErrorType.dinosaurBuyFoodOk]: 'dinosaur_buy_food_ok',
  [AlertErrorType.dinosaurBuyFoodLimited]: 'dinosaur_buy_food_limited',
  [AlertErrorType.chatSendTooFastError]: 'chat_send_too_fast',
}
const withCallersWords = [AlertErrorType.rechargeError, AlertErrorType.other]

/** A short message that rises from the middle of the screen, fades and is gone. */
abstract class FloatingTip<Ui extends Component> extends Script {
  protected abstract fill(ui: Ui, kind: AlertErrorType, words: string): void

  init(kind = AlertErrorType.net_error, words = '', ms = 1000): void {
    const ui = uiOf(this.owner) as Ui
    this.fill(ui, kind, words)
    ui.touchable = false
    ui.anchorX = ui.anchorY = 0.5
    ui.move(uiRoot.width / 2, uiRoot.height / 2 - 50)
    tween<Component>(ui, { y: ui.y - 100, alpha: 0.2 }, ms, ease.linear, () => ui.dispose())
  }
}

export class HomeErrorTipsScript extends FloatingTip<UI_HomeErrorTipsWin> {
  protected fill(ui: UI_HomeErrorTipsWin, kind: AlertErrorType, words: string): void {
    ui.m_tips.text = withCallersWords.includes(kind) ? words : text(ownWords[kind] ?? '')
    ui.resize(ui.m_tips.textWidth + 10, ui.m_tips.textHeight + 20)
  }
}

export class HomeErrorTipsWithImageScript extends FloatingTip<UI_HomeErrorTipsWithImageWin> {
  protected fill(ui: UI_HomeErrorTipsWithImageWin, kind: AlertErrorType, words: string): void {
    ui.m_context.text = words
    ui.m_icon.url = kind === AlertErrorType.moonCake ? 'ui://common/Hud_Collect_MoonCake' : ''
    ui.width = Math.max(ui.width, ui.m_context.textWidth + ui.m_icon.width + 20)
  }
}

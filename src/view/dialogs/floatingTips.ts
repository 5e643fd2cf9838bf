import { text } from '../../core/text'
import { AlertErrorType } from '../../core/windows'
import { ease, Script, tween } from '../../engine'
import { type Component, type TextField, uiOf, uiRoot } from '../../kit'
import type { UI_HomeErrorTipsWin, UI_HomeErrorTipsWithImageWin } from '../../ui'

/** The keys of the kinds that have words of their own. */
const ownWords: Partial<Record<AlertErrorType, string>> = {
  [AlertErrorType.net_error]: 'net_error',
  [AlertErrorType.dinosaurBuyFoodOk]: 'dinosaur_buy_food_ok',
  [AlertErrorType.dinosaurBuyFoodLimited]: 'dinosaur_buy_food_limited',
  [AlertErrorType.chatSendTooFastError]: 'chat_send_too_fast',
}
const withCallersWords = [AlertErrorType.rechargeError, AlertErrorType.other]

/** Writes words and tells the room that they need on one line; in their field they would break or shrink. */
function write(field: TextField, words: string): [width: number, height: number] {
  const { width, height } = field
  field.resize(0, 0).text = words
  const { textWidth, textHeight } = field
  field.resize(width, height)
  return [textWidth, textHeight]
}

/** It stays solid while it is read. */
const lateFade = (part: number) => Math.max(0, 4 * part - 3)

/** A short message that rises from the middle of the screen, fades and is gone. */
abstract class FloatingTip<Ui extends Component> extends Script {
  protected abstract fill(ui: Ui, kind: AlertErrorType, words: string): void

  init(kind = AlertErrorType.net_error, words = '', ms = 1000): void {
    const ui = uiOf(this.owner) as Ui
    this.fill(ui, kind, words)
    ui.touchable = false
    ui.anchorX = ui.anchorY = 0.5
    ui.move(uiRoot.width / 2, uiRoot.height / 2 - 50)
    tween<Component>(ui, { alpha: 0.2 }, ms, lateFade)
    tween<Component>(ui, { y: ui.y - 100 }, ms, ease.linear, () => ui.dispose())
  }
}

export class HomeErrorTipsScript extends FloatingTip<UI_HomeErrorTipsWin> {
  protected fill(ui: UI_HomeErrorTipsWin, kind: AlertErrorType, words: string): void {
    const [width, height] = write(ui.m_tips, withCallersWords.includes(kind) ? words : text(ownWords[kind] ?? ''))
    ui.resize(width + 10, height + 20)
  }
}

export class HomeErrorTipsWithImageScript extends FloatingTip<UI_HomeErrorTipsWithImageWin> {
  protected fill(ui: UI_HomeErrorTipsWithImageWin, kind: AlertErrorType, words: string): void {
    const [width] = write(ui.m_context, words)
    ui.m_icon.url = kind === AlertErrorType.moonCake ? 'ui://common/Hud_Collect_MoonCake' : ''
    ui.width = Math.max(ui.width, width + ui.m_icon.width + 20)
    if (!ui.m_icon.url) ui.m_context.x = ui.width / 2
  }
}

import { getStringLength } from '../../core/names'
import { text } from '../../core/text'
import type { Component, TextField, UiObject } from '../../kit'
import { Plat } from '../../platform/Plat'
import type { UI_CustomServicePrompt, UI_WinBase_3, UI_WinBase_4, UI_WinBase_6 } from '../../ui'
import { PopupManager } from '../windows/PopupManager'
import { WindowBaseScript } from '../windows/WindowBaseScript'

/** What happens once a dialog is gone. */
export type Answer = (() => void) | null | undefined

/** Callers skip an argument with null as well as by leaving it out. */
type Maybe<T> = T | null | undefined

type Frame = Component & { m_title: TextField; m_content: TextField }

/** A title, some words, and buttons that each close it. It acts on its first tap only. */
abstract class DialogScript<Ui extends Frame> extends WindowBaseScript<Ui> {
  /** Without a title there is no ribbon either. */
  protected write(title: Maybe<string>, content: Maybe<string | number>, ribbon?: UiObject): void {
    this.ui.m_title.text = title ?? ''
    if (ribbon) ribbon.visible = Boolean(title)
    this.ui.m_content.text = content ?? ''
  }

  protected closesWith(button: UiObject, then?: Answer): void {
    button.onTap(this, this.close, then)
  }

  protected close(then?: Answer): void {
    if (!this.isClosed) PopupManager.instance.removeAlertWin(then, this.hideView)
  }
}

/** An alert is as large as its words need: up to so many narrow letters, so wide and high. */
const alertSizes = [
  [10, 300, 200],
  [20, 320, 240],
  [50, 380, 320],
  [Number.POSITIVE_INFINITY, 450, 350],
]

export class AlertWinScript extends DialogScript<UI_WinBase_3> {
  readonly windowName: string = 'AlertWindow'
  protected readonly sizes = alertSizes

  /** Without `switchAni` the window below stays in view. */
  init(title: Maybe<string>, content: Maybe<string | number>, yesFunc?: Answer, switchAni?: Maybe<boolean>): void {
    const length = getStringLength(String(content ?? ''))
    const [, width, height] = this.sizes.find(([most]) => length <= most)!
    this.window.resize(width, height)
    this.hideView = switchAni ?? true
    this.write(title, content, this.ui.m_n0)
    this.closesWith(this.ui.m_yesBtn, yesFunc)
  }
}

/** Tells of coins that were won. */
export class AlertGlodWinScript extends AlertWinScript {
  override readonly windowName = 'UI_WinBase_Glod'
  protected override readonly sizes = alertSizes.slice(1)
}

export class ConfirmWinScript extends DialogScript<UI_WinBase_4> {
  readonly windowName = 'ConfirmWindow'

  init(
    title: Maybe<string>,
    content: Maybe<string>,
    noCaption?: Maybe<string>,
    yesCaption?: Maybe<string>,
    yesFunc?: Answer,
    noFunc?: Answer,
    width?: Maybe<number>,
    height?: Maybe<number>,
    switchAni?: Maybe<boolean>,
  ): void {
    const { m_yesBtn, m_noBtn } = this.ui
    this.window.resize(width ?? 400, height ?? 300)
    this.hideView = switchAni ?? true
    this.write(title, content, this.ui.m_n0)
    m_noBtn.title = noCaption ?? '取消'
    m_yesBtn.title = yesCaption ?? '确定'
    this.onGuardedTap(m_yesBtn, () => this.close(yesFunc))
    this.closesWith(m_noBtn, noFunc)
  }
}

/** Explains something. Without words of the caller's it shows those of its page. */
export class DesWinScript extends DialogScript<UI_WinBase_6> {
  readonly windowName = 'DesWinScript'

  init(title: Maybe<string>, content: Maybe<string>, yesFunc?: Answer, page = 0): void {
    this.ui.m_c1.selectedIndex = page
    this.write(title, content || this.ui.m_content.text)
    this.closesWith(this.ui.m_closeBtn, yesFunc)
  }
}

/** Offers help after a payment has failed. */
export class CustomServicePrompt extends DialogScript<UI_CustomServicePrompt> {
  readonly windowName = 'customservice'

  override onEnable(): void {
    this.write(text('custom_service_title'), text('custom_service'))
    this.closesWith(this.ui.m_closeBtn)
    this.ui.m_customserviceBtn.onTap(this, this.askForHelp)
  }

  private askForHelp(): void {
    this.close()
    Plat.instance.wxCustomerService()
  }
}

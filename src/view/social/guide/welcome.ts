/*
 * Puts a title and a text into a greeting window and binds its button; a tap there sends
 * DISPOSE_ALL_WINDOW and then has `windows` dispose of what is open, this greeting included.
 */
import { notify } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { windows } from '../../../core/windows'
import type { UI_WelcomeWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'

/** The chief's greeting. The tutorial listens to the button by itself. */
export class WelcomeWinScript extends WindowBaseScript<UI_WelcomeWin> {
  readonly windowName = 'WelcomeWin'

  init(title: string, content: string): void {
    this.ui.m_title.text = title
    this.ui.m_content.text = content
    this.ui.m_yesBtn.onTap(this, this.confirm)
  }

  private confirm(): void {
    notify(NoteName.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
  }
}

import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { showTip } from '../../../core/windows'
import { unionRules } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import type { UnionVO } from '../../../model/vo'
import type { UI_ChangeNameWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'
import { SignChoice } from '../SignChoice'

type Looks = Pick<UnionVO, 'name' | 'icon'>

/** The chief changes name and sign. */
export class ChangeUnionNameWinScript extends WindowBaseScript<UI_ChangeNameWin> {
  readonly windowName = 'ChangeUnionNameWin'

  override onEnable(): void {
    const { ui } = this
    const { name = '', icon = 0 } = UnionManager.instance.uinionvo ?? {}
    const sign = new SignChoice({ preview: ui.m_loader, list: ui.m_list, toggle: ui.m_showList, pages: [ui.m_ctl1] }, icon)
    Object.assign(ui.m_name, { maxLength: unionRules.longestName, text: name })
    this.onGuardedTap(ui.m_saveBtn, () => this.raise(UnionEvent.SAVE_INFO, { name: ui.m_name.text, icon: sign.chosen }))
    ui.m_n20.onTap(this, this.closeIfOnTop)
  }
}

export class ChangeUnionNameWinMediator extends WindowMediator<ChangeUnionNameWinScript> {
  private sent?: Looks

  override onRegister(): void {
    this.hear(UnionEvent.SAVE_INFO, (looks) => {
      this.sent = looks
      this.server.saveUnionInfo(looks)
    })
  }

  protected override answers(): Answers {
    return {
      [NoteName.UNION_MODIFY_INFO_OK]: this.saved,
      // A refused name is told with the same code as in founding.
      [NoteName.CREATE_UNION_FAIL]: () => showTip('这个名称不能用，换一个吧'),
    }
  }

  private saved(): void {
    if (!this.sent) return
    Object.assign(UnionManager.instance.uinionvo ?? {}, this.sent)
    this.view.closeIfOnTop()
  }
}

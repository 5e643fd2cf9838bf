/*
 * Lets the chief edit the tribe's name and sign and save both together. The script compares its
 * fields with `known` to tell his edits from values that merely came from the tribe. `follow` runs
 * at opening and after each renaming or refresh of the tribe, and updates whatever he hasn't
 * touched.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { unionRules } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import type { TribeLooks } from '../../../model/vo'
import type { UI_ChangeNameWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'
import { SignChoice } from '../SignChoice'

/** The chief changes name and sign. */
export class ChangeUnionNameWinScript extends WindowBaseScript<UI_ChangeNameWin> {
  readonly windowName = 'ChangeUnionNameWin'
  private sign!: SignChoice
  /** What the tribe has, as far as this window knows. */
  private known: TribeLooks = { name: '', icon: 0 }

  override onEnable(): void {
    const { ui } = this
    this.sign = new SignChoice({ preview: ui.m_loader, list: ui.m_list, toggle: ui.m_showList, pages: [ui.m_ctl1] }, 0)
    ui.m_name.maxLength = unionRules.longestName
    // Needs the sign choice made above, because `looks` reads it. The choice starts at 0 like
    // `known`, so the tribe's sign counts as not yet edited.
    this.follow()
    this.onGuardedTap(ui.m_saveBtn, () => this.raise(UnionEvent.SAVE_INFO, this.looks))
    ui.m_n20.onTap(this, this.closeIfOnTop)
  }

  /** What he hasn't changed here is shown as the tribe has it by now. */
  follow(): void {
    // `looks` is computed once here, before either field is changed, so both comparisons use what
    // he had on display.
    const { sign, known, looks } = this
    const { name = '', icon = 0 } = UnionManager.instance.uinionvo ?? {}
    if (looks.name === known.name) this.ui.m_name.text = name
    // With 2 known and 2 chosen, a tribe sign of 5 is taken over, but a chosen 7 would stay. The
    // second condition spares a new choice when the sign is the same as before.
    if (looks.icon === known.icon && icon !== known.icon) sign.choose(icon)
    this.known = { name, icon }
  }

  private get looks(): TribeLooks {
    return { name: this.ui.m_name.text, icon: this.sign.chosen }
  }
}

export class ChangeUnionNameWinMediator extends WindowMediator<ChangeUnionNameWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.SAVE_INFO, (looks) => this.view.closeOnceDone(() => this.server.saveUnionInfo(looks)))
  }

  protected override answers(): Answers {
    return {
      [NoteName.UNION_MODIFY_INFO_OK]: () => this.view.follow(),
      [NoteName.GET_SELF_UNION_INFO_REFRESH]: () => this.view.follow(),
    }
  }
}

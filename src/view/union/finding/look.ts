/*
 * Shows the details of a tribe that the player doesn't have to belong to. All of it comes in with
 * the opening call, so nothing is requested and no answers are awaited. Only the tap to close
 * makes a round, as an event to the mediator and back to the view.
 */
import type { UnionDetails } from '../../../model/vo'
import type { UI_UnionInfoWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { signUrl } from '../common'
import { UnionEvent } from '../events'

/** A tribe from outside. */
export class UnionInfoWinScript extends WindowBaseScript<UI_UnionInfoWin> {
  readonly windowName = 'UnionInfoWin'

  init({ name, guildLevel, chiefNickname, memberNum, intro, icon }: UnionDetails): void {
    const { ui } = this
    ui.m_unionName.text = name
    ui.m_unionLevel.text = `${guildLevel}级`
    ui.m_unionChief.text = chiefNickname
    ui.m_unionNumber.text = memberNum
    ui.m_unionDes.text = intro
    ui.m_loader.url = signUrl(icon)
    ui.m_closeBtn.onTap(this, () => this.raise(UnionEvent.CLOSE_LOOK_INFO))
  }
}

export class UnionInfoWinMediator extends WindowMediator<UnionInfoWinScript> {
  override onRegister(): void {
    // Closes nothing while another window lies above.
    this.hear(UnionEvent.CLOSE_LOOK_INFO, () => this.view.closeIfOnTop())
  }
}

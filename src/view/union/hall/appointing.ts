/*
 * Lets an officer give a member another job. Tapping a card selects the window's page, which then
 * holds the choice until it is confirmed. The confirmation raises the member's id with that page,
 * and the mediator sends both to the server.
 */
import { UnionJob } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import type { UI_AppointmentWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'

/** The four jobs to choose from; the window's page is the chosen one. */
export class UnionAppointWinScript extends WindowBaseScript<UI_AppointmentWin> {
  readonly windowName = 'UnionAppointWin'

  init(userid: number): void {
    const { ui } = this
    const own = UnionManager.instance.unionJob
    for (const [index, card] of [ui.m_n2, ui.m_n3, ui.m_n4, ui.m_n5].entries()) {
      // Cards stand for jobs 1 to 4, and a lower number ranks higher. Someone with job 2 who isn't
      // the chief can give 3 and 4; the chief can give them all.
      card.enabled = own === UnionJob.chief || index + 1 > own
      card.onTap(this, this.choose, index + 1)
    }
    // Until a card is tapped the page isn't a choice, so there is nothing to confirm.
    ui.m_okBtn.enabled = false
    this.onGuardedTap(ui.m_okBtn, () => this.raise(UnionEvent.SUB_APPOINTMENT, userid, ui.m_c1.selectedIndex))
    ui.m_n20.onTap(this, this.closeIfOnTop)
  }

  private choose(job: UnionJob): void {
    this.ui.m_c1.selectedIndex = job
    this.ui.m_okBtn.enabled = true
    // Whoever gives his own office away must have seen it.
    this.ui.m_okBtn.subject = job === UnionJob.chief ? job : undefined
  }
}

export class UnionAppointWinMediator extends WindowMediator<UnionAppointWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.SUB_APPOINTMENT, (userid, job) => this.view.closeOnceDone(() => this.server.promotion({ userid, job })))
  }
}

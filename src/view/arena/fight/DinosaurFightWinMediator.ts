import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { lastArenaStep } from '../../../model/rules'
import { shareInvitation } from '../../common/shareInvitation'
import { WindowMediator } from '../../windows/WindowMediator'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { GuideEvent } from '../GuideEvent'
import type { DinosaurFightWinScript } from './DinosaurFightWinScript'

/** Tells the server by which way an invited player came. */
const invitationSource = 99

export class DinosaurFightWinMediator extends WindowMediator<DinosaurFightWinScript> {
  /** None once the tutorial has ended. */
  private get guide() {
    return this.facade.retrieveProxy(ProxyName.GUIDE_PROXY)
  }

  private get tasks() {
    return this.facade.retrieveProxy(ProxyName.TASK_PROXY)
  }

  override onRegister(): void {
    this.hear(ViewEvent.DISPOSE_TOP, this.close)
    this.hear(ColosseumWindowEvent.ShareFightResult, this.share)
    this.hear(ColosseumWindowEvent.StrengthenDinosaur, this.strengthen)
    this.hear(ColosseumWindowEvent.FightEnd, this.fightEnded)
    this.hear(GuideEvent.removeDialog, this.removeGuideDialog)
    this.relay(GuideEvent.next, NoteName.GUIDE_CLICK_EMPTY_IN_VIEW)
  }

  /** The praise for an achieved task comes now, since it would have hidden a defeat. */
  override onRemove(): void {
    super.onRemove()
    this.tasks.showAchievedInArena()
  }

  protected override answers(): Answers {
    return { [NoteName.GUIDE_DONE_IN_ONE_CERTAIN_STEP]: (step) => this.view.showGuideOperation(step) }
  }

  private close(): void {
    if (this.passesGuide()) windows.removeTop()
  }

  private share(): void {
    if (this.passesGuide()) shareInvitation(invitationSource)
  }

  /** The trips' window closes all others with it: the tutorial would be left behind in the park. */
  private strengthen(): void {
    if (this.passesGuide()) windows.openWindow(ViewType.dinosaurExploreWin, false)
  }

  /** The tutorial lets nobody go before its last step, which ends thereby. */
  private passesGuide(): boolean {
    const step = this.view.isGuided ? this.guide?.step?.step : undefined
    if (step === lastArenaStep) this.sendNotification(NoteName.GUIDE_CLICK_EMPTY_IN_VIEW)
    return step === undefined || step === lastArenaStep
  }

  private fightEnded(): void {
    if (this.view.isGuided) this.sendNotification(NoteName.GUIDE_CLICK_EMPTY_IN_VIEW)
    this.view.showResult()
  }

  private removeGuideDialog(): void {
    this.guide?.hideArrow()
    this.guide?.hideDialog()
  }
}

/*
 * Offers what the player can do with one tribe member: visit, befriend, appoint or expel him, or
 * leave the tribe if the member is the player himself. The script sets up the buttons from the
 * member it is given and raises an event for each action. The mediator passes these to the server,
 * to the social proxy or to the two helpers below. Appointing is spread over time: this window
 * closes first, and the one with the jobs opens after a delay.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { SceneManager, SceneName } from '../../../core/SceneManager'
import { ViewType } from '../../../core/ViewType'
import { waitFor } from '../../../core/waiting'
import { showTip, windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { UnionJob } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import type { UnionMember } from '../../../model/vo'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import type { UI_UnionOpratWin } from '../../../ui'
import { PopupManager } from '../../windows/PopupManager'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { alert, confirm, isMe } from '../common'
import { UnionEvent } from '../events'

/** From the tap until the window with the jobs comes. */
const appointDelay = 500

/** What can be done with one member; with oneself, only leaving. */
export class UnionOpratWinScript extends WindowBaseScript<UI_UnionOpratWin> {
  readonly windowName = 'UnionOpratWin'

  init({ userid, nickname, level, job, image }: UnionMember): void {
    const { ui } = this
    const tribe = UnionManager.instance
    ui.m_loader.url = image
    ui.m_des.setVars({ nickname, level, job: tribe.jobName(job) })
    // Both buttons need the player to be chief and the member not to be, so a chief can't expel or
    // appoint himself here.
    ui.m_outBtn.enabled = ui.m_appointmentBtn.enabled = tribe.unionJob === UnionJob.chief && job !== UnionJob.chief
    // Gives 1 for the player himself and 0 for anybody else.
    ui.m_c1.selectedIndex = Number(isMe(userid))
    this.onGuardedTap(ui.m_outBtn, () => this.raise(UnionEvent.FORCE_OUT, userid))
    ui.m_visitBtn.onTap(this, () => this.raise(UnionEvent.VISIT, userid))
    this.onGuardedTap(ui.m_addFriendBtn, () => this.raise(UnionEvent.ADD_FRIEND, userid))
    ui.m_appointmentBtn.onTap(this, this.appoint, userid)
    // Leaving is confirmed before the event is raised, while expelling is confirmed by the
    // mediator after it.
    this.onDoorTap(ui.m_leaveBtn, () => confirm('是否离开公会？', () => this.raise(UnionEvent.LEAVE)))
    ui.m_closeBtn.onTap(this, this.closeIfOnTop)
  }

  /**
   * The event starts the delay for the jobs window, and this window is then removed during it. The
   * check keeps that removal to the time when this window is on top.
   */
  private appoint(userid: number): void {
    this.raise(UnionEvent.APPOINTMENT, userid)
    if (this.isOnTop) PopupManager.instance.removeAlertWin()
  }
}

export class UnionOpratWinMediator extends WindowMediator<UnionOpratWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.FORCE_OUT, (userid) => confirm('是否踢出?', () => this.server.forceExit({ userid }), { hidesBelow: false }))
    this.hear(UnionEvent.LEAVE, () => this.server.exitUnion())
    this.hear(UnionEvent.ADD_FRIEND, (userid) => waitFor(this.facade.retrieveProxy(ProxyName.SOCIAL_PROXY).addFriend(String(userid))))
    this.hear(UnionEvent.APPOINTMENT, (userid) => clock.delay(appointDelay, () => openJobs(userid)))
    this.hear(UnionEvent.VISIT, visit)
  }

  protected override answers(): Answers {
    return {
      // A reply without news gets the default text. Nothing is shown once another window lies on
      // top.
      [NoteName.ADD_FRIEND_OK]: ({ news = '申请已发送' }) => this.view.isOnTop && alert(news),
      // The window stays, and hides the list that he has gone from.
      [NoteName.FORCE_EXIT_OK]: () => showTip('已踢出部落'),
    }
  }
}

/**
 * Runs after the delay, when the player may have moved on. Unless the member list is then on top,
 * nothing opens.
 */
function openJobs(userid: number): void {
  if (PopupManager.instance.getTop()?.type === ViewType.lookSelfUnionInfo) windows.openWindow(ViewType.AppointWin, true, userid)
}

/** The way back from his park leads into the village. */
function visit(visitId: number): void {
  windows.disposeAll()
  const visitFrom = Number(OwnerInfoManager.instance.userId)
  // The visit and the way back are recorded before the scene is opened, so they are in place when
  // it starts.
  Object.assign(PlayerManager.instance, { visitId, visitFrom, visitFromScene: SceneName.UnionScene })
  // Visiting leaves the village, so the flag is taken back until he returns.
  UnionManager.instance.isUnion = false
  SceneManager.instance.open(SceneName.VisitLoadingScene)
}

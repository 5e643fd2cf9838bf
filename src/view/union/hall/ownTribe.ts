/*
 * Shows the player's own tribe with its members, and the tribe's log in a second panel of the same
 * window. Opening data and later replies both go through `refresh`, which also updates the shared
 * `UnionManager`. Row taps and buttons raise events, from which the mediator asks the server or
 * opens further windows. Expulsions, new jobs, renaming and failed operations all end in a reload,
 * so the list is renewed from the server instead of being patched here.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { isOfficer, UnionJob, unionMemberCap } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import { type SelfUnionInfo, type TribeLooks, UnionActEvent, type UnionLogEntry, type UnionMember } from '../../../model/vo'
import type { UI_LogListItem, UI_MemberInfoListItem, UI_SelfUnionInfoWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { signUrl } from '../common'
import { UnionEvent } from '../events'
import { drawLogRow } from './logLine'

/** The player's tribe with its members, and over it the log. */
export class SelfUnionInfoWinScript extends WindowBaseScript<UI_SelfUnionInfoWin> {
  readonly windowName = 'SelfUnionInfoWin'
  /**
   * Replaced as a whole by each refresh. Rows are drawn and tapped by index into this array.
   */
  private members: readonly UnionMember[] = []
  private logs: readonly UnionLogEntry[] = []

  init(info: SelfUnionInfo): void {
    const { m_n0: panel, m_n1: log } = this.ui
    panel.m_memberList.isVirtual = log.m_logList.isVirtual = true
    panel.m_memberList.drawRow(this, this.drawMember)
    // The member is looked up at the moment of the tap, so he comes from the latest list and not
    // from the one at opening.
    panel.m_memberList.onRowTap(this, (_: unknown, index: number) => this.raise(UnionEvent.OPEN_OPERATE_WIN, this.members[index]))
    log.m_logList.drawRow(this, (index: number, row: UI_LogListItem) => drawLogRow(row, this.logs[index]))
    log.opaque = true
    log.m_n4.onTap(this, () => (log.visible = false))
    panel.m_dailyRecordBtn.onTap(this, () => this.raise(UnionEvent.DAILY_RECORD))
    panel.m_manageBtn.onTap(this, () => this.raise(UnionEvent.MANAGER_UNION))
    panel.m_changeNameBtn.onTap(this, () => windows.openWindow(ViewType.changeUnionName))
    panel.m_desBtn.onTap(this, () => windows.openWindow(ViewType.desWin, true, '部落说明', ''))
    panel.m_closeBtn.onTap(this, this.closeAll)
    // Comes after the row drawers are set, since it gives the list its rows.
    this.refresh(info)
  }

  refresh(info: SelfUnionInfo): void {
    const { name, intro, icon, guildLevel: level, memberNum: num, job, memberInfo } = info
    const panel = this.ui.m_n0
    UnionManager.instance.takeSelfInfo(info)
    panel.m_name.text = name
    panel.m_declaration.text = intro
    panel.m_icon.url = signUrl(icon)
    // If several members carry the chief's job, the last one is named. If none does, the info line
    // keeps its former text.
    const chief = memberInfo.findLast((member) => member.job === UnionJob.chief)
    if (chief) panel.m_info.setVars({ chief: chief.nickname, level, num, total: unionMemberCap(level) })
    panel.m_changeNameBtn.enabled = job === UnionJob.chief
    panel.m_manageBtn.enabled = isOfficer(job)
    // The array goes first, so that rows drawn for the new count find their members.
    this.members = memberInfo
    panel.m_memberList.count = memberInfo.length
  }

  /**
   * The log is a panel of this window, so it is made visible here and hidden by its own button.
   * Scrolling comes after the count, because the bottom depends on the new number of rows.
   */
  showLog({ logs }: { logs: UnionLogEntry[] }): void {
    const panel = this.ui.m_n1
    this.logs = logs
    panel.visible = true
    panel.m_logList.count = logs.length
    panel.m_logList.toBottom()
  }

  private drawMember(index: number, row: UI_MemberInfoListItem): void {
    const { nickname, level, job, donate, todayDonate, image } = this.members[index]
    row.m_name.text = nickname
    row.m_level.text = `${level}级`
    row.m_job.text = UnionManager.instance.jobName(job)
    row.m_donate.text = `总贡献：${donate}\n今日贡献：${todayDonate}`
    row.m_icon.url = image
    // Backgrounds alternate: rows 0 and 2 get the second, rows 1 and 3 the first. Both are set
    // with each draw, since a reused row may come from a place of the other kind.
    row.m_ground1.visible = index % 2 === 1
    row.m_ground2.visible = index % 2 === 0
  }
}

export class SelfUnionInfoWinMediator extends WindowMediator<SelfUnionInfoWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.DAILY_RECORD, () => this.server.requestDailyRecord())
    this.hear(UnionEvent.OPEN_OPERATE_WIN, (member) => windows.openWindow(ViewType.unionOperateWin, true, member))
    this.hear(UnionEvent.MANAGER_UNION, this.manage)
    // The window opens with the data it was given and asks for newer data at once.
    this.reload()
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_SELF_UNION_INFO_REFRESH]: (info) => this.view.refresh(info),
      [NoteName.REQUEST_LOG_OK]: (reply) => this.view.showLog(reply),
      [NoteName.FORCE_EXIT_OK]: this.reload,
      [NoteName.CHANGE_JOB_OK]: this.reload,
      [NoteName.UNION_MODIFY_INFO_OK]: this.renamed,
      // A member may have gone, or a reply been lost.
      [NoteName.UNION_OPERATE_FAIL]: this.reload,
    }
  }

  private reload(): void {
    this.server.getSelfUnionInfo(UnionActEvent.REFRESH)
  }

  /**
   * Name and sign go into the shared tribe object straight away, where the renaming window reads
   * them too. The reload then brings the rest. The tribe object must exist by now.
   */
  private renamed(looks: TribeLooks): void {
    Object.assign(UnionManager.instance.uinionvo!, looks)
    this.reload()
  }

  /**
   * Closing has to come before opening, or the management window would be among those disposed of.
   */
  private manage(): void {
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.unionManager, false)
  }
}

/*
 * Shows officers the terms for joining the tribe and the players who have asked to join. The
 * window script holds the level limit and the approval choice, reads the intro from its text
 * field, and raises union events. The mediator turns those events into server calls and asks for
 * the request list as soon as it is registered. Answers to applicants lead to another request for
 * the list, whose reply ends in `refreshWin`. Each reload compares what is on display with
 * `known`, so edits that haven't been saved survive it.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { showTip } from '../../../core/windows'
import type { EventName } from '../../../engine'
import { unionRules } from '../../../model/rules'
import type { UnionApplicant, UnionSettings } from '../../../model/vo'
import { NetCommand } from '../../../net/NetCommand'
import type { UI_ManagerListItem, UI_UnionManagerWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'

/** Officers say who may join, and answer those who have asked. */
export class ManagerUnionInfoWinScript extends WindowBaseScript<UI_UnionManagerWin> {
  readonly windowName = 'ManagerUnionInfoWin'
  /**
   * Starts equal to the limit in `known`, so the first reply finds it unedited and replaces it.
   * The same holds for `needAgree`.
   */
  private level = 0
  private needAgree = false
  /** The settings as the tribe has them. */
  private known: UnionSettings = { levelLimit: 0, needAgree: false, intro: '' }
  private applicants: readonly UnionApplicant[] = []

  init(): void {
    const { ui } = this
    Object.assign(ui.m_des, { wraps: true, maxLength: unionRules.longestIntro })
    ui.m_reqList.isVirtual = true
    ui.m_reqList.drawRow(this, this.drawApplicant)
    ui.m_levelLeftBtn.onTap(this, () => this.choose(this.level - 1, this.needAgree))
    ui.m_levelRightBtn.onTap(this, () => this.choose(this.level + 1, this.needAgree))
    // There are two values to go between, so both arrows simply flip the choice.
    for (const arrow of [ui.m_needAgreeLeftBtn, ui.m_needAgreeRightBtn]) arrow.onTap(this, () => this.choose(this.level, !this.needAgree))
    // Until the settings have come, saving would overwrite them with nothing.
    ui.m_saveManagerBtn.enabled = false
    ui.m_saveManagerBtn.onTap(this, this.save)
    // The request names the applicants this window has loaded, so someone who asked later isn't
    // refused unseen.
    this.onGuardedTap(ui.m_clearBtn, () =>
      this.raise(
        UnionEvent.CLEAR,
        this.applicants.map(({ userId }) => ({ userid: userId })),
      ),
    )
    this.bindClose(ui.m_closeBtn)
  }

  /** What he has changed and not yet saved stays. */
  refreshWin({ reqInfo, levelLimit, needAgree, intro }: UnionSettings & { reqInfo: UnionApplicant[] }): void {
    const { ui, known } = this
    // Set before the count, because a drawn row looks its applicant up here by index.
    this.applicants = reqInfo
    ui.m_reqList.count = reqInfo.length
    ui.m_none.visible = reqInfo.length === 0
    // The text field itself holds the edit: if it still equals the old intro, the new one may take
    // its place.
    if (ui.m_des.text === known.intro) ui.m_des.text = intro
    ui.m_saveManagerBtn.enabled = true
    // Each value is judged by itself. With a known limit of 3 and a reply of 4, a displayed 3
    // becomes 4, while a displayed 5 counts as an edit and stays.
    this.choose(this.level === known.levelLimit ? levelLimit : this.level, this.needAgree === known.needAgree ? needAgree : this.needAgree)
    this.known = { levelLimit, needAgree, intro }
  }

  /**
   * Moves the base for later comparisons without touching the display, so anything changed while
   * the save was under way still counts as an edit.
   */
  takeSaved(settings: UnionSettings): void {
    this.known = settings
    showTip('保存成功')
  }

  /**
   * Sets fields and labels together, so they agree. The level is held between 0 and the highest
   * limit: the left arrow at 0 asks for -1 and gets 0 again.
   */
  private choose(level: number, needAgree: boolean): void {
    this.level = Math.max(0, Math.min(level, unionRules.highestLevelLimit))
    this.needAgree = needAgree
    this.ui.m_levelLimit.text = this.level
    this.ui.m_needAgree.text = needAgree ? '是' : '否'
  }

  private save(): void {
    this.raise(UnionEvent.SAVE_MANAGER_INFO, { levelLimit: this.level, needAgree: this.needAgree, intro: this.ui.m_des.text })
  }

  private drawApplicant(index: number, row: UI_ManagerListItem): void {
    const { userId: userid, nickname, level, image } = this.applicants[index]
    row.subject = userid
    row.m_loader.url = image
    row.m_name.text = nickname
    row.m_level.text = `${level}级`
    for (const answer of [row.m_yesBtn, row.m_noBtn]) this.mustBeSeen(answer)
    // The id is bound with each draw, since a virtual list uses its row objects for changing
    // applicants.
    row.m_yesBtn.onTap(this, this.answer, UnionEvent.AGREE, userid)
    row.m_noBtn.onTap(this, this.answer, UnionEvent.DEFUSE, userid)
  }

  private answer(event: EventName<[user: number]>, userid: number): void {
    this.raise(event, userid)
  }
}

export class ManagerUnionInfoWinMediator extends WindowMediator<ManagerUnionInfoWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.SAVE_MANAGER_INFO, (settings) => this.server.saveUnionManagerSet(settings))
    this.hear(UnionEvent.CLEAR, (applicants) => this.server.unionCustomAgreement(NetCommand.ClearUnionRequest, { applicants }))
    this.hear(UnionEvent.AGREE, (userid) => this.server.joinResponse({ userid, agree: true }))
    this.hear(UnionEvent.DEFUSE, (userid) => this.server.joinResponse({ userid, agree: false }))
    this.reload()
  }

  protected override answers(): Answers {
    return {
      // This reply also enables saving. After an answer or a clearing the list is fetched again
      // rather than cut down here, so new requests appear as well.
      [NoteName.GET_REQ_LIST_OK]: (reply) => this.view.refreshWin(reply),
      [NoteName.AGREE_OK]: this.reload,
      [NoteName.CLEAR_OK]: this.reload,
      [NoteName.MODIFY_SETUP_OK]: (settings) => this.view.takeSaved(settings),
    }
  }

  private reload(): void {
    this.server.getReqList()
  }
}

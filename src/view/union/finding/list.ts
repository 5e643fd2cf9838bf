/*
 * Lists tribes for a player to look at, search and ask to join, or to leave for founding one. The
 * script just shows rows and raises events; the mediator sends the requests and remembers what was
 * asked last. Replies can be late, so it compares them with that memory before they reach the
 * screen. Joining directly leads to another request for tribe info, while an application only
 * brings a message.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { removeMoji } from '../../../core/Utils'
import { ViewType } from '../../../core/ViewType'
import { showTip, type WindowArguments, windows } from '../../../core/windows'
import { KitEvent } from '../../../kit'
import { unionMemberCap, unionRules } from '../../../model/rules'
import type { UnionVO } from '../../../model/vo'
import type { UI_CreateOrJoinUnionWin, UI_UnionItem } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { alert, signUrl } from '../common'
import { UnionEvent } from '../events'

type Row = Required<UnionVO>

/** Asking with this leads into the player's tribe. */
const onTheWayIn = 0
/**
 * Both the argument of the request and the mark by which its reply is known again in takeRows.
 */
const forTheList = 1

/** Tribes to join, for a player who has none. */
export class UnionListWinScript extends WindowBaseScript<UI_CreateOrJoinUnionWin> {
  readonly windowName = 'UnionListWin'
  private rows: readonly Row[] = []

  init(rows: readonly Row[]): void {
    const { ui } = this
    ui.m_unionList.m_list.isVirtual = true
    ui.m_unionList.m_list.drawRow(this, this.drawRow)
    Object.assign(ui.m_input, { prompt: '输入部落名称', maxLength: unionRules.longestName })
    ui.m_input.on(KitEvent.enter, this, this.search)
    ui.m_searchBtn.onTap(this, this.search)
    this.onDoorTap(ui.m_refreshBtn, () => this.raise(UnionEvent.REFRESH_UNION_INFO))
    this.onDoorTap(ui.m_createBtn, () => this.raise(UnionEvent.CREATE_UNION_BTN))
    this.bindClose(ui.m_closeBtn)
    this.refresh(rows)
  }

  refresh(rows: readonly Row[]): void {
    const list = this.ui.m_unionList.m_list
    // Stored before the count changes, as drawRow reads from it.
    this.rows = rows
    list.count = rows.length
    list.toTop()
    if (rows.length === 0) showTip('没有找到部落')
  }

  private search(): void {
    this.raise(UnionEvent.SEARCH_UNION, this.ui.m_input.text)
  }

  private drawRow(index: number, row: UI_UnionItem): void {
    const { id, name, icon, level, memberNum } = this.rows[index]
    row.subject = id
    row.m_icon.url = signUrl(icon)
    row.m_nicknameText.text = removeMoji(name)
    row.m_level.text = `${level}级`
    row.m_number.text = `${memberNum}/${unionMemberCap(level)}`
    row.m_n9.text = ''
    // Rows are reused while scrolling, so each drawing ties both taps to the id now shown.
    row.m_unionItemButton.onTap(this, this.look, id)
    this.onGuardedTap(row.m_joinBtn, () => this.raise(UnionEvent.CLICK_JOIN_BTN, id))
  }

  private look(tribe: number): void {
    this.raise(UnionEvent.LOOK_UNION_INFO, tribe)
  }
}

export class UnionListWinMediator extends WindowMediator<UnionListWinScript> {
  /** What the list is to show. */
  private search: number | { name: string } = forTheList
  /** The tribe that he has asked last. */
  private wanted = 0

  override onRegister(): void {
    this.hear(UnionEvent.REFRESH_UNION_INFO, this.recommend)
    this.hear(UnionEvent.SEARCH_UNION, this.searchFor)
    this.hear(UnionEvent.LOOK_UNION_INFO, (id) => this.server.getUnionInfo(id))
    this.hear(UnionEvent.CLICK_JOIN_BTN, this.join)
    this.hear(UnionEvent.CREATE_UNION_BTN, this.goFounding)
  }

  protected override answers(): Answers {
    return {
      [NoteName.REQUEST_UNION_INFO]: this.takeRows,
      // Details that arrive after another window has come on top are dropped instead of popping up
      // over it.
      [NoteName.GET_UNION_INFO_OK]: (info) => this.view.isOnTop && this.popUp(ViewType.lookUnionInfo, info),
      [NoteName.JOIN_UNION_OK]: this.joined,
    }
  }

  private recommend(): void {
    this.search = forTheList
    this.server.requestUnionInfo(forTheList)
  }

  private searchFor(name: string): void {
    // A new object for each search, and the very one that is sent. It serves as the mark of this
    // request, so even two searches for the same name can be told apart.
    this.search = { name }
    this.server.searchUnion(this.search)
  }

  private takeRows([rows, search]: [Row[], search: unknown]): void {
    // Compared by identity. If the player searches and then taps refresh, the field is 1 again,
    // and the rows of the search no longer match and are ignored.
    if (search === this.search) this.view.refresh(rows)
  }

  private join(id: number): void {
    // A later request replaces the earlier one here, and joined speaks only about the last.
    this.wanted = id
    this.server.joinUnion({ id })
  }

  /** Of one that he has asked before, he would take it for an answer about the last. */
  private joined({ directJoin, id }: { directJoin: boolean; id: number }): void {
    // A direct join goes on whichever window is on top; the message about a pending application
    // needs this one on top.
    if (directJoin) this.server.requestUnionInfo(onTheWayIn)
    else if (this.view.isOnTop && id === this.wanted) alert('申请成功，等待批准')
  }

  private goFounding(): void {
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    // Everything open is closed first, this list included, so founding starts with no window
    // beneath it.
    windows.disposeAll()
    this.popUp(ViewType.createUnionWin)
  }

  /**
   * The type ties the arguments to the kind of window, so a wrong set doesn't compile. The
   * notification goes out before the window opens.
   */
  private popUp<Kind extends keyof WindowArguments>(kind: Kind, ...args: WindowArguments[Kind]): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(kind, false, ...args)
  }
}

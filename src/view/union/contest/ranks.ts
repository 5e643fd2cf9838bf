/*
 * Shows a ranking of the tribes or of the own tribe's members, for the present period or the last.
 * Choosing a tab or a period empties the list and raises an event, and the mediator picks the
 * matching request. Replies of both kinds go to the same refresh, which drops those that no longer
 * fit the choice. Likes are sent by rank and marked in the view once the server has confirmed
 * them.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { removeMoji } from '../../../core/Utils'
import type { UnionRanked, UnionRanking } from '../../../model/vo'
import { NetCommand } from '../../../net/NetCommand'
import type { UI_listItem, UI_UnionRankWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { signUrl } from '../common'
import { UnionEvent } from '../events'

function drawRank(row: UI_listItem, { name, point, icon = 0, image }: UnionRanked, rank: number): void {
  // Ranks 1 to 3 have pages 0 to 2, and everything after them shares page 3.
  row.m_c1.selectedIndex = Math.min(rank - 1, 3)
  row.m_n10.text = rank
  // A row with a picture of its own shows that, any other the sign for its icon number.
  row.m_icon.url = image ?? signUrl(icon)
  row.m_name.text = removeMoji(name)
  row.m_point.text = point
}

/** The tribes against each other, or the members of the own; in this period or the last. */
export class UnionRankScript extends WindowBaseScript<UI_UnionRankWin> {
  readonly windowName = 'UnionRankWin'
  private isCurrent = true
  private showsTribes = true
  /** None until they have come for the tab and the period. */
  private rows?: readonly UnionRanked[]
  /** None where nothing can be liked. */
  private likes?: number[]

  init(): void {
    const { ui } = this
    ui.m_list.isVirtual = true
    ui.m_list.drawRow(this, this.drawRow)
    ui.m_selfInfo.m_favorBtn.visible = false
    ui.m_activityRank.onTap(this, this.chooseTab, true)
    ui.m_unionRank.onTap(this, this.chooseTab, false)
    for (const button of [ui.m_nowRankBtn, ui.m_lastRankBtn]) {
      button.meaning = 'the other period'
      // Either button switches to the other period and keeps the tab.
      this.onDoorTap(button, () => this.select(!this.isCurrent, this.showsTribes))
    }
    this.bindClose(ui.m_closeBtn)
    this.select(true, true)
  }

  refresh({ rankInfo, likeInfo, selfRank, current }: UnionRanking & { current: boolean }): void {
    const { ui } = this
    // For members the own rank comes as a number, for tribes as a whole row with its rankIndex.
    // This difference is what tells the two replies apart.
    const isOfMembers = typeof selfRank === 'number'
    // A late reply for the other tab or period.
    if (isOfMembers === this.showsTribes || current !== this.isCurrent) return
    this.rows = rankInfo
    // A copy, since showLiked writes into it. Likes exist just for the tribes in the present
    // period; undefined hides the buttons elsewhere.
    this.likes = this.showsTribes && this.isCurrent ? [...(likeInfo ?? [])] : undefined
    ui.m_list.count = rankInfo.length
    ui.m_list.toTop()
    ui.m_none.visible = rankInfo.length === 0
    // A member's own row has to be looked up in the list. Rank 0 looks at index -1 and rank 120
    // among 100 rows at index 119: both find nothing and count as unranked.
    const [own, rank] = isOfMembers ? [rankInfo[selfRank - 1], selfRank] : [selfRank, selfRank.rankIndex]
    const isRanked = rank > 0 && own !== undefined
    ui.m_c2.selectedIndex = Number(isRanked)
    if (isRanked) drawRank(ui.m_selfInfo, own, rank)
    ui.m_selfInfo.m_rect.alpha = rank % 2 ? 0.7 : 0.3
  }

  showLiked(rank: number): void {
    // Ranks count from 1, the array from 0. The 1 disables the button when the rows are drawn
    // again, as only a 0 can be liked.
    if (this.likes) this.likes[rank - 1] = 1
    this.ui.m_list.refresh()
  }

  private chooseTab(showsTribes: boolean): void {
    // Tapping the open tab again does nothing once its rows are there; before that it repeats the
    // request.
    if ((showsTribes !== this.showsTribes || !this.rows) && this.touchAvailable) this.select(this.isCurrent, showsTribes)
  }

  private select(isCurrent: boolean, showsTribes: boolean): void {
    const { ui } = this
    this.isCurrent = isCurrent
    this.showsTribes = showsTribes
    // The rows go and the count becomes 0 together, because drawRow relies on rows being there for
    // whatever it is asked to draw.
    this.rows = undefined
    ui.m_list.count = ui.m_c2.selectedIndex = 0
    ui.m_none.visible = false
    ui.m_c1.selectedIndex = Number(!isCurrent)
    ui.m_activityRank.m_c1.selectedIndex = Number(showsTribes)
    ui.m_unionRank.m_c1.selectedIndex = Number(!showsTribes)
    this.raise(UnionEvent.REFRESH_UNION_RANK, isCurrent, showsTribes)
  }

  private drawRow(index: number, row: UI_listItem): void {
    drawRank(row, this.rows![index], index + 1)
    row.m_rect.alpha = index % 2 ? 0.7 : 0.3
    row.m_favorBtn.visible = this.likes !== undefined
    row.m_favorBtn.enabled = this.likes?.[index] === 0
    this.onGuardedTap(row.m_favorBtn, () => this.raise(UnionEvent.LIKE, index + 1))
  }
}

export class UnionRankMediator extends WindowMediator<UnionRankScript> {
  override onRegister(): void {
    this.hear(UnionEvent.REFRESH_UNION_RANK, (current, ofTribes) =>
      this.server.unionCustomAgreement(ofTribes ? NetCommand.UnionActivityRankInfo : NetCommand.UnionRankInfo, { current }),
    )
    this.hear(UnionEvent.LIKE, (rankIndex) => this.server.unionCustomAgreement(NetCommand.RankLike, { rankIndex }))
  }

  protected override answers(): Answers {
    return {
      [NoteName.UNION_ACTIVITY_RANK_INFO_OK]: (ranking) => this.view.refresh(ranking),
      [NoteName.UNION_LIKE_OK]: ({ rankIndex }) => this.view.showLiked(rankIndex),
    }
  }
}

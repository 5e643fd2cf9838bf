/*
 * Shows the honour ranking and the player's two awards as two pages of one window. init wires the
 * buttons while there is no data yet, and showPage does nothing until setData has stored a
 * ranking. Likes and claims are only raised as events; markLiked and markClaimed later write the
 * result into the stored ranking as well as the view, because each turn of the page draws from
 * that ranking again.
 */
import { oneLine, removeMoji } from '../../../core/names'
import { formatNumber } from '../../../core/numbers'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { awardFor, placesOfHonour, RankAwardType, type RankedPlayer, type Ranking } from '../../../model/rules'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import type { UI_ColosseumRankWin, UI_RankItem, UI_SelfRank } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { goodsOf } from './awardTable'

const pages = { ranking: 0, awards: 1 }
const awardTypes = [RankAwardType.season, RankAwardType.rank]
const placeFields = { [RankAwardType.season]: 'seasonIndex', [RankAwardType.rank]: 'rankIndex' } as const

/** Who has the most honour, and the awards that wait for the player. */
export class ColosseumRankWinScript extends WindowBaseScript<UI_ColosseumRankWin> {
  readonly windowName = 'ColosseumRankWinScript'
  private data?: Ranking

  init(): void {
    const { ui } = this
    // Called directly, since showPage would return early without data.
    this.turnTo(pages.ranking)
    ui.m_rankPanel.m_selfRank.visible = false
    ui.m_rankPanel.m_list.isVirtual = true
    ui.m_rankPanel.m_list.drawRow(this, this.drawRow)
    ui.m_honorRankPageBtn.onTap(this, this.showPage, pages.ranking)
    ui.m_recAwardPageBtn.onTap(this, this.showPage, pages.awards)
    for (const type of awardTypes) {
      const { claim, table } = this.section(type)
      claim.onTap(this, this.claim, type)
      table.onTap(this, () => windows.openWindow(ViewType.colosseumRankAward, false, type))
    }
    this.bindClose(ui.m_closeBtn)
  }

  /** Comes again with the answer to an earlier window: the page stays. */
  setData(data: Ranking): void {
    this.data = data
    this.showPage(this.ui.m_c_panel.selectedIndex)
  }

  markLiked(index: number): void {
    if (!this.data) return
    // Written into the data, not only onto the button: drawRow reads it each time the row is
    // drawn, and would otherwise offer the like again.
    this.data.likeInfo[index] = 1
    this.ui.m_rankPanel.m_list.refresh()
  }

  markClaimed(type: RankAwardType): void {
    if (!this.data) return
    const { claim, award } = this.section(type)
    // With 0 stored, drawAward shows the award as claimed when the page is next opened: state 1
    // and a grey button, the same as is set here at once.
    this.data.rewardInfo[placeFields[type]] = 0
    claim.greyed = true
    award.m_c1.selectedIndex = 1
  }

  private section(type: RankAwardType) {
    const ui = this.ui.m_awardPanel
    return type === RankAwardType.season
      ? { award: ui.m_award1, claim: ui.m_recBtn1, table: ui.m_showDesBtn, place: ui.m_seasonIndex, label: ui.m_seasonLabel }
      : { award: ui.m_award2, claim: ui.m_recBtn2, table: ui.m_showDesBtn2, place: ui.m_rankIndex, label: ui.m_rankLabel }
  }

  private turnTo(page: number): void {
    const { ui } = this
    ui.m_c_panel.selectedIndex = page
    ui.m_honorRankPageBtn.m_c1.selectedIndex = Number(page === pages.ranking)
    ui.m_recAwardPageBtn.m_c1.selectedIndex = Number(page === pages.awards)
  }

  private showPage(page: number): void {
    const { ui, data } = this
    if (!data) return
    this.turnTo(page)
    if (page === pages.ranking) ui.m_rankPanel.m_list.count = data.rankInfo.length
    else for (const type of awardTypes) this.drawAward(type, data.rewardInfo[placeFields[type]])
    drawOwnRow((page === pages.ranking ? ui.m_rankPanel : ui.m_awardPanel).m_selfRank, data.selfRank)
  }

  private drawRow(index: number, row: UI_RankItem): void {
    // The list gets its count from showPage, which goes on only with data, so the ranking is there
    // when rows are drawn.
    const { rankInfo, likeInfo } = this.data!
    const player = rankInfo[index]
    drawPlayer(row, index + 1, { ...player, name: oneLine(removeMoji(player.name)) })
    row.m_ground.alpha = index % 2 ? 0.3 : 0.6
    row.m_honorBtn.visible = index < placesOfHonour
    row.m_honorBtn.enabled = likeInfo[index] !== 1
    // A virtual list hands the same row object to other indexes while scrolling, so the tap has to
    // be bound to the current index on each draw, like the other properties.
    row.m_honorBtn.onTap(this, this.like, index)
  }

  /**
   * The sign of reached decides the state. A place such as 3 gives state 2 and a live button, 0
   * gives state 1 for an award already claimed, and a negative number gives state 0. In the last
   * two cases the button is grey and the place hidden.
   */
  private drawAward(type: RankAwardType, reached: number): void {
    const { award, claim, place, label } = this.section(type)
    const row = awardFor(GameConfigManager.instance.arenaRankGiftConfig.values(), type, reached)
    const goods = row ? goodsOf(row) : []
    award.m_c1.selectedIndex = Math.sign(reached) + 1
    claim.greyed = reached <= 0
    place.visible = label.visible = reached > 0
    place.text = reached
    // The constant tuple keeps n as 1 or 2, so that the field names built from it are checked by
    // the compiler. Without a matching award the goods are empty and both slots are blanked.
    for (const n of [1, 2] as const) {
      const good = goods.at(n - 1)
      award[`m_sicon${n}`].url = good?.icon ?? ''
      award[`m_svalue${n}`].text = good ? formatNumber(good.amount) : ''
    }
  }

  private like(index: number): void {
    if (this.touchAvailable) this.raise(ColosseumWindowEvent.RankLike, index)
  }

  private claim(type: RankAwardType): void {
    // A grey button still takes taps here and answers with a tip instead of a request, so greyed
    // serves as the state that drawAward and markClaimed have to keep right.
    if (this.section(type).claim.greyed) showTip('当前没有奖励')
    else if (this.touchAvailable) this.raise(ColosseumWindowEvent.RecRankAward, type)
  }
}

function drawPlayer(row: UI_RankItem, place: number, { image, name, point, vipType }: RankedPlayer): void {
  // Each place of honour has a look of its own and all later places share the next one: if there
  // were 3, place 1 would give 0, place 3 would give 2, and places 4 and 50 would both give 3.
  row.m_cRank.selectedIndex = Math.min(place - 1, placesOfHonour)
  row.m_place.text = place
  row.m_loader.url = image
  row.m_name.text = name
  row.m_score.text = formatNumber(point)
  row.m_ctrVip.selectedIndex = vipType
}

function drawOwnRow(ui: UI_SelfRank, { rankIndex, point }: Ranking['selfRank']): void {
  const { nickName, avatar } = OwnerInfoManager.instance
  ui.visible = true
  // A negative rankIndex means that the player has no place, and his row is left unfilled.
  // Otherwise it is already a place counted from 1 and goes to drawPlayer unchanged.
  ui.m_c1.selectedIndex = Number(rankIndex < 0)
  if (rankIndex < 0) return
  drawPlayer(ui.m_own, rankIndex, { image: avatar, name: nickName, point, vipType: PlayerManager.instance.profileBadge })
  ui.m_own.m_honorBtn.visible = false
}

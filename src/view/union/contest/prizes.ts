/*
 * Shows the prizes for each range of ranks, straight from the config table. It needs neither
 * server nor mediator here: the rows are copied once when the script is created, and the virtual
 * list draws from that copy.
 */
import { GameConfigManager } from '../../../model/config'
import type { UI_awardItem, UI_UnionActivityRankWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'

/** What each rank among the tribes brings. */
export class UnionActivityRankScript extends WindowBaseScript<UI_UnionActivityRankWin> {
  readonly windowName = 'UnionActivityRankWin'
  private readonly prizes = [...GameConfigManager.instance.guildRankGiftConfig.values()]

  init(): void {
    const { m_list: list, m_closeBtn } = this.ui
    list.isVirtual = true
    list.drawRow(this, this.drawPrize).count = this.prizes.length
    m_closeBtn.onTap(this, this.closeIfOnTop)
  }

  private drawPrize(index: number, row: UI_awardItem): void {
    const { startRank, endRank, gold, diamond, donate } = this.prizes[index]
    // The first three rows have a page each, all later ones share page 3.
    row.m_c1.selectedIndex = Math.min(index, 3)
    // Ranks 4 to 10 read "4-10", a range of one just its number.
    row.m_rank.text = startRank === endRank ? startRank : `${startRank}-${endRank}`
    row.m_text1.text = gold
    row.m_text2.text = diamond
    row.m_text3.text = donate
    row.m_n8.alpha = index % 2 ? 0.3 : 0.7
  }
}

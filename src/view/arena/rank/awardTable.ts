/*
 * Shows what each range of places earns, for one type of award at a time. goodsOf turns a gift
 * into its two goods, gold first and then diamonds or food, and the ranking window draws its
 * awards with it too. The rows are read from the config by id, counted up from the first id of the
 * type.
 */
import { type ArenaRankGiftVO, GameConfigManager } from '../../../model/config'
import { RankAwardType } from '../../../model/rules'
import type { UI_ColosseumAwardItem, UI_ColosseumAwardWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'

const rows = 9
/**
 * The ids of a type must follow each other without a gap, 1 to 9 for rank and 12 to 20 for season,
 * because drawAward does not check for a missing gift.
 */
const firstIds = { [RankAwardType.rank]: 1, [RankAwardType.season]: 12 }

/** The two things that an award consists of. */
export const goodsOf = ({ rankType, gold, diamond, hpFood }: ArenaRankGiftVO) => [
  { icon: 'ui://common/Hud_Coin', amount: gold },
  rankType === RankAwardType.season ? { icon: 'ui://common/Hud_Gem', amount: diamond } : { icon: 'ui://common/Hud_Food_1', amount: hpFood },
]

/** What each range of places earns. */
export class ColosseumRankAwardWinScript extends WindowBaseScript<UI_ColosseumAwardWin> {
  readonly windowName = 'ColosseumRankAwardWinScript'

  init(type: RankAwardType): void {
    const { m_c1, m_list, m_closeBtn } = this.ui
    m_c1.selectedIndex = type - 1
    m_list.drawRow(this, (index: number, row: UI_ColosseumAwardItem) => drawAward(row, firstIds[type] + index))
    m_list.count = rows
    m_closeBtn.onTap(this, this.goBack)
  }
}

function drawAward(row: UI_ColosseumAwardItem, id: number): void {
  const award = GameConfigManager.instance.arenaRankGiftConfig.get(id)!
  const { startRank, endRank } = award
  const [first, second] = goodsOf(award)
  // A range of a single place is shown as one number: 1 to 1 gives 1, while 4 to 10 gives 4-10.
  row.m_n0.setVars({ value: startRank === endRank ? startRank : `${startRank}-${endRank}` })
  row.m_loader1.url = first.icon
  row.m_value1.text = first.amount
  row.m_loader2.url = second.icon
  row.m_value2.text = second.amount
}

import { text } from '../../../core/text'
import { ActivityRedBagStatus, RedBagPool } from '../../../model/rules'
import type { UI_ActivityRedBagItem_diamond, UI_ActivityRedBagItem_normal, UI_ActivityRedBagPlayerCell } from '../../../ui'
import { Winners } from './Winners'

const { covered, rewardCanGet, rewardGot, rewardCanNotGet } = ActivityRedBagStatus

/** The pages of each pool's claim button. */
const pages: Record<RedBagPool, Partial<Record<ActivityRedBagStatus, number>>> = {
  [RedBagPool.video]: { [rewardCanGet]: 0, [rewardGot]: 1 },
  [RedBagPool.recharge]: { [rewardCanNotGet]: 0, [rewardCanGet]: 1, [rewardGot]: 2 },
}

/** One half of the red envelopes' window: what is left, the player's share, and who else has drawn. */
export class EnvelopePool {
  status = covered
  readonly winners: Winners<UI_ActivityRedBagPlayerCell>

  constructor(
    private readonly type: RedBagPool,
    readonly item: UI_ActivityRedBagItem_normal | UI_ActivityRedBagItem_diamond,
  ) {
    item.m_title.text = text('red_bag_cell_title')
    this.winners = new Winners(item.m_list, item.m_none, (row, name, value) => {
      row.m_name.text = name
      row.m_label.text = '抢到了'
      row.m_value.text = value
    })
  }

  showLeft(diamonds: number): void {
    this.item.m_leftGem.text = diamonds
  }

  /** Without an amount the share stays as it is. */
  showShare(status: ActivityRedBagStatus, diamonds?: number): void {
    const { item } = this
    const page = pages[this.type][status]
    this.status = status
    item.m_openBtn.m_scale.stop()
    if (status === covered) item.m_statusCtl.selectedIndex = 0
    if (page === undefined) return
    item.m_statusCtl.selectedIndex = 1
    item.m_getBtn.m_statusCtl.selectedIndex = page
    item.m_getBtn.enabled = status !== rewardGot
    if (diamonds !== undefined) item.m_value.text = diamonds
  }
}

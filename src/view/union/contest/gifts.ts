/*
 * Lists the tribe's gifts and the keys gathered for the big box. The mediator asks for the gifts
 * when it is registered, and the reply fills the view through refresh. Opening a gift, deleting or
 * taking the big box goes out as an event and then as a request. Each success makes the mediator
 * fetch everything again, so the view doesn't have to change its gifts by itself.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { changeName } from '../../../core/Utils'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { GameConfigManager } from '../../../model/config'
import { UnionGiftType, unionRules } from '../../../model/rules'
import type { UnionGift } from '../../../model/vo'
import { NetCommand } from '../../../net/NetCommand'
import type { UI_giftItem, UI_UnionGiftWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'
import { LureScript } from './LureScript'

/** Whatever isn't for a rank is from a member. An unknown gift looks like the first of its table. */
function lookOf({ giftType, giftId, nickname }: UnionGift) {
  // Row 1 has to exist in both tables, as the fallback is used without a check. Gifts for a rank
  // have page 1 to themselves in this choice, while members' gifts take theirs from the icon,
  // which counts from 1: icon 3 gives page 2.
  const { guildRankGiftConfig: ofRanks, guildGiftConfig: ofMembers } = GameConfigManager.instance
  if (giftType === UnionGiftType.rank)
    return { name: '活动排行礼物', keys: (ofRanks.get(giftId) ?? ofRanks.get(1)!).key, page: 1, from: '' }
  const { desc, key, icon } = ofMembers.get(giftId) ?? ofMembers.get(1)!
  return { name: desc, keys: key, page: icon - 1, from: changeName(nickname) }
}

/** Gifts to open. Their keys add up to a big box. */
export class UnionGiftScript extends WindowBaseScript<UI_UnionGiftWin> {
  readonly windowName = 'UnionGiftWin'
  private gifts: readonly UnionGift[] = []
  private lure!: LureScript

  init(): void {
    const { ui } = this
    // Attached once and kept, because refresh starts or rests this same script. It has to be there
    // before the first reply is shown.
    this.lure = ui.m_maxGiftBtn.node.attach(LureScript)
    ui.m_progress.max = unionRules.keysForBox
    ui.m_list.isVirtual = true
    ui.m_list.drawRow(this, this.drawGift)
    this.onGuardedTap(ui.m_maxGiftBtn, this.tapKeyBox)
    this.onGuardedTap(ui.m_deleteBtn, () => this.raise(UnionEvent.DELETE_GIFT))
    this.bindClose(ui.m_closeBtn)
  }

  refresh({ keyNum, gifts }: { keyNum: number; gifts: UnionGift[] }): void {
    const { ui } = this
    // Capped, so more keys than needed still show a full bar. tapKeyBox reads this value back to
    // learn whether the box can be taken.
    ui.m_progress.value = Math.min(keyNum, unionRules.keysForBox)
    if (keyNum >= unionRules.keysForBox) this.lure.start()
    else this.lure.rest()
    // The lower status comes first, so gifts of status 1, whose button is disabled, go below those
    // of status 0. The sort works on a copy and keeps the order of the reply among equals.
    this.gifts = gifts.toSorted((a, b) => a.status - b.status)
    ui.m_nocontent.visible = gifts.length === 0
    ui.m_list.count = gifts.length
    ui.m_giftNum.setVars({ num1: gifts.length, num2: unionRules.mostGifts })
  }

  private tapKeyBox(): void {
    const contents = GameConfigManager.instance.guildGiftConfig.get(unionRules.keyBox)!
    // Before the bar is full the contents are only to look at: the false hides the button for
    // taking, so the 1 that is given as box id is never sent from there.
    if (this.ui.m_progress.value < unionRules.keysForBox) windows.openWindow(ViewType.activityAwardRec, true, 1, false, contents)
    else this.raise(UnionEvent.GET_MAX_GIFT)
  }

  private drawGift(index: number, row: UI_giftItem): void {
    const gift = this.gifts[index]
    const { name, keys, page, from } = lookOf(gift)
    row.m_c1.selectedIndex = page
    row.m_name.text = name
    row.m_num.text = keys
    row.m_n11.text = from
    row.m_recBtn.enabled = gift.status !== 1
    // Holds the id of the gift and not its index, which may mean another gift after the next
    // refresh.
    this.onGuardedTap(row.m_recBtn, () => this.raise(UnionEvent.REC_GIFT, gift.id))
  }
}

export class UnionGiftMediator extends WindowMediator<UnionGiftScript> {
  override onRegister(): void {
    this.hear(UnionEvent.REC_GIFT, (id) => this.server.unionCustomAgreement(NetCommand.RecUnionGift, { id }))
    this.hear(UnionEvent.DELETE_GIFT, () => this.server.unionCustomAgreement(NetCommand.DeleteUnionGift))
    this.hear(UnionEvent.GET_MAX_GIFT, () => this.server.unionCustomAgreement(NetCommand.RecMaxUnionGift))
    // init shows no gifts yet; this first request brings them.
    this.reload()
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_UNION_GIFT_INFO_OK]: (info) => this.view.refresh(info),
      [NoteName.REC_UNION_GIFT_OK]: this.reload,
      [NoteName.DELETE_UNION_GIFT_OK]: this.reload,
      [NoteName.REC_MAX_UNION_GIFT_OK]: this.reload,
    }
  }

  private reload(): void {
    this.server.unionCustomAgreement(NetCommand.GetUnionGiftInfo)
  }
}

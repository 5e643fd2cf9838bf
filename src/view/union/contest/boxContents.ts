/*
 * Shows what a reward box holds, with a button to take it if the caller allows that. The amounts
 * come in with the opening call, and one of two layouts is picked by how many kinds there are.
 * Taking raises an event, for which the mediator sends the request to the server.
 */
import { formatNumber } from '../../../core/Utils'
import { NetCommand } from '../../../net/NetCommand'
import type { UI_UnionActivityAwardWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionButtonCallbackEvent } from '../events'

/**
 * Their order here is the order on the screen, whatever the order in the contents.
 */
const kinds = [
  ['gold', 'ui://common/Hud_Coin'],
  ['diamond', 'ui://common/Hud_Gem'],
  ['food', 'ui://common/Hud_Food'],
  ['donate', 'ui://common/10'],
] as const

export type Contents = Partial<Record<(typeof kinds)[number][0], number>>

/** What a box holds: to take, or only to look at. */
export class UnionActivityRecScript extends WindowBaseScript<UI_UnionActivityAwardWin> {
  readonly windowName = 'UnionActivityRecWin'

  init(boxId: number, canTake: boolean, contents: Contents): void {
    const { ui } = this
    this.purpose = boxId
    // Kinds that are absent or zero get no place.
    const held = kinds.filter(([kind]) => contents[kind])
    const isThree = held.length === 3
    const icons = isThree ? [ui.m_loader1, ui.m_loader2, ui.m_loader3] : [ui.m_loader4, ui.m_loader5]
    const sums = isThree ? [ui.m_text1, ui.m_text2, ui.m_text3] : [ui.m_text4, ui.m_text5]
    ui.m_c1.selectedIndex = isThree ? 0 : 1
    // Gold and food alone use the layout of two, gold in m_loader4 and food in m_loader5. The cut
    // keeps the loop within the places of the layout.
    for (const [i, [kind, url]] of held.slice(0, icons.length).entries()) {
      icons[i].url = url
      sums[i].text = formatNumber(contents[kind])
    }
    ui.m_recBtn.visible = canTake
    // The server is told the stage and not the whole id: 703 is sent as 3.
    this.onGuardedTap(ui.m_recBtn, () => this.raise(UnionButtonCallbackEvent.CLICK_REC_BTN, boxId % 100))
    ui.m_closeBtn.onTap(this, this.closeIfOnTop)
  }
}

export class UnionActivityRecMediator extends WindowMediator<UnionActivityRecScript> {
  override onRegister(): void {
    this.hear(UnionButtonCallbackEvent.CLICK_REC_BTN, (index) =>
      this.view.closeOnceDone(() => this.server.unionCustomAgreement(NetCommand.RecUnionActivityAward, { index })),
    )
  }
}

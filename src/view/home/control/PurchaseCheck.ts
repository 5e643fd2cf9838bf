import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { CheckCode } from '../../../model/CheckProxy'
import type { PlacingRequest } from '../../../model/NewBuildingFrom'
import { MonthCardPrompType } from '../../../model/vo'
import { ButtonOperationEvent } from '../modes'
import { Concern } from './Concern'

/** The keepers' shop opens when the other windows have slid away. */
const keeperShopDelay = 500

/** What a month card would help with. */
const monthCardPrompts: Partial<Record<CheckCode, MonthCardPrompType>> = {
  [CheckCode.coins]: MonthCardPrompType.GOLD,
  [CheckCode.diamonds]: MonthCardPrompType.DIAMOND,
  [CheckCode.keepers]: MonthCardPrompType.KEEPER,
}

/**
 * Checks an item that is offered for placing, and tells the player why not. Whoever offers it closes his windows right afterwards
 * and leaves the screen in the pop-up mode: so a refusal waits a frame, and brings the panels back unless a window comes of it.
 */
export class PurchaseCheck extends Concern {
  /** Somebody has asked for the pop-up mode since the refusal; his window may take a while. */
  private isWindowComing = false

  override answers(): Answers {
    return { [NoteName.PLACE_BUILDING_ON_MAP]: this.checkBuildingCondition }
  }

  override listen(): void {
    this.hear(ButtonOperationEvent.PopWindow, () => {
      this.isWindowComing = true
    })
  }

  private checkBuildingCondition(request: PlacingRequest): void {
    const code = Facade.instance.retrieveProxy(ProxyName.CHECK_PROXY).checkConditionForBuyBuilding(request[0], request[1])
    if (code === CheckCode.ok) {
      this.send(NoteName.PLACE_BUILDING_ON_MAP_OK, request)
      return
    }
    this.isWindowComing = false
    const type = this.player.store.lacksMonthCard && monthCardPrompts[code]
    if (type) this.send(NoteName.MONTH_CARD_PROMPT, { type, id: 0 })
    else if (code === CheckCode.coins) this.send(NoteName.OPEN_COIN_SHOP)
    clock.frameOnce(1, this, this.refuse, type ? undefined : code)
  }

  private refuse(code?: CheckCode): void {
    if (code === CheckCode.diamonds) this.send(NoteName.OPEN_DIAMOND_SHOP)
    else if (code === CheckCode.keepers) this.send(NoteName.OPEN_KEEPER_SHOP, [false, keeperShopDelay])
    else if (code === CheckCode.room) this.alert('空间不足!', '没有足够的空间建设了,去扩建一块空地吧!')
    else if (code === CheckCode.level) this.alert('等级不足!', '您的等级不足!')
    if (!this.isWindowComing) this.bringPanelsBack()
  }

  private alert(title: string, words: string): void {
    windows.openWindow(ViewType.alertWin, false, title, words, () => this.bringPanelsBack())
  }

  private bringPanelsBack(): void {
    if (windows.getViewSize() === 0) this.raise(ViewEvent.DISPOSE_ALL_WINDOW)
  }
}

/*
 * Turns a tap on a tip into notes: the chat closes, the month card may be offered, and then the
 * item is named by its realId. The offer doesn't hold back the last note, so the item reacts in
 * either case.
 */
import { NoteName } from '../../core/NoteName'
import { ViewMediator } from '../../core/ViewMediator'
import { ownStorage } from '../../model/ownStorage'
import { PlayerManager } from '../../model/PlayerManager'
import { serverTime } from '../../model/schedule'
import { MonthCardPrompType } from '../../model/vo'
import { TipsActEvent, type TipsScript } from './TipsScript'

/** Hands the tap on a tip to the mediator of its item, which decides what happens. */
export class TipsMediator extends ViewMediator<TipsScript> {
  constructor(name: string, view: TipsScript) {
    super(name, view)
    this.hear(TipsActEvent.TipClicked, this.select)
  }

  private select(): void {
    this.sendNotification(NoteName.CHAT_CLOSE_TAP_MAP)
    this.offerMonthCard()
    this.sendNotification(NoteName.MAP_TIP_SELECT, this.view.realId)
  }

  /**
   * Clearing canShowMonthPrompt keeps later taps from offering the card again. An undefined
   * visitId means the own park.
   */
  private offerMonthCard(): void {
    const player = PlayerManager.instance
    if (!player.lacksMonthCard || !player.canShowMonthPrompt || player.visitId !== undefined) return
    this.sendNotification(NoteName.MONTH_CARD_PROMPT, { type: MonthCardPrompType.COLLECT, id: 0 })
    ownStorage.set('QuickCollectTime', String(serverTime()))
    player.canShowMonthPrompt = false
  }
}

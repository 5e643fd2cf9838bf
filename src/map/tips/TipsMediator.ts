import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { ViewMediator } from '../../core/ViewMediator'
import { storage } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { serverTime } from '../../model/schedule'
import { TipsActEvent, type TipsScript } from './TipsScript'

/** The kind of month-card prompt that praises collecting everything at once. */
const collectPrompt = 5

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

  private offerMonthCard(): void {
    const player = PlayerManager.instance
    if (!Global.MONTHCARD || player.isMonthCardEffective || !player.canShowMonthPrompt || player.visitId !== undefined) return
    this.sendNotification(NoteName.MONTH_CARD_PROMPT, { type: collectPrompt, id: 0 })
    storage.set('QuickCollectTime', String(serverTime()))
    player.canShowMonthPrompt = false
  }
}

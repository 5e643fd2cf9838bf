/*
 * Sells the keepers' huts and advises a player who has run out of free keepers. The invite lock is
 * lifted in lockOf where it doesn't apply, so that lookOf and tapped can go by the offer's lock
 * alone. A tap on a hut still behind it raises an event, which the mediator relays as the note for
 * the invitation window; other taps take the inherited way.
 */
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { PlatConfig } from '../../core/PlatConfig'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import type { BuildingConfigVO, GoodsVO } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { GetWinDataType, InviteSource, MonthCardPage } from '../../model/vo'
import type { UI_BreederWin } from '../../ui'
import { type Card, subNameOf } from './Card'
import { GoodsWindowMediator, GoodsWinScript } from './GoodsWinScript'
import { Lock, lockWords, type Offer } from './locks'
import { ShopWindowEvent } from './ShopWindowEvent'

/** How the tables say that there is no picture. */
const blank = ' .png'

const offerMonthCard = () => windows.openWindow(ViewType.monthCardWin, false, MonthCardPage.buy)

/** Sells the keepers' huts, each once. Some are for those who invite friends. */
export class BreederWinScript extends GoodsWinScript<UI_BreederWin, BuildingConfigVO> {
  readonly windowName = 'BreederWindow'
  protected readonly kind = GetWinDataType.Breeder
  protected readonly locks = [Lock.invite, Lock.level]

  protected override fill(goods: readonly GoodsVO[]): void {
    const { m_tips, m_hint } = this.ui
    super.fill(goods)
    m_tips.text = text('keeper_all_built')
    // He hasn't come through the shop, but wanted something for which too few keepers are free.
    if (this.secondLayer) return
    const isWorking = PlayerManager.instance.usedKeepers > 0
    // With no hut left to build, waiting is all that can be advised. Otherwise a new hut always
    // helps, but waiting only if some keeper is at work: with usedKeepers at 0 nobody would come
    // free.
    const advice = !goods.length ? '等他们忙完吧' : isWorking ? '等他们忙完，或者盖一间新小屋' : '盖一间新小屋吧'
    m_hint.visible = true
    m_hint.text = `饲养员不够用：${advice}！`
  }

  /** A month card stands in for the friends, whom not every edition can invite. */
  protected override lockOf(goods: GoodsVO, model: BuildingConfigVO): Lock {
    const lock = super.lockOf(goods, model)
    const needsFriends = PlatConfig.CanShare && !PlayerManager.instance.isMonthCardEffective
    // The lock stays only where sharing is possible and no month card is in effect. Others, such
    // as the level, are handed on as they are.
    return lock === Lock.invite && !needsFriends ? Lock.pass : lock
  }

  protected lookOf(offer: Offer<BuildingConfigVO>): Partial<Card> {
    // A card has either the sub name or the words of its lock, not both. The way around by month
    // card is offered for the invite lock alone, and only where Global.MONTHCARD is on.
    const { model, lock } = offer
    return {
      building: model,
      keeper: model.breederUrl === blank ? undefined : `NPC/${model.breederUrl}`,
      foot: ['first', 0],
      ...(lock === Lock.pass ? { note: subNameOf(model) } : { lockNote: lockWords(offer) }),
      unlockByCard: lock === Lock.invite && Global.MONTHCARD ? offerMonthCard : undefined,
    }
  }

  protected override tapped(offer: Offer<BuildingConfigVO>): void {
    if (offer.lock === Lock.invite) this.raise(ShopWindowEvent.OpenInviteWin, InviteSource.BreederShop)
    else super.tapped(offer)
  }
}

export class BreederWindowMediator extends GoodsWindowMediator {
  override onRegister(): void {
    super.onRegister()
    this.relay(ShopWindowEvent.OpenInviteWin, NoteName.OPEN_INVITE_WINDOW)
  }
}

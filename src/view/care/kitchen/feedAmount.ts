/*
 * Lets the player step an amount of food up and down, shows the patrol minutes that amount gives,
 * and sends it off for one patrol. The script's init wires the buttons and then raises getData,
 * which the mediator answers through initWithData with the food in stock. The same method runs
 * again when the stock is announced anew, so the amount is fitted to what is left.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { event } from '../../../engine'
import { tribeBonus } from '../../../model/cuts'
import { PlayerManager } from '../../../model/PlayerManager'
import { patrolMinutes, UnionBuffType } from '../../../model/rules'
import type { UI_DinosaurDinnerFeedSelectWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'

const FeedEvent = { getData: event('getData'), feedDino: event<[amount: number, patrol: number]>('feedDino') }

/** Asks how much a patrol is to eat. */
export class DinoDinnerFeedSelectWinScript extends WindowBaseScript<UI_DinosaurDinnerFeedSelectWin> {
  readonly windowName = 'DinosaurDinnerFeedSelectWin'
  private amount = 1
  private most = 1

  init(slot: number): void {
    const { ui } = this
    ui.m_close.onTap(this, this.goBack)
    ui.m_plusBtn.onTap(this, this.change, 1)
    ui.m_subtractBtn.onTap(this, this.change, -1)
    this.onGuardedTap(ui.m_feed, () => this.feed(slot))
    this.raise(FeedEvent.getData)
  }

  initWithData(food: number): void {
    this.most = food
    this.ui.m_feed.enabled = food > 0
    // A step of zero fits the amount to the new stock and redraws both texts.
    this.change(0)
  }

  private change(step: number): void {
    // The lower bound wins: with no food, 1 becomes 0 and then 1 again, and only the disabled
    // button prevents feeding. With 2 in stock, a step up from 2 stays at 2.
    this.amount = Math.max(1, Math.min(this.most, this.amount + step))
    this.ui.m_value.text = this.amount
    this.ui.m_gain.text = `能巡逻${patrolMinutes(this.amount, tribeBonus(UnionBuffType.DOG_TIME))}分钟`
  }

  private feed(slot: number): void {
    // First, so that the window below waits for the answer, and offers no food that is spent.
    this.goBack()
    this.raise(FeedEvent.feedDino, this.amount, slot)
  }
}

export class DinoDinnerFeedSelectWinMediator extends WindowMediator<DinoDinnerFeedSelectWinScript> {
  protected override answers(): Answers {
    return { [NoteName.UPDATE_DINOSAUR_FOOD]: ([food]) => this.view.initWithData(food) }
  }

  override onRegister(): void {
    this.hear(FeedEvent.getData, () => this.view.initWithData(PlayerManager.instance.dinosaurFoodNumber))
    this.hear(FeedEvent.feedDino, (value, id) => this.sendNotification(NoteName.FEED_DINOSAUR_POLICE, { id, value }))
  }
}

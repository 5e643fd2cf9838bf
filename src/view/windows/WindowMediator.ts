import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewMediator } from '../../core/ViewMediator'
import { PlayerEvent } from './PlayerEvent'
import type { WindowBaseScript } from './WindowBaseScript'

/** The notifications after which a counter is drawn again. */
const changes = {
  [PlayerEvent.UPDATE_COIN]: NoteName.UPDATE_PLAYER_INFO_COIN,
  [PlayerEvent.UPDATE_DIAMOND]: NoteName.UPDATE_PLAYER_INFO_DIAMOND,
  [PlayerEvent.UPDATE_DONATE]: NoteName.UPDATE_PLAYER_INFO_DONATE,
  [PlayerEvent.UPDATE_DINOSAUR_FOOD]: NoteName.UPDATE_DINOSAUR_FOOD,
}

/** What every window's mediator does: it tells the home screen that the windows close, and goes with its window. */
export class WindowMediator<View extends WindowBaseScript = WindowBaseScript> extends ViewMediator<View> {
  constructor(name: string, view: View) {
    super(name, view)
    this.relay(ViewEvent.DISPOSE_ALL_WINDOW, NoteName.DISPOSE_ALL_WINDOW)
  }

  /** Turns an event of the window into a notification, with the event's value as its body. */
  protected relay(event: string, note: string): void {
    this.hear(event, this.send, note)
  }

  /** Answers that raise these events on the window when the player's amounts change: `{ ...this.counters(PlayerEvent.UPDATE_COIN) }`. */
  protected counters(...events: (keyof typeof changes)[]): Answers {
    return Object.fromEntries(events.map((event) => [changes[event], () => this.view.owner.raise(event)]))
  }

  private send(note: string, ...values: unknown[]): void {
    this.facade.sendNotification(note, values.length > 1 ? values : values[0])
  }
}

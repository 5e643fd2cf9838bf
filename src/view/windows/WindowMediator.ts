import type { Carried } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewMediator } from '../../core/ViewMediator'
import type { AnyEvent } from '../../engine'
import type { WindowBaseScript } from './WindowBaseScript'

/** What every window's mediator does: it tells the home screen that the windows close, and goes with its window. */
export class WindowMediator<View extends WindowBaseScript = WindowBaseScript> extends ViewMediator<View> {
  constructor(name: string, view: View) {
    super(name, view)
    this.relay(ViewEvent.DISPOSE_ALL_WINDOW, NoteName.DISPOSE_ALL_WINDOW)
  }

  /** Turns an event of the window into a notification, which carries the same. */
  protected relay<Name extends NoteName>(event: AnyEvent<Carried<Name>>, note: Name): void {
    this.hear(event, (...body) => this.sendNotification(note, ...body))
  }
}

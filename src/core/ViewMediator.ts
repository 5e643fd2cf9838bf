import { type Answer, type AnyEvent, clock, type Script } from '../engine'
import { Mediator } from './facade'
import { ProxyName } from './ProxyName'
import { ViewEvent } from './ViewEvent'

/** The mediator of a view script: it hears the events of the script's display object, and goes when the view closes. */
export abstract class ViewMediator<View extends Script = Script> extends Mediator<View> {
  constructor(name: string, view: View) {
    super(name, view)
    this.hear(ViewEvent.DISPOSE, this.removeSelf)
  }

  protected get player() {
    return this.facade.retrieveProxy(ProxyName.PLAYER_PROXY)
  }

  protected get server() {
    return this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  }

  /** The method is called on the mediator, with the bound arguments and then the event's. */
  protected hear<Args extends unknown[], const Bound extends readonly unknown[]>(
    event: AnyEvent<Args>,
    method: Answer<Args, Bound>,
    ...bound: Bound
  ): void {
    this.view.owner.on(event, this, method, ...bound)
  }

  /** Its keyed timers end with it. */
  override onRemove(): void {
    clock.clearAll(this)
    this.view.owner.offAll(this)
  }
}

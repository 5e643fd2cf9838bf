import { SimpleCommand } from '../core/facade'
import { ProxyName } from '../core/ProxyName'

/** A command that works on the park, with the proxies that all of them need. */
export abstract class ParkCommand extends SimpleCommand {
  protected get player() {
    return this.facade.retrieveProxy(ProxyName.PLAYER_PROXY)
  }

  protected get store() {
    return this.player.store
  }

  protected get tasks() {
    return this.facade.retrieveProxy(ProxyName.TASK_PROXY)
  }

  protected get schedule() {
    return this.facade.retrieveProxy(ProxyName.SCHEDULE_PROXY)
  }

  protected get server() {
    return this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  }
}

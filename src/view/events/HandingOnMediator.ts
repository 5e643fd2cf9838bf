import { ProxyName } from '../../core/ProxyName'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewMediator } from '../../core/ViewMediator'
import type { WindowBaseScript } from '../windows/WindowBaseScript'

/** ms from a window's closing to the next one. */
const pause = 100

/** For a window after which the automatic ones go on: the panels come back only when none is left. */
export class HandingOnMediator<View extends WindowBaseScript> extends ViewMediator<View> {
  constructor(name: string, view: View) {
    super(name, view)
    this.hear(ViewEvent.DISPOSE_ALL_WINDOW, this.handOn)
  }

  private handOn(): void {
    this.facade.retrieveProxy(ProxyName.AUTO_OPEN_CHECK_PROXY).openNextOrLeave(pause)
  }
}

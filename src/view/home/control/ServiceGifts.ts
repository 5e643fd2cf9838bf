import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import type { ServiceGift } from '../../../model/vo'
import { SceneState } from '../modes'
import { Duty } from './Duty'

/** ms between two looks whether the screen is free. */
const pause = 200

/** Shows what the customer service has given. It waits for the automatic windows, which would close with it. */
export class ServiceGifts extends Duty {
  override answers(): Answers {
    return { [NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV]: this.received }
  }

  private received(gift: ServiceGift): void {
    this.view.playCustomerServiceBtnAni(false)
    clock.loop(pause, this, this.showIfFree, gift)
  }

  private showIfFree(gift: ServiceGift): void {
    if (this.view.getCurFSMStatus() !== SceneState.NormalMode || windows.getViewSize()) return
    clock.clear(this, this.showIfFree)
    this.send(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.customerServiceRewardDisplayWin, false, ...gift)
  }
}

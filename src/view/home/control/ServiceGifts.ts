/*
 * Stops the service button's animation as soon as a gift arrives, and leaves the reward window to
 * a free moment at home.
 */
import type { Answers } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { Concern } from './Concern'

/** Shows what the customer service has given. */
export class ServiceGifts extends Concern {
  override answers(): Answers {
    return {
      [NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV]: (gift) => {
        this.view.playCustomerServiceBtnAni(false)
        // The gift's contents are part of the key, so different gifts have different keys.
        whenFree(`service gift ${gift}`, Leisure.home, () => this.popUp(ViewType.customerServiceRewardDisplayWin, ...gift))
      },
    }
  }
}

import type { Answers } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import type { ServiceGift } from '../../../model/vo'
import { Duty } from './Duty'

/** Shows what the customer service has given. */
export class ServiceGifts extends Duty {
  override answers(): Answers {
    return { [NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV]: this.received }
  }

  private received(gift: ServiceGift): void {
    this.view.playCustomerServiceBtnAni(false)
    whenFree(`service gift ${gift}`, Leisure.home, () => this.popUp(ViewType.customerServiceRewardDisplayWin, ...gift))
  }
}

import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewMediator } from '../../../core/ViewMediator'
import { PlayerManager } from '../../../model/PlayerManager'
import type { UsedKeeperInfoVO } from '../../../model/vo'
import type { HomeKeeperInfoScript } from './HomeKeeperInfoScript'

/** Fetches the keepers' work each time their list is opened. */
export class HomeKeeperInfoMediator extends ViewMediator<HomeKeeperInfoScript> {
  private isOpen = false

  protected override answers(): Answers {
    return {
      [NoteName.OPEN_KEEPER_INFO_VIEW]: this.setOpen,
      [NoteName.GET_USED_KEEPER_INFO_TV]: this.show,
    }
  }

  private setOpen(isOpen: boolean): void {
    this.isOpen = isOpen
    if (isOpen) this.sendNotification(NoteName.GET_USED_KEEPER_INFO)
    else this.view.hideView()
  }

  /** A reply that comes after the closing would open a list that no tap closes. */
  private show(uses: readonly UsedKeeperInfoVO[]): void {
    if (this.isOpen) this.view.showView(uses, PlayerManager.instance.curKeepers)
  }
}

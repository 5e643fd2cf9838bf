import { NoteName } from '../../../core/NoteName'
import { ViewEvent } from '../../../core/ViewEvent'
import { TileBuildingTipType } from '../../../map/tips/TileBuildingTipType'
import type { UI_DinoRedbagWin } from '../../../ui'
import { HandingOnMediator } from '../../events/HandingOnMediator'
import { WindowBaseScript } from '../../windows/WindowBaseScript'

/** A dinosaur's red envelope. It holds good wishes only, and goes when it has been seen. */
export class DinoRedbagScript extends WindowBaseScript<UI_DinoRedbagWin> {
  readonly windowName = 'DinoRedbagWindow'
  /** The model of the dinosaur that brings it. */
  dinosaur = 0

  init(dinosaur: number): void {
    this.dinosaur = dinosaur
    this.bindClose(this.ui.m_close, true)
  }
}

export class DinoRedbagMediator extends HandingOnMediator<DinoRedbagScript> {
  override onRegister(): void {
    this.hear(ViewEvent.DISPOSE_ALL_WINDOW, this.letGo)
  }

  private letGo(): void {
    const id = this.view.dinosaur
    this.player.deleteDinosaurRedbagGiftInfo(id)
    this.sendNotification(NoteName.MAP_DINOSAUR_TIP_CHANGE, { show: 2, id, type: TileBuildingTipType.Redbag })
    // The request names only the dinosaur, and would cost a plain gift that it has brought meanwhile.
    if (!this.player.dinoGiftContain(id)) this.sendNotification(NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD, [id, false])
  }
}

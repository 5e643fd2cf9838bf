import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import type { UI_HatcheryCentreNewBabyWin } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'
import { SceneState } from '../home/modes'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { DinosaurWindowEvent } from './DinosaurWindowEvent'

/** Greets a baby that has just hatched. */
export class HatchingCentreNewBabyWinScript extends WindowBaseScript<UI_HatcheryCentreNewBabyWin> {
  readonly windowName = 'NewBabtWindow'

  init(model: number): void {
    const { ui } = this
    ui.m_title.text = '新的幼龙!'
    ui.m_description.text = `一只${GameConfigManager.instance.getDinosaurInfoById(model)?.name}出生了!\n你正在创造历史!`
    ui.m_btn.title = '确认'
    showDinosaur(ui.m_aniNode, model, { baby: true, zoom: 1.5 })
    ui.m_btn.onTap(this, () => this.raise(DinosaurWindowEvent.CloseNewBabyWin))
  }
}

/** The panels are away only if the baby was fetched from the hatching centre. */
export class HatchingCentreNewBabyWinMediator extends WindowMediator<HatchingCentreNewBabyWinScript> {
  /** Others ask for the home screen's mode, too: their answer must not close the window. */
  private isConfirmed = false

  override onRegister(): void {
    this.hear(DinosaurWindowEvent.CloseNewBabyWin, this.confirm)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_MAIN_SCENE_FSM_STATUS_OK]: this.close }
  }

  private confirm(): void {
    this.isConfirmed = true
    this.sendNotification(NoteName.GET_MAIN_SCENE_FSM_STATUS)
  }

  private close(mode: SceneState): void {
    if (!this.isConfirmed) return
    this.isConfirmed = false
    if (mode === SceneState.PopWindowMode) this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
  }
}

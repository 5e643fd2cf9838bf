import { type EventName, Script } from '../../engine'
import { QuitEditingModeScene } from '../../model/vo'
import { ButtonActEvent, ButtonOperationEvent, SceneState } from './modes'

const { NormalMode, SelectedMode, EditingMode, PopWindowMode, MiniGameMode } = SceneState

/** Each mode with the event that announces it and the modes that may follow it. */
const modes: Record<SceneState, { event: EventName<[left: SceneState]>; next: readonly SceneState[] }> = {
  [NormalMode]: { event: ButtonActEvent.ChangeToNormal, next: [SelectedMode, PopWindowMode, MiniGameMode] },
  [SelectedMode]: { event: ButtonActEvent.ChangeToSelect, next: [NormalMode, EditingMode, PopWindowMode, MiniGameMode] },
  [EditingMode]: { event: ButtonActEvent.ChangeToEditing, next: [NormalMode, SelectedMode] },
  [PopWindowMode]: { event: ButtonActEvent.ChangeToPopWindow, next: [NormalMode, SelectedMode, EditingMode] },
  [MiniGameMode]: { event: ButtonActEvent.ChangeToMiniGame, next: [NormalMode, SelectedMode] },
}

/** The ends of an edit after which its item is still there, and selected. */
const keepsSelection = [QuitEditingModeScene.edting, QuitEditingModeScene.buyBuilding, QuitEditingModeScene.takeOut]

/** The mode machine of the home screen: it holds the mode, accepts the allowed moves only, and announces each on the scene's node. */
export class HomeSceneButtonStateScript extends Script {
  private mode = NormalMode
  /** The mode that the last move left. */
  private lastState?: SceneState

  get modeState(): SceneState {
    return this.mode
  }

  /** Asks for a move; one that isn't allowed changes nothing. Those who hear of it already read the new mode. */
  set modeState(mode: SceneState) {
    if (!this.canGoState(mode)) return
    this.lastState = this.mode
    this.mode = mode
    this.owner.raise(modes[mode].event, this.lastState)
  }

  canGoState(mode: SceneState): boolean {
    return modes[this.mode].next.includes(mode)
  }

  override onEnable(): void {
    this.owner
      .on(ButtonOperationEvent.SelectBuilding, this, this.enterSelectMode)
      .on(ButtonOperationEvent.UnselectBuidling, this, this.enterNormalMode)
      .on(ButtonOperationEvent.BackToNormalStatus, this, this.enterNormalMode)
      .on(ButtonOperationEvent.EditingBuiling, this, this.enterEditingMode)
      .on(ButtonOperationEvent.BuyNewBuilding, this, this.enterEditingMode)
      .on(ButtonOperationEvent.RebuildBuilding, this, this.enterEditingMode)
      .on(ButtonOperationEvent.QuitEditingMode, this, this.quitEditingMode)
      .on(ButtonOperationEvent.PopWindow, this, this.enterPopWindowMode)
      .on(ButtonOperationEvent.QuitPopWinMode, this, this.quitPopWindowMode)
      .on(ButtonOperationEvent.MiniGame, this, this.enterMiniGameMode)
      .on(ButtonOperationEvent.QuitMiniGameMode, this, this.quitMiniGameMode)
      .on(ButtonOperationEvent.GetCurStatus, this, this.getFSMStatus)
  }

  override onDisable(): void {
    this.mode = NormalMode
    this.owner.offAll(this)
  }

  private enterSelectMode(): void {
    if (this.mode === SelectedMode) this.owner.raise(ButtonActEvent.RefreshSelect)
    else if (this.mode === EditingMode) this.owner.raise(ButtonActEvent.RefreshEditing)
    else this.modeState = SelectedMode
  }

  private enterNormalMode(): void {
    this.modeState = NormalMode
  }

  private enterEditingMode(): void {
    this.modeState = EditingMode
  }

  private quitEditingMode(why = QuitEditingModeScene.edting): void {
    this.modeState = keepsSelection.includes(why) ? SelectedMode : NormalMode
  }

  private enterPopWindowMode(): void {
    this.modeState = PopWindowMode
  }

  private quitPopWindowMode(): void {
    if (this.mode === PopWindowMode && this.lastState) this.modeState = this.lastState
  }

  private enterMiniGameMode(): void {
    this.modeState = MiniGameMode
  }

  private quitMiniGameMode(): void {
    if (this.lastState === NormalMode || this.lastState === SelectedMode) this.modeState = this.lastState
  }

  private getFSMStatus(): void {
    this.owner.raise(ButtonOperationEvent.GetCurStatusOk, this.mode)
  }
}

import type { NoteName } from '../../core/NoteName'
import { event } from '../../engine'
import type { QuitEditingModeScene } from '../../model/vo'

// The home screen's modes, and the events by which its view, its mediator and the mode machine talk about them on the scene's node.

export enum SceneState {
  /** Nothing is selected. */
  NormalMode = 1,
  SelectedMode = 2,
  /** An item is being placed or moved. */
  EditingMode = 3,
  /** A window is open, and the panels are away. */
  PopWindowMode = 4,
  /** The feeding game runs. */
  MiniGameMode = 5,
}

/** What is asked of the mode machine; the last three are for the mediator. */
export const ButtonOperationEvent = {
  SelectBuilding: event('SelectBuilding'),
  UnselectBuidling: event('UnselectBuidling'),
  BackToNormalStatus: event('BackToNormalStatus'),
  EditingBuiling: event('EditingBuiling'),
  BuyNewBuilding: event('BuyNewBuilding'),
  RebuildBuilding: event('RebuildBuilding'),
  QuitEditingMode: event<[why?: QuitEditingModeScene]>('QuitEditingMode'),
  PopWindow: event('PopWindow'),
  QuitPopWinMode: event('QuitPopWinMode'),
  MiniGame: event('MiniGame'),
  QuitMiniGameMode: event('QuitMiniGameMode'),
  GetCurStatus: event('GetCurStatus'),
  GetCurStatusOk: event<[SceneState]>('GetCurStatusOk'),
  /** A panel has finished moving: [`ButtonChangeType`, `ButtonChangeActionType`]. */
  SendMsgToMap: event<[ButtonChangeType, ButtonChangeActionType]>('SendMsgToMap'),
  RequestUnionInfo: event('RequestUnionInfo'),
}

/** What the mode machine announces. A change comes with the mode that was left. */
export const ButtonActEvent = {
  ChangeToNormal: event<[left: SceneState]>('ChangeToNormal'),
  ChangeToSelect: event<[left: SceneState]>('ChangeToSelect'),
  ChangeToEditing: event<[left: SceneState]>('ChangeToEditing'),
  ChangeToPopWindow: event<[left: SceneState]>('ChangeToPopWindow'),
  ChangeToMiniGame: event<[left: SceneState]>('ChangeToMiniGame'),
  /** The mode stays, the selection is another. */
  RefreshSelect: event('RefreshSelect'),
  RefreshEditing: event('RefreshEditing'),
}

/** What the editing mode is for. */
export enum EditingType {
  /** Nothing is being edited. */
  Original = -1,
  JustEditing = 0,
  BuyingBuiding = 1,
  /** An item from the warehouse is being placed. */
  RebuildBuilding = 2,
}

/** The panel that has moved: the confirm panel, the bottom menu, the selected item's buttons. */
export const ButtonChangeType = { edit: 1, menu: 1, function: 2 } as const
export type ButtonChangeType = (typeof ButtonChangeType)[keyof typeof ButtonChangeType]

export enum ButtonChangeActionType {
  show = 1,
  hide = 2,
}

declare module '../../core/facade' {
  interface Notes {
    [NoteName.GET_MAIN_SCENE_FSM_STATUS_OK]: SceneState
  }
}

import { notify } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { windows } from '../../../core/windows'
import { type BuildingVO, ExpandLandState, type ExpandLandVO } from '../../../model/vo'
import { MapOperationEvent } from '../events'
import type { HomeSceneScript } from '../HomeSceneScript'
import { ButtonOperationEvent, SceneState } from '../modes'

const noGoal = -1

/** The building or land slot that is selected. It tells the mode machine of every change, and outlasts windows and the feeding game. */
export class Selection {
  building?: BuildingVO
  land?: ExpandLandVO
  /** The land slot is one that an invitation opens. */
  needsInvitation = false
  /** The goal of the daily task that has led here; its button gets an arrow. */
  dailyTaskTarget: number = noGoal

  constructor(private readonly home: HomeSceneScript) {
    home.owner.on(MapOperationEvent.SELECTBUILDING, this, this.selectingBuilding)
    home.owner.on(MapOperationEvent.SELECTEXPANDLANDNEEDSHARE, this, this.selectOneExpandLandNeedShareToUnlock)
  }

  get isEmpty(): boolean {
    return !this.building && !this.land
  }

  /** Only remembers it; the mode stays. */
  set(building?: BuildingVO, land?: ExpandLandVO): void {
    this.building = building
    this.land = land
  }

  removeTaskArrow(): void {
    this.dailyTaskTarget = noGoal
    this.home.widgets.row?.removeArrowAni()
  }

  /** An operation on a building or on a land slot has ended. What was selected meanwhile keeps its row. */
  refreshSelectionButtons(realId?: number, land?: ExpandLandVO): void {
    if (land && !realId && this.land?.id === land.id) {
      if (land.status === ExpandLandState.built) this.drop()
      else if (this.mode === SceneState.SelectedMode) this.select(undefined, land)
    } else if (realId && !land && this.building?.realId === realId && this.mode === SceneState.SelectedMode) this.select(this.building)
  }

  /** A construction, an expansion or a step of growth has been finished. Whoever has chosen nothing else since gets the building's row. */
  refreshSelectionButtonsAfterClickMap(building?: BuildingVO, land?: ExpandLandVO): void {
    if (this.home.inOthersHome) return
    // The map selects it, too.
    if (building && this.mode === SceneState.NormalMode) notify(NoteName.MAP_SELECT_BUILDING, [building.realId, noGoal])
    else this.refreshSelectionButtons(building?.realId, land)
  }

  /** An item has left the park. */
  dropBuilding(realId: number): void {
    if (this.building?.realId === realId) this.drop()
  }

  /** Everything of a model has been taken out of the park. */
  dropModel(cfgId: number): void {
    if (this.mode === SceneState.SelectedMode && this.building?.cfgId === cfgId) this.selectingBuilding()
  }

  /** What was selected is gone. Behind a window, a feeding game or an edit only its row stays away. */
  private drop(): void {
    if (this.mode === SceneState.SelectedMode) this.select()
    else this.set()
  }

  private selectingBuilding(building?: BuildingVO, land?: ExpandLandVO, goal: number = noGoal): void {
    this.home.tidyUp()
    this.dailyTaskTarget = goal
    if (!this.maySelect(land)) return
    // A daily task always gets a fresh row.
    if (goal === noGoal && this.isShown(building, land)) return
    this.needsInvitation = false
    this.select(building, land)
  }

  private selectOneExpandLandNeedShareToUnlock(land: ExpandLandVO): void {
    this.home.tidyUp()
    if (!this.maySelect(land)) return
    this.needsInvitation = true
    this.select(undefined, land)
  }

  private select(building?: BuildingVO, land?: ExpandLandVO): void {
    this.set(building, land)
    // A tap on the gate opens a window and selects nothing; the panels wait for that window to close.
    if (this.isEmpty && this.mode === SceneState.PopWindowMode && windows.getViewSize()) return
    this.home.owner.raise(this.isEmpty ? ButtonOperationEvent.UnselectBuidling : ButtonOperationEvent.SelectBuilding)
  }

  /** Land can't be edited. */
  private maySelect(land?: ExpandLandVO): boolean {
    const { inOthersHome, editButtons } = this.home
    return !inOthersHome && !editButtons.isPlacing && !(land && this.mode === SceneState.EditingMode)
  }

  /** In the normal mode nothing is, whatever was selected last. */
  private isShown(building?: BuildingVO, land?: ExpandLandVO): boolean {
    if (this.mode === SceneState.NormalMode) return false
    return building ? building.realId === this.building?.realId : land !== undefined && land.id === this.land?.id
  }

  private get mode(): SceneState {
    return this.home.getCurFSMStatus()
  }
}

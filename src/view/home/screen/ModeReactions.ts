import { ViewEvent } from '../../../core/ViewEvent'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { Plat } from '../../../platform/Plat'
import { HomeSceneOperationEvent } from '../events'
import type { HomeSceneScript } from '../HomeSceneScript'
import { ButtonActEvent, ButtonOperationEvent, SceneState } from '../modes'
import type { Showable } from './Panels'

const { NormalMode, SelectedMode, EditingMode, PopWindowMode, MiniGameMode } = SceneState

const announcements = [
  [ButtonActEvent.ChangeToNormal, NormalMode],
  [ButtonActEvent.ChangeToSelect, SelectedMode],
  [ButtonActEvent.ChangeToEditing, EditingMode],
  [ButtonActEvent.ChangeToPopWindow, PopWindowMode],
  [ButtonActEvent.ChangeToMiniGame, MiniGameMode],
] as const

/** Longer than any pause between two windows: a dialog leaves the screen before its answer counts. */
const framesWithoutWindow = 120

/**
 * Arranges the panels for the mode that the machine announces. A change cuts short what the last one still had to do,
 * so each brings about all that its mode needs, whatever the panels were doing.
 */
export class ModeReactions {
  current = NormalMode
  private previous?: SceneState
  private framesIdle = 0

  constructor(private readonly home: HomeSceneScript) {
    const { owner } = home
    for (const [event, mode] of announcements) owner.on(event, this, this.change, mode)
    owner.on(ButtonActEvent.RefreshSelect, this, this.switchSelectedBuilding)
    owner.on(ViewEvent.DISPOSE_ALL_WINDOW, this, this.leavePopWindowMode)
    clock.frameLoop(1, this, this.watchWindows)
  }

  private change(mode: SceneState): void {
    const { home, current: from } = this
    this.previous = from
    this.current = mode
    home.panels.stopAllActions()
    if (mode === PopWindowMode) Plat.instance.removeGameClubButton()
    if (home.inOthersHome) this.arrangeVisit()
    else this.arrangePark(from)
  }

  private arrangeVisit(): void {
    const { visit, miniGame } = this.home.panels
    put(visit, this.isStrolling)
    put(miniGame, this.current === MiniGameMode)
  }

  private arrangePark(from: SceneState): void {
    const { home, current: mode } = this
    const { selection, editButtons, topButtons } = home
    if (from === SelectedMode && mode !== MiniGameMode) home.widgets.row?.unselectBuilding()
    if (mode === NormalMode || mode === EditingMode) selection.needsInvitation = false
    if (from === EditingMode) editButtons.end()
    if (mode === EditingMode) editButtons.setConfirmShown(true)
    home.widgets.setKeeperListOpen(false)
    topButtons.updateMainPanel()
    this.arrangeTop()
    // After an edit the tools leave the right edge first.
    const columnsWait = from === EditingMode && mode === SelectedMode
    if (!columnsWait) this.arrangeColumns()
    const next = () => {
      if (columnsWait) this.arrangeColumns()
      this.showBottom(from === PopWindowMode)
    }
    const old = this.bottomOf(from)
    if (old) old.hide(next)
    else next()
  }

  /** Another item has been selected, or the selected one has changed. */
  private switchSelectedBuilding(): void {
    const { panels, selection } = this.home
    if (selection.isEmpty) return
    panels.stopAllActions()
    this.arrangeTop()
    this.arrangeColumns()
    // Whatever was still to make way for the row has gone with the stop.
    panels.selection.hide(() => this.showBottom(false))
  }

  private arrangeTop(): void {
    const { panels, topButtons } = this.home
    if (this.isStrolling || this.current === EditingMode) panels.top.show(() => topButtons.checkWxAwardPanelVisible())
    else {
      topButtons.checkWxAwardPanelVisible(false)
      panels.top.hide()
    }
  }

  private arrangeColumns(): void {
    const { panels, owner } = this.home
    if (this.isStrolling) owner.raise(HomeSceneOperationEvent.GetFreeDinoAvailable)
    put(panels.task, this.isStrolling)
    put(panels.social, this.isStrolling)
  }

  /** Fills and shows the mode's own panel. A daily task's arrow comes when the player is back from the window of the tasks. */
  private showBottom(afterWindow: boolean): void {
    const { selection, editButtons, widgets } = this.home
    const { row } = widgets
    const hasRow = this.current === SelectedMode
    if (hasRow) row?.showSelectedBuildingButtons(selection.building, selection.land, selection.needsInvitation)
    if (this.current === EditingMode) editButtons.updateEditingButtons(true)
    this.bottomOf(this.current)?.show(() => {
      Plat.instance.addGameClubButton()
      if (!hasRow) return
      if (afterWindow) row?.addArrowAniOnButton(selection.dailyTaskTarget)
      row?.setSelectedBtnTouchable()
    })
  }

  private bottomOf(mode: SceneState): Showable | undefined {
    const { menu, selection, confirm, miniGame } = this.home.panels
    return { [NormalMode]: menu, [SelectedMode]: selection, [EditingMode]: confirm, [PopWindowMode]: undefined, [MiniGameMode]: miniGame }[
      mode
    ]
  }

  /** The player looks around the park, with or without a selection. */
  private get isStrolling(): boolean {
    return this.current === NormalMode || this.current === SelectedMode
  }

  /** Back to the mode before the windows, unless its selection has gone meanwhile. */
  private leavePopWindowMode(): void {
    const { building, land, isEmpty } = this.home.selection
    console.log('All windows closed. Mode before:', this.previous && SceneState[this.previous], 'Selected:', building?.realId ?? land?.id)
    if (this.current !== PopWindowMode) return
    const hasLostSelection = this.previous === SelectedMode && isEmpty
    this.home.owner.raise(hasLostSelection ? ButtonOperationEvent.BackToNormalStatus : ButtonOperationEvent.QuitPopWinMode)
  }

  /** Whoever closes the last window has to bring the panels back. If he hasn't, the developer is told, and the player gets them anyway. */
  private watchWindows(): void {
    this.framesIdle = this.current === PopWindowMode && !windows.getViewSize() ? this.framesIdle + 1 : 0
    if (this.framesIdle !== framesWithoutWindow) return
    console.warn('The home screen was left in the pop-up mode without a window.')
    this.leavePopWindowMode()
  }
}

function put(panel: Showable, isIn: boolean): void {
  if (isIn) panel.show()
  else panel.hide()
}

/*
 * Shows the buttons that fit the selected building or land slot and keeps their labels current
 * while time runs. `init` must come first, as it binds the panel's buttons; after that a selection
 * goes from `look` through `rowOf` to `layOut` and `draw`. The loop repeats the look and either
 * redraws the row or, when a new button is due, builds it again. A label can also refuse its
 * button, which then leaves the row and lets the others close up.
 */
import { clock } from '../../../engine'
import type { Button } from '../../../kit'
import { ConstForGame } from '../../../model/rules'
import { BuildingState, type BuildingVO, ButtonType, DailyTaskTarget, type ExpandLandVO, type Snapshot } from '../../../model/vo'
import { UI_HomeArrowAni, type UI_HomePanel_Selected_bottom } from '../../../ui/home'
import { ButtonVO } from './ButtonVO'
import { childOf } from './buttons'
import { type Label, labels } from './labels'
import { rowOf } from './row'
import { SelectedItem } from './SelectedItem'

/** The home screen: it answers with `setLeftTimeAndCoins` before the call returns. -1 stands for none. */
interface SnapshotSource {
  getLeftTimeAndCoinsForButtonManager(realId: number, slotId: number): void
}

/**
 * Counted in frames, so the end of a countdown may be noticed that much later.
 */
const refreshFrames = 120
const arrowAbove = 110

/** The button that does what a daily task asks for. */
const taskButtons: Partial<Record<DailyTaskTarget, ButtonType>> = {
  [DailyTaskTarget.expandOneLand]: ButtonType.EXPAND,
  [DailyTaskTarget.collectCoin]: ButtonType.COLLECTING_COIN,
  [DailyTaskTarget.dinosaurLayEgg]: ButtonType.UPGRADE_LAY_EGG,
  [DailyTaskTarget.dinosaurHatch]: ButtonType.UPGRADE_HAVE_BABY,
  [DailyTaskTarget.finishWithDiamond]: ButtonType.FINSIH_NOW,
  [DailyTaskTarget.lostCentre]: ButtonType.FINDER,
  [DailyTaskTarget.watchVideoAd]: ButtonType.ACC_BUILDING,
  [DailyTaskTarget.dinosaurLevelUp]: ButtonType.DINOSAUR_LEVEL_UP,
}

/** The row of buttons of the selected building or land slot: it lays them out and keeps them current. Taps are the home screen's. */
export class FunctionButtonManager {
  static readonly instance = new FunctionButtonManager()

  /** The row, from the right. */
  selectedButtons: readonly ButtonVO<ButtonType>[] = []
  /**
   * The panel's whole set, shown or not; empty before `init` and after disposal, which makes any
   * row empty.
   */
  private buttons: readonly ButtonVO<ButtonType>[] = []
  private panel?: UI_HomePanel_Selected_bottom
  private home?: SnapshotSource
  private building?: BuildingVO
  private land?: ExpandLandVO
  private needsInvitation = false
  /** What the row began with. */
  private offered: readonly ButtonType[] = []
  private snapshot: Snapshot = { leftTime: -1, expandLeftTime: -1, serverTime: 0 }
  private arrow?: UI_HomeArrowAni
  /**
   * Has to be a button of the current row; whatever takes that button away also removes the arrow.
   */
  private pointedAt?: ButtonVO

  init(panel: UI_HomePanel_Selected_bottom, home: SnapshotSource): void {
    this.panel = panel
    this.home = home
    // `Object.entries` lists whole-number keys in rising order, whatever their order in `childOf`.
    // So the number of its type decides a button's place in the row.
    this.buttons = Object.entries(childOf).map(([type, child]) => new ButtonVO(Number(type), panel[child]))
    for (const { button } of this.buttons) hide(button)
  }

  startLoop(): void {
    clock.frameLoop(refreshFrames, this, this.refresh)
  }

  stopLoop(): void {
    clock.clear(this, this.refresh)
  }

  disposeButtons(): void {
    this.stopLoop()
    // Called with nothing, it hides the row and takes the arrow off while the panel is still
    // known.
    this.showSelectedBuildingButtons()
    this.arrow?.dispose()
    this.buttons = []
    this.panel = this.home = this.arrow = undefined
  }

  /** With neither a building nor a slot, there is no row. */
  showSelectedBuildingButtons(building?: BuildingVO, land?: ExpandLandVO, needsInvitation = false): void {
    // Buttons are shared between selections, so the old ones must go before others are chosen. The
    // arrow goes as well, so `addArrowAniOnButton` has to be called after this.
    this.hideSelectedBuildingButtons()
    this.building = building
    this.land = building ? undefined : land
    const item = this.look()
    if (!item) return
    this.needsInvitation = needsInvitation
    // Stays as it is when buttons leave later. A button whose countdown has ended is therefore not
    // mistaken for a new one at the next refresh.
    this.offered = rowOf(item, needsInvitation)
    this.selectedButtons = this.buttons.filter(({ index }) => this.offered.includes(index))
    // Before `draw`, because drawing may drop a button, which lays out the rest once more.
    this.layOut()
    this.draw(item)
  }

  hideSelectedBuildingButtons(): void {
    for (const { button } of this.selectedButtons) hide(button)
    this.selectedButtons = []
    this.removeArrowAni()
  }

  /** Whether there is something to collect decides about that button. */
  setSelectedBtnTouchable(): void {
    for (const { index, button } of this.selectedButtons) if (index !== ButtonType.COLLECTING_COIN) button.enabled = true
  }

  /** The row stays as it is, to slide away. */
  unselectBuilding(): void {
    // With no building, and no land beside it, `look` finds nothing and the loop leaves the row
    // alone.
    this.building = undefined
  }

  refreshButtonsImmediately(realId: number): void {
    if (this.building?.realId === realId) this.refresh()
  }

  removeSelectedButtonById(type: ButtonType): void {
    const gone = this.inRow(type)
    if (!gone) return
    hide(gone.button)
    // Makes a new array instead of cutting the old one, which `draw` may still be walking through.
    this.selectedButtons = this.selectedButtons.filter((one) => one !== gone)
    if (gone === this.pointedAt) this.removeArrowAni()
    this.layOut()
  }

  setLeftTimeAndCoins(snapshot: Snapshot): void {
    this.snapshot = snapshot
  }

  /** Points at the button of a daily task, if the row has it. */
  addArrowAniOnButton(target: DailyTaskTarget): void {
    // A hatching dinosaur has a button of its own for finishing with diamonds, so the task must
    // point there.
    const hatches = target === DailyTaskTarget.finishWithDiamond && this.building?.state === BuildingState.hatching
    const wanted = this.inRow(hatches ? ButtonType.HATCHNOW : taskButtons[target])
    if (!wanted) return
    this.pointedAt = wanted
    this.arrow ??= Object.assign(UI_HomeArrowAni.createInstance(), { anchorX: 0.5, anchorY: 0.5, touchable: false })
    this.panel?.add(this.arrow)
    this.arrow.m_move.play()
    this.placeArrow()
  }

  removeArrowAni(): void {
    this.pointedAt = undefined
    this.arrow?.m_move.stop()
    this.arrow?.removeSelf()
  }

  private inRow(type?: ButtonType): ButtonVO | undefined {
    return this.selectedButtons.find(({ index }) => index === type)
  }

  /** The selected item as it is now. */
  private look(): SelectedItem | undefined {
    const { building, land } = this
    if (!building && !land) return
    // The answer arrives in `snapshot` during this call, so the next line already reads fresh
    // times.
    this.home?.getLeftTimeAndCoinsForButtonManager(building?.realId ?? -1, land?.id ?? -1)
    return new SelectedItem(this.snapshot, building, land)
  }

  /** What has ended by itself can have left other buttons than before. */
  private refresh(): void {
    const item = this.look()
    if (!item) return
    // Only additions call for a new row; buttons that are no longer due are left to `draw`.
    const offersMore = rowOf(item, this.needsInvitation).some((type) => !this.offered.includes(type))
    if (offersMore) this.showSelectedBuildingButtons(this.building, this.land, this.needsInvitation)
    else this.draw(item)
  }

  private draw(item: SelectedItem): void {
    for (const { index, button } of this.selectedButtons) {
      const label = labels[index] as Label<Button> | undefined
      // Only a plain `false` removes the button. One without a label, or whose label returns
      // nothing, stays.
      if (label?.(button, item) === false) this.removeSelectedButtonById(index)
    }
  }

  private layOut(): void {
    if (!this.panel) return
    const { width, height } = this.panel
    const { Size_button_width: size, Distance_button_H: gap } = ConstForGame
    for (const [i, { button }] of this.selectedButtons.entries()) {
      // Must come before `visible` is set: only a button that was hidden gets a new time, not one
      // that merely moves up.
      if (!button.visible) button.node.cameAt = clock.time
      button.visible = button.touchable = true
      // Counts from the right edge to the button's middle, so each further place lies `gap + size`
      // to the left.
      button.move(width - (i + 1) * gap - i * size - size / 2, height / 2)
    }
    this.placeArrow()
  }

  private placeArrow(): void {
    const button = this.pointedAt?.button
    if (button) this.arrow?.move(button.x, button.y - arrowAbove)
  }
}

function hide(button: Button): void {
  // The grey has to go too, or the button would still wear it for the next selection.
  button.visible = button.greyed = false
  button.transition('scaleBtn')?.stop()
}

import { text } from '../../../core/text'
import { getStringLength } from '../../../core/Utils'
import { clock, EngineEvent, type Point, type Rect, stage } from '../../../engine'
import { Component, HoleMask, type UiObject } from '../../../kit'
import type { GuideVO } from '../../../model/config'
import { UI_GuideArrow, UI_GuideMask, UI_GuildeDialog } from '../../../ui'

type Distances = GuideVO['dialog']

/** The arrow's turn by `arrowDir`: up, right, down, left. */
const turns = [0, -180, -90, 0, 90]
const holeCorner = 20
const skipHold = 1000

/** The arena's longer texts get a wider panel and smaller letters. */
const usualPanel = { width: 365, font: 24 }
const widePanels = [
  { above: 80, width: 550, font: 20 },
  { above: 40, width: 510, font: 22 },
]

/** What one run of the tutorial shows: the dialog, the arrow, and the mask with its skip button. */
export class GuideDisplay {
  private readonly dialog = UI_GuildeDialog.createInstance()
  private readonly mask = UI_GuideMask.createInstance()
  private readonly dark = new HoleMask()
  private arrow?: UI_GuideArrow
  /** Where the arrow stands, in its target's own pixels. */
  private arrowPlace: Point = { x: 0, y: 0 }
  private dialogPlace: Distances = [0, 0, 0, 0]
  private pressedAt = 0

  constructor(
    private readonly root: Component,
    private readonly skip: () => void,
  ) {
    this.mask.m_n0.node.add(this.dark.node)
    this.mask.m_skipBtn.on(EngineEvent.down, this, this.startHold)
    stage.on(EngineEvent.up, this, this.endHold)
    this.dialog.on(EngineEvent.resized, this, this.placeDialog)
  }

  dispose(): void {
    this.hideArrow()
    this.hideMask()
    clock.clearAll(this)
    stage.offAll(this)
    this.dialog.dispose()
    this.mask.dispose()
  }

  /** Everything is covered. */
  get isDark(): boolean {
    return this.mask.parent !== undefined && this.mask.m_hole.width === 1
  }

  showDialog({ title, content, dialog }: GuideVO, mayWiden: boolean): void {
    const panel = this.dialog.m_contentPanel
    const words = text(content)
    const { width, font } = widePanels.find(({ above }) => mayWiden && getStringLength(words) > above) ?? usualPanel
    panel.width = width
    panel.m_contentText.fontSize = font
    panel.m_titileText.text = text(title)
    panel.m_contentText.text = words
    this.dialogPlace = dialog
    this.placeDialog()
    this.root.add(this.dialog)
  }

  hideDialog(): void {
    this.dialog.removeSelf()
  }

  /** The arrow goes with its target. Where that has a hole, the arrow lies on the mask and follows from there, or it would be dark, too. */
  showArrow(target: UiObject, { arrowDir, arrow: place }: GuideVO, hasHole: boolean): void {
    this.hideArrow()
    if (!arrowDir) return
    const arrow = UI_GuideArrow.createInstance()
    arrow.touchable = false
    arrow.rotation = turns[arrowDir]
    this.place(arrow, place)
    this.arrowPlace = { x: arrow.x, y: arrow.y }
    const holder = hasHole ? this.mask : target
    holder.node.add(arrow.node)
    arrow.m_t0.playLoop()
    this.arrow = arrow
  }

  hideArrow(): void {
    this.arrow?.dispose()
    this.arrow = undefined
  }

  /** Covers everything. */
  resetMask(): void {
    clock.clear(this, this.follow)
    this.closeHole()
    this.showMask()
  }

  /** With the hole where it was last. The dialog stays bright. */
  showMask(): void {
    const { root, mask, dialog } = this
    root.add(mask.resize(root.width, root.height))
    if (dialog.parent) root.add(dialog)
  }

  /**
   * The hole stays on its target while that slides or the screen changes.
   * Only taps get through, unless the target is to be dragged: a swipe would take it out of reach, with the list or the map that it is on.
   */
  showMaskByTarget(target: UiObject, isDragged = false): void {
    this.follow(target)
    clock.frameLoop(1, this, this.follow, target)
    stage.touches.onlyTaps = !isDragged
    this.showMask()
  }

  hideMask(): void {
    clock.clear(this, this.follow)
    stage.touches.onlyTaps = false
    this.mask.removeSelf()
  }

  private follow(target: UiObject): void {
    const hole = this.mask.m_hole
    // Where a hidden button stands, another may be seen.
    if (!target.node.onStage || !target.node.line().every(({ visible }) => visible)) {
      this.closeHole()
      return
    }
    const { x, y, width, height } = around(cornersOf(target).map((corner) => target.toStage(corner.x, corner.y)))
    const isSame = hole.x === x && hole.y === y && hole.width === width && hole.height === height
    if (!isSame) this.dark.cut({ x, y, width, height }, holeCorner)
    hole.move(x, y).resize(width, height)
    const { arrow, arrowPlace } = this
    if (!arrow) return
    const middle = target.toStage(arrowPlace.x + arrow.width / 2, arrowPlace.y + arrow.height / 2)
    arrow.move(middle.x - arrow.width / 2, middle.y - arrow.height / 2).visible = true
  }

  private closeHole(): void {
    this.mask.m_hole.resize(1, 1)
    this.dark.cut()
    if (this.arrow?.parent === this.mask) this.arrow.visible = false
  }

  private placeDialog(): void {
    this.place(this.dialog, this.dialogPlace)
  }

  private place(object: UiObject, [left, top, right, bottom]: Distances): void {
    const { width, height } = this.root
    object.move(right ? width - object.width - right : left || object.x, bottom ? height - object.height - bottom : top || object.y)
  }

  private startHold(): void {
    this.pressedAt = clock.now
    clock.frameLoop(4, this, this.checkHold)
  }

  private endHold(): void {
    clock.clear(this, this.checkHold)
  }

  private checkHold(): void {
    if (clock.now - this.pressedAt > skipHold) this.skip()
  }
}

/** Items of the map stand around their origin: their outline tells where they are. */
function cornersOf(target: UiObject): Point[] {
  const outline = (target instanceof Component && target.layout.touch) || [
    [0, 0],
    [target.width, target.height],
  ]
  return outline.map(([x, y]) => ({ x, y }))
}

function around(points: Point[]): Rect {
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
  const [x, y] = [Math.min(...xs), Math.min(...ys)]
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y }
}

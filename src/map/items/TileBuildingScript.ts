import { cellAt, type Field, hits, type Point, rect, stage } from '../../engine'
import type { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { BuildingType } from '../../model/rules'
import { GestureType } from '../gestures/Gesture'
import { GestureManager } from '../gestures/GestureManager'
import type { PanStep } from '../gestures/Pan'
import type { TapEnd } from '../gestures/Tap'
import { MapGridManager } from '../MapGridManager'
import { TileBuildingTipType } from '../tips/TileBuildingTipType'
import { TipsManager } from '../tips/TipsManager'
import { ItemDrag } from './ItemDrag'
import { type Marks, showMarks } from './looks'
import { MapBuildingTouchAssist } from './MapBuildingTouchAssist'
import { type MapHistoryVO, nextStamp } from './MapHistoryVO'
import { TileEvent } from './TileEvent'
import { TileStructureScript } from './TileStructureScript'

export type { BuildingUI } from './looks'

/** What is being moved floats above everything. */
const editDepth = 99999
/** Tips that a visitor sees, too. */
const publicTips = [TileBuildingTipType.FeedMG, TileBuildingTipType.DinoGift, TileBuildingTipType.Collect]

/** How far roofs, necks and tails reach beyond the footprint at most. */
const overhang = { beside: 120, above: 240, below: 40 }
const extentOf = (size: number) =>
  rect(
    -48 * size - overhang.beside,
    48 - 48 * size - overhang.above,
    96 * size + 2 * overhang.beside,
    48 * size + overhang.above + overhang.below,
  )

/** A path is flat: it is touched on its own cells alone, or it would take the taps of the path behind it. */
const groundOf =
  (size: number): Field =>
  (x, y) =>
    Object.values(cellAt({ x, y })).every((cell) => cell <= 0 && cell > -size)

/** The view of a building, decoration, shelter or land slot: it can be tapped, selected, moved and mirrored, and shows tips. */
export class TileBuildingScript extends TileStructureScript {
  /** Where it stood when its place was last accepted. */
  snapShot!: MapHistoryVO
  /** The stage point of the last tap on it. */
  touchData?: Point
  /** Where an item that is being placed comes from. */
  newBuildingFrom?: NewBuildingFrom
  private readonly marks: Marks = { isSelected: false, isEdited: false, isInConflict: false }
  private drag?: ItemDrag
  private hidesTips = false

  protected init(): void {
    const { owner, ui, vo } = this
    // The tutorial looks for items by their model.
    ui.name = String(vo.cfgId)
    if (vo.walkable) ui.hitArea = groundOf(vo.size)
    ui.m_buildComplete.opaque = true
    owner.extent = extentOf(vo.size)
    this.setDirection(vo.direction)
    this.reOrder()
    GestureManager.instance.bind(owner, GestureType.Tap)
    owner.on(GestureType.Tap, this, this.onTap).on(GestureType.Pan, this, this.onPan)
    this.doSnapshot()
  }

  override onDisable(): void {
    for (const type of [GestureType.Tap, GestureType.Pan]) GestureManager.instance.unbind(this.owner, type)
    super.onDisable()
  }

  // Looks

  get selectMode(): boolean {
    return this.marks.isSelected
  }
  set selectMode(isSelected: boolean) {
    this.mark({ isSelected })
  }

  get conflictMode(): boolean {
    return this.marks.isInConflict
  }
  set conflictMode(isInConflict: boolean) {
    this.mark({ isInConflict })
  }

  /** On, it follows the finger. Switching it off takes every mark away. */
  get editMode(): boolean {
    return this.marks.isEdited
  }
  set editMode(isEdited: boolean) {
    if (isEdited !== this.editMode) this.allowDrag(isEdited)
    this.mark(isEdited ? { isEdited } : { isEdited, isSelected: false, isInConflict: false })
    this.reOrder()
  }

  reOrder(): void {
    const { gridX, gridY, size, type, walkable } = this.vo
    const isSmall = size === 1 && type === BuildingType.decoration
    // A path lies below whoever walks on it.
    const behind = isSmall ? (walkable ? 11 : 1.9) : 2 * Math.sqrt(size)
    this.owner.depth = this.editMode ? editDepth : gridX + gridY - behind
  }

  // Place

  /** As near as the park's edges allow. */
  moveTo(x: number, y: number): void {
    const grid = MapGridManager.instance
    const { gridX, gridY } = grid.gridInBound(x, y, this.vo.size)
    Object.assign(this.vo, { gridX, gridY })
    grid.setGridPos(this.owner, gridX, gridY)
    this.reOrder()
    this.owner.raise(TileEvent.MOVE, this.createHistory())
  }

  rotate(): void {
    this.setDirection(this.vo.direction === 1 ? -1 : 1)
    this.owner.raise(TileEvent.ROTATE, this.createHistory())
  }

  doSnapshot(): void {
    this.snapShot = this.createHistory(nextStamp())
  }

  restore(): void {
    const { direction, gridX, gridY } = this.snapShot
    this.setDirection(direction)
    this.moveTo(gridX, gridY)
  }

  createHistory(timestamp = this.snapShot.timestamp): MapHistoryVO {
    const { realId, gridX, gridY, direction } = this.vo
    return { realId, gridX, gridY, direction, timestamp, script: this }
  }

  // Tips

  addTip(type: TileBuildingTipType): void {
    const { realId, gridX, gridY, size } = this.vo
    if (this.mayShow(type)) TipsManager.instance.addTips(realId, type, gridX, gridY, Math.sqrt(size))
    if (this.hidesTips) this.hideTips()
  }

  removeTip(type: TileBuildingTipType): void {
    if (this.mayShow(type)) TipsManager.instance.removeTipByRealId(this.vo.realId, type)
  }

  removeAllTips(): void {
    TipsManager.instance.removeAllTipsByRealId(this.vo.realId)
  }

  /** It has the tip, and shows it. */
  hasTip(type: TileBuildingTipType): boolean {
    return TipsManager.instance.isTipShow(this.vo.realId, type)
  }

  /** Above the cell on which it stands now. */
  showTips(): void {
    const { realId, gridX, gridY } = this.vo
    this.hidesTips = false
    TipsManager.instance.showTipByRealId(realId, gridX, gridY)
  }

  /** Also those that come until they are shown again. */
  hideTips(): void {
    this.hidesTips = true
    TipsManager.instance.hideTipByRealId(this.vo.realId)
  }

  // Touches

  tapHandler(_tap?: TapEnd): void {
    this.owner.raise(TileEvent.SELECT)
  }

  dispatchSelectConfirmEvent(): void {
    this.ui.raise(TileEvent.SELECT_CONFIRM)
  }

  private onTap(tap?: TapEnd): void {
    this.drag = undefined
    if (!tap) return
    const { x, y } = stage.touches
    const neighbour = this.neighbourAt(x, y)
    if (neighbour) {
      neighbour.onTap(tap)
      return
    }
    this.touchData = { x, y }
    this.tapHandler(tap)
  }

  /** While it is moved, it is held far beyond its own area. A mere tap out there is meant for what stands there. */
  private neighbourAt(x: number, y: number): TileBuildingScript | undefined {
    const { owner, ui, editMode } = this
    const own = owner.fromStage(x, y)
    if (!editMode || !ui.hitArea || hits(ui.hitArea, own.x, own.y)) return undefined
    owner.touchable = false
    const line = stage.pick(x, y)?.line() ?? []
    owner.touchable = true
    return line.flatMap((node) => node.script(TileBuildingScript) ?? [])[0]
  }

  private onPan(step?: PanStep): void {
    const cell = step?.data.length ? MapGridManager.instance.screenPosToGrid(stage.touches.x, stage.touches.y) : undefined
    if (!cell) {
      this.drag = undefined
      return
    }
    const finger = { x: cell.gridX, y: cell.gridY }
    const pivot = { x: this.vo.gridX, y: this.vo.gridY }
    this.drag ??= new ItemDrag(finger, pivot)
    const { x, y } = this.drag.follow(finger, pivot)
    this.moveTo(x, y)
  }

  private allowDrag(isAllowed: boolean): void {
    const { owner, ui } = this
    this.drag = undefined
    if (isAllowed) GestureManager.instance.bind(owner, GestureType.Pan, true)
    else GestureManager.instance.unbind(owner, GestureType.Pan)
    // It floats above the others, and is held wherever it or they are drawn.
    const areas = [ui.hitArea, this.vo.size > 2 ? undefined : MapBuildingTouchAssist.instance.assistHitArea]
    owner.hitArea = isAllowed ? (x, y) => areas.some((area) => area && hits(area, x, y)) : undefined
  }

  private mark(changes: Partial<Marks>): void {
    Object.assign(this.marks, changes)
    if (!this.ui.disposed) showMarks(this.ui, this.marks)
  }

  private mayShow(type: TileBuildingTipType): boolean {
    return this.vo.isMine || publicTips.includes(type)
  }
}

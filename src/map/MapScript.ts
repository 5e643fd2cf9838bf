import { ViewEvent } from '../core/ViewEvent'
import { Camera, clock, EngineEvent, ease, type Point, Script, stage, stopTweens, TileMap, type Touch, tween } from '../engine'
import { UI_MapBuildingTouchAssist } from '../ui'
import { GestureType } from './gestures/Gesture'
import { GestureManager } from './gestures/GestureManager'
import type { PanStep } from './gestures/Pan'
import type { ScaleStep } from './gestures/Scale'
import type { TapEnd } from './gestures/Tap'
import { MapBuildingTouchAssist } from './items/MapBuildingTouchAssist'
import type { TileBuildingScript } from './items/TileBuildingScript'
import { MapEvent } from './MapEvent'
import { MapGridManager } from './MapGridManager'
import { firstCell } from './search'

/** Looks at the land with which every park begins. */
const start: Point = { x: 1710, y: 2300 }
const scales = { smallest: 0.75, largest: 1.5 }
/** The last cells that may rest in the middle of the screen. */
const shore: Point = { x: 56, y: 58 }
/** Milliseconds. */
const glide = { x: 480, y: 500 }
const tipTouch = 60
/** All tips rise and sink together, which moves one object only. */
const floating = { height: 3, period: 1800 }

const centre = (): Point => ({ x: stage.width / 2, y: stage.height / 2 })

/** The island with the park on it, in a window that the player moves and zooms. */
export class MapScript extends Script {
  /** A tip has just been tapped, and the same touch means nothing to the map. */
  isTouchIcon = false
  private isEditing = false
  private isAutoPanning = false
  private isTouchPanning = false
  private readonly buildings = new Set<TileBuildingScript>()
  /** Once both maps have come. */
  private shown?: { island: TileMap; world: TileMap; camera: Camera }

  override onEnable(): void {
    const { owner } = this
    owner.width = stage.width
    owner.height = stage.height
    owner.hitArea = () => true
    // Tips come and go, and coins that lay behind others are collected as fast as one taps. None of it costs anything.
    owner.meaning = 'park'
    owner.on(EngineEvent.resized, this, this.followStage)
    this.load('res/maps/bg_map.json', (island) => this.load('res/maps/world_map.json', (world) => this.open(island, world)))
  }

  override onUpdate(): void {
    if (this.isAutoPanning) this.refreshMaps()
    const tips = this.shown?.world.layers[1]
    if (tips) tips.y = floating.height * Math.sin((2 * Math.PI * clock.time) / floating.period)
  }

  override onDisable(): void {
    const { owner, shown } = this
    for (const type of Object.values(GestureType)) GestureManager.instance.unbind(owner, type)
    owner.offAll(this)
    clock.clearAll(this)
    if (shown) stopTweens(shown.camera)
    this.shown = undefined
    this.buildings.clear()
    for (const map of [...owner.children]) map.destroy()
    MapBuildingTouchAssist.instance.reset()
    owner.raise(ViewEvent.DISPOSE)
    clock.once(0, owner, owner.destroy)
  }

  /** Items are being placed or moved. All tips are hidden for that, also new ones, and come back when it ends. */
  get editMode(): boolean {
    return this.isEditing
  }
  set editMode(isEditing: boolean) {
    this.isEditing = isEditing
    if (!isEditing) for (const building of this.buildings) building.showTips()
  }

  addBuilding(building: TileBuildingScript): void {
    this.buildings.add(building)
  }

  removeBuilding(building: TileBuildingScript): void {
    this.buildings.delete(building)
    building.removeAllTips()
    building.owner.destroy()
  }

  setTouchIcon(): void {
    this.isTouchIcon = true
    clock.once(tipTouch, this, this.endTouchIcon)
  }

  /** Glides on by some pixels of the stage; the player can't interfere meanwhile. */
  autoPan(offset: Point): void {
    const camera = this.shown?.camera
    if (!camera) return
    stopTweens(camera)
    this.isAutoPanning = true
    tween(camera, { x: camera.x + offset.x }, glide.x)
    tween(camera, { y: camera.y + offset.y }, glide.y, ease.linear, () => {
      this.isAutoPanning = false
      this.refreshMaps()
    })
  }

  /** Brings the top vertex of a cell into the middle of the screen. */
  glideTo(gridX: number, gridY: number): void {
    const [cell, middle] = [MapGridManager.instance.gridPosToSceen(gridX, gridY), centre()]
    this.autoPan({ x: cell.x - middle.x, y: cell.y - middle.y })
  }

  /** Shows what the camera looks at, and hides what it doesn't. */
  refreshMaps(): void {
    if (!this.shown) return
    const { island, world, camera } = this.shown
    island.follow(camera)
    world.follow(camera)
  }

  private load(address: string, done: (map: TileMap) => void): void {
    TileMap.load(address, (map) => (this.enabled ? done(this.owner.add(map)) : map.destroy()))
  }

  private open(island: TileMap, world: TileMap): void {
    const { owner } = this
    this.shown = { island, world, camera: Object.assign(new Camera(stage, island), start) }
    this.refreshMaps()
    const assist = UI_MapBuildingTouchAssist.createInstance()
    MapBuildingTouchAssist.instance.assistHitArea = assist.hitArea
    assist.dispose()
    MapGridManager.instance.map = world
    owner.raise(MapEvent.LOAD_ALL_ITEMS)

    for (const type of Object.values(GestureType)) GestureManager.instance.bind(owner, type)
    owner.on(GestureType.Pan, this, this.pan).on(GestureType.Scale, this, this.zoom).on(GestureType.Tap, this, this.tap)
    // Not on the stage: a wheel that scrolls a window's list leaves the park behind it alone.
    owner.on(EngineEvent.wheel, this, this.wheel)
  }

  /** What was in the middle of the screen stays there. */
  private followStage(higher: number): void {
    this.shown?.camera.pan(0, -higher / 2)
    this.refreshMaps()
  }

  private pan(step?: PanStep): void {
    if (this.isTouchIcon || this.isAutoPanning) return
    const change = step?.data[0]?.change
    if (change) {
      this.isTouchPanning = true
      this.shown?.camera.pan(-change.x, -change.y)
      this.refreshMaps()
    } else if (!step && this.isTouchPanning) {
      this.isTouchPanning = false
      this.glideBack()
    }
  }

  /** From the sea and the border forest to the nearest cell of the park. */
  private glideBack(): void {
    const { x, y } = centre()
    const cell = MapGridManager.instance.screenPosToGrid(x, y)
    if (!cell) return
    const { gridX, gridY } = cell
    const isInside = gridX >= firstCell && gridY >= firstCell && gridX < shore.x && gridY < shore.y
    const held = (value: number, last: number) => Math.min(last, Math.max(firstCell, value))
    if (!isInside) this.glideTo(held(gridX, shore.x), held(gridY, shore.y))
  }

  private wheel({ x, y, delta }: Touch): void {
    this.zoom({ center: { x, y }, change: delta })
  }

  private zoom(step?: Pick<ScaleStep, 'center' | 'change'>): void {
    const camera = this.shown?.camera
    if (!step || !camera || this.isAutoPanning) return
    const scale = camera.scale + (2 * step.change) / stage.height
    if (scale < scales.smallest || scale > scales.largest) return
    camera.zoom(scale, step.center.x, step.center.y)
    this.refreshMaps()
  }

  private tap(tap?: TapEnd): void {
    if (tap && !this.isTouchIcon && !this.isAutoPanning) this.owner.raise(MapEvent.ON_TAP)
  }

  private endTouchIcon(): void {
    this.isTouchIcon = false
  }
}

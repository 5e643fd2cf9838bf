import { Container, Graphics, Matrix, Point as PixiPoint } from 'pixi.js'
import { clock, guarded } from './clock'
import { Emitter, EngineEvent } from './events'
import { type Field, hits, isInside, type Point, type Rect } from './geometry'
import type { Script } from './script'
import { holdTweens, stopTweens } from './tween'

/** Whether a point belongs to a node itself, not to what it holds. */
export type Claim = (node: Node, x: number, y: number) => boolean
export const isInHitArea: Claim = ({ hitArea }, x, y) => hitArea !== undefined && hits(hitArea, x, y)

const owners = new WeakMap<Container, Node>()
/** Takes what is still set on destroyed objects. */
const nowhere = new Container()
const spot = new PixiPoint()
/** What PixiJS notes of an object that it has drawn last time. */
const drawnStatus = 0b111

/** Scripts with something to do in every frame. */
const busy = new Set<Script>()
const update = (script: Script) => script.onUpdate?.()
clock.everyFrame(() => {
  for (const script of busy) guarded(update, script)
})

/** A display object: a place on the stage that holds others, has scripts, and raises events of its own. */
export class Node extends Emitter {
  name = ''
  /** What it and all below it can be touched by; off, touches go to what lies behind. */
  touchable = true
  /** Off, it takes touches but neither it nor what it holds answers them. */
  enabled = true
  /** Where it can be touched itself; without one only its children can be. */
  hitArea?: Field
  private deed?: unknown
  private about?: unknown
  /** When its meaning or its subject has last changed, in `clock.time`. */
  changedAt = Number.NEGATIVE_INFINITY
  /** When it has last begun to come into view, in `clock.time`. For what comes and goes: for a moment it takes no tap. */
  cameAt = Number.NEGATIVE_INFINITY
  /** Since when it stands in view. That it is shown or added is noted here; whoever moves it to its place tells when it is there. */
  standsSince = Number.NEGATIVE_INFINITY
  private leftAt = Number.NEGATIVE_INFINITY
  /** A tap on it, or on what it holds, spends something, gives something up, or can't be undone: it must have been seen. */
  isFinal?: boolean
  /** Px by which it is drawn beside its place, while it swings about that or slides there. Points and touches go by the place. */
  swing?: Point
  /** The object of the interface that it belongs to; it hears of its end, also when that comes with the end of what holds it. */
  ui?: { name: string; hearEndOf(node: Node): void }
  /** It hangs below the stage, so its scripts are enabled. */
  onStage = false
  destroyed = false
  parent: Node | null = null
  /** In the order in which they were added. */
  readonly children: Node[] = []
  private readonly scripts: Script[] = []
  private wide = 0
  private high = 0
  private cut?: Rect

  /** `view` is what PixiJS draws; only the engine and the kit use it. */
  constructor(public view: Container = new Container()) {
    super()
    owners.set(view, this)
  }

  get x() {
    return this.view.x
  }
  set x(value: number) {
    this.view.x = value
  }
  get y() {
    return this.view.y
  }
  set y(value: number) {
    this.view.y = value
  }
  /** Negative scales mirror. */
  get scaleX() {
    return this.view.scale.x
  }
  set scaleX(value: number) {
    this.view.scale.x = value
  }
  get scaleY() {
    return this.view.scale.y
  }
  set scaleY(value: number) {
    this.view.scale.y = value
  }
  /** The own point that stands at x and y, and about which it is scaled and turned. */
  get pivotX() {
    return this.view.pivot.x
  }
  set pivotX(value: number) {
    this.view.pivot.x = value
  }
  get pivotY() {
    return this.view.pivot.y
  }
  set pivotY(value: number) {
    this.view.pivot.y = value
  }
  /** Degrees. */
  get rotation() {
    return this.view.angle
  }
  set rotation(value: number) {
    this.view.angle = value
  }
  get alpha() {
    return this.view.alpha
  }
  set alpha(value: number) {
    this.view.alpha = value
  }
  get visible() {
    return this.view.visible
  }
  set visible(value: boolean) {
    if (value !== this.view.visible) this.noteView(value)
    this.view.visible = value
  }
  /**
   * What a tap on it, or on what it holds, does. Only for what stays while that changes, and for several objects that take turns: for a
   * moment it takes no tap then, and a quick second one on the same spot never counts for something else.
   */
  get meaning() {
    return this.deed
  }
  set meaning(value: unknown) {
    if (value !== this.deed) this.changedAt = clock.time
    this.deed = value
  }
  /**
   * Which of several alike a tap is for, as in a list, or which step of many. Only for what stays while that changes: for a moment the
   * next one takes no tap, and a quick second one on the same spot only when the player can have seen it.
   */
  get subject() {
    return this.about
  }
  set subject(value: unknown) {
    if (value !== this.about) this.changedAt = clock.time
    this.about = value
  }
  /** Neither it nor anything that holds it is hidden. What has just been hidden may count as shown until the next drawing. */
  get isShown(): boolean {
    // Asking every parent of every figure would cost more than moving them all.
    if (this.view.globalDisplayStatus === drawnStatus) return true
    for (let view: Container | null = this.view; view; view = view.parent) if (!view.visible) return false
    return true
  }
  get width() {
    return this.wide
  }
  set width(value: number) {
    this.wide = value
  }
  get height() {
    return this.high
  }
  set height(value: number) {
    this.high = value
  }
  /** Where it stands among its siblings: larger is drawn above, equal keeps the order of adding. Setting it costs a new order, so don't in every frame. */
  get depth() {
    return this.view.zIndex
  }
  set depth(value: number) {
    if (this.view.zIndex !== value) this.view.zIndex = value
  }

  move(x: number, y: number): this {
    this.view.position.set(x, y)
    return this
  }

  scale(x: number, y = x): this {
    this.view.scale.set(x, y)
    return this
  }

  /** What leaves this field is cut off and can't be touched. */
  get clip(): Rect | undefined {
    return this.cut
  }
  set clip(field: Rect | undefined) {
    this.cut = field
    const old = this.view.mask
    this.view.mask = null
    if (old instanceof Container) old.destroy()
    if (field) this.view.mask = this.view.addChild(new Graphics().rect(field.x, field.y, field.width, field.height).fill('#ffffff'))
  }

  /** For something that often changes its make-up: that no longer has the rest of the screen put together anew. It costs a draw call. */
  drawApart(): this {
    this.view.isRenderGroup = true
    return this
  }

  get count() {
    return this.children.length
  }

  childAt(index: number): Node | undefined {
    return this.children[index]
  }

  add<T extends Node>(child: T): T {
    return this.addAt(child, child.parent === this ? this.count - 1 : this.count)
  }

  /** Adding what is already here only changes its place. */
  addAt<T extends Node>(child: T, index: number): T {
    if (this.destroyed || child.destroyed) return child
    const isNew = child.parent !== this
    if (isNew) child.removeSelf()
    else this.children.splice(this.children.indexOf(child), 1)
    const place = Math.max(0, Math.min(index, this.count))
    const next = this.children[place]
    this.children.splice(place, 0, child)
    // What PixiJS draws can lie in another order, and between things that aren't objects of their own.
    if (!isNew) this.view.removeChild(child.view)
    if (next) this.view.addChildAt(child.view, this.view.getChildIndex(next.view))
    else this.view.addChild(child.view)
    if (child.depth) Object.assign(this.view, { sortableChildren: true, sortDirty: true })
    child.parent = this
    if (isNew) child.noteView(true)
    if (isNew && this.onStage) child.enter()
    return child
  }

  /** Takes a child off without destroying it. */
  remove(child: Node): void {
    if (child.parent !== this) return
    child.leave()
    // Whatever it did on leaving may have moved it.
    if (child.parent !== this) return
    this.children.splice(this.children.indexOf(child), 1)
    this.view.removeChild(child.view)
    child.parent = null
    child.noteView(false)
  }

  removeSelf(): void {
    this.parent?.remove(this)
  }

  removeAll(): void {
    for (const child of [...this.children]) this.remove(child)
  }

  /** Ends it and all that it holds. Its scripts are disabled before its listeners go; a second call does nothing. */
  destroy(): void {
    if (this.destroyed) return
    this.removeSelf()
    if (this.destroyed) return
    this.leave()
    this.destroyed = true
    this.ui?.hearEndOf(this)
    for (const child of [...this.children]) child.destroy()
    for (const script of this.scripts.splice(0)) script.onDestroy?.()
    this.offAll()
    clock.clearAll(this)
    stopTweens(this)
    const { view } = this
    this.view = nowhere
    view.destroy({ children: true })
  }

  /** Hangs a script on it; on the stage the script is enabled before this returns. */
  attach<T extends Script>(kind: new () => T): T {
    const script = new kind()
    script.owner = this
    this.scripts.push(script)
    script.onAwake?.()
    if (this.onStage) enable(script)
    return script
  }

  /** Its script of some class. */
  script<T extends Script>(kind: abstract new (...args: never[]) => T): T | undefined {
    return this.scripts.find((one): one is T => one instanceof kind)
  }

  detach(script: Script): void {
    const index = this.scripts.indexOf(script)
    if (index < 0) return
    this.scripts.splice(index, 1)
    disable(script)
    script.onDestroy?.()
  }

  /** A point of its own, as seen on the stage. */
  toStage(x = 0, y = 0): Point {
    spot.set(x, y)
    for (let node: Node | null = this; node?.parent; node = node.parent) node.matrix().apply(spot, spot)
    return { x: spot.x, y: spot.y }
  }

  /** A point of the stage, as seen from it. */
  fromStage(x: number, y: number): Point {
    const { x: left, y: top } = this.parent ? this.parent.fromStage(x, y) : { x, y }
    return this.parent ? this.fromParent(left, top) : { x, y }
  }

  /** The topmost thing under a point of its parent that can be touched. */
  pick(x: number, y: number, claims = isInHitArea): Node | undefined {
    if (!this.visible || !this.touchable || this.destroyed) return undefined
    const own = this.fromParent(x, y)
    if (this.cut && !isInside(this.cut, own.x, own.y)) return undefined
    if (this.view.sortableChildren) this.view.sortChildren()
    const drawn = this.view.children
    for (let i = drawn.length - 1; i >= 0; i--) {
      const found = owners.get(drawn[i])?.pick(own.x, own.y, claims)
      if (found) return found
    }
    return claims(this, own.x, own.y) ? this : undefined
  }

  /** It and all that hold it, up to the stage. */
  line(): Node[] {
    return [this, ...(this.parent?.line() ?? [])]
  }

  /** Time stands still for the scripts' updates and the tweens of all that it holds now, until the returned function is called. */
  protected rest(): () => void {
    const isInside = (one: object) => one instanceof Node && one.line().includes(this)
    const scripts = [...busy].filter(({ owner }) => isInside(owner))
    for (const script of scripts) busy.delete(script)
    const release = holdTweens(isInside)
    return () => {
      for (const script of scripts) if (script.enabled) busy.add(script)
      release()
    }
  }

  protected enter(): void {
    this.onStage = true
    for (const script of [...this.scripts]) if (this.onStage) enable(script)
    for (const child of [...this.children]) if (this.onStage && child.parent === this && !child.onStage) child.enter()
  }

  /** Into view or out of it. What is only drawn anew, within a frame, has been in view all along. */
  private noteView(isIn: boolean): void {
    if (!isIn) this.leftAt = clock.time
    else if (this.leftAt !== clock.time) this.standsSince = clock.time
  }

  private leave(): void {
    if (!this.onStage) return
    this.onStage = false
    for (const script of [...this.scripts]) disable(script)
    for (const child of [...this.children]) child.leave()
    this.raise(EngineEvent.removed)
  }

  private fromParent(x: number, y: number): Point {
    spot.set(x, y)
    this.matrix().applyInverse(spot, spot)
    return { x: spot.x, y: spot.y }
  }

  private matrix(): Matrix {
    this.view.updateLocalTransform()
    const drawn = this.view.localTransform ?? Matrix.IDENTITY
    return this.swing ? drawn.clone().translate(-this.swing.x, -this.swing.y) : drawn
  }
}

function enable(script: Script): void {
  if (script.enabled) return
  script.enabled = true
  if (script.onUpdate) busy.add(script)
  script.onEnable?.()
}

function disable(script: Script): void {
  if (!script.enabled) return
  script.enabled = false
  busy.delete(script)
  script.onDisable?.()
}

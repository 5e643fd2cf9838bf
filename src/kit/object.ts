import {
  type Answer,
  type AnyEvent,
  EngineEvent,
  type EventName,
  event,
  type Handler,
  Node,
  type Point,
  type Rect,
  setGrey,
  type Touch,
} from '../engine'
import { Drag } from './drag'

/** Names of the kit's own events, besides those of the engine. */
export const KitEvent = {
  tap: EngineEvent.tap,
  /** The finger has begun to move a draggable object; handlers can still stop the drag. */
  dragStart: event<[Touch]>('kitDragStart'),
  dragMove: event<[Touch]>('kitDragMove'),
  dragEnd: event<[Touch]>('kitDragEnd'),
  /** A picture has arrived, or a size has changed. */
  loaded: event('kitLoaded'),
  sized: event('kitSized'),
  /** A controller shows another page, a bar or a text another value. */
  changed: event('kitChanged'),
  scrolled: event('kitScrolled'),
  rowTap: event<[row: UiObject, index: number]>('kitRowTap'),
  /** A link in a rich text was tapped. */
  link: event<[value: string]>('kitLink'),
  /** Of a text input: the player begins to write, writes, presses Enter, or has left it. */
  focus: event('kitFocus'),
  input: event('kitInput'),
  enter: event('kitEnter'),
  blur: event('kitBlur'),
}

const touches: readonly string[] = [EngineEvent.down, EngineEvent.up, EngineEvent.tap, EngineEvent.wheel]

/** What the object's own transitions add to where and how it stands. */
export interface Drift {
  x: number
  y: number
  scaleX: number
  scaleY: number
  turn: number
  alpha: number
}

/** Anything of the interface: a place on the screen with a size, whose position names its anchor point. */
export class UiObject {
  name = ''
  /** Whatever the game wants to remember here. */
  data: unknown
  /** How far beyond its edges it can be touched. */
  reach: readonly [number, number] = [0, 0]
  /** The size that it was declared or made with. */
  protected wide = 0
  protected high = 0
  private left = 0
  private top = 0
  private anchor: readonly [number, number] = [0, 0]
  private zoomX = 1
  private zoomY = 1
  private angle = 0
  private clarity = 1
  private shown = true
  private onPage = true
  private isHeldBack = false
  private isGreyed = false
  private isShifted = false
  private isScaled = false
  private tint = '#ffffff'
  private drift?: Drift
  private drag?: Drag

  constructor(readonly node: Node = new Node()) {
    node.ui = this
  }

  /** Where its anchor stands in its parent. */
  get x() {
    return this.left
  }
  set x(value: number) {
    this.left = value
    if (this.drift) this.drift.x = 0
    this.stand()
  }
  get y() {
    return this.top
  }
  set y(value: number) {
    this.top = value
    if (this.drift) this.drift.y = 0
    this.stand()
  }
  move(x: number, y: number): this {
    this.left = x
    this.top = y
    if (this.drift) this.drift.x = this.drift.y = 0
    this.stand()
    return this
  }

  /** The point that stands at x and y and keeps its place when the size or the scale changes: 0 left, 1 right. */
  get anchorX() {
    return this.anchor[0]
  }
  set anchorX(value: number) {
    this.anchor = [value, this.anchor[1]]
    this.stand()
  }
  /** 0 at the upper edge, 1 at the lower one. */
  get anchorY() {
    return this.anchor[1]
  }
  set anchorY(value: number) {
    this.anchor = [this.anchor[0], value]
    this.stand()
  }

  get width() {
    return this.wide
  }
  set width(value: number) {
    this.resize(value, this.high)
  }
  get height() {
    return this.high
  }
  set height(value: number) {
    this.resize(this.wide, value)
  }
  resize(width: number, height: number): this {
    if (width === this.wide && height === this.high) return this
    const [wide, high] = [this.wide, this.high]
    this.wide = width
    this.high = height
    this.sizeNode(width, height)
    this.stand()
    this.fill(width - wide, height - high)
    if (this.node.hears(KitEvent.sized)) this.node.raise(KitEvent.sized)
    return this
  }

  /** Negative scales mirror. */
  get scaleX() {
    return this.zoomX
  }
  set scaleX(value: number) {
    this.scale(value, this.zoomY)
  }
  get scaleY() {
    return this.zoomY
  }
  set scaleY(value: number) {
    this.scale(this.zoomX, value)
  }
  scale(x: number, y = x): this {
    this.zoomX = x
    this.zoomY = y
    this.stand()
    return this
  }

  /** Degrees around its middle. */
  get rotation() {
    return this.angle
  }
  set rotation(value: number) {
    this.angle = value
    this.stand()
  }

  get alpha() {
    return this.clarity
  }
  set alpha(value: number) {
    this.clarity = value
    this.node.alpha = value * (this.drift?.alpha ?? 1)
  }

  /** Its own wish; on a page of a controller where it doesn't belong it stays hidden all the same. */
  get visible() {
    return this.shown
  }
  set visible(value: boolean) {
    this.shown = value
    this.showNode()
  }
  /** Whether the pages of its component's controllers have it. */
  set isOnPage(value: boolean) {
    this.onPage = value
    this.showNode()
  }
  /** For whoever keeps it out of sight for a time, whatever its own wish and its page are meanwhile. */
  holdBack(isHeldBack: boolean): void {
    this.isHeldBack = isHeldBack
    this.showNode()
  }
  private showNode(): void {
    this.node.visible = this.shown && this.onPage && !this.isHeldBack
  }

  /** Off, touches go to what lies behind. */
  get touchable() {
    return this.node.touchable
  }
  set touchable(value: boolean) {
    this.node.touchable = value
  }
  /** Off, it is grey and deaf, but what lies behind gets nothing either. */
  get enabled() {
    return this.node.enabled
  }
  set enabled(value: boolean) {
    this.node.enabled = value
    this.showGrey()
  }
  /** It looks grey but still answers. */
  get greyed() {
    return this.isGreyed
  }
  set greyed(value: boolean) {
    this.isGreyed = value
    this.showGrey()
  }
  /** As `Node.meaning`. */
  get meaning() {
    return this.node.meaning
  }
  set meaning(value: unknown) {
    this.node.meaning = value
  }
  /** As `Node.subject`. */
  get subject() {
    return this.node.subject
  }
  set subject(value: unknown) {
    this.node.subject = value
  }
  /** Its pictures are multiplied with it; '#ffffff' leaves them as they are. */
  get colour() {
    return this.tint
  }
  set colour(value: string) {
    this.tint = value
    this.node.view.tint = value
  }

  /** Its whole field takes touches, not only the objects in it. */
  get opaque() {
    return this.node.hitArea !== undefined
  }
  set opaque(value: boolean) {
    if (value === this.opaque) return
    this.node.hitArea = value ? (x, y) => this.covers(x, y) : undefined
  }

  /** What holds it; nothing while it is off the screen. */
  get parent(): UiObject | undefined {
    return uiOf(this.node.parent)
  }
  removeSelf(): void {
    this.node.removeSelf()
  }

  get disposed() {
    return this.node.destroyed
  }
  /** Ends it and all that it holds. A second call does nothing. */
  dispose(): void {
    this.node.destroy()
  }
  /** Only for the engine. */
  hearEndOf(node: Node): void {
    if (node !== this.node) return
    this.drag?.stop()
    this.onDispose()
  }

  /** Taps come after the release, and only to what is enabled. */
  onTap<const Bound extends readonly unknown[]>(owner: object | null, method: Answer<[Touch], Bound>, ...bound: Bound): this {
    return this.on(EngineEvent.tap, owner, method, ...bound)
  }
  offTap(owner: object | null, method: Handler): this {
    return this.off(EngineEvent.tap, owner, method)
  }
  on<Args extends unknown[], const Bound extends readonly unknown[]>(
    name: AnyEvent<Args>,
    owner: object | null,
    method: Answer<Args, Bound>,
    ...bound: Bound
  ): this {
    if (touches.includes(name)) this.opaque ||= true
    this.node.on(name, owner, method, ...bound)
    return this
  }
  once<Args extends unknown[], const Bound extends readonly unknown[]>(
    name: AnyEvent<Args>,
    owner: object | null,
    method: Answer<Args, Bound>,
    ...bound: Bound
  ): this {
    if (touches.includes(name)) this.opaque ||= true
    this.node.once(name, owner, method, ...bound)
    return this
  }
  off(name: AnyEvent, owner: object | null, method: Handler): this {
    this.node.off(name, owner, method)
    return this
  }
  raise<Args extends unknown[]>(name: EventName<Args>, ...args: NoInfer<Args>): void {
    this.node.raise(name, ...args)
  }

  toStage(x = 0, y = 0): Point {
    return this.node.toStage(x, y)
  }
  fromStage(x: number, y: number): Point {
    return this.node.fromStage(x, y)
  }

  /** The finger can move it about. */
  get draggable() {
    return this.drag?.isOn ?? false
  }
  set draggable(value: boolean) {
    if (value || this.drag) this.dragging().isOn = value
  }
  /** Where its upper left corner can be dragged to, in stage pixels. */
  get dragBounds() {
    return this.drag?.bounds
  }
  set dragBounds(value: Rect | undefined) {
    this.dragging().bounds = value
  }
  /** It follows a finger from now on, also one that has pressed something else. */
  startDrag(touchId?: number): void {
    this.dragging().start(touchId)
  }
  stopDrag(): void {
    this.drag?.stop()
  }

  /** Only for its own transitions, which change it and then call `showDrift`. */
  get drifted(): Drift {
    this.drift ??= { x: 0, y: 0, scaleX: 1, scaleY: 1, turn: 0, alpha: 1 }
    return this.drift
  }
  showDrift(): void {
    this.stand()
    this.alpha = this.clarity
  }

  /** Sets all that a declaration says about its place at once. */
  place(x: number, y: number, anchor: readonly [number, number], width: number, height: number, scale = 1, turn = 0): void {
    this.left = x
    this.top = y
    this.anchor = anchor
    this.zoomX = this.zoomY = scale
    this.angle = turn
    if (width !== this.wide || height !== this.high) this.resize(width, height)
    else this.stand()
  }

  protected covers(x: number, y: number): boolean {
    const [beside, above] = this.reach
    return x >= -beside && y >= -above && x < this.width + beside && y < this.height + above
  }

  protected sizeNode(width: number, height: number): void {
    this.node.width = width
    this.node.height = height
  }
  /** Its size has changed by so much. */
  protected fill(_wider: number, _higher: number): void {}
  /** Its display object has left the stage and is about to go. */
  protected onDispose(): void {}

  protected stand(): void {
    const { node, drift, zoomX, zoomY, width, height } = this
    if (node.destroyed) return
    const { view } = node
    const [anchorX, anchorY] = this.anchor
    // PixiJS makes points of its own as soon as they are asked for, and most objects need none.
    if (anchorX || anchorY || this.isShifted) view.pivot.set(anchorX * width, anchorY * height)
    this.isShifted = anchorX !== 0 || anchorY !== 0
    const scaleX = zoomX * (drift?.scaleX ?? 1)
    const scaleY = zoomY * (drift?.scaleY ?? 1)
    if (scaleX !== 1 || scaleY !== 1 || this.isScaled) view.scale.set(scaleX, scaleY)
    this.isScaled = scaleX !== 1 || scaleY !== 1
    const turn = this.angle + (drift?.turn ?? 0)
    if (turn || drift) view.angle = turn
    else if (view.rotation) view.rotation = 0
    let x = this.left + (drift?.x ?? 0)
    let y = this.top + (drift?.y ?? 0)
    if (turn || drift) {
      // Turns and the own transitions leave the middle where it is, whatever the anchor.
      const [fromX, fromY] = [(0.5 - anchorX) * width, (0.5 - anchorY) * height]
      const [cos, sin] = [Math.cos(view.rotation), Math.sin(view.rotation)]
      x += fromX * zoomX - (cos * fromX * scaleX - sin * fromY * scaleY)
      y += fromY * zoomY - (sin * fromX * scaleX + cos * fromY * scaleY)
    }
    view.position.set(x, y)
  }

  private showGrey(): void {
    setGrey(this.node, this.isGreyed || !this.enabled)
  }

  private dragging(): Drag {
    this.drag ??= new Drag(this)
    return this.drag
  }
}

/** The interface object that a display object belongs to. */
export const uiOf = (node: Node | null | undefined): UiObject | undefined => node?.ui as UiObject | undefined

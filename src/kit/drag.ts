/*
 * Turns touches into movement of one object. A press remembers the finger and listens on the
 * stage; once that finger has gone farther than the slop, the object is held and further moves
 * place it. Code may also begin a hold itself, without a press. Release and switching off drop
 * both records together with the stage listeners.
 */
import { EngineEvent, type Point, type Rect, stage, type Touch } from '../engine'
import { KitEvent, type UiObject } from './object'
import { endTap } from './press'

/** A finger that moves less than this taps. */
export const slop = 10

/** Lets a finger move an object about. */
export class Drag {
  bounds?: Rect
  private switchedOn = false
  /** The finger that pressed it, and where. */
  private pressed?: { id: number; at: Point }
  /** The finger that it follows, and where it holds the object. */
  private held?: { id?: number; by: Point }

  constructor(private readonly object: UiObject) {}

  get isOn() {
    return this.switchedOn
  }
  set isOn(value: boolean) {
    if (value === this.switchedOn) return
    this.switchedOn = value
    if (value) this.object.on(EngineEvent.down, this, this.press)
    else {
      this.object.off(EngineEvent.down, this, this.press)
      this.stop()
    }
  }

  /** Without an id it follows whichever finger moves next. */
  start(id = this.pressed?.id): void {
    const { x, y } = stage.touches
    this.listen()
    const at = this.inParent(x, y)
    // Kept in the parent's coordinates, like the object's position: a finger at 40 on an object at
    // 10 holds it by 30, so moving on to 140 puts it at 110.
    this.held = { id, by: { x: at.x - this.object.x, y: at.y - this.object.y } }
    if (id !== undefined) endTap(id)
  }

  stop(): void {
    this.pressed = this.held = undefined
    stage.off(EngineEvent.move, this, this.follow).off(EngineEvent.up, this, this.release)
  }

  private listen(): void {
    stage.on(EngineEvent.move, this, this.follow).on(EngineEvent.up, this, this.release)
  }

  private press({ id, x, y }: Touch): void {
    this.pressed = { id, at: { x, y } }
    this.listen()
  }

  private follow(touch: Touch): void {
    const { pressed, held, object } = this
    if (!held && pressed?.id === touch.id && Math.hypot(touch.x - pressed.at.x, touch.y - pressed.at.y) > slop) {
      this.start(touch.id)
      object.raise(KitEvent.dragStart, touch)
      return
    }
    // A hold without an id takes the first finger that moves, and the next line binds it to that
    // one.
    if (!held || (held.id ?? touch.id) !== touch.id) return
    held.id = touch.id
    const at = this.inParent(touch.x, touch.y)
    object.move(at.x - held.by.x, at.y - held.by.y)
    if (this.bounds) this.keepWithin(this.bounds)
    object.raise(KitEvent.dragMove, touch)
  }

  private release(touch: Touch): void {
    // Has to be asked before stop, which clears the hold.
    const wasHeld = this.held && (this.held.id ?? touch.id) === touch.id
    if (!wasHeld && this.pressed?.id !== touch.id) return
    this.stop()
    if (wasHeld) this.object.raise(KitEvent.dragEnd, touch)
  }

  private inParent(x: number, y: number): Point {
    return this.object.node.parent?.fromStage(x, y) ?? { x, y }
  }

  private keepWithin({ x, y, width, height }: Rect): void {
    const { object } = this
    const corner = object.toStage()
    const low = object.toStage(object.width, object.height)
    // For an object larger than its bounds `to` falls below `from`; the inner max then keeps it at
    // the left or upper edge.
    const within = (value: number, from: number, to: number) => Math.max(from, Math.min(value, Math.max(from, to)))
    const wished = {
      x: within(corner.x, x, x + width - (low.x - corner.x)),
      y: within(corner.y, y, y + height - (low.y - corner.y)),
    }
    // Bounds are on the stage but the object moves in its parent, so both corners are converted
    // and their difference is applied.
    const [from, to] = [this.inParent(corner.x, corner.y), this.inParent(wished.x, wished.y)]
    object.move(object.x + to.x - from.x, object.y + to.y - from.y)
  }
}

import { Graphics } from 'pixi.js'
import { Node, type Rect } from '../engine'
import { UiObject } from './object'

/** It reaches so far to every side: beyond any screen. */
const far = 8000

/** Darkens the screen and swallows every touch, except in a hole with round corners. */
export class HoleMask extends UiObject {
  private readonly dark: Graphics
  private hole?: Rect
  private radius = 0

  constructor() {
    const dark = new Graphics()
    super(new Node(dark))
    this.dark = dark
    this.node.hitArea = (x, y) => !this.isInHole(x, y)
    this.cut()
  }

  /** Puts the hole somewhere else, in the mask's own pixels; without a place there is none. */
  cut(hole?: Rect, radius = 18): this {
    if (this.disposed) return this
    this.hole = hole
    this.radius = hole ? Math.min(radius, hole.width / 2, hole.height / 2) : 0
    const { dark } = this
    dark
      .clear()
      .rect(-far, -far, 2 * far, 2 * far)
      .fill({ color: '#2b1a0c', alpha: 0.55 })
    if (hole) dark.roundRect(hole.x, hole.y, hole.width, hole.height, this.radius).cut()
    return this
  }

  private isInHole(x: number, y: number): boolean {
    const { hole, radius } = this
    if (!hole) return false
    const beyond = (at: number, from: number, length: number) => Math.max(0, from + radius - at, at - (from + length - radius))
    return Math.hypot(beyond(x, hole.x, hole.width), beyond(y, hole.y, hole.height)) <= radius
  }
}

import { Graphics } from 'pixi.js'
import type { Rect } from '../engine'
import { UiObject } from './object'

/** It reaches so far to every side: beyond any screen. */
const far = 8000

/** Darkens the screen and swallows every touch, except in a hole with round corners. */
export class HoleMask extends UiObject {
  /** Keeps the dark out. A hole in its own shape would split it into triangles so thin that graphics cards get their colour wrong. */
  private readonly gap = new Graphics()
  private hole?: Rect
  private radius = 0

  constructor() {
    super()
    const dark = new Graphics().rect(-far, -far, 2 * far, 2 * far).fill({ color: '#2b1a0c', alpha: 0.55 })
    dark.setMask({ mask: this.gap, inverse: true })
    this.node.view.addChild(dark, this.gap)
    this.node.hitArea = (x, y) => !this.isInHole(x, y)
  }

  /** Puts the hole somewhere else, in the mask's own pixels; without a place there is none. */
  cut(hole?: Rect, radius = 18): this {
    if (this.disposed) return this
    this.hole = hole
    this.radius = hole ? Math.min(radius, hole.width / 2, hole.height / 2) : 0
    this.gap.clear()
    if (hole) this.gap.roundRect(hole.x, hole.y, hole.width, hole.height, this.radius).fill('#ffffff')
    return this
  }

  private isInHole(x: number, y: number): boolean {
    const { hole, radius } = this
    if (!hole) return false
    const beyond = (at: number, from: number, length: number) => Math.max(0, from + radius - at, at - (from + length - radius))
    return Math.hypot(beyond(x, hole.x, hole.width), beyond(y, hole.y, hole.height)) <= radius
  }
}

import { Graphics } from 'pixi.js'
import { Node } from './node'

/** Filled rectangles. It is as large as what was drawn, until its size is set. */
export class Shape extends Node {
  private readonly drawn = new Graphics()

  constructor() {
    super()
    this.view.addChild(this.drawn)
  }

  rect(x: number, y: number, width: number, height: number, colour: string): this {
    if (this.destroyed) return this
    this.drawn.rect(x, y, width, height).fill(colour)
    this.width = Math.max(this.width, x + width)
    this.height = Math.max(this.height, y + height)
    return this
  }

  clear(): this {
    if (this.destroyed) return this
    this.drawn.clear()
    this.width = 0
    this.height = 0
    return this
  }
}

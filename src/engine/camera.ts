import type { Point, Rect } from './geometry'

interface Size {
  width: number
  height: number
}

/** Where the park's first cell begins on the background. */
const park: Point = { x: 2690, y: 220 }

/** Keeps an edge of the screen on the background; one that already looks beyond it may stay as far out, but goes no further. */
const held = (wished: number, now: number, lastNow: number, last = lastNow) =>
  Math.min(last + Math.max(0, now - lastNow), Math.max(Math.min(0, now), wished))

/** The part of the park that the screen shows, for the background and for what stands on it alike. */
export class Camera {
  /** Where it looks. At scale 1 this point of the background is in the screen's corner; 1 px more moves the picture by 1 px at any scale. */
  x = 0
  y = 0
  private size = 1
  /** What zooming has added, so that the point under the fingers stayed. */
  private shiftX = 0
  private shiftY = 0

  constructor(
    private readonly screen: Size,
    private readonly background: Size,
  ) {}

  get scale(): number {
    return this.size
  }

  /** The point of the enlarged background in the screen's corner. */
  get left(): number {
    return this.x + this.shiftX
  }
  get top(): number {
    return this.y + this.shiftY
  }

  /** The part of the park on the screen. */
  get field(): Rect {
    return { ...this.toPark({ x: 0, y: 0 }), width: this.screen.width / this.size, height: this.screen.height / this.size }
  }

  /** Looks further right and down, as far as the background goes. */
  pan(right: number, down: number): void {
    const [lastX, lastY] = this.last(this.size)
    this.x += held(this.left + right, this.left, lastX) - this.left
    this.y += held(this.top + down, this.top, lastY) - this.top
  }

  /** Enlarges about a point of the screen. It stays where it is, unless more would be seen of what lies beyond the background. */
  zoom(scale: number, x: number, y: number): void {
    const [[lastNowX, lastNowY], [lastX, lastY]] = [this.last(this.size), this.last(scale)]
    const growth = scale / this.size
    this.shiftX = held(growth * (x + this.left) - x, this.left, lastNowX, lastX) - this.x
    this.shiftY = held(growth * (y + this.top) - y, this.top, lastNowY, lastY) - this.y
    this.size = scale
  }

  /** Where a point of the park is on the screen. */
  toStage({ x, y }: Point): Point {
    return { x: this.size * (x + park.x) - this.left, y: this.size * (y + park.y) - this.top }
  }

  /** The point of the park that a point of the screen shows. */
  toPark({ x, y }: Point): Point {
    return { x: (x + this.left) / this.size - park.x, y: (y + this.top) / this.size - park.y }
  }

  /** How far right and down it can look at some scale. */
  private last(scale: number): [number, number] {
    return [scale * this.background.width - this.screen.width, scale * this.background.height - this.screen.height]
  }
}

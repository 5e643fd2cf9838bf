import type { Point } from '../../engine'

/** One drag of an item, in cells. */
export class ItemDrag {
  private previous: Point
  /** From the item's pivot to the cell by which it is held. */
  private readonly grab: Point

  constructor(finger: Point, pivot: Point) {
    this.previous = finger
    this.grab = { x: finger.x - pivot.x, y: finger.y - pivot.y }
  }

  /** Where the pivot goes. Once the park's edge has stopped the item, the finger must come back to where it held it. */
  follow(finger: Point, pivot: Point): Point {
    const along = (axis: keyof Point) => {
      const step = finger[axis] - this.previous[axis]
      const ahead = finger[axis] - (pivot[axis] + this.grab[axis])
      return pivot[axis] + (step * ahead >= 0 ? step : 0)
    }
    const next = { x: along('x'), y: along('y') }
    this.previous = finger
    return next
  }
}

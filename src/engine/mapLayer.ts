import { clock } from './clock'
import { Node } from './node'

/** Frames between two changes of order: each makes everything that stands there be put together anew. */
const pause = 10

/** Something that stands on the map. A new depth takes effect together with those of all others. */
export class MapPlace extends Node {
  private wanted?: number

  override get depth(): number {
    return this.wanted ?? 0
  }
  override set depth(value: number) {
    const isNew = this.wanted === undefined
    this.wanted = value
    if (isNew || !(this.parent instanceof MapLayer)) this.settle()
    else this.parent.sortSoon()
  }

  settle(): void {
    super.depth = this.depth
  }
}

/** Things of a map, in front of each other by their depths. */
export class MapLayer extends Node {
  private isWaiting = false
  private sorted = Number.NEGATIVE_INFINITY

  /** Puts all depths into effect, soon but never often. */
  sortSoon(): void {
    if (this.isWaiting) return
    this.isWaiting = true
    clock.delayFrames(Math.max(1, this.sorted + pause - clock.frame), () => {
      this.isWaiting = false
      this.sorted = clock.frame
      for (const child of this.children) if (child instanceof MapPlace) child.settle()
    })
  }
}

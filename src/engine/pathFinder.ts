import { clock } from './clock'
import type { Point } from './geometry'

/** Where figures may go, row by row: 1 is open. */
export type Grid = readonly (readonly number[])[]

/** Cells looked at in a frame, by all searches together. */
const budget = 1000
const steps = [
  [1, 0],
  [0, 1],
  [-1, 0],
  [0, -1],
] as const

/** An A* search: looks for a shortest way over the edges of cells, one cell at a time. */
class Search {
  private readonly count: number
  /** The cell from which each was reached, plus 1. */
  private readonly from: Int32Array
  /** What to look at next, as pairs of a cell and the one before it: first what lies on a way without a further detour. */
  private near: number[] = []
  private far: number[] = []

  constructor(
    private readonly grid: Grid,
    private readonly start: Point,
    private readonly end: Point,
    private readonly found: (path: Point[]) => void,
    private readonly failed: (reason: Error) => void,
  ) {
    this.count = grid.length * this.width
    this.from = new Int32Array(this.count)
    const isPossible = grid[start.y]?.[start.x] !== undefined && this.isOpen(end.x, end.y)
    if (isPossible) this.near.push(this.cell(start.x, start.y) * (this.count + 1))
  }

  /** True when it has been answered. */
  look(): boolean {
    if (!this.near.length) [this.near, this.far] = [this.far, this.near]
    const pair = this.near.pop()
    if (pair === undefined) {
      this.failed(new Error(`No way leads from ${this.start.x}, ${this.start.y} to ${this.end.x}, ${this.end.y}.`))
      return true
    }
    const cell = pair % this.count
    if (this.from[cell]) return false
    this.from[cell] = Math.floor(pair / this.count) + 1
    const { x, y } = this.point(cell)
    if (x === this.end.x && y === this.end.y) {
      this.found(this.path(cell))
      return true
    }
    for (const [right, down] of steps) {
      const next = this.cell(x + right, y + down)
      if (!this.isOpen(x + right, y + down) || this.from[next]) continue
      const isCloser = right * (this.end.x - x) + down * (this.end.y - y) > 0
      const list = isCloser ? this.near : this.far
      list.push(next + cell * this.count)
    }
    return false
  }

  private get width(): number {
    return this.grid[0]?.length ?? 0
  }

  private isOpen(x: number, y: number): boolean {
    return this.grid[y]?.[x] === 1
  }

  private cell(x: number, y: number): number {
    return y * this.width + x
  }

  private point(cell: number): Point {
    return { x: cell % this.width, y: Math.floor(cell / this.width) }
  }

  private path(end: number): Point[] {
    const path = [this.point(end)]
    for (let cell = end; this.from[cell] - 1 !== cell; cell = this.from[cell] - 1) path.push(this.point(this.from[cell] - 1))
    return path.reverse()
  }
}

/** Finds ways for everybody who walks. However many ask, a frame stays short: a search that takes longer goes on in the next one. */
export class PathFinder {
  /** Searches that have begun keep the grid that they began with. */
  grid: Grid = []
  private readonly searches: Search[] = []

  /** The cells from start to end, both included; rejects when no way leads there. It answers in a later frame. */
  find(start: Point, end: Point): Promise<Point[]> {
    return new Promise((found, failed) => {
      if (!this.searches.length) this.workLater()
      this.searches.push(new Search(this.grid, start, end, found, failed))
    })
  }

  private workLater(): void {
    clock.delayFrames(1, () => {
      for (let looks = 0; looks < budget && this.searches.length; looks++) if (this.searches[0].look()) this.searches.shift()
      if (this.searches.length) this.workLater()
    })
  }
}

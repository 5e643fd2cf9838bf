import { MapPoint } from './MapPoint'

/** Cells on each axis. */
export const GRID_W = 56
export const GRID_H = 56
/** The first cell behind the border forest, and the last of all. */
export const firstCell = 8
export const lastCell = GRID_W - 1

type Step = readonly [x: number, y: number]
const [right, down, left, up]: Step[] = [
  [1, 0],
  [0, 1],
  [-1, 0],
  [0, -1],
]

/** Where a neighbour of the same kind stands, for the side hints 1 to 4. */
export const sides = [right, down, left, up]

/** The order in which neighbours are tried, by side hint: so that walls and paths go on in a line. */
const orders = {
  drawn: [
    [left, down, right, up],
    [up, down, right, left],
    [right, down, left, up],
    [down, left, right, up],
  ],
  mirrored: [
    [down, right, up, left],
    [left, down, right, up],
    [up, right, down, left],
    [right, down, up, left],
  ],
}

export function stepsFor(direction: number, hint = 0): readonly Step[] {
  const all = direction === 1 ? orders.drawn : orders.mirrored
  return all[hint] ?? all[0]
}

export const isWithin = (x: number, y: number, lowest = 0) => x >= lowest && y >= lowest && x <= lastCell && y <= lastCell

/** Widens ring by ring around a start and gives the first cell that fits. The start itself is only met as its neighbours' neighbour. */
export function findNearest(start: MapPoint, steps: readonly Step[], lowest: number, fits: (x: number, y: number) => boolean) {
  if (!isWithin(start.gridX, start.gridY)) return undefined
  const tried = new Uint8Array(GRID_W * GRID_H)
  const queue = [start]
  for (const { gridX, gridY } of queue)
    for (const [stepX, stepY] of steps) {
      const [x, y] = [gridX + stepX, gridY + stepY]
      if (!isWithin(x, y, lowest) || tried[x * GRID_H + y]) continue
      if (fits(x, y)) return new MapPoint(x, y)
      tried[x * GRID_H + y] = 1
      queue.push(new MapPoint(x, y))
    }
  return undefined
}

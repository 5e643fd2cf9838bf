import type { Point } from './geometry'

/** The park's cells: diamonds, counted from the one at the far end, whose top vertex is the origin of the map. */

const [width, height] = [96, 48]

/** The top vertex of a cell; between two cells for fractions. */
export const cellTop = (x: number, y: number): Point => ({ x: ((x - y) * width) / 2, y: ((x + y) * height) / 2 })

/** The cell in which a point of the map lies. */
export const cellAt = ({ x, y }: Point): Point => ({ x: Math.floor(x / width + y / height), y: Math.floor(y / height - x / width) })

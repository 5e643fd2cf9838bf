export interface Point {
  x: number
  y: number
}

/** Whether two points are at most so far apart on each axis. */
export const areNear = (one: Point, other: Point, px: number) => Math.abs(other.x - one.x) <= px && Math.abs(other.y - one.y) <= px

export interface Rect extends Point {
  width: number
  height: number
}

export const rect = (x: number, y: number, width: number, height: number): Rect => ({ x, y, width, height })

export const isInside = ({ x, y, width, height }: Rect, px: number, py: number) => px >= x && py >= y && px < x + width && py < y + height

/** A field that can be touched, in the coordinates of its object. */
export type Field = Rect | ((x: number, y: number) => boolean)

export const hits = (field: Field, x: number, y: number) => (typeof field === 'function' ? field(x, y) : isInside(field, x, y))

/** Whether a point lies inside the corners of a shape. */
export const isWithinCorners = (corners: readonly (readonly [number, number])[], x: number, y: number) =>
  corners.reduce((inside, [x1, y1], i) => {
    const [x2, y2] = corners[(i + 1) % corners.length]
    return y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1 ? !inside : inside
  }, false)

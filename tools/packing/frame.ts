import type { Picture } from '../../assets/art/resources'
import { cut } from '../../assets/art/resources'
import type { Point } from '../../assets/art/svg'

/** A picture on its way into an atlas; everything is told in px of the stage. */
export interface Frame {
  name: string
  drawing: string
  /** What is cut out of the drawing. */
  field: { x: number; y: number; width: number; height: number }
  /** How far the field lies from the corner at which the game places the picture. */
  offset: Point
  /** How many px of the texture a px of the stage gets. */
  density: number
}

export function frameOf(name: string, picture: Picture, density: number): Frame {
  const { field, offset } = cut(picture)
  return { name, drawing: picture.drawing, field, offset, density }
}

/** Numbers the ids of a drawing anew: equal drawings stay equal, and no two pictures in one SVG share an id. */
export function ownIds(drawing: string, prefix: string): string {
  const numbers = new Map<string, number>()
  return drawing.replace(/( id="|url\(#|href="#)([^")]+)/g, (_, lead: string, id: string) => {
    const number = numbers.get(id) ?? numbers.size
    numbers.set(id, number)
    return `${lead}${prefix}${number}`
  })
}

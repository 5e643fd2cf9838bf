import { Node, type Rect, stage, Words } from '../../src/engine'
import { writeWords } from '../../src/engine/writing'

/** One thing among those shown side by side; `field` is the room that it takes around its own origin. */
export interface Piece {
  node: Node
  caption: string
  field: Rect
}

/** What the gallery shows under one name, with buttons for what it can do. */
export interface Exhibit {
  pieces: Piece[]
  actions?: Record<string, () => void>
}

export interface Entry {
  group: string
  name: string
  make(withNames: boolean): Promise<Exhibit>
}

const gap = 16
const captionHeight = 26

/** Puts the pieces in rows, as large as they all fit on the stage. */
export function hang(pieces: Piece[]): Node {
  const wall = new Node()
  let scale = 1
  while (scale > 0.1 && rows(pieces, scale).height > stage.height) scale *= 0.97
  const { places, height } = rows(pieces, scale)
  pieces.forEach(({ node, caption, field }, i) => {
    const { x, y, width } = places[i]
    const holder = wall.add(new Node()).scale(scale)
    holder.move(x + (width - field.width * scale) / 2 - field.x * scale, y - field.y * scale).add(node)
    const words = wall.add(new Words(caption, { size: 15, align: 'middle', font: 'sans-serif' }))
    words.setField(width, captionHeight).move(x, y + field.height * scale)
  })
  const right = Math.max(0, ...places.map(({ x, width }) => x + width + gap))
  return wall.move((stage.width - right) / 2, (stage.height - height) / 2)
}

function rows(pieces: Piece[], scale: number) {
  const places: { x: number; y: number; width: number }[] = []
  let [x, y, height] = [gap, 0, 0]
  for (const { field } of pieces) {
    const width = Math.max(field.width * scale, 96)
    if (width > stage.width - 2 * gap) return { places, height: Number.POSITIVE_INFINITY }
    if (x + width > stage.width - gap) [x, y] = [gap, height + gap]
    places.push({ x, y, width })
    x += width + gap
    height = Math.max(height, y + field.height * scale + captionHeight)
  }
  return { places, height }
}

/** The room that something takes as it is drawn now. */
export function fieldOf(node: Node, margin = 0): Rect {
  writeWords()
  const { x, y, width, height } = node.view.getLocalBounds()
  return { x: x - margin, y: y - margin, width: width + 2 * margin, height: height + 2 * margin }
}

/*
 * Draws doors, windows, window boxes and shutters as flat SVG pieces around a local origin, which
 * callers then place on a wall. A door's origin is the middle of its foot, while a window's and
 * its shutters' is the middle of the opening, so the two kinds need different heights. Pieces are
 * layered from the frame inwards.
 */
import { circle, type Look, path, shade } from '../svg'
import { ink, run } from './space'

const line = (d: string, colour: string, width = 1.4, look: Look = {}) => path(d, { ...ink(colour, width), fill: 'none', ...look })

const filled = (d: string, colours: readonly string[], look: Look = {}) => {
  // The fill depends on its definition, so the two must go out together.
  const { definition, fill } = run(colours)
  return definition + path(d, { fill, ...look })
}

/**
 * The half circle takes width / 2 of the height: 24 by 42 has straight sides up to -30 and its top
 * at -42. A height below half the width would break the shape.
 */
const arch = (width: number, height: number) => `M${-width / 2} 0V${width / 2 - height}a${width / 2} ${width / 2} 0 0 1 ${width} 0V0Z`
const square = (width: number, height: number) => `M${-width / 2} 0v${-height}h${width}v${height}Z`

/** A plank door in its frame, standing on its origin. */
export function door(colour: string, { width = 24, height = 42, frame = '#f6dfae', round = true } = {}): string {
  const shape = round ? arch : square
  // Lines at a sixth of the width on each side of the middle make three equal planks, at -4 and 4
  // for a width of 24.
  const planks = [-1, 1].map((side) => `M${(side * width) / 6} -2V${4 - height}`).join('')
  return (
    filled(shape(width + 8, height + 4), [shade(frame, 0.1), shade(frame, -0.12)], ink(frame)) +
    filled(shape(width, height), [shade(colour, 0.1), shade(colour, -0.12)], ink(colour)) +
    line(planks, colour, 1.2, { opacity: 0.5 }) +
    circle(width / 2 - 5, -height * 0.42, 2, '#ffd75e', ink('#ffd75e', 1))
  )
}

const glass = ['#d9f6ff', '#7fcdf0']
const lamplight = ['#fff3b8', '#ffc95e']

/** A window around its origin: round, arched or square, dark or with a lamp inside. */
export function pane({ width = 20, height = 22, frame = '#fff6dc', shape = 'square', lit = false, sill = '' } = {}): string {
  // A round window takes its outline from the width alone, but its bars and shine use the height,
  // so pass equal values.
  const [w, h] = [width / 2, height / 2]
  const outline =
    shape === 'round'
      ? `M${-w} 0a${w} ${w} 0 0 1 ${width} 0a${w} ${w} 0 0 1 ${-width} 0Z`
      : shape === 'arch'
        ? `M${-w} ${h}V${w - h}a${w} ${w} 0 0 1 ${width} 0V${h}Z`
        : `M${-w} ${h}v${-height}h${width}v${height}Z`
  return (
    path(outline, { ...ink(frame, 6.4) }) +
    filled(outline, lit ? lamplight : glass, { stroke: frame, 'stroke-width': 3.4, 'stroke-linejoin': 'round' }) +
    path(`M${-w + 2} ${h * 0.3}L${w * 0.3} ${-h + 2}h${w * 0.4}L${-w + 2} ${h * 0.8}Z`, { fill: '#ffffff', opacity: 0.5 }) +
    path(`M0 ${-h}V${h}M${-w} 0H${w}`, { stroke: frame, 'stroke-width': 2.2 }) +
    (sill && flowerBox(0, h + 3, width + 8, sill))
  )
}

/** A box of flowers under a window. */
function flowerBox(x: number, y: number, width: number, colour: string): string {
  // One clump for about every 6 units: a box 22 wide gets 4, each in the middle of its 5.5 unit
  // slot.
  const count = Math.round(width / 6)
  const blooms = Array.from({ length: count }, (_, i) => {
    const px = x - width / 2 + ((i + 0.5) * width) / count
    return circle(px, y - 1, 4, '#5fb54a') + circle(px, y - 3 - (i % 2) * 2, 2.6, i % 2 ? colour : shade(colour, 0.5))
  })
  // The box comes last and hides the lower part of the leaves.
  return blooms.join('') + path(`M${x - width / 2} ${y}h${width}l-2 7h${4 - width}Z`, { fill: '#b5713c', ...ink('#b5713c', 1.3) })
}

/** Open shutters on both sides of a window. */
export const shutters = (colour: string, width = 20, height = 24) =>
  [-1, 1]
    .map((side) => {
      // Each shutter is 9 wide and begins 2.5 units outside the opening, at 12.5 for a width of
      // 20.
      const x = side * (width / 2 + 7)
      return (
        path(`M${x - 4.5} ${-height / 2}h9v${height}h-9Z`, { fill: colour, ...ink(colour, 1.3) }) +
        line(`M${x - 2} ${-height / 4}h4M${x - 2} 0h4M${x - 2} ${height / 4}h4`, colour, 1.2, { opacity: 0.6 })
      )
    })
    .join('')

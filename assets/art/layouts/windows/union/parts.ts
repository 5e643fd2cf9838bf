import type { Point } from '../../../svg'
import { type Child, corner, type Layout, type Look } from '../../model'
import { child, empty, filling, icon, words } from '../../parts'
import { close as cross, frame, title as heading } from '../frame'

/** What the windows of the tribe share. */

/** Decorations without a name get the free numbers n0, n1 ...; empty ones fill up to the count that the game knows. */
export function numbered(count: number, children: readonly Child[]): Child[] {
  const isDecoration = ({ name }: Child) => /^(n\d+)?$/.test(name)
  const missing = count - children.filter(isDecoration).length
  if (missing < 0) throw new Error(`There are ${-missing} decorations too many.`)
  const taken = new Set(children.map(({ name }) => name))
  const names = Array.from({ length: 80 }, (_, i) => `n${i}`).filter((name) => !taken.has(name))
  const spare = Array.from({ length: missing }, () => child('', empty, corner, corner))
  return [...spare, ...children].map((own) => (own.name ? own : { ...own, name: names.shift() as string }))
}

/** A decoration on its middle. */
export const deco = (look: Look, at: Point, size: Point, more: Parameters<typeof child>[4] = {}) => child('', look, at, size, more)

/** Words that begin at a point of their middle line. */
export const text = (
  name: string,
  content: string,
  at: Point,
  width: number,
  font = 24,
  colour = 'brown',
  align: 'left' | 'middle' | 'right' = 'left',
) => child(name, words(content, font, colour, align), at, [width, font * 1.5], { anchor: [{ left: 0, middle: 0.5, right: 1 }[align], 0.5] })

export const panel = frame('')
/** The tribe's windows call their cross so. */
export const close = (name = 'closeBtn') => cross(name)

/** A window with its title and as many decorations as the game knows, these two among them. */
export const windowed = (
  size: Point,
  title: string,
  decorations: number,
  children: readonly Child[],
  more: Partial<Layout> = {},
): Layout => ({
  size,
  ...more,
  children: numbered(decorations, [panel, heading(title, ''), ...children]),
})

/** A component of which nobody sees more than its children's names. */
export const unused = (names: string, more: Partial<Layout> = {}): Layout => ({
  size: [100, 100],
  ...more,
  children: names.split(' ').map((name) => filling(name, empty)),
})

/** A thing to press that changes its colour below the finger. */
export const held = (up: Look, down: Look): Child[] => [
  filling('n0', up, 0, { on: { button: [0, 2] } }),
  filling('n1', down, 0, { on: { button: [1, 3] } }),
]
export const heldCard = held({ skin: 'card' }, { skin: 'card', chosen: true })

/** A list whose rows hold several components side by side. */
export const grid = (list: string, columns: number, gap: number): Look => ({ list, flow: 'down', gap, columns })

/** A picture in soft light. */
export const lit = (name: string, at: Point, size: number): Child[] => [
  deco({ skin: 'halo', colour: 'green' }, at, [size, size]),
  deco(icon(name), at, [size * 0.8, size * 0.8]),
]

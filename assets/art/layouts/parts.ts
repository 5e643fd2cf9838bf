import type { Point } from '../svg'
import type { Colour } from '../ui/skin'
import { type Child, corner, type Layout, type Look, middle, type Words } from './model'
import type { Skin } from './skins'

/** What the declarations of components are written with. */

type More = Partial<Omit<Child, 'name' | 'at' | 'size' | 'look'>>

/** An element that stands on its middle, if nothing else is said. */
export const child = (name: string, look: Look, at: Point, size: Point, more: More = {}): Child => ({
  name,
  at,
  anchor: middle,
  size,
  look,
  ...more,
})

/** An element as large as its parent, or larger or smaller by something on each side. */
export const filling = (name: string, look: Look, beyond = 0, more: More = {}): Child =>
  child(name, look, [-beyond, -beyond], [2 * beyond, 2 * beyond], { anchor: corner, stretch: [1, 1], ...more })

/** An element told by its upper left corner. */
export const from = (name: string, look: Look, at: Point, size: Point, more: More = {}): Child =>
  child(name, look, at, size, { anchor: corner, ...more })

export const words = (text: string, font = 22, colour = 'brown', align: Words['align'] = 'middle'): Words => ({ text, font, colour, align })
export const white = (text: string, font = 22, align: Words['align'] = 'middle') => words(text, font, 'white', align)
/** Words that the player writes, or that hold colours and links. */
export const holding = (holds: Words['holds'], own: Child): Child => ({ ...own, look: { ...(own.look as Words), holds } })
export const icon = (name: string): Look => ({ icon: name })
export const use = (component: string, picture?: string): Look => ({ use: component, ...(picture && { icon: picture }) })
/** A component with words of its own. */
export const says = (component: string, title: string): Look => ({ use: component, title })
export const empty: Look = { holder: true }
/** Elements that the game knows and nobody sees. */
export const spare = (...names: string[]): Child[] => names.map((name) => child(name, empty, corner, corner))

/** The pictures of a thing to press: as it stands and pressed. */
export const pressed = (look: Skin, more: Partial<Child> = {}): Child[] => [
  { ...filling('n0', look, 0, { on: { button: [0, 2] } }), ...more },
  { ...filling('n1', { ...look, pressed: true }, 0, { on: { button: [1, 3] } }), ...more },
]

export const button = (size: Point, children: Child[], more: Partial<Layout> = {}): Layout => ({ size, button: true, children, ...more })

/** A round button with one picture. */
export const round = (picture: string, size = 72, colour: Colour | 'cream' = 'cream'): Layout =>
  button(
    [size, size + 6],
    [...pressed({ skin: 'disc', colour }), child('n2', icon(picture), [size / 2, size * 0.48], [size * 0.62, size * 0.62])],
  )

/** A round button of the home screen, its name over its lower edge. */
export const named = (picture: string, name: string, size = 88, colour: Colour = 'orange', more: Child[] = []): Layout => {
  const disc = { anchor: corner, stretch: corner, size: [size, size + 6] as Point }
  return button(
    [size, size + 20],
    [
      ...pressed({ skin: 'disc', colour }, disc),
      child('n2', icon(picture), [size / 2, size * 0.44], [size * 0.68, size * 0.68]),
      child('n3', white(name, size > 100 ? 26 : 23), [size / 2, size + 4], [size + 24, 30]),
      ...more,
    ],
  )
}

/** An amount with its picture on the left and a plus on the right. */
export const counter = (picture: string): Layout =>
  button(
    [190, 64],
    [
      child('n0', { skin: 'counter' }, [102, 32], [160, 46]),
      child('n1', icon(picture), [32, 32], [58, 58]),
      child('n2', { skin: 'plus' }, [168, 34], [42, 48]),
      child('label_number', white('0', 24), [102, 31], [88, 34]),
    ],
  )

/** A wide button with words. */
export const worded = (colour: Colour, text: string, size: Point = [160, 64]): Layout =>
  button(size, [
    ...pressed({ skin: 'button', colour }),
    child('title', white(text, 25), [0, -3], [-20, 32], { pin: middle, stretch: [1, 0] }),
  ])

/** A wide button with a picture before its words. */
export const pictured = (colour: Colour, picture: string, size: Point, text = '', font = 25): Layout => {
  const side = size[1] * 0.66
  return button(size, [
    ...pressed({ skin: 'button', colour }),
    child('icon', icon(picture), [16 + side / 2, size[1] / 2 - 3], [side, side]),
    child('title', white(text, font), [(size[0] + side + 6) / 2, size[1] / 2 - 3], [size[0] - side - 36, font * 1.5]),
  ])
}

/** The one thing to do in a window. */
export const main = (text: string, size: Point = [250, 78], picture = ''): Layout =>
  picture
    ? pictured('green', picture, size, text, 32)
    : button(size, [
        ...pressed({ skin: 'button', colour: 'green' }),
        child('title', white(text, 33), [0, -4], [-20, 44], { pin: middle, stretch: [1, 0] }),
      ])

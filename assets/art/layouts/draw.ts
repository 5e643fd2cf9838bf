/*
 * Turns a named layout and the state of the running game into SVG markup. `draw` has `visible`
 * choose and adjust the children, then `show` renders each by its kind of look, going back into
 * `draw` for nested components and list rows. Nested components share one state under longer
 * dotted paths, while list rows and added components bring their own state, with paths that start
 * afresh. A component's own pages, transitions and additions stand under its own path, which is
 * the empty string for the outermost one.
 */
import { type Point, place } from '../svg'
import { brown } from '../ui/free'
import { layouts } from './index'
import { boxOf, type Child, isOn, type Layout, type Look, type Words } from './model'
import { movedAt } from './moves'
import { pictures } from './pictures'
import { paint } from './skins'

/** What the running game has changed about an element. */
export interface Change {
  text?: string
  /**
   * Overrides hidden, waiting and fully transparent children, but not the page: a child that is
   * off its page stays away even with `true`.
   */
  shown?: boolean
  pages?: Record<string, number>
  /** How many milliseconds its transitions have run. */
  running?: Record<string, number>
  /**
   * Replaces both the layout's position and what a transition made of it, and drops the pin.
   */
  at?: Point
  size?: Point
  scale?: number
  /**
   * Works on looks other than skins and components; for an icon inside a component, change the
   * path of its child `icon`.
   */
  icon?: string
  colour?: string
  font?: number
  /** What fills an empty place, drawn around its middle. */
  picture?: string
  /** The rows of a list, each with changes of its own. */
  items?: readonly { size?: Point; state: State }[]
  /** How far a list is scrolled. */
  scrolled?: number
  /** What the game has put into a component, each on its middle. */
  added?: readonly { component: string; at: Point; state?: State }[]
}

/** Changes by the path of child names; a text alone or `true` and `false` are short for the commonest. */
export type State = Record<string, Change | string | boolean>

/**
 * A path without an entry gives an empty change, while '' and `false` are real changes: an empty
 * text and a hidden child.
 */
export const changeOf = (state: State, path: string): Change => {
  const change = state[path] ?? {}
  return typeof change === 'string' ? { text: change } : typeof change === 'boolean' ? { shown: change } : change
}

const wide = (character: string) => (character.charCodeAt(0) > 255 ? 1 : /[ilj.,:!1]/.test(character) ? 0.36 : 0.58)
/**
 * An estimate without font data: '1a确' at 10 gives 3.6 + 5.8 + 10 = 19.4.
 */
export const widthOf = (text: string, font: number) => [...text].reduce((sum, character) => sum + wide(character) * font, 0)

/** Words as they are before the game puts its own into `{name=word}`. */
export const filled = (text: string) => text.replace(/\{\w+=([^}]*)\}/g, '$1')

/** Breaks words into lines that fit. */
function linesOf(text: string, font: number, width: number): string[] {
  const lines = ['']
  for (const character of text) {
    const last = lines.length - 1
    // A character that would overflow opens the next line, but closing punctuation stays behind
    // and may stick out.
    if (character === '\n') lines.push('')
    else if (widthOf(lines[last] + character, font) > width && !'，。！？、：；!,.'.includes(character)) lines.push(character)
    else lines[last] += character
  }
  return lines
}

/** Colours that need no line around them. */
const onCream: Record<string, string | undefined> = { brown: '#7a4519', green: '#3f9a1d' }

/**
 * The ampersand has to go first, or the one in `&lt;` would be escaped again.
 */
const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;')

function write({ font: wished, colour = 'brown', align = 'middle' }: Words, text: string, [width, height]: Point): string {
  const several = height > wished * 1.9
  // One line shrinks to fit: eight Chinese characters at 27 need 216, so a width of 130 gives 27 *
  // 134 / 216 = 16.75. Empty text divides by zero, and the infinite result leaves the wished size.
  const font = several ? wished : Math.min(wished, (wished * (width + 4)) / widthOf(text, wished))
  const lines = several ? linesOf(text, font, width + 2) : [text]
  const [x, anchor] = { left: [0, 'start'], middle: [width / 2, 'middle'], right: [width, 'end'] }[align]
  const edge = Math.max(3.6, font * 0.2).toFixed(1)
  const ink = onCream[colour]
    ? `fill="${onCream[colour]}"`
    : `fill="${colour === 'white' ? '#ffffff' : colour}" stroke="${brown}" stroke-width="${edge}" stroke-linejoin="round" paint-order="stroke"`
  return lines
    .map((line, i) => {
      // Lines are centred as a block: two lines at 20 in a height of 60 have their baselines at
      // 23.4 and 50.6.
      const y = height / 2 + font * 0.35 + (i - (lines.length - 1) / 2) * font * 1.36
      return `<text x="${x}" y="${y.toFixed(1)}" font-size="${font.toFixed(1)}" text-anchor="${anchor}" ${ink}>${escaped(line)}</text>`
    })
    .join('')
}

/** A picture as large as fits, in the middle of its field. */
function within(name: string, [width, height]: Point): string {
  const picture = pictures[name]
  if (!picture) throw new Error(`There is no picture "${name}".`)
  // The smaller ratio wins: a 100 by 50 picture in a 60 by 60 field gets 0.6 and lies at (0, 15).
  const scale = Math.min(width / picture.width, height / picture.height)
  return place((width - picture.width * scale) / 2, (height - picture.height * scale) / 2, picture.picture, scale)
}

/**
 * Counts on across drawings, so that clip ids stay unique when several pieces end up in one SVG.
 */
let fields = 0
const cut = (content: string, [width, height]: Point, top = 0) => {
  const id = `field${fields++}`
  return `<clipPath id="${id}"><rect y="${top}" width="${width}" height="${height - top}"/></clipPath><g clip-path="url(#${id})">${content}</g>`
}

function show(look: Look, size: Point, change: Change, state: State, path: string): string {
  if ('skin' in look) return paint(look, size)
  if ('use' in look) {
    // The layout's icon and title serve as defaults; an entry in `state` for the same path
    // replaces them whole.
    const own: State = { ...(look.icon && { [`${path}.icon`]: { icon: look.icon } }), ...(look.title && { [`${path}.title`]: look.title }) }
    return draw(look.use, size, { ...own, ...state }, `${path}.`)
  }
  const picture = change.icon ?? ('icon' in look && look.icon)
  if (picture) return within(picture, size)
  if ('text' in look)
    return write({ ...look, colour: change.colour ?? look.colour, font: change.font ?? look.font }, filled(change.text ?? look.text), size)
  if ('list' in look) {
    const { flow, gap, columns = 1 } = look
    let reached = -(change.scrolled ?? 0)
    const rows = (change.items ?? []).map((item, i) => {
      const own = item.size ?? layouts[look.list].size
      // With two columns, gap 10 and rows of 100 by 40 flowing down, the items land at (0, 0),
      // (110, 0) and (0, 50).
      const beside = (i % columns) * (own[flow === 'down' ? 0 : 1] + gap)
      const [x, y] = flow === 'down' ? [beside, reached] : [reached, beside]
      if (i % columns === columns - 1) reached += own[flow === 'down' ? 1 : 0] + gap
      return place(x, y, draw(look.list, own, item.state))
    })
    return cut(rows.join(''), size)
  }
  return ''
}

export function changed(child: Child, change: Change): Child {
  const { at, size, scale } = change
  return { ...child, ...(at && { at, pin: undefined }), ...(size && { size, stretch: undefined }), ...(scale && { scale }) }
}

/** What the running transitions do to each child; the component itself has no name. */
const movements = ({ transitions = {} }: Layout, running: Record<string, number> = {}) =>
  new Map(Object.entries(running).flatMap(([name, time]) => transitions[name].map((move) => [move.child, movedAt(move, time)] as const)))

function moved(child: Child, change?: ReturnType<typeof movedAt>): Child {
  if (!change) return child
  const { place: by, scale, turn, alpha } = change
  const at: Point = [child.at[0] + by[0], child.at[1] + by[1]]
  // Scale multiplies and turn adds to the layout's own values, but alpha replaces. Clearing
  // `waits` lets a waiting child show while its transition runs.
  return { ...child, at, scale: (child.scale ?? 1) * scale, turn: (child.turn ?? 0) + turn, alpha, waits: undefined }
}

/** The children that show, with what the game has changed about them. */
export const visible = (layout: Layout, state: State, path: string) => {
  const { pages, running } = changeOf(state, path.slice(0, -1))
  const moves = movements(layout, running)
  // Transitions come before the filter, which needs their alpha, and before `changed`, so that the
  // game's values win.
  return layout.children
    .map((child) => moved(child, moves.get(child.name)))
    .map((child) => ({ child, change: changeOf(state, path + child.name), path: path + child.name }))
    .filter(({ child, change }) => (change.shown ?? !(child.hidden || child.waits || child.alpha === 0)) && isOn(child, pages))
    .map(({ child, ...rest }) => ({ child: changed(child, rest.change), ...rest }))
}

/** A component as the game shows it. */
export function draw(name: string, size = layouts[name].size, state: State = {}, path = ''): string {
  const layout = layouts[name]
  if (!layout) throw new Error(`There is no component "${name}".`)
  const shown = visible(layout, state, path).map(({ child, change, path: own }) => {
    const box = boxOf(child, size)
    const filled = change.picture && place(box.size[0] / 2, box.size[1] / 2, change.picture)
    const content = filled || show(child.look, box.size, change, state, own)
    const [x, y] = [box.size[0] / 2, box.size[1] / 2]
    // The inner `place` brings the middle to the origin, so the turn goes round the middle and not
    // the corner.
    const turned = child.turn ? place(x, y, place(-x, -y, content), 1, child.turn) : content
    return place(...box.at, child.alpha ? `<g opacity="${child.alpha}">${turned}</g>` : turned, child.scale)
  })
  for (const { component, at, state: own } of changeOf(state, path.slice(0, -1)).added ?? []) {
    const [width, height] = layouts[component].size
    shown.push(place(at[0] - width / 2, at[1] - height / 2, draw(component, undefined, own)))
  }
  // Compared with `undefined` because a clip of 0 is a real edge, as in HomePanel_Broadcast.
  const content = layout.clip === undefined ? shown.join('') : cut(shown.join(''), size, layout.clip)
  // A move without a child belongs to the whole component and is stored under `undefined`.
  const own = movements(layout, changeOf(state, path.slice(0, -1)).running).get(undefined)
  if (!own) return content
  const [x, y] = [size[0] / 2, size[1] / 2]
  return `<g opacity="${own.alpha}">${place(x + own.place[0], y + own.place[1], place(-x, -y, content), own.scale, own.turn)}</g>`
}

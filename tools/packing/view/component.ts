/*
 * Turns a layout and a state into a tree of containers. `build` picks the children to show,
 * applies their changes, has `boxOf` place them and gives each look to `show`, which comes back to
 * `build` for nested components and, through `list`, for rows. A state is keyed by the names on
 * the way down, joined by dots, as in `shop.title`. Each row of a list has a state of its own,
 * whose paths begin anew.
 */
import { Container, Graphics, NineSliceSprite, Sprite } from 'pixi.js'
import type { Change, State } from '../../../assets/art/layouts/draw'
import { boxOf, type Child, isOn, type Layout, type Look } from '../../../assets/art/layouts/model'
import type { Skin } from '../../../assets/art/layouts/skins'
import { components, sprite } from './load'
import { words } from './words'

/** Builds components of the interface as the game shows them in some state. */

type Size = readonly [number, number]

/**
 * Short forms are spelled out: "Hi" becomes `{ text: 'Hi' }` and false becomes `{ shown: false }`.
 * A path without an entry changes nothing.
 */
const changeOf = (state: State, path: string): Change => {
  const change = state[path] ?? {}
  return typeof change === 'string' ? { text: change } : typeof change === 'boolean' ? { shown: change } : change
}

/** A piece as large as its element; its borders keep their size. */
function piece({ skin, colour, pressed, chosen }: Skin, [width, height]: Size): Container {
  // The parts stand in the same order as in `wish` in uses.ts, which names the packed pictures.
  const name = [skin, colour, pressed && 'pressed', chosen && 'chosen'].filter(Boolean).join('-')
  const { texture, borders } = sprite(name, [width, height])
  if (!borders.some(Boolean)) return Object.assign(new Sprite(texture), { width, height })
  const [leftWidth, topHeight, rightWidth, bottomHeight] = borders
  return new NineSliceSprite({ texture, leftWidth, topHeight, rightWidth, bottomHeight, width, height })
}

/** A picture as large as fits, in the middle of its element. */
function fitted(name: string, [width, height]: Size): Container {
  const { texture } = sprite(name, [width, height])
  // The smaller ratio wins: a texture of 100 by 50 in a field of 60 by 60 gets 0.6, so 60 by 30,
  // and lies 15 down.
  const scale = Math.min(width / texture.width, height / texture.height)
  const picture = new Sprite({ texture, scale })
  picture.position.set((width - texture.width * scale) / 2, (height - texture.height * scale) / 2)
  return picture
}

/** Cuts off what leaves a field. */
const cut = (content: Container, [width, height]: Size, top = 0) => {
  // The mask is a child of the content and so moves along with it.
  content.mask = content.addChild(new Graphics().rect(0, top, width, height - top).fill('#ffffff'))
  return content
}

function list(name: string, flow: 'down' | 'right', gap: number, { items = [], scrolled = 0 }: Change, [width, height]: Size): Container {
  const rows = new Container()
  // Scrolling shifts the rows, not their container, whose mask would go with it. Scrolled by 30,
  // rows of 100 with a gap of 10 lie at -30, 80 and 190.
  let reached = -scrolled
  for (const item of items) {
    const size = item.size ?? components[name].size
    const row = build(name, size, item.state)
    row.position.set(...((flow === 'down' ? [0, reached] : [reached, 0]) as [number, number]))
    rows.addChild(row)
    reached += size[flow === 'down' ? 1 : 0] + gap
  }
  return cut(rows, [width, height])
}

function show(look: Look, size: Size, change: Change, state: State, path: string): Container | undefined {
  if ('skin' in look) return piece(look, size)
  if ('use' in look) {
    // The icon and title of the look are only defaults: `state` is spread last, so its entries for
    // the same paths win.
    const own: State = { ...(look.icon && { [`${path}.icon`]: { icon: look.icon } }), ...(look.title && { [`${path}.title`]: look.title }) }
    return build(look.use, size, { ...own, ...state }, `${path}.`)
  }
  // An icon from the state comes before that of the look, and also takes the place of words or a
  // list.
  const picture = change.icon ?? ('icon' in look && look.icon)
  if (picture) return fitted(picture, size)
  if ('text' in look) {
    // A placeholder shows its sample value: "Level {n=3}" becomes "Level 3".
    const text = (change.text ?? look.text).replace(/\{\w+=([^}]*)\}/g, '$1')
    return text ? words({ ...look, colour: change.colour ?? look.colour }, text, size) : undefined
  }
  if ('list' in look) return list(look.list, look.flow, look.gap, change, size)
  return undefined
}

/**
 * A new place drops the pin and a new size the stretch, so that the layout's own rule doesn't
 * compete with the change.
 */
const changed = (child: Child, { at, size, scale }: Change): Child => ({
  ...child,
  ...(at && { at, pin: undefined }),
  ...(size && { size, stretch: undefined }),
  ...(scale && { scale }),
})

const shownIn = ({ children }: Layout, state: State, path: string) => {
  // `path` ends in a dot, without which it is the key of the component itself, where its pages
  // stand.
  const { pages } = changeOf(state, path.slice(0, -1))
  return children
    .map((child) => ({ child, change: changeOf(state, path + child.name) }))
    .filter(({ child, change }) => (change.shown ?? !(child.hidden || child.waits || child.alpha === 0)) && isOn(child, pages))
}

export function build(name: string, size: Size = components[name].size, state: State = {}, path = ''): Container {
  const whole = new Container()
  for (const { child, change } of shownIn(components[name], state, path)) {
    const own = changed(child, change)
    const { at, size: inner } = boxOf(own, size)
    const content = show(own.look, inner, change, state, path + own.name)
    if (!content) continue
    // Fitted pictures and words use their own position and scale to sit in the element, so those
    // of the child go on a container around them.
    const holder = new Container({ x: at[0], y: at[1], scale: own.scale ?? 1, alpha: own.alpha ?? 1 })
    if (own.turn) {
      content.pivot.set(inner[0] / 2, inner[1] / 2)
      content.position.set(inner[0] / 2, inner[1] / 2)
      content.angle = own.turn
    }
    holder.addChild(content)
    whole.addChild(holder)
  }
  // A clip of 0 still cuts at all four edges, hence the comparison with undefined; 40 also hides
  // the top 40 px.
  const { clip } = components[name]
  return clip === undefined ? whole : cut(whole, size, clip)
}

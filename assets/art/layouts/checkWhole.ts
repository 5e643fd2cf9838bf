import { icons } from '../ui/icons'
import { draw, type State } from './draw'
import { areas, layouts } from './index'
import type { Child, Layout, Look } from './model'
import { packages } from './packages'
import { base, pictures } from './pictures'
import { own as ownPieces, pieces } from './skins'
import { areas as pictureAreas } from './windows/pictures'
import { areas as pieceAreas } from './windows/pieces'

/** What must be true of all components together; each rule answers with its complaints. */

/** Nobody declares a name twice. */
function doubles(kind: string, groups: Record<string, object>): string[] {
  const first = new Map<string, string>()
  return Object.entries(groups).flatMap(([group, names]) =>
    Object.keys(names).flatMap((name) => {
      const other = first.get(name)
      first.set(name, group)
      return other ? [`${kind} ${name} is declared in ${other} and in ${group}`] : []
    }),
  )
}

const inside = (look: Look) => ('use' in look ? [look.use] : 'list' in look ? [look.list] : [])

/** Everything that a look names exists. */
function missing(look: Look): string[] {
  const unknown = inside(look).filter((name) => !layouts[name])
  const picture = 'icon' in look && look.icon && !pictures[look.icon] ? [`picture ${look.icon}`] : []
  const piece = 'skin' in look && !(look.skin in pieces) ? [`piece ${look.skin}`] : []
  return [...unknown.map((name) => `component ${name}`), ...picture, ...piece].map((what) => `there is no ${what}`)
}

/** The way from a component back to itself, if there is one. */
function circle(name: string, way: readonly string[] = []): string[] {
  if (way.includes(name)) return [`contains itself: ${[...way, name].join(' > ')}`]
  return (layouts[name]?.children ?? []).flatMap(({ look }) => inside(look).flatMap((next) => circle(next, [...way, name])))
}

/** Pages and movements fit the children. */
function parts({ children, controllers = [], transitions = {}, button }: Layout): string[] {
  const names = children.map(({ name }) => name)
  const known = [...controllers, ...(button === true ? ['button'] : [])]
  const pages = children.flatMap(({ name, on = {} }) =>
    Object.keys(on)
      .filter((controller) => !known.includes(controller))
      .map((controller) => `${name} waits for an unknown controller ${controller}`),
  )
  const moves = Object.entries(transitions).flatMap(([name, all]) =>
    all.flatMap(({ child, place, scale, turn, alpha, lasts, labels }) => [
      ...(child && !names.includes(child) ? [`${name} moves ${child}, which isn't there`] : []),
      ...([place, scale, turn, alpha, labels].every((values) => !values || values.length === lasts.length + 1)
        ? []
        : [`${name} needs ${lasts.length + 1} values`]),
    ]),
  )
  return [
    ...names.filter((name, i) => names.indexOf(name) !== i).map((name) => `has ${name} twice`),
    ...children.filter(({ waits }) => waits && !transitions[waits]).map(({ waits }) => `has no transition ${waits}`),
    ...pages,
    ...moves,
  ]
}

/** A piece without borders can't follow its element's size. */
const stiff = ({ name, look, stretch }: Child, resized: boolean) =>
  resized && stretch?.some(Boolean) && 'skin' in look && !pieces[look.skin].borders ? [`${name} can't stretch ${look.skin}`] : []

/** Every page of every controller, the others on their first. */
export function pagesOf({ children, controllers = [], button }: Layout): Record<string, number>[] {
  const pages = [...controllers, ...(button === true ? ['button'] : [])].flatMap((controller) => {
    const last = Math.max(0, ...children.flatMap(({ on = {} }) => [on[controller] ?? 0].flat()))
    return Array.from({ length: last }, (_, i) => ({ [controller]: i + 1 }))
  })
  return [{}, ...pages]
}

/** Components that appear in several sizes. */
const sizes = new Map<string, Set<string>>()
for (const { children } of Object.values(layouts))
  for (const { look, size, stretch = [0, 0] } of children)
    if ('use' in look) sizes.set(look.use, (sizes.get(look.use) ?? new Set()).add([...size, ...stretch].join()))

/** Every page draws. */
function undrawn(name: string, layout: Layout): string[] {
  return pagesOf(layout).flatMap((pages) => {
    try {
      draw(name, undefined, { '': { pages } } satisfies State)
      return []
    } catch (error) {
      return [`page ${JSON.stringify(pages)}: ${error}`]
    }
  })
}

/** Every component is at home in a package, and finds there, in "common" or in those that are loaded with it, what it is made of. */
function homeless(): string[] {
  const home = new Map(Object.entries(packages).flatMap(([name, { components }]) => components.map((component) => [component, name])))
  const reaches = (from: string, to: string) => from === to || (from !== 'gameloading' && !['gameloading', 'unionscene'].includes(to))
  const lost = Object.keys(layouts).filter((name) => !home.has(name))
  const unknown = [...home.keys()].filter((name) => !layouts[name])
  const far = Object.entries(layouts).flatMap(([name, { children }]) =>
    children
      .flatMap(({ look }) => inside(look))
      .filter((part) => home.has(part) && !reaches(home.get(name) ?? '', home.get(part) ?? ''))
      .map((part) => `${name} can't reach ${part} in ${home.get(part)}`),
  )
  const unseen = Object.entries(packages).flatMap(([name, own]) =>
    Object.entries(own.pictures).flatMap(([key, picture]) => (pictures[picture] ? [] : [`ui://${name}/${key} has no picture ${picture}`])),
  )
  return [...lost.map((name) => `${name} is in no package`), ...unknown.map((name) => `${name} is in a package only`), ...far, ...unseen]
}

export const wholeComplaints = (): string[] => [
  ...doubles('component', areas),
  ...doubles('picture', { icons, shared: base, ...pictureAreas }),
  ...homeless(),
  ...doubles('piece', { shared: ownPieces, ...pieceAreas }),
  ...Object.entries(layouts).flatMap(([name, layout]) =>
    [
      ...layout.children.flatMap(({ look }) => missing(look)),
      ...circle(name),
      ...parts(layout),
      ...layout.children.flatMap((child) => stiff(child, (sizes.get(name)?.size ?? 0) > 1)),
      ...undrawn(name, layout),
    ].map((complaint) => `${name}: ${complaint}`),
  ),
]

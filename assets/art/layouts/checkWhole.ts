/*
 * Checks the declared components, pictures and pieces against each other and returns complaints as
 * text; an empty list means that no rule was broken. wholeComplaints gathers names declared twice,
 * then trouble with packages, then what complaintsAbout finds in each component. The sizes in use
 * are collected once, when the module loads, so layouts must be complete by then. The rules only
 * read the declarations and change nothing in them.
 */
import { icons } from '../ui/icons'
import { layouts } from './index'
import type { Child, Layout, Look } from './model'
import { packages } from './packages'
import { base, pictures } from './pictures'
import { placeOf } from './placeOf'
import { own as ownPieces, pieces } from './skins'
import { areas as pictureAreas } from './windows/pictures'
import { areas as pieceAreas } from './windows/pieces'

/** What must be true of all components together; each rule answers with its complaints. */

/** Nobody declares a name twice. */
function doubles(kind: string, groups: Record<string, object>): string[] {
  // Holds the group that declared a name last, since each find overwrites the one before. A name
  // in groups A, B and C gives two complaints: A with B, then B with C.
  const first = new Map<string, string>()
  return Object.entries(groups).flatMap(([group, names]) =>
    Object.keys(names).flatMap((name) => {
      // Must be read before the next line stores the current group, or each name would seem to be
      // declared twice.
      const other = first.get(name)
      first.set(name, group)
      return other ? [`${placeOf(name)}: ${kind} ${name} is declared in ${other} and in ${group}`] : []
    }),
  )
}

/**
 * The components that a look builds on, through use or list. The search for missing parts, for
 * circles and for packages out of reach all rely on it, so a new way to name a component belongs
 * here.
 */
const inside = (look: Look) => ('use' in look ? [look.use] : 'list' in look ? [look.list] : [])

/** Everything that a child names exists. */
function missing({ name, look }: Child): string[] {
  const unknown = inside(look).filter((part) => !layouts[part])
  // An empty icon asks for no picture and passes.
  const picture = 'icon' in look && look.icon && !(look.icon in pictures) ? [`picture ${look.icon}`] : []
  const piece = 'skin' in look && !(look.skin in pieces) ? [`piece ${look.skin}`] : []
  return [...unknown.map((part) => `component ${part}`), ...picture, ...piece].map((what) => `${name} needs the ${what}, which isn't there`)
}

/** The way from a component back to itself, if there is one. */
function circle(name: string, way: readonly string[] = []): string[] {
  // The way holds only the ancestors of this call, so a component used twice side by side is no
  // circle. A loop further down is reported too: A > B > C > B comes up when A is checked, and
  // stopping at the repeated name ends the recursion.
  if (way.includes(name)) return [`contains itself: ${[...way, name].join(' > ')}`]
  return (layouts[name]?.children ?? []).flatMap(({ look }) => inside(look).flatMap((next) => circle(next, [...way, name])))
}

/** Pages and movements fit the children, and every field of the component's class has a name of its own. */
function parts({ children, controllers = [], transitions = {}, button }: Layout): string[] {
  const names = children.map(({ name }) => name)
  // The controller named button exists only where button is exactly true.
  const known = [...controllers, ...(button === true ? ['button'] : [])]
  const fields = [...known, ...names, ...Object.keys(transitions)]
  const pages = children.flatMap(({ name, on = {} }) =>
    Object.keys(on)
      .filter((controller) => !known.includes(controller))
      .map((controller) => `${name} waits for an unknown controller ${controller}`),
  )
  // Values stand at the ends of the steps, so there is one more of them than of durations: two
  // entries in lasts need three places, scales or labels. Lists left out are fine, and so is a
  // movement without a child.
  const moves = Object.entries(transitions).flatMap(([name, all]) =>
    all.flatMap(({ child, place, scale, turn, alpha, lasts, labels }) => [
      ...(child && !names.includes(child) ? [`${name} moves ${child}, which isn't there`] : []),
      ...([place, scale, turn, alpha, labels].every((values) => !values || values.length === lasts.length + 1)
        ? []
        : [`${name} needs ${lasts.length + 1} values`]),
    ]),
  )
  // Controllers, children and transitions share one set of names. A name that occurs three times
  // is reported twice, once for each repeat.
  return [
    ...fields.filter((name, i) => fields.indexOf(name) !== i).map((name) => `has ${name} twice`),
    ...fields.filter((name) => !/^\w+$/.test(name)).map((name) => `can't have a field called "${name}"`),
    ...children.filter(({ waits }) => waits && !transitions[waits]).map(({ waits }) => `has no transition ${waits}`),
    ...pages,
    ...moves,
  ]
}

/** A piece without borders can't follow its element's size. */
const stiff = ({ name, look, stretch }: Child) =>
  stretch?.some(Boolean) && 'skin' in look && !pieces[look.skin]?.borders ? [`${name} can't stretch ${look.skin}`] : []

/** Components that appear in several sizes. */
const sizes = new Map<string, Set<string>>()
// Size and stretch together make the key: [168, 66] without stretch becomes "168,66,0,0". Only use
// counts here, not list.
for (const { children } of Object.values(layouts))
  for (const { look, size, stretch = [0, 0] } of children)
    if ('use' in look) sizes.set(look.use, (sizes.get(look.use) ?? new Set()).add([...size, ...stretch].join()))

/** Every component is at home in a package, and finds there, in "common" or in those that are loaded with it, what it is made of. */
function homeless(): string[] {
  const home = new Map(Object.entries(packages).flatMap(([name, { components }]) => components.map((component) => [component, name])))
  // The package gameloading reaches nothing but itself. unionscene may use the others except
  // gameloading, but none of them may use unionscene.
  const reaches = (from: string, to: string) => from === to || (from !== 'gameloading' && !['gameloading', 'unionscene'].includes(to))
  const lost = Object.keys(layouts).filter((name) => !home.has(name))
  const unknown = [...home.keys()].filter((name) => !layouts[name])
  // Parts without a package are skipped here, as lost or missing already names them.
  const far = Object.entries(layouts).flatMap(([name, { children }]) =>
    children
      .flatMap(({ look }) => inside(look))
      .filter((part) => home.has(part) && !reaches(home.get(name) ?? '', home.get(part) ?? ''))
      .map((part) => `${placeOf(name)}: ${name} can't reach ${part} in ${home.get(part)}`),
  )
  const list = placeOf('gameloading')
  const unseen = Object.entries(packages).flatMap(([name, own]) =>
    Object.entries(own.pictures).flatMap(([key, picture]) =>
      picture in pictures ? [] : [`${list}: ui://${name}/${key} needs the picture ${picture}, which isn't there`],
    ),
  )
  return [
    ...lost.map((name) => `${placeOf(name)}: ${name} is in no package`),
    ...unknown.map((name) => `${list}: ${name} isn't declared anywhere`),
    ...far,
    ...unseen,
  ]
}

/** What is wrong with one component. */
export function complaintsAbout(name: string, layout: Layout): string[] {
  // Stretching is looked at only once these basic rules hold, and only for components that occur
  // in more than one size.
  const plain = [...layout.children.flatMap(missing), ...parts(layout), ...circle(name)]
  if (plain.length) return plain
  return (sizes.get(name)?.size ?? 0) > 1 ? layout.children.flatMap(stiff) : []
}

/**
 * doubles and homeless put the place in front of their complaints themselves; those about a single
 * component get it here.
 */
export const wholeComplaints = (): string[] => [
  ...doubles('picture', { icons, shared: base, ...pictureAreas }),
  ...doubles('piece', { shared: ownPieces, ...pieceAreas }),
  ...homeless(),
  ...Object.entries(layouts).flatMap(([name, layout]) =>
    complaintsAbout(name, layout).map((complaint) => `${placeOf(name)}: ${name} ${complaint}`),
  ),
]

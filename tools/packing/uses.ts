import { films, type Look, layouts, pictures, pieces } from '../../assets/art/layouts'
import { boxOf, type Child } from '../../assets/art/layouts/model'
import { packages } from '../../assets/art/layouts/packages'
import { sliced } from '../../assets/art/layouts/painter'
import { paint, type Skin } from '../../assets/art/layouts/skins'
import { resources } from '../../assets/art/resources'
import type { Point } from '../../assets/art/svg'
import { densities, densityOf, densityOfFilm } from './densities'
import type { Frame } from './frame'

/** Which pictures the components of the interface need, in which sizes, and which package holds each. */

/** A picture for a package: a frame, and the borders that keep their size when it is stretched. */
export interface Sprite extends Frame {
  borders?: readonly number[]
}

type Visit = (child: Child, size: Point, owner: string) => void

/** Goes through every component at every size in which others use it. */
function everywhere(visit: Visit): void {
  const seen = new Set<string>()
  const enter = (name: string, size: Point, owner: string) => {
    const key = `${owner} ${name} ${size}`
    if (seen.has(key)) return
    seen.add(key)
    for (const child of layouts[name].children) {
      const own = boxOf(child, size).size
      visit(child, own, owner)
      if ('use' in child.look) enter(child.look.use, own, owner)
      if ('list' in child.look) enter(child.look.list, layouts[child.look.list].size, owner)
    }
  }
  for (const [owner, { components }] of Object.entries(packages)) for (const name of components) enter(name, layouts[name].size, owner)
}

const wish = ({ skin, colour, pressed, chosen }: Skin) => [skin, colour, pressed && 'pressed', chosen && 'chosen'].filter(Boolean).join('-')
const whole = ([width, height]: Point): Point => [Math.round(width), Math.round(height)]

/** The picture that a piece of the skin needs for an element. */
function pieceOf(look: Skin, size: Point): Sprite {
  const cut = sliced(pieces[look.skin], whole(size))
  const [width, height] = cut.size
  return {
    name: `${wish(look)} ${width}x${height}`,
    drawing: paint(look, cut.size),
    field: { x: 0, y: 0, width, height },
    offset: [0, 0],
    density: densityOf({ width, height }),
    ...(cut.borders.some(Boolean) && { borders: cut.borders }),
  }
}

/** How large a picture is drawn in an element, beside its own size. */
const scaleIn = (name: string, [width, height]: Point) => Math.min(width / pictures[name].width, height / pictures[name].height)

const scales = new Map<string, Set<number>>()
const wished = (name: string, scale: number) => scales.set(name, (scales.get(name) ?? new Set()).add(scale))
const iconsIn = (look: Look) => ('icon' in look && look.icon ? [look.icon] : [])
everywhere(({ look }, size) => {
  for (const name of iconsIn(look)) wished(name, scaleIn(name, size))
})
for (const { pictures: own } of Object.values(packages)) for (const name of Object.values(own)) wished(name, 1)

/** The sizes in which a picture is painted: each serves those down to its half, since smaller ones would flicker. */
const painted = new Map(
  [...scales].map(([name, all]) => {
    const kept: number[] = []
    for (const scale of [...all].sort((one, other) => other - one)) if (!kept.length || scale < kept[kept.length - 1] / 2) kept.push(scale)
    return [name, kept] as const
  }),
)

function iconOf(name: string, size: Point = [pictures[name].width, pictures[name].height]): Sprite {
  const wanted = scaleIn(name, size)
  const scale = painted.get(name)?.findLast((one) => one >= wanted) ?? wanted
  const { width, height, picture } = pictures[name]
  const field = { x: 0, y: 0, width: Math.round(width * scale), height: Math.round(height * scale) }
  return {
    name: `${name} ${field.width}x${field.height}`,
    drawing: `<g transform="scale(${scale})">${picture}</g>`,
    field,
    offset: [0, 0],
    density: densityOf(field),
  }
}

/** Large painted pictures of these packages are seldom shown: they lie on the pages of packages that have no components. */
const seldom = ['home', 'dinosaur']
function seldomPage({ name }: Sprite): string | undefined {
  // A page of the handbook fills the graphics card as it is, and would need 10 MB more for this small one.
  if (/^homeland\b/.test(name)) return undefined
  // A fight slides in over the whole park, so its page holds nothing else.
  return /^(fightStage|arenaSide)\b/.test(name) ? 'animation' : 'font'
}

/** The map's page is large with marks that are seldom shown, so what a park always shows lies on that of the home screen. */
const isAlwaysOnMap = (owner: string, { name }: Sprite) => owner === 'map' && !/^(footprint|moves|rising|falling|finish)\b/.test(name)

/** With these on the common page, a park under a fight needs no page of the home screen's. */
const isOnEveryPen = ({ name }: Sprite) => /^stars\d/.test(name)

/** By package; a picture that several use lies where all reach it. The first package is alone on the screen, so it has its own. */
export function spritesByPackage(): Record<string, Sprite[]> {
  const found = new Map<string, { sprite: Sprite; owners: Set<string> }>()
  const needs = (sprite: Sprite, owner: string) => {
    const key = owner === 'gameloading' ? `${owner} ${sprite.name}` : sprite.name
    const known = found.get(key) ?? { sprite, owners: new Set() }
    found.set(key, known)
    known.owners.add(resources.packages[`ui/${owner}`] ? owner : 'common')
  }
  everywhere(({ look }, size, owner) => {
    if ('skin' in look) needs(pieceOf(look, size), owner)
    for (const name of iconsIn(look)) needs(iconOf(name, size), owner)
    if ('film' in look) {
      const { width, height, frames } = films[look.film]
      const field = { x: -width / 2, y: -height / 2, width, height }
      for (const [i, drawing] of frames.entries())
        needs({ name: `${look.film}-${i}`, drawing, field, offset: [0, 0], density: densities.effects }, owner)
    }
  })
  for (const [owner, { pictures: own }] of Object.entries(packages)) for (const picture of Object.values(own)) needs(iconOf(picture), owner)
  const result: Record<string, Sprite[]> = Object.fromEntries(Object.keys(packages).map((name) => [name, []]))
  for (const { sprite, owners } of found.values()) {
    const owner = owners.size > 1 || isOnEveryPen(sprite) ? 'common' : [...owners][0]
    const other = isAlwaysOnMap(owner, sprite) ? 'home' : sprite.density <= densities.scenes && seldom.includes(owner) && seldomPage(sprite)
    result[other || owner].push(sprite)
  }
  // A page that was next to empty: only a park in which something moves needs it.
  for (const [film, { frames, field }] of Object.entries(resources.films))
    for (const [i, drawing] of frames.entries())
      result.union.push({ name: `${film}-${i}`, drawing, field, offset: [0, 0], density: densityOfFilm(field) })
  return result
}

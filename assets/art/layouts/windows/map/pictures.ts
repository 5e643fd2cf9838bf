/*
 * Builds the small pictures of the park map as SVG strings and gathers them in one record by name:
 * tips, their bubbles, eggs and nests, boards and rows of stars. Parts are drawn around an origin
 * of their own, then scene gives each a field and moves that origin to a point in it. The icons
 * from the interface are scaled down from a field of 64 and centred on the point they are given.
 * What is added later to a string is painted on top, so the order of the pieces matters
 * throughout.
 */
import { signBoard } from '../../../buildings/sites'
import { at } from '../../../iso'
import { eggs, nest } from '../../../nature/eggs'
import { curve, form, inked, line } from '../../../people/draw'
import type { Scene } from '../../../scenes'
import { sparkle, star, times } from '../../../scenes/paint'
import { circle, type Point, path, place } from '../../../svg'
import { brown, free } from '../../../ui/free'
import { icons } from '../../../ui/icons'
import { mark } from '../../../ui/marks'

/** A picture whose drawing has its origin at a point of its field. */
const scene = (width: number, height: number, [x, y]: Point, picture: string): Scene => ({ width, height, picture: place(x, y, picture) })
/**
 * Turns pairs of name and value into a record that can be spread into a larger one. If a name
 * comes twice, the later pair wins.
 */
const named = <T>(entries: readonly (readonly [string, T])[]) => Object.fromEntries(entries) as Record<string, T>
const small = (name: string, size: number, x = 0, y = 0) => place(x - size / 2, y - size / 2, icons[name], size / 64)

/**
 * Three strokes rise and two fall, all inside the outline of the basket, which spans x from -28 to
 * 28 and y from 0 to 24.
 */
const straw = line('M-24 12L-6 8M-14 20L6 13M4 22L22 11M-20 6L-8 16M10 7L20 15', { stroke: '#8f5a2b', 'stroke-width': 2.4 })
/**
 * The origin lies midway between the ends of the rim and not in the middle of the body, so the
 * picture hangs below it. BuildNest relies on this: the basket goes to y = 2 and the plus sign
 * finds its room above, around y = -12.
 */
const basket = inked(3.4, form(curve('-28 0, 0 7, 28 0, 25 16, 10 24, -10 24, -25 16'), '#c98545', 3, straw), brown)

/** What floats over an item, by what waits there. */
const waiting: Record<string, string> = {
  BabyReady: small('hatch', 52),
  BuildNest: place(0, 2, basket, 0.86) + place(0, -12, mark('M-9 0H9M0 -9V9', '#7ddb45', 7)),
  Collect: small('coin', 50),
  Date: small('heart', 50),
  Exclamation: free('red-exclamation-mark', 46),
  FeedMG: small('feed', 50),
  FindMG: free('magnifying-glass-tilted-left', 46),
  HatchEgg: small('nest', 50),
  LayEgg: small('egg', 48),
  MythicalReady: free('unicorn', 46),
  DinoGift: small('gift', 48),
  MthCrdDiamond: small('gem', 50),
  Redbag: small('redEnvelope', 48),
}

/** The names of these pictures: "tip" and what waits. */
const tips = Object.keys(waiting)

/**
 * The order hides the seams. The outlined tail comes first and the disc covers its top; then a
 * tail without an outline, from y = 66 to 86, wipes away the disc's brown edge where the two meet.
 * That patch would also cut the pale ring at the bottom, so the ring is drawn last.
 */
const bubble =
  path('M38 90L24 66H52Z', { fill: '#fff6dc', stroke: brown, 'stroke-width': 3, 'stroke-linejoin': 'round' }) +
  circle(38, 37, 35, '#fff6dc', { stroke: brown, 'stroke-width': 3 }) +
  path('M27 66L38 86L49 66Z', { fill: '#fff6dc' }) +
  circle(38, 37, 30, 'none', { stroke: '#f3d294', 'stroke-width': 3 })

/** An egg in its nest. */
const inNest = (egg: string) => scene(110, 88, [55, 66], nest.back + place(0, -10, egg, 0.86) + nest.front)
/**
 * Colours are swapped as plain text, one pair after another, so a later pair also changes what an
 * earlier one has put in. A colour must be written exactly as in the drawing, or nothing is
 * replaced and no error tells of it.
 */
const dyed = (picture: string, colours: Record<string, string>) =>
  Object.entries(colours).reduce((whole, [from, to]) => whole.replaceAll(from, to), picture)
/**
 * The place in this list becomes the number in the picture's name, egg0 and so on. The dyed ones
 * follow the plain ones, so another entry in eggs would shift their numbers.
 */
const laid = [
  ...Object.values(eggs).map(({ whole }) => whole),
  dyed(eggs.stars.whole, { '#4d7fd6': '#5fb85a' }),
  dyed(eggs.spots.whole, { '#fff0c9': '#ff8a6a', '#7cc355': '#7a3f5e' }),
]
/**
 * Two arcs on one side, the outer one longer: for side 1 they start at (34, -20) and (45, -25) and
 * run down by 28 and 38. Side -1 mirrors only x, so the pairs match.
 */
const bent = (side: 1 | -1) =>
  [0, 1].map((i) => `M${side * (34 + i * 11)} ${-20 - i * 5}q${side * (7 + i * 2)} ${14 + i * 5} 0 ${28 + i * 10}`).join('')
/**
 * The same arcs are drawn twice, broad in brown and then at half that width in cream, which leaves
 * a brown rim on both sides. The outer arc bulges to x = 49.5, and with half its stroke to 54,
 * just inside the 55 that the field has on each side.
 */
const brooding =
  inked(9, line(bent(1) + bent(-1)), brown) + inked(4.5, line(bent(1) + bent(-1)), '#fff3b0') + sparkle(-24, -34, 11) + sparkle(26, -38, 8)

/** A board on two posts, with a picture on it. */
const board = (...content: string[]) => signBoard() + place(...at(0.5, 0.5), place(0, -46, content.join('')))

/**
 * A row centred on the origin, whatever the count.
 */
const stars = (count: number) =>
  times(count, (i) => {
    // The distance from the middle in steps: -1, 0, 1 for three stars, -0.5 and 0.5 for two, 0 for
    // one.
    const away = i - (count - 1) / 2
    const shape = path(star(5, 14, 7), { fill: '#ffd23f', 'stroke-linejoin': 'round' })
    // The outer stars sit higher, since y grows downwards: with three, they stand at (-25, -3),
    // (0, 0) and (25, -3). The brown, thicker copy has to come first, or it would cover the bright
    // one.
    return place(away * 25, Math.abs(away) * -3, inked(6, shape, brown) + inked(1.5, shape, '#ffe98a'))
  }).join('')

/**
 * The keys are the names by which the pictures are found, so the tips depend on the keys of
 * waiting: Date gives tipDate. An empty string for the egg leaves only the back and the front of
 * the nest. In tipFinished the green disc has radius 28 and so stays within the ring of 30, and
 * the check shares the bubble's centre (38, 37).
 */
export const pictures: Record<string, Scene> = {
  ...named(tips.map((name) => [`tip${name}`, scene(64, 64, [32, 32], waiting[name])])),
  tipBubble: { width: 76, height: 92, picture: bubble },
  tipFinished: { width: 76, height: 92, picture: bubble + circle(38, 37, 28, '#e2f7c9') + small('check', 58, 38, 37) },
  footprint: { width: 192, height: 96, picture: path('M96 0L192 48L96 96L0 48Z', { fill: '#ffffff', opacity: 0.5 }) },
  ...named(laid.map((egg, i) => [`egg${i}`, inNest(egg)])),
  emptyNest: inNest(''),
  brooding: scene(110, 80, [55, 50], brooding),
  keeperBoard: scene(90, 84, [45, 48], board(small('hammer', 30, -18))),
  dateBoard: scene(90, 84, [45, 48], board(small('heart', 32))),
  tripBoard: scene(90, 84, [45, 48], board(small('train', 36))),
  ...named([1, 2, 3].map((count) => [`stars${count}`, scene(78, 30, [39, 17], place(0, 0, stars(count), 0.84))])),
}

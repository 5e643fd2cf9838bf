/*
 * Draws nests with or without an egg and the round badges of a fighter, as scenes by name. `scene`
 * moves a picture drawn around its own origin into a field, by default to the middle of the lower
 * edge. A badge is a coloured disc with a mark on top, and `badges` numbers a list of them.
 */
import { nest } from '../../../nature/eggs'
import { gleam, inked, line } from '../../../people/draw'
import type { Scene } from '../../../scenes'
import { star } from '../../../scenes/paint'
import { circle, type Point, path, place } from '../../../svg'
import { brown, free } from '../../../ui/free'
import { icons } from '../../../ui/icons'

/** Small pictures of nests, and the marks of a fighter: its attribute, its role and how rare it is. */

const scene = (width: number, height: number, picture: string, [x, y]: Point = [width / 2, height]): Scene => ({
  width,
  height,
  picture: place(x, y, picture),
})

/** An egg that isn't there yet. */
const wished = path('M0 1C-17 1 -25 -10 -25 -24C-25 -41 -12 -62 0 -62C12 -62 25 -41 25 -24C25 -10 17 1 0 1Z', {
  fill: '#ffffff',
  opacity: 0.5,
})
/**
 * The same outline as `wished`, so the dashes run along the edge of the pale fill. Change both
 * paths together.
 */
const dashes = line('M0 1C-17 1 -25 -10 -25 -24C-25 -41 -12 -62 0 -62C12 -62 25 -41 25 -24C25 -10 17 1 0 1Z', {
  stroke: '#ffffff',
  'stroke-width': 4,
  'stroke-dasharray': '8 7',
  'stroke-linecap': 'round',
})
/**
 * The egg is painted between back and front, so the front of the nest covers its lower end.
 */
const nestWith = (egg: string) => nest.back + place(0, -8, egg) + nest.front

/** A round badge around (0, 0) in a field of 64 x 64. */
const badge = (colour: string, picture: string) =>
  scene(64, 64, inked(3, circle(0, 0, 28, colour), brown) + gleam(-12, -17, 8, 4, -30) + picture, [32, 32])
/**
 * The number in the name is the place in the list, counted from 1: the third `rare` mark becomes
 * `icon_rare_3`. Inserting a mark in the middle renames those after it.
 */
const badges = (name: string, marks: readonly (readonly [colour: string, icon: string])[]) =>
  Object.fromEntries(marks.map(([colour, mark], i) => [`icon_${name}_${i + 1}`, badge(colour, mark)]))

/** The rarer, the more stars on a nobler colour. */
const stars = (count: number) =>
  Array.from({ length: count }, (_, i) => {
    // Three stars stand at (-15, 3), (0, -4) and (15, 3), the middle one raised. Four form a
    // square of two by two; a fifth would fall exactly on the third.
    const [x, y] = count < 4 ? [(i - (count - 1) / 2) * 15, count > 2 ? Math.abs(i - 1) * 7 - 4 : 0] : [(i % 2) * 17 - 8.5, i < 2 ? -8 : 8]
    return place(
      x,
      y,
      path(star(5, 10, 4.8), { fill: '#ffe27a', stroke: brown, 'stroke-width': 2, 'stroke-linejoin': 'round' }),
      count > 1 ? 0.95 : 1.5,
    )
  }).join('')

/**
 * The nests' origin lies 20 above the lower edge in the high and the low field alike: 96 - 76 and
 * 58 - 38. The offset of -20 centres an icon of 64 at scale 0.62, since half of 39.68 is about 20.
 */
export const signs: Record<string, Scene> = {
  wishedEgg: scene(104, 96, nestWith(wished + dashes) + place(0, -42, place(-16, -16, icons.plus, 0.5)), [52, 76]),
  missingEgg: scene(104, 96, nestWith(wished + dashes), [52, 76]),
  warmNest: scene(104, 58, nestWith(''), [52, 38]),
  ...badges('attr', [
    ['#ff7a4f', free('fire', 42)],
    ['#5ab7f5', free('droplet', 42)],
    ['#7fcf52', free('herb', 42)],
    ['#ffd75a', free('high-voltage', 42)],
  ]),
  ...badges('fight', [
    ['#ff8f7a', place(-20, -20, icons.attack, 0.62)],
    ['#9fd4ff', place(-20, -20, icons.shield, 0.62)],
    ['#ffe0ea', place(-20, -20, icons.heart, 0.62)],
  ]),
  ...badges('rare', [
    ['#8fd05f', stars(1)],
    ['#4fb4f2', stars(2)],
    ['#a97bf0', stars(3)],
    ['#ff9a2e', stars(4)],
  ]),
}

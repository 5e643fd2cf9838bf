/*
 * Draws two landmark buildings, a crystal house and a two-storey palace, and a golden dinosaur
 * statue, all as strings of SVG markup. The buildings stack solids from the space module and add
 * flat details such as faces, doors and rails on top. Whatever is joined later covers what came
 * before, so the terms run roughly from back to front and from the ground up. The palace sets the
 * statue on a small plinth, and the park gate uses the same statue and the two shared colours.
 */
import { body, cover, eye, limb } from '../creature'
import { circle, ellipse, type Point, path, place, shade } from '../svg'
import { door, pane } from './openings'
import { flowers, lantern, shadow, steps } from './props'
import { curvedRoof } from './roofs'
import { ball, block, box, drum, ink, loft, onLeft, onRight, rectangle, ring, round, type Spot, upright } from './space'

/**
 * The gate uses this colour as well, so a change here recolours both it and the buildings below.
 */
export const gold = '#f7bd3c'
export const red = '#e5483f'

/** A six-sided crystal; its tip leans by some cells. */
function crystal(x: number, y: number, radius: number, height: number, colour: string, lean: Point = [0, 0], z = 0): string {
  // A level is a ring of six corners, widened by size and moved by the share of height and lean
  // that up gives. With a lean of -0.2, the waist at 0.68 moves by -0.136 and the tip by the full
  // -0.2.
  const level = (size: number, up: number): Spot[] =>
    ring(0, 0, radius * size, 6, 0.25).map(([px, py]) => [x + px + lean[0] * up, y + py + lean[1] * up, z + height * up])
  // The three levels have the same six corners in the same order, so they can be joined in pairs.
  // The tip keeps 4% of the radius and looks like a point.
  const [foot, waist, tip] = [level(0.72, 0), level(1, 0.68), level(0.04, 1)]
  const draw = (look: Record<string, string | number>) => loft(waist, foot, colour, look) + loft(tip, waist, shade(colour, 0.14), look)
  // The same faces are drawn twice. The broad strokes stick out 2 units around the crystal, and
  // the second pass covers all but a rim of them and adds pale edges.
  return draw({ 'stroke-width': 4 }) + draw({ stroke: '#f2fdff', 'stroke-width': 1.6, 'stroke-opacity': 0.85 })
}

const sparkle = (x: number, y: number, size: number) =>
  path(`M${x} ${y - size}Q${x} ${y} ${x + size} ${y}Q${x} ${y} ${x} ${y + size}Q${x} ${y} ${x - size} ${y}Q${x} ${y} ${x} ${y - size}Z`, {
    fill: '#ffffff',
  })

export const diamondHouse = () => {
  // A ball sits on each of the three tips. The middle one has x = 0, which counts as false and
  // picks the higher place, -24.
  const crown =
    path('M-17 0l-4 -17l11 7l10 -13l10 13l11 -7l-4 17q-17 6 -34 0Z', { fill: gold, ...ink(gold) }) +
    [-21, 0, 21].map((x) => circle(x, x ? -18 : -24, 3, '#ff7fa8', ink('#ff7fa8', 1))).join('')
  const smile =
    eye(-17, 0, 8.5) +
    eye(15, 0, 8.5) +
    path('M-9 12q8 11 16 0Z', { fill: '#c9485a', ...ink('#c9485a') }) +
    ellipse(-27, 11, 6, 4, '#ff9fc0', { opacity: 0.8 }) +
    ellipse(25, 11, 6, 4, '#ff9fc0', { opacity: 0.8 })
  // The crystals behind come before the large one, then its face, then the small ones in front
  // with the door. The large crystal ends at 0.24 + 2.5 = 2.74, so the crown at 2.62 sits around
  // its tip.
  return (
    shadow(ring(1.5, 1.5, 1.2, 12)) +
    drum(1.5, 1.5, 0, 1.22, 0.16, '#e9dcf7') +
    drum(1.5, 1.5, 0.16, 1.06, 0.1, gold) +
    crystal(1.05, 0.75, 0.36, 1.7, '#b58cf0', [-0.2, -0.2], 0.24) +
    crystal(2, 0.85, 0.36, 1.5, '#ff9fc9', [0.25, -0.25], 0.24) +
    crystal(0.72, 1.55, 0.34, 1.25, '#7fe0d0', [-0.25, 0.15], 0.24) +
    crystal(1.45, 1.45, 0.84, 2.5, '#82dcfb', [0, 0], 0.24) +
    upright(1.9, 1.9, 1.6, smile) +
    crystal(2.25, 1.45, 0.3, 1, '#b58cf0', [0.2, 0], 0.24) +
    crystal(1.22, 2.22, 0.26, 0.75, '#ff9fc9', [-0.1, 0.15], 0.24) +
    upright(2.02, 2.02, 0.24, door('#f58fae', { width: 24, height: 32, frame: gold })) +
    crystal(2.32, 1.95, 0.17, 0.5, '#7fe0d0', [0.05, 0], 0.24) +
    upright(1.45, 1.45, 2.62, place(0, -2, crown, 0.85)) +
    upright(1.5, 1.5, 1.5, sparkle(-58, -32, 9) + sparkle(62, -40, 8) + sparkle(36, -62, 6) + sparkle(-34, 30, 6)) +
    flowers(0.5, 2.45, ['#b58cf0', '#ffffff', '#ff9fc9']) +
    flowers(2.75, 2.2, ['#7fe0d0', '#ffffff'])
  )
}

/** A long-neck of gold on its plinth, looking to the right. */
export const goldenDinosaur = (x: number, y: number, z: number, size: number) => {
  const dark = shade(gold, -0.25)
  const leg = (px: number, colour: string) =>
    limb(
      [
        [px, -28, 9],
        [px, -6, 7],
      ],
      colour,
    )
  // The dark far legs come first and the bright near legs after the trunk, which puts the body
  // between them. The cover patch goes over the joint of neck and trunk once both are drawn. Feet
  // end near the origin, so z is the height of the ground under the statue, and size scales the
  // whole figure.
  return upright(
    x,
    y,
    z,
    leg(-12, dark) +
      leg(24, dark) +
      limb(
        [
          [-22, -38, 13],
          [-48, -28, 7],
          [-72, -34, 2],
        ],
        gold,
      ) +
      body(
        [
          [8, -38, 15],
          [30, -58, 10],
          [40, -88, 8],
          [56, -100, 9],
          [70, -96, 7],
        ],
        gold,
        '#ffe9a8',
      ) +
      body(
        [
          [-20, -38, 15],
          [0, -40, 20],
          [20, -36, 16],
        ],
        gold,
        '#ffe9a8',
      ) +
      cover(
        [
          [16, -42, 9],
          [26, -54, 7],
        ],
        gold,
      ) +
      leg(-20, gold) +
      leg(14, gold) +
      eye(58, -103, 4.5),
    size,
  )
}

/** One floor of the palace: red walls between golden pillars, below a curved roof with lanterns. */
function floor(from: number, z: number, size: number, height: number, roofHeight: number, eaves: number, front: string): string {
  // The plan is a square on the diagonal: from and to serve for both x and y.
  const to = from + size
  // Pillars stand on both ends with count - 1 equal gaps, so count must be at least 2. A size of
  // 1.75 with 5 pillars is 84 units, with centres at 0, 21, 42, 63 and 84.
  const pillars = (count: number) =>
    Array.from({ length: count }, (_, i) =>
      path(`M${(i * size * 48) / (count - 1) - 3} 0h6v${-height * 48}h-6Z`, { fill: gold, ...ink(gold, 1.3) }),
    ).join('')
  // The roof reaches past the walls by the eaves on each side and starts 0.05 below their top,
  // which leaves no gap. For the lower floor that is 0.29, 2.27 and 1.17.
  const [x, wide, roof] = [from - eaves, size + eaves * 2, z + height - 0.05]
  // The sign of way turns the hook to the left or right. A way of 0 would flatten it, which is why
  // the front corner gets a ball instead.
  const curl = (way: number) =>
    path(`M0 2q${9 * way} 0 ${11 * way} -11`, { ...ink(red, 7), fill: 'none' }) +
    path(`M0 2q${9 * way} 0 ${11 * way} -11`, { stroke: red, 'stroke-width': 4, fill: 'none', 'stroke-linecap': 'round' })
  // These are the left, right and front corners; the back one at (x, x) gets no ornament.
  const corners: [number, number, number][] = [
    [x, x + wide, -1],
    [x + wide, x, 1],
    [x + wide, x + wide, 0],
  ]
  // The front details come after the pillars but before the roof, so the eaves can hang over them.
  return (
    box(from, from, z, size, size, height, red) +
    onLeft(from, to, z, pillars(5)) +
    onRight(to, to, z, pillars(5)) +
    front +
    curvedRoof(x, x, roof, wide, wide, roofHeight, '#ffc247', red, 0.4) +
    corners
      .map(
        ([px, py, way]) =>
          (way ? upright(px, py, roof + 0.08, curl(way)) : upright(px, py, roof + 0.08, circle(0, 0, 4.5, gold, ink(gold)))) +
          lantern(px, py, roof, '#f2553f', 1.1),
      )
      .join('')
  )
}

export const festivalPalace = () => {
  const carved = (width: number, height = 20) => pane({ width, height, frame: gold, lit: true })
  // Posts divide the width into about 12 units each: 40 gives 3 gaps and 4 posts. A width below 6
  // would round to no gaps and divide by zero.
  const rail = (width: number) =>
    path(
      `M0 -9H${width}M0 -3H${width}${Array.from({ length: Math.round(width / 12) + 1 }, (_, i) => `M${(i * width) / Math.round(width / 12)} 0v-13`).join('')}`,
      { stroke: red, 'stroke-width': 3, 'stroke-linecap': 'round' },
    )
  // The two front rails leave an opening from about 1.03 to 1.8 for the steps, whose two rises of
  // 0.1 reach the terrace at 0.2.
  return (
    shadow(rectangle(0.15, 0.15, 2.6, 2.6)) +
    box(0.15, 0.15, 0, 2.55, 2.55, 0.2, '#fff1da') +
    floor(
      0.55,
      0.2,
      1.75,
      1.02,
      0.5,
      0.26,
      onLeft(1.425, 2.3, 0.2, door('#8f2a35', { width: 28, height: 34, frame: gold, round: false })) +
        onLeft(0.78, 2.3, 0.68, carved(13)) +
        onLeft(2.08, 2.3, 0.68, carved(13)) +
        onRight(2.3, 1.65, 0.68, carved(14)) +
        onRight(2.3, 1.2, 0.68, carved(14)),
    ) +
    floor(0.98, 1.55, 0.9, 0.52, 0.62, 0.26, onLeft(1.43, 1.88, 1.82, carved(14, 14)) + onRight(1.88, 1.43, 1.82, carved(14, 14))) +
    round(
      1.43,
      1.43,
      [
        [0.12, 2.62],
        [0.12, 2.68],
      ],
      red,
    ) +
    ball(1.43, 1.43, 2.82, 0.13, gold) +
    ball(1.43, 1.43, 3.02, 0.07, gold) +
    onLeft(0.2, 2.66, 0.2, rail(40)) +
    onLeft(1.8, 2.66, 0.2, rail(40)) +
    onRight(2.66, 2.66, 0.2, rail(116)) +
    steps(1.1, 2.7, 0.65, 2, 0.1, '#fff1da') +
    onLeft(1.28, 2.84, 0.1, path('M0 0h14v-5h-14Z', { fill: red })) +
    block(ring(0.62, 2.86, 0.2, 4), 0, 0.12, '#fff1da') +
    goldenDinosaur(0.62, 2.86, 0.12, 0.36)
  )
}

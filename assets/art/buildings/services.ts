/*
 * Draws four buildings, each as one string of SVG at a fixed place on its plot. Shapes from the
 * space module carry the bodies, and props and icons are set on them or around them; later parts
 * cover earlier ones, so the order of the sums is part of the picture. The dining room alone
 * changes with time: its drawing takes moment, and the spoon and the steam are both worked out
 * from it so that they repeat after 1. The other three take no arguments.
 */
import { at } from '../iso'
import { moving } from '../moving'
import { circle, ellipse, path, place, shade } from '../svg'
import { door, pane } from './openings'
import { awning, barrel, crate, flag, icon, sack, shadow } from './props'
import { vault } from './roofs'
import { box, disc, drum, flat, ink, onLeft, onRight, plate, rectangle, ring, round, type Spot, scatter, upright } from './space'

export const diningRoom = moving(shadow(rectangle(0.35, 0.35, 1.9, 1.9)), (moment = 0) => {
  const white = '#fffaf0'
  const puffs: [number, number, number][] = [
    [-46, -18, 27],
    [46, -18, 27],
    [-20, -34, 30],
    [22, -34, 30],
    [0, -14, 30],
  ]
  // The puffs are drawn twice. The second pass has no outline and hides the lines where puffs
  // overlap, which leaves one contour around the whole hat. Puffs with x above 20 are darker, as
  // the light comes from the left.
  const hat =
    puffs.map(([x, y, r]) => circle(x, y, r, white, ink('#e3d3b4', 3.4))).join('') +
    puffs
      .map(([x, y, r]) => circle(x, y, r, x > 20 ? shade(white, -0.09) : white) + circle(x - r * 0.2, y - r * 0.25, r * 0.6, '#ffffff'))
      .join('')
  const table = (x: number, y: number, food: string) =>
    drum(x, y, 0, 0.08, 0.28, '#b5713c') + drum(x, y, 0.28, 0.27, 0.05, '#ef7a62') + upright(x, y, 0.34, icon(food, 0, -6, 24))
  const steam = (late: number) => {
    // late shifts a puff within the loop: at moment 0.5 a puff with late 0.77 is at 0.27 of its
    // way. It rises by 44 and grows from 4 to 11. Its opacity stays at 0.75 until up reaches 0.7,
    // then sinks towards 0, so it has faded when it starts again at the pot.
    const up = (moment + late) % 1
    return circle(-8 + 6 * Math.sin(up * 5), -10 - 44 * up, 4 + 7 * up, '#ffffff', { opacity: Math.min(0.75, 2.5 * (1 - up)) })
  }
  // One full turn for each loop, so the spoon ends where it began. Its lower end circles 7 wide
  // and 3 high, flattened like the pot's rim, while the upper end sways sideways by 4. At moment 0
  // it runs from 8, -2 to 20, -26.
  const [aside, deep] = [Math.cos(moment * 2 * Math.PI), Math.sin(moment * 2 * Math.PI)]
  return (
    box(0.35, 0.35, 0, 1.9, 1.9, 1.1, '#fbe6bd') +
    onLeft(0.35, 2.25, 0, path('M0 0h91v-12H0Z', { fill: '#c98f55', ...ink('#c98f55') })) +
    onRight(2.25, 2.25, 0, path('M0 0h91v-12H0Z', { fill: '#a8744a', ...ink('#a8744a') })) +
    onLeft(0.85, 2.25, 0, door('#3f9f8f')) +
    onLeft(1.7, 2.25, 0.55, pane({ width: 34, height: 22, lit: true })) +
    onRight(2.25, 1.3, 0.55, pane({ width: 52, height: 22, lit: true })) +
    box(0.27, 0.27, 1.1, 2.06, 2.06, 0.1, '#f7a63e') +
    drum(1.3, 1.3, 1.2, 0.82, 0.5, white) +
    upright(1.3, 1.3, 1.42, path('M-40 12v13M-20 18v14M0 20v14M20 18v14M40 12v13', { stroke: '#e3d3b4', 'stroke-width': 2.4 })) +
    upright(1.3, 1.3, 1.8, hat) +
    awning(0.45, 2.25, 1.02, 1.7, ['#ffffff', '#ef5a4f']) +
    awning(2.25, 0.45, 1.02, 1.7, ['#ffffff', '#ef5a4f'], 'right') +
    table(2.72, 0.75, 'meat-on-bone') +
    table(0.45, 2.72, 'cut-of-meat') +
    disc(2.35, 2.45, 0, 0.4, '#cfc4b4') +
    upright(2.35, 2.45, 0.02, path('M-20 2q-4 -10 4 -14l4 6l6 -10l6 9l6 -8l4 8q8 2 4 9Z', { fill: '#ff9a2e', ...ink('#ff9a2e') })) +
    round(
      2.35,
      2.45,
      [
        [0.22, 0.2],
        [0.34, 0.34],
        [0.33, 0.62],
      ],
      '#66758a',
    ) +
    disc(2.35, 2.45, 0.62, 0.36, '#8a99ad') +
    disc(2.35, 2.45, 0.62, 0.28, '#f2a03d') +
    upright(
      2.35,
      2.45,
      0.64,
      circle(-7, 0, 4, '#e9534a') +
        circle(5, 3, 4, '#6cc058') +
        circle(6, -3, 3, '#fff3d6') +
        path(`M${1 + 7 * aside} ${-2 + 3 * deep}L${16 + 4 * aside} -26`, { ...ink('#b5713c', 4) }) +
        steam(0.1) +
        steam(0.43) +
        steam(0.77),
    )
  )
})

/** A huge cardboard box with open flaps: everything that was lost looks out of it. */
export const lostOffice = () => {
  const [card, rim] = ['#e9b878', '#f2b84a']
  const [x, y, w, d, h] = [0.45, 0.45, 1.75, 1.75, 1.2]
  const [right, front] = [x + w, y + d]
  // a and b are the fold, and out is the way from there to the free edge. The corners go a, b, b +
  // out, a + out; any other order would make the outline cross itself.
  const flap = (a: Spot, b: Spot, out: readonly [number, number, number]) =>
    plate([a, b, [b[0] + out[0], b[1] + out[1], b[2] + out[2]], [a[0] + out[0], a[1] + out[1], a[2] + out[2]]], 0.05, shade(card, 0.14))
  const lens =
    path('M0 38V74', { ...ink('#b5713c', 12) }) +
    path('M0 38V74', { stroke: '#c98a50', 'stroke-width': 8, 'stroke-linecap': 'round' }) +
    circle(0, 0, 32, '#d2f3ff', ink(rim, 13)) +
    circle(0, 0, 32, 'none', { stroke: rim, 'stroke-width': 9 }) +
    path('M-20 -4Q-18 -20 -4 -22', { stroke: '#ffffff', 'stroke-width': 6, fill: 'none', 'stroke-linecap': 'round' }) +
    icon('paw-prints', 4, 5, 32)
  // Drawn from the wall's lower left corner: w * 24 is half the wall's width at 48 a cell, and 8
  // less centres the strip of 16. With w at 1.75 it starts at 34.
  const tape = path(`M${w * 24 - 8} ${-h * 48}h16v15l-3 -3l-3 3l-3 -3l-3 3l-4 -3Z`, { fill: '#fff1d0', opacity: 0.9 })
  const counter =
    path('M-26 0v-25h52v25Z', { fill: '#8a5a3a', ...ink('#fff1d0', 6) }) + icon('top-hat', -13, -9, 20) + icon('teddy-bear', 11, -11, 22)
  // The box is closed, and the dark plate on its lid serves as the opening, with the umbrella,
  // kite and bear standing on it at height h. The two raised flaps at the back come before the
  // box. The two at the front slope down and come after the finds and the wall drawings, so they
  // fold over what is behind them.
  return (
    shadow(rectangle(x, y, w, d)) +
    flap([x, y, h], [right, y, h], [0, -0.2, 0.36]) +
    flap([x, y, h], [x, front, h], [-0.2, 0, 0.36]) +
    box(x, y, 0, w, d, h, card) +
    plate(
      [
        [x + 0.06, y + 0.06, h],
        [right - 0.06, y + 0.06, h],
        [right - 0.06, front - 0.06, h],
        [x + 0.06, front - 0.06, h],
      ],
      0.01,
      '#9a6a42',
    ) +
    upright(0.95, 1.5, h, icon('umbrella', -2, -18, 46)) +
    upright(1.25, 1.15, 2.38, lens) +
    upright(1.75, 1, h, icon('kite', 4, -20, 44)) +
    upright(1.35, 1.75, h, icon('teddy-bear', -8, -8, 38) + icon('soccer-ball', 20, -4, 24)) +
    onLeft(x, front, 0, tape) +
    onLeft(0.82, front, 0, door('#45a596', { width: 22, height: 38 })) +
    onLeft(1.62, front, 0.36, counter) +
    box(1.05, front, 0.3, 1.12, 0.18, 0.07, '#d39a58') +
    onRight(right, 1.35, 0.56, pane({ lit: true, width: 24 })) +
    flap([x, front, h], [right, front, h], [0, 0.3, -0.16]) +
    flap([right, y, h], [right, front, h], [0.3, 0, -0.16]) +
    crate(2.42, 0.75, 0, 0.36, '#e8bd7c') +
    crate(2.42, 1.25) +
    upright(2.62, 1.47, 0.44, icon('womans-hat', 0, -4, 28)) +
    crate(0.22, 2.4, 0, 0.38) +
    upright(1.0, 2.68, 0, icon('luggage', 0, -15, 34)) +
    upright(1.95, 2.62, 0, icon('hiking-boot', -6, -8, 24) + icon('hiking-boot', 8, -4, 24))
  )
}

export const arena = () => {
  const [x, y] = [1.5, 1.5]
  const wall = '#f7dba8'
  const arches = Array.from({ length: 13 }, (_, i) => {
    // The arches cover the half of the wall that the player sees, from -0.7 to 2.27. Number 6
    // lands on a quarter of pi, straight towards the player, and is left empty because the
    // entrance stands there. side is 0 at that place and almost 1 or -1 at the ends, where an arch
    // shrinks to about 0.38 of its width, as if it turned away.
    const angle = -0.7 + (i / 12) * 2.97
    const side = Math.sin(angle - Math.PI / 4)
    return upright(
      x + Math.cos(angle) * 1.36,
      y + Math.sin(angle) * 1.36,
      0.14,
      place(
        0,
        0,
        i === 6
          ? ''
          : path('M-7 0v-18a7 7 0 0 1 14 0v18Z', { fill: '#b5713c', ...ink('#b5713c') }) +
              path('M-7 -14v-4a7 7 0 0 1 14 0v4Z', { fill: '#ef5a4f' }),
        [1 - Math.abs(side) * 0.62, 1],
      ),
    )
  })
  const hole = ellipse(...at(x, y, 0.95), ...flat(1.2), '#ffffff')
  const crowd = [1.1, 0.96, 0.82].flatMap((radius, row) =>
    Array.from({ length: 34 - row * 4 }, (_, i) => {
      const angle = (i / (34 - row * 4)) * Math.PI * 2 + row
      // Each row sits 0.14 lower than the one outside it, at the heights of the upper three discs
      // in stands: 0.82, 0.68 and 0.54. Change both together, or the people float or sink.
      const [px, py] = at(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius, 0.82 - row * 0.14)
      // Rows have at most 34 people, so a step of 40 keeps their seeds apart. scatter stays below
      // 1, so the index ends at 5.
      const coat = ['#ef5a4f', '#ffd75e', '#5bb7c9', '#8fd36a', '#f58fae', '#ffffff'][Math.floor(scatter(i + row * 40) * 6)]
      return { py, picture: ellipse(px, py, 4, 4.5, coat, ink(coat, 1)) + circle(px, py - 6, 3.2, '#ffd9b0', ink('#ffd9b0', 1)) }
    }),
  )
  // From the widest and highest disc to the smallest and lowest: each one painted inside the last
  // looks like a step down.
  const stands =
    disc(x, y, 0.82, 1.2, '#e0654f') +
    disc(x, y, 0.68, 1.03, '#f2b84a') +
    disc(x, y, 0.54, 0.89, '#e0654f') +
    disc(x, y, 0.4, 0.72, '#fff1d0') +
    disc(x, y, 0.38, 0.66, '#efcb8a')
  // People lower in the picture are nearer, so they come later, whichever row they belong to.
  const people = crowd
    .sort((one, other) => one.py - other.py)
    .map(({ picture }) => picture)
    .join('')
  const flags = [2.35, 2.95, 3.55, 4.15, 4.75, 5.35]
    .map((angle, i) => flag(x + Math.cos(angle) * 1.25, y + Math.sin(angle) * 1.25, 0.6, 1, ['#ef5a4f', '#ffd75e', '#5bb7c9'][i % 3]))
    .join('')
  // The clip cuts stands and people off at the rim, and the ellipse after it redraws the rim's
  // line. The flags come before the drum, which covers what lies behind it.
  return (
    shadow(ring(x, y, 1.36, 24)) +
    flags +
    drum(x, y, 0, 1.38, 0.95, wall) +
    arches.join('') +
    `<clipPath id="arenaBowl">${hole}</clipPath><g clip-path="url(#arenaBowl)">${stands}${people}</g>` +
    ellipse(...at(x, y, 0.95), ...flat(1.2), 'none', ink(wall)) +
    upright(x, y, 0.42, icon('trophy', 0, -6, 32)) +
    upright(
      2.49,
      2.49,
      0,
      path('M-24 2v-40q24 -22 48 0v40Z', { fill: '#fff1d0', ...ink('#f2b84a', 2) }) +
        path('M-15 2v-28a15 15 0 0 1 30 0v28Z', { fill: '#7a4a38', ...ink('#7a4a38') }) +
        path('M-15 2v-28a15 15 0 0 1 15 -15q-2 30 -15 43ZM15 2v-28a15 15 0 0 0 -15 -15q2 30 15 43Z', {
          fill: '#ef5a4f',
          ...ink('#ef5a4f'),
        }) +
        icon('glowing-star', 0, -50, 18),
    )
  )
}

export const warehouse = () => {
  const leaf = (colour: string) =>
    path('M0 0v-42h27v42Z', { fill: colour, ...ink(colour) }) +
    path('M2 -2L25 -40M2 -40L25 -2M1 -21h25', { ...ink(shade(colour, 0.5), 2.4), stroke: shade(colour, 0.5) })
  // The opening goes from -30 to 30 and a leaf is 27 wide, so at -56 and 29 the leaves stand open
  // on either side and overlap the opening's edge by 1.
  const gate =
    path('M-30 0v-46h60v46Z', { fill: '#6a4a3a', ...ink('#f6dfae', 5) }) +
    path('M-18 0v-16h16v16ZM0 0v-16h16v16ZM-9 -16v-15h16v15Z', { fill: '#e0ad66', ...ink('#e0ad66') }) +
    place(-56, 0, leaf('#ef8a3e')) +
    place(29, 0, leaf('#ef8a3e'))
  // Gate, icon and windows go into vault as its front, because it draws them between walls and
  // roof; added afterwards they would lie over the roof's edge. The gate stands at 1.275, the
  // middle of the wall. The icon at 1.3 is above the wall height of 0.8 but within the arch, which
  // peaks at 1.65.
  return (
    shadow(rectangle(0.3, 0.3, 1.95, 1.95)) +
    vault(
      0.3,
      0.3,
      1.95,
      1.95,
      0.8,
      0.85,
      '#fbe3b4',
      '#4f9fc0',
      onLeft(1.275, 2.25, 0, gate) +
        onLeft(1.275, 2.25, 1.3, icon('package', 0, 0, 22)) +
        onRight(2.25, 1.75, 0.5, pane({ width: 22, height: 13 })) +
        onRight(2.25, 0.85, 0.5, pane({ width: 22, height: 13 })),
    ) +
    crate(2.4, 0.5) +
    crate(2.4, 1.0) +
    crate(2.42, 0.76, 0.42, 0.38, '#e8bd7c') +
    barrel(2.6, 1.75) +
    barrel(2.6, 2.15, 0, '#5bb7c9') +
    sack(0.4, 2.65) +
    sack(0.62, 2.78, '#f3e3bd') +
    crate(1.9, 2.4, 0, 0.4, '#e8bd7c') +
    upright(2.1, 2.6, 0.62, icon('red-apple', -8, 0, 16) + icon('red-apple', 6, 2, 16) + icon('green-apple', 0, -5, 16))
  )
}

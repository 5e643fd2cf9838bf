/*
 * Draws four path ornaments, each as a string of SVG elements for one cell whose ground runs from
 * 0 to 1 in x and y. Every picture begins with its shadow and then adds parts roughly from back to
 * front, because later elements cover earlier ones. Small parts are drawn around their own origin
 * in pixels and then set on the cell with `stand` or `place`.
 */
import { at, cone } from '../iso'
import { circle, type Point, path, place, shade } from '../svg'
import { ball, block, icon, line, post, puffs, rectangle, shadow, stand } from './shapes'

/** Things that make a path pretty. */

export const bench = () => {
  const leg = (x: number, y: number, height: number) => stand(x, y, 0, post(0, 0, 4, height, '#4f8f86'))
  // All planks share their start and length, from 0.08 to 0.92 along x; only row, height and
  // thickness differ.
  const plank = (y: number, z: number, depth: number, height: number) => block(0.08, y, z, 0.84, depth, height, '#e09a52')
  // The tall back legs and the back rest come first, then the seat and the short front legs. The
  // seat tops out at 0.35 (0.3 + 0.05), so bear and cup stand at 0.36, just above it.
  return (
    shadow(1, 32) +
    leg(0.14, 0.36, 40) +
    leg(0.86, 0.36, 40) +
    plank(0.34, 0.44, 0.05, 0.13) +
    plank(0.34, 0.64, 0.05, 0.13) +
    [0.42, 0.55, 0.68].map((y) => plank(y, 0.3, 0.11, 0.05)).join('') +
    leg(0.14, 0.78, 15) +
    leg(0.86, 0.78, 15) +
    stand(0.3, 0.56, 0.36, icon('teddy-bear', 0, -8, 21)) +
    stand(0.72, 0.62, 0.36, icon('cup-with-straw', 0, -8, 17))
  )
}

export const streetLamp = () => {
  const basket =
    path('M-8 0q1 9 8 9t8 -9z', { fill: '#b97a45' }) +
    puffs(
      [
        [-7, -1, 4.5],
        [0, -3, 5.5],
        [7, -1, 4.5],
      ],
      '#4fae4c',
    ) +
    [
      [-8, 0],
      [-2, -4],
      [4, -1],
      [8, -3],
      [0, 2],
    ]
      .map(([x, y]) => circle(x, y, 2, '#ff7fa8'))
      .join('')
  // The two halos overlap, so the glow grows towards the middle: the outer ring is 0.22 opaque,
  // and inside the smaller circle both add up to about 0.47.
  const lantern =
    circle(0, -12, 25, '#fff3a8', { opacity: 0.22 }) +
    circle(0, -12, 17, '#fff3a8', { opacity: 0.32 }) +
    path('M-6 0L-9 -20h18L6 0z', { fill: '#ffe27a' }) +
    path('M1 0v-20h8L6 0z', { fill: '#ffc94a' }) +
    circle(0, -9, 3.6, '#fffbe0') +
    path('M-11 -19q11 -14 22 0z', { fill: '#2e6f73' }) +
    ball(0, -28, 2.6, 2.6, '#2e6f73') +
    rectangle(-7, -1, 14, 3.4, '#2e6f73', 1)
  // The arm ends at (20, -62) and the basket hangs from (20, -56); its leaves are drawn afterwards
  // and hide the end of the arm. The lantern sits at -81 to overlap the top of the post, which is
  // 82 high.
  return (
    shadow(1, 20) +
    stand(
      0.5,
      0.5,
      0,
      rectangle(-8, -6, 16, 9, '#2e6f73', 3) +
        post(0, 0, 5.4, 82, '#3a8589') +
        rectangle(-5, -22, 10, 4, '#2e6f73', 1.5) +
        line('M0 -70q14 -6 20 2v6', '#3a8589', 2.6) +
        place(20, -56, basket) +
        place(0, -81, lantern),
    )
  )
}

export const roseArch = () => {
  const bow = (y: number, wood: string) => {
    const [a, b, top] = [at(0.1, y), at(0.9, y), at(0.5, y, 2.05)]
    // Points turn into "x,y" inside the template. The curve bends towards `top` without reaching
    // it, so 2.05 is a control height and the arch itself stays lower.
    return line(`M${a}v-46Q${top} ${b[0]} ${b[1] - 46}V${b[1]}`, wood, 5)
  }
  // Follows the arch from left to right as t goes from 0 to 1: it starts at x 0.08 and z 0.95,
  // peaks at x 0.5 and z 1.53, and ends at x 0.92.
  const along = (t: number): Point => {
    const turn = Math.PI * (1 - t)
    const [x, z] = [0.5 + Math.cos(turn) * 0.42, 0.95 + Math.sin(turn) * 0.58]
    return at(x, 0.5, z)
  }
  // Up the left post, over the arch and down the right one, 18 points in all. Leaves and roses
  // both use this list, so they stay together.
  const climb = [
    ...[0.2, 0.42, 0.64, 0.84].map((z) => at(0.08, 0.5, z)),
    ...Array.from({ length: 11 }, (_, i) => along(i / 10)),
    ...[0.8, 0.55, 0.3].map((z) => at(0.92, 0.5, z)),
  ]
  const rose = ([x, y]: Point, i: number) => {
    const colour = ['#f0506a', '#ff8fa8', '#fff0f0'][i % 3]
    // Scatters the roses by up to 3 pixels each way without chance, so the picture is the same
    // every time. Rose 4 moves by 3 and 2, since 20 % 7 is 6 and 12 % 7 is 5.
    const [rx, ry] = [x + ((i * 5) % 7) - 3, y + ((i * 3) % 7) - 3]
    return (
      circle(rx, ry, 4.4, shade(colour, -0.15)) +
      circle(rx - 0.5, ry - 0.6, 3.5, colour) +
      line(`M${rx - 2} ${ry}q2 -3 3 0q-1 2 -2 1`, shade(colour, -0.28), 1)
    )
  }
  // The rungs join the two bows, so they come after the back one and before the front one.
  return (
    shadow(1) +
    bow(0.32, '#a86f3d') +
    [0.25, 0.5, 0.75]
      .map((z) => line(`M${at(0.1, 0.32, z)}L${at(0.1, 0.68, z)}M${at(0.9, 0.32, z)}L${at(0.9, 0.68, z)}`, '#b97a45', 3))
      .join('') +
    bow(0.68, '#cf9256') +
    puffs(
      climb.map(([x, y], i) => [x, y, i % 2 ? 7.5 : 6.2]),
      '#4aa84f',
    ) +
    climb.map(rose).join('')
  )
}

export const toyWindmill = () => {
  // Turns around (0, 0), which must therefore be the hub. The darker triangle shades the half
  // along the spar.
  const sail = (turn: number, colour: string) =>
    `<g transform="rotate(${turn})"><path d="M0 0L0 -27Q16 -26 17 -12z" fill="${colour}"/><path d="M0 0L0 -27L8 -13z" fill="${shade(colour, -0.2)}"/></g>`
  // The sails follow the roof so that they pass in front of it. They stand at 20, 110, 200 and 290
  // degrees, and the ball comes last to hide where they meet.
  return (
    shadow(1, 26) +
    stand(
      0.5,
      0.5,
      0,
      path('M-20 0L-13 -62h26L20 0q-20 11 -40 0z', { fill: '#fff6e2' }) +
        path('M6 5.5L4 -62h9L20 0q-6 4 -14 5.5z', { fill: '#e6d3b0' }) +
        path('M-18 -18q18 9 36 0l-1.4 -12q-17 8 -33.2 0z', { fill: '#57b6ec' }) +
        path('M5.8 -14q7 -1 12.2 -4l-1.4 -12q-4 3 -11 4z', { fill: '#3f93c6' }) +
        path('M-6 4v-9a5 5 0 0 1 10 1v9z', { fill: '#a86f3d' }),
    ) +
    cone(0.5, 0.5, 1.24, 0.29, 0.56, '#b0703f', 12) +
    stand(
      0.5,
      0.5,
      1.12,
      place(
        -2,
        0,
        ['#f0645a', '#ffc62e', '#7fcf55', '#b985e0'].map((colour, i) => sail(i * 90 + 20, colour)).join('') + ball(0, 0, 4, 4, '#fff6dc'),
      ),
    )
  )
}

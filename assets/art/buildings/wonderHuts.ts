/*
 * Builds three small houses, each returned as one string of SVG elements. Helpers such as `round`,
 * `drum` and `upright` take spots on a ground plan with a height, while drawings handed to
 * `upright` use their own pixels, with y growing downwards. The strings are joined with +, and SVG
 * paints later elements over earlier ones, so the order of the terms decides what hides what.
 * Positions are plan coordinates of the whole house, not offsets from a part, so moving a part
 * means moving whatever sits on it as well.
 */
import { at } from '../iso'
import { circle, ellipse, path, place, shade } from '../svg'
import { door, pane } from './openings'
import { bush, chimney, flowers, icon, shadow, stones, topiary } from './props'
import { bar, disc, dome, drum, flat, ink, ring, round, type Spot, upright } from './space'

/** A mushroom of any size; the cap carries pale dots. */
function mushroom(x: number, y: number, size: number, cap: string, front = ''): string {
  // Height at which cap and stem meet. For size 1 it is 1.08: the stem runs on to 1.18 and the cap
  // starts at 1.04, so they overlap and no gap shows between them.
  const rim = 1.08 * size
  const dots = [
    [0.62, 0.3, 0.17],
    [1.7, 0.42, 0.14],
    [0.1, 0.75, 0.13],
    [1.2, 0.85, 0.17],
    [-0.55, 0.28, 0.12],
    [2.25, 0.2, 0.11],
    [1.2, 0.12, 0.1],
    [2.7, 0.8, 0.1],
  ].map(([turn, lift, r]) => {
    // `lift` climbs the cap as an angle of 1.2 radians per unit, giving a distance from the middle
    // and a height above the rim. For size 1 and a lift of 0.3 that is about 1.14 out and 0.44 up.
    // Both factors stay a little under the 1.26 and 1.32 given to `dome`.
    const [out, up] = [Math.cos(lift * 1.2) * 1.22 * size, Math.sin(lift * 1.2) * 1.25 * size]
    const [px, py] = at(x + Math.cos(turn) * out, y + Math.sin(turn) * out, rim + up)
    // Zero for a dot that faces the viewer (a turn of π/4) and near 1 or -1 at the left and right
    // edges. The width shrinks by up to 40% with it: a turn of 2.25 gives 0.99, so that dot keeps
    // about 60% of its width and seems to bend round the cap.
    const side = Math.sin(turn - Math.PI / 4)
    return ellipse(px, py, flat(r * size)[0] * (1 - Math.abs(side) * 0.4), flat(r * size)[1] * 1.7, '#fff6e0', {
      ...ink('#f3c9b0', 1.2),
      'stroke-opacity': 0.6,
    })
  })
  // `front` goes between the stem and the underside of the cap, so that doors and windows lie on
  // the stem while the cap still overhangs them. The dots come last, on top of the cap.
  return (
    shadow(ring(x, y, 0.72 * size, 16)) +
    round(
      x,
      y,
      [
        [0.78 * size, 0],
        [0.84 * size, 0.18 * size],
        [0.62 * size, rim + 0.1],
      ],
      '#fdeecb',
    ) +
    front +
    round(
      x,
      y,
      [
        [0.95 * size, rim - 0.12 * size],
        [1.24 * size, rim + 0.04 * size],
      ],
      '#f3cfa0',
    ) +
    round(x, y, [[1.18 * size, rim - 0.04 * size], ...dome(rim + 0.04 * size, 1.26 * size, 1.32 * size)], cap) +
    dots.join('')
  )
}

/**
 * The chimney comes before the big mushroom, whose cap then covers its foot. The door at (1.84,
 * 1.84) is 0.54 from the middle both ways, about 0.76 in all, just within the stem's foot radius
 * of 0.78; a change of size or place must carry door and windows along.
 */
export const mushroomHouse = () =>
  mushroom(2.5, 0.55, 0.36, '#f2a03d') +
  chimney(0.62, 1.0, 1.6, 0.76, '#d9a878') +
  mushroom(
    1.3,
    1.3,
    1,
    '#e9534a',
    upright(1.84, 1.84, 0, door('#7a9e4a', { width: 26, height: 40 })) +
      upright(1.35, 1.95, 0.5, pane({ width: 15, height: 16, shape: 'round', lit: true })) +
      upright(1.98, 1.3, 0.42, pane({ width: 13, height: 15, shape: 'round', lit: true })),
  ) +
  stones([
    [2.08, 2.15],
    [2.3, 2.3],
    [2.45, 2.55],
    [2.7, 2.7],
  ]) +
  mushroom(0.6, 2.45, 0.3, '#c77fd1') +
  mushroom(0.95, 2.65, 0.2, '#e9534a') +
  flowers(2.6, 1.95, ['#ffffff', '#ffd75e', '#ffffff'])

export const observatoryHouse = () => {
  // Drawn upright around its own foot at (0, 0), with the lens at y = -76. The shift to its spot
  // on the dome is left to a second `place` further down.
  const telescope = place(
    0,
    0,
    path('M-8 8h16l2 -46h-20Z', { fill: '#f4f0ff', ...ink('#b9aee0', 2) }) +
      path('M-10 -36h20l2 -30h-24Z', { fill: '#fffaf0', ...ink('#b9aee0', 2) }) +
      path('M-11 -38h22v6h-22ZM-14 -76h28v12h-28Z', { fill: '#f2b84a', ...ink('#f2b84a') }) +
      ellipse(0, -76, 14, 5, '#bfeaff', ink('#f2b84a', 2)),
    1,
    -42,
  )
  // Each pair is the middle of a star, in pixels from the point on the dome where the whole group
  // is set. The path starts 4 above the middle and its points reach 4 each way, so the star at
  // (-34, -14) spans x from -38 to -30.
  const stars = [
    [-34, -14],
    [-14, 4],
    [30, -20],
    [44, 6],
    [10, -44],
  ].map(([x, y]) =>
    path(`M${x} ${y - 4}l1.2 2.800l2.8 1.200l-2.8 1.200l-1.2 2.800l-1.2 -2.800l-2.8 -1.200l2.8 -1.200Z`, { fill: '#ffe9a0' }),
  )
  // The storeys stack by hand: the base fills 0 to 0.16, the wall 0.16 to 1.18, the ledge 1.18 to
  // 1.3, and the dome starts at 1.3. Changing one height means shifting everything above it.
  // Stars, dark slit and telescope follow the dome in that order, so the telescope seems to come
  // out of the slit.
  return (
    shadow(ring(1.35, 1.35, 1.05, 20)) +
    drum(1.35, 1.35, 0, 1.08, 0.16, '#c9bfe0') +
    drum(1.35, 1.35, 0.16, 0.94, 1.02, '#fdf3e0') +
    upright(1.35, 1.35, 0.95, path('M-63 0a64 32 0 0 0 127 0v8a64 32 0 0 1 -127 0Z', { fill: '#f2b84a', ...ink('#f2b84a', 1.2) })) +
    upright(2, 2, 0.12, door('#6a5fb5', { width: 26, height: 38 })) +
    upright(1.4, 2.18, 0.62, pane({ width: 15, height: 20, shape: 'arch', lit: true })) +
    upright(2.18, 1.4, 0.62, pane({ width: 15, height: 20, shape: 'arch', lit: true })) +
    drum(1.35, 1.35, 1.18, 1, 0.12, '#e8dcf2') +
    round(1.35, 1.35, dome(1.3, 0.92, 1.22), '#6f7fd6') +
    upright(1.35, 1.35, 1.75, stars.join('')) +
    upright(1.35, 1.35, 1.3, path('M-46 10Q-44 -44 -10 -61q12 0 17 4Q-16 -34 -14 26Z', { fill: '#2f3568', ...ink('#f2b84a', 3) })) +
    upright(1.35, 1.35, 1.7, place(-24, -4, telescope)) +
    upright(
      2.62,
      1.8,
      0,
      path('M-9 -14l-3 -13M0 -14v-17M8 -14l4 -12', { ...ink('#fff1d0', 7.5) }) +
        path('M-9 -14l-3 -13M0 -14v-17M8 -14l4 -12', { stroke: '#fff1d0', 'stroke-width': 4.5, 'stroke-linecap': 'round' }) +
        path('M-13 0l-2 -17h30l-2 17q-13 5 -26 0Z', { fill: '#c98f55', ...ink('#c98f55') }),
    ) +
    upright(
      0.65,
      2.55,
      0,
      path('M-8 2h16l-4 -7h-8Z', { fill: '#b5713c', ...ink('#b5713c') }) +
        circle(0, -16, 11, '#5bb7c9', ink('#5bb7c9')) +
        path('M-7 -20q5 -6 9 -2q-1 6 -5 5t-4 -3M2 -12q5 -3 7 0q-2 6 -5 6Z', { fill: '#8fd36a' }) +
        path('M-13 -12A14 14 0 0 0 9 -5', { stroke: '#f2b84a', 'stroke-width': 2.5, fill: 'none' }),
    ) +
    bush(2.55, 2.45, 0.7, '#c9a0f0') +
    topiary(1.4, 2.72)
  )
}

export const saucerHouse = () => {
  // Only x and y of these spots are used. Each leg starts 60% of the way from the middle of the
  // saucer to its foot, at height 0.9: the foot at (1.5, 0.6) gets its upper end at (1.48, 0.94).
  // The hull is drawn later and covers those ends.
  const feet: Spot[] = [
    [1.5, 0.6, 0],
    [0.65, 1.95, 0],
    [2.35, 1.55, 0],
  ]
  const lamps = Array.from({ length: 9 }, (_, i) => {
    // Nine lamps leave eight gaps, hence i / 8: the angles run from -0.55 to 2.15. Their middle,
    // 0.8, is close to π/4, the direction of the viewer, so the lamps sit on the near part of the
    // rim.
    const angle = -0.55 + (i / 8) * 2.7
    return upright(
      1.45 + Math.cos(angle) * 1.16,
      1.45 + Math.sin(angle) * 1.16,
      1.14,
      circle(0, 0, 5, ['#ffd75e', '#ff7fa8', '#7ff0c8'][i % 3], ink(['#ffd75e', '#ff7fa8', '#7ff0c8'][i % 3], 1.4)) +
        circle(-1.5, -1.5, 1.6, '#ffffff'),
    )
  })
  const plate = '#93cfe8'
  const green = '#8fe06a'
  // The arm is drawn twice, first 6 wide in ink and then 3.4 wide in green, which leaves an edge
  // of 1.3 on both sides. The head comes after body and arm to cover the neck. The eyes mirror
  // each other, but both glints sit 1.5 to the right, as from one light.
  const alien =
    path('M-9 8q0 -14 9 -14t9 14Z', { fill: '#b58cf0', ...ink('#b58cf0') }) +
    path('M12 2q8 -4 8 -14', { ...ink(green, 6), fill: 'none' }) +
    path('M12 2q8 -4 8 -14', { stroke: green, 'stroke-width': 3.4, fill: 'none', 'stroke-linecap': 'round' }) +
    path('M0 -2C-10 -2 -19 -14 -17 -23C-14 -36 14 -36 17 -23C19 -14 10 -2 0 -2Z', { fill: green, ...ink(green) }) +
    [-1, 1].map((side) => ellipse(side * 7, -17, 4.6, 6, '#2b2b45') + circle(side * 7 + 1.5, -19.5, 1.8, '#ffffff')).join('') +
    path('M-3 -7q3 3 6 0', { ...ink(green, 1.8), fill: 'none' })
  // Alien and plant stand between the floor disc at 1.52 and the glass dome, whose fill is only
  // 0.2 opaque, so they show through it and seem to sit inside. The glass ends near 2.56 (1.54 +
  // 1.02) and the aerial starts at 2.53, so the two touch.
  return (
    shadow(ring(1.45, 1.45, 1, 20)) +
    disc(1.75, 1.75, 0, 0.52, '#d9ff9a', { stroke: '#f4ffd0', 'stroke-width': 3, opacity: 0.8 }) +
    feet
      .map(
        ([x, y]) =>
          bar([1.45 + (x - 1.45) * 0.6, 1.45 + (y - 1.45) * 0.6, 0.9], [x, y, 0.05], 5, '#8fa5bd') + disc(x, y, 0.04, 0.14, '#7c8fa8'),
      )
      .join('') +
    upright(1.75, 1.75, 0, path('M-14 -46L-34 3Q0 20 34 3L14 -46Z', { fill: '#eaff9f', opacity: 0.5 })) +
    round(
      1.45,
      1.45,
      [
        [0.4, 0.68],
        [1.22, 1.04],
        [1.28, 1.14],
      ],
      shade(plate, -0.12),
    ) +
    round(
      1.45,
      1.45,
      [
        [1.28, 1.1],
        [1.28, 1.2],
        [0.8, 1.5],
        [0.66, 1.54],
      ],
      plate,
    ) +
    disc(1.45, 1.45, 1.52, 0.68, '#5b6f9a') +
    upright(1.3, 1.3, 1.6, place(6, 6, alien)) +
    upright(1.55, 1.7, 1.6, icon('potted-plant', -24, -4, 18)) +
    round(1.45, 1.45, dome(1.54, 0.66, 1.02), '#9fe8f5', { 'fill-opacity': 0.2, stroke: '#eafcff', 'stroke-width': 3 }) +
    upright(
      1.45,
      1.45,
      1.9,
      path('M-30 4Q-28 -16 -12 -26', { stroke: '#ffffff', 'stroke-width': 5, fill: 'none', 'stroke-linecap': 'round', opacity: 0.8 }),
    ) +
    bar([1.45, 1.45, 2.53], [1.45, 1.45, 2.85], 2.5, '#c9d6e6') +
    upright(1.45, 1.45, 2.9, circle(0, 0, 5, '#ff7fa8', ink('#ff7fa8'))) +
    lamps.join('') +
    upright(
      2.55,
      2.35,
      0,
      path('M0 2v-18', { ...ink('#8fa5bd', 4) }) +
        path('M-11 -26h16q6 0 6 6v7h-22Z', { fill: '#7fd0b8', ...ink('#7fd0b8') }) +
        path('M11 -20v-10h6', { stroke: '#ef5340', 'stroke-width': 3, fill: 'none' }),
    ) +
    [
      [0.55, 2.5, 1],
      [0.8, 2.65, 0.7],
    ]
      .map(([x, y, size]) =>
        upright(
          x,
          y,
          0,
          path('M0 2q-3 -14 2 -22', { ...ink('#5fc9a0', 4), stroke: '#3f9f7c', fill: 'none' }) +
            circle(3, -24, 7, '#b58cf0', ink('#b58cf0')) +
            circle(1, -26, 2.5, '#efe0ff'),
          size,
        ),
      )
      .join('')
  )
}

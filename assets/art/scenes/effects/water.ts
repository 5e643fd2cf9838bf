/*
 * Draws two effects, ice that grows and shatters and a ball of water that falls and splashes, as
 * functions of the moment `m` that `film` plays. Both have two acts with a hard change between
 * them: the first shape disappears in the same moment in which its pieces take over, so the times
 * of the two acts must fit together. Small makers for shards, prisms and snowflakes supply the
 * parts, and a few shared colours keep the pieces matching what they broke from.
 */
import { limbPath } from '../../creature'
import { curve, flat, form, oval } from '../../people/draw'
import { circle, ellipse, type Point, path, place, polygon, shade } from '../../svg'
import { around, draw, glow, shine } from '../paint'
import { film, mix, out, part, pop, seen, swell } from './motion'
import { drop, edged, fly } from './pieces'

/** Water and ice. */

/** A shard that shines on one side. */
const shard = (size: number, colour: string) =>
  edged(
    path(`M0 ${-size}L${size * 0.55} 0L0 ${size * 0.8}L${-size * 0.5} 0Z`, { fill: colour }) +
      path(`M0 ${-size}L${size * 0.55} 0L0 ${size * 0.8}Z`, { fill: shade(colour, -0.18), ...flat }) +
      circle(0, 0, 0, colour),
    3.5,
    '#1c5a8c',
  )

/**
 * The shared base: a prism shades it lighter on its left face and darker on its right, and every
 * other shard takes it as it is.
 */
const ice = '#8fe0ff'

/** A prism of ice that stands on (0, 0). */
const prism = (width: number, height: number) => {
  // y is negative upwards from the ground. The tallest prism, 54 x 162, has w = 27, its tip at
  // -162 and its shoulder at -124.2. A prism must be clearly higher than 0.7 of its width, or the
  // shoulder sinks to the ground.
  const [w, top] = [width / 2, -height]
  const shoulder = top + width * 0.7
  const face = (points: readonly Point[], light: number) => polygon(points, shade(ice, light), flat)
  const whole = polygon(
    [
      [-w, 0],
      [-w, shoulder],
      [-w * 0.1, top],
      [w, shoulder + 6],
      [w, 0],
      [0, 8],
    ],
    ice,
  )
  return (
    whole +
    face(
      [
        [-w, 0],
        [-w, shoulder],
        [-w * 0.1, top],
        [-w * 0.2, shoulder + 10],
        [-w * 0.2, 6],
      ],
      0.55,
    ) +
    face(
      [
        [w, 0],
        [w, shoulder + 6],
        [-w * 0.1, top],
        [w * 0.34, shoulder + 14],
        [w * 0.34, 5],
      ],
      -0.2,
    ) +
    path(`M${-w * 0.62} ${shoulder + 14}V${-height * 0.32}`, { stroke: '#ffffff', 'stroke-width': 4 })
  )
}

const snowflake = (size: number) => {
  // Six spokes, each with two side arms that leave it at 0.55 of its length and end 0.07 of a
  // circle to either side. At size 20 they start 11 from the middle and end at 18.4.
  const d = draw(6, (i) => {
    const [x, y] = around(i / 6, size)
    const arms = [-0.07, 0.07].map(
      (way) =>
        `M${(x * 0.55).toFixed(1)} ${(y * 0.55).toFixed(1)}L${around(i / 6 + way, size * 0.92)
          .map((n) => n.toFixed(1))
          .join(' ')}`,
    )
    return `M0 0L${x.toFixed(1)} ${y.toFixed(1)}${arms.join('')}`
  })
  // The same lines twice, dark and broad, then white and narrow. At size 20 that is 8.8 under 4,
  // which leaves an edge of 2.4.
  return edged(path(d, { fill: 'none' }), size * 0.44, '#2f7fb8') + edged(path(d, { fill: 'none' }), size * 0.2, '#ffffff')
}

/** Crystals shoot up from the ground and burst into snow. */
export const freeze = film(15, (m) => {
  // The order is that of painting, so the tall middle prism comes last and stands in front.
  const grown = [
    [-62, 34, 74, -24],
    [62, 36, 82, 24],
    [-36, 42, 122, -12],
    [38, 40, 114, 13],
    [0, 54, 162, 0],
  ].map(([x, width, height, lean], i) => {
    // The delay runs against the painting order: the middle prism starts at 0.03, the first in the
    // list at 0.17 and is done at 0.40.
    const up = pop(part(m, 0.03 + (4 - i) * 0.035, 0.26 + (4 - i) * 0.035))
    // The inner `place` leans the prism, the outer one stretches it upright from the ground at 84.
    // In a single step the growth would follow the lean instead.
    return up > 0.05 ? place(x, 84, place(0, 0, prism(width, height), 1, lean), [1, up]) : ''
  })
  // Exactly 0 until 0.64, which the two tests below rely on: the standing ice and the flying
  // shards are never drawn together.
  const broken = part(m, 0.64, 1)
  return (
    seen(swell(m) * 0.9, glow(0, 10, 118, '#bdf0ff', 0.9)) +
    (broken === 0
      ? edged(grown.join(''), 5, '#1c5a8c') +
        edged(path(curve('-96 88, -50 78, 0 82, 50 78, 96 88, 50 99, -50 99'), { fill: '#e6f9ff' }), 4, '#1c5a8c')
      : '') +
    (broken > 0
      ? seen(
          1 - part(m, 0.86, 1),
          fly(12, out(broken), 30, 96, (i) => shard(36 - (i % 3) * 7, i % 2 ? ice : '#d5f5ff'), 0, 12),
        )
      : '') +
    draw(4, (i) => {
      const [x, y] = [
        [-82, -52],
        [78, -70],
        [-50, -96],
        [92, -6],
      ][i]
      return seen(
        part(m, 0.25 + i * 0.05, 0.36 + i * 0.05) * (1 - part(m, 0.86, 1)),
        place(x, y + m * 20, snowflake(15 + (i % 2) * 5), 1, m * 90),
      )
    })
  )
})

const sea = ['#1f86d8', '#4fc3ff', '#b5ecff']

/** A ball of water falls and splashes. */
export const waterBall = film(15, (m) => {
  // The fall ends at 0.36 but the splash is counted from 0.34, so the water is already moving when
  // it replaces the ball.
  const fall = part(m, 0, 0.36)
  // Used for the width, with 2 - wobble for the height: at 1.07 wide the ball is 0.93 high, which
  // keeps its bulk about equal.
  const wobble = 1 + Math.sin(m * 42) * 0.07
  const ball = edged(
    form(oval(0, 0, 42), sea[1], 10, path('M-50 10Q-24 -4 0 12T50 8V50H-50Z', { fill: sea[0], opacity: 0.55, ...flat })) +
      shine(0, 0, 40) +
      circle(14, 18, 4, '#ffffff', { ...flat, opacity: 0.7 }),
    5,
    '#174a7c',
  )
  const splash = part(m, 0.34, 1)
  const up = swell(out(splash) * 0.9 + 0.08)
  // Painted from the outside inwards, so the high middle jets lie over the low outer ones.
  const jets = [0, 1, 5, 2, 4, 3].map((i) => {
    // Jets 2 and 3 reach 112, 1 and 4 reach 88, and 0 and 5 reach 56, each times `up`. The factor
    // i - 2.5 makes both sides mirror each other.
    const [lean, high] = [(i - 2.5) * mix(20, 36, splash), (i === 2 || i === 3 ? 112 : i % 5 ? 88 : 56) * up]
    return limbPath([
      [(i - 2.5) * 17, 6, 17],
      [lean * 0.8, -high * 0.5, 10],
      [lean, -high, 8 + up * 7],
    ])
  })
  // The power of 1.8 lets the ball gain speed downwards while it moves evenly sideways: halfway it
  // is at x = -30 but has only come from -56 to about -30 on its way to 36. After the landing, all
  // jets get their dark edge as one path; then each is filled again without an edge, which hides
  // the lines where they overlap.
  return fall < 1
    ? place(mix(-60, 0, fall), mix(-56, 36, fall ** 1.8), ball, [wobble, 2 - wobble]) +
        (fall > 0.2 ? place(mix(-60, 0, fall) - 26, mix(-56, 36, fall ** 1.8) - 54, drop(11)) : '')
    : seen(
        1 - part(m, 0.84, 1),
        place(
          0,
          70,
          edged(ellipse(0, 10, mix(50, 108, out(splash)), mix(14, 26, out(splash)), sea[0]), 5, '#174a7c') +
            ellipse(0, 8, mix(40, 92, out(splash)), mix(9, 18, out(splash)), sea[1], flat),
        ) +
          place(
            0,
            70,
            edged(path(jets.join(''), { fill: sea[1] }), 9, '#174a7c') +
              jets
                .map((jet) => path(jet, { fill: sea[1], ...flat }) + place(-3, 2, path(jet, { fill: sea[2], ...flat }), [0.8, 0.86]))
                .join(''),
          ),
      ) +
        seen(
          1 - part(m, 0.9, 1),
          place(
            0,
            -6,
            fly(9, out(splash), 40, 92, (i) => place(0, 0, drop(12 + (i % 3) * 3), 1, -i * 40), 0.5, 14),
          ),
        )
})

/*
 * Describes the grounds on which dinosaurs live: colours, fence, plants and what lies on the soil.
 * Most entries are finished pictures or colours, but `lying` is a function, because its places
 * depend on how many cells the ground has. `strewn` turns shares of the side into cells and keeps
 * the size of the things, whereas a `pond` gets its size from the number of cells and grows with
 * it. Within `lying`, later pieces cover earlier ones.
 */
import { at } from '../iso'
import { circle, ellipse, path, place, shade } from '../svg'
import { times } from './chance'
import { beams, type FenceStyle, pole, ropes } from './fences'
import { beachBall, bones, cupcake, heap, iceberg, lollipop, mesa, parasol, sandcastle, snowman, termites, volcano } from './landmarks'
import { broadleaf, bush, cactus, fern, reeds } from './plants'
import { boulder } from './stones'
import { stroke } from './strokes'
import { acacia, fir, oak, palm, treeFern, willow } from './trees'

/**
 * What a kind of ground needs to be drawn, at whatever size. Pictures stand on (0, 0) and are
 * still to be placed, except those of `lying`, which already have their places on the ground.
 */
export interface Habitat {
  /**
   * A plain colour, not a picture.
   */
  soil: string
  /** What lies flat on a ground of so many cells. */
  lying: (cells: number) => string
  /**
   * Post and rail stay apart, so that `fence` can repeat them along the sides: two steps to a
   * cell, hence nine posts along a side of four cells.
   */
  fence: FenceStyle
  /**
   * A plain colour as well.
   */
  trough: string
  /**
   * Colours of the pieces of food. Their number varies: candy has four, the others three.
   */
  food: readonly string[]
  /** In the far corner, in the right corner, and between them; the last only where there is room. */
  plants: readonly [far: string, right: string, between: string]
  /** Low things in the near corner. */
  near: string
}

/** A puddle with a light rim. */
export const pond = (x: number, y: number, size: number, water: string, rim: string) =>
  place(
    ...at(x, y),
    ellipse(0, 0, 36, 17, rim) +
      ellipse(0, 1.5, 32, 14, shade(water, -0.12)) +
      ellipse(0, 2.5, 30, 12, water) +
      stroke('M-16 0q6 -4 12 0M4 6q6 -4 12 0', shade(water, 0.5), 2),
    size,
  )

/** The same small thing in several places. */
export const strewn = (cells: number, picture: string, places: readonly (readonly [number, number])[]) =>
  places.map(([x, y]) => place(...at(x * cells, y * cells), picture)).join('')

/**
 * Shares of the side, between 0.24 and 0.86, which keeps the things away from the fence. On four
 * cells the first lies at (1.2, 1.44). The order counts, since the beach leaves out the first
 * three.
 */
export const everywhere = [
  [0.3, 0.36],
  [0.62, 0.24],
  [0.8, 0.52],
  [0.52, 0.6],
  [0.32, 0.72],
  [0.66, 0.84],
  [0.86, 0.78],
] as const

/**
 * Three blades that end at the height 0, so that the tuft stands on the point where it is placed.
 */
export const blades = (colour: string) => stroke('M-6 -6Q-4 -2 -2 0M0 -10V0M6 -7Q4 -2 2 0', colour, 2.2)
/**
 * Two overlapping ellipses. The opacity belongs to the group, because on the ellipses themselves
 * it would make their overlap darker. With 22, the second one is 15.4 wide and 6.16 high from its
 * middle and lies 17.6 to the right.
 */
export const spot = (colour: string, rx = 22) =>
  `<g opacity="0.55">${ellipse(0, 0, rx, rx * 0.4, colour) + ellipse(rx * 0.8, rx * 0.22, rx * 0.7, rx * 0.28, colour)}</g>`

/**
 * Only `lying` is called per ground; the other pictures are made once and shared by the grounds
 * that use them.
 */
export const habitats: Record<string, Habitat> = {
  steppe: {
    soil: '#e3c968',
    // The dry tufts stand on the spots, as both use the same places, and the green ones get three
    // places between them.
    lying: (n) =>
      strewn(n, spot('#d2b552'), everywhere) +
      strewn(n, blades('#b3953a'), everywhere) +
      strewn(n, blades('#8fae45'), [
        [0.44, 0.2],
        [0.2, 0.56],
        [0.74, 0.7],
      ]),
    fence: { post: pole(22, 7, '#a9713f'), rail: beams([9, 17], 4, '#c58d54') },
    trough: '#b07a45',
    food: ['#f0d264', '#e2bd4a', '#cfd05c'],
    plants: [acacia('#8fb544'), termites(), bush('#b9b04a')],
    near: place(-8, 0, boulder('#cdb78f', 0.55)) + place(10, 2, blades('#b3953a')),
  },
  jungle: {
    soil: '#5fae48',
    // The pond comes last and covers the leaves that it touches. On five cells it has its natural
    // size, 0.2 * 5 = 1; on four it shrinks to 0.8.
    lying: (n) =>
      strewn(n, spot('#4a973f', 26), everywhere) +
      strewn(n, path('M0 0Q8 -7 16 0Q8 5 0 0Z', { fill: '#8fd05f' }), everywhere) +
      pond(0.8 * n, 0.44 * n, 0.2 * n, '#58c4d6', '#8fd05f'),
    fence: {
      post: pole(28, 6, '#b8c24e') + [-9, -19].map((y) => stroke(`M-3.5 ${y}h7`, '#7f8a2e', 1.6)).join(''),
      rail: beams([8, 20], 4, '#cfd566'),
    },
    trough: '#a8b548',
    food: ['#ff8a3c', '#ffd84f', '#e8604c'],
    plants: [palm('#3fa94a'), treeFern('#2fa061'), broadleaf('#2f9a5a', '#ff6b6b')],
    near: place(0, 0, fern('#72c043'), 0.6),
  },
  swamp: {
    soil: '#83935a',
    // The leaves must follow the ponds in the order and keep to their places: the first floats on
    // the pond at (0.74, 0.32), the other two on the one at (0.55, 0.78). Whoever moves a pond has
    // to move them too.
    lying: (n) =>
      pond(0.74 * n, 0.32 * n, 0.3 * n, '#5fa08a', '#6d7d48') +
      pond(0.55 * n, 0.78 * n, 0.33 * n, '#5fa08a', '#6d7d48') +
      pond(0.26 * n, 0.42 * n, 0.18 * n, '#5fa08a', '#6d7d48') +
      strewn(n, path('M0 0L10 -3A10 5 0 1 1 4 -5Z', { fill: '#8fcf5a' }) + circle(-3, -2, 2.6, '#ff9fc0'), [
        [0.72, 0.28],
        [0.56, 0.72],
        [0.5, 0.8],
      ]),
    fence: {
      post: place(
        0,
        0,
        pole(24, 8, '#7a6450') + path('M-5 -24Q-6 -29 0 -29Q6 -29 5 -23Q3 -15 2 -20Q0 -14 -2 -20Q-5 -15 -5 -24Z', { fill: '#8fb54a' }),
        1,
        -5,
      ),
      rail: ropes([18], '#a99468'),
    },
    trough: '#7a6450',
    food: ['#7fb6c9', '#9fd0dc', '#6a9fb5'],
    plants: [willow('#7a9f48'), reeds('#6f9e3f'), reeds('#86ad49')],
    near: place(-6, 0, reeds('#6f9e3f'), 0.7),
  },
  desert: {
    soil: '#f6cf86',
    // The ripples run 26 to either side of their place at a fixed size, so a larger ground shows
    // more bare sand between them.
    lying: (n) =>
      strewn(n, stroke('M-26 0Q-13 -8 0 0T26 0', '#e3b264', 3), everywhere) +
      strewn(n, circle(0, 0, 2.2, '#d99f5a'), [
        [0.4, 0.5],
        [0.7, 0.66],
        [0.22, 0.6],
      ]),
    fence: { post: pole(18, 11, '#d9895a') + ellipse(0, -18, 7, 3.4, '#f0b184'), rail: beams([10], 5, '#e6a374') },
    trough: '#c9744a',
    food: ['#6cc6ef', '#8ad4f4', '#6cc6ef'],
    plants: [mesa(), cactus(), place(0, 0, bones(), 0.8)],
    near: place(0, 0, cactus('#67b36a'), 0.42),
  },
  snow: {
    soil: '#eaf5fd',
    // The small dots come after the pond, so that the ice does not cover those near it.
    lying: (n) =>
      strewn(n, spot('#c9e2f3', 26), everywhere) +
      pond(0.76 * n, 0.42 * n, 0.25 * n, '#a5dcf5', '#ffffff') +
      strewn(n, circle(0, 0, 2, '#ffffff') + circle(9, 4, 1.5, '#ffffff'), everywhere),
    fence: { post: pole(22, 8, '#8d6244') + ellipse(0, -23, 6, 3.6, '#ffffff'), rail: beams([14], 6, '#a5775a', '#ffffff') },
    trough: '#8fb9d6',
    food: ['#ff9b8a', '#ffb9a8', '#f2877a'],
    plants: [fir('#3f9a83', true), snowman(), iceberg()],
    near: heap(['#ffffff', '#f3faff']),
  },
  volcano: {
    soil: '#75616a',
    // The broad orange cracks lie below a thin yellow line along the same course, which leaves an
    // orange rim. The yellow line ends a little earlier and skips the two side branches, so these
    // look cooler.
    lying: (n) =>
      strewn(n, spot('#5c4a54', 26), everywhere) +
      strewn(
        n,
        stroke('M-30 -6L-14 0L-6 -7L8 2L22 -3M-14 0L-10 9M8 2L10 11', '#ff7a2e', 5) +
          stroke('M-28 -5.5L-14 0L-6 -7L8 2L20 -2', '#ffd84f', 1.8),
        [
          [0.7, 0.34],
          [0.3, 0.62],
          [0.7, 0.76],
        ],
      ),
    fence: {
      post: pole(24, 10, '#57464f') + ellipse(0, -24, 3.4, 1.7, '#ffb02e'),
      rail: ropes([18, 10], '#3d3138', { 'stroke-dasharray': '4 2', 'stroke-width': 3.4 }),
    },
    trough: '#5c4a54',
    food: ['#d9534f', '#f0877a', '#c9443f'],
    plants: [volcano(), place(0, 0, boulder('#6d5a63', 1.1)), place(0, 0, boulder('#806b74', 0.8))],
    near: place(0, 0, boulder('#806b74', 0.5)),
  },
  beach: {
    soil: '#fbe5ae',
    // The spots are drawn after the water and would lie on it. `slice(3)` therefore keeps just the
    // last four places, from (0.52, 0.6) on, which are further from the pond at (0.7, 0.34).
    lying: (n) =>
      pond(0.7 * n, 0.34 * n, 0.33 * n, '#62cdea', '#ffffff') +
      strewn(n, spot('#f0d190', 18), everywhere.slice(3)) +
      strewn(
        n,
        path('M-6 2Q-7 -6 0 -7Q7 -6 6 2Q0 5 -6 2ZM-2 2L-3 -5M2 2L3 -5', { fill: '#ffb3a0', stroke: '#e5877a', 'stroke-width': 1.3 }),
        [
          [0.5, 0.78],
          [0.86, 0.66],
        ],
      ),
    fence: { post: pole(22, 7, '#ffffff') + path('M-3.5 -15h7v6h-7Z', { fill: '#4db4e6' }), rail: ropes([17], '#d9a866', {}, '#ef5350') },
    trough: '#5fb4dd',
    food: ['#7fc46a', '#ffb9a8', '#9ad07f'],
    plants: [palm('#58b946'), parasol(), sandcastle()],
    near: beachBall(),
  },
  candy: {
    soil: '#c9f2e2',
    // Five short strokes make one group, 8 apart, alternately at -3 and 4 and turned by another 50
    // each. The fourth, for example, lies at (8, 4) and is turned by 150. The number of colours
    // must match the five rounds.
    lying: (n) =>
      strewn(n, spot('#ffe0ec', 26), everywhere) +
      strewn(
        n,
        times(5, (i) =>
          place((i - 2) * 8, (i % 2) * 7 - 3, stroke('M-3 0H3', ['#7fd6c2', '#ffffff', '#ffd84f', '#b98af0', '#ff7fa5'][i], 3), 1, i * 50),
        ).join(''),
        everywhere,
      ),
    fence: {
      post:
        pole(26, 7, '#ffffff') +
        [-20, -12, -4].map((y) => path(`M-3.5 ${y}L3.5 ${y - 5}v4L-3.5 ${y + 4}Z`, { fill: '#f0566e' })).join('') +
        circle(0, -29, 4.6, '#7fd6c2'),
      rail: beams([8, 17], 4.5, '#fff0c9'),
    },
    trough: '#b98af0',
    food: ['#ff7fa5', '#7fd6c2', '#ffd84f', '#8ad4f4'],
    plants: [oak('#a9e6d4', '#fff3e0'), lollipop('#ff7fa5'), cupcake('#fff6e6', '#8ad4f4')],
    near: heap(['#7fd6c2', '#b98af0', '#ffd84f']),
  },
}

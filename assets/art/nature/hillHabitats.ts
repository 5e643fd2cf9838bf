/*
 * Builds the table of habitats for the green and high lands out of SVG text. Plants, posts and the
 * `near` pictures are drawn once, when the module loads, while `lying` and the rails stay
 * functions, to be called later with a size or with two ends. Fragments are joined with `+`, and
 * SVG paints in document order, so a later fragment covers an earlier one. The small drawing
 * helpers are constants, so they must be initialised before the table at the bottom is evaluated,
 * since building it already calls them.
 */
import { circle, ellipse, groundShadow, path, place, shade } from '../svg'
import { times } from './chance'
import { beams, pole, ropes } from './fences'
import { blades, everywhere, type Habitat, pond, spot, strewn } from './habitats'
import { heap } from './landmarks'
import { bush, fern, flowerBed, mushroom } from './plants'
import { boulder, log } from './stones'
import { stroke } from './strokes'
import { birch, fir, oak } from './trees'

/** Green and high lands, up to the clouds. */

const colours = ['#f2606a', '#ff9f45', '#ffd84d', '#6fce5f', '#4fb4e8', '#9a78e0']

/**
 * Petals sit 3.6 from the middle with radius 2.5, so neighbours, about 4.2 apart, overlap into a
 * closed ring. The heart is drawn last because its radius of 2 has to cover the inner petal edges,
 * which begin 1.1 from the middle.
 */
const daisies = (heart: string, petals: string) =>
  [0, 72, 144, 216, 288].map((turn) => place(0, 0, circle(0, -3.6, 2.5, petals), 1, turn)).join('') + circle(0, 0, 2, heart)

/** Round cushions of cloud, blue below. */
const puff = (size: number) =>
  place(
    0,
    0,
    [
      [-15, -7, 9],
      [15, -7, 9],
      [0, -11, 13],
      [-7, -5, 8],
      [8, -4, 8],
    ]
      .map(([x, y, r]) => circle(x, y, r, '#b9d3f5') + circle(x - r * 0.1, y - r * 0.2, r * 0.84, '#ffffff'))
      .join(''),
    size,
  )

/** A rainbow that rises from one cloud and ends in another. */
const arch = () =>
  groundShadow(40) +
  colours.map((colour, i) => stroke(`M${-36 + i * 4} -8A${36 - i * 4} ${50 - i * 4} 0 0 1 ${36 - i * 4} -8`, colour, 4.6)).join('') +
  place(-27, 2, puff(0.82)) +
  place(27, 2, puff(0.82))

/** Rocks piled up high, with a nest on the top. */
const eyrie = () =>
  groundShadow(34) +
  place(0, 0, boulder('#b7aca0', 1.9)) +
  place(-2, -34, boulder('#c9bfb2', 1.35)) +
  place(2, -60, boulder('#d9d0c3', 0.86)) +
  place(
    2,
    -76,
    [-6, 0, 6].map((x) => ellipse(x, -5, 4.6, 6, '#fff3d6') + circle(x - 1, -6, 1.2, '#8fc4ee')).join('') +
      path('M-16 -5Q0 3 16 -5Q13 8 0 8Q-13 8 -16 -5Z', { fill: '#a9713f' }) +
      stroke('M-13 0l8 3M-4 2l9 -3M5 4l8 -5', '#7a4c2a', 1.8),
  )

/** A moon that hangs from nothing, with a star on a string. */
const moon = () =>
  groundShadow(20) +
  place(
    0,
    -62,
    circle(0, 0, 34, '#fff3b8', { opacity: 0.35 }) +
      path('M6 -25A25 25 0 1 0 22 14A20 20 0 0 1 6 -25Z', { fill: '#ffdf73' }) +
      path('M6 -25A25 25 0 0 0 -22 8A28 28 0 0 1 6 -25Z', { fill: '#fff0b0' }) +
      stroke('M10 12v14', '#ffffff', 1.6) +
      place(10, 32, star(8)),
  )
/**
 * Walks round ten points, 36 degrees apart, beginning at the top: even ones lie at `size`, odd
 * ones at half of it. For size 8 the path starts at 0.0 -8.0 and goes on to 2.4 -3.2. `moon` uses
 * this constant from above its definition, which works because `moon` is first called while
 * `hills` is being built, further down.
 */
const star = (size: number) =>
  path(
    `M${times(10, (i) => [Math.sin((i * Math.PI) / 5), -Math.cos((i * Math.PI) / 5)].map((n) => (n * (i % 2 ? size * 0.5 : size)).toFixed(1)).join(' ')).join('L')}Z`,
    { fill: '#ffd23f', stroke: '#f0a92e', 'stroke-width': 1.4, 'stroke-linejoin': 'round' },
  )

/**
 * The keys are plain strings to the type checker, so a misspelt land name compiles and gives
 * undefined when it runs.
 */
export const hills: Record<string, Habitat> = {
  meadow: {
    soil: '#86cf55',
    // The pond multiplies its own numbers by `n`, so it keeps its share of the ground: for n = 4
    // it gets 3.12, 1.6 and 0.88. It comes after the spots and blades and so covers those that
    // fall inside it, while the daisies are painted over everything else.
    lying: (n) =>
      strewn(n, spot('#76c148', 24), everywhere) +
      strewn(n, blades('#5fae3c'), everywhere) +
      pond(0.78 * n, 0.4 * n, 0.22 * n, '#62c6ea', '#b9e48a') +
      strewn(n, daisies('#ffd23f', '#ffffff'), [
        [0.36, 0.28],
        [0.5, 0.44],
        [0.24, 0.66],
        [0.62, 0.7],
      ]),
    fence: { post: pole(22, 7, '#fff3dc') + path('M-3.5 -22L0 -27L3.5 -22Z', { fill: '#f0dfbf' }), rail: beams([8, 16], 4, '#fff6e4') },
    trough: '#b07a45',
    food: ['#8fdc6a', '#5cb948', '#b4e876'],
    plants: [oak('#5cb84f'), bush('#4fae4c', '#ff6b6b'), flowerBed(['#ff8fb0', '#ffffff'])],
    near: flowerBed(['#ffd84f', '#ffffff']),
  },
  forest: {
    soil: '#7b9a4c',
    // The two leaves form one picture, the second starting at x = 10 where the first ends at 11,
    // so they are strewn as a pair. The blades skip the first two places of `everywhere`, which
    // leaves the leaves there uncovered.
    lying: (n) =>
      strewn(n, spot('#6a883f', 26), everywhere) +
      strewn(
        n,
        path('M0 0Q5 -6 11 -1Q6 4 0 0Z', { fill: '#e0a24a' }) + path('M10 6Q13 0 19 3Q15 8 10 6Z', { fill: '#d9793a' }),
        everywhere,
      ) +
      strewn(n, blades('#4f8a3a'), everywhere.slice(2)),
    fence: {
      post: pole(22, 9, '#8a5f3a') + path('M-4.5 -22Q0 -27 4.5 -22Q3 -15 0 -18Q-3 -14 -4.5 -22Z', { fill: '#7cc355' }),
      rail: beams([13], 6, '#a5764a'),
    },
    trough: '#7b5a3c',
    food: ['#e8604c', '#ffb04a', '#c9443f'],
    plants: [fir('#2f9163'), birch('#a8d152'), fern('#5cb457')],
    near: place(-4, 0, place(0, 0, log('#8f6240', '#f0cf9a', '#7cc355'), 0.5) + place(18, 4, mushroom('#ef5350'), 0.8)),
  },
  cliff: {
    soil: '#d8cdbd',
    // Cracks and feathers have separate lists with no place in common, so a feather is not laid
    // exactly on a crack. A new place should be checked against both lists.
    lying: (n) =>
      strewn(n, spot('#c4b7a5', 26), everywhere) +
      strewn(n, stroke('M-16 -3L-5 1L3 -3L14 2M-5 1L-8 6', '#a99b8a', 2), [
        [0.4, 0.3],
        [0.7, 0.62],
        [0.3, 0.68],
      ]) +
      strewn(n, path('M0 0Q9 -8 18 -4Q11 2 0 0Z', { fill: '#ffffff' }) + stroke('M2 -0.5L13 -4', '#9dbfe8', 1.2), [
        [0.54, 0.48],
        [0.82, 0.36],
        [0.56, 0.82],
      ]),
    fence: { post: pole(24, 9, '#a79c90') + place(0, -25, boulder('#c9bfb2', 0.3)), rail: ropes([19, 10], '#c98a4b') },
    trough: '#8d8279',
    food: ['#7fb6e0', '#a9d4ef', '#6a9fd0'],
    plants: [eyrie(), place(0, 0, boulder('#b7aca0', 1.25)) + place(-4, -20, blades('#7cc355')), boulder('#c9bfb2')],
    near: place(-2, 0, boulder('#c9bfb2', 0.55)) + place(14, 3, blades('#8fae45')),
  },
  rainbow: {
    soil: '#c5eda6',
    // Six flat discs share one centre and are painted from the largest to the smallest, so 8 units
    // of each stay visible as a ring. The first is 62 by 31, the last 22 by 11, and the pale 14 by
    // 7 disc closes the middle. In the opposite order the big red one would hide the rest.
    lying: (n) =>
      colours.map((colour, i) => strewn(n, ellipse(0, 0, 62 - i * 8, (62 - i * 8) / 2, shade(colour, 0.42)), [[0.56, 0.56]])).join('') +
      strewn(n, ellipse(0, 0, 14, 7, '#fffbe8'), [[0.56, 0.56]]) +
      strewn(n, daisies('#ffffff', '#ff9ac4'), everywhere),
    fence: {
      post: pole(24, 7, '#ffffff') + circle(0, -28, 5.4, '#ffcf4a') + circle(-1.6, -29.6, 1.6, '#fff6c9'),
      // One call of `beams` takes a single colour for its whole list of heights, so three colours
      // need three calls. Each returns a function, and all three must get the same ends to run
      // side by side.
      rail: (from, to) => beams([9], 4, '#ff9ac4')(from, to) + beams([15], 4, '#ffd84d')(from, to) + beams([21], 4, '#7fd0f5')(from, to),
    },
    trough: '#9a78e0',
    food: colours,
    plants: [arch(), oak('#f7a8d8', '#ffffff'), bush('#8fdc9a', '#ffd84d')],
    near: heap(['#ffd84d', '#4fb4e8', '#f2606a']),
  },
  cloud: {
    soil: '#9fc4f5',
    // Each ellipse carries its own opacity, so where the two overlap the white is denser: 1 - 0.15
    // * 0.15, or about 0.98 instead of 0.85. The stars follow so that the haze does not dull them.
    lying: (n) =>
      strewn(n, ellipse(0, 0, 30, 12, '#ffffff', { opacity: 0.85 }) + ellipse(20, 6, 22, 9, '#ffffff', { opacity: 0.85 }), everywhere) +
      strewn(n, star(5), [
        [0.38, 0.24],
        [0.76, 0.44],
        [0.3, 0.8],
        [0.62, 0.6],
      ]),
    fence: { post: puff(0.62), rail: ropes([12], '#ffffff', {}, '#ffd23f') },
    trough: '#8fb4e6',
    food: ['#ffffff', '#e3efff', '#ffd9ec'],
    plants: [moon(), oak('#ffcfe6', '#b9a6e8'), bush('#b9c8f7', '#ffd23f')],
    near: place(0, -4, star(11)),
  },
}

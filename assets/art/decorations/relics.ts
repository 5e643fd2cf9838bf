/*
 * Draws three decorations as SVG strings: a cracked stone egg on one cell, and a skeleton and a
 * golden statue on three by three cells each. Every picture is one concatenation in which later
 * pieces cover earlier ones, so shadow, plinth and upright art must keep that order. The skeleton
 * grows from a list of points, while the statue reuses the bones that figure() builds for a living
 * species.
 */
import { pose } from '../creature'
import { figure } from '../fourlegged/figure'
import { species } from '../fourlegged/species'
import { drum } from '../iso'
import { circle, ellipse, type Point, path, place, shade } from '../svg'
import { footprint } from './bones'
import { ball, block, icon, line, onFront, puffs, rectangle, shadow, stand } from './shapes'

/** Stone, bone and gold that remember. */

/** Everybody says that it is only a stone. */
export const stoneEgg = () =>
  shadow(1, 32) +
  drum(0.5, 0.5, 0, 0.42, 0.14, '#c4b8a8') +
  drum(0.5, 0.5, 0.14, 0.32, 0.14, '#d8cdbd') +
  stand(
    0.5,
    0.5,
    0.3,
    path('M0 -70C17 -70 28 -45 28 -27C28 -9 16 1 0 1C-16 1 -28 -9 -28 -27C-28 -45 -17 -70 0 -70Z', { fill: '#c9c3b8' }) +
      path('M8 -68C20 -61 28 -43 28 -27C28 -9 16 1 0 1Q26 -20 8 -68Z', { fill: '#a29b91' }) +
      path('M-24 -42Q-18 -66 -2 -69Q-14 -58 -16 -40Z', { fill: '#e6e1d8' }) +
      line('M6 -62L0 -50L8 -43L2 -34', '#7d766d', 2.2) +
      circle(-11, -24, 5, '#b3aca1') +
      circle(12, -18, 6, '#8f887f') +
      circle(-2, -9, 4, '#b3aca1') +
      path('M-27 -22Q-16 -18 -14 -8Q-8 -6 -8 0Q-24 -4 -27 -22Z', { fill: '#7cc355' }) +
      icon('seedling', -20, -26, 15),
  )

const bone = '#fff3d6'
/** A bone with its shadow on the lower side. */
const stick = (d: string, width: number) => place(0.8, 1.8, line(d, '#b99a6b', width + 1)) + line(d, bone, width)

/** A long-neck of bones, 250 long, looking to the right. */
function skeleton(): string {
  // Runs from tail tip to neck top. The order matters: ribs and vertebra sizes are picked by
  // index.
  const spine: Point[] = [
    [-122, -52],
    [-102, -58],
    [-82, -66],
    [-62, -76],
    [-40, -86],
    [-16, -92],
    [8, -92],
    [30, -90],
    [48, -100],
    [60, -118],
    [68, -138],
    [74, -158],
    [80, -176],
  ]
  // i counts within the four ribs, so the middle two reach 44 - 0.5 * 5 = 41.5 down and the outer
  // two 36.5.
  const rib = ([x, y]: Point, i: number) => stick(`M${x} ${y}Q${x - 14} ${y + 26} ${x + 2} ${y + 44 - Math.abs(i - 1.5) * 5}`, 5)
  const leg = (x: number, y: number, back: number) =>
    stick(`M${x} ${y}L${x + back} ${y / 2}L${x} -3H${x + 12}`, 8) + ball(x + back, y / 2, 6, 6, bone)
  const skull =
    path('M-8 4Q-14 -14 6 -18Q20 -18 34 -6L36 2Q20 8 -8 4Z', { fill: bone }) +
    path('M-2 6Q16 12 34 6L32 11Q12 16 -2 10Z', { fill: shade(bone, -0.14) }) +
    ellipse(8, -8, 5, 5.5, '#5d4030') +
    circle(27, -4, 2, '#5d4030') +
    line('M4 4H30', '#b99a6b', 1.6, { 'stroke-dasharray': '2 3' })
  // Far legs come before the spine and near legs after it, which puts the trunk between them.
  // Vertebrae narrow towards the tail tip (7.5 - 4 * 1.1 = 3.1) and slightly towards the skull
  // (7.5 - 3 * 0.6 = 5.7).
  return (
    leg(-34, -80, -10) +
    leg(34, -84, 8) +
    stick(`M${spine.join('L')}`, 4) +
    spine.slice(4, 8).map(rib).join('') +
    spine
      .map(
        ([x, y], i) =>
          ball(x, y, 7.5 - Math.max(0, 4 - i) * 1.1 - Math.max(0, i - 9) * 0.6, 7 - Math.max(0, 4 - i) * 1.1, bone) +
          line(`M${x} ${y - 5}l-2 -7`, bone, 3.4),
      )
      .join('') +
    leg(-52, -84, -10) +
    leg(16, -86, 8) +
    place(84, -184, skull, 1, 6)
  )
}

/**
 * The two blocks end at 0.2 + 0.1 = 0.3, the height at which the bones stand.
 */
export const giantSkeleton = () =>
  shadow(3, 92) +
  block(0.3, 0.7, 0, 2.4, 1.6, 0.2, '#c98a4b') +
  block(0.4, 0.8, 0.2, 2.2, 1.4, 0.1, '#f0d9a8') +
  onFront(1.2, 2.3, 0.2, rectangle(4, 1, 40, 7, '#ffcf4a', 2)) +
  stand(1.42, 1.4, 0.3, skeleton()) +
  stand(2.55, 1.9, 0.3, icon('magnifying-glass-tilted-left', 0, -10, 24)) +
  stand(
    0.5,
    2.2,
    0,
    puffs(
      [
        [-6, -4, 7],
        [6, -5, 8],
      ],
      '#4fae4c',
    ),
  ) +
  stand(
    2.75,
    0.62,
    0,
    puffs(
      [
        [-6, -4, 7],
        [6, -5, 8],
      ],
      '#4fae4c',
    ),
  )

/** The bravest of all, with a nose that everybody has touched. */
export const goldenStatue = () => {
  const row = species.Diplodocus.row
  // Row and head are both copied by spreading, since changing them in place would also alter the
  // living Diplodocus.
  const golden = figure({ ...row, colour: '#f5b92e', belly: '#ffdf7a', nails: '#fff3c4', spots: [], head: { ...row.head, leaf: false } })
  // The animal's own ground shadow is dropped because an ellipse on the plinth replaces it. The
  // pink is swapped in the finished string, so the search text must match the colour drawn there
  // exactly.
  const hero = pose({ bones: golden.bones.filter(({ name }) => name !== 'shadow'), actions: {} }).replaceAll('#ff86a0', '#e8973d')
  // The plinth ends at 0.22 + 0.5 = 0.72, and the statue stands just above it at 0.74. The plaque
  // is centred on the front face: 24 + 37 / 2 = 42.5 of 1.76 * 48 = 84.5 units.
  return (
    shadow(3, 92) +
    block(0.4, 0.4, 0, 2.2, 2.2, 0.22, '#cfc4d8') +
    block(0.62, 0.62, 0.22, 1.76, 1.76, 0.5, '#f1ebf5') +
    onFront(0.62, 2.38, 0.62, rectangle(24, 2, 37, 17, '#e0a63a', 3) + place(42, 13, footprint('#fff3c4'), 0.7)) +
    stand(1.5, 1.56, 0.74, ellipse(0, 2, 62, 18, '#a99bb8', { opacity: 0.5 }) + place(-2, 0, hero, 0.84)) +
    stand(1.5, 1.56, 0.74, icon('sparkles', 92, -168, 24) + icon('sparkles', -74, -98, 17)) +
    [0.5, 2.5]
      .map((x) =>
        stand(
          x,
          2.5,
          0,
          puffs(
            [
              [-7, -4, 7],
              [7, -4, 7],
              [0, -9, 8],
            ],
            '#4fae4c',
          ) + [-7, 0, 7].map((at, i) => circle(at, -8 + (i % 2) * 4, 2.2, '#ff8fb0')).join(''),
        ),
      )
      .join('')
  )
}

/*
 * Describes five walking dinosaurs as plans of joints, limb points and small pictures, from which
 * `index.ts` builds a grown and a baby skeleton each. The tail lies to the left, the neck and head
 * to the right, and y grows downwards. Sails, crests and the feathers of tail and neck are
 * finished pictures, drawn once while the module loads; the pictures of an arm are callbacks that
 * get their place or the colours as arguments.
 */
import type { LimbPoint } from '../creature'
import { circle, ellipse, outline, type Point, path, shade } from '../svg'
import { arm, claw, fan, feather, nostril, patch, stroke, teeth } from './details'
import type { Plan } from './figure'
import { points } from './skin'

/**
 * Shared by the plan's accent, the sail and the small patch on the head. The last two are painted
 * with this constant, so changing only `accent` in the plan would leave them as they are.
 */
const spinosaurusSail = '#f58a4b'
/**
 * The accent, the crest and, lightened by 0.6, the gleam on it all start from this colour.
 */
const dome = '#ffab4a'
/**
 * Tail and crest use it directly, while the arm's feathers take the accent they are given; both
 * agree only as long as the accent is this constant.
 */
const plume = '#2fa7a0'
/**
 * The two colours go together into each feather of tail, neck and crest; only the first is also
 * the accent.
 */
const [down, downEnd] = ['#84428f', '#e9b9ea']

/** A sail over the back, held by rays. */
const sail = (colour: string) => {
  // Eight ray tips, 17 apart from x = -70 to 49, on a flattened sine arch: the first is about 41
  // high, the fifth, at x = -2, about 109, the last about 52. The 0.3 and 7.9 keep the angle
  // between 0 and half a turn. With a ninth ray, 8.3 / 7.9 would pass that, the sine would turn
  // negative, and its power of 0.8 would be NaN and spoil the path.
  const rays = Array.from({ length: 8 }, (_, i): Point => [-70 + i * 17, -26 - 84 * Math.sin(((i + 0.3) / 7.9) * Math.PI) ** 0.8])
  // After `slice(1)` the index i points to the ray before this one. The curve's control point is
  // the middle between both tips, moved 3 right and 5 down, so the cloth sags between them: from
  // (-19, -107.8) to (-2, -109.3) it is about (-7.5, -103.6).
  const edge = rays.slice(1).map(([x, y], i) => `Q${(x + rays[i][0]) / 2 + 3} ${(y + rays[i][1]) / 2 + 5} ${x} ${y}`)
  // A ray put into the text becomes "x,y", which a path accepts. `Z` closes the cloth along the
  // back, from (62, -20) to (-76, 0).
  const cloth = (d: string) => `M-76 0L${rays[0]}${d}L62 -20Z`
  return (
    patch(cloth(edge.join('')), colour) +
    rays
      .map(([x, y], i) =>
        path(`M${-58 + i * 15} -8L${x} ${y + 5}`, { stroke: shade(colour, -0.2), 'stroke-width': 3.6, 'stroke-linecap': 'round' }),
      )
      .join('') +
    rays
      .slice(1, -1)
      .map(([x, y], i) => ellipse(x * 0.93 + 6, y * 0.72 + 2, 5 - Math.abs(i - 2.5) * 0.6, 7 - Math.abs(i - 2.5) * 0.8, '#ffd268'))
      .join('')
  )
}

/** Small horn knobs around a dome. */
const knobs = (list: readonly LimbPoint[]) =>
  list.map(([x, y, radius]) => circle(x, y, radius, '#fff3d6', { stroke: outline, 'stroke-width': 1.5 })).join('')

/**
 * The keys must also stand in `gaits` and `acts`, or building the skeletons fails while loading. A
 * spine runs from tail to neck: `beside` counts the belly side from that direction, so a reversed
 * one would swap belly and back. Lists for `points` need exactly a comma and one space between
 * points, and three numbers in each; a missing one becomes NaN. The neck feathers of
 * Therizinosaurus borrow that format, but their third number is a turn, not a radius. They go from
 * the top down, so each lower feather overlaps the one above.
 */
export const walkers: Record<string, Plan> = {
  Tyrannosaurus: {
    colours: { skin: '#e8734a', belly: '#fde8c4', accent: '#b8472f' },
    height: 100,
    spine: points('-158 -34 2.5, -118 -14 9, -74 -4 18, -36 0 29, 6 -4 37, 42 -26 32, 62 -58 24, 72 -88 22'),
    bends: [1, 2.5, 6],
    spots: points('-94 -15 6, -72 -15 7, -34 -25 9, -2 -35 11, 30 -50 9.5'),
    leg: { hip: [2, 12], knee: [12, 32], ankle: [-2, 63], radius: 27 },
    arm: arm([52, -24], 22, 8, ([x, y]) => claw(x + 3, y - 3, -12) + claw(x + 3, y + 3, 25)),
    head: {
      skull: points('-8 -4 27, 18 -11 30, 48 -5 22, 72 -2 17'),
      jaw: points('0 0 10, 28 3 10, 63 -3 8.5'),
      hinge: [2, 22],
      eye: [20, -17, 9.5],
      lip: 'M6 11Q12 20 24 18L70 15.5Q84 14 88.5 3',
      face: teeth(points('40 17 7.5, 52 16.5 7.5, 64 16 7.5, 75 14.5 7.5')) + nostril(78, -9) + stroke('M6 -31Q20 -40 34 -27', 3.6),
    },
  },
  Velociraptor: {
    colours: { skin: '#f3b53f', belly: '#fff0cf', accent: plume },
    height: 78,
    spine: points('-132 -30 2.5, -100 -20 5, -64 -10 9, -30 -3 16, 4 -2 23, 32 -16 20, 48 -42 12.5, 58 -64 12'),
    bends: [1, 2.5, 6],
    spots: points('-80 -15 4, -62 -13 4.5, -32 -12 5.5, -6 -17 7, 20 -26 6.5'),
    behind: { tailTip: fan(-112, -24, 168, 226, [38, 46, 46, 36], plume) },
    leg: { hip: [2, 6], knee: [15, 24], ankle: [-6, 48], radius: 18, spur: claw(11, 8, -38, 13, 3.2) },
    arm: arm(
      [38, -14],
      24,
      7,
      ([x, y]) => claw(x + 2, y - 3, -10) + claw(x + 2, y + 3, 25),
      ({ accent }) => fan(15, -3, 172, 82, [40, 46, 44, 38, 30], accent),
    ),
    head: {
      skull: points('-4 -1 15, 12 -4 17, 34 1 11, 54 4 8'),
      jaw: points('0 0 6, 24 1 5.5, 46 -1.5 4'),
      hinge: [2, 13],
      eye: [14, -7, 7.5],
      lip: 'M6 7Q10 13 20 11.5L52 12Q59 11 61.5 6',
      face: teeth(points('34 11.5 4.5, 42 12 4.5, 50 11.5 4.5')) + nostril(56, 0),
      crest: fan(-4, -8, 190, 262, [26, 32, 30, 22], plume),
    },
  },
  Spinosaurus: {
    colours: { skin: '#4d9fdb', belly: '#f5ecca', accent: spinosaurusSail },
    height: 84,
    spine: points('-142 -22 3, -112 -10 9, -74 -3 16, -38 0 26, 6 -2 33, 44 -14 27, 68 -40 18, 80 -62 17'),
    bends: [1, 2.5, 6],
    spots: points('-92 -10 5, -70 -13 6, -34 -20 8, -2 -26 9, 32 -29 7.5'),
    behind: { chest: sail(spinosaurusSail) },
    leg: { hip: [0, 10], knee: [11, 26], ankle: [-2, 50], radius: 23 },
    arm: arm([46, -10], 28, 8, ([x, y]) => claw(x + 3, y - 4, -20, 11) + claw(x + 3, y, 5, 12) + claw(x + 2, y + 4, 35, 11)),
    head: {
      skull: points('-4 -1 19, 14 -5 20, 38 2 12.5, 62 6 9.5, 80 7 11'),
      jaw: points('0 0 7, 28 2 6.5, 56 1 5.5, 74 1 6'),
      hinge: [2, 18],
      eye: [14, -10, 8],
      lip: 'M4 10Q10 17 22 15L62 16Q72 19 82 18Q90 16 91 9',
      face:
        teeth(points('40 15 5.5, 50 15.5 5.5, 60 16 5.5, 72 18 5.5, 81 18 5.5')) +
        nostril(62, 1) +
        patch('M20 -25Q28 -38 38 -12Z', spinosaurusSail),
    },
  },
  Pachycephalosaurus: {
    colours: { skin: '#3fb5a3', belly: '#fbeecb', accent: dome },
    height: 76,
    spine: points('-112 -22 3, -80 -8 10, -40 0 22, 2 -4 32, 30 -24 26, 44 -50 18, 50 -68 17'),
    bends: [1, 2, 5],
    spots: points('-76 -12 5, -56 -12 6, -20 -20 8, 8 -32 9'),
    leg: { hip: [0, 10], knee: [11, 22], ankle: [-2, 44], radius: 22 },
    arm: arm([36, -20], 22, 7, ([x, y]) => claw(x + 2, y - 3, -12, 7) + claw(x + 2, y + 3, 25, 7)),
    head: {
      skull: points('-4 0 22, 14 -2 23, 36 6 15, 46 8 12'),
      jaw: points('0 0 7.5, 20 1 7.5, 38 -1 6'),
      hinge: [2, 19],
      eye: [22, -4, 8.5],
      lip: 'M8 14Q14 21 24 19L44 20Q54 19 57 12',
      face: knobs(points('-22 -14 4.6, -13 -21 4.2, -2 -25 3.8, 45 -8 3.6, 53 -3 3')) + nostril(52, 6),
      crest:
        patch('M-25 2C-35 -30 -17 -51 8 -51C34 -51 46 -30 39 -2Z', dome) +
        path('M-12 -33Q-5 -43 8 -44', { fill: 'none', stroke: shade(dome, 0.6), 'stroke-width': 5, 'stroke-linecap': 'round' }),
    },
  },
  Therizinosaurus: {
    colours: { skin: '#b46cc0', belly: '#fdeccb', accent: down },
    height: 88,
    spine: points('-98 -4 3, -68 6 12, -34 7 28, 4 -8 45, 31 -42 41, 42 -77 26, 45 -106 16, 55 -128 16'),
    bends: [0.5, 1.5, 5],
    spots: points('-52 -6 6, -28 -24 9, -8 -46 10, 12 -74 8, 32 -104 5'),
    behind: {
      tailTip: fan(-78, 2, 158, 212, [34, 42, 36], down, downEnd),
      neck: points('34 -118 156, 29 -104 152, 24 -90 148, 16 -76 146')
        .map(([x, y, turn]) => feather(x, y, turn, 30, down, downEnd))
        .join(''),
    },
    leg: { hip: [0, 18], knee: [10, 26], ankle: [0, 50], radius: 25 },
    arm: arm([36, -46], 36, 11, ([x, y], { belly }) =>
      [0, 1, 2].map((i) => claw(x + 3 - i * 4, y - 5 + i * 5, 8 + i * 17, 54 - i * 4, 5, shade(belly, 0.2))).join(''),
    ),
    head: {
      skull: points('-3 0 17, 13 -3 19, 32 3 12, 42 5 10'),
      jaw: points('0 0 6.5, 18 1 6.5, 35 -1 5'),
      hinge: [2, 15],
      eye: [15, -5, 8.5],
      lip: 'M7 10Q12 17 22 15L40 15.5Q49 14 51.5 8',
      face: nostril(43, 1),
      crest: fan(-2, -8, 205, 275, [22, 27, 22], down, downEnd),
    },
  },
}

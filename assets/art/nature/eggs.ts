/*
 * Draws eggs and a nest as SVG text around a common foot at (0, 0). A pattern gives the colour and
 * the markings, `egg` cuts them to the shell and makes a whole and a cracked picture of them, and
 * `eggs` keeps both under the pattern's name. The nest comes in two halves, so that an egg can be
 * drawn after the back and before the front.
 */
import { eye } from '../creature'
import { circle, ellipse, groundShadow, outline, type Point, path, place, shade } from '../svg'
import { between, dice, pick, times } from './chance'
import { stroke, through } from './strokes'

/** Eggs stand on (0, 0); cracked ones let their dinosaur peep out. */
export interface Egg {
  whole: string
  cracked: string
}

/**
 * From 1 below the ground to 62 above it and 50 wide. It serves as clip and as outline, so both
 * change together.
 */
const shell = 'M0 1C-17 1 -25 -10 -25 -24C-25 -41 -12 -62 0 -62C12 -62 25 -41 25 -24C25 -10 17 1 0 1Z'

/**
 * Ten corners, 36 degrees apart, with radius 7 and 3 in turn. The first is the tip at (0, -7), the
 * second lies at about (1.8, -2.4).
 */
const star = (x: number, y: number, size: number, colour: string) =>
  place(
    x,
    y,
    stroke(
      `${through(times(10, (i) => [Math.sin((i * Math.PI) / 5) * (i % 2 ? 3 : 7), -Math.cos((i * Math.PI) / 5) * (i % 2 ? 3 : 7)]))}Z`,
      colour,
      1.5,
      { fill: colour },
    ),
    size,
  )

/**
 * The step must be relative, 12 wide and end at its starting height. Six of them run from -32 to
 * 40, past both sides of the shell.
 */
const band = (y: number, colour: string, step: string) => stroke(`M-32 ${y}${step.repeat(6)}`, colour, 6)

/**
 * Markings may reach beyond the shell, since `egg` clips them. The key also becomes part of the
 * clip's id and must suit one.
 */
const patterns: Record<string, { colour: string; picture: string }> = {
  spots: {
    colour: '#fff0c9',
    picture: [
      [-12, -42, 7],
      [8, -50, 5],
      [14, -32, 8],
      [-16, -20, 6],
      [0, -26, 5.5],
      [10, -10, 7],
      [-7, -5, 5],
    ]
      .map(([x, y, r]) => ellipse(x, y, r, r * 0.85, '#7cc355'))
      .join(''),
  },
  zigzag: {
    colour: '#ff9a4a',
    picture: band(-40, '#ffe07a', 'l6 -7l6 7') + band(-24, '#e8604c', 'l6 -7l6 7') + band(-8, '#ffe07a', 'l6 -7l6 7'),
  },
  stars: {
    colour: '#4d7fd6',
    picture:
      star(-9, -40, 1.1, '#ffe07a') +
      star(11, -30, 0.8, '#ffffff') +
      star(-11, -15, 0.8, '#ffffff') +
      star(9, -10, 1.1, '#ffe07a') +
      star(6, -52, 0.5, '#ffffff'),
  },
  scales: {
    colour: '#a982e0',
    picture: times(6, (row) =>
      times(6, (i) =>
        circle((i - 2.5) * 12 + (row % 2) * 6, -58 + row * 10, 7.5, row % 2 ? '#c4a3f0' : '#b592e8', {
          stroke: '#8a63c4',
          'stroke-width': 1.6,
        }),
      ).join(''),
    ).join(''),
  },
  waves: {
    colour: '#5cc9cf',
    picture:
      band(-46, '#e9fffb', 'q3 -5 6 0t6 0') +
      band(-31, '#2f9fb0', 'q3 -5 6 0t6 0') +
      band(-16, '#e9fffb', 'q3 -5 6 0t6 0') +
      band(-1, '#2f9fb0', 'q3 -5 6 0t6 0'),
  },
  hearts: {
    colour: '#ff9fc0',
    picture: [
      [-10, -38, 1],
      [11, -46, 0.7],
      [10, -24, 1.1],
      [-12, -14, 0.8],
      [4, -5, 0.7],
    ]
      .map(([x, y, size]) => place(x, y, path('M0 6C-12 -2 -6 -10 0 -4C6 -10 12 -2 0 6Z', { fill: '#ffffff' }), size))
      .join(''),
  },
}

/** The crack from left to right, and the half of the picture above or below it. */
const crack: readonly Point[] = [
  [-30, -31],
  [-19, -26],
  [-12, -35],
  [-4, -26],
  [4, -35],
  [12, -27],
  [19, -34],
  [30, -29],
]
/**
 * The crack closed into an area, down to 10 or up to -80. Both lie outside the shell, and so do
 * the crack's ends at 30 to either side, so that the halves lose nothing but what the crack cuts
 * off.
 */
const half = (far: number) => `${through(crack)}V${far}H-30Z`

function egg(name: string, colour: string, picture: string): Egg {
  // The same id appears several times in a picture, and `egg-low` and `egg-top` in different eggs.
  // That works because an id has the same path wherever it is repeated; a path that differed
  // between eggs would need an id of its own.
  const clip = (id: string, d: string, content: string) =>
    `<clipPath id="${id}">${path(d, {})}</clipPath><g clip-path="url(#${id})">${content}</g>`
  // The outline comes after the clip, which would otherwise cut away the outer half of its stroke.
  const painted =
    clip(
      `egg-${name}`,
      shell,
      path(shell, { fill: colour }) +
        picture +
        path('M9 -62Q34 -20 -12 2L30 6V-62Z', { fill: shade(colour, -0.5), opacity: '0.2' }) +
        ellipse(-11, -43, 4, 9, '#ffffff', { opacity: '0.75', transform: 'rotate(22 -11 -43)' }),
    ) + path(shell, { fill: 'none', stroke: outline, 'stroke-width': 2.6 })
  const edge = clip(`egg-${name}`, shell, stroke(through(crack), outline, 2.6))
  const inside = path('M-24 -22Q-25 -40 -17 -47L-8 -58L18 -52Q27 -38 24 -22Q0 -10 -24 -22Z', { fill: '#4a3326' })
  // The order hides what must not show: the lower half covers the hollow and the eyes up to the
  // crack, and the upper half, raised by 17 and turned by 9, leaves a gap through which the eyes
  // look.
  return {
    whole: groundShadow(22) + painted,
    cracked:
      groundShadow(22) +
      inside +
      eye(-8, -37, 6.5) +
      eye(8, -37, 6.5) +
      clip('egg-low', half(10), painted) +
      edge +
      place(4, -17, clip('egg-top', half(-80), painted) + edge, 1, 9),
  }
}

export const eggs: Record<string, Egg> = Object.fromEntries(
  Object.entries(patterns).map(([name, { colour, picture }]) => [name, egg(name, colour, picture)]),
)

/** Twigs along half of a ring. */
function twigs(from: number, to: number, seed: number): string {
  const roll = dice(seed)
  return times(46, (i) => {
    // 7 and 46 share no divisor, so the twigs take each of the 46 places once, in the order 0, 7,
    // 14 ... 42, 3. Neighbours on the ring are thus drawn at different times and overlap
    // irregularly.
    const turn = from + ((to - from) * ((i * 7) % 46)) / 46
    const [reach, lift] = [between(roll, 0.86, 1.12), between(roll, -8, 4)]
    // A point on a flat ring, 42 by 17. As y grows downwards, angles from 0 to pi give the front
    // and those from pi to two pi the back.
    const point = (angle: number, wide: number) =>
      `${(Math.cos(angle) * 42 * wide).toFixed(1)} ${(Math.sin(angle) * 17 * wide + lift).toFixed(1)}`
    // A straight piece over 0.48 of a radian, about 20 long at the front's middle. The second end
    // has a slightly different reach, which tilts the twig inwards or outwards.
    return stroke(
      `M${point(turn - 0.24, reach)}L${point(turn + 0.24, reach * between(roll, 0.94, 1.08))}`,
      pick(roll, ['#a9713f', '#c99358', '#8a5a33', '#e2b877', '#d6a565']),
      between(roll, 3, 4.6),
    )
  }).join('')
}

/** A nest around (0, 0); its egg stands between back and front. */
export const nest = {
  back: place(
    0,
    -9,
    groundShadow(42) + ellipse(0, 2, 44, 19, '#7a4e2c') + ellipse(0, -1, 34, 12, '#5b3a22') + twigs(Math.PI * 1.02, Math.PI * 1.98, 3),
  ),
  front: place(
    0,
    -9,
    path('M-44 0Q-40 22 0 22Q40 22 44 0Q24 12 0 12Q-24 12 -44 0Z', { fill: '#8a5a33' }) +
      twigs(0.02, Math.PI * 0.98, 8) +
      place(30, 8, path('M0 0Q8 -12 17 -12Q14 -2 0 0Z', { fill: '#7cc355' })) +
      place(-33, 6, path('M0 0Q-10 -8 -17 -5Q-12 3 0 0Z', { fill: '#8fd05f' })),
  ),
}

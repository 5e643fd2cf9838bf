import type { Figure } from './figure'
import type { Change } from './legs'
import { chain, type Move, type Pose, through, wave } from './motion'

/** The eye closes for a blink. */
export const blink = (moment: number, at: number, length = 0.05): Change => ({
  scaleY: 1 - through(moment, [at - length, 0], [at, 1], [at + length * 0.4, 1], [at + length * 1.4, 0]),
})

/** A tail or mane that sways, its tip later than its root. */
export const sway = (figure: Figure, moment: number, angle: number, cycles = 1): Pose => ({
  ...chain('tail', figure.tail, (place) => angle * wave(moment, cycles, place * 0.3) * (1 + place)),
  ...chain('mane', figure.mane, (place) => figure.mane * angle * 0.5 * wave(moment, cycles, 0.2 + place * 0.5)),
})

/** Breathes, blinks and wags its tail. */
export const idle: Move = {
  ms: 2800,
  at: (t, figure) => ({
    trunk: { y: 1.4 - 1.4 * wave(t, 1, 0.25) },
    chest: { scaleY: 1 + 0.012 * wave(t) },
    ...chain('neck', figure.neck, (place) => 3.5 * wave(t, 1, 0.1 + place * 0.1)),
    head: { turn: 3 * wave(t, 1, 0.4) },
    eye: blink(t, 0.62),
    ...sway(figure, t, 9),
  }),
}

/** A foot stands for this share of a step, and is carried forward in the rest. */
const standing = 0.64
const reach = 17

/** Where a walking foot is: on the ground it goes back as fast as the animal goes forward. */
function foot(moment: number): Change {
  const phase = moment % 1
  if (phase < standing) return { x: reach - (2 * reach * phase) / standing }
  const t = (phase - standing) / (1 - standing)
  return { x: -reach + 2 * reach * t * t * (3 - 2 * t), y: -11 * Math.sin(Math.PI * t), turn: 24 * Math.sin(Math.PI * t) * (1 - t * 1.4) }
}

/** Walks on the spot: hind foot, fore foot of the same side, then the other side. */
export const walk: Move = {
  ms: 1250,
  at: (t, figure) => ({
    trunk: { y: 1.5 + 1.5 * wave(t, 2, 0.1), turn: 0.8 * wave(t, 2, 0.3) },
    ...chain('neck', figure.neck, (place) => 4 * wave(t, 2, 0.2 + place * 0.2)),
    head: { turn: -3 * wave(t, 2, 0.3) },
    eye: blink(t, 0.5, 0.07),
    ...sway(figure, t, 14),
    backNear: foot(t),
    frontNear: foot(t + 0.75),
    backFar: foot(t + 0.5),
    frontFar: foot(t + 0.25),
  }),
}

/** How far the head is carried above the hips. */
const pride = ({ bones }: Figure) => -bones.filter(({ name }) => /^(neck|head)/.test(name)).reduce((sum, { joint }) => sum + joint[1], 0)

/** Lies flat on its belly and hears birds singing; who carries the head high lets it sink. */
export const faint: Move = {
  ms: 1000,
  at: (_, figure) => {
    const low = pride(figure) < 20
    return {
      trunk: { y: 30 },
      ...chain('neck', figure.neck, () => (low ? 2 : 40)),
      head: { turn: low ? 4 : -20 },
      jaw: { turn: low ? 8 : 14 },
      eye: { scaleY: 0 },
      ...chain('tail', figure.tail, () => 12),
      backNear: { x: -17 },
      backFar: { x: -17 },
      frontNear: { x: 17 },
      frontFar: { x: 17 },
    }
  },
}

/** How many pixels an animal goes forward in a second, so that its feet do not slide. */
export const pace = ({ size }: Figure) => Math.round((2 * reach * size) / ((standing * walk.ms * Math.sqrt(size)) / 1000))

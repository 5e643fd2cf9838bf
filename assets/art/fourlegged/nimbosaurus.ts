/*
 * Builds one floating animal as a skeleton with four looping actions. A row of points becomes a
 * figure, the figure's bones get wool with rain and lightning laid beneath it, and skeleton turns
 * each move into keys for those bones. The moves all start from afloat, which lifts trunk and feet
 * together, and spread their own changes over it; a bone named again replaces the floating one
 * whole.
 */
import type { Bone, Skeleton } from '../creature'
import { outline, path, place } from '../svg'
import { figure } from './figure'
import { blink, sway } from './gait'
import { chain, hold, type Move, type Pose, skeleton, through, wave } from './motion'
import { points, type Row } from './row'
import { cloud, wool } from './wool'

/** A little dinosaur wrapped in a cloud. It never touches the ground; rain and lightning wait inside its wool. */

const row: Row = {
  colour: '#8fc4ee',
  belly: '#eef7ff',
  nails: '#ffffff',
  tail: points('-126 -104 4, -112 -82 7, -90 -66 10, -62 -58 14'),
  trunk: points('-34 -60 20, 0 -64 24, 30 -62 20'),
  neck: points('50 -84 15, 61 -104 13.5, 66 -122 13, 69 -137 13'),
  head: {
    skull: points('0 0 13.5, 5 -13 18, 22 -15 17, 37 -7 12.5, 44 -5 11.5'),
    jaw: points('12 -3 7, 25 2 7, 40 2 5.5'),
    eye: [19, -17, 9.5],
    nostril: [46, -10],
    mouth: 0.4,
  },
  legs: { back: [-24, -38, 12], front: [20, -38, 11.5] },
}

const drop = 'M0 -9Q7 1 4.5 5.5A5.5 5.5 0 0 1 -4.5 5.5Q-7 1 0 -9Z'
const rain = [-40, -22, -4, 14, 32]
  .map((x, i) => place(x, (i % 2) * 12 - 6, path(drop, { fill: '#5fb8f5', stroke: outline, 'stroke-width': 1.6 })))
  .join('')
const lightning = path('M-4 -30L16 -30L7 -8L22 -8L-10 34L-2 4L-16 4Z', {
  fill: '#ffd93d',
  stroke: outline,
  'stroke-width': 2.6,
  'stroke-linejoin': 'round',
})

/** Puts the wool on, over the roots of legs, neck and tail, and into it what it hides. */
function dressed(bones: readonly Bone[]): Bone[] {
  // Both pieces hang from the trunk at one joint, so they rise and turn with the body, and their
  // moves count from there.
  const inside = (name: string, picture: string): Bone => ({ name, parent: 'trunk', joint: [24, -4], picture })
  const fleece: Record<string, string> = {
    tail4: wool(cloud([-13, -22], 11, 9, 7, 10)),
    skull: wool(cloud([2, -31], 13, 5, 7, 8)),
  }
  // The head must be among the bones: at -1 the slices would split before the last bone.
  const before = bones.findIndex(({ name }) => name === 'head')
  const coat = bones.filter(({ name }) => name === 'chest').map((bone) => ({ ...bone, picture: wool(cloud([20, -7], 50, 24, 11, 19)) }))
  // The new coat comes after rain and lightning, to cover them, and before the head. The old chest
  // is still in the slices; comparing with coat[0] itself drops it and keeps the copy.
  return [...bones.slice(0, before), inside('rain', rain), inside('lightning', lightning), ...coat, ...bones.slice(before)]
    .filter((bone) => bone.name !== 'chest' || bone === coat[0])
    .map((bone) => (fleece[bone.name] ? { ...bone, picture: bone.picture + fleece[bone.name] } : bone))
}

/** Hangs in the air at a height, its feet dangling after its body. */
const afloat = (t: number, height: number, swing = 6): Pose => {
  // The feet follow the trunk's rise and fall 0.18 of a loop later. Up is negative, hence the
  // minus before the height.
  const foot = (late: number) => ({ x: swing * wave(t, 1, late), y: -height + 9 * wave(t, 1, 0.18), turn: 26 + 8 * wave(t, 1, late) })
  return {
    trunk: { y: -height + 9 * wave(t) },
    shadow: { scaleX: 1 - 0.05 * wave(t), scaleY: 1 - 0.05 * wave(t) },
    backNear: foot(0.1),
    frontNear: foot(0.3),
    backFar: foot(0.5),
    frontFar: foot(0.7),
  }
}
const height = 56

/** Rises and sinks like a breath. */
const hover: Move = {
  ms: 3400,
  at: (t, figure) => ({
    ...afloat(t, height),
    chest: { scaleX: 1 + 0.02 * wave(t, 1, 0.25), scaleY: 1 - 0.02 * wave(t, 1, 0.25) },
    ...chain('neck', figure.neck, (place) => 4 * wave(t, 1, 0.2 + place * 0.1)),
    head: { turn: 4 * wave(t, 1, 0.45) },
    eye: blink(t, 0.6),
    ...sway(figure, t, 10),
  }),
}

/** Drifts with the wind and paddles a little. */
const drift: Move = {
  ms: 2200,
  at: (t, figure) => {
    // The trunk is spread again below, because a bare turn would lose its height.
    const pose = afloat(t, height + 8, 16)
    return {
      ...pose,
      trunk: { ...pose.trunk, turn: 3 + 2 * wave(t, 1, 0.3) },
      chest: { scaleX: 1.03 + 0.03 * wave(t, 2), scaleY: 0.98 - 0.03 * wave(t, 2) },
      ...chain('neck', figure.neck, () => 7 + 3 * wave(t, 1, 0.2)),
      head: { turn: -7 - 3 * wave(t, 1, 0.4) },
      eye: blink(t, 0.4),
      ...sway(figure, t, 18),
    }
  },
}

/** Draws breath, lets it rain below itself and is lighter afterwards. */
const shower: Move = {
  ms: 3600,
  at: (t, figure) => {
    // full is back at 0 at 0.5, just where light begins, so they never mix: the body sinks from 56
    // to 44, returns, then rises to 82.
    const [full, light] = [hold(t, 0.04, 0.26, 0.34, 0.5), hold(t, 0.5, 0.68, 0.78, 0.98)]
    // The drops leave as full starts to fade and reach y 176 at 0.62. From then on their scale is
    // 0, which hides their return to y 0 when the loop restarts.
    const falling = through(t, [0.34, 0], [0.62, 1])
    const pose = afloat(t, height + 26 * light - 12 * full)
    return {
      ...pose,
      chest: { scaleX: 1 + 0.1 * full - 0.05 * light, scaleY: 1 + 0.12 * full - 0.04 * light },
      rain: { y: 176 * falling ** 1.4, scaleX: t > 0.62 ? 0 : 1, scaleY: t > 0.62 ? 0 : 1 },
      ...chain('neck', figure.neck, () => -10 * full + 8 * light),
      head: { turn: -12 * full + 8 * light },
      jaw: { turn: 12 * full + 16 * light },
      eye: { scaleY: 1 - hold(t, 0.2, 0.28, 0.52, 0.6) },
      ...sway(figure, t, 8 + 18 * light, 2),
    }
  },
}

/** Swells, frowns and throws a flash of lightning. */
const thunder: Move = {
  ms: 1500,
  labels: { attackEnd: 0.52 },
  at: (t, figure) => {
    // gather fades while strike grows, so the root lunges from x -26 through 9 at 0.46, where both
    // are 0.5, to 44 at 0.52, the moment attackEnd marks.
    const [gather, strike] = [hold(t, 0.02, 0.3, 0.4, 0.52), hold(t, 0.4, 0.52, 0.64, 0.9)]
    const flash = hold(t, 0.4, 0.5, 0.66, 0.74)
    const pose = afloat(t, height + 30 * gather)
    return {
      ...pose,
      root: { x: -26 * gather + 44 * strike },
      trunk: { ...pose.trunk, turn: -8 * gather + 7 * strike },
      chest: { scaleX: 1 + 0.12 * gather, scaleY: 1 + 0.14 * gather - 0.05 * strike },
      lightning: { x: 150 * flash, y: 70 * flash, turn: -30 * flash, scaleX: 0.7 + 0.8 * flash, scaleY: 0.7 + 0.8 * flash },
      ...chain('neck', figure.neck, () => -14 * gather + 16 * strike),
      head: { turn: 10 * gather - 14 * strike },
      jaw: { turn: 26 * strike },
      eye: { scaleY: 1 - 0.4 * gather },
      ...chain('tail', figure.tail, () => 24 * gather - 20 * strike),
    }
  },
}

/**
 * The wool must be on before skeleton runs, since it drops the keys of names that have no bone.
 */
const body = figure(row)
export const nimbosaurus: Skeleton = skeleton(
  { ...body, bones: dressed(body.bones) },
  { idie: hover, walk: drift, xiuxian: shower, attack: thunder },
)

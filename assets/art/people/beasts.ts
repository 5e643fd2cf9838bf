/*
 * Turns a short description of a four-legged animal into a skeleton with a front and a back view,
 * and does so for the two animals in beasts. The heads, trunks and tails are finished drawings
 * around their own origin; fourLegged adds the legs, works out the joints from the stride and puts
 * all parts in drawing order. Both animals share the same motions, so a new one needs nothing but
 * pictures, colours and measures. Everything is built once, when the module loads.
 */
import type { Bone, Skeleton } from '../creature'
import { circle, ellipse, groundShadow, type Point, path, place, shade } from '../svg'
import { curls, curve, flat, form, inked, limbLine, line, oval } from './draw'
import { eyes, type Head } from './face'
import { breath, hops, step, swing, twoViews, type View } from './figure'
import { footprint } from './heads'

const lineWidth = 2.2

/** What makes a small animal on four legs. Its trunk is drawn around the middle of the body, its tail around its root. */
interface Beast {
  head: Head
  /**
   * The scale at which the head is shown; the heads are drawn far larger than the body.
   */
  headSize: number
  colour: string
  paws: string
  /**
   * One picture for each view, looked up by the view's letter, so the keys have to be F and B.
   */
  trunk: Record<View, string>
  tail: string
  /** Half the distance between the legs, and how long they are. */
  stride: Point
  shadow: number
}

function fourLegged({ head, headSize, colour, paws, trunk, tail, stride: [reach, height], shadow }: Beast): Skeleton {
  // The leg hangs from its joint at (0, 0) and the paw's sole lies 0.6 below height. A longer leg
  // therefore needs its joint raised by as much, which legAt does through the same height.
  const leg = (dark: number) =>
    inked(
      lineWidth,
      form(limbLine(`0 0 5.5, 0 ${height - 5} 4.8`), shade(colour, dark), 1.5) +
        form(oval(1.8, height - 3.6, 6.4, 4.2), shade(paws, dark), 1.5),
    )
  const bones = (view: View): Bone[] => {
    const front = view === 'F'
    // From the front the near side lies on the left and the head below the rump; from behind both turn round. Forward is always to the right.
    const legAt = (side: number, end: number): Point =>
      front
        ? [end * reach * 0.75 - side * reach * 0.42, -height - 2 + (end + side) * 1.8]
        : [end * reach * 0.4 + side * reach * 0.46 - 2, -height - 2 - (end - side * 0.5) * 2.4]
    // These parts ride on the trunk. The legs get no parent, so the hop of the trunk in the walk
    // does not lift them off the ground.
    const part = (name: string, joint: Point, picture: string): Bone => ({ name, parent: 'Trunk', joint, picture })
    // End is 1 for the fore legs and -1 for the hind ones. For the stride [17, 15] seen from the
    // front, ForeNear lands at about (5.6, -13.4) and HindFar at (-5.6, -20.6): the nearer a leg,
    // the lower its joint. The names made here are the ones the walk uses below.
    const legs = (end: number, name: string): Bone[] => [
      { name: `${name}Far`, joint: legAt(-1, end), picture: leg(-0.2) },
      { name: `${name}Near`, joint: legAt(1, end), picture: leg(0) },
    ]
    // Dividing the ink by headSize keeps the outline even: at 0.4 it is drawn 5.5 wide and shrinks
    // back to 2.2.
    const neck: Bone = part(
      'Head',
      front ? [reach * 0.62, -height - 3] : [reach * 0.5, -height - 12],
      place(0, 0, inked(lineWidth / headSize, front ? head.front : head.back), headSize),
    )
    // Both views share one tail drawing; from behind it is turned by 24 degrees about its root.
    const rump = part(
      'Tail',
      front ? [-reach * 1.05, -height - 12] : [-reach * 0.3, -height - 13],
      inked(lineWidth, front ? tail : place(0, 0, tail, 1, 24)),
    )
    // The body's picture hangs on Chest, while Trunk carries no picture of its own. Breathing can
    // so swell the body without stretching the head and the tail.
    const chest = part('Chest', [0, -height - 6], inked(lineWidth, trunk[view]))
    const start: Bone[] = [
      { name: 'Shadow', joint: [0, -2], picture: groundShadow(shadow) },
      { name: 'Trunk', joint: [0, 0] },
    ]
    // From far to near. Seen from the front, tail and hind legs come first and the head last; from
    // behind the fore legs and head go first and the tail covers the rest.
    return front
      ? [...start, rump, ...legs(-1, 'Hind'), chest, ...legs(1, 'Fore'), neck]
      : [...start, ...legs(1, 'Fore'), neck, ...legs(-1, 'Hind'), chest, rump]
  }
  // A trot: each fore leg moves with the hind leg of the other side, and the second pair carries
  // the flag that sets it against the first. Putting the flag on both near legs would make the
  // animal pace instead.
  return twoViews(bones, { idie: 1800, walk: 680 }, (view) => ({
    idie: { Chest: breath(0.02), Head: swing(3), Tail: swing(14) },
    walk: {
      Trunk: hops(2),
      Head: swing(3),
      Tail: swing(18),
      ForeNear: step(view, 24),
      HindFar: step(view, 24),
      ForeFar: step(view, 24, true),
      HindNear: step(view, 24, true),
    },
  }))
}

const [hide, plates, uniform, ivory] = ['#3fc9b0', '#ff9a3c', '#3f74d6', '#fff1d6']

/** A little dinosaur in a policeman's cap, with spikes down the back of its head. */
export const patrolHead = (): Head => {
  const spikes = form('M-40 -76L-72 -70L-46 -52L-72 -38L-44 -26L-60 -4L-26 -8Z', plates, 2)
  const skull = form(curve('0 -90, 34 -82, 46 -52, 68 -42, 74 -18, 58 0, 10 4, -32 -6, -48 -42, -36 -81'), hide, 6)
  const nape = form(curve('0 -90, 36 -80, 47 -44, 36 -8, 0 2, -36 -8, -47 -44, -36 -81'), hide, 6)
  // The second spike begins at y = -36, just where the first one ends, so the two form an unbroken
  // row.
  const ridge = [-48, -22].map((y) => form(`M-2 ${y - 14}L-26 ${y + 8}L4 ${y + 12}Z`, plates, 2)).join('')
  const dome = form(curve('-42 -70!, -52 -96, -20 -112, 28 -110, 54 -92, 42 -68!, 0 -74'), uniform, 6)
  const badge = form(oval(12, -92, 12), '#ffd34f', 2) + place(12, -91, footprint('#a5602c'), 0.8)
  const visor = form(curve('-26 -72, 10 -78, 46 -72, 64 -58!, 20 -62, -26 -62'), shade(uniform, -0.4), 2)
  const nostrils = ellipse(50, -31, 2.6, 3.6, '#3a2a1c', flat) + ellipse(63, -32, 2.4, 3.4, '#3a2a1c', flat)
  const teeth = path('M20 -14l6 11l6 -10ZM44 -13l5 10l6 -11Z', { fill: '#ffffff', 'stroke-width': 2.4 })
  const smile = line('M-6 -24q28 18 76 7', { 'stroke-width': 3.8 })
  // The cap goes over the skull and the eyes, then the visor over the cap's lower edge, and the
  // badge over both. The spikes come first so that the skull hides their roots.
  return {
    front: spikes + skull + eyes(-48) + nostrils + teeth + smile + dome + visor + badge,
    back: nape + ridge + dome + line('M-44 -74Q0 -80 44 -72', { 'stroke-width': 7, stroke: shade(uniform, -0.35) }),
  }
}

const swirl = (x: number, y: number, size = 1) =>
  place(x, y, line('M-7 3a8 8 0 1 1 9 6q-6 0 -5 -5', { stroke: '#c9780f', 'stroke-width': 3.4 }), size)

const yearHead = (): Head => {
  const [red, gold] = ['#ef4238', '#ffc53d']
  const mane = form(curls(0, -48, 58, 54, 11), gold, 6)
  const horn = form(
    curve('-9 -92, 4 -134!, 18 -92, 4 -88'),
    '#fff1c9',
    3,
    line('M-14 -102q16 8 32 -2M-10 -114q14 6 26 -2', { stroke: '#e0a63d', 'stroke-width': 3.5 }),
  )
  const ball = (x: number, r: number) =>
    circle(x, -56, r, '#ffffff') + circle(x + 3, -54, r * 0.62, '#33231a', flat) + circle(x + 5.5, -59, r * 0.24, '#ffffff', flat)
  // Side is 1 or -1 and mirrors the brow around x, so the pair slants in opposite directions from
  // a single outline.
  const brow = (x: number, side: number) =>
    form(curve(`${x - side * 13} -76, ${x} -88, ${x + side * 16} -80, ${x + side * 20} -66!, ${x + side * 6} -72`), '#2fae6b', 2)
  const mouth = form(
    'M-20 -24Q12 -14 42 -25Q42 8 12 9Q-18 8 -20 -24Z',
    '#8c1f22',
    0,
    ellipse(14, 6, 18, 10, '#ff8a8a', flat) + path('M-13 -24l5 12l6 -10ZM26 -22l6 11l5 -13Z', { fill: '#ffffff', ...flat }),
  )
  const face =
    form(oval(6, -44, 46, 43), red, 5) +
    ball(-12, 14) +
    ball(33, 12) +
    brow(-13, -1) +
    brow(34, 1) +
    mouth +
    form(curve('12 -42, 24 -36, 26 -27, 12 -24, -3 -27, 0 -36'), gold, 2)
  // The horn is drawn before the mane, which covers its foot. In front the face comes after the
  // swirls and hides their inner parts; from behind larger swirls fill the place where it would
  // be.
  return {
    front: horn + mane + swirl(-50, -64) + swirl(-48, -18) + swirl(-26, -92) + face,
    back: horn + mane + swirl(-24, -70, 1.5) + swirl(20, -66, 1.5) + swirl(-4, -30, 1.5) + swirl(38, -28) + swirl(-44, -30),
  }
}

const patrolTrunk = {
  F: form(limbLine('-13 -4 11, 9 2 12'), hide, 3, path('M-10 -30H7V30H-10Z', { fill: uniform })),
  B: form(limbLine('-3 0 14, 6 -9 12.5'), hide, 3, path('M-16 -13Q2 -12 10 8L40 0L20 -40Z', { fill: uniform })),
}
const patrolTail =
  form('M3 -1L-2 -12L-8 -1ZM-8 -1L-14 -12L-17 -3Z', plates, 0) + form(curve('6 -3, -8 -2, -18 -5, -27 -13!, -23 3, -9 13, 6 13'), hide, 2)
/**
 * Three columns of two arcs, each 10 wide, reach from x = -19 to 19 and so fit both the front
 * trunk, 24 in half width, and the back one with 21.
 */
const scales = [-14, 0, 14]
  .flatMap((x) => [-14, 0].map((y) => line(`M${x - 5} ${y}q5 6 10 0`, { stroke: '#ffc53d', 'stroke-width': 2.4 })))
  .join('')

export const beasts = {
  patrol: fourLegged({
    head: patrolHead(),
    headSize: 0.4,
    colour: hide,
    paws: ivory,
    trunk: patrolTrunk,
    tail: patrolTail,
    stride: [17, 15],
    shadow: 21,
  }),
  newYear: fourLegged({
    head: yearHead(),
    headSize: 0.46,
    colour: '#ef4238',
    paws: '#ffc53d',
    trunk: { F: form(oval(0, -4, 24, 20), '#ef4238', 4, scales), B: form(oval(0, -2, 21, 19), '#ef4238', 4, scales) },
    tail: form(curve('4 3, -6 3, -16 -3, -18 -13, -13 -19!, -15 -28, -7 -35!, -5 -27, 2 -22, 5 -12'), '#ffc53d', 3) + swirl(-7, -11, 0.55),
    stride: [17, 13],
    shadow: 24,
  }),
}

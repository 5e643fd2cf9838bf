/*
 * Puts together the skeleton of a small crying hatchling, seen from the front and from behind, and
 * one still picture of it smiling. The parts of the head are drawn at a large scale as constants,
 * and bones shrinks them and hangs them with the limbs on named joints for one view. Below that,
 * twoViews is handed this function and the motions, which find their bones by name, so a name
 * changed in one place has to change in the other.
 */
import type { Bone, Skeleton } from '../creature'
import { circle, ellipse, groundShadow, type Point, place, shade } from '../svg'
import { curve, dots, flat, form, gleam, inked, limbLine, line, oval } from './draw'
import { eyes, smile } from './face'
import { breath, hops, step, swing, twoViews, type View } from './figure'

const [skin, belly, plates] = ['#6fd0b0', '#fff3c9', '#ff9d5c']
const lineWidth = 2.2

const shell = form(
  curve('-36 -70, -32 -96, 0 -112, 32 -96, 38 -70!, 26 -62!, 14 -74!, 0 -62!, -14 -74!, -26 -62!'),
  '#fffaf0',
  5,
  dots('-16 -92 6, 10 -98 5, 20 -82 6.5', '#8fd3f0'),
)
const spots = dots('-36 -52 6, -42 -36 4.5, 40 -58 5', shade(skin, -0.22), 0.8)
const skull = form(curve('0 -90, 34 -82, 48 -56, 56 -32, 44 -8, 10 2, -34 -6, -50 -40, -37 -80'), skin, 6, spots)

/**
 * The blue line starts at the eye's left edge and is twice rx wide, so the water along the lower
 * lid fits an eye of any width.
 */
const wetEye = (x: number, rx: number) =>
  ellipse(x, -42, rx, 13, '#33231a', flat) +
  circle(x + 3, -48, 4.4, '#ffffff', flat) +
  circle(x - 3, -36, 2.6, '#ffffff', flat) +
  line(`M${x - rx} -32q${rx} 7 ${rx * 2} 0`, { stroke: '#9fe4ff', 'stroke-width': 4 })
const face =
  form(curve('18 -32, 42 -34, 56 -24, 48 -6, 20 2, -4 -6, -4 -22'), belly, 3) +
  wetEye(-10, 9.5) +
  wetEye(32, 8.5) +
  line('M-24 -62l16 -6M42 -62l-14 -7', { 'stroke-width': 4.6 }) +
  line('M12 -9q4 -6 9 -1q5 5 10 -2', { 'stroke-width': 3.6 }) +
  circle(22, -24, 1.8, '#3a2a1c', flat) +
  circle(36, -25, 1.8, '#3a2a1c', flat) +
  ellipse(-27, -22, 8, 5, '#ff9a94', { ...flat, opacity: 0.85 })
const tear = inked(
  1.2,
  form('M0 -4.500Q4 0.500 2.800 2.600A3.200 3.200 0 0 1 -2.800 2.600Q-4 0.500 0 -4.500Z', '#7fd6ff', 0.8) + gleam(-1, 1, 0.8),
)

const plate = (x: number, y: number, size: number) =>
  form(
    curve(`${x - 5 * size} ${y + 3 * size}, ${x} ${y - 7 * size}!, ${x + 5 * size} ${y + 3 * size}, ${x} ${y + 5 * size}`),
    plates,
    size * 1.5,
  )

/** The same child on a better day, for pictures of hatching. */
export const hatchling = skull + form(curve('18 -32, 42 -34, 56 -24, 48 -6, 20 2, -4 -6, -4 -22'), belly, 3) + eyes(-44) + smile() + shell

/** A hatchling that has lost its way: half of its egg still on its head, tears on its cheeks. */
const bones = (view: View): Bone[] => {
  const front = view === 'F'
  // Near and far limbs change sides with the view: LegNear stands at x = -5 from the front and at
  // 5 from behind.
  const side = front ? -1 : 1
  const ink = (content: string) => inked(lineWidth, content)
  // A limb hangs down from its joint at (0, 0), so that turning the bone swings it from the hip or
  // shoulder. Far limbs are given a negative dark to set them back.
  const limb = (length: number, radius: number, dark: number, foot = '') =>
    ink(form(limbLine(`0 0 ${radius}, 0 ${length} ${radius * 0.85}`), shade(skin, dark), 1.5) + foot)
  const foot = (dark: number) =>
    form(oval(3, 10, 7.6, 4.4), shade(skin, dark), 1.5) +
    [-1, 3.5, 8].map((x) => ellipse(x, 12.4, 1.9, 1.6, '#fff3d6', { 'stroke-width': 1 })).join('')
  // The ink is divided by the scale that follows: 2.2 / 0.43 is about 5.1, and shrinking brings it
  // back to 2.2, as thick as on the body. Both uses of 0.43 must change together. The shell comes
  // last to sit over the skull.
  const head: Bone = {
    name: 'Head',
    parent: 'Trunk',
    joint: [2, -29],
    picture: place(0, 0, inked(lineWidth / 0.43, skull + (front ? face : plate(4, -44, 2.1) + plate(0, -18, 2.4)) + shell), 0.43),
  }
  const tail: Bone = {
    name: 'Tail',
    parent: 'Trunk',
    joint: [front ? -9 : -5, -16],
    picture: ink(form(limbLine('3 0 8, -9 4 5.5, -20 -1 1.5'), skin, 2) + (front ? '' : plate(-6, -3, 0.9) + plate(-14, -1, 0.7))),
  }
  const chest: Bone = {
    name: 'Chest',
    parent: 'Trunk',
    joint: [0, -20],
    picture: ink(
      form(curve('-8 -13, 8 -13, 15 2, 11 11, 0 14, -11 11, -15 2'), skin, 3, front ? ellipse(5, 3, 9, 12, belly, flat) : '') +
        (front ? '' : plate(-1, -4, 1)),
    ),
  }
  // From behind there are no tears. They hang on the trunk and not on the head, so they fall
  // straight while the head turns, and their joints have to be set by hand to match the eyes.
  const tears = front
    ? (
        [
          ['TearNear', [-6, -41]],
          ['TearFar', [19, -40]],
        ] as const
      ).map(([name, joint]): Bone => ({ name, parent: 'Trunk', joint: joint as Point, picture: tear }))
    : []
  // The list runs from back to front. That is why the tail comes before the legs in the front view
  // but after the chest in the back view, and why the tears close the list.
  return [
    { name: 'Shadow', joint: [0, 0], picture: groundShadow(18) },
    { name: 'Trunk', joint: [0, 0] },
    ...(front ? [tail] : []),
    { name: 'LegFar', joint: [-side * 5, -13], picture: limb(6, 5.5, -0.18, foot(-0.18)) },
    { name: 'ArmFar', parent: 'Trunk', joint: [-side * 11, -25], picture: limb(7, 3.4, -0.18) },
    { name: 'LegNear', joint: [side * 5, -12], picture: limb(6, 5.5, 0, foot(0)) },
    chest,
    ...(front ? [] : [tail]),
    { name: 'ArmNear', parent: 'Trunk', joint: [side * 11, -25], picture: limb(7, 3.4, 0) },
    head,
    ...tears,
  ]
}

/**
 * Two keys of size zero hold the tear hidden until from; it then swells, slides down 16 units and
 * shrinks away. The last moving key lies at from + 0.5, so from must stay at 0.5 or below. With
 * 0.42 the keys fall at 0.57, 0.87 and 0.92.
 */
const drop = (from: number) => [
  { at: 0, scaleX: 0, scaleY: 0 },
  { at: from, scaleX: 0, scaleY: 0 },
  { at: from + 0.15, y: 1 },
  { at: from + 0.45, y: 16 },
  { at: from + 0.5, y: 17, scaleX: 0, scaleY: 0 },
  { at: 1, scaleX: 0, scaleY: 0 },
]

/**
 * The two tears start at 0.05 and 0.42, so the second wells up before the first is gone at 0.55.
 * In the walk the arms swing by opposite amounts, and one leg is given the flag that sets it apart
 * from the other.
 */
export const lostBaby: Skeleton = twoViews(bones, { idie: 1800, walk: 820 }, (view) => ({
  idie: {
    Chest: breath(0.04),
    Head: [{ at: 0 }, { at: 0.3, y: 1.5, turn: 3 }, { at: 0.45, y: -0.5, turn: 2 }, { at: 0.6, y: 1.5, turn: 3 }, { at: 1 }],
    Tail: swing(5),
    TearNear: drop(0.05),
    TearFar: drop(0.42),
  },
  walk: {
    Trunk: hops(2),
    Head: swing(4),
    Tail: swing(8),
    LegNear: step(view, 28),
    LegFar: step(view, 28, true),
    ArmNear: swing(-22),
    ArmFar: swing(22),
    TearNear: drop(0.05),
    TearFar: drop(0.42),
  },
}))

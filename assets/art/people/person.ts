import type { Bone, Skeleton } from '../creature'
import { groundShadow, type Point, path, place, shade } from '../svg'
import { curve, flat, form, inked, limbLine, oval } from './draw'
import type { Head } from './face'
import { breath, hops, step, swing, twoViews, type View } from './figure'

const lineWidth = 2.2
const headSize = 0.46

/** What makes one walking person: its colours, its head, and what it wears and carries. */
export interface Person {
  head: Head
  skin: string
  shirt: string
  trousers: string
  shoes: string
  size?: number
  girth?: number
  longSleeves?: boolean
  skirt?: boolean
  /** Painted on the trunk, cut off at its edge. */
  worn?: Record<View, string>
  /** Stands out from the trunk: behind it when seen from the front, before it when seen from behind. */
  pack?: string
  /** Drawn around the near hand, below the arm. */
  held?: string
  /** Floats on a string from the near hand. */
  floating?: (side: number) => string
}

const trunkLine = (girth: number, skirt: boolean) =>
  skirt
    ? curve('-8 -44, 8 -44, 11 -34, 19 -16!, 0 -12, -19 -16!, -11 -34')
    : curve(`${-9 * girth} -44, ${9 * girth} -44, ${13 * girth} -30, ${12 * girth} -17, 0 -14, ${-12 * girth} -17, ${-13 * girth} -30`)

/** People are two heads high; their near side is on the left from the front and on the right from behind. */
export function person({
  head,
  skin,
  shirt,
  trousers,
  shoes,
  size = 1,
  girth = 1,
  longSleeves,
  skirt = false,
  worn,
  pack,
  held,
  floating,
}: Person): Skeleton {
  const pixels = (content: string) => place(0, 0, inked(lineWidth / size, content), size)
  const spot = (x: number, y: number): Point => [x * size, y * size]
  const leg = (colour: string) =>
    pixels(form(limbLine('0 0 5.4, 0 11 4.8'), skirt ? skin : colour, 1.5) + form(oval(2.6, 14.6, 7.4, 4.6), shoes, 1.5))
  const arm = (dark: number, thing = '') => {
    const [sleeve, hand] = [shade(shirt, dark), shade(skin, dark)]
    return pixels(
      thing +
        form(oval(0.5, 15.5, 4.3), hand, 1) +
        form(limbLine('0 2 4, 0 12 3.6'), longSleeves ? sleeve : hand, 1) +
        (longSleeves ? '' : form(limbLine('0 0 4.6, 0 4 5'), sleeve, 1)),
    )
  }
  const bones = (view: View): Bone[] => {
    const side = view === 'F' ? -1 : 1
    const behind = view === 'F'
    const belt = skirt ? '' : path('M-30 -21Q0 -17 30 -21V0H-30Z', { fill: trousers, ...flat })
    const bag = pack ? [{ name: 'Pack', parent: 'Trunk', joint: spot(behind ? -9 : -2, -2), picture: pixels(pack) }] : []
    return [
      { name: 'Shadow', joint: [0, 0], picture: groundShadow(17 * size) },
      ...(floating ? [{ name: 'Floating', joint: spot(side * 15, -28), picture: pixels(floating(side)) }] : []),
      { name: 'LegFar', joint: spot(-side * 3.4, -20), picture: leg(shade(trousers, -0.16)) },
      { name: 'Trunk', joint: [0, 0] },
      ...(behind ? bag : []),
      { name: 'ArmFar', parent: 'Trunk', joint: spot(-side * 11 * girth, -39), picture: arm(-0.14) },
      { name: 'LegNear', joint: spot(side * 3.2, -19), picture: leg(trousers) },
      {
        name: 'Chest',
        parent: 'Trunk',
        joint: [0, 0],
        picture: pixels(form(trunkLine(girth, skirt), shirt, 3, belt + (worn?.[view] ?? ''))),
      },
      ...(behind ? [] : bag),
      { name: 'ArmNear', parent: 'Trunk', joint: spot(side * 12 * girth, -39), picture: arm(0, held) },
      {
        name: 'Head',
        parent: 'Trunk',
        joint: spot(0, -42),
        picture: place(0, 0, inked(lineWidth / headSize / size, behind ? head.front : head.back), headSize * size),
      },
    ]
  }
  const carry = held ? 0.35 : 1
  return twoViews(bones, { idie: 2200, walk: 760 }, (view) => ({
    idie: { Trunk: breath(0.025), Head: swing(2), ArmNear: swing(4 * carry), ArmFar: swing(-4), Floating: swing(3) },
    walk: {
      Trunk: hops(2.4),
      Head: swing(3, view === 'F' ? 2 : -2),
      LegNear: step(view, 32),
      LegFar: step(view, 32, true),
      ArmNear: swing(-30 * carry),
      ArmFar: swing(30),
      Floating: swing(4, -6),
    },
  }))
}

import type { Point } from '../../../svg'
import type { Child, Layout } from '../../model'
import { button, child, pressed, use, white, words } from '../../parts'

/** What all windows about dinosaurs share. */

const upper: Point = [0.5, 0]

/** What the player owns stands on the frame's upper edge, on both sides of the ribbon. */
const purse = (name: string, component: string, x: number) => child(name, use(component), [x, 54], [204, 64], { pin: upper })
export const coins = purse('addCoin', 'AddCoinBtn', -342)
export const gems = purse('addGem', 'AddDiamondBtn', 342)

/** A large button with its name above and, on it, room for a price. */
export const priced = (text = '', size: Point = [200, 92]): Layout =>
  button(size, [
    ...pressed({ skin: 'button', colour: 'green' }),
    child('n2', { skin: 'pill' }, [0, -30], [-36, 36], { pin: [0.5, 1], stretch: [1, 0] }),
    child('title', white(text, 26), [0, 24], [-20, 32], { pin: upper, stretch: [1, 0] }),
  ])

/** A small picture and what it says, from the middle of its left edge. */
export const fact = (
  [picture, text]: readonly [string, string],
  icon: string,
  [x, y]: Point,
  width: number,
  font = 24,
  more: Partial<Child> = {},
): Child[] => [
  child(picture, { icon }, [x + 19, y], [38, 38], more),
  child(text, words('', font, 'brown', 'left'), [x + 46, y], [width - 46, font + 8], { anchor: [0, 0.5], ...more }),
]

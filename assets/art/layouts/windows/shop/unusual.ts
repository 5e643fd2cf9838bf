/*
 * Lays out the window with three offers and the card they share. The card component holds only the
 * ground, the green foot and the gem; dinosaur, name and price are children of the window, placed
 * over it by the same columns. Whoever moves or resizes the card must therefore move these too.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, use, white, words } from '../../parts'

/** Three rare dinosaurs side by side, the greatest in the middle. */

const size: Point = [1100, 600]
const whole = { anchor: corner }
/**
 * Left, right, middle. Offers count from left to right, so `[0, 2, 1][i - 1]` translates them:
 * offer 2 takes column 2, x 550, and offer 3 column 1, x 900. `stage` takes the column index
 * directly.
 */
const columns = [200, 900, 550]
/**
 * The card's meadow covers y 150 to 412 in the window, so the feet stand 20 above its lower edge.
 */
const feet = 392

/** A holder in which a dinosaur stands at a given place, drawn larger. */
const stage = (name: string, column: number, [x, y]: Point) =>
  child(name, { holder: true }, [columns[column] - x * 1.45, feet - y * 1.45], [100, 130], { ...whole, scale: 1.45 })

/**
 * Moved 26 to the right of the column to make room for the gem, whose middle lies 53 to the left
 * of it.
 */
const price = (i: number) => child(`reward_${i}`, white('0', 32), [columns[[0, 2, 1][i - 1]] + 26, 453], [130, 42])
const glint = (name: string, x: number, y: number, side: number) => child(name, icon('glint'), [x, y], [side, side])
const offer = (i: number) => child(`exchangeBtn_${i}`, use('UnusualOfferBtn'), [columns[[0, 2, 1][i - 1]], 299], [330, 402])
/**
 * At y 128 the name fits the strip between the card's top at 98 and the meadow at 150.
 */
const name = (i: number) => child(`dinoTitle${i}`, words('', 29), [columns[[0, 2, 1][i - 1]], 128], [290, 40])

export const unusual: Record<string, Layout> = {
  UnusualDinosaurWin: {
    size,
    children: [
      child('n0', use('WindowFrame'), [0, 38], [size[0], size[1] - 38], whole),
      child('n25', white('珍稀恐龙', 36), [size[0] / 2, 34], [280, 48]),
      ...[1, 2, 3].map(offer),
      child('close', use('CloseBtn'), [size[0] - 26, 64], [68, 74]),
      price(2),
      child('dinoNode', { holder: true }, corner, [10, 10], whole),
      glint('n37', 330, 190, 30),
      price(1),
      glint('n39', 1028, 196, 26),
      price(3),
      child('diamondItem', use('AddDiamondBtn'), [136, 537], [190, 64]),
      stage('loader1', 0, [51, 125]),
      stage('loader2', 2, [30, 100]),
      stage('loader3', 1, [40, 120]),
      child('n45', empty, corner, corner),
      child('n46', words('独一无二的朋友，带它回家吧！', 23, 'brown', 'right'), [1062, 537], [420, 32], { anchor: [1, 0.5] }),
      glint('n47', 424, 176, 40),
      ...[1, 2, 3].map(name),
    ],
  },
  /** The whole card can be tapped; the price stands on its green foot. */
  UnusualOfferBtn: button(
    [330, 402],
    [
      filling('n0', { skin: 'card', chosen: true }, 0, { on: { button: [0, 2] } }),
      filling('n1', { skin: 'card' }, 0, { on: { button: [1, 3] } }),
      child('n2', { skin: 'shopMeadow', colour: 'red' }, [14, 52], [302, 262], whole),
      child('n3', { skin: 'button', colour: 'green' }, [165, 352], [266, 64]),
      child('n4', icon('gem'), [112, 350], [48, 48]),
    ],
  ),
}

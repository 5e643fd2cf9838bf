/*
 * Lays out the moon festival's windows: the exchange of cakes for three prizes, the choice of how
 * many cakes to buy, and a small window with a gem and a button. The three offers share columns
 * and foot, so prize and exchange line up although they are listed apart. Captions and icons that
 * lie on a button are separate children, placed after it at nearly the same point, and have to
 * move along with it.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, pressed, use, white, words } from '../../parts'
import { cross, ground, heading } from '../frame'
import { over } from './frame'

/** Moon cakes are collected and exchanged for coins, diamonds or a dinosaur. */

const columns = [180, 500, 820]
/**
 * The height of the exchange buttons' middles; the cake and the price on them are placed from it
 * too.
 */
const foot = 370
/** Where the game's data let a dinosaur stand in a shop's cell; here it does so too. */
const inShop: Point = [110, 200]

/** One of the three offers: what there is to get stands before the moon. */
const prize = (i: number, picture?: string) => [
  child(`n${10 + i}`, icon('moonStage'), [columns[i], 200], [296, 237]),
  ...(picture ? [child(`n${20 + i}`, icon(picture), [columns[i], 180], [124, 124])] : []),
]
/**
 * The reward, the button and the price count from 1, the cake on the button from n30. For i = 0
 * the button reaches from x = 72 to 288, with the cake at 132 and the price at 210, so both stay
 * on it.
 */
const exchange = (i: number) => [
  child(`reward_${i + 1}`, white('', 31), [columns[i], 289], [260, 42]),
  child(`exchangeBtn_${i + 1}`, use('MonthTest'), [columns[i], foot], [216, 72]),
  over(`n${30 + i}`, icon('moonCake'), [columns[i] - 48, foot - 1], [70, 70]),
  over(`price_${i + 1}`, white('', 32), [columns[i] + 30, foot], [104, 44]),
]

/** A step of the amount; its number lies over it. */
const step = (name: string, text: string, x: number, caption: string) => [
  child(name, use('SingleBtn'), [x, 214], [72, 78]),
  over(caption, white(text, 28), [x, 212], [66, 38]),
]

/**
 * The third prize has no picture, so n22 is left out and dinoNode takes its place. The node is
 * scaled by 1.2 and its corner lies at (820 - 132, 254 - 240) = (688, 14), so that the point
 * inShop falls on (820, 254), in the middle of the third column. It must follow the prizes to
 * stand before the moon. Both buttons at the bottom use one component, whose statusCtl shows the
 * video on page 0 and the gem on page 1. The amount's steps lie 128 and 220 to either side of the
 * middle at 300.
 */
export const moonFestival: Record<string, Layout> = {
  ActivityMidAutumnFestivalWin: {
    size: [1000, 538],
    children: [
      ground(),
      heading('中秋节', 'n1'),
      ...prize(0, 'coin'),
      ...prize(1, 'gem'),
      ...prize(2),
      child('dinoNode', empty, [columns[2] - inShop[0] * 1.2, 254 - inShop[1] * 1.2], corner, { scale: 1.2 }),
      ...[0, 1, 2].flatMap(exchange),
      child('n40', { skin: 'counter' }, [146, 464], [180, 48]),
      child('n41', icon('moonCake'), [68, 462], [72, 72]),
      child('moonCakeValue', white('', 29), [162, 463], [120, 40]),
      child('period', words('', 23), [388, 464], [290, 32]),
      child('freeGetBtn', use('ActivityMidAutumnFestivalBuyBtn'), [650, 464], [204, 72]),
      child('buyBtn', use('ActivityMidAutumnFestivalBuyBtn'), [866, 464], [204, 72]),
      cross(),
    ],
  },
  /** Free for a video, or bought with diamonds. */
  ActivityMidAutumnFestivalBuyBtn: button(
    [204, 72],
    [
      ...pressed({ skin: 'button', colour: 'orange' }),
      child('n2', icon('video'), [40, 33], [50, 50], { on: { statusCtl: 0 } }),
      child('n3', white('免费领取', 27), [128, 33], [124, 40], { on: { statusCtl: 0 } }),
      child('n4', icon('gem'), [40, 33], [48, 48], { on: { statusCtl: 1 } }),
      child('n5', white('购买月饼', 27), [128, 33], [124, 40], { on: { statusCtl: 1 } }),
    ],
    { controllers: ['statusCtl'] },
  ),
  ActivityMidAutumnFestivalPurchaseSelectWin: {
    size: [600, 400],
    children: [
      ground(),
      heading('购买月饼', 'n1'),
      child('n2', icon('moonCake'), [300, 112], [116, 116]),
      child('n3', { skin: 'counter' }, [300, 212], [140, 58]),
      child('value', white('10', 34), [300, 211], [116, 46]),
      ...step('subtractTenBtn', '-10', 80, 'n6'),
      ...step('subtractBtn', '-1', 172, 'n7'),
      ...step('plusBtn', '+1', 428, 'n8'),
      ...step('plusTenBtn', '+10', 520, 'n9'),
      child('buy', use('MonthTest'), [300, 318], [290, 80]),
      over('n4', icon('gem'), [250, 318], [50, 50]),
      over('price', white('X30', 33, 'left'), [284, 318], [130, 46], { anchor: [0, 0.5] }),
      cross(),
    ],
  },
  ActivityMidAutumnFestivalTipsWin: {
    size: [440, 316],
    children: [
      filling('n0', use('NarrowFrame')),
      child('title', white('', 34), [0, -4], [280, 46], { pin: [0.5, 0] }),
      child('n1', icon('gem'), [220, 104], [84, 84]),
      child('context', words('', 28), [220, 172], [370, 40]),
      child('getBtn', use('ActvityRechargeBtn'), [220, 242], [200, 72]),
      cross(),
    ],
  },
}

import { cards as products, trialDays } from '../../../../tables/tables/shops'
import type { Point } from '../../../svg'
import type { Layout } from '../../model'
import { nod } from '../../moves'
import { button, child, empty, icon, pressed, use, white, words } from '../../parts'
import { cross, ground, heading } from '../frame'
import { over, warning } from './frame'

/** The diamond house: bought with a month card, or won by watching nine videos. */

/** Nine panes stand before it, three in a row. */
const [pane, stage]: Point[] = [
  [132, 118],
  [252, 280],
]
const panes = Array.from({ length: 9 }, (_, i) => {
  const at: Point = [stage[0] + ((i % 3) - 1) * pane[0], stage[1] + (Math.floor(i / 3) - 1) * pane[1]]
  return child(`n${i + 1}`, use('lockButton'), at, pane)
})

/** What it gives every day. */
const gift = (i: number, picture: string, text: string, x: number) => [
  child(`n${i}`, icon(picture), [x, 268], [70, 70]),
  child(`n${i + 1}`, words(text, 24), [x, 320], [110, 34]),
]

const trial: Layout = {
  size: [960, 528],
  children: [
    ground(),
    heading('钻石小屋', 'n10'),
    child('loader', empty, stage, [420, 378]),
    ...panes,
    child('n11', words(`看视频，打开九扇小窗，\n免费体验钻石小屋${trialDays}天！`, 29), [708, 128], [430, 92]),
    child('n12', { skin: 'row' }, [708, 274], [420, 168]),
    child('n13', { skin: 'tag' }, [708, 196], [172, 38]),
    child('n14', white('每天送给你', 24), [708, 195], [160, 32]),
    ...gift(15, 'gem', '钻石', 580),
    ...gift(17, 'coin', '金币', 708),
    ...gift(19, 'food', '食物', 836),
    child('constructBtn', use('MonthTest'), [708, 410], [300, 80]),
    over('n25', white('免费领取', 36), [708, 410], [250, 50]),
    over('n26', white('已领取', 36), [708, 410], [250, 50], { hidden: true }),
    child('text', words('', 22), [708, 474], [420, 30]),
    cross(),
  ],
}

/** The three cards that the shop sells, from left to right. */
const cards = [
  { ...products[0], number: '3', picture: 'ticket' },
  { ...products[1], number: '2', picture: 'crown' },
  { ...products[2], number: '', picture: 'diamondCrown' },
]
const column = (i: number) => 414 + i * 220

const monthCard: Layout = {
  size: [1000, 528],
  controllers: ['paymentCtl'],
  transitions: nod('t0', [0, 12], 'arrow'),
  children: [
    ground(),
    heading('月卡', 'n1'),
    child('n2', icon('trialGround'), [164, 211], [268, 242]),
    child('n3', { skin: 'pill' }, [164, 119], [216, 44]),
    child('n4', white('剩余', 26), [94, 118], [60, 36]),
    child('num', { ...white('0', 30), colour: '#b6ff7a' }, [168, 118], [82, 40]),
    child('n5', white('天', 26), [232, 118], [34, 36]),
    child('constructBtn', use('MonthTest'), [164, 432], [236, 74]),
    over('n10', white('建造', 31), [164, 432], [180, 44]),
    over('constucted', white('已建造', 31), [164, 432], [180, 44]),
    ...cards.flatMap(({ number, name, days, price, picture }, i) => [
      child(`n${20 + i}`, { skin: 'card' }, [column(i), 258], [206, 336]),
      child(`n${30 + i}`, words(name, 32), [column(i), 122], [170, 44]),
      child(`n${40 + i}`, { skin: 'beams' }, [column(i), 196], [128, 128]),
      child(`n${50 + i}`, icon(picture), [column(i), 196], [92, 92]),
      child(`n${80 + i}`, words(days > 999 ? '永久有效' : `${days}天`, 24), [column(i), 268], [170, 34]),
      child(`n${60 + i}`, words(price ? `${price}元` : '免费', 34, 'green'), [column(i), 308], [170, 46]),
      child(`getNowBtn${number}`, use('MonthTest'), [column(i), 374], [178, 70]),
      over(`getNow${number}`, white(i ? '立即购买' : '立即领取', 28), [column(i), 374], [150, 40]),
    ]),
    over('contiFee2', white('续费', 28), [column(1), 374], [150, 40]),
    child('n70', words('每天领钻石、金币和食物，恐龙长得更快！', 26), [634, 462], [640, 38]),
    child('arrow', { skin: 'pointer' }, [164, 362], [64, 64], { hidden: true }),
    warning([634, 262]),
    cross('closeBtn'),
  ],
}

export const monthCards: Record<string, Layout> = {
  MonthCard1: monthCard,
  MonthCardExpWin: trial,
  /** One of the nine panes. */
  lockButton: button(pane, [
    ...pressed({ skin: 'pane' }),
    child('n2', icon('video'), [98, 32], [50, 50]),
    child('n3', icon('glint'), [26, 28], [20, 20]),
    child('n4', icon('glint'), [44, 46], [13, 13]),
  ]),
}

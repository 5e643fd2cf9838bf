/*
 * Lays out the window that sells the month cards and the one that gives the diamond house on
 * trial. Names, days, prices and benefits come from the game's tables when the module loads, so
 * the texts follow those tables, while the positions are fixed here. The list of gifts serves both
 * windows. What a card brings is shown on plates, which spread their icons and numbers by the
 * length of the texts; the gifts and benefits are components of their own that the card window
 * takes in by name.
 */
import { MonthCardFuncType as Benefit } from '../../../../../src/model/rules'
import { cardBenefit, cards as products, trialDays } from '../../../../tables/tables/shops'
import type { Point } from '../../../svg'
import { type Child, corner, type Layout } from '../../model'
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
/**
 * The names run from n1 to n9, which is why the heading of the trial window starts at n10.
 */
const panes = Array.from({ length: 9 }, (_, i) => {
  // Column and row run from -1 to 1 around the middle of the stage: i = 0 gives (120, 162), i = 4
  // the middle (252, 280) and i = 8 (384, 398). The steps equal the size of a pane, so the panes
  // touch without gaps and cover 396 by 354 of the loader's 420 by 378.
  const at: Point = [stage[0] + ((i % 3) - 1) * pane[0], stage[1] + (Math.floor(i / 3) - 1) * pane[1]]
  return child(`n${i + 1}`, use('lockButton'), at, pane)
})

/** What it gives every day. */
const gifts = [
  ['gem', Benefit.GET_DIAMOND],
  ['coin', Benefit.GET_GOLD],
  ['food', Benefit.GET_FOOD],
] as const

/**
 * The loader must come before the panes, or its content would lie over them. Each gift takes two
 * names, an icon and a number: n15 and n16 for the first, up to n19 and n20 for the third. They
 * stand at x = 580, 708 and 836, centred on the same line as the button. Both captions of the
 * button share one place, and the second starts hidden.
 */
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
    ...gifts.flatMap(([picture, benefit], i) => [
      child(`n${15 + 2 * i}`, icon(picture), [580 + 128 * i, 264], [70, 70]),
      child(`n${16 + 2 * i}`, words(String(cardBenefit(benefit)), 30, 'green'), [580 + 128 * i, 322], [110, 40]),
    ]),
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
/**
 * The middles of the cards are 456, 734 and 1012. With a width of 252 they leave 26 between them,
 * and the last one ends at 1138, just where the row of benefits ends.
 */
const column = (i: number) => 456 + i * 278

/** One of the plates in a row that tell what the card brings: its name, and numbers that share the room by their length. */
function plate(middle: number, width: number, name: string, gains: readonly (readonly [picture: string, text: string])[]): Child[] {
  // The width set aside for an icon and for one character. The text is not measured, so 13.5 is an
  // estimate that has to suit the size 22 used below.
  const [side, letter] = [30, 13.5]
  // What is left of the plate after all icons and texts. Two texts of four characters take 2 * (30
  // + 54) = 168, so a plate of 192 has 24 to share out. Longer texts can make this negative, and
  // then the entries overlap.
  const room = width - gains.reduce((sum, [, text]) => sum + side + letter * text.length, 0)
  let left = middle - width / 2
  return [
    child(`n${middle}`, { skin: 'row' }, [middle, 50], [width, 100]),
    child(`name${middle}`, words(name, 22), [middle, 26], [width - 16, 30]),
    ...gains.flatMap(([picture, text], i) => {
      // The room is split into equal spaces before, between and after the entries; 24 for two
      // entries gives 8 each. The position carries over from one entry to the next, so they must
      // be handled in order.
      left += room / (gains.length + 1)
      // Kept before the position moves on, since the icon and the text are both placed from the
      // start of their entry. In the example above, on a plate that begins at 0, the entries start
      // at 8 and 100.
      const at = left
      left += side + letter * text.length
      return [
        child(`icon${middle}_${i}`, icon(picture), [at + side / 2, 66], [29, 29]),
        child(`gain${middle}_${i}`, words(text, 22, 'green', 'left'), [at + side + 2, 66], [letter * text.length, 32], {
          anchor: [0, 0.5],
        }),
      ]
    }),
  ]
}
/**
 * The clock takes the first benefit and the coin the second, so the order of the arguments
 * matters. The signs are written here: a benefit of 20 reads -20%.
 */
const cheaper = (at: number, name: string, time: Benefit, cost: Benefit) =>
  plate(at, 192, name, [
    ['clock', `-${cardBenefit(time)}%`],
    ['coin', `-${cardBenefit(cost)}%`],
  ])

/**
 * The names of a card's parts step by tens, n20 to n80, plus its index, so the three cards never
 * share one. Buttons use the number instead: from left to right getNowBtn3, getNowBtn2 and
 * getNowBtn. More than 999 days reads as permanent, while 999 still shows as days; a price of 0
 * reads as free. The renewal caption comes after the cards and lies on the middle button, in the
 * same place as getNow2. The transition finds the arrow by its name.
 */
const monthCard: Layout = {
  size: [1180, 540],
  controllers: ['paymentCtl'],
  transitions: nod('t0', [0, 12], 'arrow'),
  children: [
    ground(),
    heading('月卡', 'n1'),
    child('n2', icon('trialGround'), [176, 184], [268, 242]),
    child('n3', { skin: 'pill' }, [176, 92], [216, 44]),
    child('n4', white('剩余', 26), [106, 91], [60, 36]),
    child('num', { ...white('0', 30), colour: '#b6ff7a' }, [180, 91], [82, 40]),
    child('n5', white('天', 26), [244, 91], [34, 36]),
    child('constructBtn', use('MonthTest'), [176, 350], [236, 74]),
    over('n10', white('建造', 31), [176, 350], [180, 44]),
    over('constucted', white('已建造', 31), [176, 350], [180, 44]),
    ...cards.flatMap(({ number, name, days, price, picture }, i) => [
      child(`n${20 + i}`, { skin: 'card' }, [column(i), 226], [252, 324]),
      child(`n${30 + i}`, words(name, 32), [column(i), 94], [210, 44]),
      child(`n${40 + i}`, { skin: 'beams' }, [column(i), 166], [120, 120]),
      child(`n${50 + i}`, icon(picture), [column(i), 166], [88, 88]),
      child(`n${80 + i}`, words(days > 999 ? '永久有效' : `${days}天`, 24), [column(i), 232], [210, 34]),
      child(`n${60 + i}`, words(price ? `${price}元` : '免费', 34, 'green'), [column(i), 270], [210, 46]),
      child(`getNowBtn${number}`, use('MonthTest'), [column(i), 336], [196, 70]),
      over(`getNow${number}`, white(i ? '立即购买' : '立即领取', 28), [column(i), 336], [160, 40]),
    ]),
    over('contiFee2', white('续费', 28), [column(1), 336], [160, 40]),
    child('gifts', use('MonthCardGifts'), [42, 402], [232, 100], { anchor: corner }),
    child('benefits', use('MonthCardBenefits'), [281, 402], [857, 100], { anchor: corner }),
    child('arrow', { skin: 'pointer' }, [176, 284], [64, 64], { hidden: true }),
    warning([734, 226]),
    cross('closeBtn'),
  ],
}

/**
 * The middle of a plate is part of its children's names, so no two plates in one component may
 * share it. The five benefits span 0 to 192, 199 to 391, 398 to 590, 597 to 723 and 731 to 857,
 * which fills the width exactly; widening one means moving its neighbours. The single plate of
 * gifts has its middle at 116, half of 232, and so fills its component.
 */
export const monthCards: Record<string, Layout> = {
  MonthCard1: monthCard,
  MonthCardExpWin: trial,
  MonthCardGifts: {
    size: [232, 100],
    children: plate(
      116,
      232,
      '每天领取',
      gifts.map(([picture, benefit]) => [picture, String(cardBenefit(benefit))]),
    ),
  },
  /** They hold only where the card takes effect. */
  MonthCardBenefits: {
    size: [857, 100],
    children: [
      ...cheaper(96, '恐龙成长', Benefit.DINO_TIME_REDUCE, Benefit.DINO_COST_REDUCE),
      ...cheaper(295, '恐龙约会', Benefit.DATE_TIME_REDUCE, Benefit.DATE_COST_REDUCE),
      ...cheaper(494, '扩建土地', Benefit.EXPANDLAND_TIME_REDUCE, Benefit.EXPANDLAND_COST_REDUCE),
      ...plate(660, 126, '去好友家收', [['coin', `+${cardBenefit(Benefit.COLLECT_GOLD_ADD)}%`]]),
      ...plate(794, 126, '被好友收走', [['coin', `-${cardBenefit(Benefit.COLLECT_GOLD_REDUCE)}%`]]),
    ],
  },
  /** One of the nine panes. */
  lockButton: button(pane, [
    ...pressed({ skin: 'pane' }),
    child('n2', icon('video'), [98, 32], [50, 50]),
    child('n3', icon('glint'), [26, 28], [20, 20]),
    child('n4', icon('glint'), [44, 46], [13, 13]),
  ]),
}

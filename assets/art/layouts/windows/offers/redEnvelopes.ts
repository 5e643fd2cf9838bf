/*
 * Lays out the red envelope windows as plain data that refers to its parts by component name.
 * `pool` builds both pools, and `statusCtl` switches a pool from its envelope on page 0 to the
 * share and its claim button on page 1. The claim button has a `statusCtl` of its own, whose pages
 * pick the caption. The second table holds layouts made of empty children, which keep the names,
 * sizes and controllers without any drawing.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout, middle } from '../../model'
import { pulse, spin } from '../../moves'
import { button, child, empty, filling, icon, pressed, use, white, words } from '../../parts'
import { cross, ground, heading } from '../frame'
import { offer } from './frame'

/** Two pools of diamonds: one is shared out for videos, the other for a purchase. */

const [width, height]: Point = [424, 400]
/** Where a pool says what its share asks for. */
const condition: Point = [width / 2, 235]

/** A pool: closed it waits to be opened, then it shows the player's share; below, who else was lucky. */
const pool = (open: string, claim: string, ...more: Child[]): Layout => ({
  size: [width, height],
  controllers: ['statusCtl'],
  children: [
    filling('n0', { skin: 'card' }),
    child('title', words('', 25), [150, 40], [200, 36]),
    child('n1', icon('gem'), [272, 40], [40, 40]),
    child('leftGem', words('', 30, 'green', 'left'), [298, 40], [100, 42], { anchor: [0, 0.5] }),
    child('openBtn', use(open), [width / 2, 140], [170, 170], { on: { statusCtl: 0 } }),
    child('n2', { skin: 'beams' }, [114, 142], [150, 150], { on: { statusCtl: 1 } }),
    child('n3', icon('gem'), [114, 142], [92, 92], { on: { statusCtl: 1 } }),
    child('value', words('', 44, 'green'), [298, 104], [190, 60], { on: { statusCtl: 1 } }),
    child('getBtn', use(claim), [298, 174], [200, 70], { on: { statusCtl: 1 } }),
    child('n4', { skin: 'sunk' }, [width / 2, 310], [388, 124]),
    child('none', words('还没有人抢到，快来开一个！', 23), [width / 2, 312], [376, 34]),
    child('list', { list: 'ActivityRedBagPlayerCell', flow: 'down', gap: 0 }, [width / 2, 311], [376, 108]),
    ...more,
  ],
})

/** A red envelope to tap. */
const envelope: Layout = button(
  [170, 170],
  [
    child('n0', { skin: 'beams' }, [85, 85], [170, 170]),
    child('n1', icon('redEnvelope'), [85, 80], [140, 140]),
    child('n2', white('开', 38), [85, 118], [70, 50]),
  ],
  { transitions: pulse('scale', 1.08) },
)

/** Takes the share; each page has its own words, the last is for what has been taken. */
const claim = (captions: readonly string[]): Layout =>
  button(
    [200, 70],
    [
      ...pressed({ skin: 'button', colour: 'green' }),
      ...captions.map((text, i) => child(`n${i + 2}`, white(text, 28), [0, -3], [176, 40], { pin: middle, on: { statusCtl: i } })),
    ],
    { controllers: ['statusCtl'] },
  )

/** Envelopes in the air beside a single pool; two pools cover them. */
const luck = (x: number, side: 1 | 2): Child[] => {
  // The sign mirrors one side into the other. With x 168 the upper envelope stands at 202 and
  // turns by 20; with x 832 it stands at 798 and turns by -20. Since 202 + 798 = 1000, the two
  // sides match across a window 1000 wide, as long as their x values also add up to 1000.
  const lean = side === 1 ? -1 : 1
  // The side number in the names keeps the two groups apart, because both are spread into the
  // children of one window. The beams come first, so that the envelopes lie over them.
  return [
    child(`beams${side}`, { skin: 'beams' }, [x, 230], [204, 204]),
    child(`high${side}`, icon('redEnvelope'), [x - 34 * lean, 148], [84, 84], { turn: -20 * lean }),
    child(`large${side}`, icon('redEnvelope'), [x + 10 * lean, 270], [150, 150], { turn: 12 * lean }),
    child(`gem${side}`, icon('gem'), [x - 46 * lean, 384], [70, 70]),
    child(`coin${side}`, icon('coin'), [x + 34 * lean, 410], [64, 64]),
  ]
}

/**
 * Children are listed from back to front: the flying envelopes come before the pools, which may
 * therefore cover them. The pools are 424 wide and centred on 278 and 722, so they reach from 66
 * to 490 and from 510 to 934, with 20 between them. `tips` and `warning` share one place and take
 * turns through `actCtl`. The video pool shows its condition on page 0 alone, while the other pool
 * keeps `tips` on both pages. Captions follow page order, so a new one in the middle moves the
 * later ones to other pages.
 */
export const redEnvelopes: Record<string, Layout> = {
  ActivityRedBagWin: {
    size: [1000, 528],
    controllers: ['actCtl'],
    children: [
      ground(),
      child('n2', icon('fiveGround'), [500, 274], [906, 452]),
      ...luck(168, 1),
      ...luck(832, 2),
      heading('抢红包', 'n1'),
      child('tips', white('', 25), [500, 70], [600, 36], { on: { actCtl: 0 } }),
      child('warning', white('', 28), [500, 70], [400, 40], { on: { actCtl: 1 } }),
      child('item_normal', use('ActivityRedBagItem_normal'), [278, 290], [width, height]),
      child('item_gem', use('ActivityRedBagItem_diamond'), [722, 290], [width, height]),
      cross(),
    ],
  },
  ActivityRedBagItem_normal: {
    ...pool(
      'ActivityRedBagBtn_1',
      'ActivityRedBagBtn_3',
      child('n5', words('看个视频就能领取', 20), condition, [400, 28], { on: { statusCtl: 0 } }),
    ),
    transitions: spin('t0', 'n2'),
  },
  ActivityRedBagItem_diamond: pool('ActivityRedBagBtn_2', 'ActivityRedBagBtn_4', child('tips', words('', 20), condition, [400, 28])),
  ActivityRedBagBtn_1: envelope,
  ActivityRedBagBtn_2: envelope,
  ActivityRedBagBtn_3: claim(['看视频领取', '已领取']),
  ActivityRedBagBtn_4: claim(['去充值', '领取', '已领取']),
  ActivityRedBagPlayerCell: {
    size: [376, 36],
    children: [
      child('name', words('', 22, 'brown', 'left'), [16, 18], [150, 30], { anchor: [0, 0.5] }),
      child('label', words('', 21), [206, 18], [76, 30]),
      child('n0', icon('gem'), [280, 18], [26, 26]),
      child('value', words('', 23, 'green', 'left'), [300, 18], [70, 30], { anchor: [0, 0.5] }),
    ],
  },
  /** A dinosaur has found an envelope. */
  DinoRedbagWin: {
    size: [480, 400],
    children: [
      ground(),
      heading('恐龙红包', 'n1'),
      child('n2', { skin: 'beams' }, [240, 150], [210, 210]),
      child('n3', icon('redEnvelope'), [240, 150], [160, 160]),
      child('n4', words('恐龙送来祝福：恭喜发财！', 29), [240, 254], [400, 42]),
      child('close', use('DinoRedbagBtn'), [240, 322], [230, 74]),
    ],
  },
  DinoRedbagBtn: offer('green', '谢谢'),
}

/** A second kind of envelopes that no window opens. */
const plain = (size: Point, names: string, controllers: readonly string[] = []): Layout => ({
  size,
  controllers,
  children: names.split(' ').map((name) => child(name, empty, corner, size, { anchor: corner })),
})
/**
 * Takes the children out of a plain layout and puts them into a button of the same size. The cast
 * holds because `plain` fills `children` from its names.
 */
const bare = (names: string) => button([120, 64], plain([120, 64], names).children as Child[])

/**
 * The names are cut at single spaces, so a double space would add a child without a name. Their
 * order becomes the order of the children, and every child is as large as its layout. The list at
 * the end names the controllers; without it there are none.
 */
export const oldEnvelopes: Record<string, Layout> = {
  ActivityNewRedBagWin: plain([900, 520], 'dragArea contentArea background n3 n4 n5 title close back userAgreement info agreement list', [
    'viewCtl',
  ]),
  ActivityNewRedBagInfo: plain(
    [800, 300],
    'n2 n4 withdrawButton record authButton tipsButton avatar redBagCoin money nickname title_need_coin coin_need wx mask illustration',
    ['auth'],
  ),
  ActivityNewRedbagExchangeItem: plain([200, 120], 'n0 n1 n2 tips value_select value_unselect', ['selectCtl', 'newPlayerCtl']),
  ActivityNewRedbagRecordItem: plain([700, 60], 'title status time moeny n4'),
  ActivityNewRedbagIllustration: plain([600, 400], 'n0 n1 content title'),
  ActivityNewRedbagAgreement: plain([600, 400], 'agreement'),
  ActivityNewRedbagTips: plain([300, 80], 'n0 label'),
  RedBagWithdrawButton: bare('n0 n1 n2 n3'),
  RedBagRecordButton: bare('n3 n4'),
  RedbagUserAgreementButton: bare('n3 n4'),
  RedBagTipsButton: bare('n3'),
  CoinThrowWin: plain([500, 400], 'n0 n1 value mul n4 mulValue ad_btn close'),
}

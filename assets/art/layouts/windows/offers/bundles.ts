/*
 * Describes the shop's money windows as plain data: each entry has a size and a list of children
 * with a name, a content, a place and a size. A place means the child's centre unless an anchor
 * says otherwise. Children are listed from back to front, so the ground comes first and the cross
 * last. Controllers choose between states: a child with "on" belongs to one page of the named
 * controller. Texts left empty still fix the place, size, colour and alignment of what is to stand
 * there. Windows take in other entries by name through use.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, pressed, use, white, words } from '../../parts'
import { cross, ground, heading } from '../frame'
import { over, warning } from './frame'

/** What can be bought for money. */

const five: Point = [950, 540]

/**
 * A key here must match the name given to use, as with GiftBoxCom, which fills GiftBox1. The three
 * daily bundles stand at x = 180, 500 and 820; being 296 wide, they leave 24 between them and 32
 * at both ends. In each bundle, page i of bundleCtl shows the i-th gift box, so page 0 has
 * giftbox2. Sale prices are anchored at the right, at 554, and their unit at the left, at 560, so
 * the gap stays 6 for any number of digits. Labels that share a button's place differ by their
 * hidden flag.
 */
export const bundles: Record<string, Layout> = {
  ActivityFirstRechargeWin: {
    size: [640, 476],
    controllers: ['paymentCtl'],
    children: [
      ground(),
      heading('首充礼包', 'n1'),
      child('n2', { skin: 'beams' }, [320, 190], [290, 290]),
      child('n3', icon('giftbox4'), [320, 188], [230, 234]),
      child('n4', words('第一次购买钻石，双倍送给你！', 29), [320, 324], [540, 42]),
      child('rechargeBtn', use('FirstRechargeViewBtn'), [320, 390], [230, 76]),
      warning([320, 230]),
      cross(),
    ],
  },
  GiftBox1: {
    size: [780, 520],
    controllers: ['paymentCtl'],
    children: [filling('n0', use('GiftBoxCom')), warning([390, 240])],
  },
  GiftBoxCom: {
    size: [780, 520],
    children: [
      ground('n1'),
      child('loader', empty, [390, 260], [680, 408]),
      heading('超值礼包', 'n2'),
      child('n3', { skin: 'row' }, [390, 106], [668, 64]),
      child('contents', words('', 28), [390, 104], [630, 40]),
      child('closeBtn', use('CloseBtn'), [756, 26], [68, 74]),
      child('buyNow', use('GiftBoxBuyNowBtn'), [390, 446], [250, 80]),
    ],
  },
  ActivityTimeLimitedBundleWin: {
    size: [700, 420],
    controllers: ['winType'],
    children: [
      ground(),
      heading('限时礼包', 'n1'),
      child('n2', { skin: 'beams' }, [184, 206], [270, 270]),
      child('n3', icon('coin'), [184, 206], [170, 170], { on: { winType: 0 } }),
      child('n4', icon('gem'), [184, 206], [170, 170], { on: { winType: 1 } }),
      child('value', words('', 52, 'green'), [468, 112], [320, 70]),
      child('moneyName', words('', 32), [468, 166], [140, 44]),
      child('price', words('', 26), [392, 222], [170, 36]),
      child('n5', { skin: 'strike' }, [392, 223], [140, 3]),
      child('salePrice', words('', 46, 'green', 'right'), [554, 218], [80, 60], { anchor: [1, 0.5] }),
      child('n6', words('元', 30, 'green', 'left'), [560, 223], [40, 42], { anchor: [0, 0.5] }),
      child('purchase', use('GiftBoxBuyNowBtn'), [468, 300], [250, 80]),
      child('n7', icon('clock'), [126, 360], [40, 40]),
      child('leftTime', words('', 30, 'brown', 'left'), [154, 360], [150, 42], { anchor: [0, 0.5] }),
      cross(),
    ],
  },
  TimeLimitActWin: {
    size: [780, 520],
    controllers: ['paymentCtl'],
    children: [
      ground(),
      child('loader', empty, [390, 260], [680, 408]),
      heading('限时恐龙', 'n1'),
      child('n2', { skin: 'pill' }, [390, 90], [340, 42]),
      child('text1', white('', 26), [390, 89], [320, 36]),
      child('name', white('', 36), [390, 134], [330, 48]),
      child('ani_loader', empty, [390, 392], corner, { scale: 0.46 }),
      child('getBtn', use('MonthTest'), [390, 446], [250, 80]),
      over('getNow', white('立即购买', 33), [390, 446], [200, 46]),
      over('construct', white('放进公园', 33), [390, 446], [200, 46], { hidden: true }),
      over('constructed', white('已拥有', 33), [390, 446], [200, 46], { hidden: true }),
      child('price', white('', 36, 'left'), [528, 442], [130, 48], { anchor: [0, 0.5] }),
      warning([390, 250]),
      cross(),
    ],
  },
  ActivityDailyRechargeBundleWin: {
    size: [1000, 500],
    controllers: ['paymentCtl'],
    children: [
      ground(),
      heading('每日礼包', 'n1'),
      ...[1, 2, 3].map((i) => child(`bundle_${i}`, use('ActivityDailyRechargeBundleItem'), [180 + (i - 1) * 320, 266], [296, 380])),
      warning([500, 250]),
      cross(),
    ],
  },
  ActivityDailyRechargeBundleItem: {
    size: [296, 380],
    controllers: ['bundleCtl'],
    children: [
      filling('n0', { skin: 'card' }),
      child('n1', { skin: 'beams' }, [124, 116], [190, 190]),
      ...['giftbox2', 'giftbox3', 'giftbox4'].map((picture, i) =>
        child(`n${i + 2}`, icon(picture), [124, 112], [150, 152], { on: { bundleCtl: i } }),
      ),
      child('n5', { skin: 'tag' }, [236, 62], [104, 96]),
      child('precent_title_1', white('', 22), [236, 32], [90, 30]),
      child('percent', { ...white('', 27), colour: '#ffe27a' }, [236, 62], [96, 36]),
      child('percent_title_2', white('', 22), [236, 92], [90, 30]),
      child('n6', icon('coin'), [72, 224], [52, 52]),
      child('value', words('', 38, 'green'), [172, 224], [140, 52]),
      child('originalCost', words('', 23), [148, 268], [230, 32]),
      child('n7', { skin: 'strike' }, [148, 269], [140, 3]),
      child('purchaseBtn', use('ActivityDailyRechargeBundleRechargeBtn'), [148, 322], [190, 72]),
    ],
  },
  /** The game moves the words away from a price of two digits. */
  ActivityDailyRechargeBundleRechargeBtn: button(
    [190, 72],
    [
      ...pressed({ skin: 'button', colour: 'green' }),
      child('price', white('', 35, 'right'), [74, 33], [50, 46], { anchor: [1, 0.5] }),
      child('title_price', white('', 27, 'left'), [80, 34], [90, 38], { anchor: [0, 0.5] }),
    ],
  ),
  /** The days' cells stand in a row around y = height - 170, from x = 165 on; 155 lie between them. */
  ActivityFiveRechargeWin: {
    size: five,
    controllers: ['actCtl', 'paymentCtl'],
    children: [
      ground(),
      child('bg', icon('fiveGround'), [five[0] / 2, 276], [906, 452]),
      heading('五日充值', 'n1'),
      child('time', white('', 27), [300, 96], [480, 38], { on: { actCtl: 0 } }),
      child('n2', white('每天充值，天天有礼！', 38), [300, 150], [500, 52], { on: { actCtl: 0 } }),
      child('extraName', white('', 28), [300, 206], [500, 40], { on: { actCtl: 0 } }),
      child('extraItem', use('ActivityFiveRechargeExtraItem'), [650, 162], [200, 200], { on: { actCtl: 0 } }),
      child('recharge', use('ActvityRechargeBtn'), [826, 226], [170, 70], { on: { actCtl: 0 } }),
      child('noActLabel', white('', 34), [five[0] / 2, 286], [600, 48], { on: { actCtl: 1 } }),
      child('closeTip', use('CommonBtn_1'), [five[0] / 2, 386], [190, 68], { on: { actCtl: 1 } }),
      warning([300, 180]),
      cross(),
    ],
  },
  ActivityFiveRechargeItem: {
    size: [140, 196],
    controllers: ['statusCtl'],
    children: [
      filling('bg', { skin: 'card' }),
      child('icon', empty, [70, 88], [76, 76]),
      child('dayLabel', words('', 25), [70, 30], [116, 36]),
      child('amount', words('', 28), [70, 150], [116, 40], { on: { statusCtl: 0 } }),
      child('btn', use('ActivityFiveRechargeItemBtn'), [70, 150], [122, 64], { on: { statusCtl: 1 } }),
      child('flag', icon('check'), [70, 150], [52, 52], { on: { statusCtl: 2 } }),
    ],
  },
  ActivityFiveRechargeExtraItem: {
    size: [200, 200],
    children: [
      filling('n0', { skin: 'beams' }),
      child('icon', empty, corner, corner, { anchor: corner }),
      child('breederAni', empty, corner, corner, { anchor: corner }),
    ],
  },
}

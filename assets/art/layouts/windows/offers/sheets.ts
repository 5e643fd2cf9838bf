/*
 * Fills the offer windows with example texts, pictures and pages. Every entry of `pictures` pairs
 * a component name with a state, and the last step turns these pairs into samples. In a state the
 * key '' means the component itself, and a path with dots leads to a child further down. The
 * helpers build the repeated parts: list rows, reels, bundles and days. All of it is worked out
 * when the module loads, the posed dinosaurs included.
 */
import { pose } from '../../../creature'
import type { Point } from '../../../svg'
import type { State } from '../../draw'
import { dinosaurs, standing, standsIn } from '../../figures'
import type { Samples } from '../../show'

/** The windows as players see them. */

/** Puts changes below the path of a child. */
const under = (path: string, state: State): State =>
  Object.fromEntries(Object.entries(state).map(([name, change]) => [name ? `${path}.${name}` : path, change]))

/**
 * The child names are parameters because the two lists use cells whose texts are named
 * differently. The five values rise by 37: 18, 55, 92, 129, 166.
 */
const winners = (component: { name: string; middle: string; value: string }, verb: string) =>
  (['小雨', '恐龙博...', 'Momo', '阿树', '大山'] as const).map((name, i) => ({
    state: { [component.name]: name, [component.middle]: verb, [component.value]: String(18 + i * 37) } as State,
  }))
const lucky = { items: winners({ name: 'playName', middle: 'midContext', value: 'value' }, '获得了'), scrolled: 44 }
/**
 * The cells are 36 high without a gap and the list is 108 high, so it has room for three of the
 * five. Scrolling by 72 passes two whole cells and ends at the last one.
 */
const grabbers = { items: winners({ name: 'name', middle: 'label', value: 'value' }, '抢到了'), scrolled: 72 }
/**
 * Four neighbouring digits fill one reel, and the wanted digit sits in `cell_2`. Adding 10 before
 * the remainder keeps the step of -1 from going below zero: digit 0 gives 9, 0, 1, 2, and digit 5
 * gives 4, 5, 6, 7.
 */
const reel = (i: number, digit: number) =>
  Object.fromEntries(
    [-1, 0, 1, 2].map((step, cell) => [`number_${i}.cell_${cell + 1}`, { icon: `act_font_luck_cat_${(digit + step + 10) % 10}` }]),
  )
const without = (...names: string[]): State => Object.fromEntries(names.map((name) => [name, false]))
/**
 * Both ends count, so `panes(1, 4)` switches off `n1` to `n4`.
 */
const panes = (first: number, last: number) => without(...Array.from({ length: last - first + 1 }, (_, i) => `n${first + i}`))
const unsupported = '苹果手机暂时不支持充值，\n请更换到安卓手机登陆便可充值.'

/**
 * The index starts at 0 and serves as the page of `bundleCtl`, while the child's name counts from
 * 1. `under` turns the key '' into `bundle_1` itself and `percent` into `bundle_1.percent`. A
 * price of two digits needs more room, so the words after it get a place of their own; for '6' the
 * spread of `false` adds nothing and they stay where the layout has them.
 */
const bundle = (i: number, price: string, value: string, original: string, percent: string) =>
  under(`bundle_${i + 1}`, {
    '': { pages: { bundleCtl: i } },
    precent_title_1: '超值',
    percent_title_2: '奖励',
    percent,
    value,
    originalCost: `原价${original}元`,
    'purchaseBtn.price': price,
    'purchaseBtn.title_price': { text: '元抢购', ...(price.length > 1 && { at: [86, 34] }) },
  })

/**
 * The cards stand 155 apart, from 165 for the first to 785 for the fifth. The label counts from 1
 * although the index starts at 0.
 */
const day = (i: number, status: number, picture: string) => ({
  component: 'ActivityFiveRechargeItem',
  at: [165 + i * 155, 370] as Point,
  state: { '': { pages: { statusCtl: status } }, icon: { icon: picture }, dayLabel: `第${i + 1}天` } as State,
})

/**
 * Several entries may show the same component in different states, so the key has to be the
 * sample's name. Page 1 of `item_gem` matters for its `value`, which the layout shows on that page
 * alone.
 */
const pictures: Record<string, readonly [component: string, state: State]> = {
  trialNew: ['MonthCardExpWin', { loader: { icon: 'trialGround' }, text: '活动时间：1月1日至1月1日' }],
  trial: ['MonthCardExpWin', { loader: { icon: 'trialGround' }, text: '活动时间：12月31日至12月31日', ...panes(1, 4) }],
  trialDone: ['MonthCardExpWin', { loader: { icon: 'trialGround' }, text: '活动时间：1月1日至1月1日', ...panes(1, 9) }],
  monthCard: ['MonthCard1', { num: '9999', arrow: true, ...without('constucted', 'getNow2') }],
  monthCardNew: [
    'MonthCard1',
    { '': { pages: { paymentCtl: 1 } }, 'warningPanel.label': unsupported, ...without('constucted', 'contiFee2') },
  ],
  firstRecharge: ['ActivityFirstRechargeWin', {}],
  giftBox: ['GiftBox1', { 'n0.loader': { icon: 'giftBoxGround3' } }],
  bundle: [
    'ActivityTimeLimitedBundleWin',
    { '': { pages: { winType: 1 } }, value: '12500', moneyName: '钻石', price: '原价:48元', salePrice: '24', leftTime: '1:59:59' },
  ],
  limited: [
    'TimeLimitActWin',
    {
      loader: { icon: 'limitedGround' },
      text1: '12月11日至12月18日',
      ani_loader: { picture: pose(dinosaurs.Chromicorn.adult, 'idie', 0.1) },
    },
  ],
  daily: [
    'ActivityDailyRechargeBundleWin',
    {
      ...bundle(0, '6', '7.2万', '7.2', '120%'),
      ...bundle(1, '12', '15.6万', '15.6', '130%'),
      ...bundle(2, '30', '999.9万', '999.9', '3333%'),
    },
  ],
  fiveDays: [
    'ActivityFiveRechargeWin',
    {
      '': { added: [day(0, 2, 'coin'), day(1, 1, 'gem'), day(2, 0, 'coin'), day(3, 0, 'gem'), day(4, 0, 'gift')] },
      time: '活动时间:9月9日-9月15日',
      'extraItem.icon': { icon: 'chest', size: [170, 170], at: [15, 10] },
    },
  ],
  envelopes: [
    'ActivityRedBagWin',
    {
      tips: '每天12:30、19:30准时开抢！',
      'item_normal.title': '红包池剩余钻石',
      'item_normal.leftGem': '9850',
      'item_normal.list': grabbers,
      item_gem: { pages: { statusCtl: 1 } },
      'item_gem.title': '红包池剩余钻石',
      'item_gem.leftGem': '9850',
      'item_gem.value': '128',
      'item_gem.tips': '充值任意金额即可领取',
      'item_gem.list': grabbers,
    },
  ],
  dinosaurEnvelope: ['DinoRedbagWin', {}],
  luckyCat: [
    'ActivityLuckCatWin',
    {
      '': { pages: { VipCtl: 1 } },
      actTime: '活动时间:10月1日-10月7日',
      tips: '获得钻石100%比花费更多！',
      title_max_get: '本次最高',
      max_get_value: '1000',
      vipTips: '仅限\nVIP',
      'playBtn.title': '招财',
      title_ownGem: '剩余钻石:',
      ownGem: '12.8万',
      title_needGem: '需要钻石:',
      needGem: '500',
      list: lucky,
      ...reel(1, 0),
      ...reel(2, 3),
      ...reel(3, 0),
      ...reel(4, 5),
    },
  ],
  moonFestival: [
    'ActivityMidAutumnFestivalWin',
    {
      period: '活动时间: 9月9日-9月15日',
      moonCakeValue: '128',
      reward_1: '5000',
      reward_2: '50',
      reward_3: '甜蜜翼龙',
      price_1: '10',
      price_2: '30',
      price_3: '100',
      dinoNode: standing('shop', 'Sweetwing', 1, standsIn('shop', 'Sweetwing').feet),
      buyBtn: { pages: { statusCtl: 1 } },
    },
  ],
  moonCakes: ['ActivityMidAutumnFestivalPurchaseSelectWin', { value: '128', price: 'X12.8' }],
  moonTip: ['ActivityMidAutumnFestivalTipsWin', { title: '提示', context: '钻石数量不足！' }],
}

export const sheets: Samples = Object.fromEntries(
  Object.entries(pictures).map(([name, [component, state]]) => [name, { component, state }]),
)

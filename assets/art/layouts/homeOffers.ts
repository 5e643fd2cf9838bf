import type { Colour } from '../ui/skin'
import { corner, type Layout } from './model'
import { pulse } from './moves'
import { button, child, empty, filling, icon, named, use, white } from './parts'

/** The drawer with the offers and events of the day. */

const offer = (picture: string, name: string, colour: Colour = 'orange') => named(picture, name, 92, colour)

/** The game sets how large it is at rest and how large it grows. */
const breathing = (layout: Layout): Layout => ({ ...layout, transitions: pulse('scale', 1.1, ['scale_1', 'scale_2', 'scale_3']) })

/** The list's children in their order, each with its component. */
const offers: Record<string, readonly [component: string, layout: Layout]> = {
  fiveRechargeBtn: ['HomeFiveRechargeBtn', offer('chest', '五日礼')],
  timelimitActivityBtn: ['HomeTimelimitActivityBtn', offer('honour', '限时活动', 'red')],
  firstRechargeBtn: ['HomeFirstRechargeBtn', offer('gift', '首充')],
  OneRechargeBtn: ['HomeOneRechargeBtn', breathing(named('gift', '礼包', 92, 'red', [child('loader', empty, [46, 40], [66, 66])]))],
  freeDiamondBtn: [
    'FreeDiamondBtn',
    breathing(
      named('freeGem', '免费', 92, 'green', [
        child('n4', { skin: 'badge' }, [82, 12], [36, 34]),
        child('freeCount', white('', 21), [82, 11], [34, 26]),
      ]),
    ),
  ],
  monthCardBtn: ['MonthCardBtn', offer('crown', '月卡')],
  monthCardExpBtn: ['HomeMonthCardExpBtn', offer('ticket', '体验')],
  dailyRechargeBundleBtn: ['HomeDailyRechargeBundleBtn', offer('redEnvelope', '每日礼包')],
  dailySignBtn: ['HomeDailySignBtn', offer('calendar', '签到')],
  shareBtn: ['HomePresentsForShareBtn', offer('mail', '邀请')],
  midAutumnFestivalBtn: ['HomeMidAutumnFestivalBtn', offer('moonCake', '中秋节')],
  luckCatBtn: ['HomeLuckCatBtn', offer('luckyCat', '招财猫')],
  unusualBtn: ['UnusualBtn', offer('unicorn', '珍稀恐龙')],
}

export const homeOffers: Record<string, Layout> = {
  /** As wide as its columns: 115 for each and 5 more, or 130 when folded. */
  HomePanel_Activity: {
    size: [130, 400],
    controllers: ['showRedDot'],
    children: [
      filling('n0', { skin: 'tray' }),
      child('buttonPanel', use('HomePanel_Activity_Buttons'), corner, corner, { anchor: corner, stretch: [1, 1] }),
      child('drawerBtn', use('HomeActivityPanelDrawerBtn'), [-2, 330], [48, 104], { anchor: [0, 0.5], pin: [1, 0] }),
      child('n3', { skin: 'badge' }, [38, 282], [26, 26], { pin: [1, 0], on: { showRedDot: 0 } }),
    ],
  },
  /** The list keeps to the right edge, so that its first column shows when the drawer is folded. */
  HomePanel_Activity_Buttons: {
    size: [130, 400],
    clip: 0,
    children: [child('list', use('HomePanel_Activity_Buttons_list'), corner, [235, 400], { anchor: [1, 0], pin: [1, 0] })],
  },
  /** Columns of three from the right: x = width - 65 - 115 * column, y = 73 + 128 * row. */
  HomePanel_Activity_Buttons_list: {
    size: [235, 400],
    children: Object.entries(offers).map(([name, [component]]) => child(name, use(component), [170, 73], [92, 112], { hidden: true })),
  },
  ...Object.fromEntries(Object.values(offers)),
  /** The game turns the arrow over when the drawer is open; as it lies on its side, it then points to the left. */
  HomeActivityPanelDrawerBtn: button(
    [48, 104],
    [filling('n0', { skin: 'handle' }), child('arrow', icon('up'), [21, 48], [36, 36], { turn: 90 })],
    { reach: [22, 0] },
  ),
}

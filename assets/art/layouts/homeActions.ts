/*
 * Builds the layouts for acting on a selected thing and for placing one. Small builders make the
 * buttons that look alike, `actions` collects them by component name, and `row` gives the child
 * name under which the bottom panel holds each of them. Where a button has a price, the controller
 * `freeCtl` decides what its dark field shows: page 1 the currency and the price, page 0 the word
 * for free. A button that uses `price` or `free` therefore has to declare that controller, as
 * those here do.
 */
import type { Point } from '../svg'
import type { Colour } from '../ui/skin'
import { type Child, corner, type Layout } from './model'
import { nod, pulse, slide } from './moves'
import { button, child, filling, icon, named, pressed, use, white } from './parts'

/** The row of what can be done with the selected thing, and what stands around a thing that is being placed. */

const body = { anchor: corner, stretch: corner, size: [136, 134] as Point }
/**
 * Goes first among a button's children, because later ones are drawn over it. Placed by its upper
 * left corner at x 2 and 136 wide, the face leaves 2 free on either side of a 140 wide button.
 */
const face = (colour: Colour) => pressed({ skin: 'button', colour }, { ...body, at: [2, 0] })
/**
 * Centred at 70, half of the 140 wide button. A height of 30 is below 1.9 times the font of 22, so
 * `write` keeps the text on one line and shrinks a long one instead of breaking it.
 */
const heading = (name: string, text: string) => child(name, white(text, 22), [70, 22], [132, 30])

/** A place that opens: its picture over its name. */
const place = (picture: string, name: string): Layout =>
  button(
    [140, 134],
    [...face('orange'), child('n2', icon(picture), [70, 48], [72, 72]), child('n3', white(name, 24), [70, 102], [132, 32])],
  )

/** The dark field below with the number that counts. */
const sum = (picture: string, ...children: Child[]) => [
  child('n3', { skin: 'pill' }, [70, 100], [120, 40]),
  child('n4', icon(picture), [32, 100], [34, 34], picture === 'video' ? {} : { on: { freeCtl: 1 } }),
  ...children,
]
/**
 * Shows on the same page as the currency icon that `sum` adds, so the two come and go together.
 * This one object sits in several buttons, so an edit here reaches them all, and code that wants a
 * variant has to copy it.
 */
const price = child('price', white('0', 26), [82, 99], [84, 34], { on: { freeCtl: 1 } })
/**
 * Centred in the field at 70 instead of 82, since no currency icon stands beside it on page 0. The
 * colour has to follow the spread, or the white from `white` would win.
 */
const free = child('n5', { ...white('免费', 26), colour: '#b6ff7a' }, [70, 99], [100, 34], { on: { freeCtl: 0 } })

/** A step that costs coins, time and keepers. */
const step = (picture: string, name: string): Layout =>
  button(
    [140, 134],
    [
      ...face('green'),
      heading('n6', name),
      child('n2', icon(picture), [32, 57], [44, 44]),
      child('cost_time', white('', 18), [96, 46], [80, 24]),
      child('n7', icon('hammer'), [82, 68], [24, 24]),
      child('need_keepers', white('0', 19), [106, 68], [28, 24]),
      ...sum('coin', price, free),
      child('discountLabel', use('DiscountLabel'), [70, -8], [136, 32], { hidden: true }),
    ],
    { controllers: ['freeCtl'] },
  )

/** What ends a countdown for diamonds; it breathes. */
const finish = (name = '立即完成'): Layout =>
  button(
    [140, 134],
    [
      ...face('green'),
      heading('n6', name),
      child('n2', icon('clock'), [22, 57], [30, 30]),
      child('leftTime', white('', 18), [86, 57], [98, 26]),
      ...sum('gem', price, free),
    ],
    { controllers: ['freeCtl'], transitions: pulse('scaleBtn') },
  )

/**
 * `place` opens something, `step` costs coins and time, and `finish` ends a countdown for gems;
 * buttons that fit none of these are written out. HomeNewFinderNextBtn resembles `finish`, but its
 * time is called `leftTimes`, it has no pulse, and it uses a third page of `freeCtl`: on page 2
 * the price and the free word are both away, and the video icon with `adTimes` takes their place.
 * HomeAccBuildingBtn and HomeCollectCoinBtn have no price, so they bring their own pill and need
 * no controller.
 */
const actions: Record<string, Layout> = {
  HomeEditingBtn: place('move', '编辑'),
  HomeBuildingInfoBtn: place('info', '信息'),
  HomeDinoInfoBtn: place('info', '信息'),
  HomeSpecialDinoBtn: place('egg', '特殊恐龙'),
  HomeDatingBtn: place('breed', '约会'),
  HomeNewFinderBtn: place('tasks', '寻找失物'),
  HomeHatcherBtn: place('hatch', '孵化'),
  HomeWareHouseBtn: place('warehouse', '仓库'),
  HomeExpendInivitBtn: place('friends', '邀请好友'),
  HomeExpendVipBtn: place('crown', '月卡'),
  HomeCollectAllCoinBtn: place('chest', '一键收取'),
  HomeDinosaurKitchenBtn: place('food', '厨房'),
  HomeDinosaurDinnerBtn: place('feed', '餐厅'),
  HomeDinoExploreBtn: place('train', '训练'),
  HomeDinoFightMatchingBtn: place('fight', '对战'),
  HomeDinoLevelUpBtn: place('shield', '升级'),
  HomeBuildNestBtn: step('nest', '筑巢'),
  HomeLayEggBtn: step('egg', '产蛋'),
  HomeHaveBabyBtn: step('hatch', '孵化'),
  HomeExpendBtn: step('land', '扩建'),
  HomeFinishNowBtn: finish(),
  HomeHatchNowBtn: finish('立即孵化'),
  HomeDatingFinishNowBtn: finish('结束约会'),
  HomeExploreFinishNowBtn: finish('结束训练'),
  HomeNewFinderNextBtn: button(
    [140, 134],
    [
      ...face('green'),
      heading('n6', '新任务'),
      child('n2', icon('clock'), [22, 57], [30, 30]),
      child('leftTimes', white('', 18), [86, 57], [98, 26]),
      ...sum('gem', price, free),
      child('n7', icon('video'), [36, 100], [38, 38], { on: { freeCtl: 2 } }),
      child('adTimes', white('', 26), [86, 99], [72, 34], { on: { freeCtl: 2 } }),
    ],
    { controllers: ['freeCtl'] },
  ),
  HomeAccBuildingBtn: button(
    [140, 134],
    [
      ...face('blue'),
      heading('title', '加速'),
      child('n2', icon('video'), [70, 58], [48, 48]),
      child('n3', { skin: 'pill' }, [70, 100], [120, 40]),
      child('leftTimes', white('', 22), [70, 99], [112, 32]),
    ],
  ),
  HomeCollectCoinBtn: button(
    [140, 134],
    [
      ...face('green'),
      heading('n6', '收取金币'),
      child('n2', icon('coin'), [70, 58], [50, 50]),
      child('pill', { skin: 'pill' }, [70, 100], [120, 40]),
      child('collectedCoins', white('', 26), [70, 99], [112, 34]),
    ],
  ),
}

/** The children of the row in their order, each with its component. */
const row: Record<string, string> = {
  buildingInfoBtn: 'HomeBuildingInfoBtn',
  upgrade_buildNestBtn: 'HomeBuildNestBtn',
  collectBtn: 'HomeCollectCoinBtn',
  datingBtn: 'HomeDatingBtn',
  dinoInfoBtn: 'HomeDinoInfoBtn',
  editBtn: 'HomeEditingBtn',
  finishNowBtn: 'HomeFinishNowBtn',
  hatcherBtn: 'HomeHatcherBtn',
  upgrade_hatcherBtn: 'HomeHaveBabyBtn',
  upgrade_layEggBtn: 'HomeLayEggBtn',
  finderBtn: 'HomeNewFinderBtn',
  nextFinderBtn: 'HomeNewFinderNextBtn',
  specialDinoBtn: 'HomeSpecialDinoBtn',
  hatchNowBtn: 'HomeHatchNowBtn',
  expendBtn: 'HomeExpendBtn',
  wareHouseBtn: 'HomeWareHouseBtn',
  expendInvitBtn: 'HomeExpendInivitBtn',
  dateFinishNowBtn: 'HomeDatingFinishNowBtn',
  accBtn: 'HomeAccBuildingBtn',
  quickCollectBtn: 'HomeCollectAllCoinBtn',
  kitchenBtn: 'HomeDinosaurKitchenBtn',
  dinnerBtn: 'HomeDinosaurDinnerBtn',
  expendVipBtn: 'HomeExpendVipBtn',
  dinoExploreBtn: 'HomeDinoExploreBtn',
  fightMatchingBtn: 'HomeDinoFightMatchingBtn',
  dinosaurLevelUpBtn: 'HomeDinoLevelUpBtn',
  exploreFinishNow: 'HomeExploreFinishNowBtn',
}

/**
 * Every child of the bottom row starts hidden at [1259, 75], the first place from the right: 1334
 * - 5 - 70 = 1259. The next place would be 1334 - 10 - 140 - 70 = 1114. In HomePanel_Edit_right
 * the slide of 205 takes a button from x 75 to 280, where its left edge at 238 lies beyond the
 * panel's width of 150; `rotateBtn` has no transition and stays. HomeSellingBtn keeps the first
 * three children of `named` and adds its own label, with the price on a pill that rises above the
 * button's upper edge.
 */
export const homeActions: Record<string, Layout> = {
  ...actions,
  /** The game shows some of them, from the right: x = width - (i + 1) * 5 - i * 140 - 70, y = height / 2. */
  HomePanel_Selected_bottom: {
    size: [1334, 150],
    children: Object.entries(row).map(([name, component]) => child(name, use(component), [1259, 75], [140, 134], { hidden: true })),
  },
  HomeArrowAni: {
    size: [64, 64],
    transitions: nod('move', [0, 16], 'arrow'),
    children: [child('arrow', { skin: 'pointer' }, [32, 32], [64, 64])],
  },
  HomePanel_Edit_bottom: {
    size: [1334, 150],
    children: [
      child('certainBtn', use('HomeCertainBtn'), [1260, 80], [116, 136]),
      child('cancelBtn', use('HomeCancelBtn'), [1116, 84], [100, 120]),
      child('cost', use('HomePlacingCost'), [962, 72], [164, 56], { hidden: true }),
    ],
  },
  /** Selling and storing stand at x 75, or at 280 when they are away. */
  HomePanel_Edit_right: {
    size: [150, 350],
    transitions: { ...slide('sell_out', 'sell_in', [205, 0], ['sellBtn']), ...slide('storge_out', 'storge_in', [205, 0], ['recycleBtn']) },
    children: [
      child('sellBtn', use('HomeSellingBtn'), [75, 90], [84, 104]),
      child('rotateBtn', use('HomeRotateBtn'), [75, 304], [84, 104]),
      child('recycleBtn', use('HomeRecycleBtn'), [75, 197], [84, 104]),
    ],
  },
  /** What confirming will take. */
  HomePlacingCost: {
    size: [164, 56],
    children: [
      filling('n0', { skin: 'pill' }),
      child('icon', icon('coin'), [32, 27], [42, 42]),
      child('price', white('0', 28), [102, 27], [108, 38]),
    ],
  },
  HomeCertainBtn: named('tick', '确定', 116, 'green'),
  HomeCancelBtn: named('cross', '取消', 100, 'red'),
  HomeRotateBtn: named('rotate', '旋转', 84),
  HomeRecycleBtn: named('store', '存入仓库', 84),
  HomeSellingBtn: button(
    [84, 104],
    [
      ...named('sell', '', 84).children.slice(0, 3),
      child('n3', white('出售', 23), [42, 88], [108, 30]),
      child('n4', { skin: 'pill' }, [42, -8], [92, 32]),
      child('price', { ...white('', 23), colour: '#ffe27a' }, [42, -9], [88, 28]),
    ],
  ),
}

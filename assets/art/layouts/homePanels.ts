/*
 * Declares the home screen as plain data: HomeScene places the map and the edge panels, and
 * further entries describe the panels and buttons they name through use. A component is found by
 * its key, so a name in use and its entry have to change together, and joined throws when two
 * areas declare the same key. The panels for editing and for a selection start outside the screen
 * and name in waits the transition that brings them in. The helpers above the record build
 * transitions, whose child names must match children of the component that receives them.
 * Positions count from the pin in the parent to the anchor in the child, which is the child's
 * middle unless told otherwise.
 */
import type { Point } from '../svg'
import { corner, type Layout } from './model'
import { nod, shake, slide, spin } from './moves'
import { button, child, empty, filling, icon, named, round, use, white, words } from './parts'

/** The home screen and the panels on its four edges. */

const whole = { stretch: [1, 1] as Point, anchor: corner }
/**
 * The lower left corner, as a share of width and height, used in two ways. As a pin it makes y
 * count from the parent's lower edge, so values above that edge are negative: socialBtn at [66,
 * -64] has its middle 64 above the bottom, which is 686 on a height of 750, and it keeps that
 * distance on a taller screen. As an anchor it is the child's own corner that lands on the point:
 * container stands at [0, 100] with a height of 57, so it covers 43 to 100 and lies wholly above
 * the 110 where its panel is cut off.
 */
const low: Point = [0, 1]

/** A red number on a button's upper right edge. */
const count = (name: string, x: number) => [
  child('n4', { skin: 'badge' }, [x, 12], [36, 34]),
  child(name, white('0', 21), [x, 11], [34, 26]),
]

/** The drawer swings a little beyond its place; how far it goes depends on its width, so the game sets its stops. */
const buttons = slide('moveOut', 'moveIn', [-420, 0], ['socialBtn', 'serviceBtn', 'union'])
/**
 * Turns sideways distances into one track for the drawer, with y kept at 0. Each distance is an
 * offset from the place at rest and gets a label by its position in the list: stops(0, 20, -200)
 * gives [0, 0], [20, 0] and [-200, 0] as actPanel_1 to actPanel_3. The labels count anew in each
 * transition, so actPanel_3 is the far end on the way out but the overshoot of 20 on the way in.
 * Adding or dropping a stop shifts the labels after it and also needs one duration more or less,
 * since lasts holds the times between the stops.
 */
const stops = (...xs: number[]) => ({
  child: 'actvityBtnPanel',
  place: xs.map((x): Point => [x, 0]),
  labels: xs.map((_, i) => `actPanel_${i + 1}`),
})
/**
 * Both tracks go into the same transition as the buttons, so one call moves the whole left side.
 * The arrays are joined by hand because spreading a second record with the keys moveOut and moveIn
 * would replace the buttons' moves instead of adding to them. On the way out the drawer first goes
 * 20 to the right in 80 ms, then to -200 in 200 ms, 280 in all against 220 for the buttons. On the
 * way in the repeated -200 holds it still for 60 ms before it passes its place by 20 and settles.
 * The const assertions keep each ease a literal instead of a plain string.
 */
const drawerMoves = {
  moveOut: [...buttons.moveOut, { ...stops(0, 20, -200), lasts: [80, 200], ease: 'both' as const }],
  moveIn: [...buttons.moveIn, { ...stops(-200, -200, 20, 0), lasts: [60, 220, 100], ease: 'out' as const }],
}

/** While something is edited: the answers come from below, the tools from the right. */
const [below, beside] = [slide('out', 'in', [0, 180], ['editPanel_bottom']), slide('out', 'in', [170, 0], ['editPanel_right'])]

/**
 * Each way out has to clear the whole panel with what hangs over its edge. HomePanel_right is 720
 * wide and moves 740; HomePanel_top is only 110 high but moves 330, because the time below
 * piggyBankBtn reaches down to 238 - 52 + 127 = 313. Where a button is spread from named or round
 * and then given children again, the later list replaces the first, so the original children are
 * repeated in it; ServiceBtn puts its light before them to keep the beams behind the picture. An
 * entry in on ties a child to one page of a controller, which the same component must declare.
 */
export const homePanels: Record<string, Layout> = {
  HomeScene: {
    size: [1334, 750],
    transitions: {
      ...slide('selectedPanel_out', 'selectedPanel_in', [0, 180], ['selectedPanel']),
      editingPanel_out: [...below.out, ...beside.out],
      editingPanel_in: [...below.in, ...beside.in],
    },
    children: [
      child('map', empty, corner, corner, whole),
      child('Tips', empty, corner, corner, whole),
      child('panel_right', use('HomePanel_right'), [0, -196], [720, 216], { anchor: [1, 1], pin: [1, 1] }),
      child('panel_bottom', use('HomePanel_bottom'), [0, -150], [1334, 150], { anchor: corner, pin: low }),
      child('panel_top', use('HomePanel_top'), corner, [1334, 110], { anchor: corner }),
      child('panel_left', use('HomePanel_left'), corner, corner, whole),
      child('editPanel_bottom', use('HomePanel_Edit_bottom'), [0, -150], [1334, 150], {
        anchor: corner,
        pin: low,
        waits: 'editingPanel_in',
      }),
      child('editPanel_right', use('HomePanel_Edit_right'), [0, -150], [150, 350], {
        anchor: [1, 1],
        pin: [1, 1],
        waits: 'editingPanel_in',
      }),
      child('selectedPanel', use('HomePanel_Selected_bottom'), [0, -150], [1334, 150], {
        anchor: corner,
        pin: low,
        waits: 'selectedPanel_in',
      }),
      child('miniGamePanel', use('HomeMiniGamePanel'), corner, corner, { ...whole, hidden: true }),
      child('visitPanel', use('HomeVisitPanel'), corner, corner, { ...whole, hidden: true }),
      child('keeperInfoClose', use('HomeKeeperInfoCloseBtn'), corner, corner, { ...whole, hidden: true }),
      child('gameloader', empty, [1180, 300], [96, 96], { hidden: true }),
      child('broadcastPanel', use('HomePanel_Broadcast'), [715, 104], [450, 40], { hidden: true }),
      child('testInfo', use('TestInfo'), [667, 150], [300, 30], { hidden: true }),
    ],
  },
  /** Coins fly to (600, 20), diamonds to (900, 20), stars to (130, 20) and savings to (180, 230). */
  HomePanel_top: {
    size: [1334, 110],
    transitions: slide('moveOut', 'moveIn', [0, -330]),
    children: [
      child('setting', use('SettingBtn'), [1286, 46], [72, 78]),
      child('addCoin', use('AddCoinOnmainBtn'), [672, 42], [204, 64]),
      child('addDiamond', use('AddDiamondOnmainBtn'), [972, 42], [204, 64]),
      child('wxAwardPanel', use('HomeWxAwardPanel'), [1178, 148], [96, 96], { hidden: true }),
      child('timeBundleBtn', use('HomeTimeLimitedBundleBtn'), [1070, 156], [84, 104], { hidden: true }),
      child('announcementBtn', use('HomeAnnouncementBtn'), [1198, 46], [72, 78]),
      child('redBagBtn', use('HomeNewRedBagBtn'), [1110, 46], [72, 78], { hidden: true }),
      child('piggyBankBtn', use('HomePiggyBankBtn'), [201, 238], [84, 104], { hidden: true }),
      child('playerHead', use('PlayerHeadImageComponent'), [10, 4], [470, 100], { anchor: corner }),
    ],
  },
  /** The drawer stands 75 from the left on screens with a notch. */
  HomePanel_left: {
    size: [1334, 750],
    transitions: drawerMoves,
    children: [
      child('socialBtn', use('HomeSocialBtn'), [66, -64], [92, 112], { pin: low }),
      child('serviceBtn', use('ServiceBtn'), [310, -220], [84, 104], { pin: low, hidden: true }),
      child('actvityBtnPanel', use('HomePanel_Activity'), [25, 104], [130, 400], { anchor: corner }),
      child('union', use('UnionBtn'), [178, -64], [92, 112], { pin: low }),
    ],
  },
  HomePanel_bottom: {
    size: [1334, 150],
    transitions: slide('moveOut', 'moveIn', [0, 380]),
    children: [
      child('shop', use('ShopBtn'), [1264, 78], [112, 132]),
      child('dinosaur', use('HomeDinoBtn'), [1132, 84], [100, 120]),
      child('chat', use('HomePanel_Chat'), [266, 130], [620, 152], { anchor: low, scale: 0.8 }),
    ],
  },
  /** Level 7 brings the tasks; until then the hint stands in their place. */
  HomePanel_right: {
    size: [720, 216],
    transitions: {
      ...slide('moveOut', 'moveIn', [740, 0]),
      ScaleOut: [{ child: 'tipWin', scale: [0, 1], lasts: [300], ease: 'beyond' }],
      ScaleIn: [{ child: 'tipWin', scale: [1, 0], lasts: [200], ease: 'in' }],
    },
    children: [
      child('task', use('TaskBtn'), [658, 160], [92, 112]),
      child('freeDino', use('FreeDinoBtn'), [658, 46], [92, 112], { hidden: true }),
      child('promptBtn', use('PromptBtn'), [508, 160], [92, 112], { hidden: true }),
      // It ends where the open chat begins.
      child('tipWin', use('PromptTipWin'), [446, 160], [292, 96], { anchor: [1, 0.5], hidden: true }),
    ],
  },
  PlayerHeadImageComponent: {
    size: [470, 100],
    controllers: ['keeperCtl'],
    children: [
      child('headBtn', use('PlayerBtn'), corner, [308, 96], { anchor: corner }),
      child('n1', { skin: 'pill' }, [226, 36], [150, 34]),
      child('xpProcess', use('LevelProcess'), [226, 36], [150, 34]),
      child('n3', icon('experience'), [126, 36], [74, 74]),
      child('keeperInfoBtn', use('HomeKeeperInfoBtn'), [392, 38], [148, 68]),
      child('keepInfoPanel', use('HomeKeeperInfoPanel'), [294, -38], [196, 600], { anchor: corner }),
      child('breederNumber_extra', words('', 24), [394, 26], [53, 28], { on: { keeperCtl: 0 } }),
      child('playerXP', white('0', 21), [230, 35], [130, 28]),
      child('playerLevel', white('1', 23), [126, 40], [50, 32]),
      child('keeperExtraInfo', words('', 18, 'green'), [396, 49], [74, 22], { on: { keeperCtl: 0 } }),
      child('breederNumber', words('', 27), [394, 35], [53, 34], { on: { keeperCtl: 1 } }),
      child('vip', empty, [48, 84], [10, 10]),
    ],
  },
  PlayerBtn: button(
    [308, 96],
    [
      child('n0', { skin: 'plate' }, [44, 4], [264, 66], { anchor: corner }),
      child('n1', { skin: 'frame' }, [48, 46], [92, 96]),
      child('image', empty, [48, 46], [74, 74]),
      ...['vip0', 'vip1', 'vip2'].map((name, i) =>
        child(name, i ? icon(['', 'crown', 'diamondCrown'][i]) : empty, [80, 18], [40, 40], i ? { hidden: true } : {}),
      ),
    ],
    // Below the plate lies the park.
    {
      touch: [
        [0, 0],
        [308, 0],
        [308, 74],
        [96, 74],
        [96, 96],
        [0, 96],
      ],
    },
  ),
  LevelProcess: {
    size: [150, 34],
    children: [
      filling('n0', { skin: 'progress' }),
      child('bar', { skin: 'filling', colour: 'blue' }, [4, 4], [-8, -8], { anchor: corner, stretch: [1, 1] }),
    ],
  },
  HomeKeeperInfoBtn: button(
    [148, 68],
    [
      child('n0', { skin: 'plate' }, [0, 0], [0, -2], { anchor: corner, stretch: [1, 1] }),
      child('n1', icon('hammer'), [26, 32], [40, 40]),
      child('n2', { skin: 'disc', colour: 'green' }, [124, 33], [34, 40]),
      child('n3', icon('down'), [124, 31], [22, 22], { on: { viewStatus: 0 } }),
      child('n4', icon('up'), [124, 30], [22, 22], { on: { viewStatus: 1 } }),
    ],
    { controllers: ['viewStatus'] },
  ),
  /** The rows slide out from below the upper bar; what stands above 110 is cut off. */
  HomeKeeperInfoPanel: {
    size: [196, 600],
    clip: 110,
    children: [
      child('n0', empty, [98, 55], [196, 110]),
      child('container', use('HomeKeeperInfoContainer'), [0, 100], [190, 57], { anchor: low }),
    ],
  },
  HomeKeeperInfoContainer: {
    size: [190, 57],
    children: [filling('n2', { skin: 'glass' }), filling('n0', empty)],
  },
  HomeKeeperInfoItem: {
    size: [178, 48],
    children: [
      filling('n0', { skin: 'row' }),
      child('name', words('', 21, 'brown', 'left'), [64, 22], [108, 28]),
      child('numberLabel', words('', 21, 'green', 'right'), [148, 22], [44, 28]),
    ],
  },
  HomeKeeperInfoCloseBtn: button([1334, 750], [filling('n0', empty)]),
  SettingBtn: round('settings'),
  HomeAnnouncementBtn: {
    ...round('announcement'),
    controllers: ['redDotCtl'],
    children: [...round('announcement').children, child('n3', { skin: 'badge' }, [62, 12], [26, 26], { on: { redDotCtl: 0 } })],
  },
  HomeNewRedBagBtn: round('redEnvelope'),
  HomeSocialBtn: {
    ...named('friends', '好友', 92, 'orange', [child('n4', { skin: 'badge' }, [80, 12], [26, 26], { on: { HasFriendInvite: 1 } })]),
    controllers: ['HasFriendInvite'],
  },
  UnionBtn: named('tribe', '部落', 92),
  ServiceBtn: {
    ...named('mail', '客服', 84),
    transitions: spin('rotation', 'light'),
    children: [child('light', { skin: 'beams' }, [42, 44], [124, 124], { hidden: true }), ...named('mail', '客服', 84).children],
  },
  ShopBtn: named('shop', '商店', 112),
  HomeDinoBtn: named('dinosaurs', '恐龙', 100),
  TaskBtn: named('tasks', '任务', 92, 'orange', count('task_number', 80)),
  FreeDinoBtn: named('hatch', '幼龙放生', 92, 'green'),
  PromptBtn: named('info', '提示', 92),
  PromptTipWin: {
    size: [292, 96],
    transitions: nod('t0', [6, 0]),
    children: [filling('n0', { skin: 'bubbleRight' }), child('n1', words('', 19), [135, 46], [256, 70])],
  },
  HomePiggyBankBtn: {
    ...named('piggyBank', '存钱罐', 84, 'orange', [child('leftTime', white('', 20), [42, 114], [100, 26], { hidden: true })]),
    transitions: shake('rotationAni', 7, 900),
  },
  HomeTimeLimitedBundleBtn: {
    ...named('gift', '', 84, 'red', [
      child('n4', icon('coin'), [64, 56], [38, 38], { on: { typeCtl: 0 } }),
      child('n5', icon('gem'), [64, 56], [38, 38], { on: { typeCtl: 1 } }),
      child('time', white('', 20), [42, 90], [104, 28]),
    ]),
    controllers: ['typeCtl'],
  },
  HomeWxAwardPanel: {
    size: [96, 96],
    controllers: ['statusCtl'],
    transitions: spin('rotateAni', 'n0'),
    children: [
      filling('n0', { skin: 'beams' }, 12),
      child('awardBtn', use('HomeWxAwardBtn'), [48, 48], [80, 86], { on: { statusCtl: 0 } }),
      child('n2', empty, [48, 48], [80, 80]),
      child('randomAwardBtn', use('HomeRandomGemBtn'), [48, 48], [80, 86], { on: { statusCtl: 1 } }),
    ],
  },
  HomeWxAwardBtn: round('gift', 80, 'orange'),
  HomeRandomGemBtn: round('gem', 80, 'orange'),
  TestInfo: { size: [300, 30], children: [child('n0', white('userid={userid=0}', 18), [150, 15], [300, 30])] },
}

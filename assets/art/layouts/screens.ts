/*
 * Builds a catalogue of game moments as plain data: which component is drawn, what is painted
 * behind or in front of it, and which elements are changed from their resting state. Most entries
 * go through inPark, which lays its own changes over the usual display of the home scene, and
 * windows adds centred windows and a darker park on top. Nothing is drawn here; the functions for
 * the ground and the front wait for a stage size, so one entry can be painted at several heights.
 */
import { pose } from '../creature'
import { people } from '../people'
import { busts } from '../people/busts'
import { type Point, place } from '../svg'
import type { Change, State } from './draw'
import { building, choosing, friends, own, placing } from './park'
import { portrait } from './pictures'
import { chat, drawer, edges, hidden, hud, selected, ticker } from './states'

/** Screens as the player sees them: a component, what lies behind it, and what the running game has set. */
export interface Screen {
  /**
   * Has to be a key of the layouts, since the drawing looks components up by this name. The type
   * is only a string, so a misspelt name is not caught here.
   */
  component: string
  /**
   * Gets the size of the whole stage, not of the component, and is painted first, so everything
   * else covers it.
   */
  behind?: (size: Point) => string
  /**
   * Changes by element, with dots leading down to nested ones, as in 'panel_top.playerHead'. Left
   * out, it counts as no changes.
   */
  state?: State
  /** Windows above a darker park, and tips: each around a point. */
  above?: readonly { component: string; at: Point; size?: Point; state: State }[]
  /**
   * The dark layer comes after the component and the front but before the windows above, so those
   * stay bright. The tips leave it out and float over a bright park.
   */
  dim?: true
  /** What the game draws by itself. */
  front?: (size: Point) => string
}

/** A food in its field, as large as its record says. */
const food = (icon: string): Change => ({ icon, at: [12, 12], size: [96, 96] })
/**
 * The outer icon names the element inside a list item; the one made by food names the picture. The
 * feeding screen shows these eight in this order, and the drumstick on its board is the seventh.
 */
const strip = ['apple', 'ham', 'clover', 'shrimp', 'banana', 'cactus', 'drumstick', 'grapes'].map((name) => ({
  state: { icon: food(name) },
}))

/**
 * Must be the same pose, with the same arguments, as the one pictures.ts cuts out of the
 * travelling scene by its exact text. If only one of them changes, the replacement finds nothing
 * and the runner appears twice. On 1334 x 750 he is placed at 667, 562.5.
 */
const runner = ([width, height]: Point) => place(width / 2, height * 0.75, pose(people.runner, 'idie', 0.1))

/**
 * The given state comes last and wins over hud(), but key by key: an entry replaces the whole
 * entry of the same name, it is not merged into it.
 */
const inPark = (state: State, behind = own): Screen => ({ component: 'HomeScene', behind, state: { ...hud(), ...state } })
/**
 * Windows are painted in the order given, so a later one covers an earlier one where they overlap.
 */
const windows = (...above: NonNullable<Screen['above']>): Screen => ({ ...inPark(edges), above, dim: true })

/**
 * Each pair becomes one row of the keepers screen, its count written as 'x 2'.
 */
const keepers: readonly (readonly [name: string, count: number])[] = [
  ['空闲中', 2],
  ['孵化中心', 1],
  ['扩建中', 1],
]
/**
 * Rows are 52 apart with 5 to spare: three keepers give 161, so the container is 161 high and set
 * at 115 + 161 = 276, with rows at 30, 82 and 134. A fourth keeper would make it 213 and move the
 * container to 328.
 */
const keeperList = 52 * keepers.length + 5

/**
 * Keys are also file names and the words accepted on the command line of sheets.ts. That script
 * asks for home, full, drawer, loading and travelling by name, so renaming one of these has to be
 * done there too. Keep buttons and movements free, as its other two sheets are saved under those
 * names.
 */
export const screens: Record<string, Screen> = {
  home: inPark({}),
  /** Every offer and hint at once. */
  full: inPark({
    'panel_top.wxAwardPanel': { shown: true, pages: { statusCtl: 1 } },
    'panel_top.timeBundleBtn': true,
    'panel_top.timeBundleBtn.time': '1:02:05',
    'panel_top.piggyBankBtn.leftTime': { shown: true, text: '5:40:12' },
    'panel_left.serviceBtn': true,
    'panel_right.freeDino': true,
    'panel_right.promptBtn': true,
    'panel_top.playerHead': { pages: { keeperCtl: 0 } },
    'panel_top.playerHead.breederNumber_extra': '3/5',
    'panel_top.playerHead.keeperExtraInfo': '+1 12h',
  }),
  selected: inPark(
    selected({
      editBtn: {},
      collectBtn: { collectedCoins: '1280' },
      dinoInfoBtn: {},
      upgrade_layEggBtn: {
        cost_time: '2时30分',
        need_keepers: '2',
        price: '1.2万',
        discountLabel: { shown: true, pages: { c1: 1 } },
        'discountLabel.goldval': '-20%',
        'discountLabel.timeval': '-15%',
      },
    }),
    choosing,
  ),
  countdown: inPark(
    selected(
      {
        editBtn: {},
        buildingInfoBtn: {},
        finishNowBtn: { leftTime: '1小时20分', price: '27' },
        accBtn: { title: '建造加速', leftTimes: '剩余3次' },
      },
      3,
    ),
    building,
  ),
  free: inPark(selected({ editBtn: {}, dinoInfoBtn: {}, dateFinishNowBtn: { leftTime: '2分钟' } }, -1, 0), choosing),
  editing: inPark(
    {
      ...hidden('panel_bottom', 'panel_left', 'panel_right', 'panel_top.announcementBtn', 'panel_top.piggyBankBtn'),
      ...hidden('panel_top.addCoin.addIcon', 'panel_top.addDiamond.addIcon'),
      editPanel_bottom: true,
      editPanel_right: true,
      'editPanel_right.sellBtn.price': '2400',
    },
    placing,
  ),
  visit: inPark(
    {
      ...edges,
      visitPanel: true,
      'visitPanel.imagePanel.headImage': { picture: portrait(busts.scientist, 84) },
      'visitPanel.levelPanel.level': '等级 26',
      'visitPanel.nickNamePanel.nickName': '恐龙博士',
    },
    friends,
  ),
  keepers: inPark({
    'panel_top.playerHead.keeperInfoBtn': { pages: { viewStatus: 1 } },
    'panel_top.playerHead.keepInfoPanel': true,
    'panel_top.playerHead.keepInfoPanel.container': {
      at: [0, 115 + keeperList],
      size: [190, keeperList],
      added: keepers.map(([name, count], i) => ({
        component: 'HomeKeeperInfoItem',
        at: [95, 30 + 52 * i],
        state: { name, numberLabel: `x ${count}` },
      })),
    },
    'panel_right.promptBtn': true,
    'panel_right.tipWin': true,
    'panel_right.tipWin.n1': '孵化中心建好了，快去孵化你的第一只恐龙宝宝吧！',
  }),
  drawer: inPark(drawer(true, 750)),
  hungry: inPark({
    ...edges,
    miniGamePanel: true,
    'miniGamePanel.board': false,
    'miniGamePanel.content.tips': '恐龙饿啦！快在倒计时结束前找到它想吃的食物吧！',
  }),
  feeding: inPark({
    ...edges,
    miniGamePanel: true,
    'miniGamePanel.board.icon': food('drumstick'),
    'miniGamePanel.board.progress.bar': { size: [104, 26] },
    'miniGamePanel.content': { pages: { statusCtl: 1 } },
    'miniGamePanel.content.list': { items: strip },
  }),
  chatWorld: inPark({ ...chat(true), ...ticker }),
  chatTribe: inPark(chat(true, 1)),
  chatName: inPark({ ...chat(true), 'panel_bottom.chat.addPanel': true, 'panel_bottom.chat.addPanel.btnPanel.nameLabel': '恐龙博士' }),
  dialogs: windows(
    { component: 'WinBase_3', at: [440, 200], size: [320, 240], state: { content: '金币不够啦！' } },
    { component: 'WinBase_3', at: [894, 200], size: [380, 320], state: { title: '', content: '网络连接失败，请重新登录!' } },
    { component: 'WinBase_Glod', at: [440, 560], state: { content: '2000' } },
    { component: 'WinBase_4', at: [894, 570], state: { content: '是否删除好友?' } },
  ),
  windows: windows(
    { component: 'WinBase_6', at: [390, 385], state: { title: '部落说明' } },
    {
      component: 'SettingWin',
      at: [1040, 385],
      state: { musicBtn: { pages: { button: 1 } } },
    },
  ),
  tips: {
    ...inPark({}),
    above: [
      { component: 'HomeErrorTipsWin', at: [667, 325], size: [342, 48], state: { tips: '网络信号差，请稍后重试。' } },
      { component: 'HomeErrorTipsWithImageWin', at: [667, 420], size: [190, 72], state: { context: '+12', icon: { icon: 'moonCake' } } },
    ],
  },
  loading: { component: 'GameLoadingScene', state: { 'bar.bar': { size: [398, 42] }, 'bar.title': '63%' } },
  travelling: { component: 'VisitLoadingScene', front: runner, state: { tips: '关爱野生动物,保护美好家园，就是关爱人类自己!' } },
}

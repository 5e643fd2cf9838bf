/*
 * Lays out the tribe's village as a ground with buildings to press, below fixed panels for chat
 * and navigation. `spotOf` gives both the size of a building's button, in `house`, and its place
 * on the ground, in `stands`, so the two agree only when both get the same building. The notice
 * board and the podium are split instead: `scenery` shows the picture and an empty button on the
 * same spot takes the press.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, from, icon, named, use, white } from '../../parts'
import { spotOf } from './pictures'

/** The tribe's village. It is larger than the screen and follows the finger. */
const village: Point = [1500, 1000]

/**
 * A building as a button with its name on a plank; `lift` is how far the plank's middle lies above
 * the lower edge. The hall is 274 high, so its plank lies at 268 and reaches 16 below the button,
 * while the altar's 74 puts it at 250 - 74 = 176.
 */
const house = (name: Parameters<typeof spotOf>[0], title: string, lift = 6): Layout => {
  const { size } = spotOf(name)
  const picture = icon(`tribe-${name}`)
  // Each character adds 26, the size of the font, so a title of two gets a plank 88 wide and 74
  // for the words.
  const width = 36 + 26 * title.length
  return button(size, [
    filling('n0', picture, 0, { on: { button: [0, 2] } }),
    filling('n1', picture, 5, { on: { button: [1, 3] } }),
    child('n2', { skin: 'tribePlank' }, [size[0] / 2, size[1] - lift], [width, 44]),
    child('n3', white(title, 26), [size[0] / 2, size[1] - lift - 3], [width - 14, 36]),
  ])
}

/**
 * Puts a component into the box of a building on the ground. `UnionBackgroundBtn` is as large as
 * the village by itself and gets the building's size here.
 */
const stands = (name: string, component: string, building: Parameters<typeof spotOf>[0]) => {
  const { at, size } = spotOf(building)
  return from(name, use(component), at, size)
}
/**
 * The bare picture, which takes its icon and its box from the same building.
 */
const scenery = (name: string, building: Parameters<typeof spotOf>[0]) => {
  const { at, size } = spotOf(building)
  return from(name, icon(`tribe-${building}`), at, size)
}

export const scene: Record<string, Layout> = {
  /** The ground is as large as the screen and begins where the altar's sign is clear of the chat. What it holds reaches beyond it; the game keeps that over the whole screen. */
  UnionScene: {
    size: [1334, 750],
    children: [
      child('groundScene', use('UnionScenePanel'), [-83, -800], corner, { anchor: corner, pin: [0, 0.8], stretch: [1, 1] }),
      child('bottomPanel', use('UnionBottomPanel'), [0, -150], [1334, 150], { anchor: corner, pin: [0, 1] }),
      child('chatPanel', use('HomePanel_Chat'), [266, -20], [620, 152], { anchor: [0, 1], pin: [0, 1], scale: 0.8 }),
    ],
  },
  UnionScenePanel: {
    size: [1334, 750],
    children: [
      from('n0', icon('village'), corner, village),
      scenery('background', 'messages'),
      scenery('ground', 'ranks'),
      from('closeChatBtn', use('UnionBackgroundBtn'), corner, village),
      stands('noticeBoard', 'UnionBackgroundBtn', 'messages'),
      stands('podium', 'UnionBackgroundBtn', 'ranks'),
      stands('unionTask', 'UnionTaskButtn', 'tasks'),
      stands('unionShop', 'UnionShopButton', 'shop'),
      stands('unionAltar', 'UnionAltar', 'altar'),
      stands('unionTech', 'UnionTech', 'techs'),
      stands('unionHall', 'HallBtn', 'hall'),
      stands('giftBtn', 'GiftBtn', 'gifts'),
    ],
  },
  UnionBackgroundBtn: button(
    village,
    ['n0', 'n1', 'n2'].map((name) => filling(name, empty)),
  ),
  HallBtn: house('hall', '大厅'),
  GiftBtn: house('gifts', '礼物'),
  UnionTaskButtn: house('tasks', '活动'),
  UnionShopButton: house('shop', '商店'),
  UnionAltar: house('altar', '祭坛', 74),
  UnionTech: house('techs', '科技'),
  UnionBottomPanel: {
    size: [1334, 150],
    children: [
      child('messageBoard', use('MessageBoard'), [194, 84], [92, 112]),
      child('backBtn', use('HomeVisitBackBtn'), [74, 78], [112, 132]),
      child('unionRankBtn', use('UnionRank'), [1264, 78], [112, 132]),
    ],
  },
  MessageBoard: named('tribeBoard', '留言板', 92),
  UnionRank: named('tribeTrophy', '排行榜', 112),
}

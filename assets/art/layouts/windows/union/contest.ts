/*
 * Lays out the tribe's shared activity: a hall with the points, a progress bar with three boxes,
 * and a window that shows the awards. The measures in `bar` place the bar as well as the boxes
 * above it and the steps below it, so these move together. Controllers pick what is seen: the
 * picture of the activity, a closed or open box, and three or two awards.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout } from '../../model'
import { shake } from '../../moves'
import { button, child, empty, filling, from, icon, says, use, white, words } from '../../parts'
import { close, deco, text, windowed } from './parts'

/** What all members collect points for, and what these points bring. */

/** The bar has three equal parts; a box stands at the end of each. */
const bar = { x: 454, y: 334, width: 510 }
/**
 * `i` counts from 0 and gives the end of a part, not its start: 454 + 170 = 624, then 794, and
 * 964, which is the bar's right end.
 */
const goal = (i: number) => bar.x + ((i + 1) * bar.width) / 3
/**
 * Passes the index from 0 on, while the names made from it count from 1: `box1` and `step1` share
 * x 624.
 */
const onGoals = (make: (x: number, i: number) => Child) => [0, 1, 2].map((i) => make(goal(i), i))

/** One picture for each kind of activity. */
const kinds = ['feed', 'hatch', 'train', 'fight', 'coin']

/** An amount below its picture. */
const slot = (i: number, at: Point, page: 0 | 1) => [
  child(`loader${i}`, empty, at, [100, 100], { on: { c1: page } }),
  child(`text${i}`, words('', 30), [at[0], at[1] + 76], [140, 44], { on: { c1: page } }),
]

/**
 * In the award window, page 0 of `c1` shows slots 1 to 3 at x 136, 300 and 464, and page 1 shows
 * slots 4 and 5 at 206 and 394; both groups are centred on 300, half of the width. The order of
 * names in `ActivityCom` matters, since the position gives both page and picture: `n3` comes first
 * and shows `tribeFeast1` on page 0. The filling of the progress bar stretches with its parent
 * less 8, so 510 by 32 leaves 502 by 24.
 */
export const contest: Record<string, Layout> = {
  ActivityHall: windowed(
    [1060, 600],
    '部落活动',
    23,
    [
      deco({ skin: 'tribeField' }, [226, 456], [372, 196]),
      child('n25', use('ActivityCom'), [226, 226], [372, 224]),
      ...kinds.map((kind, i) => deco(icon(kind), [66, 384], [48, 48], { on: { c2: i } })),
      deco({ skin: 'tribeField' }, [594, 138], [270, 76]),
      deco({ skin: 'tribeField' }, [880, 138], [270, 76]),
      deco(icon('tribe'), [496, 138], [52, 52]),
      deco(icon('friends'), [782, 138], [52, 52]),
      text('', '部落积分', [530, 138], 96, 23),
      text('', '我的积分', [816, 138], 96, 23),
      close(),
      text('unionPoint', '', [632, 138], 92, 27, 'green'),
      text('selfPoint', '', [918, 138], 92, 27, 'green'),
      from('progress', use('ActivityProgressBar'), [bar.x, bar.y], [bar.width, 32]),
      ...onGoals((x, i) => child(`box${i + 1}`, use('ActivityBox'), [x, bar.y - 52], [120, 120])),
      child('uniongiftBtn', use('TribeGiftsBtn'), [900, 492], [84, 104]),
      child('unionrankBtn', use('TribeRanksBtn'), [730, 492], [84, 104]),
      from('des', words('', 24, 'brown', 'left'), [56, 404], [340, 130]),
      text('time', '{time1=} 至 {time2=}', [98, 384], 300, 22, 'green'),
      child('previewBtn', use('TribeAwardsBtn'), [560, 492], [84, 104]),
      ...onGoals((x, i) => child(`step${i + 1}`, words('', 25), [x, bar.y + 54], [110, 36])),
    ],
    { controllers: ['c1', 'c2'] },
  ),
  ActivityCom: {
    size: [372, 224],
    controllers: ['c1'],
    children: ['n3', 'n2', 'n1', 'n0', 'n4'].map((name, i) => filling(name, icon(`tribeFeast${i + 1}`), 0, { on: { c1: i } })),
  },
  ActivityProgressBar: {
    size: [bar.width, 32],
    counts: true,
    children: [
      filling('n0', { skin: 'progress' }),
      child('bar', { skin: 'filling', colour: 'orange' }, [4, 4], [-8, -8], { anchor: corner, stretch: [1, 1] }),
      child('title', white('', 22), corner, [160, 30], { pin: [0.5, 0.5] }),
    ],
  },
  ActivityBox: button(
    [120, 120],
    [filling('n0', icon('tribeChest'), 0, { on: { c1: 0 } }), filling('n1', icon('tribeChestOpen'), 0, { on: { c1: 1 } })],
    { controllers: ['c1'], transitions: shake('shake') },
  ),
  UnionActivityAwardWin: windowed(
    [600, 440],
    '奖励',
    3,
    [
      deco({ skin: 'sunk' }, [300, 208], [520, 194]),
      ...[0, 1, 2].flatMap((i) => slot(i + 1, [136 + i * 164, 188], 0)),
      ...[0, 1].flatMap((i) => slot(i + 4, [206 + i * 188, 188], 1)),
      child('recBtn', says('CommonBtn_1', '领取'), [300, 358], [200, 68]),
      close(),
    ],
    { controllers: ['c1'] },
  ),
  /** A window for awards that the game knows by name, but never opens. */
  RecAwardWin: {
    size: [600, 440],
    controllers: ['c1'],
    children: ['n1', 'n0', 'loader4', 'text4', 'loader5', 'text5', 'recBtn', 'closeBtn', 'n14'].map((name) => filling(name, empty)),
  },
}

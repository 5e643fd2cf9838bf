/*
 * Lays out the window with the honour list and the awards, and a second one that tells what each
 * place brings. `c_panel` changes between `RankPanel` and `AwardPanel`, which lie on the same
 * area; both hold `SelfRank` at the same spot, so the own row does not move when the page changes.
 * The small helpers take the middle of a column and place one part in it, which keeps both awards
 * alike. They run while `rank` is being built and so stand above it, whereas `tab` may stand below
 * because a function declaration is hoisted.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout } from '../../model'
import { button, child, empty, filling, from, icon, pictured, round, use, white, words } from '../../parts'
import { close, frame, title } from '../frame'

/** Who has the most honour, and what it brings. */

const pages = (controller: string, make: (page: number) => Omit<Child, 'on'>, count: number) =>
  Array.from({ length: count }, (_, page): Child => ({ ...make(page), on: { [controller]: page } }))

/** The season's award stands on the left, the one for the place on the right. */
const columns = [232, 688]
/**
 * The ground of a column, to be listed before what lies on it. With a width of 444 the cards run
 * from 10 to 454 and from 466 to 910, and they end at 322, 10 above the own row.
 */
const card = (name: string, x: number) => child(name, { skin: 'card' }, [x, 168], [444, 308])
const heading = (name: string, text: string, x: number) => child(name, words(text, 28), [x, 52], [240, 40])
/**
 * Runs from 229 to 299, between the end of the award at 212 and the end of the card at 322.
 */
const claim = (name: string, x: number) => child(name, use('ArenaClaimBtn'), [x, 264], [220, 70])
/**
 * The size repeats that of `AwardCom2`, so the goods inside keep their proportions.
 */
const award = (name: string, x: number) => child(name, use('AwardCom2'), [x, 170], [400, 84])
/**
 * Starts 140 right of the column's middle, clear of the heading, which ends at 120.
 */
const table = (name: string, x: number) => child(name, use('ArenaInfoBtn'), [x + 172, 62], [64, 70])
/** "上季名次" and the place. */
const reached = (name: string, label: string, text: string, x: number) => [
  child(name, words('', 28, 'green', 'left'), [x + 68, 99], [100, 38]),
  child(label, words(text, 22, 'brown', 'right'), [x - 56, 100], [130, 32]),
]

/** One of two goods with its amount. */
const good = (i: number, x: number, at: Point, on?: Child['on']) => [
  child(`sicon${i}`, empty, [x, at[1]], [58, 58], { on }),
  child(`svalue${i}`, words('', 26, 'brown', 'left'), [x + 88, at[1]], [106, 36], { on }),
]

/**
 * In `RankItem` pages 0 to 2 of `cRank` show a medal and page 3 the number, so `place` is needed
 * from the fourth place on. The medals take the names `n6` to `n8`, right before the rim's `n9`.
 * In `ColosseumAwardWin` the map at the end gives the two titles their pages, so they take turns
 * on one spot. The stripes there belong to `ArenaAwardTable` and not to the items: both go down in
 * steps of 51, and nine steps make the 459 of the list, so a new item height or gap needs the same
 * step in the table.
 */
export const rank: Record<string, Layout> = {
  ColosseumRankWin: {
    size: [980, 600],
    controllers: ['c_panel'],
    children: [
      frame('n0'),
      from('n1', { skin: 'sunk' }, [30, 146], [920, 420]),
      from('honorRankPageBtn', use('ArenaRankTab'), [52, 88], [190, 64]),
      from('recAwardPageBtn', use('ArenaAwardTab'), [250, 88], [190, 64]),
      from('rankPanel', use('RankPanel'), [30, 146], [920, 420], { on: { c_panel: 0 } }),
      close('closeBtn'),
      from('awardPanel', use('AwardPanel'), [30, 146], [920, 420], { on: { c_panel: 1 } }),
      title('荣誉榜', 'n7'),
    ],
  },
  ArenaRankTab: tab('排行榜', 'honour'),
  ArenaAwardTab: tab('领奖励', 'gift'),
  RankPanel: {
    size: [920, 420],
    children: [
      filling('n0', empty),
      from('list', { list: 'RankItem', flow: 'down', gap: 4 }, [14, 14], [892, 312]),
      from('selfRank', use('SelfRank'), [8, 332], [904, 82]),
    ],
  },
  RankItem: {
    size: [892, 75],
    controllers: ['cRank', 'ctrVip'],
    children: [
      filling('n0', { skin: 'row' }),
      filling('ground', { skin: 'warmRow' }),
      child('loader', empty, [142, 36], [58, 58]),
      child('name', words('', 26, 'brown', 'left'), [344, 36], [300, 38]),
      child('score', words('', 26, 'brown', 'left'), [626, 36], [130, 38]),
      child('n4', icon('honour'), [530, 35], [48, 48]),
      child('honorBtn', use('ArenaLikeBtn'), [808, 36], [130, 64]),
      ...pages('cRank', (page) => child(`n${6 + page}`, icon(`medal${page + 1}`), [58, 35], [62, 62]), 3),
      child('n9', { skin: 'arenaRim' }, [142, 36], [66, 66]),
      child('n10', icon('crown'), [118, 12], [32, 32], { on: { ctrVip: 1 } }),
      child('n11', icon('diamondCrown'), [118, 12], [32, 32], { on: { ctrVip: 2 } }),
      child('place', words('', 30), [58, 36], [84, 42], { on: { cRank: 3 } }),
    ],
  },
  ArenaLikeBtn: pictured('orange', 'heart', [130, 64], '点赞', 24),
  /** The own row, with words where others are liked. */
  SelfRank: {
    size: [904, 82],
    controllers: ['c1'],
    children: [
      filling('n0', { skin: 'button', colour: 'orange' }),
      from('own', use('RankItem'), [6, 1], [892, 75], { on: { c1: 0 } }),
      filling('n2', empty),
      child('n3', white('还没有上榜，快去挑战吧！', 28), [452, 37], [700, 42], { on: { c1: 1 } }),
      child('rank', words('我的排名', 24), [812, 38], [140, 36], { on: { c1: 0 } }),
      filling('n5', empty),
    ],
  },
  /** `award1`, `recBtn1` and `showDesBtn` belong to the season. */
  AwardPanel: {
    size: [920, 420],
    controllers: ['c1'],
    children: [
      from('selfRank', use('SelfRank'), [8, 332], [904, 82]),
      card('n1', columns[0]),
      card('n2', columns[1]),
      heading('n3', '每日排名奖励', columns[1]),
      claim('recBtn2', columns[1]),
      heading('n5', '每周赛季奖励', columns[0]),
      ...['n6', 'n7'].map((name) => child(name, empty, corner, corner)),
      claim('recBtn1', columns[0]),
      award('award1', columns[0]),
      table('showDesBtn', columns[0]),
      table('showDesBtn2', columns[1]),
      award('award2', columns[1]),
      ...reached('seasonIndex', 'seasonLabel', '上季名次', columns[0]),
      ...reached('rankIndex', 'rankLabel', '昨日名次', columns[1]),
    ],
  },
  ArenaClaimBtn: pictured('green', 'gift', [220, 70], '领取', 30),
  ArenaInfoBtn: round('info', 64),
  /** Page 2 shows the award, the others say why there is none. */
  AwardCom2: {
    size: [400, 84],
    controllers: ['c1'],
    children: [
      ...good(1, 54, [0, 42], { c1: 2 }),
      ...good(2, 238, [0, 42], { c1: 2 }),
      child('n4', words('结算时上榜就有奖励', 26), [200, 42], [380, 40], { on: { c1: 0 } }),
      child('n5', words('现在没有奖励', 26), [200, 42], [380, 40], { on: { c1: 1 } }),
    ],
  },
  /** All nine rows are in view. */
  ColosseumAwardWin: {
    size: [640, 600],
    controllers: ['c1'],
    children: [
      child('n0', use('ArenaAwardTable'), [320, 300], [640, 600]),
      close('closeBtn'),
      title('排名奖励', 'n2'),
      from('list', { list: 'ColosseumAwardItem', flow: 'down', gap: 0 }, [34, 98], [572, 459]),
      title('赛季奖励', 'n4'),
    ].map((one) => (one.name === 'n2' || one.name === 'n4' ? { ...one, on: { c1: one.name === 'n2' ? 0 : 1 } } : one)),
  },
  ArenaAwardTable: {
    size: [640, 600],
    children: [frame('n0'), ...Array.from({ length: 9 }, (_, i) => child(`n${i + 1}`, { skin: 'row' }, [320, 124 + i * 51], [572, 50]))],
  },
  ColosseumAwardItem: {
    size: [572, 51],
    children: [
      child('n0', words('第{value=1}名', 24), [100, 24], [180, 34]),
      ...[1, 2].flatMap((i) => [
        child(`loader${i}`, empty, [70 + i * 174, 24], [42, 42]),
        child(`value${i}`, words('', 24, 'brown', 'left'), [152 + i * 174, 24], [110, 34]),
      ]),
    ],
  },
}

/** A page's tab; it stands on the upper edge of the sunk area. */
function tab(text: string, picture: string): Layout {
  // `controllers` is added after the spread, since the two grounds need `c1` to take turns: page 0
  // the plain one, page 1 the chosen one. Picture and text have no page and come later, so they
  // lie over both. In the window a tab runs from 88 to 152 and so reaches 6 into the sunk area,
  // which starts at 146.
  return {
    ...button(
      [190, 64],
      [
        filling('n0', { skin: 'tab' }, 0, { on: { c1: 0 } }),
        filling('n1', { skin: 'tab', chosen: true }, 0, { on: { c1: 1 } }),
        child('n2', icon(picture), [40, 37], [42, 42]),
        child('title', white(text, 26), [118, 37], [116, 38]),
      ],
    ),
    controllers: ['c1'],
  }
}

/*
 * Describes the task list and the windows shown when a task is done as plain layout data, in the
 * two records `tasks` and `praises`. Layouts refer to each other by name: `TaskWin` names the rows
 * `TaskListItem` and `ArenaTaskListItem`, and both rows are built by `row` around
 * `TaskProgressPrefab`. Renaming a key therefore means changing the strings that name it as well.
 * The two windows of praise share their size, ground and sunken area, and differ in their heading
 * and in how awards are put in.
 */
import type { Point } from '../../../svg'
import { type Child, corner, type Layout, middle } from '../../model'
import { button, child, empty, filling, from, icon, pressed, use, white, words } from '../../parts'
import { close, frame, title } from '../frame'

/** The list of tasks, and the windows that tell what was won. */

const list = (name: string, row: string, page: number) =>
  from(name, { list: row, flow: 'down', gap: 8 }, [134, 116], [824, 420], { on: { viewCtl: page } })
/**
 * `x` counts from the middle of the window, which is 1000 wide: -330 puts the middle of the purse
 * at 170 and 318 at 818.
 */
const purse = (name: string, component: string, x: number) => child(name, use(component), [500 + x, 54], [204, 64])
/**
 * The tabs end at x 36 + 90 = 126, so they overlap the sunken area, which begins at 124, by 2.
 * Their heights differ: the first runs from 100 to 272, the second from 274 to 480.
 */
const tab = (name: string, y: number, height: number) => from(name, use('TaskTabBtn'), [36, y], [90, height])

/** A row with its picture, name and progress; a tap leads to where the task is done. `n1` says so until it is done. */
const row = (award: Child[], last: Child[]): Layout => ({
  size: [824, 112],
  reach: corner,
  children: [
    filling('n17', { skin: 'row' }),
    child('n1', icon('goThere'), [782, 52], [58, 62]),
    child('contentBg', { skin: 'disc', colour: 'cream' }, [62, 53], [88, 94]),
    child('icon', empty, [62, 50], [72, 72]),
    from('progress', use('TaskProgressPrefab'), [124, 57], [376, 38]),
    ...award,
    from('taskTitle', words('', 28, 'brown', 'left'), [126, 12], [380, 38]),
    ...last,
  ],
})

/** A picture and, as wide as its digits, the amount. The picture's wide field keeps two of them apart. */
const award = (size: number, font: number): Layout => ({
  size: [size * 2 + 20, size],
  children: [
    from('icon', icon('skillpoint'), corner, [size * 1.3, size]),
    from('number', white('', font, 'left'), [size * 1.2, 0], [size + 15, size]),
  ],
})

/**
 * `x` is the left edge of the digits, chosen to follow the picture: the star is centred at 674 and
 * 48 wide, so it ends at 698 and its number starts at 702. The coin ends at 558 and its number
 * starts at 561.
 */
const number = (name: string, x: number) => from(name, white('', 29, 'left'), [x, 32], [70, 42])

/**
 * Both lists lie in the same place in `TaskWin`, and `viewCtl` chooses the list together with its
 * title: 0 for daily, 1 for arena. A row of 112 and a gap of 8 take 120, so the 420 high list
 * shows three rows and half of a fourth. In the arena row `node` starts at y 28; awards 48 high
 * are then centred at 52, level with the pictures of a daily row. `award(48, 29)` is 48 * 2 + 20 =
 * 116 wide.
 */
export const tasks: Record<string, Layout> = {
  TaskWin: {
    size: [1000, 590],
    controllers: ['viewCtl'],
    children: [
      frame('dragArea'),
      from('contentArea', { skin: 'sunk' }, [124, 106], [844, 440]),
      child('n9', empty, corner, corner),
      list('list_daily', 'TaskListItem', 0),
      list('list_arena', 'ArenaTaskListItem', 1),
      child('n0', empty, corner, corner),
      close('close'),
      purse('addCoin', 'AddCoinBtn', -330),
      purse('addGem', 'AddDiamondBtn', 318),
      child('share', use('TaskShareBtn'), [80, 515], [84, 64]),
      tab('tab_1', 100, 172),
      tab('tab_2', 274, 206),
      title('任务', 'title_daily', { on: { viewCtl: 0 } }),
      title('竞技场任务', 'title_arena', { on: { viewCtl: 1 } }),
    ],
  },
  TaskListItem: row(
    [child('icon_star', icon('experience'), [674, 52], [48, 48]), child('icon_money', icon('coin'), [534, 52], [48, 48])],
    [number('award_xp', 702), number('award_money', 561)],
  ),
  /** Awards are added around the node, 48 high. */
  ArenaTaskListItem: row([child('node', empty, [630, 28], corner)], []),
  TaskProgressPrefab: {
    size: [376, 38],
    children: [filling('progress', use('TaskProgress')), child('n1', empty, corner, corner), filling('label_progress', white('', 28))],
  },
  TaskProgress: {
    size: [376, 38],
    children: [filling('n0', { skin: 'progress' }), filling('bar', { skin: 'filling', colour: 'green' }, -4)],
  },
  /** It stands on the left edge of the list. */
  TaskTabBtn: button(
    [90, 186],
    [
      filling('n0', { skin: 'sideTab' }, 0, { on: { c1: 0 } }),
      filling('n1', { skin: 'sideTab', chosen: true }, 0, { on: { c1: 1 } }),
      ...['n2', 'n4', 'n5'].map((name) => child(name, empty, corner, corner)),
      child('title', white('', 26), [2, -1], [40, 182], { pin: middle }),
    ],
    { controllers: ['c1'] },
  ),
  TaskShareBtn: button(
    [84, 66],
    [
      ...pressed({ skin: 'button', colour: 'blue' }),
      child('n2', icon('share'), [42, 22], [34, 34]),
      child('n3', empty, corner, corner),
      child('title', white('分享', 20), [42, 46], [70, 24]),
      child('n5', empty, corner, corner),
    ],
  ),
  TaskAwardDetailPanel: award(48, 29),
  TaskAwardDetailBigPanel: award(80, 44),
}

/**
 * The positions below are plain numbers that rely on this size: 280 is half of the width. Changing
 * it means moving them too.
 */
const praiseSize: Point = [560, 500]
/**
 * Pinned to the middle of the lower edge, so the offset is counted from there: the button's middle
 * is at y 500 - 82 = 418, and its upper edge at 380 clears the sunken area, which ends at 362.
 */
const below = (name: string) => child(name, use('HintDoneBtn'), [0, -82], [200, 76], { pin: [0.5, 1] })
/**
 * One object serves both windows, as do the entries of `hands`, so changing it in place for one
 * window would change the other. It comes first among the children to lie behind them.
 */
const cheer = filling('n0', use('TaskPraiseBoard'))
/**
 * Gives the parts by name instead of as a list, because the windows order them differently:
 * `title` comes before `hands` in `TaskAchieveWin` but last in `ArenaTaskAchieveWin`.
 * `taskContent` starts empty and gets its text from the state.
 */
const praise = (text: string): Record<'windowtitle' | 'title' | 'taskContent' | 'awardTitle', Child> => ({
  windowtitle: title(text, 'windowtitle'),
  title: child('title', words('太棒了！', 34, 'green'), [280, 122], [300, 48]),
  taskContent: child('taskContent', words('', 28), [280, 170], [460, 42]),
  awardTitle: child('awardTitle', words('获得奖励', 23), [280, 224], [200, 30]),
})
/**
 * The sunken area runs from y 246 to 362, with its middle at 304, where the daily award pictures
 * are centred. Arena awards 80 high start at 264 and end at 344, which leaves 18 above and below.
 */
const hands = [child('dragArea', empty, corner, corner), from('contentArea', { skin: 'sunk' }, [50, 246], [460, 116])]

const [daily, arena] = [praise('任务完成'), praise('竞技场任务完成')]

/** What is told when a task is done, and where to look for the little ones that have lost their way. */
export const praises: Record<string, Layout> = {
  TaskPraiseBoard: { size: praiseSize, children: [frame('n0'), child('n1', icon('cheer'), [280, 164], [500, 160])] },
  TaskAchieveWin: {
    size: praiseSize,
    children: [
      cheer,
      daily.title,
      ...hands,
      daily.windowtitle,
      below('sureBtn'),
      daily.taskContent,
      daily.awardTitle,
      from('award_xp', white('', 44, 'left'), [392, 272], [104, 64]),
      from('award_money', white('', 44, 'left'), [178, 272], [118, 64]),
      child('icon_star', icon('experience'), [346, 304], [80, 80]),
      child('icon_money', icon('coin'), [130, 304], [80, 80]),
    ],
  },
  /** Awards are added around the node, 80 high. */
  ArenaTaskAchieveWin: {
    size: praiseSize,
    children: [
      cheer,
      ...hands,
      below('sureBtn'),
      child('node', empty, [280, 264], corner),
      arena.windowtitle,
      arena.taskContent,
      arena.awardTitle,
      arena.title,
    ],
  },
  TaskTipWin: {
    size: [700, 500],
    children: [
      frame('n0'),
      child('dragArea', empty, corner, corner),
      child('contentArea', empty, corner, corner),
      title('', 'title'),
      child('des', words('', 27), [350, 414], [600, 90]),
      child('n10', icon('lostLittleOne'), [350, 232], [624, 250]),
      child('n7', empty, corner, corner),
      close('close'),
    ],
  },
}

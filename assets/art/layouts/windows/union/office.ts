/*
 * Lays out the windows in which a tribe's name, sign, declaration and entry rules are edited,
 * together with the components that their lists repeat. Both windows go through `windowed`, which
 * adds the frame and the title and names the nameless decorations. The lists refer to their rows
 * by key, so `IconItem` and `ManagerListItem` must match the strings in `grid` and `reqList`.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { child, empty, filling, from, holding, says, use, words } from '../../parts'
import { signs } from './finding'
import { close, deco, grid, text, windowed } from './parts'

/** What the tribe's leaders change. */

/** A value between two arrows. */
const choice = (name: string, title: string, y: number) => [
  text('', title, [52, y], 130, 25),
  child(`${name}LeftBtn`, use('TribeLessBtn'), [222, y], [64, 70]),
  deco({ skin: 'tribeField' }, [306, y - 2], [88, 52]),
  child(`${name}RightBtn`, use('TribeMoreBtn'), [390, y], [64, 70]),
]
/**
 * As wide as `reqList`. In the list's height of 322, three rows and their gaps take 3 * 92 + 2 * 4
 * = 284, so part of a fourth row shows.
 */
const row: Point = [540, 92]
/**
 * The first argument becomes the start of the buttons' names, as in `levelLeftBtn`. The value
 * itself is not part of a choice: `levelLimit` and `needAgree` are separate texts at 144 and 224,
 * the height of the fields (y - 2), and have to move along with them.
 */
const [levels, asking] = [choice('level', '等级要求', 146), choice('needAgree', '需要批准', 226)]

/**
 * `windowed` throws when more decorations are given than its count. A name like `n20` counts as
 * one too and is not given out again.
 */
export const office: Record<string, Layout> = {
  ChangeNameWin: windowed(
    [820, 470],
    '修改部落',
    10,
    [
      deco({ skin: 'halo', colour: 'green' }, [156, 210], [190, 190]),
      text('', '部落名称', [344, 172], 120, 25),
      deco({ skin: 'input' }, [552, 224], [416, 60]),
      holding('input', text('name', '', [364, 225], 376, 27)),
      child('saveBtn', says('CommonBtn_1', '保存'), [552, 352], [200, 68]),
      child('loader', empty, [156, 210], [150, 150]),
      child('showList', says('CommonBtn_3', '换图标'), [156, 352], [170, 68]),
      deco({ skin: 'card' }, [546, 256], [476, 312], { on: { ctl1: 1 } }),
      from('list', grid('IconItem', signs.columns, signs.gap), [324, 120], [446, 270], { on: { ctl1: 1 } }),
      close('n20'),
    ],
    { controllers: ['ctl1'] },
  ),
  IconItem: { size: [signs.cell, signs.cell], reach: corner, children: [child('n0', empty, [42, 42], [78, 78])] },
  UnionManagerWin: windowed([1060, 600], '部落管理', 17, [
    deco({ skin: 'sunk' }, [744, 308], [570, 344]),
    text('', '入会申请', [476, 112], 120, 25),
    text('', '部落宣言', [52, 286], 120, 25),
    deco({ skin: 'input' }, [238, 388], [378, 164]),
    holding('input', from('des', words('', 23, 'brown', 'left'), [66, 316], [346, 142])),
    from('reqList', { list: 'ManagerListItem', flow: 'down', gap: 4 }, [474, 148], [540, 322]),
    child('none', words('还没有人申请加入', 26), [744, 312], [400, 40], { hidden: true }),
    child('saveManagerBtn', says('CommonBtn_1', '保存'), [238, 526], [200, 68]),
    child('clearBtn', says('CommonBtn_2', '全部拒绝'), [744, 526], [160, 64]),
    ...levels,
    ...asking,
    close(),
    text('levelLimit', '', [306, 144], 80, 28, 'green', 'middle'),
    text('needAgree', '', [306, 224], 80, 28, 'green', 'middle'),
  ]),
  ManagerListItem: {
    size: row,
    children: [
      filling('n0', { skin: 'row' }),
      child('loader', empty, [50, 44], [66, 66]),
      text('name', '', [96, 29], 270, 25),
      text('level', '', [96, 61], 80, 22, 'green'),
      child('yesBtn', use('TribeYesBtn'), [406, 45], [64, 70]),
      child('noBtn', use('TribeNoBtn'), [482, 45], [64, 70]),
    ],
  },
}

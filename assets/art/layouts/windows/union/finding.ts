/*
 * Lays out the ways into a tribe: a window that lists tribes beside a search field, one that tells
 * about a single tribe, and one that founds a new tribe. The list is nested by name, from
 * `CreateOrJoinUnionWin` to `UnionList`, then `UnionItem`, whose ground is `UnionItemButton`. The
 * founding window lets the player pick a sign from a grid measured by `signs`, which is exported
 * so that other code can use the same numbers.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, from, holding, icon, says, use, white, words } from '../../parts'
import { close, deco, grid, held, text, unused, windowed } from './parts'

/** How a player finds a tribe or founds one. */

/** Pictures to choose from: five in each of three rows. */
export const signs = { columns: 5, cell: 84, gap: 6 }
/**
 * Shared by `UnionItem` and the button that fills it, and as wide as `UnionList`. With the gap of
 * 6 a row takes 98, so the 364 high list shows three rows and 70 of a fourth.
 */
const row: Point = [920, 92]

/**
 * In `CreateUnionWin`, `ctl1` at 1 opens the choice of signs: a card and a grid that lie over the
 * fields for name and text, and so must come after them among the children. Five cells of 84 with
 * four gaps of 6 take 444 of the grid's 446, and three rows take 264 of 270; a larger cell or gap
 * in `signs` needs a larger grid and card. The list in `UnionList` has size 0 by 0 and stretches
 * both ways, so it takes its size from the parent. In `UnionItem` the button comes first, which
 * keeps `joinBtn` above it.
 */
export const finding: Record<string, Layout> = {
  CreateOrJoinUnionWin: windowed([1000, 600], '部落', 5, [
    deco({ skin: 'sunk' }, [500, 368], [944, 386]),
    from('unionList', use('UnionList'), [40, 186], [920, 364]),
    child('refreshBtn', use('TribeRefreshBtn'), [520, 133], [64, 70]),
    child('createBtn', use('TribeFoundBtn'), [860, 133], [196, 68]),
    close(),
    child('searchBtn', use('TribeSearchBtn'), [436, 133], [64, 70]),
    deco({ skin: 'input' }, [214, 132], [364, 60]),
    holding('input', text('input', '', [54, 132], 320, 26)),
  ]),
  UnionList: {
    size: [920, 364],
    children: [from('list', { list: 'UnionItem', flow: 'down', gap: 6 }, corner, [0, 0], { stretch: [1, 1] })],
  },
  UnionItem: {
    size: row,
    children: [
      filling('unionItemButton', use('UnionItemButton')),
      child('icon', empty, [54, 44], [72, 72]),
      text('nicknameText', '', [106, 44], 270, 28),
      text('level', '', [410, 44], 90, 25, 'green'),
      child('n0', icon('friends'), [548, 43], [50, 50]),
      text('number', '', [582, 44], 110, 25),
      text('n9', '', [690, 44], 20),
      child('joinBtn', says('CommonBtn_1', '加入'), [838, 45], [128, 64]),
      child('n1', empty, corner, corner),
    ],
  },
  UnionItemButton: button(row, [...held({ skin: 'row' }, { skin: 'warmRow' }), child('n2', icon('info'), [720, 43], [40, 40])]),
  UnionInfoWin: windowed([620, 520], '部落信息', 10, [
    deco({ skin: 'halo', colour: 'green' }, [120, 182], [148, 148]),
    text('', '等级', [218, 190], 60),
    text('', '酋长', [218, 232], 60),
    text('', '人数', [400, 190], 60),
    deco({ skin: 'tribeField' }, [310, 378], [548, 176]),
    text('unionName', '', [218, 134], 340, 32),
    text('unionLevel', '', [282, 190], 90, 26, 'green'),
    text('unionChief', '', [282, 232], 240, 26, 'green'),
    text('unionNumber', '', [464, 190], 90, 26, 'green'),
    from('unionDes', words('', 25, 'brown', 'left'), [62, 302], [496, 152]),
    close(),
    child('okBtn', use('CommonBtn_1'), [310, 470], [160, 64], { hidden: true }),
    child('loader', empty, [120, 182], [120, 120]),
  ]),
  CreateUnionWin: windowed(
    [820, 560],
    '创建部落',
    11,
    [
      deco({ skin: 'halo', colour: 'green' }, [156, 206], [190, 190]),
      text('', '部落名称', [344, 122], 120, 25),
      child('n6', use('TextBox'), [552, 172], [416, 60]),
      text('', '部落宣言', [344, 234], 120, 25),
      child('n13', use('TextBox2'), [552, 336], [416, 160]),
      child('createBtn', says('CommonBtn_1', '创建'), [410, 478], [240, 72]),
      close(),
      child('loader', empty, [156, 206], [150, 150]),
      child('arrowBtn', use('ArrowBtn'), [156, 344], [170, 68]),
      deco({ skin: 'card' }, [546, 262], [476, 316], { on: { ctl1: 1 } }),
      from('iconList', grid('icon', signs.columns, signs.gap), [324, 124], [446, 270], { on: { ctl1: 1 } }),
      child('showDiamond', use('Diamond'), [620, 476], [130, 50]),
    ],
    { controllers: ['ctl1'] },
  ),
  ArrowBtn: {
    size: [170, 68],
    controllers: ['c1'],
    button: 'plain',
    children: [
      filling('n0', { skin: 'button', colour: 'orange' }),
      child('n1', white('换图标', 25), [85, 31], [140, 34], { on: { c1: 0 } }),
      child('n2', white('收起', 25), [85, 31], [140, 34], { on: { c1: 1 } }),
    ],
  },
  icon: { size: [signs.cell, signs.cell], reach: corner, children: [child('n0', empty, [42, 42], [78, 78])] },
  TextBox: { size: [416, 60], children: [filling('n0', { skin: 'input' }), holding('input', text('name', '', [20, 31], 376, 27))] },
  TextBox2: {
    size: [416, 160],
    children: [filling('n0', { skin: 'input' }), holding('input', from('des', words('', 25, 'brown', 'left'), [20, 14], [376, 132]))],
  },
  /** The price of founding a tribe. */
  Diamond: { size: [130, 50], children: [child('n34', icon('gem'), [26, 25], [46, 46]), text('n35', '500', [56, 26], 70, 30)] },
  UnionBaseWin: unused('n1 n0'),
}

/*
 * Lays out the tribe's research: a window with a grid of subjects, and a window that sets the
 * present value of one subject beside that of its next level. `TechWin` builds its grid from
 * `TechItem`, which holds a `TechProgress`. `TechInfoWin` puts its texts and buttons over
 * `TribeLoreBoard`, which carries the fixed decoration.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { child, empty, filling, from, icon, says, use, words } from '../../parts'
import { title } from '../frame'
import { close, deco, grid, numbered, panel, text, windowed } from './parts'

/** What the tribe has learnt and what it can learn next. */

const cell: Point = [490, 98]

/**
 * Two cells of 490 and a gap of 6 fill the 986 wide list exactly, and four rows take 4 * 98 + 3 *
 * 6 = 410 of its 412. `TribeLoreBoard` has the same size as `TechInfoWin` and is centred in it, so
 * positions in both mean the same spot: x 196 is the column of the present level, 504 that of the
 * next, and the halo at (128, 172) lies under `loader`. Move them in both layouts together.
 */
export const lore: Record<string, Layout> = {
  TechWin: windowed([1060, 600], '部落科技', 8, [
    deco({ skin: 'sunk' }, [530, 352], [1012, 428]),
    deco(icon('tribe'), [66, 108], [48, 48]),
    text('', '部落积分', [98, 108], 104, 25),
    from('techList', grid('TechItem', 2, 6), [37, 146], [986, 412]),
    close(),
    text('unionScore', ':0', [202, 108], 140, 25, 'green'),
  ]),
  TechItem: {
    size: cell,
    reach: corner,
    children: numbered(2, [
      filling('', { skin: 'row' }),
      child('loader', empty, [52, 46], [80, 80]),
      text('name', '', [104, 24], 190, 24),
      child('progress', use('TechProgress'), [194, 76], [180, 20]),
      child('score', words('积分：{value=0}', 20, 'green', 'right'), [476, 24], [180, 30], { anchor: [1, 0.5] }),
      text('des', '', [104, 51], 372, 20),
      child('vote', icon('tribeLike'), [406, 71], [34, 34]),
      text('voteValue', '', [428, 73], 48, 22),
    ]),
  },
  TechProgress: {
    size: [180, 20],
    children: [
      filling('n0', { skin: 'progress' }),
      child('bar', { skin: 'filling', colour: 'blue' }, [3, 3], [-6, -6], { anchor: corner, stretch: [1, 1] }),
      filling('n1', empty),
    ],
  },
  TechInfoWin: {
    size: [700, 560],
    children: numbered(2, [
      panel,
      deco(use('TribeLoreBoard'), [350, 280], [700, 560]),
      child('loader', empty, [128, 172], [120, 120]),
      title('', 'name'),
      child('voteBtn', use('TribeVoteBtn'), [196, 480], [170, 68]),
      text('cost', '—', [214, 404], 110, 27, 'green'),
      text('needtime', '', [504, 404], 240, 24, 'brown', 'middle'),
      close(),
      from('des', words('', 25, 'brown', 'left'), [226, 110], [420, 124]),
      child('researchBtn', says('CommonBtn_1', '研究'), [504, 480], [220, 72]),
      child('cur', words('现在', 23), [196, 286], [120, 34]),
      child('next', words('下一级', 23), [504, 286], [120, 34]),
      child('desValue1', words('', 36, 'green'), [196, 328], [200, 50]),
      child('desValue2', words('—', 36, 'green'), [504, 328], [200, 50]),
    ]),
  },
  TribeLoreBoard: {
    size: [700, 560],
    children: numbered(6, [
      deco({ skin: 'halo', colour: 'green' }, [128, 172], [148, 148]),
      deco({ skin: 'tribeField' }, [196, 312], [250, 106]),
      deco({ skin: 'tribeField' }, [504, 312], [250, 106]),
      deco({ skin: 'pointer' }, [350, 312], [52, 52], { turn: -90 }),
      deco(icon('tribe'), [124, 404], [44, 44]),
      text('', '积分', [156, 404], 60, 24),
    ]),
  },
}

/*
 * Lays out the window in which an opponent is chosen and past fights are listed, together with the
 * cells and buttons it takes in by name. Page 0 of the window's `viewCtl` shows the two sides with
 * the start between them, page 1 the list of records; frame, title and side tabs belong to neither
 * and stay. Both sides use the same `DinosaurMatchingCell`, which has a `viewCtl` of its own for
 * blue or red. The constants and `health` are read while `matching` is being built, so they stand
 * above it.
 */
import type { Colour } from '../../../ui/skin'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, from, holding, icon, pictured, pressed, use, white, words } from '../../parts'
import { areas, back, close, frame, title } from '../frame'

/** Choosing an opponent: the own side is blue, the other red, and the start stands between them. */

const fight = { on: { viewCtl: 0 } }
/**
 * The counterpart of `fight`. A child of the window given neither of the two shows on both pages,
 * so anything new that belongs to one view needs one of them, or it lies over the other view as
 * well.
 */
const log = { on: { viewCtl: 1 } }
/**
 * Handed to frame, back and close alike, so that all three agree on the room kept for the side
 * tabs. Those are 68 wide, 4 more than this, and come after the frame, so they lie over it. The
 * two sides run from 88 to 418 and from 832 to 1162, which keeps them even about the middle at
 * 625.
 */
const tabs = 64

/** The bar of one of three states of health. */
const health = (name: string, kind: number, page: number) =>
  child(name, use(`DinosaurColosseumProgress_${kind}`), [77, 124], [146, 21], { on: { hpCtl: page } })

/**
 * `viewCtl` means something else in each layout that has it: in a side's cell, page 0 is blue with
 * the edit button, page 1 red with refresh and price. Gem and price are children of the cell, not
 * of the button: its corner lies at 20, 394, so its pill at 228, 30 comes to 248, 424, and they
 * must move with it. A display cell of 154 x 133 at 0.9 is about 139 x 120, so two and two fit
 * into the 300 x 250 of `dinoNode`. In a record each page of `statusCtl` owns two names: page 1
 * has `n2` and `n3`.
 */
export const matching: Record<string, Layout> = {
  DinosaurMatchingWin: {
    size: [1250, 600],
    controllers: ['viewCtl'],
    children: [
      frame('n0', tabs),
      ...areas,
      child('n1', icon('arenaHouse'), [625, 178], [226, 192], fight),
      child('n2', words('VS', 84, '#ffe27a'), [625, 244], [200, 100], fight),
      from('n3', { skin: 'sunk' }, [152, 92], [946, 472], log),
      back('back', tabs),
      close('close', tabs),
      from('panel_left', use('DinosaurMatchingCell'), [88, 92], [330, 474], fight),
      from('panel_right', use('DinosaurMatchingCell'), [832, 92], [330, 474], fight),
      title(),
      child('tips', words('今日剩余挑战次数:5', 25), [625, 303], [380, 36], fight),
      child('rankBtn', use('ArenaRankBtn'), [625, 533], [230, 66], fight),
      child('startFightBtn', use('ArenaStartBtn'), [625, 370], [320, 90], fight),
      child('addFoodBtn', use('AddFightDinosaurFoodBtn'), [524, 458], [190, 64], fight),
      child('feedbtn', use('DinosaurQuickFeedBtn'), [726, 458], [186, 66], fight),
      from('tab_fight', use('ArenaSideTab'), [0, 110], [68, 150]),
      from('tab_record', use('ArenaSideTab'), [0, 268], [68, 184]),
      child('list', { list: 'DinosaurFightRecordCell', flow: 'down', gap: 6 }, [625, 330], [900, 448], log),
      child('dinoFormationguideBtn', use('ArenaGuideBtn'), [625, 300], [1250, 600], { hidden: true }),
      child('emptyRecords', words('', 36), [625, 326], [700, 60], log),
    ],
  },
  /** Reaches over everything and is not seen. */
  ArenaGuideBtn: button([1250, 600], [filling('n0', empty)]),
  ArenaSideTab: {
    size: [68, 150],
    button: true,
    controllers: ['c1'],
    children: [
      filling('n0', { skin: 'sideTab' }, 0, { on: { c1: 0 } }),
      filling('n1', { skin: 'sideTab', chosen: true }, 0, { on: { c1: 1 } }),
      filling('title', white('', 26), -2),
    ],
  },
  ArenaStartBtn: pictured('green', 'fight', [320, 90], '', 38),
  ArenaRankBtn: pictured('orange', 'honour', [230, 66]),
  ArenaEditBtn: pictured('orange', 'edit', [290, 66]),
  /** The price stands on its right half. */
  ArenaRefreshBtn: button(
    [290, 66],
    [
      ...pressed({ skin: 'button', colour: 'orange' }),
      child('n2', { skin: 'pill' }, [228, 30], [100, 38]),
      child('title', white('', 25), [94, 30], [150, 36]),
    ],
  ),
  /** Cells of 0.9 stand in `dinoNode`, two and two. */
  DinosaurMatchingCell: {
    size: [330, 474],
    controllers: ['viewCtl', 'vipCtl'],
    children: [
      filling('n0', { skin: 'arenaSide', colour: 'blue' }, 0, { on: { viewCtl: 0 } }),
      filling('n1', { skin: 'arenaSide', colour: 'red' }, 0, { on: { viewCtl: 1 } }),
      child('n2', { skin: 'frame' }, [54, 52], [84, 87]),
      child('image', empty, [54, 50], [66, 66]),
      child('vip0', empty, [26, 20], [40, 40], { on: { vipCtl: 0 } }),
      child('vip1', icon('crown'), [26, 18], [40, 40], { on: { vipCtl: 1 } }),
      child('vip2', icon('diamondCrown'), [26, 18], [40, 40], { on: { vipCtl: 2 } }),
      child('player_name', white('', 24, 'left'), [207, 34], [202, 34]),
      child('icon', icon('honour'), [120, 68], [38, 38]),
      from('dinoNode', empty, [15, 142], [300, 250]),
      child('matchingBtn', use('ArenaRefreshBtn'), [165, 427], [290, 66], { on: { viewCtl: 1 } }),
      child('honorValue', white('0', 25, 'left'), [190, 69], [94, 34]),
      child('fightValue', words('', 26), [165, 122], [290, 36]),
      child('price', white('20', 24), [259, 424], [56, 32], { on: { viewCtl: 1 } }),
      child('n17', icon('gem'), [217, 424], [34, 34], { on: { viewCtl: 1 } }),
      child('editBtn', use('ArenaEditBtn'), [165, 427], [290, 66], { on: { viewCtl: 0 } }),
      child('player_level', white('', 24, 'right'), [272, 69], [92, 34]),
    ],
  },
  /** Its name stands on the stone, so that a long neck has all the room above. */
  DinosaurMatchingDisplayCell: {
    size: [154, 133],
    controllers: ['hpCtl'],
    children: [
      child('pedestal', { skin: 'arenaStand', colour: 'green' }, [77, 92], [130, 32]),
      child('aniNode', empty, [77, 88], corner, { scale: 1.06 }),
      child('attr', icon('icon_attr_1'), [16, 80], [32, 32]),
      child('nameAndLevel', white('', 19), [77, 103], [156, 28]),
      health('hp_progress_1', 1, 0),
      health('hp_progress_2', 2, 2),
      health('hp_progress_3', 4, 1),
      child('progressValue', white('', 17), [77, 123], [140, 24]),
    ],
  },
  /** With a number its name stands at 21, without one at 30. */
  DinosaurQuickFeedBtn: {
    ...button(
      [186, 66],
      [
        ...pressed({ skin: 'button', colour: 'orange' }),
        child('icon', icon('feed'), [36, 30], [48, 48]),
        child('title', white('一键喂食', 24), [118, 21], [112, 32]),
        child('value', white('', 20), [118, 45], [100, 26], { on: { viewCtl: 0 } }),
      ],
    ),
    controllers: ['viewCtl'],
  },
  DinosaurFightRecordCell: {
    size: [900, 92],
    controllers: ['statusCtl'],
    children: [
      filling('contentBg', { skin: 'row' }),
      ...(
        [
          ['red', '胜'],
          ['blue', '败'],
          ['locked', '平'],
        ] as [Colour, string][]
      ).flatMap(([colour, text], page) => [
        child(`n${2 * page}`, { skin: 'disc', colour }, [52, 45], [64, 70], { on: { statusCtl: page } }),
        child(`n${2 * page + 1}`, white(text, 32), [52, 42], [50, 44], { on: { statusCtl: page } }),
      ]),
      child('playBackBtn', use('CommonBtn_3'), [656, 44], [146, 64]),
      child('revengeBtn', use('CommonBtn_2'), [812, 44], [146, 64]),
      holding('markup', from('context', words('', 18), [92, 30], [484, 36])),
      child('date', words('', 18), [334, 20], [300, 26]),
    ],
  },
}

/*
 * Lays out the lucky cat's window, with the machine on the left and the board with winners, purse
 * and hints on the right. The picture of the machine and its four reels share one corner and one
 * scale, so they must be moved and resized together through stand and size. The reels and the list
 * take their contents from the other two layouts here, by name.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { child, icon, use, white, words } from '../../parts'
import { cross } from '../frame'
import { machine } from './stages'

/** The lucky cat's machine: its reels behind their panes, and who has won. */

const size = 0.9
/**
 * The panel and its title pass this in shorthand, so the name of the constant is also the name of
 * the option; renaming one means writing out the other.
 */
const isFrame = true
/** The machine stands free to the left of the board. */
const stand: Point = [-12, 16]
/** The game moves the digits of a reel by this height. */
const cell = 105
/**
 * Rounded once and used both for the place of a reel and for the size of SlotMachineNumber, so the
 * component fills its place without being stretched.
 */
const pane = Math.round(machine.width * size)
/**
 * Only the width follows the scale of the machine. The height stays at cell, because that is the
 * distance by which the digits are moved.
 */
const reel = (i: number) => {
  // Measures taken from the unscaled machine are scaled first and then shifted by stand. Each
  // further reel lies (width + gap) * 0.9 to the right of the one before.
  const at: Point = [stand[0] + (machine.x + i * (machine.width + machine.gap)) * size, stand[1] + machine.y * size]
  // The names count from 1 while i counts from 0. The anchor makes the point above the reel's
  // upper left corner; without it the reel would be centred there.
  return child(`number_${i + 1}`, use('SlotMachineNumber'), at, [pane, cell], { anchor: corner })
}

/** A line of the purse: what it is, a gem, how many. */
const sum = (title: string, picture: string, value: string, y: number, colour: string) => [
  child(title, words('', 27), [712, y], [170, 38]),
  child(picture, icon('gem'), [836, y], [42, 42]),
  child(value, words('0', 32, colour, 'left'), [866, y], [136, 42], { anchor: [0, 0.5] }),
]

/**
 * At 0.9 the machine's picture measures 630 by 540 and ends at y = 556, within the window's 560.
 * In a reel, rows 1, 0, -1 and -2 become the digits 9, 0, 1 and 2 through (10 - row) % 10, at y =
 * 105, 0, -105 and -210. Only the row at 0 lies inside the clipped field, so a reel starts with 0
 * showing, and moving the cells down by one height brings 1 into view.
 */
export const luckyCat: Record<string, Layout> = {
  ActivityLuckCatWin: {
    size: [1030, 560],
    controllers: ['VipCtl'],
    children: [
      child('n0', { skin: 'panel' }, [330, 40], [700, 516], { anchor: corner, isFrame }),
      child('n1', icon('luckyMachine'), stand, [700 * size, 600 * size], { anchor: corner }),
      child('n2', white('招财猫', 36), [812, 92], [200, 50], { isFrame }),
      child('actTime', words('', 22), [812, 132], [340, 30]),
      child('n3', { skin: 'sunk' }, [812, 252], [350, 196]),
      child('none', words('还没有人中奖，快来试试！', 24), [812, 253], [330, 36]),
      child('list', { list: 'ActivityLuckCatPlayerItem', flow: 'down', gap: 2 }, [812, 253], [330, 176]),
      ...sum('title_ownGem', 'n7', 'ownGem', 386, 'brown'),
      ...sum('title_needGem', 'n8', 'needGem', 434, 'green'),
      child('tips', words('', 23), [812, 484], [350, 32]),
      child('n4', { skin: 'bubbleRight' }, [96, 132], [196, 104]),
      child('title_max_get', words('', 25), [86, 108], [150, 34]),
      child('n5', icon('gem'), [46, 150], [40, 40]),
      child('max_get_value', words('', 32, 'green'), [104, 150], [84, 42]),
      child('n6', { skin: 'disc', colour: 'red' }, [478, 118], [92, 98], { on: { VipCtl: 1 } }),
      child('vipTips', white('', 25), [478, 115], [84, 74], { on: { VipCtl: 1 } }),
      ...[0, 1, 2, 3].map(reel),
      child('playBtn', use('CommonBtn_1'), [302, 500], [190, 68], { scale: 1.3 }),
      cross(),
    ],
  },
  /** Four digits that follow each other downwards; only one shows. */
  SlotMachineNumber: {
    size: [pane, cell],
    clip: 0,
    children: [1, 0, -1, -2].map((row, i) =>
      child(`cell_${i + 1}`, icon(`act_font_luck_cat_${(10 - row) % 10}`), [0, row * cell], [pane, cell], { anchor: corner }),
    ),
  },
  ActivityLuckCatPlayerItem: {
    size: [330, 42],
    children: [
      child('playName', words('', 23, 'brown', 'left'), [14, 21], [128, 32], { anchor: [0, 0.5] }),
      child('midContext', words('', 22), [184, 21], [76, 30]),
      child('n0', icon('gem'), [244, 21], [28, 28]),
      child('value', words('', 24, 'green', 'left'), [262, 21], [62, 32], { anchor: [0, 0.5] }),
    ],
  },
}

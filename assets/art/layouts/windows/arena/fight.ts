/*
 * Builds the screen of a fight, the cell of one fighter and the panel with the outcome, as layout
 * data keyed by name in `fight`. Layouts take each other in through `use` and a key: the screen
 * holds the side titles and the result panel, which holds the content with its three banners.
 * Controllers choose which children show, and transitions find a child by its name, so the two
 * names have to change together. The arrow helpers run while `fight` is being built and must stand
 * above it.
 */
import type { Point } from '../../../svg'
import { corner, type Layout, type Move, middle } from '../../model'
import { child, empty, filling, from, icon, pictured, use, white, words } from '../../parts'
import { areas } from '../frame'

/** The fight, played on the whole screen, and its result. */

const wide = { stretch: [1, 1] as Point, anchor: corner }
/**
 * The middle of the lower edge. The stage is 1001 high in a layout of 750; held here, it keeps its
 * ground in view and sticks out by 251 at the top.
 */
const low: Point = [0.5, 1]

/** Who stands on a side, in its upper corner; the right one is the mirror of the left. */
function sideTitle(colour: 'blue' | 'red'): Layout {
  const [width, left] = [372, colour === 'blue']
  // Mirrors a middle, not an edge: 48 stays 48 on the left and becomes 372 - 48 = 324 on the
  // right, while 186 is the same on both.
  const x = (distance: number) => (left ? distance : width - distance)
  // Name and honour start on the side of the picture; the level is aligned the other way, towards
  // the far end of the plate.
  const align = left ? 'left' : 'right'
  // The plate comes first so that the rest lies over it. The three `vip` children share one spot,
  // and page 0 of `vipCtl` has an empty one, so no crown shows.
  return {
    size: [width, 92],
    controllers: ['vipCtl'],
    children: [
      child('n9', use(left ? 'ArenaPlateLeft' : 'ArenaPlateRight'), [width / 2, 46], [width, 92]),
      child('image', empty, [x(48), 46], [66, 66]),
      child('vip0', empty, [x(20), 14], [40, 40], { on: { vipCtl: 0 } }),
      child('vip1', icon('crown'), [x(20), 14], [40, 40], { on: { vipCtl: 1 } }),
      child('vip2', icon('diamondCrown'), [x(20), 14], [40, 40], { on: { vipCtl: 2 } }),
      child('icon', icon('honour'), [x(116), 64], [34, 34]),
      child('name', white('', 24, align), [x(231), 30], [258, 34]),
      child('honorValue', white('0', 22, align), [x(186), 65], [100, 30]),
      child('level', white('', 22, left ? 'right' : 'left'), [x(306), 65], [100, 30]),
    ],
  }
}

/**
 * `x` has to be where `sideTitle` puts `image`, 48 for blue and 324 for red, or the frame no
 * longer surrounds the picture.
 */
const plate = (colour: 'blue' | 'red', x: number): Layout => ({
  size: [372, 92],
  children: [child('n0', { skin: 'button', colour }, [186, 47], [372, 84]), child('n1', { skin: 'frame' }, [x, 48], [84, 87])],
})

/** Where a fighter's feet stand in his cell. */
const feet: Point = [150, 197]
/** Health in one of its colours, over what was just lost. */
const health = (name: string, kind: number, page: number) =>
  child(name, use(`DinosaurColosseumProgress_${kind}`), [150, 212], [200, 28], { on: { hpCtl: page } })
/** A number or word that jumps up from the fighter, stays long enough to be read, and fades. */
const jump = (name: string, text: string, colour: string, font: number, y = 76) =>
  child(name, words(text, font, colour), [150, y], [290, font + 14], { alpha: 0 })
/**
 * Five stops need four times between them, 860 in total. Offsets count from the child's own place:
 * it starts 50 below at half size, swells to 1.25, drifts slowly upwards for 380 and fades out 44
 * above. The last alpha of 0 agrees with the resting one in `jump`.
 */
const jumping = (name: string): Move[] => [
  {
    child: name,
    place: [[0, 50], corner, [0, -6], [0, -12], [0, -44]],
    alpha: [1, 1, 1, 1, 0],
    scale: [0.5, 1.25, 1, 1, 1],
    lasts: [120, 100, 380, 260],
    ease: 'out',
  },
]

/**
 * The position in the list is the page of `resultCtl`: 0 win, 1 loss, 2 draw. Each row gives the
 * layout and then the child's name, so reordering rows would show the wrong outcome.
 */
const titles = [
  ['ArenaResultWin', 'n2'],
  ['ArenaResultLoss', 'n3'],
  ['ArenaResultDraw', 'n10'],
]
/**
 * A title runs from 42 - 65 = -23 to 107, so it rises above the panel and covers the edge of the
 * board, which starts at 40 and has to come earlier among the children.
 */
const resultTitle = (page: 0 | 1 | 2) => child(titles[page][1], use(titles[page][0]), [350, 42], [460, 130], { on: { resultCtl: page } })
/**
 * Without a win `n0` stays as an empty child. The title plate starts at 46 and covers the foot of
 * the picture, which ends at 68, so their order matters.
 */
const banner = (text: string, colour: string, picture: string, won = false): Layout => ({
  size: [460, 130],
  children: [
    child('n0', won ? { skin: 'beams' } : empty, [230, 34], [190, 190]),
    child('n1', icon(picture), [230, 14], [108, 108]),
    child('n2', { skin: 'title' }, [230, 88], [420, 84]),
    child('n3', words(text, 46, colour), [230, 82], [240, 60]),
  ],
})

/**
 * The right title ends 88 from the edge because the close button takes the strip from 78 to 10
 * there. In a cell `reduceProgress` lies under the coloured bars, so lost health shows where they
 * have become shorter. The result's numbers are not children of the board: its counter at 122, in
 * a board that starts at 40, gives the 162 of `honorValue`, so they move together.
 */
export const fight: Record<string, Layout> = {
  /** Fighters stand in `aniNode`, above its upper left corner, which lies on the lower edge of the screen. */
  DinosaurFightWin: {
    size: [1334, 750],
    clip: 0,
    children: [
      child('n13', icon('fightStage'), corner, [1334, 1001], { pin: low, anchor: low }),
      ...areas,
      from('leftPanel', use('DinosaurFightTitleCell_left'), [12, 8], [372, 92]),
      child('rightPanel', use('DinosaurFightTitleCell_right'), [-88, 8], [372, 92], { anchor: [1, 0], pin: [1, 0] }),
      from('aniNode', empty, corner, [1300, 100], { pin: [0, 1] }),
      child('n14', use('ArenaRounds'), [0, 70], [150, 108], { pin: [0.5, 0] }),
      child('roundTitle', white('10', 46), [0, 78], [90, 60], { pin: [0.5, 0] }),
      child('close', use('CloseBtn'), [-44, 50], [68, 74], { pin: [1, 0] }),
      child('resultPanel', use('DinosaurFightResultPanel'), corner, corner, { ...wide, hidden: true }),
      child('resultGuideNode', empty, [0, 32], [700, 540], { pin: middle }),
      child('fightWinGuideBtn', use('ArenaGuideBtn'), corner, corner, { ...wide, hidden: true }),
    ],
  },
  ArenaRounds: {
    size: [150, 108],
    children: [child('n0', { skin: 'disc', colour: 'orange' }, [75, 54], [98, 104]), child('n1', white('回合', 22), [75, 20], [80, 30])],
  },
  ArenaPlateLeft: plate('blue', 48),
  ArenaPlateRight: plate('red', 324),
  DinosaurFightTitleCell_left: sideTitle('blue'),
  DinosaurFightTitleCell_right: sideTitle('red'),
  /**
   * Feet stand on `aniNode`, and effects that reach the ground on the lower edge of `effectNode`; both are enlarged from there. Below
   * the fighter are his health, his rage and what lasts.
   */
  DinosaurFightCell: {
    size: [300, 250],
    controllers: ['hpCtl'],
    transitions: {
      reduceHp: jumping('reduceValue'),
      addHp: jumping('addedValue'),
      doged: jumping('dogedTips'),
      crited: jumping('critTips'),
    },
    children: [
      child('bg_hp', { skin: 'progress' }, [150, 212], [208, 36]),
      child('reduceProgress', use('DinosaurColosseumProgress_9'), [150, 212], [200, 28]),
      health('progress_yellow', 5, 0),
      health('progress_green', 6, 2),
      health('progress_red', 8, 1),
      child('progress_power', use('DinosaurColosseumProgress_10'), [101, 238], [110, 17]),
      from('buffNode', empty, [162, 230], [200, 36], { scale: 0.84 }),
      from('aniNode', empty, feet, corner, { scale: 1.32 }),
      // Below all numbers, which the next blow would otherwise hide.
      child('effectNode', empty, feet, [300, 235], { anchor: low, scale: 1.15 }),
      child('hpValue', white('', 23), [150, 211], [190, 30]),
      jump('addedValue', '', '#8ff05a', 62),
      jump('reduceValue', '', '#ff6a4d', 62),
      jump('dogedTips', '闪避', '#9fe3ff', 50),
      jump('critTips', '暴击', '#ffd34f', 50, 20),
    ],
  },
  DinosaurFightResultPanel: {
    size: [1334, 750],
    transitions: { show: [{ child: 'content', place: [[0, -700], corner], lasts: [420], ease: 'beyond' }] },
    children: [
      filling('n0', { skin: 'dim' }),
      child('content', use('DinosaurFightResultContentPanel'), [0, 32], [700, 540], { pin: middle }),
    ],
  },
  /** The close button stands in the middle, also when it is alone. */
  DinosaurFightResultContentPanel: {
    size: [700, 540],
    controllers: ['resultCtl'],
    children: [
      from('n1', use('ArenaResultBoard'), [0, 40], [700, 500]),
      resultTitle(0),
      resultTitle(1),
      from('hpNode', empty, [350, 178], corner),
      child('share', use('ArenaShareBtn'), [566, 474], [190, 74]),
      child('close', use('ArenaDoneBtn'), [350, 474], [210, 74]),
      child('strengthen', use('ArenaStrengthenBtn'), [134, 474], [190, 74]),
      child('honorValue', white('0', 28), [344, 162], [130, 38]),
      child('addedHonorValue', words('+0', 32, 'green', 'left'), [500, 162], [110, 42]),
      resultTitle(2),
    ],
  },
  ArenaResultBoard: {
    size: [700, 500],
    children: [
      filling('n0', { skin: 'panel' }),
      child('n1', { skin: 'counter' }, [336, 122], [196, 46]),
      child('n2', icon('honour'), [246, 121], [62, 62]),
      child('n3', { skin: 'sunk' }, [350, 276], [620, 236]),
    ],
  },
  ArenaResultWin: banner('胜利', '#ffe27a', 'trophy', true),
  ArenaResultLoss: banner('失败', '#dbe9f5', 'shield'),
  ArenaResultDraw: banner('平局', '#ffffff', 'fight'),
  ArenaShareBtn: pictured('blue', 'share', [190, 74], '分享', 28),
  ArenaDoneBtn: pictured('green', 'tick', [210, 74], '确定', 30),
  ArenaStrengthenBtn: pictured('orange', 'train', [190, 74], '去训练', 28),
  /** Health before and after, one row below the other. */
  DinosaurFightResultHpChangePnanel: {
    size: [588, 54],
    children: [
      filling('n0', { skin: 'row' }, -2),
      child('progress_original', use('DinosaurColosseumProgress_9'), [316, 26], [220, 30]),
      child('progress_final', use('DinosaurColosseumProgress_6'), [316, 26], [220, 30]),
      child('name', words('', 24, 'brown', 'left'), [112, 26], [176, 34]),
      child('changeValue', words('', 26), [506, 26], [130, 36]),
      child('hpValue', white('', 20), [316, 25], [210, 28]),
    ],
  },
}

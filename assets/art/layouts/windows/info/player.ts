/*
 * Lays out two windows, one for a new level and one for what the player has reached, along with
 * the panels, button and list items they are made of. The level-up window holds only the festive
 * surroundings and places its real content as a component, so decorations can lie behind it or in
 * front. Part names are the handles by which texts and pictures are filled in later; many texts
 * are empty here or start at 0.
 */
import { type Child, corner, type Layout } from '../../model'
import { child, empty, filling, from, icon, main, use, white, words } from '../../parts'
import { cross, heading } from '../frame'

/** The player: a new level, and what has been reached so far. */

/** Balloons and light around the window. */
const around = (name: string, picture: string, x: number, y: number, size: number, more: Partial<Child> = {}) =>
  child(name, icon(picture), [x, y], [size, size], more)

/**
 * The picture is centred on `x` and 56 wide, so the coin at 226 ends at 254.
 */
const reward = (name: string, picture: string, x: number) => child(name, icon(picture), [x, 134], [56, 56])
/**
 * Anchored at its left edge, so a longer sum grows to the right, away from its picture. The coins
 * begin at 260, 6 after the picture; their 138 end at 398, before the gem starts at 410.
 */
const amount = (name: string, x: number) => child(name, words('0', 36, 'brown', 'left'), [x, 134], [138, 46], { anchor: [0, 0.5] })

/**
 * The order of children is the order of depth: the sunburst, 1116 across after scaling, lies
 * behind everything, the balloons stand behind the content, and the party poppers in front of it.
 * The list of unlocked things holds three items of 136 with gaps of 8, 424 of its 428, and scaled
 * by 1.3 it still fits the sunken ground of 580. In the other window six detail rows of 64 with
 * gaps of 3 take 399 of the 402 available. `vip1` and `vip2` share one spot, and the layout itself
 * doesn't choose between them.
 */
export const player: Record<string, Layout> = {
  BuildingPlayerLevelUpWin: {
    size: [900, 540],
    children: [
      child('n3', { skin: 'sunburst' }, [450, 262], [360, 360], { scale: 3.1 }),
      filling('dragArea', empty),
      filling('contentArea', empty),
      around('g_1', 'balloonsLeft', 70, 150, 190),
      around('g_2', 'balloonsRight', 830, 150, 190),
      around('g_3', 'glint', 120, 330, 60),
      around('g_4', 'glint', 800, 350, 70),
      child('n11', empty, corner, corner),
      child('n10', empty, corner, corner),
      child('content', use('BuildingPlayerLevelUpContentPanel'), [450, 284], [640, 504]),
      around('n7', 'party', 142, 470, 110),
      around('n6', 'party', 760, 470, 110),
    ],
  },
  BuildingPlayerLevelUpContentPanel: {
    size: [640, 504],
    children: [
      filling('n0', use('WindowFrame')),
      reward('icon_coin', 'coin', 226),
      reward('icon_diamond', 'gem', 438),
      from('n13', { skin: 'sunk' }, [30, 202], [580, 182]),
      child('list', { list: 'BuildingUnlockedItem', flow: 'right', gap: 8 }, [320, 293], [428, 130], { scale: 1.3 }),
      child('close', use('BuildingLevelUpBtn'), [320, 428], [250, 76]),
      heading(),
      child('level', words('', 36), [320, 78], [560, 48]),
      child('awardTitle', words('', 27, 'brown', 'right'), [186, 134], [146, 40], { anchor: [1, 0.5] }),
      amount('award_diamond', 472),
      amount('award_coin', 260),
      child('label_unlock', words('', 25, 'brown', 'left'), [40, 183], [200, 34], { anchor: [0, 0.5] }),
    ],
  },
  BuildingLevelUpBtn: main('太棒了！', [250, 76]),
  /** What is new stands on the ground of `bg`, houses half as large as in the shop. */
  BuildingUnlockedItem: {
    size: [136, 130],
    children: [
      filling('n0', { skin: 'spot' }),
      from('bg', empty, [0, 26], [136, 88]),
      from('icon', empty, [25, 33], [85, 75]),
      child('name', white('', 18), [68, 116], [130, 24]),
    ],
  },
  BuildingPlayerInfoWin: {
    size: [860, 520],
    children: [
      filling('n9', use('WindowFrame')),
      from('n12', { skin: 'row' }, [34, 56], [330, 430]),
      from('n13', { skin: 'sunk' }, [378, 56], [448, 430]),
      child('n0', { skin: 'frame' }, [199, 156], [176, 182]),
      filling('dragArea', empty),
      filling('contentArea', empty),
      cross('close'),
      child('image', empty, [199, 154], [148, 148]),
      child('vip0', empty, [199, 74], [64, 64]),
      child('xpProcess', use('LevelProcess'), [214, 426], [230, 36]),
      child('xp_progress_bg', icon('experience'), [94, 424], [62, 62]),
      child('n17', icon('home'), [84, 342], [50, 50]),
      from('detailPanel', use('BuildingPlayerDetailPanel'), [390, 70], [424, 402]),
      heading('王座'),
      child('levelTitle', words('庄园等级:', 28, 'brown', 'left'), [118, 344], [140, 40], { anchor: [0, 0.5] }),
      child('playerLevel', words('1', 36, 'green', 'left'), [264, 343], [70, 46], { anchor: [0, 0.5] }),
      child('playerXP', white('0', 24), [218, 425], [180, 32]),
      child('player_name', words('', 32), [199, 280], [300, 44]),
      child('vip1', icon('crown'), [199, 66], [66, 66]),
      child('vip2', icon('diamondCrown'), [199, 66], [66, 66]),
    ],
  },
  BuildingPlayerDetailPanel: {
    size: [424, 402],
    children: [filling('list', { list: 'BuildingPlayerDetailItem', flow: 'down', gap: 3 })],
  },
  BuildingPlayerDetailItem: {
    size: [424, 64],
    children: [
      filling('n0', { skin: 'row' }),
      child('title', words('', 27, 'brown', 'left'), [24, 30], [220, 38], { anchor: [0, 0.5] }),
      child('number', words('0', 31, 'green', 'right'), [400, 30], [150, 42], { anchor: [1, 0.5] }),
    ],
  },
}

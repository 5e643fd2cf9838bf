/*
 * Lays out the window for one fighter, with its marks, four values, two skills and the buttons
 * that improve it. The rows of `stats` feed several maps, which place a picture, a label and a
 * value for each at the middles that `statAt` gives. Children made by maps get running names, so a
 * longer list would run into the names that follow it. Controllers pick one mark each for rarity,
 * type and category, and `SkillFrame` has its own for open and locked.
 */
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, from, icon, pictured, pressed, use, white, words } from '../../parts'
import { back, close, frame, title } from '../frame'

/** One fighter: how strong it is, what it can, and what makes it stronger. */

/** Pictures that show on the pages of a controller. */
const pages = (controller: string, first: number, pictures: readonly string[], x: number) =>
  pictures.map((picture, page) => child(`n${first + page}`, icon(picture), [x, 134], [50, 50], { on: { [controller]: page } }))

/**
 * Picture, label and name of the child that holds the value. The order sets the column and the
 * numbers in the names; a fifth row would make a second `n50` beside the pill.
 */
const stats = [
  ['attack', '攻击', 'attValue'],
  ['speed', '速度', 'speedValue'],
  ['shield', '防御', 'defValue'],
  ['heart', '生命', 'lifeValue'],
]
/**
 * Middle of a column in the window: 604, 766, 928, 1090. `ArenaStats` draws the grounds at 81 + i
 * * 162 from its own left edge, which lies at 847 - 324 = 523, and 523 + 81 is 604. Moving one
 * without the other pulls values and grounds apart.
 */
const statAt = (i: number) => 604 + i * 162

/**
 * In `SkillFrame` the ticket and its number come after the button because they lie on it: the
 * button's top is at 67 - 49 = 18, and its pill at 70 gives 88, where the ticket stands. The
 * description is enlarged by 1.25, so its 272 take up 340, from 134 to 474; it starts in line with
 * the name and ends 7 before the button.
 */
export const levelUp: Record<string, Layout> = {
  DinosaurLevelUpWin: {
    size: [1200, 600],
    controllers: ['c_rarity', 'c_type', 'c_category'],
    children: [
      frame('n23'),
      from('n0', icon('arenaRing'), [30, 104], [470, 296]),
      back(),
      close('closeBtn'),
      child('n22', use('ArenaStats'), [847, 139], [648, 70]),
      title('', 'dinoName'),
      child('addFoodBtn', use('AddFightDinosaurFoodBtn'), [246, 60], [190, 64]),
      ...pages('c_rarity', 28, ['icon_rare_1', 'icon_rare_2', 'icon_rare_3', 'icon_rare_4'], 64),
      ...pages('c_type', 32, ['icon_fight_1', 'icon_fight_2', 'icon_fight_3'], 120),
      ...['攻击型', '防御型', '辅助型'].map((text, page) =>
        child(`n${35 + page}`, white(text, 24), [192, 133], [90, 34], { on: { c_category: page } }),
      ),
      ...stats.map(([picture], i) => child(`n${38 + i}`, icon(picture), [statAt(i) - 48, 137], [44, 44])),
      child('progress', use('progress'), [757, 217], [412, 38]),
      child('levelUpBtn', use('ArenaLevelUpBtn'), [1077, 217], [188, 74]),
      ...stats.map(([, text], i) => child(`n${46 + i}`, words(text, 18), [statAt(i) + 24, 122], [90, 24])),
      child('n50', { skin: 'pill' }, [394, 133], [188, 42]),
      ...stats.map(([, , name], i) => child(name, words('0', 25), [statAt(i) + 24, 150], [96, 32])),
      child('n55', icon('fight'), [314, 131], [48, 48]),
      child('fightPower', white('战斗力 {value=0}', 22), [402, 132], [154, 32]),
      from('skillFrame1', use('SkillFrame'), [523, 264], [648, 146]),
      from('skillFrame2', use('SkillFrame'), [523, 416], [648, 146]),
      child('feedBtn', use('ArenaFeedBtn'), [265, 516], [270, 84]),
      child('addSkillPointBtn', use('AddFightDinosaurSkillBtn'), [954, 60], [190, 64]),
      child('dinoPos', empty, [265, 352], corner),
      child('lifeProgress', use('LiftProgress'), [275, 436], [442, 38]),
    ],
  },
  ArenaStats: {
    size: [648, 70],
    children: stats.map((_, i) => child(`n${i}`, { skin: 'row' }, [81 + i * 162, 35], [156, 70])),
  },
  ArenaLevelUpBtn: pictured('green', 'up', [188, 74], '升级', 32),
  ArenaFeedBtn: pictured('orange', 'fightFood', [270, 84], '喂食', 34),
  /** Page 1 is locked. `n0` glows when the skill has got better. */
  SkillFrame: {
    size: [648, 146],
    controllers: ['c1'],
    children: [
      filling('n0', { skin: 'card' }),
      child('loader', empty, [72, 66], [96, 96]),
      child('n8', { skin: 'tag' }, [410, 34], [108, 34]),
      child('skillName', words('', 25, 'brown', 'left'), [244, 34], [220, 36], { on: { c1: 0 } }),
      child('skillDes', words('', 18, 'brown', 'left'), [304, 92], [272, 58], { on: { c1: 0 }, scale: 1.25 }),
      child('skillType', white('', 20), [410, 33], [100, 28]),
      child('skillLevelUpBtn', use('ArenaSkillUpBtn'), [556, 67], [150, 98], { on: { c1: 0 } }),
      child('n6', icon('ticket'), [518, 88], [38, 38], { on: { c1: 0 } }),
      child('skillpoint', white('', 24), [572, 87], [62, 32], { on: { c1: 0 } }),
      child('lock', words('', 28), [372, 88], [480, 40], { on: { c1: 1 } }),
    ],
  },
  ArenaSkillUpBtn: button(
    [150, 98],
    [
      ...pressed({ skin: 'button', colour: 'green' }),
      child('n2', { skin: 'pill' }, [75, 70], [122, 36]),
      child('title', white('升级', 28), [75, 28], [120, 38]),
    ],
  ),
}

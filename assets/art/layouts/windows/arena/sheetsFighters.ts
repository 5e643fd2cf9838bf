/*
 * Builds the sample states of two windows: the formation with its list of fighters, and the one
 * where a single fighter gains levels. Short tuples are mapped to full states, with beast drawing
 * the figure and filled working out the width of each bar. The finished states are plain objects,
 * so a sheet can still replace single keys.
 */
import type { State } from '../../draw'
import type { Samples } from '../../show'
import { beast, filled, under } from './samples'

const titles: State = { hp_title: '生命:', attack_title: '攻:', defense_title: '防:', speed_title: '速:' }

/** Rows of the list: status, who, level, marks and experience. */
const rows = (
  [
    [0, 'Parasaurolophus', '副栉龙', 12, [3, 3, 2], 860],
    [0, 'Brachiosaurus', '腕龙', 9, [2, 2, 3], 1240],
    [1, 'Triceratops', '三角龙', 12, [1, 2, 2], 320],
    [2, 'Stegosaurus', '剑龙', 7, [4, 2, 1], 90],
  ] as const
).map(([status, species, name, level, [attribute, role, rarity], experience], i) => ({
  state: {
    '': { pages: { statusCtl: status } },
    aniNode: { picture: beast(species) },
    name: `${name} Lv.${level}`,
    icon_attr: { icon: `icon_attr_${attribute}` },
    icon_fight: { icon: `icon_fight_${role}` },
    icon_rare: { icon: `icon_rare_${rarity}` },
    level: `${level}`,
    progressValue: `${experience}/1500`,
    ...filled('progress', [500, 30], experience / 1500),
    ...titles,
    hp_value: '3210',
    attack_value: '1120',
    defense_value: '560',
    speed_value: '364',
    ...(i === 0 && { bg: { colour: '#EED757' } }),
  } as State,
}))

/**
 * The path itself carries the page, while under and filled write keys below it, so none replaces
 * another. For 2410 of 3210 the bar is about 105 of its 140 wide.
 */
const placed = (path: string, species: string, name: string, attribute: number, health: number, most: number): State => ({
  [path]: { pages: { c1: attribute } },
  ...under(path, { loader: { picture: beast(species) }, name, 'progress.title': `${health}/${most}` }),
  ...filled(`${path}.progress`, [146, 26], health / most),
})

/**
 * Three places are taken; the fourth gets no fighter, so its progress is switched off.
 */
const formation: State = {
  power: '战斗力:12846',
  list: { items: rows },
  ...placed('dino1', 'Triceratops', '三角龙 Lv.12', 1, 2410, 3210),
  ...placed('dino2', 'Ankylosaurus', '甲龙 Lv.11', 2, 1560, 2990),
  ...placed('dino3', 'Tyrannosaurus', '霸王龙 Lv.12', 3, 3020, 3020),
  'dino4.progress': false,
}

/**
 * locked changes only the level, the second skill's picture and that skill's page. Its text asks
 * for level 5, so the locked form stands at level 4 and the open one at 12. The parts of both bars
 * are written by hand and don't follow the titles, so a new title needs a new part too.
 */
const levelUp = (locked: boolean): State => ({
  '': { pages: { c_rarity: 2, c_type: 0, c_category: 0 } },
  dinoName: '霸王龙',
  'addFoodBtn.label_number': '128',
  'addSkillPointBtn.label_number': '999.9万',
  dinoPos: { picture: beast('Tyrannosaurus', -2) },
  attValue: '1120',
  speedValue: '364',
  defValue: '560',
  lifeValue: '3.2万',
  fightPower: '战斗力 1.2万',
  ...filled('lifeProgress', [442, 38], 0.78),
  'lifeProgress.title': '2410/3210',
  ...filled('progress', [412, 38], 0.57),
  'progress.title': '860/1500',
  'progress.level': locked ? '4' : '12',
  ...under('skillFrame1', {
    loader: { icon: 'attack' },
    skillName: '烈焰冲撞 Lv.10',
    skillType: '主动技能',
    skillDes: '对前排敌人造成135%伤害',
    skillpoint: '120',
  }),
  ...under('skillFrame2', {
    loader: { icon: locked ? 'lock' : 'shield' },
    skillName: '厚皮 Lv.3',
    skillType: '被动技能',
    skillDes: '受到攻击时，防御提高12.5%',
    skillpoint: '30',
    lock: '技能5级解锁',
  }),
  skillFrame2: { pages: { c1: locked ? 1 : 0 } },
})

/**
 * The locked sheet also goes without the back button; that key must come after the spread to hold.
 */
export const fighterSheets: Samples = {
  formation: { component: 'DinoFormationEditWin', state: formation },
  levelUp: { component: 'DinosaurLevelUpWin', state: levelUp(false) },
  levelUpLocked: { component: 'DinosaurLevelUpWin', state: { ...levelUp(true), backBtn: false } },
}

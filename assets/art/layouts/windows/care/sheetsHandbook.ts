/*
 * Fills the handbook's list and detail windows with sample content and passes both to `sheet`. A
 * posed animal comes from `archive`, as a black shape if it isn't owned. For the list, `card`
 * draws a whole cell around it as a string and `row` sets such strings side by side. For a detail
 * window, `page` puts adult and baby straight into the state and mixes in what differs between the
 * samples.
 */
import { pose } from '../../../creature'
import { fourLegged } from '../../../fourlegged'
import { place } from '../../../svg'
import { twoLegged } from '../../../twolegged'
import { draw, type State } from '../../draw'
import { layouts } from '../../index'
import { type Sheet, sheet, under } from './samples'

const animals = { ...fourLegged, ...twoLegged }
/**
 * The matrix sets red, green and blue to 0 and keeps alpha, which leaves a black silhouette.
 * Several dark pictures may repeat the id `dark`; that does no harm as long as their filters are
 * identical.
 */
const dark = (picture: string) =>
  `<filter id="dark"><feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 1 0"/></filter><g filter="url(#dark)">${picture}</g>`

/** Pictures of the archive: grown ones stand on the lower edge of a field 205 high, babies of one 92 high. */
const archive = (animal: string, age: 'adult' | 'baby', owned: boolean) => {
  const picture = pose(animals[animal][age])
  return owned ? picture : dark(picture)
}
const [grown, small] = [0.8, 0.72]

const card = (name: string, animal: string, owned: boolean) => {
  // This gives 10 + 164 = 174 for the feet. The figure itself is drawn at 0.8 * 0.8 = 0.64.
  const foot = 218 - 208 + 0.8 * 205
  const state: State = { name, spNode: { picture: place(0, foot, archive(animal, 'adult', owned), 0.8 * grown) } }
  return draw('DinosaurIllustrationCell', undefined, state)
}
/**
 * Three cards land at x = -535, -175 and 185. A single card, as in the last row of the list, stays
 * in the left column.
 */
const row = (...cards: string[]) => ({
  state: { node: { picture: cards.map((picture, i) => place((i - 1) * 360 - 175, 0, picture)).join('') } } as State,
})

const page = (name: string, animal: string, haveBaby: boolean, more: State): State => {
  const [, height] = layouts.DinosaurDetailIllustrationDisplayItem.size
  // The feet stand 307.5 - 208 = 99.5 below the middle of the item, whatever height its layout
  // has.
  const adult = place(-10, height / 2 + 1.5 * 205 - 208, archive(animal, 'adult', true), grown)
  const baby = place(86, height - 100 + 92, archive(animal, 'baby', haveBaby), small)
  // `more` is spread last, so a key it shares with the defaults replaces the default text.
  return {
    title: name,
    period: '时期:白垩纪晚期',
    habits: '食性:草食',
    detail:
      '介绍:它的头上长着三只尖尖的角，还有一面又大又漂亮的颈盾。平时性格温和，喜欢和伙伴们一起散步、吃嫩叶，遇到危险时会勇敢地站在最前面。',
    attrTitle: '基础属性',
    'displayPanel.spNode': { picture: adult + baby },
    ...more,
  }
}

const powers: State = {
  ...under('attrPanel', {
    icon_rare: { icon: 'icon_rare_3' },
    icon_place: { icon: 'icon_fight_2' },
    icon_attr: { icon: 'icon_attr_3' },
    attValue: '1280',
    speedValue: '145',
    defValue: '960',
    lifeValue: '1.2万',
    title_rare: '品质',
    title_place: '定位',
    title_attr: '属性',
  }),
  'skill_1.loader': { icon: 'fight' },
  'skill_1.title': '主动技能',
  'skill_2.loader': { icon: 'shield' },
  'skill_2.title': '被动技能',
}
/**
 * The panel is put at (654, 235). This state sits under the key `''`, which `handbookPeaceful`
 * uses too; spreading both into one sample would keep just the later one.
 */
const explanation: State = {
  '': {
    added: [
      {
        component: 'DinosaurIllustratedHandbookSkillDisplayPanel',
        at: [644 - 160 + 170, 375 - 52 - 10 - 78],
        state: { title: '猛力冲撞 LV.1', des: '冲向前方的对手，造成120%的伤害，并让它眩晕2秒' },
      },
    ],
  },
}

export const handbookSheets: Record<string, Sheet> = {
  handbook: sheet('DinosaurIllustratedHandbookWin', {
    list: {
      items: [
        row(card('三角龙', 'Triceratops', true), card('霸王龙', 'Tyrannosaurus', true), card('腕龙', 'Brachiosaurus', false)),
        row(card('剑龙', 'Stegosaurus', true), card('镰刀龙', 'Therizinosaurus', false), card('原角龙', 'Protoceratops', true)),
        row(card('无齿翼龙', 'Pteranodon', true)),
      ],
    },
  }),
  handbookPage: sheet('DinosaurDetialIllustrationWin', page('三角龙', 'Triceratops', true, powers)),
  handbookSkill: sheet('DinosaurDetialIllustrationWin', page('霸王龙', 'Tyrannosaurus', false, { ...powers, ...explanation }), [1334, 620]),
  handbookPeaceful: sheet(
    'DinosaurDetialIllustrationWin',
    page('甜翼龙', 'Sweetwing', false, { '': { pages: { viewCtl: 1 } }, tips: '目前无法战斗\n敬请期待' }),
  ),
}

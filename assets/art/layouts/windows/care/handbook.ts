/*
 * Describes the handbook's list of cards, the page about one dinosaur and the pieces both are
 * built from. The windows name their pieces through use and list, so a key of the record and the
 * name used for it must change together. power and badge make pairs of picture and text, which are
 * taken apart here and put in order again inside the panel of values. On the detail page, viewCtl
 * decides whether values and skills or a single text fill the right side.
 */
import { type Child, corner, type Layout } from '../../model'
import { child, empty, filling, holding, icon, says, use, white, words } from '../../parts'
import { areas, back, close, frame, title } from '../frame'

/** The illustrated handbook: every dinosaur as a card, and a page about each that lives in the park. */

const fighter = { on: { viewCtl: 0 } }

/** A value of a fighter with its picture, and a badge with its title above. */
const power = (picture: string, name: string, sign: string, x: number, y: number): [Child, Child] => [
  child(picture, icon(sign), [x, y], [44, 44]),
  child(name, words('', 28, 'brown', 'left'), [x + 32, y], [110, 38], { anchor: [0, 0.5] }),
]
/**
 * Both names are built from one word, so rare gives icon_rare and title_rare.
 */
const badge = (name: string, x: number): [Child, Child] => [
  child(`icon_${name}`, empty, [x, 108], [72, 72]),
  child(`title_${name}`, words('', 24, 'green'), [x, 42], [96, 32]),
]
/**
 * The pairs are split because the panel lists the pictures of the values first and their texts
 * further down. The four stand in two columns at 376 and 532 and two rows at 52 and 112; a text
 * starts 32 right of its picture's middle, so attack begins at 408.
 */
const [attackPicture, attack] = power('n9', 'attValue', 'attack', 376, 52)
const [speedPicture, speed] = power('n10', 'speedValue', 'speed', 532, 112)
const [defencePicture, defence] = power('n11', 'defValue', 'shield', 532, 52)
const [lifePicture, life] = power('n12', 'lifeValue', 'heart', 376, 112)
/**
 * Badges stand 104 apart. With titles 96 wide that leaves 8 between neighbours, so a longer title
 * needs a wider step.
 */
const [rare, rareTitle] = badge('rare', 68)
const [place, placeTitle] = badge('place', 172)
const [attribute, attributeTitle] = badge('attr', 276)

/**
 * Sizes here depend on each other. A row of the list is as wide as the list, 1090, and as high as
 * a card, 218; three cards of 350 take 1050 of it, and two rows with their gap take 446 of the 456
 * in height. On the detail page both views fill the same area: the large row of page 1 reaches
 * from 151 to 429, just where the values and the two skill rows of page 0 begin and end. Moving
 * one view means moving the other.
 */
export const handbook: Record<string, Layout> = {
  DinosaurIllustratedHandbookWin: {
    size: [1180, 600],
    children: [
      frame('n3'),
      child('n0', { skin: 'sunk' }, [590, 332], [1122, 478]),
      ...areas,
      close('closeBtn'),
      back(),
      child('classifyBtn', says('CommonBtn_4', '显示已有'), [948, 56], [190, 68]),
      child('list', { list: 'DinosaurIllustratedHandbookItem', flow: 'down', gap: 10 }, [590, 333], [1090, 456]),
      title('图鉴'),
    ],
  },
  /** The game lays three cards beside each other around this middle. */
  DinosaurIllustratedHandbookItem: { size: [1090, 218], children: [child('node', empty, [545, 0], corner)] },
  /** The dinosaur's feet come to stand 44 above the card's lower edge. */
  DinosaurIllustrationCell: {
    size: [350, 218],
    reach: [0, 0],
    children: [
      filling('n0', icon('archive')),
      child('spNode', empty, [175, 0], corner),
      child('name', white('', 27), [175, 194], [320, 38]),
    ],
  },
  DinosaurDetialIllustrationWin: {
    size: [1180, 600],
    controllers: ['viewCtl'],
    children: [
      frame('n34'),
      child('n0', { skin: 'row' }, [812, 290], [660, 278], { on: { viewCtl: 1 } }),
      ...areas,
      child('n39', { skin: 'row' }, [252, 490], [420, 138]),
      child('n36', { skin: 'row' }, [812, 498], [660, 122]),
      close('closeBtn'),
      back(),
      child('displayPanel', use('DinosaurDetailIllustrationDisplayItem'), [252, 258], [420, 300]),
      child('n44', { skin: 'row' }, [644, 376], [324, 106], fighter),
      child('n46', { skin: 'row' }, [980, 376], [324, 106], fighter),
      child('attrPanel', use('DinosaurIllustrationAttrCell'), [812, 232], [660, 162], fighter),
      child('skill_2', use('DinosaurIllustationSkillItem'), [980, 375], [320, 104], fighter),
      child('skill_1', use('DinosaurIllustationSkillItem'), [644, 375], [320, 104], fighter),
      title(),
      child('period', words('', 26), [252, 464], [390, 36]),
      child('habits', words('', 26), [252, 514], [390, 36]),
      child('detail', words('', 22, 'brown', 'left'), [812, 496], [620, 104]),
      child('attrTitle', words('', 27), [812, 126], [300, 38]),
      child('tips', words('', 34), [812, 284], [500, 110], { on: { viewCtl: 1 } }),
    ],
  },
  /** The grown dinosaur stands left of the middle, its baby before it on the right. */
  DinosaurDetailIllustrationDisplayItem: {
    size: [420, 300],
    children: [filling('iconBg', icon('homeland')), child('spNode', empty, [210, 0], corner)],
  },
  DinosaurIllustrationAttrCell: {
    size: [660, 162],
    children: [
      filling('n8', { skin: 'row' }),
      attackPicture,
      speedPicture,
      defencePicture,
      lifePicture,
      child('n43', empty, corner, corner),
      rare,
      place,
      attribute,
      attack,
      speed,
      defence,
      life,
      rareTitle,
      placeTitle,
      attributeTitle,
    ],
  },
  /** While a finger rests on it, its explanation stands above. */
  DinosaurIllustationSkillItem: {
    size: [320, 104],
    reach: [0, 0],
    children: [
      child('loader', empty, [62, 50], [80, 80]),
      child('n18', icon('info'), [286, 50], [36, 36]),
      child('title', words('', 27), [186, 50], [150, 38]),
    ],
  },
  DinosaurIllustratedHandbookSkillDisplayPanel: {
    size: [340, 156],
    children: [
      filling('n0', { skin: 'card', chosen: true }),
      holding('markup', child('des', words('', 20), [20, 50], [300, 85], { anchor: corner })),
      holding('markup', child('title', words('', 28), [20, 14], [300, 36], { anchor: corner })),
    ],
  },
}

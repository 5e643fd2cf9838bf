/*
 * Describes the windows for sending a dinosaur on a trip as plain layout data, keyed by name.
 * Windows pull in cells and buttons through `use` with such a name, so a renamed key has to be
 * renamed there too. Children are placed by their middle unless an `anchor` says otherwise. What
 * changes with the state of a trip hangs on controller pages: alternatives share one spot, and
 * their `on` conditions keep them from showing together. The helpers at the top make the pieces
 * that repeat.
 */
import { type Child, corner, type Layout } from '../../model'
import { child, empty, filling, icon, says, use, white, words } from '../../parts'
import { areas, back, close, frame, title } from '../frame'
import { coins, gems, priced } from './frame'

/** Training trips: the three journeys, who goes, and the question before it leaves or comes back early. */

const here = { on: { statusCtl: 0 } }
/**
 * The page number means something different in each layout that uses it. In `DinosaurExploreCell`
 * page 1 is a trip under way, with its time left and the buttons to end it. In
 * `DinosaurExploreSelectWin` it shows the dinosaur's level, while page 0 shows the request to
 * choose one. `DinosaurExploreSelectItem` numbers its `statusCtl` differently again: 1 is for the
 * formation tag and 2 for the busy tag.
 */
const away = { on: { statusCtl: 1 } }

/** Each journey has its own land. */
const lands = (names: readonly string[], at: readonly [number, number], size: readonly [number, number]) =>
  names.map((name, i) => child(name, icon(`trip${i + 1}`), at, size, { on: { rankCtl: i } }))

/**
 * The pieces after the hour have their middles 21 apart, at 38, 59, 80 and 101, and the seconds
 * end at 101 + 17 = 118, exactly the width of the panel. The hour is built separately because it
 * is aligned to the right: its box ends at 34, so its digits stay close to the first colon.
 */
const time = (name: string, text: string, x: number, width: number) => child(name, words(text, 25), [x, 20], [width, 34])

/** One of a fighter's four values: its name, then its number. */
const value = (name: string, x: number, start = 30): Child[] => [
  child(`${name}_title`, words('', 21, 'green', 'left'), [x, 102], [start, 28], { anchor: [0, 0.5] }),
  child(`${name}_value`, words('', 21, 'brown', 'left'), [x + start, 102], [72, 28], { anchor: [0, 0.5] }),
]
/**
 * The health title gets 52 instead of 30, so its number starts at 188 + 52 = 240 and ends at 312.
 * The next value begins at 336, which leaves a gap of 24. A wider title here means moving the
 * three values after it.
 */
const [hpTitle, hpValue] = value('hp', 188, 52)
/**
 * From here on a value takes 30 for the title, 72 for the number and 24 of space, so the starts
 * lie 126 apart: 336, 462, 588. Title and number are taken apart because the list item names the
 * four titles first and then the numbers, in another order.
 */
const [attackTitle, attackValue] = value('attack', 336)
const [defenseTitle, defenseValue] = value('defense', 462)
/**
 * The last number ends at 588 + 30 + 72 = 690, which leaves 18 free in an item 708 wide.
 */
const [speedTitle, speedValue] = value('speed', 588)

/** Why somebody may not want to go. */
const tag = (text: string): Layout => ({ size: [96, 36], children: [filling('n0', { skin: 'tag' }), filling('n1', white(text, 21))] })

/**
 * The three journeys stand at x = 222, 590 and 958; cells of 350 leave 18 between them. Take care
 * with the pages of the cost: in the cell's `costCtl` and the selection window's `costType`, 0 is
 * coins and 1 is diamonds, but in `DinosaurExporeConfirmWin` coins are 1 and diamonds 2, and page
 * 0 shows neither icon nor counter. The pictures from `lands` lie on one another, one for each
 * page of `rankCtl`, so that the order of their names decides which page shows which land. Prices
 * are listed after the buttons they stand on.
 */
export const trips: Record<string, Layout> = {
  DinosaurExploreWin: {
    size: [1180, 600],
    children: [
      frame('n23'),
      child('n0', { skin: 'sunk' }, [590, 332], [1122, 478]),
      ...areas,
      back(),
      close(),
      gems,
      coins,
      ...[1, 2, 3].map((trip) => child(`item_${trip}`, use('DinosaurExploreCell'), [590 + (trip - 2) * 368, 332], [350, 452])),
      child('n22', empty, corner, corner),
      title(),
    ],
  },
  /** A free journey is one large button; from a running one the dinosaur can be called back or brought home at once. */
  DinosaurExploreCell: {
    size: [350, 452],
    reach: [0, 0],
    controllers: ['costCtl', 'statusCtl', 'rankCtl'],
    children: [
      filling('n17', { skin: 'card' }),
      child('bg', { skin: 'button', colour: 'green' }, [175, 383], [316, 100], here),
      ...lands(['n21', 'n22', 'n23'], [175, 164], [322, 210]),
      child('expPanel', use('DinosaurKitchenCell_condition_1'), [91, 300], [150, 48]),
      child('timePanel', use('DinosaurKitchenCell_condition_2'), [270, 299], [90, 48], { ...here, scale: 1.2 }),
      child('aniNode', empty, [175, 244], corner, { scale: 1.6 }),
      child('n3', white('选恐龙出发', 28), [175, 360], [280, 38], here),
      child('n5', icon('coin'), [126, 401], [40, 40], { on: { statusCtl: 0, costCtl: 0 } }),
      child('n6', icon('gem'), [126, 401], [40, 40], { on: { statusCtl: 0, costCtl: 1 } }),
      child('leftTimePanel', use('DinosaurTimePanel'), [274, 299], [118, 40], away),
      child('cancel', says('CommonBtn_2', '召回'), [70, 383], [106, 96], away),
      child('n18', icon('clock'), [194, 298], [38, 38]),
      child('finishNow', use('TripFinishBtn'), [230, 383], [206, 96], away),
      child('n20', icon('gem'), [170, 403], [36, 36], away),
      child('finishPrice', white('', 27), [246, 403], [110, 34], away),
      child('dinoLevel', white('', 25), [175, 84], [300, 34], away),
      child('price', white('', 29), [196, 401], [110, 38], here),
      child('title', words('', 30), [175, 35], [300, 42]),
    ],
  },
  TripFinishBtn: priced('立即完成', [206, 96]),
  DinosaurTimePanel: {
    size: [118, 40],
    children: [
      child('hour', words('0', 25, 'brown', 'right'), [16, 20], [36, 34]),
      time('splice_1', ':', 38, 10),
      time('minute', '00', 59, 34),
      time('splice_2', ':', 80, 10),
      time('second', '00', 101, 34),
    ],
  },
  /** The button stands above the land: below, what brings a dinosaur home for diamonds comes up under the finger. */
  DinosaurExploreSelectWin: {
    size: [1180, 600],
    controllers: ['costType', 'rankCtl', 'statusCtl'],
    children: [
      frame('n3'),
      child('n0', { skin: 'sunk' }, [396, 332], [732, 470]),
      ...areas,
      back(),
      close(),
      gems,
      coins,
      child('list', { list: 'DinosaurExploreSelectItem', flow: 'down', gap: 6 }, [396, 334], [708, 446]),
      child('n51', { skin: 'card' }, [958, 332], [372, 470]),
      child('startExploreBtn', use('TripStartBtn'), [958, 252], [320, 96]),
      child('n31', empty, corner, corner),
      child('bg', empty, corner, corner),
      ...lands(['n33', 'n34', 'n35'], [958, 430], [344, 224]),
      child('expPanel', use('DinosaurKitchenCell_condition_1'), [876, 173], [166, 48]),
      child('timePanel', use('DinosaurKitchenCell_condition_2'), [1064, 172], [90, 48], { scale: 1.2 }),
      child('aniNode', empty, [958, 514], corner, { scale: 1.6 }),
      child('n39', icon('coin'), [904, 270], [38, 38], { on: { costType: 0 } }),
      child('n40', icon('gem'), [904, 270], [38, 38], { on: { costType: 1 } }),
      child('n41', icon('clock'), [990, 170], [42, 42]),
      child('dinoLevel', white('', 26), [958, 346], [320, 36], away),
      child('price', white('', 28), [976, 270], [110, 36]),
      child('exploreTitle', words('', 29), [958, 124], [300, 40]),
      title('选择恐龙'),
      child('tips', white('选一只恐龙吧', 28), [958, 438], [300, 40], here),
    ],
  },
  TripStartBtn: priced('出发历练', [320, 96]),
  DinosaurExploreSelectItem: {
    size: [708, 128],
    controllers: ['statusCtl'],
    children: [
      filling('bg', { skin: 'row' }),
      child('n1', empty, corner, corner),
      child('aniNode', empty, [92, 108], corner, { scale: 1.15 }),
      child('name', words('', 25, 'brown', 'left'), [186, 28], [236, 34], { anchor: [0, 0.5] }),
      ...['icon_attr', 'icon_fight', 'icon_rare'].map((name, i) => child(name, empty, [570 + i * 50, 30], [46, 46])),
      child('progress', use('LevelProcess'), [440, 66], [500, 30]),
      child('n22', icon('experience'), [196, 66], [42, 42]),
      child('level', white('', 19), [196, 68], [30, 24]),
      hpTitle,
      attackTitle,
      defenseTitle,
      speedTitle,
      hpValue,
      speedValue,
      defenseValue,
      attackValue,
      child('n32', use('InFormationTag'), [480, 28], [96, 36], { on: { statusCtl: 1 } }),
      child('n33', use('BusyTag'), [480, 28], [96, 36], { on: { statusCtl: 2 } }),
      child('progressValue', white('', 20), [450, 65], [300, 26]),
      filling('touchArea', empty),
    ],
  },
  InFormationTag: tag('阵型中'),
  BusyTag: tag('忙碌中'),
  /** Its button, too, stands above where a dinosaur is brought home for diamonds. */
  DinosaurExporeConfirmWin: {
    size: [540, 430],
    controllers: ['costType'],
    children: [
      frame('n3'),
      child('n0', { skin: 'counter' }, [270, 240], [190, 46], { on: { costType: [1, 2] } }),
      ...areas,
      close(),
      child('confirmBtn', use('CommonBtn_1'), [270, 318], [260, 76]),
      child('n8', icon('coin'), [190, 240], [52, 52], { on: { costType: 1 } }),
      child('n9', icon('gem'), [190, 240], [52, 52], { on: { costType: 2 } }),
      title(),
      child('context', words('', 27), [270, 156], [450, 110]),
      child('price', white('', 28), [284, 239], [130, 38]),
    ],
  },
}

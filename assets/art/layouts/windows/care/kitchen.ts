/*
 * Describes the kitchen window, the cell for one kind of food and the small pieces inside that
 * cell. The window has a list of cells, two tabs at its left and a counter for the stock of food.
 * Pieces that have several looks hold them all at once, each tied to a page of a controller, so a
 * state only has to choose the page. The dining room uses the counter and the second condition by
 * name too, so a change to them shows there as well.
 */
import { type Child, corner, type Layout, type Words } from '../../model'
import { button, child, empty, filling, icon, use, white, words } from '../../parts'
import { areas, back, close, frame, title } from '../frame'
import { coins, gems } from './frame'
import { cards } from './hatching'

/** The kitchen: food for those who patrol and for those who fight. */

/** What lies on the shelf below the cook. */
const larder = ['lettuce', 'steak', 'bluefish', 'apple', 'broccoli', 'drumstick'].map((food, i) =>
  child(`n${i + 10}`, icon(food), [62 + i * 41, 532], [38, 38]),
)

/**
 * Both tabs share one column and are 172 high, so middles at 200 and 380 leave 8 between them.
 * Their right edge at 382 just meets the sunken panel, which starts at 381.
 */
const tab = (name: string, y: number) => child(name, use('KitchenTab'), [344, y], [76, 172])

/** Only what is paid shows its picture; a watched film shows no price. */
const paid = (name: string, picture: string, page: number): Child =>
  child(name, icon(picture), [page === 2 ? 82 : 34, 22], page === 2 ? [54, 54] : [38, 38], { on: { goodType: page } })

/**
 * The width of 0 is added to the full width of the parent, so the line follows whatever room it
 * gets: 200 in a kitchen cell, 206 in the dining room. more is spread last and could replace the
 * pin or stretch.
 */
const line = (name: string, look: Words, more: Partial<Child>) =>
  child(name, look, corner, [0, 34], { pin: [0.5, 0.5], stretch: [1, 0], ...more })

/**
 * The list is exactly three cells wide: 3 times 226 and two gaps of 20 make 718, so a wider cell
 * or gap pushes the third one out. In the second condition, page 0 shows plain text, page 1 the
 * warning on a tag and page 2 the food with its amount. For the price, pages 0 and 1 show a number
 * beside coin or gem, and page 2 shows the film alone. The counter stretches with its place, so
 * the kitchen can make it 224 wide though its own size is 204.
 */
export const kitchen: Record<string, Layout> = {
  DinosaurKitchenWin: {
    size: [1180, 600],
    children: [
      frame('n4'),
      child('n5', { skin: 'sunk' }, [766, 332], [770, 470]),
      child('n6', { skin: 'speech' }, [168, 150], [256, 118]),
      child('n7', words('今天做点\n什么好吃的？', 25), [168, 138], [220, 76]),
      child('n8', icon('cook'), [168, 316], [230, 220]),
      child('n9', { skin: 'row' }, [164, 494], [256, 132]),
      ...larder,
      child('n0', empty, corner, corner),
      ...areas,
      child('list', { list: 'DinosaurKitchenCell', flow: 'right', gap: 20 }, [766, 334], [718, 430]),
      child('foodPanel', use('DinosaurFoodDisplayPanel'), [164, 470], [224, 64]),
      close(),
      tab('tab_1', 200),
      tab('tab_2', 380),
      title('恐龙厨房'),
      coins,
      gems,
      back('back'),
    ],
  },
  KitchenTab: button(
    [76, 172],
    [
      filling('n0', { skin: 'sideTab' }, 0, { on: { c1: 0 } }),
      filling('n1', { skin: 'sideTab', chosen: true }, 0, { on: { c1: 1 } }),
      child('title', white('', 31), [42, 86], [40, 100]),
    ],
    { controllers: ['c1'] },
  ),
  DinosaurKitchenCell: {
    size: [226, 424],
    button: true,
    children: [
      ...cards,
      child('n2', { skin: 'button', colour: 'green' }, [113, 358], [192, 82]),
      child('bg', { skin: 'halo', colour: 'green' }, [113, 112], [172, 172]),
      child('spriteNode', use('DinosaurKitchenCell_sprite_node'), [113, 112], [124, 124]),
      child('priceNode', use('DinosaurKitchenCell_price_node'), [113, 354], [164, 44]),
      child('condition_1', use('DinosaurKitchenCell_condition_1'), [113, 226], [190, 44]),
      child('condition_2', use('DinosaurKitchenCell_condition_2'), [113, 282], [200, 56]),
    ],
  },
  DinosaurKitchenCell_sprite_node: { size: [124, 124], children: [filling('icon', empty)] },
  /** An amount that is won, with food or with experience. */
  DinosaurKitchenCell_condition_1: {
    size: [190, 44],
    children: [filling('n5', { skin: 'row' }), child('value', words('', 25), [0, -2], [-20, 34], { pin: [0.5, 0.5], stretch: [1, 0] })],
  },
  /** How much is left: a time or a number, nothing any more, or what it costs to begin. */
  DinosaurKitchenCell_condition_2: {
    size: [212, 56],
    controllers: ['conditionCtl'],
    children: [
      child('n5', icon('food'), [76, 28], [46, 46], { on: { conditionCtl: 2 } }),
      child('n10', { skin: 'tag' }, corner, [0, 42], { pin: [0.5, 0.5], stretch: [1, 0], on: { conditionCtl: 1 } }),
      line('leftTime', words('', 20), { on: { conditionCtl: 0 } }),
      line('leftTime_warning', white('', 20), { on: { conditionCtl: 1 } }),
      child('value', words('', 30, 'brown', 'left'), [108, 28], [90, 40], { anchor: [0, 0.5], on: { conditionCtl: 2 } }),
    ],
  },
  DinosaurKitchenCell_price_node: {
    size: [164, 44],
    controllers: ['goodType'],
    children: [
      child('price', white('', 30), [106, 22], [92, 40], { on: { goodType: [0, 1] } }),
      paid('n4', 'coin', 0),
      paid('n5', 'gem', 1),
      paid('n6', 'video', 2),
    ],
  },
  /** A stock of food, for patrols or for fights. */
  DinosaurFoodDisplayPanel: {
    size: [204, 64],
    controllers: ['ctl'],
    children: [
      child('n0', { skin: 'counter' }, [24, 9], [-24, -18], { anchor: corner, stretch: [1, 1] }),
      child('n1', icon('glint'), [50, 16], [22, 22]),
      child('label_number', white('0', 28), [30, -1], [-80, 36], { pin: [0.5, 0.5], stretch: [1, 0] }),
      child('n5', icon('food'), [32, 32], [62, 62], { on: { ctl: 0 } }),
      child('n7', icon('fightFood'), [32, 32], [62, 62], { on: { ctl: 1 } }),
    ],
  },
}

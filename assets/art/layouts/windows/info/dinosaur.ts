/*
 * Lays out the window about one dinosaur: three tabs, three panels of which one shows at a time,
 * and the list items inside the panels. The controller `TabCtl` holds the open page, and tabs,
 * panels and arrows agree on it only through the numbers 0, 1 and 2 passed to their helpers. The
 * panels are components of their own, of the common size `body`, and are tied in by name.
 */
import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, from, icon, pressed, use, white, words } from '../../parts'
import { cross, heading } from '../frame'

/** Everything about a dinosaur, on three pages: itself, its age of the earth, its food. */

const body: Point = [896, 368]

/** A tap on a tab turns `TabCtl` to its page. */
const tab = (name: string, i: number) =>
  child(`tab_${name}`, use('BuildingDinosaurTab', ['dinosaurs', 'land', 'food'][i]), [146 + i * 214, 87], [208, 70])
/**
 * Shows on page `i` alone, so that number must be the one given to the tab of the same name. The
 * panel begins at 122 and is 368 high, which brings it to 490, the lower edge of the sunken ground
 * behind it.
 */
const panel = (name: string, component: string, i: number) => from(`${name}Panel`, use(component), [32, 122], body, { on: { TabCtl: i } })
/**
 * Shows on the food page only. The two places, 76 and 884, lie 404 to either side of the window's
 * middle at 480.
 */
const arrow = (name: string, component: string, x: number) => child(name, use(component), [x, 300], [80, 86], { on: { TabCtl: 2 } })

/**
 * From the oldest to the latest. The array counts from 0 but the part names count from 1, hence
 * `periods[i - 1]`.
 */
const periods = ['三叠纪', '侏罗纪早期', '侏罗纪晚期', '白垩纪早期', '白垩纪晚期', '奇想时代']
/**
 * The middle of a column, counted from 0: 90 for the first, 780 for the sixth. Veils are 132 wide,
 * which leaves 6 between neighbours.
 */
const column = (i: number) => 90 + 138 * i
/**
 * The orders in which titles and veils are listed as children; they don't move anything, since the
 * place comes from the number itself. The third veil in the list is `p_5` and still stands at 642,
 * under the same number as its title. Each list must hold 1 to 6 once, or a column would lose its
 * part.
 */
const [later, covers] = [
  [6, 5, 4, 3, 2, 1],
  [1, 2, 5, 3, 6, 4],
]

/**
 * The two grounds of a tab share the button's four pages between them, 0 and 2 plain, 1 and 3
 * chosen, so one of them is always there. The food list is 534 wide because four items of 120 with
 * three gaps of 18 fill it exactly; a change to the item's size or the gap must be carried over.
 * The item of the info panel is as large as its list, so one fills it.
 */
export const dinosaur: Record<string, Layout> = {
  BuildingDinosaurInfoWin: {
    size: [960, 524],
    controllers: ['TabCtl'],
    children: [
      filling('dragArea', empty),
      filling('contentArea', empty),
      filling('n7', use('WindowFrame')),
      child('n4', empty, corner, corner),
      cross('closeButton'),
      from('base', { skin: 'sunk' }, [32, 120], [896, 370]),
      panel('info', 'BuildingDinoInfoPanel', 0),
      panel('period', 'BuildingDinoPeriodPanel', 1),
      panel('food', 'BuildingDinoFoodPanel', 2),
      heading('恐龙资料'),
      arrow('rightBtn', 'RightBtn', 884),
      arrow('leftBtn', 'LeftBtn', 76),
      tab('info', 0),
      tab('period', 1),
      tab('food', 2),
      child('group', empty, corner, corner),
      child('shareToChatBtn', use('BuildingDinoShareBtn'), [792, 82], [176, 64]),
    ],
  },
  BuildingDinosaurTab: button(
    [208, 70],
    [
      filling('n0', { skin: 'tab' }, 0, { on: { button: [0, 2] } }),
      filling('n1', { skin: 'tab', chosen: true }, 0, { on: { button: [1, 3] } }),
      child('icon', empty, [36, 40], [46, 46]),
      child('title', white('', 26), [128, 25], [130, 34]),
      child('cotent', words('', 20), [128, 52], [132, 26]),
    ],
  ),
  BuildingDinoShareBtn: button(
    [176, 64],
    [
      ...pressed({ skin: 'button', colour: 'blue' }),
      child('n2', icon('chat'), [40, 29], [44, 44]),
      child('title', white('分享', 27), [110, 29], [90, 36]),
    ],
  ),
  /** Both dinosaurs stand in `display`, twice as large as in other windows; it begins at the picture's upper left corner. */
  BuildingDinoInfoPanel: {
    size: body,
    children: [
      from('n0', { skin: 'clearing' }, [12, 14], [450, 340]),
      from('n1', { skin: 'row' }, [474, 14], [410, 342]),
      from('infoList', { list: 'BuildingDinoInfoItem', flow: 'down', gap: 0 }, [476, 20], [406, 326]),
      from('display', empty, [12, 14], corner, { scale: 2 }),
    ],
  },
  BuildingDinoInfoItem: {
    size: [406, 326],
    children: [
      from('description', words('', 23, 'brown', 'left'), [20, 154], [368, 128]),
      from('name', words('', 29, 'brown', 'left'), [20, 4], [368, 88]),
      from('effect_coin', words('', 29, 'brown', 'left'), [62, 98], [86, 40]),
      from('effect_xp', words('', 29, 'brown', 'left'), [196, 98], [60, 40]),
      child('icon_coin', icon('coin'), [38, 118], [44, 44]),
      child('icon_xp', icon('experience'), [172, 118], [44, 44]),
      from('effect_unit', words('', 20, 'brown', 'right'), [256, 88], [134, 62]),
      from('bodyLength', words('', 24, 'green', 'left'), [20, 284], [368, 34]),
    ],
  },
  /** Six ages from left to right; a veil lies over every age but the dinosaur's own. */
  BuildingDinoPeriodPanel: {
    size: body,
    children: [
      from('n1', { skin: 'ages' }, [21, 66], [872, 290]),
      child('title', words('它生活在什么时候？', 28), [448, 36], [560, 40]),
      child('now', white('现在', 25), [858, 330], [64, 34]),
      ...later.map((i) => child(`title_p_${i}`, white(periods[i - 1], 23), [column(i - 1), 286], [130, 32])),
      ...covers.map((i) => child(`p_${i}`, { skin: 'veil' }, [column(i - 1), 186], [132, 236])),
    ],
  },
  BuildingDinoFoodPanel: {
    size: body,
    children: [
      child('n0', words('它最爱吃这些：', 28), [448, 40], [560, 40]),
      child('list', { list: 'BuildingDinoFoodItem', flow: 'right', gap: 18 }, [448, 208], [534, 170], { scale: 1.3 }),
    ],
  },
  /** The game places the food from the upper left corner. */
  BuildingDinoFoodItem: {
    size: [120, 170],
    children: [
      filling('n0', { skin: 'card' }),
      from('icon', empty, [12, 12], [96, 96]),
      child('name', words('', 23), [60, 134], [112, 32]),
    ],
  },
}

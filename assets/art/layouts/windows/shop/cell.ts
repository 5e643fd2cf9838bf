import type { Point } from '../../../svg'
import { corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, says, use, white, words } from '../../parts'

/**
 * The card of one thing on sale. The game moves the price to the height of the first or of the second line of facts,
 * so both begin at the same height and their texts stand lower inside: wherever the price goes, it stays at the card's foot.
 */
export const cell: Point = [240, 384]

const lines = 208
const whole = { anchor: corner }
const left = { anchor: [0, 0.5] as Point }
const fact = (name: string, x: number, y: number, width: number) => child(name, words('', 22, 'brown', 'left'), [x, y], [width, 28], left)
const note = (y: number, height: number) => child('n5', { skin: 'shopNote' }, [6, y], [208, height], whole)
const sign = (name: string, picture: string, x: number, y: number) => child(name, icon(picture), [x, y], [27, 27])

/** A card that no shop has filled: its paper first, then empty places. */
const plain = (names: readonly string[]) =>
  names.map((name) => (name === 'n0' ? filling(name, { skin: 'card' }) : child(name, empty, corner, [10, 10], whole)))

/** What is on sale. Dinosaurs stand in `bg`, their feet 110 to the right and 200 down. */
const goods = [
  child('bg', empty, [10, 2], [220, 240], whole),
  child('buildingName', words('', 26), [120, 27], [214, 34]),
  child('spriteNode', use('ShopCell_sprite_node'), [10, 46], [220, 160], whole),
]
const date = child('readyDate', words('', 22), [120, 180], [200, 30], { hidden: true })

export const cells: Record<string, Layout> = {
  ShopCell: button(cell, [
    filling('n0', { skin: 'card' }, 0, { on: { button: [0, 2] } }),
    filling('n1', { skin: 'card', chosen: true }, 0, { on: { button: [1, 3] } }),
    child('n2', { skin: 'shopMeadow' }, [10, 46], [220, 256], whole),
    child('n3', icon('shopPrints'), [120, 337], [110, 36]),
    ...goods,
    child('price', use('ShopCell_price_node'), [10, lines - 5], [220, 166], whole),
    child('condition_1', use('ShopCell_condition_1_node'), [10, lines], [220, 42], whole),
    child('condition_2', use('ShopCell_condition_2_node'), [10, lines], [220, 90], whole),
    date,
    child('discountLabel', use('DiscountLabel'), [82, 68], [136, 32], { hidden: true }),
    child('vipUnlock', says('CommonBtn_3', '月卡解锁'), [120, 206], [170, 64], { hidden: true }),
  ]),
  /** The game sets the size and the place of the picture; a keeper looks out from behind the facts below. */
  ShopCell_sprite_node: {
    size: [220, 160],
    children: [child('icon', empty, corner, [170, 150], whole), child('breederAni', empty, [136, 114], [84, 84], whole)],
  },
  /** Pages: to be bought, locked, only a number. */
  ShopCell_price_node: {
    size: [220, 166],
    controllers: ['c1'],
    children: [
      child('n0', { skin: 'button', colour: 'green' }, [110, 129], [206, 56], { on: { c1: 0 } }),
      child('n1', { skin: 'button', colour: 'locked' }, [110, 129], [206, 56], { on: { c1: 1 } }),
      child('n2', icon('lock'), [188, 124], [34, 34], { on: { c1: 1 } }),
      child('icon', icon('coin'), [34, 126], [38, 38]),
      child('price', white('', 30), [112, 126], [116, 38]),
      child('price_free', white('免费', 30), [110, 126], [150, 38]),
      child('number', words('', 27), [110, 132], [190, 36]),
    ],
  },
  ShopCell_condition_1_node: {
    size: [220, 42],
    children: [
      note(0, 42),
      child('condition_no', words('', 22), [110, 18], [198, 28]),
      sign('icon_time', 'clock', 92, 18),
      fact('condition_keeper', 44, 18, 30),
      fact('condition_time', 109, 18, 102),
      sign('icon_keeper', 'hammer', 27, 18),
    ],
  },
  /** The unit stands 15 or 20 higher when it is the only text. */
  ShopCell_condition_2_node: {
    size: [220, 90],
    children: [
      note(35, 54),
      sign('icon_xp', 'experience', 130, 50),
      sign('icon_coin', 'coin', 30, 50),
      fact('effect_coin', 47, 50, 66),
      fact('effect_xp', 148, 50, 62),
      child('effect_unit', words('', 21), [110, 76], [198, 26]),
      child('condition_no', words('', 22), [110, 62], [198, 28]),
    ],
  },
  /** Two plain cards of the tribe. */
  UnionShopCell: {
    size: cell,
    controllers: ['button'],
    children: [...plain(['n0', 'n1', 'n2', 'n3']), ...goods, date, ...plain(['n30', 'n31'])],
  },
  UnionShopItem: {
    size: cell,
    children: [
      ...plain(['n0', 'n1']),
      ...goods,
      date,
      ...plain(['n6']),
      child('value', white('0', 30), [120, 330], [160, 40]),
      ...plain(['n8']),
    ],
  },
}

/*
 * Builds the layouts of two windows, `ShopWin` and `DinosaurWin`, and of the doors inside them. A
 * window is put together from `frame`, `purse`, `doors` and `title`; `doors` only places named
 * children that point to components, and the layouts of those components stand in the same record.
 * Most of them come from `entry`, which walks through a string of child names and hands out
 * pictures in turn. So the names and their order are data: a change to either moves a picture to
 * another child.
 */
import type { Point } from '../../../svg'
import type { Colour } from '../../../ui/skin'
import { type Child, corner, type Layout } from '../../model'
import { button, child, empty, filling, icon, use, white, words } from '../../parts'

/** The two large menus: six doors that lead on, each with its picture and its name. */

const door: Point = [296, 192]
const whole = { anchor: corner }

/** A picture by name, the middle of its place and its width and height. */
type Thing = readonly [picture: string, x: number, y: number, width: number, height: number]

/** Things stand in the order of the names after the ground; the sign `n6` and the title keep to the lower edge. */
const entry = (name: string, order: string, ground: Colour, things: readonly Thing[]): Layout => {
  // The first name becomes the ground. With `usual` that is `n2`, and `n4 n5 n8 n6 title` go on to
  // `make` in this order.
  const [back, ...names] = order.split(' ')
  // A copy, because `make` takes things off the front and the caller's list is readonly.
  const waiting = [...things]
  const make = (own: string): Child => {
    // The sign is 54 high around y 150, so it covers 123 to 177 and hangs 12 below the ground,
    // which ends at 9 + 156 = 165.
    if (own === 'n6') return child(own, { skin: 'button', colour: ground === 'locked' ? 'locked' : 'orange' }, [148, 150], [232, 54])
    if (own === 'title') return child(own, white(name, 30), [148, 147], [210, 40])
    // This relies on `map` running from left to right. `BreederBtn` has two things: `n4` gets the
    // tree house, `n5` the keeper, and `n8` finds the list empty and becomes an empty child of 10
    // x 10, so the name still exists. Things beyond the number of free names would be dropped
    // silently.
    const [picture, x, y, width, height] = waiting.shift() ?? ['', 0, 0, 10, 10]
    return child(own, picture ? icon(picture) : empty, [x, y], [width, height])
  }
  // The two cards fill the same place and take turns: pages 0 and 2 of `button` show `n0`, pages 1
  // and 3 the chosen `n1`.
  return button(door, [
    filling('n0', { skin: 'card' }, 0, { on: { button: [0, 2] } }),
    filling('n1', { skin: 'card', chosen: true }, 0, { on: { button: [1, 3] } }),
    child(back, { skin: 'shopMeadow', colour: ground }, [9, 9], [278, 156], whole),
    ...names.map(make),
  ])
}

const usual = 'n2 n4 n5 n8 n6 title'
const size: Point = [1012, 600]
/**
 * Middles of a grid of three columns and two rows. Place 4 is column 1, row 1: 188 + 318 = 506 and
 * 197 + 206 = 403. Doors of 296 x 192 leave gaps of 22 across and 14 down, and 40 free at both
 * sides of the window.
 */
const places = [0, 1, 2, 3, 4, 5].map((i): Point => [188 + (i % 3) * 318, 197 + Math.floor(i / 3) * 206])

/**
 * The position in the list picks the place, so reordering moves doors, and there are places for
 * six at most.
 */
const doors = (names: readonly (readonly [name: string, component: string])[]) =>
  names.map(([name, component], i) => child(name, use(component), places[i], door))

/**
 * The frame begins at y 38, which leaves the title at y 34 lying across its upper edge. The hint
 * is anchored at its right edge, so it reaches from x 974 back to 574, clear of the second purse,
 * which ends at 447.
 */
const frame = (hint: string): Child[] => [
  child('n0', use('WindowFrame'), [0, 38], [size[0], size[1] - 38], whole),
  child('dragArea', empty, corner, corner),
  child('contentArea', words(hint, 23, 'brown', 'right'), [974, 537], [400, 32], { anchor: [1, 0.5] }),
  child('close', use('CloseBtn'), [size[0] - 26, 64], [68, 74]),
]
const title = (text: string) => child('title', white(text, 36), [size[0] / 2, 34], [280, 48])
const purse = (name: string, component: string, x: number) => child(name, use(component), [x, 537], [190, 64])

/**
 * `ComingSoonBtn` is written out because there `n5` is the sign and `n8` the words, names that
 * `entry` would give to pictures.
 */
export const hubs: Record<string, Layout> = {
  ShopWin: {
    size,
    children: [
      ...frame('想让公园变成什么样？'),
      purse('addCoin', 'AddCoinBtn', 136),
      purse('addDiamond', 'AddDiamondBtn', 352),
      ...doors([
        ['bank', 'BankBtn'],
        ['breeder', 'BreederBtn'],
        ['building', 'BuildingBtn'],
        ['expend', 'ExpendBtn'],
        ['warehouse', 'WarehouseBtn'],
        ['decoration', 'DecorationBtn'],
      ]),
      title('商店'),
    ],
  },
  BankBtn: entry('银行', usual, 'orange', [['shopPiggyBank', 148, 76, 180, 130]]),
  BreederBtn: entry('饲养员', usual, 'green', [
    ['shopTreeHouse', 96, 76, 150, 134],
    ['shopKeeper', 196, 78, 130, 118],
  ]),
  BuildingBtn: entry('建筑', usual, 'blue', [
    ['shopToyShop', 86, 82, 140, 116],
    ['shopCarousel', 196, 74, 130, 136],
  ]),
  ExpendBtn: entry('扩建土地', usual, 'green', [
    ['shopForest', 148, 76, 200, 120],
    ['plus', 252, 42, 50, 50],
  ]),
  WarehouseBtn: entry('仓库', usual.replace('n8', 'n9'), 'orange', [['shopWarehouse', 148, 74, 170, 130]]),
  DecorationBtn: entry('装饰', usual, 'red', [
    ['shopCherryTree', 74, 72, 100, 118],
    ['shopFountain', 164, 80, 140, 112],
    ['shopFlowers', 244, 108, 66, 42],
  ]),
  DinosaurWin: {
    size,
    children: [
      ...frame('今天想认识哪位新朋友？'),
      ...doors([
        ['dino_normal', 'NormalDinoBtn'],
        ['dino_special', 'SpecialDinoBtn'],
        ['illustratedHandbookBtn', 'IllustratedHandbookBtn'],
        ['hatchery', 'HatcheryCentreBtn'],
        ['breeding', 'DinoDateBtn'],
        ['comesoon', 'ComingSoonBtn'],
      ]),
      purse('addCoin', 'AddCoinBtn', 136),
      purse('addGem', 'AddDiamondBtn', 352),
      title('恐龙'),
    ],
  },
  NormalDinoBtn: entry('普通恐龙', 'n2 n4 n5 n6 title n8', 'green', [
    ['shopDiplodocus', 116, 70, 180, 132],
    ['shopTriceratops', 204, 92, 140, 96],
  ]),
  SpecialDinoBtn: entry('特殊恐龙', usual, 'blue', [
    ['shopSpinosaurus', 138, 76, 200, 130],
    ['gem', 250, 42, 52, 52],
    ['glint', 270, 22, 22, 22],
  ]),
  IllustratedHandbookBtn: entry('恐龙图鉴', 'n2 n4 n5 n6 n8 title', 'orange', [
    ['shopStegosaurus', 106, 82, 172, 108],
    ['book', 236, 76, 104, 104],
  ]),
  HatcheryCentreBtn: entry('孵化中心', usual, 'green', [['shopHatchery', 148, 72, 160, 134]]),
  DinoDateBtn: entry('繁育中心', usual, 'red', [['shopBreeding', 148, 72, 170, 138]]),
  ComingSoonBtn: button(door, [
    filling('n0', { skin: 'card' }, 0, { on: { button: [0, 2] } }),
    filling('n1', { skin: 'card' }, 0, { on: { button: [1, 3] } }),
    child('n2', { skin: 'shopMeadow', colour: 'locked' }, [9, 9], [278, 156], whole),
    child('n4', icon('egg'), [148, 74], [110, 110]),
    child('n5', { skin: 'button', colour: 'locked' }, [148, 150], [232, 54]),
    child('n8', white('敬请期待', 30), [148, 147], [210, 40]),
  ]),
  DinosaurEmptyBtn: button(door, [
    filling('n0', { skin: 'card' }, 0, { on: { button: [0, 2] } }),
    filling('n1', { skin: 'card', chosen: true }, 0, { on: { button: [1, 3] } }),
    child('n2', { skin: 'shopMeadow', colour: 'locked' }, [9, 9], [278, 156], whole),
  ]),
}

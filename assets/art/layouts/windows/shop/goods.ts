import type { Point } from '../../../svg'
import { type Child, corner, type Layout } from '../../model'
import { button, child, counter, empty, filling, icon, use, white, words } from '../../parts'
import { cell } from './cell'

/** Windows with one long row of goods. Each begins 38 above its panel, with the ribbon. */
export const size: Point = [1200, 600]

const whole = { anchor: corner }
const tray = { top: 104, height: 400 }
/** At its end the last card stands clear of the fading. */
const row = (name = 'list') =>
  child(name, { list: 'ShopCell', flow: 'right', gap: 12, end: 36 }, [38, tray.top + 8], [size[0] - 69, cell[1]], whole)
/** The row fades out where it goes on. */
const fade = (name: string) => child(name, { skin: 'shopFade' }, [26, tray.top], [size[0] - 52, tray.height], whole)

const panel = (name: string) => child(name, use('WindowFrame'), [0, 38], [size[0], size[1] - 38], whole)
const shelf = (name: string) => child(name, { skin: 'sunk' }, [26, tray.top], [size[0] - 52, tray.height], whole)
const bunting = (name: string, x: number) => child(name, { skin: 'shopBunting' }, [x, 76], [290, 52])

/** A tab that stands on the shelf; page 1 is the chosen one. */
const tab = (text: string, picture: string): Layout =>
  button(
    [150, 64],
    [
      child('n0', { skin: 'tab' }, [0, 8], [150, 56], { ...whole, on: { c1: 0 } }),
      child('n1', { skin: 'tab', chosen: true }, [0, 8], [150, 56], { ...whole, on: { c1: 1 } }),
      child('n2', icon(picture), [36, 38], [42, 42]),
      child('n3', words(text, 26), [96, 38], [84, 34], { on: { c1: 0 } }),
      child('title', white(text, 27), [96, 38], [84, 34], { on: { c1: 1 } }),
    ],
    { controllers: ['c1'] },
  )

/** A purse on the window's lower edge; the first place is the left one. */
const purse = (name: string, component: string, place: number) => child(name, use(component), [136 + place * 216, 537], [190, 64])
const coins = purse('addCoin', 'AddCoinBtn', 0)
const gems = purse('addGem', 'AddDiamondBtn', 1)
const gifts = purse('addDonate', 'AddDonateBtn', 2)

const back = child('backBtn', use('BackBtn'), [26, 64], [68, 74])
const close = child('close', use('CloseBtn'), [size[0] - 26, 64], [68, 74])
const arrows = [child('rightBtn', use('RightBtn'), [size[0] - 4, 304], [80, 86]), child('leftBtn', use('LeftBtn'), [4, 304], [80, 86])]
const title = (text: string) => child('title', white(text, 36), [size[0] / 2, 34], [280, 48])

/** Somebody has walked over the shelf; it shows where no cards are. */
const trail = (name: string, i: number) =>
  child(name, icon('shopTrail'), [180 + i * 168, i % 2 ? 396 : 196], [210, 68], { turn: i % 2 ? 24 : -18 })

/** Everything up to the buttons; windows with tabs have no flags on their left side. */
const stall = (hint: string, tabs = false): Child[] => [
  panel('n13'),
  shelf('n14'),
  tabs ? child('n15', empty, corner, [10, 10]) : bunting('n15', 228),
  bunting('n16', size[0] - 228),
  child('hint', words(hint, 23, 'brown', 'right'), [1160, 537], [tabs ? 400 : 560, 32], { anchor: [1, 0.5] }),
  ...['n19', 'n20', 'n21', 'n25', 'n22', 'n23'].map(trail),
  row(),
  fade('n0'),
  back,
  close,
]

/** Lies in the middle of a shelf that can run empty. */
const notice = (text = '') => child('tips', words(text, 30), [size[0] / 2, 304], [860, 84], { hidden: true })

/** What only the shops have in which a tribe sells, too. */
const tribal = [
  child('normalBtn', use('ShopNormalTab'), [150, 74], [150, 64]),
  child('unionBtn', use('ShopUnionTab'), [304, 74], [150, 64]),
  gifts,
]

const buying = '点一下喜欢的，就能搬进公园！'
const shop = (name: string, hint = buying, tabs = false): Layout => ({
  size,
  children: [...stall(hint, tabs), gems, coins, ...arrows, title(name), ...(tabs ? tribal : [])],
})
const keepers = shop('饲养员小屋')
const warehouse = shop('仓库', '点一下，就能放回公园！')
const allHere = notice('这里的恐龙都已经请来啦！')

export const goods: Record<string, Layout> = {
  BuildingWin: shop('建筑商店'),
  BreederWin: { ...keepers, children: [...keepers.children, notice()] },
  DecorationWin: shop('装饰商店', buying, true),
  WarehouseWin: { ...warehouse, children: [...warehouse.children, notice('仓库还空着。编辑公园时点“存入仓库”，\n就能把东西收进来！')] },
  NormalDinosaurWin: {
    size,
    controllers: ['c1'],
    children: [...stall(buying, true), ...arrows, title('恐龙商店'), coins, gems, ...tribal, allHere],
  },
  SpecialDinosaurWin: { size, children: [...stall(buying), ...arrows, title('特殊恐龙'), coins, gems, allHere] },
  /** What a member has given to the tribe. */
  AddDonateBtn: counter('contribution'),
  ShopNormalTab: tab('普通', 'shop'),
  ShopUnionTab: tab('部落', 'tribe'),
  /** The shop of the tribe; things are bought back home. */
  UnionShopWin: {
    size,
    children: [
      panel('n0'),
      child('n11', use('TrailShelf'), [26, tray.top], [size[0] - 52, tray.height], whole),
      child('decBtn', use('UnionShopDecorationTab'), [150, 74], [150, 64]),
      child('dinoBtn', use('UnionShopDinosaurTab'), [304, 74], [150, 64]),
      row(),
      fade('n13'),
      { ...close, name: 'closeBtn' },
      title('部落商店'),
      { ...gifts, name: 'addScoreBtn', at: [136, 537] },
    ],
  },
  /** The row's ground with a trail of its own. */
  TrailShelf: {
    size: [size[0] - 52, tray.height],
    children: [
      filling('n0', { skin: 'sunk' }),
      ...[0, 1, 2, 3, 4, 5].map((i) => {
        const step = trail(`n${i + 1}`, i)
        return { ...step, at: [step.at[0] - 26, step.at[1] - tray.top] as const }
      }),
    ],
  },
  UnionShopDecorationTab: tab('装饰', 'decorations'),
  UnionShopDinosaurTab: tab('恐龙', 'dinosaurs'),
}

import { type Child, corner, type Layout } from '../../model'
import { child, use, white, words } from '../../parts'

/**
 * Packs of coins and diamonds, two in a row. The game lays them out from the spot on which the ground stands:
 * x - 380 + 410 * column, y - 210 + 170 * row, each pack 390 x 132.
 */
const size = [924, 600] as const

const spot = [442, 298] as const

const counter = (name: string, more: Child[] = []): Layout => ({
  size,
  children: [
    child('bg', use('WindowFrame'), spot, [size[0], 562], { anchor: [spot[0] / size[0], (spot[1] - 38) / 562] }),
    child('title', white(name, 36), [size[0] / 2, 34], [280, 48]),
    ...more,
    child('close', use('CloseBtn'), [size[0] - 26, 64], [68, 74]),
  ],
})

export const packs: Record<string, Layout> = {
  CoinShopWin: counter('金币商店'),
  DiamondShopWin: counter('钻石商店', [child('tips', words('', 30), [132, 200], [660, 200], { anchor: corner, hidden: true })]),
}

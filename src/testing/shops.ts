import { expect } from 'vitest'
import type { List } from '../kit'
import type { UI_ShopCell } from '../ui'
import { SceneState } from '../view/home/modes'
import { type Game, words } from './game'
import { mode } from './placing'
import { pointOf } from './screen'
import { topKind, topUi } from './windows'

/** How a test goes shopping. */

/** The taps that lead from the park into each hub and shop. */
export const ways = {
  shop: ['shop'],
  buildingShop: ['shop', 'ShopWin/building'],
  keeperShop: ['shop', 'ShopWin/breeder'],
  decorationShop: ['shop', 'ShopWin/decoration'],
  warehouse: ['shop', 'ShopWin/warehouse'],
  dinosaurShop: ['dinosaur'],
  normalDinoShop: ['dinosaur', 'dino_normal'],
  specialDinosaurShop: ['dinosaur', 'dino_special'],
  unusualDino: ['unusualBtn'],
  coinShop: ['addCoin'],
} as const
export type Shop = keyof typeof ways

export const shelf = () => topUi().child('list') as List

export async function enter(game: Game, shop: Shop): Promise<void> {
  for (const button of ways[shop]) await game.tap(button)
  expect(topKind()).toBe(shop)
}

/** Scrolls through the whole row, and gives each cell while it is in view. */
export function* cells(): Generator<UI_ShopCell> {
  const list = shelf()
  for (let i = 0; i < list.count; i++) {
    list.scrollTo(i)
    yield list.childAt(i) as UI_ShopCell
  }
}

/** All that each card says: name, price, first line, second line, discount. */
export const cards = () => Array.from(cells(), (cell) => words(cell).join('|'))

export function cellOf(name: string): UI_ShopCell {
  for (const cell of cells()) if (cell.m_buildingName.text === name) return cell
  throw new Error(`The shop has no ${name}.`)
}

/** No window is left, and the panels can be used. */
export function expectPark(game: Game): void {
  expect([topKind(), mode(game)]).toEqual([undefined, SceneState.NormalMode])
  pointOf('shop')
}

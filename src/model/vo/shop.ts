import type { GoodsVO } from '../config'

/** What a window with a row of goods can ask for. */
export enum GetWinDataType {
  Breeder = 'Breeder',
  Building = 'Building',
  Decoration = 'Decoration',
  WareHouse = 'WareHouse',
  NormalDino = 'NormalDino',
  SpecialDino = 'SpecialDino',
  DiamondShop = 'DiamondShop',
  CoinShop = 'CoinShop',
  UnionDecShop = 'UnionDecShop',
  UnionDinoShop = 'UnionDinoShop',
}

/** The answer for every kind but the warehouse, which gets its groups alone. */
export type GoodsData = readonly [goods: readonly GoodsVO[], unlocked: readonly number[], kind: GetWinDataType]

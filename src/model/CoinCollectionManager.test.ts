/*
 * Checks how many dinosaurs are picked for a bonus and which of them can be. Each draw sets up a
 * park in the shared player, has the manager pick, and reads the result back by asking about every
 * model in the list. Two rows put into the shared config give the counts.
 */
import { expect, test } from 'vitest'
import { CoinCollectionManager } from './CoinCollectionManager'
import { GameConfigManager } from './config'
import { PlayerManager } from './PlayerManager'
import { Table } from './Table'
import type { BuildingVO } from './vo'

const bonuses = CoinCollectionManager.instance
const models = [20001, 40001, 40002, 40003, 40004, 40005, 40006, 40007]
/**
 * Both rows fit a park of 4, where the later one decides: 2, not 4.
 */
const rows = [
  { id: 1, min: 1, max: 4, value: 5 },
  { id: 2, min: 4, max: 5, value: 2 },
]
for (const row of rows) GameConfigManager.instance.coinThrowConfig.set(row.id, row)

function pick(dinosaurs: number, stored: number[] = []): number[] {
  const player = PlayerManager.instance
  player.buildings = new Table()
  for (const cfgId of models.slice(0, 1 + dinosaurs)) player.buildings.set(cfgId, { cfgId } as BuildingVO)
  player.buildingsStored = stored.map((buildingId) => ({ buildingId, realIds: [buildingId] }))
  bonuses.getDinosaur()
  return models.filter((model) => bonuses.isPopSuperAward(model))
}

test('a small park has all its dinosaurs picked, but none from the warehouse; without a row there is no bonus', () => {
  expect(pick(3)).toEqual([40001, 40002, 40003])
  expect(pick(4, [40002])).toEqual([40001, 40003, 40004])
  expect([pick(6), pick(0)]).toEqual([[], []])
})

test('the last row that fits tells how many, and each pick begins anew', () => {
  // Each draw takes two of the four, so in 100 draws all of them turn up.
  const picks = Array.from({ length: 100 }, () => pick(4))
  expect(new Set(picks.map(({ length }) => length))).toEqual(new Set([2]))
  expect(new Set(picks.flat())).toEqual(new Set(models.slice(1, 5)))
})

/*
 * Puts a player with given means before the check and compares the code that comes back. Each row
 * starts from a player who has enough of everything and takes away what the case is about. Rows
 * that lack several things at once fix the order in which the reasons are told.
 */
import { expect, test, vi } from 'vitest'
import { Facade } from '../core/facade'
import { ProxyName } from '../core/ProxyName'
import { startGame } from '../testing/game'
import { CheckCode } from './CheckProxy'
import { NewBuildingFrom } from './NewBuildingFrom'
import { PlayerManager } from './PlayerManager'
import { UnionManager } from './UnionManager'

await startGame({ park: 'empty' })
const check = Facade.instance.retrieveProxy(ProxyName.CHECK_PROXY)
// A tribe member gets 7 percent off coin prices: 600 becomes 558 and 500 becomes 465.
vi.spyOn(UnionManager.instance, 'getValueByType').mockReturnValue(7)

// 600 coins, level 5, one keeper; 500 coins; 588 diamonds; tribe contribution.
const [stall, dinosaur, unicorn, totem] = [20020, 40002, 40082, 30051]
const rich = { coin: 9999, diamond: 9999, level: 10, curKeepers: 2, buildingsStored: [{ buildingId: stall, realIds: [1] }] }
type Given = Partial<typeof rich> & { room?: boolean | 'no map'; tribe?: number }

// Rows come in pairs around a limit, such as 558 coins and 557. At 587 the unicorn is one diamond
// short although the player has a tribe, so its price isn't cut. The breeding centre asks for room
// alone, and the totem passes without coins or diamonds since tribe contribution isn't tested.
test.each<[keyof typeof NewBuildingFrom, number, Given, keyof typeof CheckCode]>([
  ['SHOP', stall, { coin: 600, level: 5, curKeepers: 1 }, 'ok'],
  ['SHOP', stall, { coin: 599 }, 'coins'],
  ['SHOP', stall, { coin: 558, tribe: 1 }, 'ok'],
  ['SHOP', stall, { coin: 557, tribe: 1 }, 'coins'],
  ['SHOP', stall, { coin: 0, room: false }, 'room'],
  ['SHOP', stall, { curKeepers: 0, room: false }, 'keepers'],
  ['SHOP', stall, { curKeepers: 0, level: 4 }, 'level'],
  ['SHOP', dinosaur, { coin: 465, tribe: 1 }, 'ok'],
  ['SHOP', dinosaur, { coin: 464, tribe: 1 }, 'coins'],
  ['SHOP', dinosaur, { coin: 499 }, 'coins'],
  ['SHOP', totem, { coin: 0, diamond: 0 }, 'ok'],
  ['UNUSUAL', unicorn, { diamond: 587, tribe: 1 }, 'diamonds'],
  ['BREED_CENTER', unicorn, { diamond: 0, level: 1, curKeepers: 0 }, 'ok'],
  ['BREED_CENTER', unicorn, { room: false }, 'room'],
  ['WAREHOUSE', stall, { coin: 0 }, 'ok'],
  ['WAREHOUSE', stall, { room: false }, 'room'],
  ['WAREHOUSE', stall, { buildingsStored: [{ buildingId: stall, realIds: [] }] }, 'emptyGroup'],
  ['WAREHOUSE', dinosaur, { room: false }, 'notStored'],
  ['MONTH_CARD', 60001, { room: false }, 'room'],
  ['MONTH_CARD', 60001, { room: 'no map' }, 'noMap'],
])('from %s, model %i with %j: %s', (from, model, { room = true, tribe = 0, ...values }, code) => {
  // Starting from `rich` again keeps a row's shortages out of the next row.
  Object.assign(PlayerManager.instance, rich, values)
  UnionManager.instance.unionId = tribe
  // A missing function stands for a map that isn't shown, which differs from a map without a free
  // spot.
  check.hasRoom = room === 'no map' ? undefined : () => room
  expect(check.checkConditionForBuyBuilding(model, NewBuildingFrom[from])).toBe(CheckCode[code])
})

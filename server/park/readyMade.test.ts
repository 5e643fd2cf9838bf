/*
 * Builds ready-made parks once for the whole table of cases and judges them by the rules that play
 * itself goes by: room on the ground, free keepers, coins to collect. Parks of a kind go through
 * settleIn on a fresh player, while neighbours come from newcomer. The later tests build parks of
 * their own and check what sets each kind apart.
 */
import { expect, test } from 'vitest'
import { BuildingState, isDinosaurModel, isUnusual, SignInAward } from '../../src/model/rules'
import { newcomer } from '../neighbours/moveIn'
import { isNeighbour, people } from '../neighbours/people'
import { dinosaurs, goods, signInDays } from '../tables'
import { fits, openSlots } from './ground'
import { earnings } from './items'
import { beginner, type Player } from './Player'
import { freeKeepers } from './purse'
import { settleIn } from './readyMade'
import { parkReply } from './reply'
import { settle } from './settle'

/**
 * Months count from zero here, so this is 10 June. A fixed time keeps every deadline in the parks
 * the same on each run.
 */
const now = Date.UTC(2026, 5, 10)

function park(kind: Parameters<typeof settleIn>[1]): Player {
  const player = beginner(7)
  settleIn(player, kind, now)
  return player
}

const inState = ({ items }: Player, state: BuildingState) => items.filter((item) => item.state === state)

test.each<readonly [string, Player]>([
  ['the started park', park('started')],
  ['the full park', park('full')],
  ...people.map((person) => [`the park of neighbour ${person.id}`, newcomer(person)] as const),
])('%s could have been built by playing', (_, player) => {
  settle(player, now)
  // Stored items take up no ground, so they must not count against the room on the map.
  const placed = player.items.filter(({ state }) => state !== BuildingState.storage)
  expect(fits(player, placed)).toBe(true)
  expect(new Set(player.items.map(({ id }) => id)).size).toBe(player.items.length)
  expect(placed.filter(({ model, state }) => isUnusual(model) && state !== BuildingState.built)).toEqual([])
  // A neighbour may have all his keepers at work, but a player needs one free to start building at
  // once.
  expect(freeKeepers(player, now)).toBeGreaterThanOrEqual(isNeighbour(player.id) ? 0 : 1)
  expect(placed.some((item) => earnings(player, now, item).coins > 0)).toBe(true)
})

test('an empty park offers no baby and is past the tutorial', () => {
  // The step of 0 that settleIn sets cuts stepFor short in parkReply, so freshStep is 0 even
  // without any items.
  expect(parkReply(park('empty'), now)).toMatchObject({ level: 1, buidingInfo: [], freshStep: 0, babyRunInfo: undefined })
})

test('the started park has a little of everything, and room for the largest shelter', () => {
  const player = park('started')
  for (const state of [BuildingState.building, BuildingState.hatchDone, BuildingState.storage])
    expect(inState(player, state)).not.toEqual([])
  expect(player.hungry).toHaveLength(1)
  // The id -1 marks an item that isn't placed yet, as in placeNew. The plan starts at cell 32, so
  // this spot is its column 14, row 7.
  expect(fits(player, [{ id: -1, model: 40008, x: 46, y: 39 }])).toBe(true)
})

test('the full park has all land, 300 items and every dinosaur', () => {
  const player = park('full')
  expect(openSlots(player)).toHaveLength(36)
  expect(player.items).toHaveLength(300)
  expect(player.items.filter(({ model }) => isDinosaurModel(model))).toHaveLength(dinosaurs.size)
})

test.each(['started', 'full'] as const)('in the %s park, the sign-in calendar opens nothing that stands there already', (kind) => {
  const { events, items } = park(kind)
  // Days up to signIn.id are behind the player. The started park stands at day 2, which brought
  // the 40004 it already has, so only days from 3 on count.
  const toCome = [...signInDays.values()].filter(({ id, rewardtype }) => id > events.signIn.id && rewardtype === SignInAward.unlock)
  const models = toCome.map(({ value }) => goods.get(value)!.buildingId)
  expect(items.filter(({ model }) => models.includes(model))).toEqual([])
})

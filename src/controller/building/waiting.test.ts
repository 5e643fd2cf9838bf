/*
 * Puts a dinosaur through trips, growth stages, visits and storage between two harvests. A table
 * of episodes shares one course: start a park with three hours of earnings, play the episode,
 * compare the collection time with the server's, then harvest and compare the payment with what
 * was shown. Two separate tests cover items whose earnings are paid out on the way, by releasing a
 * baby or by selling a building. Helpers send the notes and play enough time for the answers.
 */
import { expect, test } from 'vitest'
import type { Player } from '../../../server/park/Player'
import { NoteName } from '../../core/NoteName'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, Model } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { fighter } from '../../testing/arena'
import { startGame } from '../../testing/game'
import { items } from '../../testing/home'
import { dragTo, offer } from '../../testing/placing'
import { minutes, tipsOf, visit, watchFlights } from '../../testing/tiles'

/** Whatever happens to a dinosaur between two harvests, the game shows what the server pays, and what waited is still there. */

const game = await startGame({ park: 'empty' })
const park = PlayerManager.instance
const hour = 60 * minutes
const [raptor, booth] = [40005, 20023]
const { built, nestBuilding, eggBuilding, hatching, hatchDone } = BuildingState

/**
 * An item without an entry in the schedule counts as 0 coins, which is also what a dinosaur on a
 * trip shows.
 */
const waiting = (realId = raptor) => ScheduleProxy.instance.getOneCoinsObj(realId)?.coins ?? 0

async function tell(name: string, body: unknown): Promise<void> {
  game.send(name, body)
  await game.play(2500)
}

/** With the button of the diamond house. */
async function collectAll(): Promise<void> {
  // The realId of the house is looked up by its model. The -1 fills the second place of the pair,
  // where no land is selected.
  await tell(NoteName.MAP_SELECT_BUILDING, [park.buildings.find(({ cfgId }) => cfgId === Model.diamondHouse)!.realId, -1])
  await game.tap('quickCollectBtn', 3000)
}

const takeTick = () => tell(NoteName.FINISH_UPGRADE_DINOSAUR, raptor)

/**
 * Starts the trip and checks that the dinosaur offers nothing while away. It does not bring it
 * back: the episode has to cancel the trip itself.
 */
async function travel(meanwhile: () => Promise<void>): Promise<void> {
  await tell(NoteName.COLOSSEUM_START_EXPLORE, { id: 1, dinoId: raptor })
  await meanwhile()
  expect([waiting(), tipsOf(raptor)]).toEqual([0, []])
}

async function store(meanwhile: () => Promise<void>): Promise<void> {
  // A tap would collect its coins first.
  await tell(NoteName.MAP_SELECT_BUILDING, [raptor, -1])
  await game.tap('editBtn')
  await game.tap('recycleBtn')
  expect(park.buildings.get(raptor)?.state).toBe(BuildingState.storage)
  await meanwhile()
  // Takes the dinosaur out of the warehouse and sets it down; without the confirming button below,
  // it would not be placed for good.
  await offer(game, raptor, NewBuildingFrom.WAREHOUSE, raptor, hatchDone)
  await dragTo(game, 50, 52)
  await game.tap('certainBtn')
}

const date = { unlocked: true, dinosaur: 40010, until: clock.now + hour }

/** The dinosaur has earned for three hours, and so has a booth. */
function begin(state: BuildingState, fields?: Partial<Player>): Promise<void> {
  // Three hours ago is the last harvest of both the dinosaur and the booth, so a harvest of
  // everything has something to collect even when the dinosaur is left out.
  const collected = clock.now - 3 * hour
  const all = items(
    { model: raptor, state, collected },
    Model.diamondHouse,
    Model.warehouse,
    { model: booth, collected },
    Model.rescueCentre,
  )
  const means = { level: 6, coins: 9000, diamonds: 99, cardUntil: clock.now + 99 * hour, fighters: [fighter(raptor)] }
  // The episode's fields come last and so can add to the usual means or replace them.
  return game.restart('empty', { ...means, items: all, ...fields })
}

interface Episode {
  state?: BuildingState
  fields?: Partial<Player>
  play(): Promise<void>
  /** It has been collected from meanwhile. */
  isPaid?: boolean
}

test.each<[string, Episode]>([
  [
    'a trip, during which all others are collected from',
    { play: () => travel(collectAll).then(() => tell(NoteName.COLOSSEUM_EXPLORE_CANCEL, 1)) },
  ],
  [
    'a trip that begins while its coins are being asked for',
    {
      play: () =>
        travel(async () => {
          // Asks for the coins after the trip has begun; the request must neither pay nor wipe out
          // what was waiting.
          game.send(NoteName.COLLECT_COIN, raptor)
          await game.play(100)
        }).then(() => tell(NoteName.COLOSSEUM_EXPLORE_CANCEL, 1)),
    },
  ],
  [
    'a harvest of everything while its nest awaits the tick',
    { state: nestBuilding, isPaid: true, play: () => collectAll().then(takeTick) },
  ],
  ['a harvest of everything while its egg awaits the tick', { state: eggBuilding, isPaid: true, play: () => collectAll().then(takeTick) }],
  ['a harvest of everything while its baby waits', { state: hatching, isPaid: true, play: () => collectAll().then(takeTick) }],
  [
    'a nest that is begun and ended',
    {
      state: built,
      play: () => tell(NoteName.UPGRADE_DINOSAUR, [raptor, 0]).then(() => tell(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, raptor)),
    },
  ],
  ['a harvest of everything during its date', { fields: { breeding: [date] }, isPaid: true, play: collectAll }],
  [
    'a visit to a friend',
    {
      async play() {
        await visit(game, {})
        await game.play(5000)
        // Ends the visit by hand, and the reload then brings the player's own park back.
        park.visitId = undefined
        await game.reload()
      },
    },
  ],
  [
    'a night in the warehouse',
    {
      play: () =>
        store(async () => {
          // Moves the clock on by eight hours at once. The harvest of everything that follows must
          // not count as one for the stored dinosaur.
          clock.now += 8 * hour
          await collectAll()
        }),
    },
  ],
])('%s', async (_, { state = hatchDone, fields, play, isPaid = false }) => {
  await begin(state, fields)
  const before = waiting()
  await play()
  await game.play(2000)
  const shown = waiting()
  // The number is copied here, before the harvest, so that the difference further down is the
  // payment.
  const { coin } = park
  const { collected } = (await game.saved()).items.find(({ id }) => id === raptor)!
  // If the game and the server disagreed on the last harvest, they would count the coins from
  // different moments.
  expect(park.buildings.get(raptor)?.collectLastTime).toBe(collected)
  game.send(NoteName.COLLECT_COIN, raptor)
  await game.play(100)
  // One more may have come since the clock's last tick.
  expect([shown, shown + 1]).toContain(park.coin - coin)
  // After a harvest in between, 0 or 1 coin may be waiting. Otherwise nothing may be lost and the
  // sum may at most double: from 400 coins, anything between 400 and 800 passes.
  const [least, most] = isPaid ? [0, 1] : [before, 2 * before]
  expect([shown >= least, shown <= most]).toEqual([true, true])
})

test('a baby that is released leaves what its shelter has earned, and a nest that begins anew', async () => {
  await begin(hatchDone, { release: { from: 1, dinosaur: raptor, double: false } })
  // Both values are read before the release, which pays the waiting coins and leaves the shelter
  // at 0 with a tip for laying an egg.
  const [before, { coin }] = [waiting(), park]
  const flown = watchFlights()
  await game.tap('freeDino')
  await game.tap('confirm')
  expect([before > 400, park.coin - coin, waiting(), tipsOf(raptor)]).toEqual([true, before, 0, ['LayEgg']])
  expect(flown().numbers).toContain(`+${before}`)
})

test('whoever sells a building gets and sees what it has earned, too', async () => {
  await begin(built)
  const { realId } = park.buildings.find(({ cfgId }) => cfgId === booth)!
  const [before, { coin }] = [waiting(realId), park]
  const flown = watchFlights()
  await tell(NoteName.MAP_SELECT_BUILDING, [realId, -1])
  await game.tap('editBtn')
  await game.tap('sellBtn')
  expect(flown().numbers).toContain(`+${before}`)
  // The sale pays twice over: the coins that were waiting, shown as a number of their own, and the
  // recycling price from the configuration.
  expect([before > 80, park.coin - coin]).toEqual([true, before + GameConfigManager.instance.getOneGoodsByModelId(booth)!.recyclingPrice])
})

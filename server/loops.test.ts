/*
 * Plays rounds of requests that could be repeated for gain, and checks that they make nobody
 * richer. A loop's `lap` sends its requests through two rich accounts, whose `send` notes the
 * paths that succeed. The test compares what both own after 12 laps with what they own after 6
 * more, with coins, diamonds and things all counted in coins by `worth`. A last test buys and
 * sells the goods one by one by the same measure.
 */
import { expect, test, vi } from 'vitest'
import { DonationType, dailyInvitation, dayLength, lastArenaStep, moonCakes } from '../src/model/rules'
import { dailyRewarded, onceRewarded } from './events/invitations'
import type { Player } from './park/Player'
import { goods, goodsOf, moonOffers, packs, techLevels, techs, trips } from './tables'
import { type Answer, morning } from './testing'
import { type Crowd, type Guest, openCrowd } from './testing/crowd'
import { flaws } from './testing/flaws'

/** Rounds of several requests, with the clock standing. That no single request gives without end, the hostile test sees to. */

const coinPacks = [...packs.values()].filter(({ shopType }) => shopType === 2)
/**
 * Relies on the order of the table: the first offer pays coins for cakes, the second diamonds.
 */
const [cakesForCoins, cakesForDiamonds] = moonOffers.values()
/**
 * Coins per cake divided by diamonds per cake gives coins per diamond. If 10 cakes brought 1000
 * coins and a cake cost 2 diamonds, that would be 1000 / 10 / 2 = 50.
 */
const festivalRate = cakesForCoins.param / cakesForCoins.price / moonCakes.diamondsEach
/** The most coins that a diamond buys. */
const rate = Math.max(festivalRate, ...coinPacks.map(({ num, price }) => num / price))

const sum = (amounts: number[]) => amounts.reduce((a, b) => a + b, 0)
/** In coins, with what his things would sell for. */
const worth = ({ coins, diamonds, items }: Player) =>
  coins + rate * diamonds + sum(items.map(({ model }) => goodsOf.get(model)?.recyclingPrice ?? 0))

/** All of the tribe's techs at their highest. */
const allTechs = Object.fromEntries(
  [...techs.keys()].map((id) => [id, Math.max(...[...techLevels.keys()].filter((row) => Math.floor(row / 100) === id)) % 100]),
)

const dino = 40001
/**
 * Shared by all tests here and only ever raised, so neither a timestamp nor a newcomer's name
 * comes twice.
 */
let stamp = 0
/** Free in the started park, also for the largest item. */
const spot = () => ({ x: 43, y: 39, orientation: 1, timestamp: ++stamp })
const item = (serid: unknown) => ({ id: 0, type: 0, serid, orientation: 1 })
const lineUp = { place1: 40001, place2: 40002, place3: 40004, place4: 0 }
const tribe = { name: '印钞机', intro: '你好', icon: 1 }

interface Loop {
  /** Requests that have to get through in some lap, or the loop would prove nothing. */
  through: string[]
  /**
   * One round. Replies may be refusals, as a lap often meets what the one before has left; only
   * `through` says what has to succeed.
   */
  lap(ann: Guest, bob: Guest, crowd: Crowd): void
  /**
   * Where the clock stands during the laps: `morning` unless given.
   */
  time?: number
}

/**
 * Harvests right after the trip is called off, where a gain would show if leaving and coming back
 * made the dinosaur ready again.
 */
const calledOff = (trainId: number): Loop => ({
  through: ['/arena/train/cancel'],
  lap({ send }) {
    send('/arena/train', { trainId, dinosaurId: dino })
    send('/arena/train/cancel', { trainId })
    send('/building/collect', item(dino))
  },
})

/** Each does one thing, or what one step costs would hide what another brings. */
const loops: Record<string, Loop> = {
  'building in a hurry, harvesting and selling': {
    through: ['/building/diamondfinish', '/building/collect', '/building/sell'],
    lap({ send }) {
      // `goodsOf` is keyed by model, while the purchase asks for the id of the goods.
      const { serid } = send('/building/buy', { goodsid: goodsOf.get(20019)!.goodsId, ...spot() })
      for (const step of ['diamondfinish', 'collect', 'sell']) send(`/building/${step}`, item(serid))
    },
  },
  'harvesting what has been in the warehouse': {
    through: ['/store/takeout', '/building/collect', '/building/speedCollect'],
    lap({ send }) {
      send('/store/putin', item(dino))
      send('/store/takeout', { ...item(dino), ...spot() })
      for (const step of ['collect', 'speedCollect']) send(`/building/${step}`, item(dino))
    },
  },
  ...Object.fromEntries([...trips.keys()].map((id) => [`calling trip ${id} off`, calledOff(id)])),
  'lost things without the wait': {
    through: ['/findtask/flushCD', '/findtask/complete'],
    lap({ send }) {
      // The wait is skipped first: the clock stands still, so it would not pass by itself between
      // laps.
      for (const step of ['flushCD', 'accept', 'complete']) send(`/findtask/${step}`)
    },
  },
  'hunger, strays, gifts and babies that go home': {
    through: ['/feed/complete', '/rescure/help', '/action/adGift/complete', '/rescure/runbaby/run'],
    lap({ send }) {
      // All four paths get the same fields, so that one call serves them.
      for (const path of ['/feed/create', '/feed/complete', '/action/adGift/create', '/action/adGift/complete'])
        send(path, { id: dino, type: 1, succ: true })
      for (const step of ['create', 'help', 'runbaby/refresh', 'runbaby/run']) send(`/rescure/${step}`)
    },
  },
  'the tutorials again': {
    through: ['/user/freshStep'],
    lap({ send }) {
      // Going back to 0 after each step lets the next lap reach the same steps anew, which would
      // pay again if their rewards were tied to the step alone.
      for (const freshStep of [1, 0, lastArenaStep, 0]) send('/user/freshStep', { freshStep })
    },
  },
  "the month card's house": {
    through: ['/action/monthlyCard/buildingReward', '/action/monthlyCard/collect'],
    lap({ send }) {
      // When the house is refused, the reply has no serid, and the two requests below go out with
      // 0 instead.
      const { serid } = send('/action/monthlyCard/buildingReward', spot())
      for (const path of ['/action/monthlyCard/collect', '/building/sell']) send(path, item(serid ?? 0))
    },
  },
  'moon cakes there and back': {
    through: ['/action/moon/exchange'],
    time: new Date(2019, 8, 10).getTime(),
    lap({ send }) {
      // Takes the larger of the two, so that one purchase is allowed and also covers the exchange:
      // with a price of 10 and a minimum of 20 it would buy 20.
      send('/action/moon/buy', { num: Math.max(cakesForDiamonds.price, moonCakes.fewestBought) })
      send('/action/moon/exchange', { exchangeId: 2 })
    },
  },
  'founding a tribe and leaving it': {
    through: ['/guild/donate/buy', '/guild/activity/rank/like', '/guild/exit'],
    lap({ send }) {
      send('/guild/create', tribe)
      send('/guild/donate/buy', { type: DonationType.free })
      for (const rankIndex of [1, 5]) send('/guild/activity/rank/like', { rankIndex })
      // Leaving clears the way for founding a tribe again in the next lap.
      send('/guild/exit')
    },
  },
  'joining and being thrown out': {
    through: ['/guild/donate/buy', '/guild/forceExit'],
    lap(ann, bob) {
      ann.send('/guild/create', tribe)
      // The id is read from what is saved and not from the reply above, because Ann stays in her
      // tribe and has no need of a new one in later laps.
      bob.send('/guild/joinReq', { id: ann.saved().union.id })
      ann.send('/guild/joinResponse', { userid: bob.id, agree: true })
      bob.send('/guild/donate/buy', { type: DonationType.free })
      // Bob has to be out again, or his next request to join would not start from the same state.
      ann.send('/guild/forceExit', { userid: bob.id })
    },
  },
  'making friends anew to take coins': {
    through: ['/friend/stole', '/rescure/help', '/friend/delete'],
    lap(ann, bob) {
      ann.send('/friend/req', { invitedCode: bob.id })
      bob.send('/friend/response', { friendId: ann.id, agree: true })
      ann.send('/friend/visit', { userid: bob.id })
      ann.send('/friend/stole', { friendid: bob.id, type: 0, serid: dino })
      ann.send('/rescure/help')
      // Ends the friendship so that the next lap makes it anew, which is the point where a limit
      // on taking coins could be forgotten.
      bob.send('/friend/delete', { userid: ann.id })
    },
  },
  'fights and revenge between two accounts': {
    through: ['/arena/fight', '/arena/warLog/revenge'],
    lap(ann, bob) {
      // Each account in turn takes revenge if its log has a defeat that allows it, and otherwise
      // starts a plain fight, for which the id stays undefined.
      for (const { send, saved } of [ann, bob]) {
        send('/arena/formation/setup', lineUp)
        send('/arena/getInfo')
        const defeat = saved().arena.log.find(({ canRevenge }) => canRevenge)
        send(defeat ? '/arena/warLog/revenge' : '/arena/fight', { id: defeat?.id, speedFeed: true })
      }
    },
  },
  'inviting made-up newcomers': {
    through: ['/dailyshare/getReward'],
    lap(ann, _bob, crowd) {
      // The counter goes up three times a lap: once to choose the reward and once for each
      // newcomer's name.
      for (const source of [dailyInvitation, onceRewarded[++stamp % onceRewarded.length].id])
        crowd.enter(`new${++stamp}`, `inviterId=${ann.id}&inviteId=${source}`)
      for (const { id } of dailyRewarded) ann.send('/dailyshare/getReward', { id })
    },
  },
}

/** Somebody with plenty of everything and with every cut. */
function tycoon(crowd: Crowd, name: string, through = new Set<string>()): Guest {
  const guest = crowd.enter(name)
  // The card runs for a day from Date.now(), so the clock has to be set before an account is made.
  guest.change({ coins: 1e8, diamonds: 1e6, contribution: 1e6, fightFood: 1e6, cardUntil: Date.now() + dayLength, techs: allTechs })
  function send(path: string, fields?: object): Answer {
    const reply = guest.send(path, fields)
    if (reply.ret === 0) through.add(path)
    return reply
  }
  // The `send` that takes notes has to come after the spread, or the guest's own would replace it.
  return { ...guest, send }
}

test.each(Object.entries(loops))('nothing comes of %s', (_, { through, lap, time = morning }) => {
  const crowd = openCrowd('--offers', 'yes', '--neighbours', 'quiet')
  vi.setSystemTime(time)
  const done = new Set<string>()
  const [ann, bob] = [tycoon(crowd, 'ann', done), tycoon(crowd, 'bob', done)]
  // Adds up both accounts, so coins that only move from one to the other count as no gain. Laps go
  // on from where the earlier ones ended.
  function after(laps: number) {
    // A new level's award comes once.
    for (const guest of [ann, bob]) guest.change({ xp: 0 })
    for (let i = 0; i < laps; i++) lap(ann, bob, crowd)
    const both = [ann.saved(), bob.saved()]
    return { worth: sum(both.map(worth)), fame: sum(both.map(({ honour, contribution }) => honour + contribution)) }
  }
  // The first laps take what a day gives.
  const [before, then] = [after(12), after(6)]
  expect([...done]).toEqual(expect.arrayContaining(through))
  expect(then.worth).toBeLessThanOrEqual(before.worth)
  // Honour and contribution have no price in coins. They may rise only if coins, diamonds or
  // things were really spent on them.
  if (then.fame > before.fame) expect(then.worth, 'honour and contribution are paid for').toBeLessThan(before.worth)
  expect(crowd.desk(flaws)).toEqual([])
})

test('with every cut, nothing sells for more than it costs', () => {
  const crowd = openCrowd('--offers', 'yes', '--neighbours', 'quiet', '--park', 'empty')
  const { send, saved, change } = tycoon(crowd, 'ann')
  send('/guild/joinReq', { id: 1 })
  // Removes the limits of level and unlocking, so that as many goods as possible can be bought.
  change({ level: 60, unlocked: [...goods.keys()], extraKeeperUntil: Date.now() + dayLength })
  const sold = [...goods.keys()].filter((goodsid) => {
    // Starts without items, so the place is free and nothing else adds to the worth.
    const before = change({ items: [] })
    const { serid } = send('/building/buy', { goodsid, ...spot(), x: 47, y: 47 })
    // Goods that can't be bought or can't be sold prove nothing and are left out of the count.
    if (!serid || send('/building/sell', { serid }).ret) return false
    const then = saved()
    // What is paid for with contribution is not compared, because `worth` leaves contribution out
    // and the sale would look like pure gain.
    if (then.contribution === before.contribution) expect(worth(then), `goods ${goodsid}`).toBeLessThanOrEqual(worth(before))
    return true
  })
  // Guards against a test that passes because nearly everything was refused.
  expect(sold.length).toBeGreaterThan(goods.size / 3)
})

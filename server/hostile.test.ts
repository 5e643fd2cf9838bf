/*
 * Sends seeded random requests to the endpoints and checks rules that must hold whatever is asked;
 * two smaller tests cover the growth of records and a full warehouse. In each round `storm` sets
 * the clock, refills the players and lets `attempt` build requests with `guess`, which go out
 * through `ask`, where each reply is checked. The `done` set is handed to both storms and gathers
 * the paths that got through, which steers later rounds towards the rest and is counted at the
 * end.
 */
import { dirname } from 'node:path'
import Database from 'libsql'
import { expect, onTestFinished, test, vi } from 'vitest'
import { BuildingState, ChatChannel, DonationType, dayLength, Model, trialVideos, unionRules } from '../src/model/rules'
import { gainHonour } from './arena/standings'
import { pick, seeded } from './chance'
import { endpoints } from './endpoints'
import { codes } from './net/endpoint'
import { diamondPacks } from './offers/reply'
import { put } from './park/furnishing'
import { owns } from './park/items'
import type { Player } from './park/Player'
import { fileIn } from './store/Store'
import { morning } from './testing'
import { type Crowd, type Guest, openCrowd } from './testing/crowd'
import { everything, flaws } from './testing/flaws'
import { guess } from './testing/guess'
import { hour } from './time'
import { score } from './union/contest'
import { tribeOf } from './union/Tribe'

const junk = [-1, 0, 1e15, -1e15, 1.5, '', 'x', '\0', '长'.repeat(600), null, undefined, true, [], [{}], {}]
const neighbours = [1002, 1003, 1012]

/**
 * `attempt` measures gifts by these four totals alone; a gain in tickets or items does not show
 * here.
 */
const earned = ({ coins, diamonds, honour, contribution }: Player) => [coins, diamonds, honour, contribution]
/** No request gives something for nothing more often than this, with the clock standing. */
const mostGifts = 50

const missed = (done: Set<string>) => Object.keys(endpoints).filter((path) => !done.has(path))

/** Gives a player what would take him weeks to earn. */
function spoil({ desk }: Crowd, { id }: Guest) {
  // Called again before each round: coins, diamonds and the like are set back to fixed amounts,
  // while xp, cakes, keys and points pile up. Two calls give the keys for one box.
  desk((open) => {
    const player = Object.assign(open.find(id)!, { coins: 1_000_000, diamonds: 5000, contribution: 1000, tickets: 50, fightFood: 200 })
    for (const fighter of player.fighters) fighter.xp += 100
    gainHonour(open, player, 500)
    player.dated.moonCakes += 50
    player.offers.trial.videos = trialVideos
    player.events.bank.coins = 1_000_000
    player.events.today.guests += 1
    player.union.keys += unionRules.keysForBox / 2
    player.extraKeeperUntil = open.now + dayLength
    if (!owns(player, Model.beastPalace)) put(player, open.now, Model.beastPalace, 40, 36)
    // There is no tribe yet at the first call, which comes before the guild is created.
    const tribe = tribeOf(open, player)
    if (tribe) tribe.points += 5000
    score(open, player, open.now, 1000)
  })
}

/**
 * The fuzz test itself: each player in turn asks every endpoint, in any order, with likely fields and now and then with junk. Notes the
 * paths that get through.
 */
function storm(times: number[], offers: 'yes' | 'no', done: Set<string>) {
  const crowd = openCrowd('--offers', offers)
  const failures = vi.spyOn(console, 'error')
  // The seed makes a failure repeatable, and the two storms differ because `offers` is part of it.
  const chance = seeded('storm', offers)
  const guests = ['ann', 'bob', 'eve'].map((name) => crowd.enter(name))
  const ids = [...guests.map(({ id }) => id), ...neighbours]
  const secrets = guests.flatMap((guest) => [...guest.secrets, guest.saved().code, guest.saved().sessions[0].key])
  // SQLite's `data_version` changes for a connection only when another one commits, so the
  // watching needs a connection of its own beside the server's.
  const onlooker = new Database(fileIn(crowd.data))
  onTestFinished(() => void onlooker.close())
  const version = onlooker.prepare('pragma data_version').raw()
  const commits = () => String(version.all())

  function ask(guest: Guest, path: string, fields: object): boolean {
    const before = commits()
    const reply = guest.send(path, fields)
    const told = JSON.stringify(reply)
    if (secrets.some((secret) => told.includes(secret))) expect.fail(`${path} tells a secret`)
    // Any commit between the two readings counts, whichever table it touched.
    if (reply.ret !== 0 && commits() !== before) expect.fail(`${path} is refused, yet has written`)
    if (reply.ret === 0 && offers === 'no' && path === '/payment/report') expect.fail(`${path} sells, yet offers are off`)
    if (reply.ret === 0) done.add(path)
    return reply.ret === 0
  }

  function attempt(guest: Guest, path: string) {
    const { me, fields, payment } = crowd.desk((desk) => {
      const me = desk.find(guest.id)!
      return { me, ...guess(path, desk, me, ids, chance) }
    })
    // Taken before the payment goes out, so whatever that brings counts in the first comparison
    // below.
    let before = earned(me)
    const names = Object.keys(fields)
    // Only one field is spoilt, in about three of ten requests, and the others stay as `guess`
    // made them.
    if (names.length > 0 && chance() < 0.3) fields[pick(chance, names)] = pick(chance, junk)
    if (payment) ask(guest, '/payment/report', payment)
    // The same request is repeated until it is refused or stops being a gift.
    for (let gifts = 0; ask(guest, path, fields); gifts++) {
      const after = earned(guest.saved())
      // A gift raises at least one total and lowers none: 5 diamonds more for 100 coins less is a
      // trade and ends the loop.
      const isGift = after.some((total, i) => total > before[i]) && after.every((total, i) => total >= before[i])
      if (!isGift || path === '/building/adGold') return
      if (gifts > mostGifts) expect.fail(`${path} never stops giving`)
      before = after
    }
  }

  // They begin in one tribe, and as friends.
  const [chief, ...others] = guests
  for (const guest of guests) spoil(crowd, guest)
  // These go out through `send` and not `ask`, so they are not noted in `done`.
  const { id } = chief.send('/guild/create', { name: '捣蛋鬼', intro: '你好', icon: 1 })
  for (const other of others) {
    other.send('/guild/joinReq', { id })
    chief.send('/guild/joinResponse', { userid: other.id, agree: true })
    other.send('/friend/req', { invitedCode: String(chief.id) })
  }

  for (const [round, time] of times.entries()) {
    vi.setSystemTime(time)
    for (const guest of guests) {
      spoil(crowd, guest)
      ask(guest, '/login/getUserInfo', {})
    }
    // From the second round on, paths that have not got through are tried first, by each of the
    // guests, while the refilled stocks are fresh.
    if (round > 0) for (const path of missed(done)) for (const guest of guests) attempt(guest, path)
    // Each path draws its turn once before sorting, which keeps the comparison consistent and the
    // shuffle repeatable from the seed.
    const paths = Object.keys(endpoints).map((path) => ({ path, turn: chance() }))
    for (const { path } of paths.sort((a, b) => a.turn - b.turn)) {
      const guest = pick(chance, guests)
      attempt(guest, path)
      // A request may have paved the way for one beside it that has never got through.
      const kin = missed(done).filter((one) => dirname(one) === dirname(path) || dirname(one) === path)
      if (round > 0) for (const one of kin) attempt(guest, one)
    }
    expect(crowd.desk(flaws), `after round ${round}`).toEqual([])
  }
  // Anything logged as an error fails the storm, even if the replies looked in order.
  expect(failures).not.toHaveBeenCalled()
}

const hoursFrom = (start: number, ...hours: number[]) => hours.map((later) => start + later * hour)

test('whatever players ask, nothing crashes, gives without end or tells a secret, a refusal writes nothing, and all stays sound', () => {
  // Months count from 0, so this is 10 September at 9:00 local time, then 11:00, then 11:00 on the
  // next day.
  const festival = hoursFrom(new Date(2019, 8, 10, 9).getTime(), 0, 2, 26)
  const holidays = hoursFrom(new Date(2019, 9, 2, 9).getTime(), 0, 2)
  const done = new Set<string>()
  // The clock is set back, too.
  storm([morning, ...festival, ...holidays], 'yes', done)
  storm(hoursFrom(morning, 0, 1, 26, 200), 'no', done)
  // A few need luck. One that is new needs likely fields in `guess`.
  expect(missed(done).length, `never through: ${missed(done)}`).toBeLessThanOrEqual(Object.keys(endpoints).length / 20)
})

test('however often they write, befriend, donate, buy and log in, the records stop growing', () => {
  const crowd = openCrowd('--offers', 'yes')
  const [ann, bob] = [crowd.enter('ann'), crowd.enter('bob')]
  ann.change({ coins: 1e9, diamonds: 1e9 })
  const { id } = ann.send('/guild/create', { name: '话匣子', intro: '你好', icon: 1 })
  const [{ id: product, price }] = diamondPacks
  let lap = 0
  // `lap` lives outside and runs on, so the second call continues with 105 and no order id is used
  // twice.
  function sizeAfter(laps: number) {
    for (const end = lap + laps; lap < end; lap++) {
      const replies = [
        ann.send('/chat/sendMsg', { channel: ChatChannel.tribe, msg: '喂' }),
        ann.send('/guild/msgBoard/create', { content: '喂' }),
        ann.send('/guild/donate/buy', { type: DonationType.diamonds }),
        bob.send('/guild/joinReq', { id }),
        bob.send('/friend/req', { invitedCode: ann.id }),
        ann.send('/friend/response', { friendId: bob.id, agree: false }),
        ann.send('/payment/report', { orderid: lap, productid: product, price }),
        ann.send('/shop/recharge/wx', { id: product, orderid: lap }),
      ]
      // Each request must succeed, or the sizes could stand still merely because nothing was
      // written.
      expect(replies.filter(({ ret }) => ret)).toEqual([])
      crowd.enter('cleo')
    }
    // Size is the number of pieces between commas, so a number that gains digits does not count as
    // growth.
    return Object.entries(crowd.desk(everything)).map(([key, text]) => [key, text.split(',').length])
  }
  // The left side runs first: 105 laps fill whatever has a limit, and three more must then change
  // no count. A list without one would come out three entries longer.
  expect(sizeAfter(105)).toEqual(sizeAfter(3))
})

test('a warehouse gets full', () => {
  const ann = openCrowd().enter('ann')
  const { items } = ann.saved()
  const [stored, path] = [items.find(({ state }) => state === BuildingState.storage)!, items.find(({ model }) => model === 31001)!]
  const putIn = (inStock: number) => {
    // Starts from the items as first read, so the second call replaces the 1000 copies of the
    // first and puts `path` back where it was.
    ann.change({ items: [...items, ...Array.from({ length: inStock }, (_, i) => ({ ...stored, id: 1000 + i }))] })
    return ann.send('/store/putin', { id: path.model, type: 0, serid: path.id, orientation: 1 }).ret
  }
  expect([putIn(1000), putIn(900)]).toEqual([codes.storeFull, codes.done])
})

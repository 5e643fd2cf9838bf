/*
 * Plays friendships from the first request to theft and help in a friend's park, mostly on one
 * server that the tests share. `enter` makes a person whose methods call the endpoints, and the
 * small helpers below it turn an act between two persons into one request. Since players and the
 * clock outlive a test, each test brings names of its own and measures times from `server.now()`.
 * Parks are set up by writing to the saved player, while the acts under test go through requests.
 * Only the neighbours' test starts its own server, because it needs them lively.
 */
import { afterAll, expect, test } from 'vitest'
import { BuildingState, dayLength, FriendLogType as Log } from '../../../src/model/rules'
import { neighbourIds } from '../../neighbours/people'
import type { Item, Player } from '../../park/Player'
import { friendRequests, mostRequests } from '../../social/friends'
import { type Answer, startServer } from '../../testing'
import { ownServer } from '../../testing/ownServer'
import { minute } from '../../time'

const server = await startServer('--park', 'started', '--offers', 'yes')
afterAll(server.close)

type Rows = Record<string, number>[]
type Person = Awaited<ReturnType<typeof enter>>
/**
 * Model numbers. `item` takes the model as the id too unless it is given another, which is why
 * `take` can name the market by its model.
 */
const [dino, egg, market] = [40006, 40002, 20023]

/**
 * The list readers reduce each row to the one value that the tests compare. `saved` and `change`
 * go past the endpoints, to look at a player or to set him up.
 */
async function enter(name: string, on = server) {
  const { login, send } = await on.enter(name)
  const rows = async (path: string, list: string) => (await send(path))[list] as Rows
  return {
    id: Number(login.userId),
    send,
    saved: () => on.saved(login),
    change: (fields: Partial<Player>) => on.change(login, fields),
    friends: async () => (await rows('/friend/getInfo', 'friendInfo')).map(({ userId }) => userId),
    strangers: async () => (await rows('/friend/recommend', 'strangerInfo')).map(({ userId }) => userId),
    askers: async () => (await rows('/friend/getReqList', 'reqInfo')).map(({ oppid }) => oppid),
    log: async () => (await rows('/friend/logList', 'friendLog')).map(({ logtype }) => logtype),
  }
}

const ask = (one: Person, other: { id: number | string }) => one.send('/friend/req', { invitedCode: other.id })
const answer = (one: Person, other: Person, agree = true) => one.send('/friend/response', { friendId: other.id, agree })
const take = (thief: Person, owner: Person, serid = market) => thief.send('/friend/stole', { friendid: owner.id, type: 0, serid })
const visit = (guest: Person, owner: Person) => guest.send('/friend/visit', { userid: owner.id })

/**
 * Goes through a real request and its acceptance, so both friends have each other in their lists
 * and a first entry in their logs.
 */
async function friendOf(owner: Person, name: string) {
  const friend = await enter(name)
  await ask(friend, owner)
  await answer(owner, friend)
  return friend
}

/**
 * By default the building is finished and has nothing left to wait for. Several of one model need
 * ids of their own.
 */
const item = (model: number, state = BuildingState.built, until = 0, id = model): Item => {
  return { id, model, state, until, collected: 0, x: 50, y: 50, direction: 1, speedUps: 0 }
}
/**
 * A visited park comes as three lists. They are joined, and the entries that have the given flag
 * set are kept.
 */
const offers = (park: Answer, flag: string) =>
  [park.buidingInfo, park.dinosaurInfo, park.expandInfo].flat().filter((one) => (one as Answer)[flag])

test('a friendship is asked for, declined, made and ended on both sides', async () => {
  const [ann, bob] = [await enter('ann'), await enter('bob')]
  expect((await ann.strangers())[0]).toBe(bob.id)
  // Her own id, an id nobody has, and two codes that aren't plain digits all get the same answer.
  // `Number` would read '1e3' as 1000, so this also checks that the digits are tested first.
  for (const id of [ann.id, 5, 'x', '1e3']) expect(await ask(ann, { id })).toEqual({ ret: 1092 })

  // Spaces around a pasted code don't matter, and asking twice leaves one request, as bob's list
  // shows next.
  expect([await ask(ann, bob), await ask(ann, { id: ` ${bob.id} ` })]).toEqual(Array(2).fill({ ret: 0, areFriends: false }))
  expect(await bob.askers()).toEqual([ann.id])
  // Nobody has asked her, and to the second answer he was too late.
  await answer(ann, bob)
  await answer(bob, ann, false)
  // Agreeing to a request that is gone isn't an error. It just changes nothing.
  expect(await answer(bob, ann)).toEqual({ ret: 0 })
  expect([await bob.askers(), await bob.friends()]).toEqual([[], []])

  await ask(ann, bob)
  // Asking someone whose own request is waiting counts as agreeing: the friendship is made at once
  // and the request disappears.
  expect(await ask(bob, ann)).toEqual({ ret: 0, areFriends: true })
  expect([await ann.friends(), await bob.friends(), await bob.askers()]).toEqual([[bob.id], [ann.id], []])
  expect(await ann.strangers()).not.toContain(bob.id)
  for (const one of [ann, bob]) expect(await one.send('/friend/delete', { userid: one === ann ? bob.id : ann.id })).toEqual({ ret: 0 })
  expect([await ann.friends(), await bob.friends()]).toEqual([[], []])
  // Logs run from newest to oldest, and both sides get an entry for each event, told from their
  // own view.
  expect(await ann.log()).toEqual([Log.deleted, Log.befriended, Log.wasDeclined])
  expect(await bob.log()).toEqual([Log.wasDeleted, Log.befriended, Log.declined])
})

test('full lists have their codes, and a request waits until there is room', async () => {
  const [ann, bob, star] = [await enter('full'), await enter('late'), await enter('star')]
  await ask(bob, ann)
  // A list of 100 friends is full. The ids needn't belong to anybody for that.
  ann.change({ friends: { ids: Array.from({ length: 100 }, (_, i) => i + 1), log: [] } })
  server.desk((desk) => Array.from({ length: mostRequests }, (_, asker) => desk.add(friendRequests, { asker, asked: star.id })))
  // In turn: the friend list of the one asked is full, his request list is full, and twice the
  // player's own friend list is full, once when asking and once when accepting.
  expect([await ask(star, ann), await ask(bob, star), await ask(ann, star), await answer(ann, bob)].map(({ ret }) => ret)).toEqual([
    856, 857, 858, 858,
  ])
  // The refused acceptance has used nothing up: bob's request still waits and his log is empty.
  expect([await ann.askers(), await bob.log()]).toEqual([[bob.id], []])
})

test('only friends take coins: each once a day, and three of them', async () => {
  const [owner, stranger] = [await enter('owner'), await enter('nobody')]
  // With no patrol nobody can be caught, so the replies don't depend on chance.
  owner.change({ items: [item(market)], patrols: [] })
  expect([offers(await visit(stranger, owner), 'canStole'), await take(stranger, owner)]).toEqual([[], { ret: 840 }])
  const friends = []
  for (const name of ['one', 'two', 'three', 'four']) friends.push(await friendOf(owner, name))
  const [first] = friends
  expect(offers(await visit(first, owner), 'canStole')).toHaveLength(1)
  const { coins } = first.saved()
  const reply = await take(first, owner)
  expect(reply).toMatchObject({ stoleSucc: true, gold: coins + Number(reply.changeGold) })
  expect(reply.changeGold).toBeGreaterThan(0)
  const codes = []
  for (const friend of friends) codes.push((await take(friend, owner)).ret)
  // The first friend has already taken today and gets 841. The second and third succeed, which
  // makes three thieves, so the fourth gets 842 although he has taken nothing yet.
  expect(codes).toEqual([841, 0, 0, 842])
  expect([(await first.log())[0], (await owner.log())[0]]).toEqual([Log.tookCoins, Log.lostCoins])
  server.wait(dayLength)
  expect(await take(friends[3], owner)).toMatchObject({ stoleSucc: true })
})

// `sign` compares what the thief gets with the plain amount: 1 if it is more, -1 if it is less and
// 0 if the two cards cancel out.
test.each([
  ['adds', true, false, 1],
  ['guards', false, true, -1],
  ['cancels', true, true, 0],
])('a month card %s', async (name, thiefHas, ownerHas, sign) => {
  const owner = await enter(name)
  const thief = await friendOf(owner, `t${name}`)
  owner.change({ items: [item(market)], patrols: [], cardUntil: ownerHas ? server.now() + minute : 0 })
  // Starting from 0 coins, the total in the reply is exactly what this theft brought.
  thief.change({ coins: 0, cardUntil: thiefHas ? server.now() + minute : 0 })
  const { gold, changeGold, monthAdd, oppMonthReduce, isBothMonthCardUser } = (await take(thief, owner)) as Answer & Rows[0]
  // `changeGold` is the amount before the cards. `monthAdd` comes on top of it and
  // `oppMonthReduce` goes off, so with both cards the total equals `changeGold` again.
  expect([Math.sign(gold - changeGold), gold, isBothMonthCardUser]).toEqual([sign, changeGold + monthAdd - oppMonthReduce, sign === 0])
  const told = [thief, owner].map((one) => one.saved().friends.log[0])
  // Both logs tell the amount after the cards.
  expect(told).toMatchObject([Log.tookCoins, Log.lostCoins].map((logtype) => ({ logtype, buldingid: market, value: gold })))
})

test('a fed patrol catches some thieves, who pay the owner what they have', async () => {
  const owner = await enter('guarded')
  const thief = await friendOf(owner, 'thief')
  // A thief may take from one building only once a day, so thirty tries need thirty markets with
  // different ids.
  const items = Array.from({ length: 30 }, (_, i) => item(market, BuildingState.built, 0, i + 1))
  // The patrol counts as fed because its `until` lies ahead.
  owner.change({ items, coins: 0, patrols: [{ unlocked: true, dinosaur: 0, until: server.now() + minute }] })
  const replies = []
  for (const { id } of items) {
    // With one coin in hand before each try, a thief who is caught pays exactly 1 and is left with
    // 0, whatever the full fine would be.
    thief.change({ coins: 1 })
    replies.push(await take(thief, owner, id))
  }
  const caught = replies.filter(({ stoleSucc }) => !stoleSucc)
  expect(caught.length).toBeGreaterThan(0)
  // Being caught is a matter of chance, so the bounds are wide: at least one of the thirty tries,
  // and fewer than half.
  expect(caught.length).toBeLessThan(15)
  for (const reply of caught) expect(reply).toMatchObject({ ret: 0, changeGold: 1, gold: 0 })
  expect(await thief.log()).toContain(Log.wasCaught)
  expect(await owner.log()).toContain(Log.caughtThief)

  // The owner is told once, in the first reply whose totals his game reads.
  await owner.send('/chat/getMsg', { channel: 1, maxId: 0, maxScrollMsgId: 0 })
  await owner.send('/eventlog', { name: '看视频' })
  // The owner began with no coins and got one from each caught thief, so his total is the number
  // caught. The second share has nothing new to tell and carries no total.
  expect([(await owner.send('/system/share')).gold, (await owner.send('/system/share')).gold]).toEqual([caught.length, undefined])
})

test('a visitor speeds up each work once, also if he asks twice, and five in a day', async () => {
  const [owner, guest] = [await enter('builder'), await enter('helper')]
  const until = server.now() + 50 * minute
  const huts = [1, 2, 3].map((id) => item(market, BuildingState.building, until, id))
  owner.change({
    items: [item(dino, BuildingState.nestBuilding, until), item(egg, BuildingState.hatching, until), ...huts],
    land: [{ slot: 34, order: 1, open: false, until, speedUps: 0 }],
  })
  // `type` says which work is meant: 0 a building, found by `serid`, 1 a nest and 2 a piece of
  // land, both found by `id`, and 3 the hatching egg, which needs neither.
  const help = (type: number, id: number, serid = 0) => guest.send('/friend/accelerate', { id, userid: owner.id, type, serid })
  // Of six, five have a button.
  const park = await visit(guest, owner)
  // The five are the nest, the land and the three huts. The egg isn't in these lists and has a
  // flag of its own.
  expect([offers(park, 'canAcce').length, park.nurseryCanAcce]).toEqual([5, false])

  // The owner has finished one hut while the visitor's video played.
  const finished = 9
  // Nest, land and egg use up three of the five helps and leave 2. The egg asked for again and the
  // hut that is finished cost none, so 2 is told twice more. Two huts then bring it to 1 and 0,
  // and the third is refused with 854.
  const replies = [await help(1, dino), await help(2, 34), await help(3, 0), await help(3, 0), await help(0, market, finished)]
  for (const { id } of huts) replies.push(await help(0, market, id))
  expect(replies.map(({ ret, leftAccetimes }) => ret || leftAccetimes)).toEqual([4, 3, 2, 2, 2, 1, 0, 854])
  // Only the fifth reply, the one for the finished hut, says that the work is over.
  expect(replies.map(({ isOver }) => isOver).indexOf(true)).toBe(4)
  const { items, land } = owner.saved()
  // Each help takes 10 minutes off. The egg, helped twice, has 40 left and not 30, and the last
  // hut still has its 50.
  expect([...land, ...items].map((work) => Math.round((work.until - server.now()) / minute))).toEqual([40, 40, 40, 40, 40, 50])
  // Five helps leave five entries. The repeated one and the one for the finished hut leave none.
  expect(await owner.log()).toEqual([Log.helpedBuild, Log.helpedBuild, Log.helpedHatch, Log.helpedLand, Log.helpedNest])
  const later = await visit(guest, owner)
  expect([offers(later, 'canAcce'), later.nurseryCanAcce]).toEqual([[], false])
})

test('neighbours accept after a little while, ask now and then, and visit their friends', async () => {
  const lively = await ownServer('--park', 'started', '--neighbours', 'lively')
  const alone = await enter('alone', lively)
  const [id] = await alone.strangers()
  await ask(alone, { id })
  expect(await alone.friends()).toEqual([])
  // A neighbour doesn't answer at once, as the empty list above shows, but has done so after half
  // a minute.
  lively.wait(31_000)
  expect(await alone.friends()).toEqual([id])
  for (let hours = 0; hours < 12; hours++) {
    lively.wait(60 * minute)
    await alone.log()
  }
  // Exactly two requests have come in the twelve hours, both from neighbours.
  expect((await alone.askers()).map((asker) => neighbourIds.includes(asker))).toEqual([true, true])
  expect(await alone.log()).toContain(Log.lostCoins)
})

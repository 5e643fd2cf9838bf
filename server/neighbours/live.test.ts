/*
 * Checks what the neighbours do as time passes. Some tests call `live` directly with made-up
 * habits, to see when turns come and what a refused one leaves. The others move the server's clock
 * with `wait` and look through ordinary requests, as a player would, at the real neighbours'
 * parks, tribes and invitations. Requests give the neighbours their turns, so the order of waiting
 * and asking matters throughout.
 */
import { expect, test } from 'vitest'
import { BuildingState, dayLength, FriendWorkType, unionMemberCap } from '../../src/model/rules'
import { must } from '../net/endpoint'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import { codeOf, loginBody, post } from '../testing'
import { ownServer } from '../testing/ownServer'
import { hour } from '../time'
import { admit } from '../union/membership'
import { levelOf, tribes } from '../union/Tribe'
import type { Habit } from './Habit'
import { live } from './live'
import { neighbourIds } from './people'

test('habits have their turns by the clock: bounded after an absence, never twice, personal ones for each player', async () => {
  const server = await ownServer()
  const ids = [await server.enter('ann'), await server.enter('bob')].map(({ login }) => Number(login.userId))
  const start = server.now()
  const done: string[] = []
  const habit = (name: string, rest: Partial<Habit>): Habit => ({
    name,
    // Notes the turn's own moment in whole hours from the start, not the time of the request that
    // set it off.
    run: ({ now }) => done.push(`${name} ${Math.round((now - start) / hour) + 0}`),
    ...rest,
  })
  const habits = [habit('sing', { every: hour, most: 2 }), habit('wave', { every: hour, isPersonal: true }), habit('found', {})]
  // Asks once for each player, then returns the notes and empties the list, so that a later call
  // shows only new turns.
  const ask = () => {
    for (const id of ids) server.desk((desk) => live(desk, id, true, habits))
    return done.splice(0)
  }
  // Two players have asked, but habits that are not personal come once for the island. The
  // personal one has no turn yet, as its time only begins with a player's first request.
  expect(ask()).toEqual(['found 0', 'sing -1', 'sing 0'])
  expect(ask()).toEqual([])
  server.wait(9 * hour)
  // Nine hours were missed. 'sing' makes up for its latest two, 'wave' for one with each of the
  // two players, and 'found' has had its only turn.
  expect(ask()).toEqual(['sing 8', 'sing 9', 'wave 9', 'wave 9'])
})

test('a refused turn leaves nothing, and spoils nothing', async () => {
  const server = await ownServer()
  const { login } = await server.enter('ann')
  const give = (name: string, isAllowed: boolean): Habit => ({
    name,
    run: ({ player }) => {
      // The gift comes before the refusal, so that there is something to undo.
      player.diamonds += 1
      must(isAllowed)
    },
  })
  const { diamonds } = server.saved(login)
  server.desk((desk) => live(desk, Number(login.userId), true, [give('a', true), give('b', false), give('c', true)]))
  // Two of the three gifts remain: the one before the refused turn and the one after it.
  expect(server.saved(login).diamonds).toBe(diamonds + 2)
})

test('a chief among them gives the last seat to the first who has asked, and declines the next', async () => {
  const server = await ownServer('--neighbours', 'lively')
  const asking = [await server.enter('ann'), await server.enter('bob')]
  for (const { send } of asking) await send('/guild/joinReq', { id: 3 })
  server.desk((desk) => {
    const tribe = desk.open(tribes, 3)!
    // Fills the tribe up to one free seat: with room for 20 it would stop at 19. The level is read
    // again in each round, as the limit depends on it.
    while (tribe.members.length < unionMemberCap(levelOf(tribe)) - 1) admit(tribe, desk.add(players), desk.now)
  })
  server.wait(60_000)
  expect([(await asking[0].park()).guildId, (await asking[1].park()).guildId]).toEqual([3, 0])
})

test("a neighbour's park fills up again each day, and the rest of him lasts", async () => {
  const server = await ownServer()
  await (await server.enter('ann')).park()
  server.change({ userId: 1003 }, { strays: 0, honour: 7 })
  // Read again on the same day, the park still lacks what was taken from it.
  expect(server.saved({ userId: 1003 })).toMatchObject({ strays: 0, honour: 7 })
  server.wait(dayLength)
  expect(server.saved({ userId: 1003 })).toMatchObject({ strays: 1, honour: 7 })
})

test('what a visitor speeds up at a neighbour is done when he comes again, and the next day brings another work', async () => {
  const server = await ownServer()
  const ann = await server.enter('ann')
  await ann.park()
  const now = server.now()
  // Moves on to the start of a day, counted from the epoch: at 5 hours past, it waits 19. The 6
  // and 18 hours below then stay within one day.
  server.wait(dayLength - (now % dayLength))
  const visit = async (userid: number) => {
    const { buidingInfo } = await ann.send('/friend/visit', { userid })
    // Keeps only the entries with status 0, the ones that still have work going on.
    return (buidingInfo as { serid: number; status: number; endtime: number; canAcce: boolean }[]).filter(({ status }) => !status)
  }
  for (const userid of neighbourIds.slice(0, 4)) {
    const [site] = await visit(userid)
    expect(site).toMatchObject({ canAcce: true })
    await ann.send('/friend/accelerate', { id: 0, userid, type: 0, serid: site.serid })
    server.wait(6 * hour)
    expect(await visit(userid)).toEqual([])
    server.wait(dayLength - 6 * hour)
    expect(await visit(userid)).toHaveLength(1)
  }
})

test('now and then one clears land, builds a nest or an egg: a visitor can speed it up, and finds it done the next day', async () => {
  const server = await ownServer()
  const ann = await server.enter('ann')
  // Brings plots of land and dinosaurs into one shape, so that a site can be found again by type
  // and id.
  const look = async (userid: number) => {
    const { expandInfo, dinosaurInfo } = await ann.send('/friend/visit', { userid })
    type Entry = Record<'expandid' | 'serid' | 'status', number> & { canAcce: boolean }
    return [
      ...(expandInfo as Entry[]).map(({ expandid: id, status, canAcce }) => ({ type: FriendWorkType.land, id, status, canAcce })),
      ...(dinosaurInfo as Entry[]).map(({ serid: id, status, canAcce }) => ({ type: FriendWorkType.shelter, id, status, canAcce })),
    ]
  }
  const found = new Set<string>()
  const days = 4
  for (const userid of Array.from({ length: days }, () => neighbourIds).flat()) {
    // A day passes whenever the round comes back to the first neighbour, so each of the four
    // rounds meets new work.
    if (userid === neighbourIds[0]) server.wait(dayLength)
    const site = (await look(userid)).find(({ canAcce }) => canAcce)
    // One example of each kind and status is enough; later ones are skipped before they cost a
    // speed-up and another day.
    if (!site || found.has(`${site.type} ${site.status}`)) continue
    const { type, id, status } = site
    found.add(`${type} ${status}`)
    // One speed-up is not the end of the work, so it is the day that follows which finishes it.
    expect(await ann.send('/friend/accelerate', { id, userid, type, serid: 0 })).toMatchObject({ leftAccetimes: 4, isOver: false })
    server.wait(dayLength)
    expect(await look(userid)).toContainEqual({ type, id, status: status + 1, canAcce: false })
  }
  const { land, shelter } = FriendWorkType
  // Sorted as text, so the expected list has to stand in that order too, whatever order the kinds
  // were found in.
  expect([...found].sort()).toEqual([`${shelter} ${BuildingState.nestBuilding}`, `${shelter} ${BuildingState.eggBuilding}`, `${land} 0`])
})

test('months later a neighbour still has his forest, and clears some of it', async () => {
  const server = await ownServer()
  const { send } = await server.enter('ann')
  const plots: string[] = []
  for (let day = 0; day < 150; day++) {
    server.wait(dayLength)
    const { expandInfo } = await send('/friend/visit', { userid: neighbourIds[3] })
    plots.push((expandInfo as { status: number }[]).map(({ status }) => status).join())
  }
  // On each of the last four days there is exactly one plot in the list, and on one of them it has
  // status 0. Sorting leaves open which day that is.
  expect(plots.slice(-4).toSorted()).toEqual(['0', '1', '1', '1'])
})

test('a shared invitation is followed within the day, some hours after the one before, and never twice for one reward', async () => {
  const server = await ownServer('--neighbours', 'lively')
  const { login, send, park } = await server.enter('ann')
  // A park that was saved before links were noted.
  const { shared: _, ...events } = server.saved(login).events
  server.change(login, { events: events as Player['events'], diamonds: 0 })
  // His game has been open for half a day.
  await park()
  // This leaves turns to make up for that lie before the sharing, and those must not count.
  server.wait(12 * hour)
  // One source comes twice and 99 stands for no reward in the expected results; neither may bring
  // anything extra.
  for (const source of [3, 3, 4, 1, 99]) await send('/system/share', { source })
  // A real newcomer is quicker with one of them.
  await post(server.address, '/login/channel', loginBody(codeOf('bob')).replace(/inviterId=.*/, `inviterId=${login.userId}&inviteId=4`))

  const seen: string[] = []
  for (let passed = 0; passed < 24; passed++) {
    const { invitedInfo, expandInfo } = await park()
    const done = (invitedInfo as { id: number; complete: number }[]).filter(({ complete }) => complete)
    // For example '3 4 / 15': the invitations that are complete, then the plots in the list.
    seen.push([...done.map(({ id }) => id), '/', ...(expandInfo as { expandid: number }[]).map(({ expandid }) => expandid)].join(' '))
    server.wait(hour)
  }
  // A set keeps the order in which its entries first came, so this also checks the steps: first
  // Bob's 4, then 3, then 1.
  expect([...new Set(seen)]).toEqual(['4 /', '3 4 / 15', '1 3 4 / 15 22'])
  // The middle state lasts for at least three hourly looks, so the two invitations are not
  // followed at once.
  expect(seen.filter((one) => one === '3 4 / 15').length).toBeGreaterThanOrEqual(3)
  // The diamonds were set to 0 before, so the 50 came from this alone, and no shared link is left
  // waiting.
  expect(server.saved(login)).toMatchObject({ diamonds: 50, events: { shared: [] } })
})

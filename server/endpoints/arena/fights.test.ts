/*
 * Plays the arena through its requests: formations, fights, healing, the log and revenge, and also
 * tries the matching directly on the server's data. `enter` gives a player fighters and a
 * formation and then asks for the arena's info, which draws the opponent that a fight needs. The
 * tests share one server and its clock, but mostly use players of their own, so that logs, wounds
 * and daily counts don't mix.
 */
import { afterAll, expect, test } from 'vitest'
import { dayLength, type FightLogEntry, type Opponent, WinStatus } from '../../../src/model/rules'
import { recordings } from '../../arena/duel'
import { fight } from '../../arena/fight'
import { lineUp, mostHealth, powerOf } from '../../arena/lineUp'
import { drawRival } from '../../arena/matching'
import { seeded } from '../../chance'
import { codes } from '../../net/endpoint'
import type { Fighter, Player } from '../../park/Player'
import { startServer } from '../../testing'

const server = await startServer('--park', 'started')
afterAll(server.close)

const { refused } = codes
const team = [40001, 40002, 40005, 40006]

function fighter(dinosaur: number, level: number, health?: number): Fighter {
  // `mostHealth` needs a whole fighter, so he is built with no health and filled afterwards.
  // Skills are 1 once their level is reached: level 4 gives [1, 0], level 5 gives [1, 1].
  const fresh: Fighter = { dinosaur, level, xp: 0, health: 0, skills: [Number(level >= 2), Number(level >= 5)], rested: server.now() }
  return { ...fresh, health: health ?? mostHealth(fresh) }
}

/** A player with a full formation of a level, who has seen his opponent. */
async function enter(name: string, level: number, fields: Partial<Player> = {}, at = server) {
  const { login, send } = await at.enter(name)
  // `level` is that of the default fighters, not of the player, and `fields` comes last so that it
  // can replace any of these. All of it must be stored before the info is asked for, because the
  // opponent is drawn to match the line-up.
  at.change(login, { name, fighters: team.map((model) => fighter(model, level)), formation: team, fightFood: 9999, ...fields })
  const info = await send('/arena/getInfo')
  const logs = async () => (await send('/arena/warLog/getInfo')).logs as FightLogEntry[]
  return { login, send, info, logs, saved: () => at.saved(login), attack: (speedFeed = true) => send('/arena/fight', { speedFeed }) }
}

test('a formation takes own fighters that are at home, each once', async () => {
  const { send, saved } = await enter('former', 1, { trips: [{ slot: 1, dinosaur: 40006, until: server.now() + dayLength }] })
  const setUp = async ([place1, place2, place3, place4]: number[]) =>
    (await send('/arena/formation/setup', { place1, place2, place3, place4 })).ret
  // One model he doesn't own, one placed twice, and one that is away on a trip.
  expect([await setUp([40003, 0, 0, 0]), await setUp([40001, 0, 40001, 0]), await setUp([40006, 0, 0, 0])]).toEqual(Array(3).fill(refused))
  expect(await setUp([0, 40005, 0, 40001])).toBe(0)
  expect(saved().formation).toEqual([0, 40005, 0, 40001])
  // Zeros are empty places and may repeat, so even an empty formation is accepted; it is the fight
  // that then refuses.
  expect(await setUp([0, 0, 0, 0])).toBe(0)
  expect((await send('/arena/fight', { speedFeed: true })).ret).toBe(refused)
})

test('a fight meets the opponent shown, leaves its wounds, and can be replayed by its owner alone', async () => {
  const { send, info, attack, logs, saved } = await enter('fighter', 3, { honour: 7 })
  // Asking again doesn't draw again: the opponent stays until he is fought or replaced.
  expect((await send('/arena/getInfo')).opp).toEqual(info.opp)
  const { fighterB, opp, leftHp, oriHp, report, winStatus, addHonor } = await attack()
  expect(fighterB).toEqual(info.opp)
  // The reply to a fight already brings the next opponent, and the info must show the same one.
  expect(await send('/arena/getInfo')).toMatchObject({ leftFightTimes: 4, opp })
  // Fighters and formation have the same order here, so the wounds can be compared place by place.
  expect(saved().fighters.map(({ health }) => health)).toEqual(leftHp)
  expect([addHonor, saved().honour]).toEqual(winStatus === WinStatus.won ? [25, 32] : [0, 7])

  // The id is split off because the test can't foretell it; it is needed for the replay.
  const [{ id, ...line }] = await logs()
  expect(line).toMatchObject({ type: 1, winStatus, canRevenge: false, oppNickname: (fighterB as Opponent).nickname })
  expect(await send('/arena/warLog/replay', { id })).toMatchObject({
    fighterA: { nickname: 'fighter' },
    fighterB,
    oriHp,
    warReport: report,
  })
  // His own attack is in the log but can't be avenged, which is a plain refusal. A stranger has no
  // such line in his log, so he gets the other code.
  expect((await send('/arena/warLog/revenge', { id, speedFeed: true })).ret).toBe(refused)
  expect((await (await server.enter('stranger')).send('/arena/warLog/replay', { id })).ret).toBe(codes.late)
})

test('five fights and one refresh a day are free', async () => {
  const { login, send, attack, saved } = await enter('buyer', 6, { diamonds: 29, level: 6 })
  for (let i = 0; i < 5; i++) await attack()
  await send('/arena/refresh')
  expect(saved().diamonds).toBe(29)
  // The sixth fight costs 2 and the seventh 4, so 29 becomes 27 and then 23; the second refresh
  // costs 20 and leaves 3.
  expect([(await attack()).diamond, (await attack()).diamond, (await send('/arena/refresh')).diamond]).toEqual([27, 23, 3])
  expect([(await attack()).ret, (await send('/arena/refresh')).ret]).toEqual([101, 101])
  // The two requests that failed had raised `bought` and `refreshed` before `pay` stopped them.
  // Counts of 2 show that a failed request leaves no trace.
  expect(await send('/arena/getInfo')).toMatchObject({ leftFightTimes: 0, buyTimes: 2, refreshTimes: 2 })
  server.wait(dayLength)
  expect(await (await server.enter('buyer')).send('/arena/getInfo')).toMatchObject({ leftFightTimes: 5, buyTimes: 0, refreshTimes: 0 })
  expect(server.saved(login).arenaTaught).toBe(true)
})

test('healing costs a portion for each whole fifty, and beaten fighters need it', async () => {
  const fighters = [fighter(40001, 1, 1), fighter(40002, 1, 1), fighter(40005, 1, 1)]
  // From 1 to 792 there are 15 whole fifties, from 1 to 498 there are 9, so healing takes 24
  // portions: 23 are refused, 25 leave 1. The fighter outside the formation stays at 1.
  const { login, send, attack, saved } = await enter('healer', 1, { fighters, formation: [40001, 0, 40005, 0], fightFood: 23 })
  expect((await attack(true)).ret).toBe(refused)
  server.change(login, { fightFood: 25 })
  expect(await send('/arena/dinosaur/speedFeed')).toMatchObject({ formation: [40001, 40005], hpFoodNum: 1 })
  expect(saved().fighters.map(({ health }) => health)).toEqual([792, 1, 498])
})

test('beaten fighters stand up with the first point of their recovery, which the game may count a little earlier', async () => {
  const { attack } = await enter('beaten', 5, { fighters: team.map((model) => fighter(model, 5, 1)) })
  // With everybody at 1, `attack` adds its leeway of one point to each before the duel, hence 2.
  expect(await attack(false)).toMatchObject({ ret: 0, oriHp: [2, 2, 2, 2] })
})

test('whoever comes by a task needs no arena to fight and to like', async () => {
  const { attack, send } = await enter('roofless', 5, { items: [] })
  expect([(await attack()).ret, (await send('/arena/rank/like', { rankIndex: 1 })).ret]).toEqual([0, 0])
})

test('a real player of the same strength is met, finds the fight in his log and can avenge a defeat once', async () => {
  const defender = await enter('defender', 20, { diamonds: 99_999 })
  const attacker = await enter('attacker', 20, { diamonds: 9_999_999 })
  const health = defender.saved().fighters
  // Chance decides whom the attacker meets and who wins, so he fights until the defender has a
  // defeat to avenge, 300 times at most. Fights beyond the free ones cost more and more, which is
  // why he is so rich.
  for (let i = 0; i < 300 && !(await defender.logs()).some(({ canRevenge }) => canRevenge); i++) {
    // Each attack heals his line-up from the stock, so it is filled up every time.
    server.change(attacker.login, { fightFood: 9999 })
    await attacker.attack()
  }
  const { id, ...line } = (await defender.logs()).find(({ canRevenge }) => canRevenge)!
  // The result is told from the attacker's side: `won` in the defender's log means that he was
  // beaten.
  expect(line).toMatchObject({ oppNickname: 'attacker', type: 2, winStatus: WinStatus.won })
  // Being attacked costs the defender no health; only whoever attacks keeps his wounds.
  expect(defender.saved().fighters).toEqual(health)

  const revenge = () => defender.send('/arena/warLog/revenge', { id, speedFeed: false })
  expect(await revenge()).toMatchObject({ ret: 0, fighterB: { nickname: 'attacker' } })
  expect((await revenge()).ret).toBe(refused)
  // Revenge uses up one of the day's fights like any other attack, and the refused second try uses
  // none.
  expect((await defender.send('/arena/getInfo')).leftFightTimes).toBe(4)
  expect((await attacker.logs())[0]).toMatchObject({ oppNickname: 'defender', type: 2 })
})

test('a log keeps twenty fights, and no recording beyond them', async () => {
  const { attack, logs } = await enter('veteran', 2, { diamonds: 9999 })
  await attack()
  const [first] = await logs()
  for (let i = 0; i < 20; i++) await attack()
  expect(await logs()).toHaveLength(20)
  // The 21st fight pushes the first out of the log, and its recording must go with it.
  expect(server.desk((desk) => desk.open(recordings, first.id))).toBeUndefined()
})

// The columns are the player's level, his fighters in the order of their places, the level of
// these fighters, and those who are away on a trip.
test.each([
  ['a newcomer with one fighter', 6, [40001], 1],
  ['two', 6, [40002, 40005], 3],
  ['four with their healer behind', 6, [40002, 40006, 40005, 40001], 1],
  ['four with their healer in front', 16, [40008, 40007, 40003, 40009], 12],
  ['four veterans', 30, [40004, 40010, 40028, 40077], 24],
  ['one of two, the better one being on a trip', 6, [40001], 3, [40005]],
  ['three while the best is on a trip', 12, [40002, 40006, 40001], 8, [40028]],
])('about half of the fights are won, and few end in a draw: %s', async (_, level, models, trained, away: number[] = []) => {
  const formation = [...models, 0, 0, 0].slice(0, 4)
  const fighters = [...models, ...away].map((model) => fighter(model, trained))
  const trips = away.map((dinosaur, i) => ({ slot: i + 1, dinosaur, until: server.now() + dayLength }))
  // The 1 only concerns default fighters, which `fields` replaces here; the player's own level is
  // the one in `fields`.
  const { login } = await enter('fair', 1, { level, formation, fighters, trips })
  // Seeded, so that the draws and fights of a row get the same numbers in every run.
  const chance = seeded(level, trained)
  const fights = server.desk((desk) => {
    const player = desk.find(Number(login.userId))!
    // Larger line-ups get fewer fights: 800 for one fighter, 200 for four. With three, the length
    // 800 / 3 is cut to 266.
    return Array.from({ length: 800 / models.length }, () => {
      const [own, other] = [lineUp(player), drawRival(desk, player, chance).side.formation]
      return { ...fight(own, other, chance), strength: powerOf(...other) / powerOf(...own) }
    })
  })
  // Booleans count as 0 or 1, so the mean of a condition is the share of fights that meet it.
  const mean = (value: (one: (typeof fights)[number]) => number | boolean) =>
    fights.reduce((sum, one) => sum + Number(value(one)), 0) / fights.length
  // The share of victories may lie between 0.37 and 0.63, and the opponents' power on average
  // within 15 percent of the player's own.
  expect(Math.abs(mean(({ winStatus }) => winStatus === WinStatus.won) - 0.5)).toBeLessThan(0.13)
  expect(mean(({ winStatus }) => winStatus === WinStatus.draw)).toBeLessThan(0.1)
  expect(Math.abs(mean(({ strength }) => strength) - 1)).toBeLessThan(0.15)
})

test('whoever sends a fighter on a trip meets another opponent, for free; otherwise his stays', async () => {
  const { login, send, info, saved } = await enter('traveller', 5)
  const opponent = async () => (await send('/arena/getInfo')).opp as Opponent
  expect(await opponent()).toEqual(info.opp)
  await send('/arena/train', { trainId: 1, dinosaurId: team[0] })
  const weaker = await opponent()
  // With one of four fighters gone, the new opponent has to be clearly weaker, not merely a
  // different one.
  expect(powerOf(...weaker.formation)).toBeLessThan(0.9 * powerOf(...(info.opp as Opponent).formation))
  // The weaker opponent stays as well, and the change hasn't used up the day's free refresh.
  expect([await opponent(), saved().arena.today.refreshed]).toEqual([weaker, 0])
  server.change(login, { trips: [], formation: [0, 0, 0, 0] })
  expect(await opponent()).not.toEqual(weaker)
})

test('neighbours attack those who have a formation, now and then', async () => {
  // Needs a server of its own, as the other tests count on logs without such attacks.
  const lively = await startServer('--park', 'started', '--neighbours', 'lively')
  const [ready, absent] = [await enter('ready', 4, {}, lively), await enter('absent', 4, { formation: [0, 0, 0, 0] }, lively)]
  for (let i = 0; i < 5; i++) {
    lively.wait(2 * 3_600_000)
    await Promise.all([ready.logs(), absent.logs()])
  }
  const logs = await ready.logs()
  expect(logs.length).toBeGreaterThan(4)
  // Ten hours bring between 5 and 17 attacks, which is below the log's limit of twenty, so none
  // has dropped out of the count.
  expect(logs.length).toBeLessThan(18)
  expect(new Set(logs.map(({ type, canRevenge }) => `${type} ${canRevenge}`))).toEqual(new Set(['2 true', '2 false']))
  expect(await absent.logs()).toEqual([])
  await lively.close()
})

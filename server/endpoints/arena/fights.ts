import { Const, ConstForGame, DailyTaskTarget, extraFightPrice, GoodsCostType, knockedOut, WinStatus } from '../../../src/model/rules'
import { duel, recordings } from '../../arena/duel'
import { healLineUp, healthLeeway, placed, sideOf } from '../../arena/lineUp'
import { drawRival, rivalOf } from '../../arena/matching'
import type { Rival } from '../../arena/state'
import { type Call, codes, type Endpoints, endpoint, must, mustStillBe } from '../../net/endpoint'
import { flag, optional, text, whole } from '../../net/fields'
import type { Player } from '../../park/Player'
import { pay } from '../../park/purse'
import { count, countWin } from '../../park/tasks'

/** Formation, opponents, fights and their log. */

const chance = () => Math.random()

const timesOf = ({ arena }: Player) => ({ buyTimes: arena.today.bought, leftFightTimes: Const.MaxFightTime - arena.today.fought })

/**
 * No request buys a fight: one beyond the day's is paid for here. The reply tells who has fought, when, and what was left of the day
 * then, for it may come so late that the game has another line-up, has asked for its fights since, or is in the next day.
 */
function attack({ player, now, desk }: Call, rival: Rival, speedFeed: boolean) {
  if (speedFeed) healLineUp(player)
  const fighters = placed(player)
  must(fighters.some(Boolean))
  // The game sends nobody who can't stand, but may be ahead with the point that lets them.
  if (fighters.every((one) => !one || one.health <= knockedOut)) for (const one of fighters) if (one) one.health += healthLeeway
  const health = fighters.map((one) => one?.health ?? 0)

  const { today } = player.arena
  if (today.fought < Const.MaxFightTime) today.fought += 1
  else pay(player, extraFightPrice(today.bought++), GoodsCostType.diamond)

  const fighterA = sideOf(player)
  const result = duel(desk, now, { id: player.id, side: fighterA }, rival, chance, health)
  for (const [i, one] of fighters.entries()) if (one) one.health = result.leftHp[i]
  player.arenaTaught = true
  count(player, now, DailyTaskTarget.dinosaurFight)
  if (result.winStatus === WinStatus.won) countWin(player, now)
  return { ...result, ...timesOf(player), fighterA, fighterB: rival.side }
}

/** A fight of the player's own log. A line that he still sees may have given way to his neighbours' newest attacks. */
function logged({ player, desk }: Call, id: number) {
  const line = player.arena.log.find((one) => one.id === id)
  const recording = line && desk.open(recordings, id)
  must(line && recording, codes.late)
  return { line, recording }
}

export const fights = {
  '/arena/formation/setup': endpoint({ place1: whole, place2: whole, place3: whole, place4: whole }, ({ player }, places) => {
    const formation = [places.place1, places.place2, places.place3, places.place4]
    const models = formation.filter((model) => model !== 0)
    const isAmong = (list: { dinosaur: number }[], model: number) => list.some(({ dinosaur }) => dinosaur === model)
    must(new Set(models).size === models.length)
    must(models.every((model) => isAmong(player.fighters, model) && !isAmong(player.trips, model)))
    player.formation = formation
  }),

  '/arena/getInfo': endpoint({}, ({ player, desk }) => {
    const opp = rivalOf(desk, player, chance).side
    return { ...timesOf(player), refreshTimes: player.arena.today.refreshed, opp }
  }),

  /** Another opponent. The first of a day is free. */
  '/arena/refresh': endpoint({ opponent: optional(text) }, ({ player, desk }, { opponent }) => {
    mustStillBe(player.arena.rival?.side.nickname, opponent)
    if (player.arena.today.refreshed++ > 0) pay(player, ConstForGame.FIGHT_MATCHING_REFRESH_COST, GoodsCostType.diamond)
    return { opp: drawRival(desk, player, chance).side }
  }),

  '/arena/dinosaur/speedFeed': endpoint({}, ({ player }) => ({ formation: healLineUp(player) })),

  '/arena/fight': endpoint({ speedFeed: flag, opponent: optional(text) }, (call, { speedFeed, opponent }) => {
    const { player, desk } = call
    const { rival } = player.arena
    must(rival)
    mustStillBe(rival.side.nickname, opponent)
    return { ...attack(call, rival, speedFeed), opp: drawRival(desk, player, chance).side }
  }),

  '/arena/warLog/getInfo': endpoint({}, ({ player }) => ({ logs: player.arena.log })),

  '/arena/warLog/replay': endpoint({ id: whole }, (call, { id }) => {
    const { line, recording } = logged(call, id)
    const { report, ...outcome } = recording.outcome
    return { ...outcome, warReport: report, addHonor: line.addHonor, fighterA: recording.attacker.side, fighterB: recording.fighterB }
  }),

  /** Revenge is taken on the line-up that won. */
  '/arena/warLog/revenge': endpoint({ id: whole, speedFeed: flag }, (call, { id, speedFeed }) => {
    const { line, recording } = logged(call, id)
    must(line.canRevenge)
    line.canRevenge = false
    return attack(call, recording.attacker, speedFeed)
  }),
} satisfies Endpoints

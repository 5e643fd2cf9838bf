/*
 * Runs a game of rounds in which a player pays diamonds and wins some back, and enters each win in
 * a log shared by all. Neighbours play through the same function as players, so their wins stand
 * in the same log.
 */
import { fallsOn, GoodsCostType, luckyCatDays, type WinnerEntry } from '../../../src/model/rules'
import { between, type Chance, pick } from '../../chance'
import type { Habit } from '../../neighbours/Habit'
import { neighbourIds } from '../../neighbours/people'
import { codes, must } from '../../net/endpoint'
import { hasCard } from '../../park/bonuses'
import type { Player } from '../../park/Player'
import { gain, pay } from '../../park/purse'
import type { Desk } from '../../store/Desk'
import { kind } from '../../store/kind'
import { catRounds } from '../../tables'
import { addWinner } from './winners'

export const catLog = kind({ name: 'luckyCat', blank: (id) => ({ id, winners: [] as WinnerEntry[] }) })

/** Plays a player's next round, and gives the diamonds that it has won. */
export function playCat(desk: Desk, player: Player, now: number, chance: Chance): number {
  const round = catRounds.get(player.dated.catRound)
  must(fallsOn(now, luckyCatDays), codes.late)
  must(round && (!round.vip || hasCard(player, now)))
  const { cost, minMulti, maxMulti } = round
  // Rounding inwards keeps whole diamonds within the multipliers: a cost of 15 with 1.1 and 1.5
  // gives the bounds 17 and 22.
  const diamonds = between(chance, Math.ceil(cost * minMulti), Math.floor(cost * maxMulti))
  pay(player, cost, GoodsCostType.diamond)
  gain(player, now, { diamonds })
  player.dated.catRound += 1
  addWinner(desk.openOrBlank(catLog).winners, player, diamonds)
  return diamonds
}

export const catVisits: Habit = {
  name: 'luckyCat',
  every: 10 * 60_000,
  most: 8,
  run({ desk, now, chance }) {
    // The days are checked here first, because `playCat` would throw outside them.
    if (fallsOn(now, luckyCatDays)) playCat(desk, desk.find(pick(chance, neighbourIds))!, now, chance)
  },
}

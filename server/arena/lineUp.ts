import { fighterPower, fighterValue, foodToHeal, type Member, type Opponent, placesOfSide } from '../../src/model/rules'
import { must } from '../net/endpoint'
import { dateOf } from '../park/dates'
import { isOver, isTravelling } from '../park/items'
import type { Fighter, Player } from '../park/Player'
import { fighters } from '../tables'

/** A player's fighters as they enter the arena. */

export const mostHealth = ({ dinosaur, level }: Fighter) => fighterValue(fighters.get(dinosaur)!.hpGrow, level)

/** By place; an empty one has nobody. */
export const placed = (player: Player) => player.formation.map((model) => player.fighters.find(({ dinosaur }) => dinosaur === model))

const member = ({ dinosaur, level, skills }: Fighter, index: number): Member => ({
  placeId: index + 1,
  dinosaurId: dinosaur,
  dinosaurLevel: level,
  skill1Level: skills[0],
  skill2Level: skills[1],
})

export const lineUp = (player: Player) => placed(player).flatMap((fighter, i) => (fighter ? member(fighter, i) : []))

export const powerOf = (...members: Member[]) =>
  members.reduce((sum, one) => sum + fighterPower(fighters.get(one.dinosaurId)!, one.dinosaurLevel, one.skill1Level, one.skill2Level), 0)

export function isDating(player: Player, model: number, now: number): boolean {
  const date = dateOf(player, model)
  return date !== undefined && !isOver(date, now)
}

/** The strongest that he could field now, whoever stands in his formation. Only from there does a parent fight during its date. */
export const bestLineUp = (player: Player, now: number) =>
  player.fighters
    .filter(({ dinosaur }) => !isTravelling(player, dinosaur) && (player.formation.includes(dinosaur) || !isDating(player, dinosaur, now)))
    .toSorted((a, b) => powerOf(member(b, 0)) - powerOf(member(a, 0)))
    .slice(0, placesOfSide)
    .map(member)

export const sideOf = (player: Player, formation = lineUp(player)): Opponent => ({
  nickname: player.name,
  image: player.picture,
  level: player.level,
  honor: player.honour,
  vipType: player.vipType,
  formation,
})

/** The game counts recovery by itself, and may be a point ahead. */
export const healthLeeway = 1

/** Gives the whole line-up its full health for food, and tells their models. */
export function healLineUp(player: Player): number[] {
  const patients = placed(player).flatMap((fighter) => fighter ?? [])
  const food = (ahead: number) => patients.reduce((sum, one) => sum + foodToHeal(one.health + ahead, mostHealth(one)), 0)
  must(player.fightFood >= food(healthLeeway))
  player.fightFood = Math.max(0, player.fightFood - food(0))
  for (const one of patients) one.health = mostHealth(one)
  return patients.map(({ dinosaur }) => dinosaur)
}

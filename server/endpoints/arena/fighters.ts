/*
 * Spends a player's food, experience, tickets and diamonds on his fighters. Requests that name a
 * fighter find him through `own`, which refuses a model the player hasn't got, and then change the
 * stored objects in place. Limits are checked with `must` before the first change.
 */
import { Const, DailyTaskTarget, GoodsCostType, ticketPrice } from '../../../src/model/rules'
import { mostHealth } from '../../arena/lineUp'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, whole } from '../../net/fields'
import type { Player } from '../../park/Player'
import { grant, pay } from '../../park/purse'
import { count } from '../../park/tasks'
import { fighterLevels, fighters } from '../../tables'

/** What makes a fighter stronger: food, experience, and tickets for his skills. */

function own(player: Player, model: number) {
  const fighter = player.fighters.find(({ dinosaur }) => dinosaur === model)
  must(fighter)
  return fighter
}

export const strengthening = {
  /** The game counts portions without looking at the stock: he eats what there is, and only until he is whole. */
  '/arena/dinosaur/feed': endpoint({ dinosaurId: whole, num: whole }, ({ player }, { dinosaurId, num }) => {
    const fighter = own(player, dinosaurId)
    // A negative number would make `portions` negative, and so add food and take health.
    must(num >= 1)
    const most = mostHealth(fighter)
    // The smallest of three limits counts. The last one rounds up: 51 missing points at 50 a
    // portion allow 2, and `Math.min` below cuts off the surplus.
    const portions = Math.min(num, player.fightFood, Math.ceil(Math.max(0, most - fighter.health) / Const.AddFoodHP))
    player.fightFood -= portions
    fighter.health = Math.min(most, fighter.health + portions * Const.AddFoodHP)
    return { dinosaurHp: fighter.health, hpFoodNum: player.fightFood }
  }),

  '/arena/dinosaur/levelUp': endpoint({ dinosaurId: whole }, ({ player }, { dinosaurId }) => {
    const fighter = own(player, dinosaurId)
    const { xp } = fighterLevels.get(fighter.level)!
    // The experience needed stands in the row of the present level; a level without a row after it
    // is the highest.
    must(fighter.xp >= xp && fighterLevels.has(fighter.level + 1))
    fighter.xp -= xp
    fighter.level += 1
    // Only after the level has risen, since the full health is to be that of the new level.
    fighter.health = mostHealth(fighter)
    // `||=` touches only a skill still at 0, so one that has been trained keeps its level.
    for (const n of [1, 2] as const) if (fighter.level >= fighters.get(dinosaurId)![`skill${n}Unlock`]) fighter.skills[n - 1] ||= 1
    return { dinosaurLevel: fighter.level, dinosaurExp: fighter.xp }
  }),

  /** A locked skill has level 0. */
  '/arena/dinosaur/skillLevelUp': endpoint(
    { dinosaurId: whole, skillIndex: among(1, 2) },
    ({ player, now }, { dinosaurId, skillIndex }) => {
      const { level, skills } = own(player, dinosaurId)
      const reached = skills[skillIndex - 1]
      // A skill stays at or below its fighter's level: from 5 to 6 he must be at least level 6
      // himself.
      must(reached > 0 && reached < Math.min(level, Const.MaxSkillLevel))
      // The price is that of the level being left, so a step from 9 to 10 costs what row 9 says.
      const { skillTicketCost } = fighterLevels.get(reached)!
      must(player.tickets >= skillTicketCost)
      player.tickets -= skillTicketCost
      skills[skillIndex - 1] += 1
      count(player, now, DailyTaskTarget.dinosaurLevelUp)
      return { skillLevel: reached + 1 }
    },
  ),

  '/arena/dinosaur/buySkillTicket': endpoint({ num: whole }, ({ player, now }, { num }) => {
    must(num >= 1)
    // Paying comes first: with too few diamonds the request ends here and no tickets are given.
    pay(player, num * ticketPrice, GoodsCostType.diamond)
    return grant(player, now, { tickets: num })
  }),
} satisfies Endpoints

import type { Member } from '../../src/model/rules'
import { between, type Chance, pick } from '../chance'
import { people } from '../neighbours/people'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import type { Desk } from '../store/Desk'
import { fighters } from '../tables'
import { bestLineUp, lineUp, powerOf, sideOf } from './lineUp'
import { fairLineUp } from './sparring'
import type { Rival } from './state'

/** Finds opponents of a player's strength. That is his best fighters', so fielding weak ones for the draw gains nothing. */

/** How much stronger or weaker an opponent may be. */
const spread = 0.15
/** Neighbours begin to fight at the arena's level. */
const fighting = people.filter(({ level }) => level >= 6)
const nearestNeighbours = 6

/** Who has no fighter at home is measured by the first that he will get. */
const novice: Member[] = [{ placeId: 1, dinosaurId: 40001, dinosaurLevel: 1, skill1Level: 0, skill2Level: 0 }]
function strongest(player: Player, now: number): Member[] {
  const best = bestLineUp(player, now)
  return best.length > 0 ? best : novice
}
const strengthOf = (player: Player, now: number) => Math.round(powerOf(...strongest(player, now)))

/** The order of a line-up matters much, so his own counts when it is nearly his strongest. */
function measureOf(player: Player, now: number): Member[] {
  const [own, best] = [lineUp(player), strongest(player, now)]
  return powerOf(...own) >= (1 - spread) * powerOf(...best) ? own : best
}

/** Gives him another opponent: a real player every second time, if one is a match. */
export function drawRival(desk: Desk, player: Player, chance: Chance): Rival {
  const { arena } = player
  const last = arena.rival?.id
  arena.power = strengthOf(player, desk.now)
  const real = chance() < 0.5 ? realRival(desk, player, chance, last) : undefined
  arena.rival = real ?? neighbourRival(desk, player, measureOf(player, desk.now), chance, last)
  return arena.rival
}

/** The opponent that a player has, or another if he has outgrown him since, or has fewer fighters at home than when he met him. */
export function rivalOf(desk: Desk, player: Player, chance: Chance): Rival {
  const { rival, power } = player.arena
  const strength = strengthOf(player, desk.now)
  return rival && strength >= power && strength <= power * (1 + spread) ? rival : drawRival(desk, player, chance)
}

function realRival(desk: Desk, player: Player, chance: Chance, last?: number): Rival | undefined {
  const [least, most] = [1 - spread, 1 + spread].map((share) => Math.round(share * player.arena.power))
  // The search goes from a strength by chance to both sides: otherwise everybody would meet the same few.
  const middle = between(chance, least, most)
  const found = [
    ...desk.select(players, { by: 'arena.power', from: middle, to: most }, 2),
    ...desk.select(players, { by: 'arena.power', from: least, to: middle - 1, highestFirst: true }, 2),
  ]
  const matches = found
    .filter(({ id }) => id !== player.id && id !== last)
    .map((one) => ({ id: one.id, side: sideOf(one) }))
    .filter(({ side }) => powerOf(...side.formation) >= least && powerOf(...side.formation) <= most)
  return matches.length > 0 ? pick(chance, matches) : undefined
}

/** A neighbour near the player's level, with dinosaurs of his park that he has trained to meet this line-up. */
export function neighbourRival(desk: Desk, player: Player, against: Member[], chance: Chance, last?: number): Rival {
  const near = fighting
    .filter(({ id }) => id !== last)
    .sort((a, b) => Math.abs(a.level - player.level) - Math.abs(b.level - player.level))
    .slice(0, nearestNeighbours)
  const neighbour = desk.find(pick(chance, near).id)!
  const models = neighbour.items.map(({ model }) => model).filter((model) => fighters.has(model))
  return { id: neighbour.id, side: sideOf(neighbour, fairLineUp(against, models, chance)) }
}

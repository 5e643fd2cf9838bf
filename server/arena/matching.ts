import { fighterValue, type Member, WinStatus } from '../../src/model/rules'
import { between, type Chance, pick } from '../chance'
import { people } from '../neighbours/people'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import type { Desk } from '../store/Desk'
import { fighterLevels, fighters } from '../tables'
import { fight } from './fight'
import { bestLineUp, powerOf, sideOf } from './lineUp'
import type { Rival } from './state'

/** Finds opponents of a player's strength. That is his best fighters', so fielding weak ones for the draw gains nothing. */

/** How much stronger or weaker an opponent may be. */
const spread = 0.15
/** Neighbours begin to fight at the arena's level. */
const fighting = people.filter(({ level }) => level >= 6)
const nearestNeighbours = 6
/** So many line-ups a neighbour tries, each so often. */
const [tries, trials] = [8, 4]

/** Who has no fighter is measured by the first that he will get. */
const novice: Member[] = [{ placeId: 1, dinosaurId: 40001, dinosaurLevel: 1, skill1Level: 1, skill2Level: 0 }]
const measureOf = (player: Player) => (player.fighters.length > 0 ? bestLineUp(player) : novice)

/** Gives him another opponent: a real player every second time, if one is a match. */
export function drawRival(desk: Desk, player: Player, chance: Chance): Rival {
  const { arena } = player
  const last = arena.rival?.id
  arena.power = Math.round(powerOf(...measureOf(player)))
  const real = chance() < 0.5 ? realRival(desk, player, chance, last) : undefined
  arena.rival = real ?? neighbourRival(desk, player, measureOf(player), chance, last)
  return arena.rival
}

/** The one that he has, unless he has outgrown him since. */
export function rivalOf(desk: Desk, player: Player, chance: Chance): Rival {
  const { rival, power } = player.arena
  return rival && powerOf(...measureOf(player)) <= power * (1 + spread) ? rival : drawRival(desk, player, chance)
}

function realRival(desk: Desk, player: Player, chance: Chance, last?: number): Rival | undefined {
  const [least, most] = [1 - spread, 1 + spread].map((share) => Math.round(share * player.arena.power))
  // From a place by chance to both sides: otherwise everybody would meet the same few.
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

/**
 * A neighbour near the player's level, with dinosaurs of his park that he has trained to meet this line-up.
 * Power alone says little about a fight, so he tries some out and takes the one that wins about as often as he wants to.
 */
export function neighbourRival(desk: Desk, player: Player, against: Member[], chance: Chance, last?: number): Rival {
  const near = fighting
    .filter(({ id }) => id !== last)
    .sort((a, b) => Math.abs(a.level - player.level) - Math.abs(b.level - player.level))
    .slice(0, nearestNeighbours)
  const neighbour = desk.find(pick(chance, near).id)!
  const models = neighbour.items.map(({ model }) => model).filter((model) => fighters.has(model))
  const wanted = trials * (0.3 + 0.4 * chance())
  const tried = Array.from({ length: tries }, () => {
    const formation = sparringLineUp(against, models, chance)
    const results = Array.from({ length: trials }, () => fight(against, formation, chance).winStatus)
    const count = (status: WinStatus) => results.filter((one) => one === status).length
    const gap = Math.abs(powerOf(...formation) / powerOf(...against) - 1)
    return { formation, miss: Math.abs(count(WinStatus.won) - wanted) + count(WinStatus.draw) + (gap > spread ? 1 : 0) }
  })
  const { formation } = tried.reduce((best, one) => (one.miss < best.miss ? one : best))
  return { id: neighbour.id, side: sideOf(neighbour, formation) }
}

/** As many fighters, on the same places and of about the same levels. */
function sparringLineUp(against: Member[], models: number[], chance: Chance): Member[] {
  const free = [...models]
  const lead = spread * (2 * chance() - 1)
  return against.slice(0, free.length).map(({ placeId, dinosaurLevel, skill1Level, skill2Level }) => {
    const [dinosaurId] = free.splice(between(chance, 0, free.length - 1), 1)
    const { skill1Unlock, skill2Unlock } = fighters.get(dinosaurId)!
    const trained = Math.floor(dinosaurLevel + fighterValue(lead, dinosaurLevel) + chance())
    const level = Math.max(1, Math.min(fighterLevels.size, trained))
    const skill = (like: number, unlock: number) => (level < unlock ? 0 : Math.max(1, Math.min(like, level)))
    const skills = { skill1Level: skill(skill1Level, skill1Unlock), skill2Level: skill(skill2Level, skill2Unlock) }
    return { placeId, dinosaurId, dinosaurLevel: level, ...skills }
  })
}

/*
 * Tests saved records against rules that hold between requests, and returns one line of text for
 * each rule that fails, so an empty list means that none did. Players and tribes are gone through
 * one by one, then friend requests and recordings across the whole island. Links between records
 * are followed through the same desk, from both ends where both sides keep one. Records can also
 * be turned into texts, by which two states can be compared.
 */
import { BuildingState, ConstForGame, UnionJob, unionMemberCap } from '../../src/model/rules'
import { recordings } from '../arena/duel'
import { isNeighbour } from '../neighbours/people'
import { fits } from '../park/ground'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import { totals } from '../park/purse'
import { areFriends, friendRequests } from '../social/friends'
import type { Desk } from '../store/Desk'
import { type Kind, kinds } from '../store/kind'
import { levelOf, memberOf, type Tribe, tribeOf, tribes } from '../union/Tribe'

const all = <T extends { id: number }>(desk: Desk, of: Kind<T>) => desk.select(of, { by: 'id' }, 100_000)

/** Every record as a text, by its kind and id. */
export const everything = (desk: Desk): Record<string, string> =>
  Object.fromEntries(kinds.flatMap((of) => all(desk, of).map((record) => [`${of.name} ${record.id}`, JSON.stringify(record)])))

const areDistinct = (list: unknown[]) => new Set(list).size === list.length
/**
 * Zero passes; -1, 0.5, NaN and a number in a string don't.
 */
const isAmount = (amount: number) => Number.isSafeInteger(amount) && amount >= 0
/**
 * A rule is kept if its value is truthy, so undefined breaks it as false does: `broken('tribe 3',
 * { a: true, b: undefined })` gives `['tribe 3: b']`. The values are worked out before the call,
 * so one broken rule doesn't hide the next.
 */
const broken = (subject: string, rules: Record<string, unknown>) =>
  Object.keys(rules).flatMap((rule) => (rules[rule] ? [] : `${subject}: ${rule}`))

function flawsOfPlayer(desk: Desk, player: Player) {
  const { id, items, friends, fighters, trips, hatching, union } = player
  // Empty places are dropped, or two of them would count as one fighter in two places.
  const lineUp = player.formation.filter(Boolean)
  const onMap = items.filter(({ state }) => state !== BuildingState.storage)
  // Compared below as sorted, joined text, because two arrays are never equal by `===`. Models may
  // repeat, and each repetition has to be matched by a slot. The sorting works on new arrays, so
  // the record keeps its order.
  const eggs = items.filter(({ state }) => state === BuildingState.hatching).map(({ model }) => model)
  const tribe = tribeOf(desk, player)
  return broken(`player ${id}`, {
    'his totals are amounts': [...Object.values(totals(player)), player.honour, player.strays, union.keys].every(isAmount),
    'he has a short name and a picture of the game': /^.{1,12}$/u.test(player.name) && player.picture.startsWith('res/'),
    'his items have their own ids': areDistinct(items.map((item) => item.id)),
    'his items fit': isNeighbour(id) || fits(player, onMap),
    'the eggs that hatch are those in his centre': `${eggs.sort()}` === `${hatching.flatMap((slot) => slot.dinosaur || []).sort()}`,
    'his fighters are in one place each': areDistinct([...lineUp, ...trips.map(({ dinosaur }) => dinosaur)]),
    'his line-up is of his fighters': lineUp.every((model) => fighters.some(({ dinosaur }) => dinosaur === model)),
    'his friends are others, and few enough': areDistinct([id, ...friends.ids]) && friends.ids.length <= ConstForGame.FriendCeiling,
    'his friends know him': friends.ids.every((friend) => areFriends(desk.find(friend)!, player)),
    'his tribe knows him': !union.id || (tribe && memberOf(tribe, id)),
  })
}

/**
 * The other end of the check in `flawsOfPlayer`: there the tribe must list the player, here each
 * listed player must carry the tribe's id.
 */
const flawsOfTribe = (desk: Desk, tribe: Tribe) =>
  broken(`tribe ${tribe.id}`, {
    'it has one chief': tribe.members.filter(({ job }) => job === UnionJob.chief).length === 1,
    'its members know it': tribe.members.every(({ id }) => desk.find(id)?.union.id === tribe.id),
    'its members have a seat each': areDistinct(tribe.members.map(({ id }) => id)),
    'it has room for them': tribe.members.length <= unionMemberCap(levelOf(tribe)),
    'its points are an amount': isAmount(tribe.points),
  })

/** The rules that must hold within and between records, whatever has been asked, as far as they don't. */
export function flaws(desk: Desk): string[] {
  const everybody = all(desk, players)
  const requests = all(desk, friendRequests)
  // Sorted as numbers, since the default order is that of text, with 10 before 9. An entry without
  // a recording, a recording without an entry and an id in two logs each make the joined texts
  // differ.
  const logged = everybody.flatMap(({ arena }) => arena.log.map(({ id }) => id)).sort((a, b) => a - b)
  return [
    ...everybody.flatMap((player) => flawsOfPlayer(desk, player)),
    ...all(desk, tribes).flatMap((tribe) => flawsOfTribe(desk, tribe)),
    ...broken('the island', {
      'two have one request at most': areDistinct(requests.map(({ asker, asked }) => `${[asker, asked].sort()}`)),
      'friends have none': requests.every(({ asker, asked }) => !areFriends(desk.find(asker)!, desk.find(asked)!)),
      'the recordings are those of the logs': `${logged}` === `${desk.ids(recordings, { by: 'id' }, 100_000)}`,
    }),
  ]
}

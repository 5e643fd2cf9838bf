import { ConstForGame, FriendLogType as Log } from '../../src/model/rules'
import { isNeighbour } from '../neighbours/people'
import { codes, must } from '../net/endpoint'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'
import { note } from './friendLog'

/** Friendships are kept on both sides; a request is a record of its own until it is answered. */

export const friendRequests = kind({ name: 'friendRequest', blank: (id) => ({ id, asker: 0, asked: 0, at: 0 }), indexes: ['asked'] })

export const mostRequests = 30
const recommended = 10

export const areFriends = (one: Player, other: Player) => one.friends.ids.includes(other.id)

export const hasRoom = ({ friends }: Player) => friends.ids.length < ConstForGame.FriendCeiling

/** The requests that wait for a player's answer. */
export const requestsTo = (desk: Desk, { id }: Player) => desk.select(friendRequests, { by: 'asked', is: id }, mostRequests)

const requestOf = (desk: Desk, asker: Player, asked: Player) => requestsTo(desk, asked).find((one) => one.asker === asker.id)

/** Asking twice is asking once, and two who ask each other are friends. */
export function askFriendship(desk: Desk, now: number, asker: Player, asked: Player) {
  must(asker !== asked && !areFriends(asker, asked), codes.noNewFriend)
  must(hasRoom(asker), codes.ownFriendsFull)
  must(hasRoom(asked), codes.theirFriendsFull)
  if (requestOf(desk, asked, asker)) return answerRequest(desk, asker, asked, true)
  if (requestOf(desk, asker, asked)) return
  must(requestsTo(desk, asked).length < mostRequests, codes.theirRequestsFull)
  desk.add(friendRequests, { asker: asker.id, asked: asked.id, at: now })
}

/** A request that has been answered already is no reason to refuse: the game may still show it. */
export function answerRequest(desk: Desk, asked: Player, asker: Player, agree: boolean) {
  const request = requestOf(desk, asker, asked)
  if (!request) return
  desk.remove(friendRequests, request.id)
  note(asked, agree ? Log.befriended : Log.declined, asker)
  note(asker, agree ? Log.befriended : Log.wasDeclined, asked)
  if (!agree) return
  must(hasRoom(asked), codes.ownFriendsFull)
  must(hasRoom(asker), codes.theirFriendsFull)
  // One who began anew after his record was damaged is still on the other's list.
  if (!areFriends(asked, asker)) asked.friends.ids.push(asker.id)
  if (!areFriends(asker, asked)) asker.friends.ids.push(asked.id)
}

/** The other may have been quicker, which is no reason to refuse. */
export function endFriendship(player: Player, friend: Player) {
  if (!areFriends(player, friend)) return
  player.friends.ids = player.friends.ids.filter((id) => id !== friend.id)
  friend.friends.ids = friend.friends.ids.filter((id) => id !== player.id)
  note(player, Log.deleted, friend)
  note(friend, Log.wasDeleted, player)
}

/** The strangers nearest to a player's level who have something to show, real players first. */
export function strangersFor(desk: Desk, player: Player): Player[] {
  const { level, friends } = player
  const most = 2 * recommended + friends.ids.length
  const above = desk.select(players, { by: 'level', from: level }, most)
  const below = desk.select(players, { by: 'level', to: level - 1, highestFirst: true }, most)
  const distance = (one: Player) => Math.abs(one.level - level)
  return [...above, ...below]
    .filter((one) => one !== player && !areFriends(player, one) && one.items.length > 0)
    .sort((a, b) => Number(isNeighbour(a.id)) - Number(isNeighbour(b.id)) || distance(a) - distance(b))
    .slice(0, recommended)
}

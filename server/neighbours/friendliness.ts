import { ChatChannel } from '../../src/model/rules'
import { pick } from '../chance'
import { creditInviter } from '../events/invitations'
import { say } from '../social/chat'
import { takeCoins, whyNotTake } from '../social/coinTaking'
import { answerRequest, askFriendship, friendRequests, hasRoom, mostRequests, requestsTo } from '../social/friends'
import { help, sitesToHelp } from '../social/helping'
import { hour, minute } from '../time'
import type { Habit } from './Habit'
import { isNeighbour, neighbourIds } from './people'

/** A request lies at least so long before a neighbour sees it. */
const thinkingTime = 15_000
/** From here on the game shows its button for friends. */
const socialLevel = 3
/** They don't press a player who lets so many requests wait. */
const unanswered = 2

const toNeighbours = { by: 'asked', from: neighbourIds[0], to: neighbourIds.at(-1) }

const accepting: Habit = {
  name: 'accepting friends',
  every: thinkingTime,
  hasWork: (desk) => desk.count(friendRequests, toNeighbours, 1) > 0,
  run({ desk, now }) {
    for (const request of desk.select(friendRequests, toNeighbours, mostRequests * neighbourIds.length)) {
      if (request.at > now - thinkingTime) continue
      const [asked, asker] = [desk.find(request.asked), desk.find(request.asker)]
      if (asked && asker) answerRequest(desk, asked, asker, hasRoom(asked) && hasRoom(asker))
    }
  },
}

const asking: Habit = {
  name: 'asking for friendship',
  every: 15 * minute,
  most: 3,
  isPersonal: true,
  run({ desk, now, chance, player }) {
    if (player.level < socialLevel || chance() > 0.3 || requestsTo(desk, player).length >= unanswered) return
    askFriendship(desk, now, desk.find(pick(chance, neighbourIds))!, player)
  },
}

/** A friend among them drops in: he helps where he can, and takes coins otherwise. */
const visiting: Habit = {
  name: 'visiting friends',
  every: 10 * minute,
  most: 4,
  isPersonal: true,
  run({ desk, chance, player }) {
    const friends = player.friends.ids.filter(isNeighbour)
    if (friends.length === 0 || chance() > 0.4) return
    // Not the moment of the turn: the park is known only as it is now.
    const { now } = desk
    const guest = desk.find(pick(chance, friends))!
    const sites = sitesToHelp(guest, player, now)
    const rich = player.items.filter((item) => !whyNotTake(guest, player, now, item))
    if (sites.length > 0) help(guest, player, now, pick(chance, sites))
    else if (rich.length > 0) takeCoins(guest, player, now, pick(chance, rich))
  },
}

/** Somebody comes to the island by a link that the player has shared, and a neighbour says so. The newcomer only counts: he has no park. */
const followingInvitations: Habit = {
  name: 'following invitations',
  every: 3 * hour,
  most: 4,
  isPersonal: true,
  waitsForPark: true,
  run({ desk, now, chance, player }) {
    const { shared, sharedAt } = player.events
    const [source] = shared
    // A game that has been open for hours has turns to make up for from before he shared.
    if (!source || now < sharedAt || chance() > 0.7) return
    creditInviter(player, desk.now, source)
    const welcome = `欢迎新朋友！是${player.name}邀请来的哦~`
    say(desk, desk.find(pick(chance, neighbourIds))!, ChatChannel.world, welcome, now)
  },
}

export const friendliness = [accepting, asking, visiting, followingInvitations]

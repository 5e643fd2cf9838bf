/*
 * Turns the game's requests about friendship into calls on the social rules, and the players they
 * concern into the rows that the game expects. Friends and requests are kept as ids, so each list
 * looks its people up at the desk when it is asked for. The rules themselves, such as full lists
 * and repeated requests, aren't decided here.
 */
import { codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { flag, text, whole } from '../../net/fields'
import { shownAs } from '../../park/looks'
import { answerRequest, areFriends, askFriendship, endFriendship, requestsTo, strangersFor } from '../../social/friends'

export const friends = {
  '/friend/getInfo': endpoint({}, ({ player, desk }) => ({
    friendInfo: desk.findAll(player.friends.ids).map(shownAs),
  })),

  '/friend/recommend': endpoint({}, ({ player, desk }) => ({
    strangerInfo: strangersFor(desk, player).map((one) => ({ ...shownAs(one), invitedCode: String(one.id) })),
  })),

  '/friend/getReqList': endpoint({}, ({ player, desk }) => ({
    reqInfo: desk
      .findAll(requestsTo(desk, player).map(({ asker }) => asker))
      .map(shownAs)
      .map(({ userId, nickname, image, level, vipType }) => ({
        oppid: userId,
        usernickname: nickname,
        userimage: image,
        userlevel: level,
        vipType,
      })),
  })),

  '/friend/logList': endpoint({}, ({ player }) => ({ friendLog: player.friends.log })),

  /** A player's invite code is his id. It comes as it was typed or pasted. */
  '/friend/req': endpoint({ invitedCode: text }, ({ player, desk, now }, { invitedCode }) => {
    // `Number` alone would read '1e3' as 1000 and an empty code as 0, so only digits pass. Fifteen
    // of them stay below the largest exact integer. `Number` ignores the spaces that the test
    // trimmed.
    const asked = /^\d{1,15}$/.test(invitedCode.trim()) ? desk.find(Number(invitedCode)) : undefined
    must(asked, codes.noNewFriend)
    askFriendship(desk, now, player, asked)
    // Looked up after the asking, because a request to someone who has already asked makes the
    // friendship at once.
    return { areFriends: areFriends(player, asked) }
  }),

  '/friend/response': endpoint({ friendId: whole, agree: flag }, ({ player, desk, other }, { friendId, agree }) => {
    answerRequest(desk, player, other(friendId), agree)
  }),

  '/friend/delete': endpoint({ userid: whole }, ({ player, other }, { userid }) => {
    endFriendship(player, other(userid))
  }),
} satisfies Endpoints

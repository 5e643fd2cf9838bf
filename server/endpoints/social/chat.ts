/*
 * Answers a poll with the messages after `maxId` and the ticker lines after `maxScrollMsgId`, and
 * hands what a player writes to the chat. `friendType` is worked out for the reader at each poll,
 * 1 if the writer is among his friends and 0 if not, so one message can look different to two
 * readers.
 */
import { ChatChannel } from '../../../src/model/rules'
import { type Endpoints, endpoint } from '../../net/endpoint'
import { among, whole, words } from '../../net/fields'
import { messagesAfter, say } from '../../social/chat'
import { linesAfter } from '../../social/ticker'

const channel = among(ChatChannel.world, ChatChannel.tribe)
/** Enter sends the input uncut, and a shared dinosaur is longer on its way than it looks. */
const mostLetters = 500

export const chat = {
  '/chat/getMsg': endpoint({ channel, maxId: whole, maxScrollMsgId: whole }, ({ player, desk }, { channel, maxId, maxScrollMsgId }) => ({
    msgs: messagesAfter(desk, player, channel, maxId).map((message) => ({
      ...message,
      friendType: Number(player.friends.ids.includes(message.userId)),
    })),
    scrollMsg: linesAfter(desk, maxScrollMsgId),
  })),

  '/chat/sendMsg': endpoint({ channel, msg: words(mostLetters) }, ({ player, desk, now }, { channel, msg }) => {
    // The reply doesn't repeat the message. Its writer, like the others, gets it from
    // `/chat/getMsg`.
    say(desk, player, channel, msg, now)
    return {}
  }),
} satisfies Endpoints

import type { Reply } from '../Reply'
import { dinosaurOperations, dinosaurReplies } from './dinosaurs'
import { offerOperations, offerReplies } from './offers'
import { parkOperations, parkReplies } from './park'
import type { ReplyRule } from './rows'
import { tribeOperations, tribeReplies } from './tribe'

export type { FriendWork, MovedItem } from './park'
export { ask, type Handling, type Request } from './rows'

/** Everything that can be asked of the game server. Each feature brings its rows. */
export const operations = {
  ...parkOperations,
  ...dinosaurOperations,
  ...offerOperations,
  ...tribeOperations,
}

/** Who hears of a success, by endpoint. The others only bring new totals. Whoever looks one up has a reply to that very request. */
export const replyRules = { ...parkReplies, ...dinosaurReplies, ...offerReplies, ...tribeReplies } as {
  readonly [path: string]: ReplyRule<Reply, unknown> | undefined
}

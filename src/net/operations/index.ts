import { UnionActEvent } from '../../model/vo'
import type { Fields } from '../requestBody'
import { dinosaurOperations, dinosaurReplies } from './dinosaurs'
import { offerOperations, offerReplies } from './offers'
import { parkOperations, parkReplies } from './park'
import { ask, type Operations, type ReplyRules, request } from './rows'
import { tribeOperations, tribeReplies } from './tribe'

export type { FriendWork, MovedItem } from './park'
export type { Request } from './rows'

/** Everything that can be asked of the game server. Each feature brings its rows. */
export const operations = {
  ...parkOperations,
  ...dinosaurOperations,
  ...offerOperations,
  ...tribeOperations,

  /** For requests that only one screen sends. */
  customAgreement: (path: string, fail: string, fields?: Fields, extra?: unknown) => ask(path, fail, fields, extra),
  /** The same for the tribe's screens: who receives the reply gets the fields, too. A number sends none. */
  unionCustomAgreement: (path: string, fields?: Fields | number, fail?: string, entry = UnionActEvent.REFRESH) =>
    request(path, fail, fields, fields, { entry, isTapped: true }),
} satisfies Operations

/** Who hears of a success, by endpoint. The others only bring new totals. */
export const replyRules: ReplyRules = { ...parkReplies, ...dinosaurReplies, ...offerReplies, ...tribeReplies }

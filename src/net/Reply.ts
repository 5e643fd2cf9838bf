// biome-ignore lint/style/noRestrictedImports: types leave nothing in the game, and the server's rows say best what they read and answer
import type { Api, Besides, Envelope, Told } from '../../server/endpoints'

/** Where the game server can be asked something in a session. */
export type Path = keyof Api
/** What a request to this path names. */
export type FieldsOf<To extends Path> = Api[To]['fields']
/** The arguments after a path: its fields, then others. Where it has none, they can be left out. */
export type FieldsThen<To extends Path, Others extends unknown[]> =
  Record<string, never> extends FieldsOf<To> ? [fields?: FieldsOf<To>, ...others: Others] : [fields: FieldsOf<To>, ...others: Others]

/** What any request may say besides. */
export type Wished = Partial<Record<Besides, unknown>>

/** What this path answers once it is done. */
export type ReplyTo<To extends Path> = Api[To]['reply'] & { readonly ret: number }

/** What this path answers at all: a refusal has none of its own fields. */
export type AnswerOf<To extends Path> = Reply & Partial<Api[To]['reply']>

/** A total that all these paths name. */
type Total<From extends Path, Name extends keyof Api[From]['reply']> = Api[From]['reply'][Name]

/** What any reply may hold. */
export interface Reply extends Readonly<Told> {
  /** 0 when it is done. */
  readonly ret?: Envelope['ret']
  /** The session: a new one, or the one that the request named. */
  readonly sid?: string
  readonly userId?: number
  /** The server's time when it was done: the news can come much later. */
  readonly currentTime?: Envelope['currentTime']
  /** A logical clock: it grows, so that an older total never overwrites a newer one. */
  readonly turn?: Envelope['turn']
  readonly guildDonate?: Total<'/guild/donate/getinfo' | '/guild/donate/buy' | '/guild/skill/upgrade', 'guildDonate'>
  readonly nextAdCollectNum?: Total<'/building/nextAdCollectNum' | '/building/collect' | '/building/adGold', 'nextAdCollectNum'>
}

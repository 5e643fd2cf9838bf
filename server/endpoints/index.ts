import type { wish } from '../net/answers'
import type { ApiOf, Endpoints } from '../net/endpoint'
import type { report } from '../park/news'
import { arena } from './arena'
import { building } from './building'
import { care } from './care'
import { events } from './events'
import { land } from './land'
import { offers } from './offers'
import { park } from './park'
import { placing } from './placing'
import { shop } from './shop'
import { social } from './social'
import { spawns } from './spawns'
import { union } from './union'

/** A new feature adds its file here. */
const rows = {
  ...park,
  ...building,
  ...land,
  ...placing,
  ...shop,
  ...spawns,
  ...social,
  ...care,
  ...events,
  ...arena,
  ...union,
  ...offers,
}

/** Everything that the server answers within a session. */
export const endpoints: Endpoints = rows
/** What the game can ask, and what it is answered. */
export type Api = ApiOf<typeof rows>
/** What any request may name besides. */
export type Besides = keyof typeof wish
/** What every reply says first. */
export interface Envelope {
  ret: number
  turn: number
  /** When it was done, however often it is told. A refusal has none. */
  currentTime?: number
}
/** What any reply may tell besides. */
export type Told = ReturnType<typeof report>

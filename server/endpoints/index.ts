import type { Endpoints } from '../net/endpoint'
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

/** Everything that the server answers within a session. A new feature adds its file here. */
export const endpoints: Endpoints = {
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

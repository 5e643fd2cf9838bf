import type { Endpoints } from '../net/endpoint'
import { arena } from './arena'
import { building } from './building'
import { care } from './care'
import { events } from './events'
import { map } from './map'
import { offers } from './offers'
import { shop } from './shop'
import { chat } from './social/chat'
import { friends } from './social/friends'
import { lost } from './social/lost'
import { share } from './social/share'
import { visits } from './social/visits'
import { spawns } from './spawns'
import { store } from './store'
import { union } from './union'
import { user } from './user'

/** Everything that the server answers within a session. A new feature adds its file here. */
export const endpoints: Endpoints = {
  ...user,
  ...building,
  ...map,
  ...store,
  ...shop,
  ...spawns,
  ...friends,
  ...visits,
  ...chat,
  ...lost,
  ...share,
  ...care,
  ...events,
  ...arena,
  ...union,
  ...offers,
}

import { DailyTaskTarget } from '../../../src/model/rules'
import { handOn } from '../../events/invitations'
import { type Endpoints, endpoint } from '../../net/endpoint'
import { optional, whole } from '../../net/fields'
import { count } from '../../park/tasks'

export const share = {
  /** The game reports every invitation that it has handed on, and by `source` for which reward. The day's task pays for the first. */
  '/system/share': endpoint({ source: optional(whole) }, ({ player, now }, { source }) => {
    count(player, now, DailyTaskTarget.inviteView)
    if (source) handOn(player, now, source)
  }),
} satisfies Endpoints

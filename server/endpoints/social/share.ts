import { DailyTaskTarget } from '../../../src/model/rules'
import { type Endpoints, endpoint } from '../../net/endpoint'
import { count } from '../../park/tasks'

export const share = {
  /** The game reports every invitation that it has handed on. The day's task pays for the first. */
  '/system/share': endpoint({}, ({ player, now }) => {
    count(player, now, DailyTaskTarget.inviteView)
  }),
} satisfies Endpoints

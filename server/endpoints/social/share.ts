import { diamondsOf } from '../../../assets/tables/tables/rewards'
import { DailyTaskTarget } from '../../../src/model/rules'
import { type Endpoints, endpoint } from '../../net/endpoint'
import { gain } from '../../park/purse'
import { count } from '../../park/tasks'

export const share: Endpoints = {
  /** The game reports every invitation that it has handed on; the first of a day is rewarded. */
  '/system/share': endpoint({}, ({ player, now }) => {
    if (!player.hasShared) gain(player, now, { diamonds: diamondsOf.share })
    player.hasShared = true
    count(player, now, DailyTaskTarget.inviteView)
  }),
}

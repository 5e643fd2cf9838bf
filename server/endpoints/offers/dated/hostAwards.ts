import { serviceGift } from '../../../../assets/tables/tables/rewards'
import { EntryAward, entryDiamonds, ServiceReward } from '../../../../src/model/rules'
import { countVideo } from '../../../events/videos'
import { type Call, type Endpoints, endpoint, must } from '../../../net/endpoint'
import { among } from '../../../net/fields'
import { gain, grant } from '../../../park/purse'

function giveServiceGift({ player, now }: Call, from: ServiceReward, to: ServiceReward) {
  // The game asks whenever the park is drawn, and its window would cover the tutorial.
  must(player.step === 0 && player.dated.serviceReward === from)
  player.dated.serviceReward = to
  return grant(player, now, serviceGift)
}

/** For coming by the host's own list of games, and from its customer service. */
export const hostAwards = {
  '/rewardEnterScene': endpoint({ id: among(1) }, ({ player: { dated } }) => {
    if (dated.entryAward === EntryAward.notEntered) dated.entryAward = EntryAward.entered
  }),

  '/getSceneReward': endpoint({ id: among(1) }, ({ player, now }) => {
    must(player.dated.entryAward === EntryAward.entered)
    player.dated.entryAward = EntryAward.taken
    player.events.lastChest = now
    gain(player, now, { diamonds: entryDiamonds })
  }),

  '/action/getCustomerReward': endpoint({}, (call) => giveServiceGift(call, ServiceReward.waiting, ServiceReward.taken)),

  '/action/getCustomerRewardAgain': endpoint({}, (call) => {
    countVideo(call.player, call.now)
    return giveServiceGift(call, ServiceReward.taken, ServiceReward.takenTwice)
  }),
} satisfies Endpoints

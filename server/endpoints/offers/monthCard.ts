/*
 * Runs the month card and its trial, which both lead to the diamond house. A card lets the player
 * place the house, and the standing house gives a gift once a day. The trial counts videos within
 * an activity, and placing its house is what starts the card. Progress, card end and last gift are
 * kept on the player.
 */
import { trialDays } from '../../../assets/tables/tables/shops'
import { Model, MonthCardFuncType, TrialStatus, trialVideos } from '../../../src/model/rules'
import { countVideo } from '../../events/videos'
import { type Call, codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { cardRuns, extendCard } from '../../offers/monthCard'
import { cardInfo } from '../../offers/reply'
import { owns, stands } from '../../park/items'
import { placeNew, spot } from '../../park/placing'
import { grant } from '../../park/purse'
import { cardBenefits, trials } from '../../tables'
import { localDate } from '../../time'

const daily = (gift: MonthCardFuncType) => cardBenefits.get(gift)?.param ?? 0

/** How far he has come in the activity that runs. A new one begins anew. */
function trialOf({ player: { offers }, now }: Call) {
  // Both ends are exclusive, so at the very moment of startTime the activity doesn't run yet.
  const running = [...trials.values()].find(({ startTime, endTime }) => Date.parse(startTime) < now && now < Date.parse(endTime))
  must(running, codes.late)
  // Writes to the player even when only the status is asked for: videos from an earlier activity
  // don't count in the next.
  if (offers.trial.activity !== running.id) offers.trial = { activity: running.id, videos: 0, isPlaced: false }
  return offers.trial
}

export const monthCard = {
  '/action/monthlyCard/getInfo': endpoint({}, ({ player }) => cardInfo(player)),

  '/action/monthlyCard/buildingReward': endpoint(spot, (call, at) =>
    placeNew(call, Model.diamondHouse, at, () => {
      // Asked before the card, so an owner of the house gets the plain refusal and not the late
      // one.
      must(!owns(call.player, Model.diamondHouse))
      must(cardRuns(call.player, call.now), codes.late)
    }),
  ),

  '/action/monthlyCard/collect': endpoint({}, ({ player, now }) => {
    // Goes by the calendar date and not by 24 hours: after a gift at 23:50 the next can be had at
    // 00:10.
    must(stands(player, Model.diamondHouse) && localDate(player.offers.lastCardGift) !== localDate(now))
    player.offers.lastCardGift = now
    // The names on the left must keep the order of the list on the right, or the amounts would be
    // swapped.
    const [diamonds, coins, patrolFood] = [MonthCardFuncType.GET_DIAMOND, MonthCardFuncType.GET_GOLD, MonthCardFuncType.GET_FOOD].map(daily)
    return grant(player, now, { diamonds, coins, patrolFood })
  }),

  '/action/virMonthCard/info': endpoint({}, (call) => {
    const { videos, isPlaced } = trialOf(call)
    // isPlaced comes first because the video count stays full after the house is placed, and would
    // otherwise read as earned.
    const status = isPlaced ? TrialStatus.placed : videos < trialVideos ? TrialStatus.watching : TrialStatus.earned
    return { status, watchTimes: videos }
  }),

  /** A video more than the trial asks for changes nothing. */
  '/action/virMonthCard/watchAD': endpoint({}, (call) => {
    const trial = trialOf(call)
    // The count stops exactly at trialVideos, which the equality in buildingReward relies on.
    if (trial.videos < trialVideos) {
      trial.videos += 1
      countVideo(call.player, call.now)
    }
    return { watchTimes: trial.videos }
  }),

  '/action/virMonthCard/buildingReward': endpoint(spot, (call, at) => {
    const { player, now } = call
    const placed = placeNew(call, Model.diamondHouse, at, () => {
      const { trial } = player.offers
      must(trial.videos === trialVideos && !trial.isPlaced && !owns(player, Model.diamondHouse))
      trial.isPlaced = true
      extendCard(player, now, trialDays)
    })
    // Read after placeNew has returned, when the callback has already lengthened the card.
    return { ...placed, endtime: player.cardUntil }
  }),
} satisfies Endpoints

import { fallsOn } from '../../../src/model/rules'
import type { Player } from '../../park/Player'
import { unlock } from '../../park/purse'
import { fiveDayActivities, fiveDayAwards } from '../../tables'
import { localDate } from '../../time'

/** The activity that runs, and how far he is in it. */
export function fiveDaysOf({ dated }: Player, now: number) {
  const activity = [...fiveDayActivities.values()].find(({ startTime, endTime }) => fallsOn(now, [startTime, endTime]))
  if (!activity) return undefined
  if (dated.fiveDays.activity !== activity.id) dated.fiveDays = { activity: activity.id, dates: [], claimed: [] }
  return { ...activity, progress: dated.fiveDays }
}

/** Any purchase counts, once a day. The extra award has no button: the last of the days opens it in the shop. */
export function notePurchase(player: Player, now: number) {
  player.dated.lastPurchase = now
  const running = fiveDaysOf(player, now)
  if (!running) return
  const { dates } = running.progress
  if (!dates.includes(localDate(now))) dates.push(localDate(now))
  if (dates.length >= running.awards.length) unlock(player, fiveDayAwards.get(running.extraAwardId)!.awardid)
}

import { DailyTaskTarget } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { count } from '../park/tasks'
import { levels } from '../tables'

/** Videos that give diamonds: so many a day, and so many for each. */
export const diamondVideos = { daily: 5, pay: 10 }

/** What the next video for coins is worth. */
export const videoCoins = ({ level, events }: Player) => Math.max(200, levels.get(level)?.coinReward ?? 0, events.coinBonus)

/** The game shows the video's worth as a multiple of the harvest, so it is at least twice as much. */
export function promiseBonus({ events }: Player, harvest: number) {
  events.coinBonus = 2 * harvest
}

/** Whether it was watched nobody here can know, so whatever a video pays has a limit of its own. */
export const countVideo = (player: Player, now: number) => count(player, now, DailyTaskTarget.watchVideoAd)

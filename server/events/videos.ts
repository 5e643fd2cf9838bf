import { coinsOfVideo } from '../../assets/tables/tables/rewards'
import { DailyTaskTarget } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { count } from '../park/tasks'

/** What the next video for coins is worth. */
export const videoCoins = ({ level, events }: Player) => Math.max(coinsOfVideo(level, events.today.coinVideos), events.coinBonus)

/** Whether it was watched nobody here can know, so whatever a video pays has a limit of its own or, as coins, soon brings little. */
export const countVideo = (player: Player, now: number) => count(player, now, DailyTaskTarget.watchVideoAd)

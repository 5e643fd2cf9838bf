/*
 * Pays coins or diamonds for watched videos. Coins have no limit but shrink with the day's count,
 * while both kinds of diamonds are refused once their daily number is reached. Each payment also
 * counts as a video watched.
 */
import { chestDiamonds, videoDiamonds } from '../../../assets/tables/tables/rewards'
import { ConstForGame, DailyTaskTarget } from '../../../src/model/rules'
import { countVideo, videoCoins } from '../../events/videos'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { gain, grant } from '../../park/purse'
import { count } from '../../park/tasks'

export const videos = {
  '/building/nextAdCollectNum': endpoint({}, ({ player }) => ({ nextAdCollectNum: videoCoins(player) })),

  /** Coins for a video, as often as he likes. */
  '/building/adGold': endpoint({}, ({ player, now }) => {
    // Read before the harvest's bonus is cleared and the count goes up, since both change the
    // amount. The reply asks again, to promise what the next video really brings.
    const coins = videoCoins(player)
    player.events.coinBonus = 0
    player.events.today.coinVideos += 1
    gain(player, now, { coins })
    countVideo(player, now)
    return { collectNum: coins, nextAdCollectNum: videoCoins(player) }
  }),

  /** No pause is asked for between two: whoever lacks diamonds is offered the chest at once. */
  '/getRndDiamondGift': endpoint({}, ({ player, now }) => {
    const { events } = player
    // With a limit of 10, the tenth chest still passes at a count of 9.
    must(events.today.chests < ConstForGame.MAX_RAND_DIAMOND_TIMES)
    events.today.chests += 1
    events.lastChest = now
    count(player, now, DailyTaskTarget.recharge)
    countVideo(player, now)
    return grant(player, now, { diamonds: chestDiamonds(Math.random()) })
  }),

  '/action/adDiamond': endpoint({}, ({ player, now }) => {
    const { today } = player.events
    must(today.diamondVideos < ConstForGame.MAX_DIAMOND_VIDEOS)
    today.diamondVideos += 1
    gain(player, now, { diamonds: videoDiamonds })
    countVideo(player, now)
  }),
} satisfies Endpoints

import { ConstForGame, DailyTaskTarget, LostCentreTaskStatus, Model } from '../../../src/model/rules'
import { between, pick } from '../../chance'
import { countVideo } from '../../events/videos'
import { codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { flag, optional } from '../../net/fields'
import { isOver, stands } from '../../park/items'
import type { Player } from '../../park/Player'
import { grant, pay } from '../../park/purse'
import { count } from '../../park/tasks'
import { lostThings, rowAt, searches } from '../../tables'

/** The lost-and-found centre always has a task. Whoever asks for it again is told the same. */

const { Normal, Accept, Achieve } = LostCentreTaskStatus

const searchAt = ({ level }: Player) => rowAt(searches, level)

/** Never the same thing twice running. */
function offerNext({ lost }: Player) {
  const others = [...lostThings.keys()].filter((id) => id !== lost.task)
  lost.task = pick(Math.random, others)
  lost.status = Normal
}

export const lost = {
  '/findtask/create': endpoint({}, ({ player, now }) => {
    must(stands(player, Model.lostCentre))
    if (player.lost.status === Achieve) {
      must(isOver(player.lost, now))
      offerNext(player)
    }
    return { taskid: player.lost.task }
  }),

  '/findtask/accept': endpoint({}, ({ player }) => {
    must(stands(player, Model.lostCentre) && player.lost.status !== Achieve)
    player.lost.status = Accept
  }),

  '/findtask/complete': endpoint({}, ({ player, now }) => {
    must(player.lost.status === Accept)
    const { minTime, maxTime, pcChance, coins, xp } = searchAt(player)
    const diamonds = Number(100 * Math.random() < pcChance)
    player.lost.status = Achieve
    player.lost.until = now + 1000 * between(Math.random, minTime, maxTime)
    const told = grant(player, now, { coins, diamonds, xp })
    count(player, now, DailyTaskTarget.lostCentre)
    return { nexttasktime: player.lost.until, ...told }
  }),

  /** A wait that has run out meanwhile isn't paid for. Whoever has watched a video never pays: if his free skips were used up elsewhere, he is late. */
  '/findtask/flushCD': endpoint({ isFree: optional(flag) }, ({ player, now }, { isFree }) => {
    must(stands(player, Model.lostCentre))
    if (player.lost.status === Achieve) {
      if (player.lost.skips < ConstForGame.FreeLostTaskSkips) countVideo(player, now)
      else if (!isOver(player.lost, now)) {
        must(!isFree, codes.late)
        pay(player, searchAt(player).playNow)
      }
      player.lost.skips += 1
      offerNext(player)
    }
    return { taskid: player.lost.task }
  }),
} satisfies Endpoints

import { BuildingState, DailyTaskTarget, dayLength, isUnusual, Model } from '../../../src/model/rules'
import { pick } from '../../chance'
import { countVideo } from '../../events/videos'
import { type Endpoints, endpoint, must, mustStillBe } from '../../net/endpoint'
import { optional, whole } from '../../net/fields'
import { accrued, find, grown, leeway, stands } from '../../park/items'
import type { Player } from '../../park/Player'
import { grant } from '../../park/purse'
import { count } from '../../park/tasks'
import { farewells, rowAt } from '../../tables'

/** A baby that would like to go home. The offer stands until it is taken, or changed for a video. */

const doubleChance = 0.25

function openOffer(player: Player, now: number) {
  must(stands(player, Model.rescueCentre) && player.release.from <= now + leeway)
  return player.release
}

/** The rare ones have no baby. */
const parents = (player: Player) => grown(player).filter((model) => !isUnusual(model))

/** The parent of the baby that is offered next: another than last time, unless he has no other; 0 while none lives in the park. */
function draw(player: Player): number {
  const all = parents(player)
  const others = all.filter((model) => model !== player.release.dinosaur)
  return all.length ? pick(Math.random, others.length ? others : all) : 0
}

export const release = {
  '/rescure/runbaby/getinfo': endpoint({}, ({ player, now }) => {
    const offer = openOffer(player, now)
    // Only a new offer can be doubled: else putting its dinosaur away would throw the dice again.
    if (!parents(player).includes(offer.dinosaur))
      Object.assign(offer, { dinosaur: draw(player), double: !offer.dinosaur && Math.random() < doubleChance })
    return { babyid: offer.dinosaur, isdouble: offer.double }
  }),

  '/rescure/runbaby/refresh': endpoint({}, ({ player, now }) => {
    const offer = Object.assign(openOffer(player, now), { dinosaur: draw(player), double: false })
    countVideo(player, now)
    return { babyid: offer.dinosaur }
  }),

  '/rescure/runbaby/run': endpoint({ babyid: optional(whole) }, ({ player, now }, { babyid }) => {
    const { dinosaur, double } = openOffer(player, now)
    mustStillBe(dinosaur, babyid)
    const parent = find(player, dinosaur)
    must(parent.state === BuildingState.hatchDone)
    // An empty nest earns less, also for the time before: so what waits is paid now.
    const earned = accrued(player, now, parent)
    Object.assign(parent, { state: BuildingState.nestBuilt, collected: now })
    player.release = { from: now + dayLength, dinosaur: 0, double: false }
    const { diamond, exp } = rowAt(farewells, player.level)
    const told = grant(player, now, { coins: earned.coins, diamonds: double ? 2 * diamond : diamond, xp: exp + earned.xp })
    count(player, now, DailyTaskTarget.viriRudureze)
    return { babyruntime: player.release.from, ...told }
  }),
} satisfies Endpoints

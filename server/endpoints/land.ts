/*
 * Sells land next to the park and sees each plot through its clearing. A bought plot joins the
 * player's land as closed, with an end time, and opens when that time is over or when diamonds pay
 * for the rest. A month card lowers both cost and time.
 */
import { cut, DailyTaskTarget, endOf, GoodsCostType, MonthCardFuncType } from '../../src/model/rules'
import { type Endpoints, endpoint, must, mustStillBe } from '../net/endpoint'
import { optional, whole } from '../net/fields'
import { cardBonus } from '../park/bonuses'
import { canClear, needsFriend } from '../park/ground'
import { isOver, mostSpeedUps, priceOf } from '../park/items'
import type { Player } from '../park/Player'
import { mustHaveFree, pay } from '../park/purse'
import { count } from '../park/tasks'
import { plots } from '../tables'

/**
 * Only a plot that is still closed is found, so a second finish is refused instead of being paid
 * again.
 */
const findPlot = (player: Player, id: number) => {
  const plot = player.land.find(({ slot, open }) => slot === id && !open)
  must(plot)
  return plot
}

const opened = { open: true, until: 0, speedUps: 0 }

export const land = {
  /** Each plot costs more than the last. */
  '/map/buy': endpoint({ id: whole, config: optional(whole) }, ({ player, now }, { id: slot, config }) => {
    // One more than the highest so far, or 1 without any land. Plots that were gifts do not raise
    // it, as long as their order is 0.
    const order = 1 + Math.max(0, ...player.land.map((plot) => plot.order))
    mustStillBe(order, config)
    const row = plots.get(order)
    must(row && canClear(player, slot) && !needsFriend(player, slot))
    // Enough keepers must be free before anything is paid.
    mustHaveFree(player, now, row.keepers)
    pay(player, cut(row.cost, cardBonus(player, now, MonthCardFuncType.EXPANDLAND_COST_REDUCE)))
    const until = endOf(now, 1000 * row.buildTime, cardBonus(player, now, MonthCardFuncType.EXPANDLAND_TIME_REDUCE))
    player.land.push({ slot, order, open: false, until, speedUps: mostSpeedUps })
    count(player, now, DailyTaskTarget.expandOneLand)
    return { index: order, config: order }
  }),

  '/map/finish': endpoint({ id: whole }, ({ player, now }, { id }) => {
    const plot = findPlot(player, id)
    must(isOver(plot, now))
    Object.assign(plot, opened)
  }),

  '/map/diamondfinish': endpoint({ id: whole }, ({ player, now }, { id }) => {
    const plot = findPlot(player, id)
    pay(player, priceOf(plot, now, plots.get(plot.order)!.finish), GoodsCostType.diamond)
    Object.assign(plot, opened)
    count(player, now, DailyTaskTarget.finishWithDiamond)
  }),
} satisfies Endpoints

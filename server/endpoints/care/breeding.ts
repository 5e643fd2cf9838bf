import {
  BuildingState,
  cut,
  DailyTaskTarget,
  dateSlotPrice,
  endOf,
  GoodsCostType,
  Model,
  MonthCardFuncType,
  outingPrice,
} from '../../../src/model/rules'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, facing, unread, whole } from '../../net/fields'
import { cardBonus } from '../../park/bonuses'
import { dateOf } from '../../park/dates'
import { fits } from '../../park/ground'
import { build, complete, find, isTravelling, owns, priceOf } from '../../park/items'
import type { Player } from '../../park/Player'
import { mustHaveFree, pay } from '../../park/purse'
import { count } from '../../park/tasks'
import { pairs } from '../../tables'

/** Whether a dinosaur can go on a date. One in the warehouse can, too; parents stay bound until their child has been fetched. */
const canDate = (player: Player, parent: number) =>
  find(player, parent).state !== BuildingState.building && !dateOf(player, parent) && !isTravelling(player, parent)

export const breeding = {
  /** The first slot comes with the finished centre. */
  '/fertility/buy': endpoint({ index: among(2) }, ({ player }, { index }) => {
    const slot = player.breeding[index - 1]
    must(owns(player, Model.breedingCentre) && !slot.unlocked)
    pay(player, dateSlotPrice, GoodsCostType.diamond)
    slot.unlocked = true
  }),

  /** A pair is named by its child. */
  '/fertility/start': endpoint({ index: among(1, 2), id: whole }, ({ player, now }, { index, id }) => {
    const slot = player.breeding[index - 1]
    const pair = pairs.get(id)
    must(pair && slot.unlocked && !slot.dinosaur && !owns(player, id))
    must(pair.level <= player.level && canDate(player, pair.source1) && canDate(player, pair.source2))
    mustHaveFree(player, now, pair.keepers)
    pay(player, cut(pair.cost, cardBonus(player, now, MonthCardFuncType.DATE_COST_REDUCE)))
    slot.dinosaur = id
    slot.until = endOf(now, 1000 * pair.buildTime, cardBonus(player, now, MonthCardFuncType.DATE_TIME_REDUCE))
  }),

  /** The child of a date moves into the park, finished; before its time, for diamonds, whatever the game believes. */
  '/fertility/complete': endpoint(
    { index: among(1, 2), x: whole, y: whole, orientation: facing, usediamond: unread },
    ({ player, now }, { index, x, y, orientation: direction }) => {
      const date = player.breeding[index - 1]
      const model = date.dinosaur
      const row = pairs.get(model)
      must(row)
      must(!owns(player, model) && fits(player, [{ id: -1, model, x, y }]))
      const price = priceOf(date, now, row.finish, outingPrice)
      pay(player, price, GoodsCostType.diamond)
      if (price > 0) count(player, now, DailyTaskTarget.finishWithDiamond)
      complete(player, now, build(player, now, model, { x, y, direction }))
      Object.assign(date, { dinosaur: 0, until: 0 })
    },
  ),
} satisfies Endpoints

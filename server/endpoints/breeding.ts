/*
 * Brings the child of a date into the park and frees the date's place for another. Every check
 * comes before the payment, so diamonds are spent only when the child can move in.
 */
import { finishPrice, GoodsCostType } from '../../src/model/rules'
import { type Endpoints, endpoint, must } from '../net/endpoint'
import { among, flag, whole } from '../net/fields'
import { fits } from '../park/ground'
import { build, complete, isOver } from '../park/items'
import { pay } from '../park/purse'
import { pairs } from '../tables'

export const breeding: Endpoints = {
  /** The child of a date moves into the park, finished; before its time, for diamonds. */
  '/fertility/complete': endpoint(
    { usediamond: flag, index: among(1, 2), x: whole, y: whole, orientation: among(1, -1) },
    ({ player, now }, { usediamond, index, x, y, orientation: direction }) => {
      const date = player.breeding[index - 1]
      const model = date.dinosaur
      const row = pairs.get(model)
      // A model without a row in `pairs` is refused even for diamonds.
      must(row && (usediamond || isOver(date, now)))
      // The park holds each model only once, and the ground must have room at the chosen spot.
      must(!player.items.some((item) => item.model === model) && fits(player, [{ id: -1, model, x, y }]))
      if (usediamond) pay(player, finishPrice(date.until - now, row.finish, Math.floor), GoodsCostType.diamond)
      complete(player, now, build(player, now, model, { x, y, direction }))
      // Last, since the price above still needs `until`.
      Object.assign(date, { dinosaur: 0, until: 0 })
    },
  ),
}

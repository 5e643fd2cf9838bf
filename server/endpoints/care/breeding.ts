import { GoodsCostType } from '../../../src/model/rules'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, whole } from '../../net/fields'
import { fits } from '../../park/ground'
import { build, complete, priceOf } from '../../park/items'
import { pay } from '../../park/purse'
import { pairs } from '../../tables'

export const breeding: Endpoints = {
  /** The child of a date moves into the park, finished; before its time, for diamonds, whatever the game believes. */
  '/fertility/complete': endpoint(
    { index: among(1, 2), x: whole, y: whole, orientation: among(1, -1) },
    ({ player, now }, { index, x, y, orientation: direction }) => {
      const date = player.breeding[index - 1]
      const model = date.dinosaur
      const row = pairs.get(model)
      must(row)
      must(!player.items.some((item) => item.model === model) && fits(player, [{ id: -1, model, x, y }]))
      pay(player, priceOf(date, now, row.finish, Math.floor), GoodsCostType.diamond)
      complete(player, now, build(player, now, model, { x, y, direction }))
      Object.assign(date, { dinosaur: 0, until: 0 })
    },
  ),
}

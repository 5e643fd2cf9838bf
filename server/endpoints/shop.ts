/*
 * Sells a pack of coins: it checks the pack, takes its price in diamonds and then adds its coins
 * to the player's purse.
 */
import { GoodsCostType } from '../../src/model/rules'
import { type Endpoints, endpoint, must } from '../net/endpoint'
import { whole } from '../net/fields'
import { gain, pay } from '../park/purse'
import { packs } from '../tables'

/** Packs of coins, sold for diamonds. */
const forDiamonds = 2

export const shop = {
  '/shop/buyGold': endpoint({ id: whole }, ({ player, now }, { id }) => {
    const pack = packs.get(id)
    // An unknown id finds no pack, and `pack?.open` then fails the check just as a closed pack
    // does.
    must(pack?.open && pack.shopType === forDiamonds)
    pay(player, pack.price, GoodsCostType.diamond)
    gain(player, now, { coins: pack.num })
  }),
} satisfies Endpoints

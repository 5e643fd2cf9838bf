/*
 * Shows the player's piggy bank and empties one half of it. A real order id goes to the receipt of
 * that order; otherwise the half must be full, and a video is counted.
 */
import { noOrder, PiggyBankType } from '../../../src/model/rules'
import { emptyBank, isFull } from '../../events/piggyBank'
import { countVideo } from '../../events/videos'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among } from '../../net/fields'
import { orderId, receiptOf } from '../../offers/orders'

export const piggyBank = {
  '/activity/piggybank/getInfo': endpoint({}, ({ player }) => {
    const { id, coins, diamonds, until } = player.events.bank
    // Diamonds can gather in fractions, and only whole ones are shown: 9.7 as 9.
    return { id, bankGold: coins, bankDiamond: Math.floor(diamonds), endTime: until }
  }),

  /** Empties one half of the bank, after a video or for a paid order. */
  '/activity/piggybank/reward': endpoint(
    { type: among(PiggyBankType.coins, PiggyBankType.diamonds), orderId },
    (call, { type, orderId: order }) => {
      const { player, now } = call
      if (order !== noOrder) return receiptOf(call, order)
      must(isFull(player, type))
      emptyBank(player, now, type)
      countVideo(player, now)
    },
  ),
} satisfies Endpoints

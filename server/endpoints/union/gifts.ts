/*
 * Shows, opens and clears a member's gifts, and trades his keys for the big box. Gifts and keys
 * are kept with the player, so what one member opens stays closed for the others.
 */
import { UnionGiftType, unionRules } from '../../../src/model/rules'
import { codes, type Endpoints, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { rankGifts, tribeGifts } from '../../tables'
import { award } from '../../union/gifts'
import { forMembers } from './rights'

export const gifts = {
  '/guild/gift/getInfo': forMembers({}, ({ player }) => {
    const { keys, gifts } = player.union
    return {
      keyNum: keys,
      gifts: gifts.map(({ id, type, row, from, isOpened }) => ({
        id,
        giftType: type,
        giftId: row,
        status: Number(isOpened),
        nickname: from,
      })),
    }
  }),

  /** Opens a gift, which also holds keys for the big box. On a full shelf it may have made room for another. */
  '/guild/gift/reward': forMembers({ id: whole }, ({ player, now }, { id }) => {
    const gift = player.union.gifts.find((one) => one.id === id)
    must(gift, codes.late)
    must(!gift.isOpened)
    // `row` has a meaning only together with `type`, which picks the table.
    const prize = (gift.type === UnionGiftType.rank ? rankGifts : tribeGifts).get(gift.row)!
    // The opened gift stays in the list until it is deleted, so a second tap meets the check
    // above.
    gift.isOpened = true
    player.union.keys += prize.key
    return award(player, now, prize)
  }),

  '/guild/gift/delete': forMembers({}, ({ player: { union } }) => {
    union.gifts = union.gifts.filter(({ isOpened }) => !isOpened)
  }),

  '/guild/gift/keyBoxReward': forMembers({}, ({ player, now }) => {
    must(player.union.keys >= unionRules.keysForBox)
    // Keys beyond the price are kept: at a price of 100, 130 keys leave 30.
    player.union.keys -= unionRules.keysForBox
    return award(player, now, tribeGifts.get(unionRules.keyBox)!)
  }),
} satisfies Endpoints

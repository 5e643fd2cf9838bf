import { noOrder, PiggyBankType } from '../../../src/model/rules'
import { countVideo } from '../../events/videos'
import { type Call, type Endpoints, endpoint, must } from '../../net/endpoint'
import { among } from '../../net/fields'
import { orderId, sell } from '../../offers/orders'
import { gain } from '../../park/purse'
import { piggyBanks } from '../../tables'

/** Only a full half is emptied: the game announces all that it can hold. */
function empty({ player, now }: Call, type: PiggyBankType) {
  const { bank } = player.events
  const room = piggyBanks.get(bank.id)
  must(room)
  const [half, full] = type === PiggyBankType.coins ? (['coins', room.maxGold] as const) : (['diamonds', room.maxDiamond] as const)
  must(bank[half] >= full)
  bank[half] = 0
  gain(player, now, { [half]: full })
  return {}
}

export const piggyBank: Endpoints = {
  '/activity/piggybank/getInfo': endpoint({}, ({ player }) => {
    const { id, coins, diamonds, until } = player.events.bank
    return { id, bankGold: coins, bankDiamond: Math.floor(diamonds), endTime: until }
  }),

  /** After a video, or for a paid order. */
  '/activity/piggybank/reward': endpoint(
    { type: among(PiggyBankType.coins, PiggyBankType.diamonds), orderId },
    (call, { type, orderId: order }) => {
      if (order === noOrder) {
        countVideo(call.player, call.now)
        return empty(call, type)
      }
      const room = piggyBanks.get(call.player.events.bank.id)
      must(room && type === PiggyBankType.diamonds)
      return sell(call, order, { offer: 'piggyBank', product: room.id, price: room.price }, () => empty(call, type))
    },
  ),
}

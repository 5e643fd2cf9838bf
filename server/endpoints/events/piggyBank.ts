import { noOrder, PiggyBankType } from '../../../src/model/rules'
import { countVideo } from '../../events/videos'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, text } from '../../net/fields'
import { gain } from '../../park/purse'
import { piggyBanks } from '../../tables'

export const piggyBank: Endpoints = {
  '/activity/piggybank/getInfo': endpoint({}, ({ player }) => {
    const { id, coins, diamonds, until } = player.events.bank
    return { id, bankGold: coins, bankDiamond: Math.floor(diamonds), endTime: until }
  }),

  /** Only a full half is emptied: the game announces all that it can hold. */
  '/activity/piggybank/reward': endpoint(
    { type: among(PiggyBankType.coins, PiggyBankType.diamonds), orderId: text },
    ({ player, now }, { type, orderId }) => {
      const { bank } = player.events
      const room = piggyBanks.get(bank.id)
      must(room && orderId === noOrder)
      const [half, full] = type === PiggyBankType.coins ? (['coins', room.maxGold] as const) : (['diamonds', room.maxDiamond] as const)
      must(bank[half] >= full)
      bank[half] = 0
      gain(player, now, { [half]: full })
      countVideo(player, now)
    },
  ),
}

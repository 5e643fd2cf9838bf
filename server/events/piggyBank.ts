import { fillBank } from '../../assets/tables/tables/rewards'
import { firstPiggyBank, PiggyBankStatusType, piggyBankStatus } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { piggyBanks } from '../tables'

function begin(player: Player, until: number) {
  const { id } = [...piggyBanks.values()].findLast(({ minLevel }) => minLevel <= player.level)!
  player.events.bank = { id, until, coins: 0, diamonds: 0 }
}

/** The game shows the first bank by itself when the level comes. */
export function openFirstBank(player: Player, now: number) {
  if (player.level >= firstPiggyBank.level && !player.events.bank.until) begin(player, now + firstPiggyBank.lasts)
}

/** An empty bank follows one whose time is up, without a gap. */
export function renewBank(player: Player, now: number) {
  const { until } = player.events.bank
  const { lasts } = firstPiggyBank
  if (until && until < now) begin(player, until + lasts * Math.ceil((now - until) / lasts))
}

export function saveUp({ events: { bank } }: Player, harvest: number) {
  const room = piggyBanks.get(bank.id)
  if (room) fillBank(bank, room, harvest)
}

export const bankStatus = ({ events: { bank } }: Player) =>
  bank.until ? piggyBankStatus(bank.coins, bank.diamonds, piggyBanks.get(bank.id)) : PiggyBankStatusType.levelLimited

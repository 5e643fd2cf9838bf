import { firstPiggyBank, PiggyBankStatusType, piggyBankStatus } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { piggyBanks } from '../tables'

/** Of every harvest so much goes into the bank, on top of what the player gets. */
const share = 0.25
/** The diamonds need so many times as long to fill their half. */
const slower = 2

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
  if (!room) return
  const coins = Math.floor(harvest * share)
  bank.coins = Math.min(room.maxGold, bank.coins + coins)
  bank.diamonds = Math.min(room.maxDiamond, bank.diamonds + (room.maxDiamond * coins) / room.maxGold / slower)
}

export const bankStatus = ({ events: { bank } }: Player) =>
  bank.until ? piggyBankStatus(bank.coins, bank.diamonds, piggyBanks.get(bank.id)) : PiggyBankStatusType.levelLimited

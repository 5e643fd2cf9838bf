import { fillBank } from '../../assets/tables/tables/rewards'
import { firstPiggyBank, nextBankEnd, PiggyBankStatusType, PiggyBankType, piggyBankStatus } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { gain } from '../park/purse'
import { piggyBanks } from '../tables'

function begin(player: Player, until: number) {
  const { id } = [...piggyBanks.values()].findLast(({ minLevel }) => minLevel <= player.level)!
  player.events.bank = { id, until, coins: 0, diamonds: 0 }
}

/** The game shows the first bank by itself when the level comes. */
export function openFirstBank(player: Player, now: number) {
  if (player.level >= firstPiggyBank.level && !player.events.bank.until) begin(player, now + firstPiggyBank.lasts)
}

/** An empty bank follows one whose time is up, without a gap. A full one stays: its video may be playing. */
export function renewBank(player: Player, now: number) {
  const { bank } = player.events
  if (!bank.until || bank.until >= now) return
  const next = nextBankEnd(bank.until, now)
  if ([PiggyBankType.coins, PiggyBankType.diamonds].some((type) => isFull(player, type))) bank.until = next
  else begin(player, next)
}

const halves = {
  [PiggyBankType.coins]: ['coins', 'maxGold'],
  [PiggyBankType.diamonds]: ['diamonds', 'maxDiamond'],
} as const

/** Only a full half can be emptied: the game announces all that it can hold. */
export function isFull({ events: { bank } }: Player, type: PiggyBankType): boolean {
  const [half, most] = halves[type]
  return bank[half] >= (piggyBanks.get(bank.id)?.[most] ?? Number.POSITIVE_INFINITY)
}

export function emptyBank(player: Player, now: number, type: PiggyBankType) {
  const { bank } = player.events
  const [half, most] = halves[type]
  bank[half] = 0
  gain(player, now, { [half]: piggyBanks.get(bank.id)![most] })
}

export function saveUp({ events: { bank } }: Player, harvest: number) {
  const room = piggyBanks.get(bank.id)
  if (room) fillBank(bank, room, harvest)
}

export const bankStatus = ({ events: { bank } }: Player) =>
  bank.until ? piggyBankStatus(bank.coins, bank.diamonds, piggyBanks.get(bank.id)) : PiggyBankStatusType.levelLimited

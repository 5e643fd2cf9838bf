import { lootOf, patrolChance } from '../../assets/tables/tables/rewards'
import { FriendLogType as Log, MonthCardFuncType } from '../../src/model/rules'
import { seeded } from '../chance'
import { codes, must } from '../net/endpoint'
import { cardBonus, hasCard } from '../park/bonuses'
import { earnings } from '../park/items'
import { changeUnseen } from '../park/news'
import type { Item, Player } from '../park/Player'
import { gain, pay } from '../park/purse'
import { note } from './friendLog'
import { areFriends } from './friends'

/** Friends who may take from one item in a day, each of them once. */
const mostTakers = 3

const mark = (owner: Player, item: Item) => `${owner.id}/${item.id}`
const loot = (owner: Player, now: number, item: Item) => lootOf(earnings(owner, now, item).coins)
const takers = (owner: Player, item: Item) => owner.takers[item.id] ?? 0

/** The code with which taking would be refused, or none. */
export function whyNotTake(thief: Player, owner: Player, now: number, item: Item): number | undefined {
  if (!areFriends(thief, owner)) return codes.noFriend
  if (thief.taken.includes(mark(owner, item)) || loot(owner, now, item) <= 0) return codes.nothingToTake
  return takers(owner, item) >= mostTakers ? codes.takenOften : undefined
}

function isCaught(thief: Player, owner: Player, now: number, item: Item) {
  const onPatrol = owner.patrols.filter(({ unlocked, until }) => unlocked && until > now).length
  return seeded('patrol', thief.id, thief.day, mark(owner, item))() >= (1 - patrolChance / 100) ** onPatrol
}

/** What the thief's month card adds and the owner's takes off. Two cards cancel each other out. */
function cardsPart(thief: Player, owner: Player, now: number, coins: number) {
  const isBothMonthCardUser = hasCard(thief, now) && hasCard(owner, now)
  const part = (holder: Player, benefit: MonthCardFuncType) =>
    isBothMonthCardUser ? 0 : Math.floor((coins * cardBonus(holder, now, benefit)) / 100)
  const monthAdd = part(thief, MonthCardFuncType.COLLECT_GOLD_ADD)
  return { monthAdd, oppMonthReduce: part(owner, MonthCardFuncType.COLLECT_GOLD_REDUCE), isBothMonthCardUser }
}

/** What the thief is told. */
type Theft = { stoleSucc: boolean; changeGold: number } & Partial<ReturnType<typeof cardsPart>>

/** Whoever is caught pays the owner what he was after, as far as he has it. */
export function takeCoins(thief: Player, owner: Player, now: number, item: Item): Theft {
  const refusal = whyNotTake(thief, owner, now, item)
  must(!refusal, refusal)
  thief.taken.push(mark(owner, item))
  const coins = loot(owner, now, item)
  const tell = (thiefs: Log, owners: Log, value: number) => {
    note(thief, thiefs, owner, { buldingid: item.model, value })
    note(owner, owners, thief, { buldingid: item.model, value })
  }

  if (isCaught(thief, owner, now, item)) {
    const fine = Math.min(coins, thief.coins)
    pay(thief, fine)
    changeUnseen(owner, () => gain(owner, now, { coins: fine }))
    tell(Log.wasCaught, Log.caughtThief, fine)
    return { stoleSucc: false, changeGold: fine }
  }
  const cards = cardsPart(thief, owner, now, coins)
  const taken = coins + cards.monthAdd - cards.oppMonthReduce
  owner.takers[item.id] = takers(owner, item) + 1
  gain(thief, now, { coins: taken })
  tell(Log.tookCoins, Log.lostCoins, taken)
  return { stoleSucc: true, changeGold: coins, ...cards }
}

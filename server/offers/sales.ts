import { cards } from '../../assets/tables/tables/shops'
import {
  BundleType,
  DailyTaskTarget,
  dailyBundleNumbers,
  dailyBundleProduct,
  dayLength,
  MonthCardProduct,
  mostCardDays,
  PiggyBankType,
} from '../../src/model/rules'
import { emptyBank, isFull } from '../events/piggyBank'
import type { Call } from '../net/endpoint'
import { grantPlot, invitedSlots } from '../park/ground'
import { owns } from '../park/items'
import { grant } from '../park/purse'
import { count } from '../park/tasks'
import { bundles, dailyBundles, giftBoxes, limitedDinosaurs, packs, piggyBanks } from '../tables'
import { localDate } from '../time'
import { isOnSale, waitingOffer } from './dated/limitedDinosaur'
import { extendCard } from './monthCard'
import { diamondPacks } from './reply'
import type { Brought } from './state'

/** A product as a player finds it. */
export interface Sale {
  /** In yuan. */
  price: number
  /** The row of the ticker's line about it, if there is one. */
  broadcast?: number
  /** Whether he can have it now. Else he isn't to pay for it. */
  isOpen: boolean
  /** Gives it to him, and says what his game is told of it. */
  deliver(): Brought
}

/** Finds the product if it is of this kind. Their ids don't overlap. */
type Shelf = (call: Call, product: number) => Sale | undefined

const diamonds: Shelf = ({ player, now }, product) => {
  const pack = diamondPacks.find(({ id }) => id === product)
  if (!pack) return undefined
  const deliver = () => {
    const isFirst = !player.offers.packs.includes(product)
    if (isFirst) player.offers.packs.push(product)
    count(player, now, DailyTaskTarget.recharge)
    return grant(player, now, { coins: 0, diamonds: pack.num * (isFirst ? 2 : 1) })
  }
  return { price: pack.price, broadcast: pack.broadcast, isOpen: true, deliver }
}

const boxes: Shelf = ({ player, now }, product) => {
  const box = giftBoxes.get(product)
  if (!box) return undefined
  const deliver = () => {
    // An old order can come after a later box.
    player.offers.giftBox = Math.max(player.offers.giftBox, product)
    return grant(player, now, { coins: box.gold, diamonds: box.diamond })
  }
  return { price: box.price, broadcast: box.broadcast, isOpen: Boolean(box.open) && product === player.offers.giftBox + 1, deliver }
}

/** A time-limited bundle, also if the offer ran out while he was paying, or the news of it was lost. */
const timeLimited: Shelf = ({ player, now }, product) => {
  const bundle = bundles.get(product)
  if (!bundle) return undefined
  const deliver = () => {
    player.offers.bundle = { id: product, since: now, isBought: true }
    const [coins, diamonds] = [BundleType.coins, BundleType.diamonds].map((type) => (bundle.type === type ? bundle.value : 0))
    return grant(player, now, { coins, diamonds })
  }
  return { price: bundle.salePrice, broadcast: bundle.broadcast, isOpen: true, deliver }
}

const daily: Shelf = ({ player, now }, product) => {
  const bundle = dailyBundleNumbers.find((one) => dailyBundleProduct(one) === product)
  const row = dailyBundles.get(player.level)
  if (!bundle || !row) return undefined
  const deliver = () => {
    player.offers.lastDaily = now
    return grant(player, now, { coins: row[`value_bundle_${bundle}`], diamonds: 0 })
  }
  const isOpen = localDate(player.offers.lastDaily) !== localDate(now)
  return { price: row[`price_bundle_${bundle}`], broadcast: packs.get(product)?.broadcast, isOpen, deliver }
}

const monthCards: Shelf = ({ player, now }, product) => {
  const card = cards.find(({ id }) => id === product)
  if (!card) return undefined
  const isTest = product === MonthCardProduct.test
  const deliver = () => {
    if (isTest) player.offers.hadTestCard = true
    extendCard(player, now, card.days)
    for (const slot of invitedSlots) grantPlot(player, slot)
    return {}
  }
  const isOpen = player.cardUntil < now + mostCardDays * dayLength && !(isTest && player.offers.hadTestCard)
  return { price: card.price, broadcast: packs.get(product)?.broadcast, isOpen, deliver }
}

/** Who was still paying when the activity ended gets his dinosaur. */
const grace = dayLength

const limited: Shelf = ({ player, now }, product) => {
  const row = limitedDinosaurs.get(product)
  if (!row) return undefined
  const deliver = () => {
    player.dated.limited = product
    return {}
  }
  const isOpen = isOnSale(row, now, grace) && !waitingOffer(player) && !owns(player, row.buildingId)
  return { price: row.price, broadcast: row.broadcast, isOpen, deliver }
}

const piggyBank: Shelf = ({ player, now }, product) => {
  const room = piggyBanks.get(product)
  if (!room || player.events.bank.id !== product) return undefined
  const deliver = () => {
    emptyBank(player, now, PiggyBankType.diamonds)
    return {}
  }
  return { price: room.price, isOpen: isFull(player, PiggyBankType.diamonds), deliver }
}

const shelves = [diamonds, boxes, timeLimited, daily, monthCards, limited, piggyBank]

export function findSale(call: Call, product: number): Sale | undefined {
  for (const shelf of shelves) {
    const sale = shelf(call, product)
    if (sale) return sale
  }
}

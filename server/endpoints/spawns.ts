import { diamondsOf } from '../../assets/tables/tables/rewards'
import { ConstForGame, canSurprise, DailyTaskTarget, isDinosaurModel, Model } from '../../src/model/rules'
import { pick } from '../chance'
import { codes, type Endpoints, endpoint, must } from '../net/endpoint'
import { among, flag, optional, whole } from '../net/fields'
import { grown, isTravelling, leeway, owns, stands } from '../park/items'
import type { Player } from '../park/Player'
import { grant } from '../park/purse'
import { count } from '../park/tasks'
import { giftPaces, meals, rowAt, strays } from '../tables'

/** What appears by itself. The game picks the moment and the dinosaur; here it is checked and remembered. */

const { rescueCentre, diningRoom, beastPalace } = Model
/** The beast leaves as much as so many strays. */
const beastWorth = 3

type Kind = keyof Player['lastSpawn']
type Paces = Map<number, { minTime: number; maxTime: number }>

const paces: Record<Kind, Paces> = { hunger: meals, stray: strays, gift: giftPaces }

/** Models of the dinosaurs over which hunger or a gift can be seen. What waits with others is in nobody's way. */
const atHome = (player: Player) =>
  player.items
    .filter(({ model, state }) => isDinosaurModel(model) && canSurprise(state) && !isTravelling(player, model))
    .map(({ model }) => model)

const seen = (player: Player, waiting: readonly number[]) => atHome(player).filter((model) => waiting.includes(model)).length

const hasRoom: Record<Kind, (player: Player) => boolean> = {
  hunger: (player) => stands(player, diningRoom) && seen(player, player.hungry) < (meals.get(player.level)?.feedCap ?? 0),
  stray: (player) => stands(player, rescueCentre) && player.strays < (strays.get(player.level)?.strayCap ?? 0),
  gift: (player) => seen(player, player.gifts) < (giftPaces.get(player.level)?.maxReq ?? 0),
}

/** A server whose clock has been set back doesn't wait for its old time. */
const hasPassed = (seconds: number, since: number, now: number) => now < since || now - since >= 1000 * seconds

/** Adds a dinosaur of the park to a list that holds each once. */
function add(player: Player, list: number[], id: number) {
  must(grown(player).includes(id))
  if (!list.includes(id)) list.push(id)
}

/** What pays must not come faster than the game makes it: half the shortest wait is asked for, which the game may have begun a level ago. */
function spawn(player: Player, now: number, kind: Kind) {
  const { minTime } = rowAt(paces[kind], Math.max(1, player.level - 1))
  must(hasRoom[kind](player) && hasPassed(minTime / 2, player.lastSpawn[kind], now))
  player.lastSpawn[kind] = now
}

/**
 * What has come while nobody was looking: one of each, once its longest wait has passed. The game draws its waits anew with each
 * load of the park, so whoever looks in for some minutes would never see any.
 */
export function welcome(player: Player, now: number) {
  const { level, lastSpawn } = player
  // The clock may have been set back since.
  player.begun = Math.min(player.begun, now)
  const comes = (kind: Kind) => {
    if (!hasPassed(rowAt(paces[kind], level).maxTime, Math.max(player.begun, lastSpawn[kind]), now)) return false
    lastSpawn[kind] = now
    return hasRoom[kind](player)
  }
  if (comes('stray')) player.strays += 1
  for (const [kind, waiting] of [['hunger', player.hungry] as const, ['gift', player.gifts] as const]) {
    // Over a dinosaur, one of the two hides the other.
    const others = atHome(player).filter((model) => ![...player.hungry, ...player.gifts].includes(model))
    // With nobody at home it comes another time.
    if (others.length && comes(kind)) waiting.push(pick(Math.random, others))
  }
}

const red = 2

export const spawns = {
  '/feed/create': endpoint({ id: whole }, ({ player, now }, { id }) => {
    if (player.hungry.includes(id)) return
    spawn(player, now, 'hunger')
    add(player, player.hungry, id)
  }),

  /** The game is over either way; only one that was won pays. */
  '/feed/complete': endpoint({ id: whole, succ: flag }, ({ player, now }, { id, succ }) => {
    must(player.hungry.includes(id))
    player.hungry = player.hungry.filter((model) => model !== id)
    const { coins = 0, xp = 0 } = (succ && meals.get(player.level)) || {}
    const diamonds = succ ? diamondsOf.meal : 0
    const told = grant(player, now, { coins, diamonds, xp })
    if (succ) count(player, now, DailyTaskTarget.feedDinosaur)
    return told
  }),

  '/rescure/create': endpoint({}, ({ player, now }) => {
    spawn(player, now, 'stray')
    player.strays += 1
  }),

  /** One of those in the park that the player is looking at. Another one that he has given up waiting for can have been asked for last. */
  '/rescure/help': endpoint({ userid: optional(whole) }, ({ player, now, other }, { userid }) => {
    const owner = other(userid ?? (player.visiting || player.id))
    must(owner.strays > 0, codes.noStray)
    const { pcChance = 0, coins = 0, xp = 0 } = strays.get(player.level) ?? {}
    owner.strays -= 1
    const told = grant(player, now, { coins, diamonds: Number(100 * Math.random() < pcChance), xp })
    count(player, now, DailyTaskTarget.saveStrayDinosaur)
    return told
  }),

  '/action/adGift/create': endpoint({ id: whole, type: among(1, red) }, ({ player, now }, { id, type }) => {
    const waiting = type === red ? player.redGifts : player.gifts
    if (waiting.includes(id)) return
    spawn(player, now, 'gift')
    add(player, waiting, id)
  }),

  /** The new-year beast has come. The first one does as soon as its palace is being built. */
  '/action/nian/create': endpoint({}, ({ player, now }) => {
    const { here, since } = player.beast
    must(owns(player, beastPalace) && (here || since + ConstForGame.NianCreateInterval <= now + leeway))
    if (!here) player.beast = { here: true, since: now }
  }),

  '/action/nian/click': endpoint({}, ({ player, now }) => {
    must(player.beast.here)
    const row = strays.get(player.level)
    const [coins, xp] = [row?.coins, row?.xp].map((amount = 0) => beastWorth * amount)
    player.beast = { here: false, since: now }
    return grant(player, now, { coins, xp })
  }),
} satisfies Endpoints

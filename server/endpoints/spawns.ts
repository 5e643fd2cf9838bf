import { diamondsOf } from '../../assets/tables/tables/rewards'
import { ConstForGame, DailyTaskTarget, Model } from '../../src/model/rules'
import { codes, type Endpoints, endpoint, must } from '../net/endpoint'
import { among, flag, whole } from '../net/fields'
import { grown, leeway, stands } from '../park/items'
import type { Player } from '../park/Player'
import { grant } from '../park/purse'
import { count } from '../park/tasks'
import { giftPaces, meals, strays } from '../tables'

/** What appears by itself. The game picks the moment and the dinosaur; here it is checked and remembered. */

const { rescueCentre, diningRoom, beastPalace } = Model
/** The beast leaves as much as so many strays. */
const beastWorth = 3

/** Adds a dinosaur of the park to a list that holds each once. */
function add(player: Player, list: number[], id: number) {
  must(grown(player).includes(id))
  if (!list.includes(id)) list.push(id)
}

/**
 * What pays must not come faster than the game makes it. Half its shortest wait is asked for, since a new level may have another.
 * A server whose clock has been set back doesn't wait for its old time.
 */
function pace({ lastSpawn }: Player, now: number, kind: keyof Player['lastSpawn'], { minTime }: { minTime: number }) {
  must(now < lastSpawn[kind] || now - lastSpawn[kind] >= (1000 * minTime) / 2)
  lastSpawn[kind] = now
}

const red = 2

export const spawns: Endpoints = {
  '/feed/create': endpoint({ id: whole }, ({ player, now }, { id }) => {
    const row = meals.get(player.level)
    must(row && stands(player, diningRoom))
    if (player.hungry.includes(id)) return
    must(player.hungry.length < row.feedCap)
    pace(player, now, 'hunger', row)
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
    const row = strays.get(player.level)
    must(row && stands(player, rescueCentre) && player.strays < row.strayCap)
    pace(player, now, 'stray', row)
    player.strays += 1
  }),

  /** One of those in the park that the player is looking at. */
  '/rescure/help': endpoint({}, ({ player, now, other }) => {
    const owner = player.visiting ? other(player.visiting) : player
    must(owner.strays > 0, codes.noStray)
    const { coins = 0, xp = 0 } = strays.get(player.level) ?? {}
    owner.strays -= 1
    const told = grant(player, now, { coins, diamonds: 0, xp })
    count(player, now, DailyTaskTarget.saveStrayDinosaur)
    return told
  }),

  '/action/adGift/create': endpoint({ id: whole, type: among(1, red) }, ({ player, now }, { id, type }) => {
    const row = giftPaces.get(player.level)
    const waiting = type === red ? player.redGifts : player.gifts
    if (waiting.includes(id)) return
    must(row && player.gifts.length < row.maxReq)
    pace(player, now, 'gift', row)
    add(player, waiting, id)
  }),

  '/action/nian/create': endpoint({}, ({ player, now }) => {
    const { here, since } = player.beast
    must(stands(player, beastPalace) && (here || since + ConstForGame.NianCreateInterval <= now + leeway))
    if (!here) player.beast = { here: true, since: now }
  }),

  '/action/nian/click': endpoint({}, ({ player, now }) => {
    must(player.beast.here)
    const row = strays.get(player.level)
    const [coins, xp] = [row?.coins, row?.xp].map((amount = 0) => beastWorth * amount)
    player.beast = { here: false, since: now }
    return grant(player, now, { coins, xp })
  }),
}

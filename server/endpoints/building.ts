import { bonusOf } from '../../assets/tables/tables/rewards'
import { BuildingState, DailyTaskTarget, GoodsCostType, isSellable, Model } from '../../src/model/rules'
import { saveUp } from '../events/piggyBank'
import { countVideo, videoCoins } from '../events/videos'
import { codes, type Endpoints, endpoint, must } from '../net/endpoint'
import { among, whole } from '../net/fields'
import { tasteHarvest } from '../offers/monthCard'
import { goodsPrice } from '../park/bonuses'
import { accrued, complete, earnings, find, hasten, isOver, isTravelling, mayBuy, priceOf, stands } from '../park/items'
import { placeNew, spot } from '../park/placing'
import { gain, pay } from '../park/purse'
import { count } from '../park/tasks'
import { goods, goodsOf, modelRow } from '../tables'

/** Fields that name a placed item. The instance id alone counts. */
const item = { id: whole, type: whole, serid: whole }

export const building = {
  '/building/buy': endpoint({ goodsid: whole, ...spot }, (call, { goodsid, ...at }) => {
    const { player, now } = call
    const row = goods.get(goodsid)
    must(row)
    return placeNew(call, row.buildingId, at, () => {
      mayBuy(player, now, row)
      pay(player, goodsPrice(player, now, row), row.costType)
    })
  }),

  '/building/finish': endpoint(item, ({ player, now }, { serid }) => {
    const built = find(player, serid)
    must(built.state === BuildingState.building && isOver(built, now))
    complete(player, now, built)
  }),

  '/building/diamondfinish': endpoint(item, ({ player, now }, { serid }) => {
    const built = find(player, serid)
    must(built.state === BuildingState.building)
    pay(player, priceOf(built, now, modelRow(built.model)!.finish), GoodsCostType.diamond)
    complete(player, now, built)
    count(player, now, DailyTaskTarget.finishWithDiamond)
  }),

  /** A rewarded video has been watched for a running work: 1 of a building, 2 of a dinosaur, 3 on a plot of land. */
  '/building/adSpeed': endpoint({ type: among(1, 2, 3), id: whole }, ({ player, now }, { type, id }) => {
    const work = type === 3 ? player.land.find(({ slot }) => slot === id) : find(player, id)
    must(work)
    hasten(work, now)
    countVideo(player, now)
    return { type, id, buildendtime: work.until }
  }),

  '/building/collect': endpoint(item, ({ player, now }, { serid }) => {
    const earner = find(player, serid)
    const { coins, xp } = earnings(player, now, earner)
    // An item that has paid nothing goes on earning: it may have just left on a trip.
    if (coins + xp > 0) {
      earner.collected = now
      gain(player, now, { coins, xp })
      count(player, now, DailyTaskTarget.collectCoin)
    }
    saveUp(player, coins)
    // What one harvest has promised, another that is collected at the same time doesn't take back.
    player.events.coinBonus = Math.max(player.events.coinBonus, bonusOf(coins))
    return { collectNum: coins, collectExp: xp, lastCollectTime: earner.collected, nextAdCollectNum: videoCoins(player) }
  }),

  /** The diamond house collects from everything, but for whoever is on a trip. */
  '/building/speedCollect': endpoint({}, ({ player, now }) => {
    must(stands(player, Model.diamondHouse) || tasteHarvest(player), codes.late)
    const earners = player.items.filter(({ model }) => !isTravelling(player, model))
    const all = earners.map((one) => accrued(player, now, one)).filter(({ coins, xp }) => coins + xp > 0)
    // Also what had nothing yet begins anew, as in the game.
    if (all.length) for (const one of earners) one.collected = now
    const coins = all.reduce((sum, one) => sum + one.coins, 0)
    const xp = all.reduce((sum, one) => sum + one.xp, 0)
    gain(player, now, { coins, xp })
    saveUp(player, coins)
    if (all.length) count(player, now, DailyTaskTarget.collectCoin, all.length)
    return { collectNum: coins, collectExp: xp, lastCollectTime: now }
  }),

  /** What it has earned comes with its price. */
  '/building/sell': endpoint({ serid: whole }, ({ player, now }, { serid }) => {
    const sold = find(player, serid)
    const { model, state } = sold
    must(isSellable(modelRow(model)!.type) && state !== BuildingState.storage)
    const { coins, xp } = accrued(player, now, sold)
    player.items = player.items.filter(({ id }) => id !== serid)
    gain(player, now, { coins: coins + (goodsOf.get(model)?.recyclingPrice ?? 0), xp })
    return { collectNum: coins, collectExp: xp }
  }),
} satisfies Endpoints

import { BuildingState, fallsOn, festivalDays, Model, moonCakes } from '../../../src/model/rules'
import { between, pick } from '../../chance'
import { countVideo } from '../../events/videos'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { flag, whole } from '../../net/fields'
import { build, owns } from '../../park/items'
import type { Item, Player } from '../../park/Player'
import { giftAwards } from '../../tables'

/** A warehouse with so many things takes no more gifts. */
const mostStored = 1000

/** Each award as often as its chance says. */
const lots = [...giftAwards.values()].flatMap((award) => Array.from({ length: award.pcChance }, () => award))

function addToWarehouse(player: Player, now: number, model: number): Item {
  const item = build(player, now, model, { x: 0, y: 0, direction: 1 })
  return Object.assign(item, { state: BuildingState.storage, before: BuildingState.built, until: 0, speedUps: 0 })
}

export const gifts: Endpoints = {
  /** The gift is gone either way; only one that a video has opened holds something. A red envelope comes after a plain gift. */
  '/action/adGift/complete': endpoint({ id: whole, succ: flag }, ({ player, now }, { id, succ }) => {
    const isOpened = succ && player.gifts.includes(id)
    const waiting = player.gifts.includes(id) ? 'gifts' : 'redGifts'
    player[waiting] = player[waiting].filter((model) => model !== id)
    if (!isOpened) return { buildingInfo: [] }
    must(owns(player, Model.warehouse) && player.items.filter(({ state }) => state === BuildingState.storage).length < mostStored)
    const { type: model, minReq, maxReq } = pick(Math.random, lots)
    const items = Array.from({ length: between(Math.random, minReq, maxReq) }, () => addToWarehouse(player, now, model))
    countVideo(player, now)
    const addMoonCake = fallsOn(now, festivalDays) ? moonCakes.inGift : 0
    player.dated.moonCakes += addMoonCake
    return { buildingInfo: items.map((item) => ({ buildingid: model, serid: item.id })), addMoonCake }
  }),
}

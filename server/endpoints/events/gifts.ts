import { fallsOn, festivalDays, Model, moonCakes } from '../../../src/model/rules'
import { between, pick } from '../../chance'
import { countVideo } from '../../events/videos'
import { codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { flag, whole } from '../../net/fields'
import { buildInStorage, hasStorageRoom, owns } from '../../park/items'
import { giftAwards } from '../../tables'

/** Each award as often as its chance says. */
const lots = [...giftAwards.values()].flatMap((award) => Array.from({ length: award.pcChance }, () => award))

export const gifts = {
  /** The gift is gone either way; only one that a video has opened holds something. A red envelope comes after a plain gift. */
  '/action/adGift/complete': endpoint({ id: whole, succ: flag }, ({ player, now }, { id, succ }) => {
    const waiting = player.gifts.includes(id) ? 'gifts' : 'redGifts'
    must(!succ || waiting === 'gifts')
    player[waiting] = player[waiting].filter((model) => model !== id)
    if (!succ) return { buildingInfo: [] }
    must(owns(player, Model.warehouse))
    must(hasStorageRoom(player), codes.storeFull)
    const { type: model, minReq, maxReq } = pick(Math.random, lots)
    const items = Array.from({ length: between(Math.random, minReq, maxReq) }, () => buildInStorage(player, now, model))
    countVideo(player, now)
    const addMoonCake = fallsOn(now, festivalDays) ? moonCakes.inGift : 0
    player.dated.moonCakes += addMoonCake
    return { buildingInfo: items.map((item) => ({ buildingid: model, serid: item.id })), addMoonCake }
  }),
} satisfies Endpoints

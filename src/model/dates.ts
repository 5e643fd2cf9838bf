import { Facade } from '../core/facade'
import { ProxyName } from '../core/ProxyName'
import { type BreedVO, GameConfigManager } from './config'
import { GoodsOpenType, Model } from './rules'
import type { HatchingSlotVO } from './vo'

/** Which dinosaurs could go on a date. All who tell the player of one ask here, so that he is never sent to one that can't be. */

const player = () => Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)

/** Whether the player could get a pair's child, even if he has to buy a parent first. */
export function isPairOffered({ id, level, source1, source2 }: BreedVO): boolean {
  const isNew = !player().getBuildingByModelId(id) && !player().isExpected(id)
  return level <= player().level && isNew && isAtHand(source1) && isAtHand(source2)
}

function isAtHand(parent: number): boolean {
  const goods = GameConfigManager.instance.getOneGoodsByModelId(parent)
  const model = GameConfigManager.instance.getDinosaurInfoById(parent)
  if (!goods || !model || goods.open === GoodsOpenType.invisible) return false
  if (goods.open !== GoodsOpenType.visible && !player().getDailySignUnlockGoods().includes(goods.goodsId)) return false
  if (!player().getBuildingByModelId(parent) && model.needLevel > player().level) return false
  return !player().getDinosaurExploreInfoByDinoId(parent)
}

/** What keeps a parent from a date. One in the warehouse can go; all stay bound until their child has been fetched. */
export function whyNoDate(parent: number): string | undefined {
  const name = GameConfigManager.instance.getDinosaurInfoById(parent)?.name
  const stands = player().getBuildingExistByModelId(parent)
  if (stands < 0) return `先请${name}来乐园吧`
  if (stands === 0) return `${name}的家还没有建好`
  if (player().isDating(parent)) return `${name}正忙着约会`
  if (player().getDateOfParent(parent)) return `先把${name}的宝宝接回家吧`
}

/** Whether a pair could leave at once, or as soon as it has a breeding centre to go to. */
function canBegin(pair: BreedVO): boolean {
  const isFree = ({ unlock, dinoId }: HatchingSlotVO) => unlock && !dinoId
  const hasGarden = !player().getBuildingByModelId(Model.breedingCentre) || player().getBreedingCentreInfo().find(isFree) !== undefined
  return hasGarden && isPairOffered(pair) && !whyNoDate(pair.source1) && !whyNoDate(pair.source2)
}

/** Whether two dinosaurs could go on a date at once, in either order. */
export const canMeet = (one: number, other: number) =>
  GameConfigManager.instance.breedConfig.find((pair) => {
    const parents = [pair.source1, pair.source2]
    return parents.includes(one) && parents.includes(other) && canBegin(pair)
  }) !== undefined

/** Whether the breeding centre is worth a look, or building: for a date that could begin or runs, or for its child. */
export const hasDates = () =>
  player()
    .getBreedingCentreInfo()
    .find(({ dinoId }) => dinoId > 0) !== undefined || GameConfigManager.instance.breedConfig.find(canBegin) !== undefined

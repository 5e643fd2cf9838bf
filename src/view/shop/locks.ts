import type { BuildingConfigBaseVO, GoodsVO } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { GoodsOpenType } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'

/** Why goods can't be bought. */
export enum ShopCellClickLimitCondition {
  pass = -1,
  level = 1,
  keeper = 2,
  dailySign = 3,
  firstRecharege = 4,
  invite = 5,
  activity = 6,
  union = 7,
}
export { ShopCellClickLimitCondition as Lock }

const { pass, level, keeper, dailySign, firstRecharege, invite, activity, union } = ShopCellClickLimitCondition

/** A row of the goods with its model, as it stands for the player. */
export interface Offer<Model extends BuildingConfigBaseVO = BuildingConfigBaseVO> {
  goods: GoodsVO
  model: Model
  lock: ShopCellClickLimitCondition
}

interface Rule {
  holds(goods: GoodsVO, model: BuildingConfigBaseVO, unlocked: readonly number[]): boolean
  words(offer: Offer): string
}

/** Goods that have to be won first. */
const award = (type: GoodsOpenType, words: string): Rule => ({
  holds: ({ open, goodsId }, _, unlocked) => open === type && !unlocked.includes(goodsId),
  words: () => words,
})

export const isTribeTooLow = (goods: GoodsVO) => UnionManager.instance.unionLevel < goods.param

const rules: Partial<Record<ShopCellClickLimitCondition, Rule>> = {
  [level]: {
    holds: (_, model) => PlayerManager.instance.level < model.needLevel,
    words: ({ model }) => `需要等级${model.needLevel}`,
  },
  [keeper]: {
    holds: (_, model) => PlayerManager.instance.curKeepers < model.needKeepers,
    words: ({ model }) => `你需要${model.needKeepers}饲养员`,
  },
  [dailySign]: award(GoodsOpenType.dailySignUnlock, '需要签到解锁'),
  [firstRecharege]: award(GoodsOpenType.rechargeUnlock, '需要首充解锁'),
  [invite]: award(GoodsOpenType.shareUnlock, '邀请好友立即获得'),
  [activity]: award(GoodsOpenType.activityUnlock, '需要活动解锁'),
  [union]: {
    holds: (goods) => goods.open === GoodsOpenType.unionLevelUnlock && isTribeTooLow(goods),
    words: ({ goods }) => `部落需达到${goods.param}级`,
  },
}

/** The first of a shop's locks that holds. */
export const lockOf = (
  locks: readonly ShopCellClickLimitCondition[],
  goods: GoodsVO,
  model: BuildingConfigBaseVO,
  unlocked: readonly number[],
) => locks.find((lock) => rules[lock]?.holds(goods, model, unlocked)) ?? pass

/** What its card says about the lock, if there is one. */
export const lockWords = (offer: Offer) => rules[offer.lock]?.words(offer)

import { clock } from '../../engine'
import { Plat } from '../../platform/Plat'
import { GameConfigManager } from '../config'
import { canSurprise } from '../rules'
import { type DinosaurBuyFoodVO, type LostCentreTaskStatus, PiggyBankStatusType } from '../vo'
import { PlayerValues } from './PlayerValues'

const addOnce = (list: number[], id: number) => {
  if (!list.includes(id)) list.push(id)
}
const remove = (list: number[], id: number) => {
  if (list.includes(id)) list.splice(list.indexOf(id), 1)
}

/** Offers, gifts and daily things of the player. */
export abstract class PlayerOffers extends PlayerValues {
  getFinderInfo = () => this.store.finderTaskInfo
  updateFinderInfo(id: number, status: LostCentreTaskStatus, nextTaskStartTime: number, todayFlushTimes: number): void {
    Object.assign(this.store.finderTaskInfo, { id, status, nextTaskStartTime, todayFlushTimes })
  }

  getFreeDinoInfo = () => this.store.freeBabyInfo
  updateFreeDinoInfo(startTime: number, dinoId: number, isDouble: boolean): void {
    Object.assign(this.store.freeBabyInfo, { startTime, dinoId, isDouble })
  }

  /** Whether hunger or a gift can be seen over a dinosaur. One that is on a trip, in the warehouse or at a stage keeps it until then. */
  showsSurprises = (id: number) => {
    const { buildings, dinosaurExploreInfo: trips } = this.store
    const state = buildings.get(id)?.state
    return state !== undefined && canSurprise(state) && !trips.find(({ dinosaurId }) => dinosaurId === id)
  }

  // Games of feeding, by the dinosaur's model

  /** Those that can be seen. */
  getFeedDinosaurInfo = () => this.store.canFeedDinosaurInfo.filter(this.showsSurprises)
  isFeedDinosaurInfoContain = (id: number) => this.store.canFeedDinosaurInfo.includes(id)
  addOneFeedDinosaurInfo = (id: number) => addOnce(this.store.canFeedDinosaurInfo, id)
  deleteOneFeedDinosaurInfo = (id: number) => remove(this.store.canFeedDinosaurInfo, id)
  resetFeedDinosaurInfo(): void {
    this.store.canFeedDinosaurInfo = []
  }

  // Gifts and red envelopes, by the dinosaur's model

  /** Those that can be seen. */
  getAllDinosaurGiftInfo = () => this.store.dinosaurGiftInfo.filter(this.showsSurprises)
  dinoGiftContain = (id: number) => this.store.dinosaurGiftInfo.includes(id)
  addNewDinosaurGiftInfo = (id: number) => addOnce(this.store.dinosaurGiftInfo, id)
  deleteOneDinsaurGiftInfo = (id: number) => remove(this.store.dinosaurGiftInfo, id)
  resetDinosaurGiftInfo(): void {
    this.store.dinosaurGiftInfo = []
  }
  dinoRedbagGiftContain = (id: number) => this.store.dinosaurRedbagGiftInfo.includes(id)
  addNewDinosaurRedbagGiftInfo = (id: number) => addOnce(this.store.dinosaurRedbagGiftInfo, id)
  deleteDinosaurRedbagGiftInfo = (id: number) => remove(this.store.dinosaurRedbagGiftInfo, id)
  resetDinosaurRedbagGiftInfo(): void {
    this.store.dinosaurRedbagGiftInfo = []
  }

  // Purchases

  getAllRechargeInfo = () => this.store.rechargeInfo
  getRechargeInfoById = (id: number) => this.store.rechargeInfo.find((item) => item.id === id)
  rechargeInfoContent = (id: number) => this.store.rechargeInfo.findIndex((item) => item.id === id)
  addNewRechargeInfo(id: number, double: boolean): void {
    this.store.rechargeInfo.push({ id, double })
  }
  updateRechargeInfo(id: number, double: boolean): void {
    const item = this.getRechargeInfoById(id)
    if (item) item.double = double
    else this.addNewRechargeInfo(id, double)
  }
  clearAllRechargeInfo(): void {
    this.store.rechargeInfo = []
  }

  /** A gift box follows the last one bought, and the host takes payments. */
  getOneRechargeAvailable = () =>
    Plat.instance.getSupportPayment() && GameConfigManager.instance.getGiftBoxInfoById(this.store.giftBuyId + 1)?.open === 1

  getTimeLimitedBundleInfo = () => this.store.timeLimitedBundle
  updateTimeLimitedBundleInfo(id: number, openTimeStamp: number, isBuy: boolean): void {
    this.store.timeLimitedBundle = Object.assign(this.store.timeLimitedBundle ?? {}, { id, openTimeStamp, isBuy })
  }

  /** Whether the piggy bank calls for the player. For its diamonds it does so only where the host takes payments. */
  isPiggyBankFull(): boolean {
    const { status } = this.store.piggyBankInfo
    return status === PiggyBankStatusType.goldFull || (status === PiggyBankStatusType.diamondFull && Plat.instance.getSupportPayment())
  }

  getAllDinoFoodBuyInfo = () => this.store.dinoFoodBuyInfo
  updateFoodBuyInfo(allowances: readonly DinosaurBuyFoodVO[]): void {
    this.store.dinoFoodBuyInfoStamp = clock.now
    this.store.dinoFoodBuyInfo = allowances.map(({ id, leftTimes }) => ({ id, leftTimes }))
  }
  clearDinoFoodBuyInfo(): void {
    this.store.dinoFoodBuyInfo = []
  }

  // Signing in and inviting

  getDailySignID = () => this.store.dailySignId
  setDailySignID(id: number): void {
    this.store.dailySignId = id
  }
  getDailySignState = () => this.store.dailySigned
  setDailySignState(signed: boolean): void {
    this.store.dailySigned = signed
  }
  getDailySignStamp = () => this.store.dailySignStamp
  setDailySignStamp(time: number): void {
    this.store.dailySignStamp = time
  }
  getDailySignUnlockGoods = () => this.store.dailySignUnlcokGoods
  dailySignUnlockGoodsContain = (id: number) => this.store.dailySignUnlcokGoods.indexOf(id)
  addDailySignUnlockGoods = (id: number) => addOnce(this.store.dailySignUnlcokGoods, id)

  getIsAllPresentsForShareComplete = () => this.store.inviteGiftInfo.every(({ complete }) => complete !== 0)
}

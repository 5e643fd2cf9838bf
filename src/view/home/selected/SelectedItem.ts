import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { type BuildingVO, DinosaurInColosseumStatus, type ExpandLandVO, type Snapshot } from '../../../model/vo'

/** Something under way that diamonds can end. */
export interface Wait {
  readonly left: number
  /** Seconds that one diamond takes off. */
  readonly finishCost?: number
}

/** The selected building or land slot at one moment, with what its buttons want to know. */
export class SelectedItem {
  constructor(
    readonly snapshot: Snapshot,
    readonly building?: BuildingVO,
    readonly land?: ExpandLandVO,
  ) {}

  /** Nothing is found under the model of a land slot. */
  get model(): number {
    return this.building?.cfgId ?? -1
  }

  get dinosaur() {
    return GameConfigManager.instance.getDinosaurInfoById(this.model)
  }

  get baby() {
    return GameConfigManager.instance.getBabyDinosaurInfoById(this.model)
  }

  get fighter() {
    return PlayerManager.instance.fightDinosaurInfo.get(this.model)
  }

  /** The step of opening land that this slot takes. */
  get expansion() {
    return this.land && GameConfigManager.instance.getExpandInfoByOrder(this.land.cfgId)
  }

  /** Of its construction, growth or opening; -1 when none runs. */
  get leftTime(): number {
    return this.building ? this.snapshot.leftTime : this.snapshot.expandLeftTime
  }

  get videosLeft(): number {
    return (this.building ?? this.land)?.canWatchVideoLeftTimes ?? 0
  }

  /** The running date in which it is a parent. */
  get date(): Wait | undefined {
    for (const { unlock, dinoId, endTime } of PlayerManager.instance.breedingCentreInfo.values()) {
      const pair = GameConfigManager.instance.breedConfig.get(dinoId)
      const left = endTime - this.snapshot.serverTime
      if (unlock && left > 0 && pair && [pair.source1, pair.source2].includes(this.model)) return { left, finishCost: pair.finish }
    }
    return undefined
  }

  get isExploring(): boolean {
    return this.fighter?.status === DinosaurInColosseumStatus.exploring
  }

  /** Its training trip, while that has time left. */
  get trip(): Wait | undefined {
    const trip = PlayerManager.instance.dinosaurExploreInfo.find(({ dinosaurId }) => dinosaurId === this.model)
    if (!trip || trip.endTime <= this.snapshot.serverTime) return undefined
    const finishCost = GameConfigManager.instance.getDinosaurExploreInfoBySlotId(trip.slotId)?.finishCost
    return { left: trip.endTime - this.snapshot.serverTime, finishCost }
  }
}

import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { operations } from '../../net/operations'
import { Duty } from './Duty'

/** Tells how long the training trips still take, and ends them. The server does the same by itself. */
export class Trips extends Duty {
  /** Slots whose trip has been ended, until the next one starts there. */
  private readonly ended = new Set<number>()

  setEnded(slot: number, ended: boolean): void {
    if (ended) this.ended.add(slot)
    else this.ended.delete(slot)
  }

  tick(): void {
    this.store.dinosaurExploreInfo.forEach(({ dinosaurId, endTime }, slot) => {
      if (!dinosaurId) return
      if (endTime > this.now) {
        // Its start may have come with the park, and not with a reply.
        this.ended.delete(slot)
        this.show(slot, dinosaurId, endTime - this.now)
      } else if (!this.ended.has(slot) && !this.mayBeCancelled(slot)) this.end(slot, dinosaurId)
    })
  }

  /** Whether the trip may have been cancelled: then it has brought nothing, and only the answer tells. */
  private mayBeCancelled(slot: number): boolean {
    return Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).isInDoubt(operations.dinosaurExploreCancel(slot))
  }

  private end(slot: number, model: number): void {
    this.player.removeDinosaurExploreInfoById(slot)
    const fighter = this.player.getFightDinosaurInfoById(model)
    if (fighter) {
      fighter.exp += this.config.getDinosaurExploreInfoBySlotId(slot)?.exp ?? 0
      this.player.updateFightDinosaurInfoStatus(fighter)
    }
    this.ended.add(slot)
    this.show(slot, model, -1)
  }

  private show(slot: number, cfgId: number, leftTime: number): void {
    this.tell(NoteName.COLOSSEUM_START_EXPLORE_REFRESH, { slot, leftTime })
    this.tell(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId, explore: leftTime > 0 })
  }
}

/*
 * Adds two conditions to the drawing in Surprises: ticks do nothing where videos can't be watched,
 * and a gift that falls due within the lock is dropped.
 */
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { PlatConfig } from '../../core/PlatConfig'
import { QVLog } from '../../core/QVLog'
import { type Pace, Surprises } from './Surprises'

/** No gift is asked for within so many ms of the last. */
const lock = 20_000
const debugPace = { shortest: 20, longest: 20 }

/** Dinosaurs bring gifts, which a video opens. */
export class Gifts extends Surprises {
  private lockedUntil = 0

  protected get pace(): Pace | undefined {
    const row = this.config.getDinosaurGiftInfoByLevel(this.store.level)
    return (
      row && { most: row.maxExistNumber, ...(Global.SELF_DEBUG ? debugPace : { shortest: row.minFreshTime, longest: row.maxFreshTime }) }
    )
  }

  protected get waiting(): readonly number[] {
    return this.player.getAllDinosaurGiftInfo()
  }

  protected create(model: number): void {
    // Surprises has drawn the next due time before it calls this, so a return here skips the gift
    // and doesn't postpone it. After a gift at 100000 one due at 119000 is lost, while one at
    // 120000 appears.
    if (this.now < this.lockedUntil) return
    this.tell(NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE, model)
    this.lockedUntil = this.now + lock
  }

  override tick(): void {
    if (!PlatConfig.CanWatchAD) return
    if (QVLog.LogFlag && this.due !== undefined) QVLog.i('downtime:', (this.due - this.now) / 1000)
    super.tick()
  }
}

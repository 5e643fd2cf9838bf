import { NoteName } from '../../core/NoteName'
import { Duty } from './Duty'

/** Sends the parents home when their date in the breeding centre is over. The child stays in its slot. */
export class Dates extends Duty {
  /** Slots whose end has been told; not even another park tells it again. */
  private readonly told = new Set<number>()

  tick(): void {
    this.store.breedingCentreInfo.forEach(({ unlock, dinoId, endTime }, index) => {
      if (!unlock || !dinoId || endTime > this.now) this.told.delete(index)
      else if (!this.told.has(index)) {
        this.told.add(index)
        this.end(dinoId)
      }
    })
  }

  private end(child: number): void {
    const pair = this.config.breedConfig.get(child)
    if (!pair) return
    for (const parent of [pair.source1, pair.source2]) this.tell(NoteName.DATING, [parent, false, 0])
    this.player.updateParents(child)
  }
}

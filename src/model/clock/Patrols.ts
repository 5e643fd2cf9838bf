import { NoteName } from '../../core/NoteName'
import { Duty } from './Duty'

/** A patrol that is on its way, by its slot in the dining room. */
export interface DinosaurPoliceCheckVO {
  readonly id: number
  endTime: number
}

/** Takes patrols off the map when their time is up. */
export class Patrols extends Duty {
  all: DinosaurPoliceCheckVO[] = []
  /** The map has put them up; until then none is ended. */
  areShown = false

  watch(id: number): void {
    const slot = this.player.getDinoDinnerInfoById(id)
    if (!slot?.unlock || slot.endTime <= this.now) return
    const known = this.all.find((patrol) => patrol.id === id)
    if (known) known.endTime = slot.endTime
    else this.all.push({ id, endTime: slot.endTime })
  }

  tick(): void {
    if (!this.areShown) return
    for (const { id } of this.all.filter(({ endTime }) => endTime <= this.now).reverse()) {
      this.tell(NoteName.DINOSAUR_POLICE_CREATE, { id, type: 0 })
      this.all = this.all.filter((patrol) => patrol.id !== id)
    }
  }

  override reset(): void {
    this.all = []
    this.areShown = false
  }
}

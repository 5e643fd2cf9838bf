import { getRandomValue } from '../../core/numbers'
import { isDinosaurModel } from '../rules'
import { Duty } from './Duty'

/** How many may wait at once, and the seconds from one to the next. */
export interface Pace {
  most: number
  shortest: number
  longest: number
}

/** Something that appears now and then over one of the dinosaurs and waits there for the player. */
export abstract class Surprises extends Duty {
  /** When the next one comes; it is drawn as soon as there is room for one. */
  protected due?: number
  /** How many were waiting at the last tick, if that left no room for another. */
  private crowd = 0

  /** None for a level that the tables don't know. */
  protected abstract get pace(): Pace | undefined
  /** Models of the dinosaurs over which one can be seen. What waits elsewhere is in nobody's way. */
  protected abstract get waiting(): readonly number[]
  protected abstract create(model: number): void

  /** Models of the dinosaurs that can have one. */
  private get eligible(): number[] {
    const { showsSurprises } = this.player
    return this.store.buildings.filter(({ cfgId }) => isDinosaurModel(cfgId) && showsSurprises(cfgId)).map(({ cfgId }) => cfgId)
  }

  private get isFull(): boolean {
    const { length } = this.waiting
    return length >= (this.pace?.most ?? 0) || length >= this.eligible.length
  }

  drawDue(): void {
    const { pace } = this
    if (pace) this.due = this.now + 1000 * getRandomValue(pace.shortest, pace.longest)
  }

  protected forgetDue(): void {
    this.due = undefined
  }

  tick(): void {
    const { isFull } = this
    const { length } = this.waiting
    // Once one of them has gone, the time that ran out while they took all the room doesn't count.
    if (length < this.crowd) this.forgetDue()
    this.crowd = isFull ? length : 0
    if (isFull || (this.due !== undefined && this.now <= this.due)) return
    const isDue = this.due !== undefined
    this.drawDue()
    if (!isDue) return
    const free = this.eligible.filter((model) => !this.waiting.includes(model))
    if (free.length) this.create(free[getRandomValue(0, free.length - 1)])
  }
}

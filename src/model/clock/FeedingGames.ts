/*
 * Gives Surprises the pace for the park's level and the dinosaurs that already wait to be fed, and
 * lets its drawing run only while the dining room stands finished.
 */
import { NoteName } from '../../core/NoteName'
import { Model } from '../rules'
import { type Pace, Surprises } from './Surprises'

/** Dinosaurs get hungry once the park has a dining room. */
export class FeedingGames extends Surprises {
  protected get pace(): Pace | undefined {
    const row = this.config.getDinosaurFeedInfoByLevel(this.store.level)
    // A level without a row gives undefined, which Surprises takes as no room.
    return row && { most: row.existMaxNumber, shortest: row.minRefreshTime, longest: row.maxRefeshTime }
  }

  protected get waiting(): readonly number[] {
    return this.player.getFeedDinosaurInfo()
  }

  protected create(model: number): void {
    this.tell(NoteName.MINI_GAME_CREATE, model)
  }

  override tick(): void {
    if (this.stands(Model.diningRoom)) super.tick()
  }

  override reset(): void {
    this.forgetDue()
  }
}

import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewMediator } from '../../core/ViewMediator'
import type { MapHistoryVO } from '../items/MapHistoryVO'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { TileEvent } from '../items/TileEvent'
import { MapGridManager } from '../MapGridManager'

/** What every item of the park does: it can be selected, moved and turned. Each hears all notifications and picks those that name it. */
export abstract class TileMediator<View extends TileBuildingScript = TileBuildingScript> extends ViewMediator<View> {
  constructor(name: string, view: View) {
    super(name, view)
    this.hear(TileEvent.SELECT, this.touched)
    this.hear(TileEvent.MOVE, this.moved)
    this.hear(TileEvent.ROTATE, this.rotated)
    this.hear(TileEvent.INIT_BUILDING, this.showState)
  }

  protected get vo(): View['vo'] {
    return this.view.vo
  }

  protected override answers(): Answers {
    return {
      [NoteName.START_UPDATE_CONSTRUCTION_STATE]: this.ifNamed(this.showState),
      [NoteName.ROTATE_BUILDING_ON_MAP]: () => this.view.editMode && this.view.rotate(),
    }
  }

  /** Shows whether the item is being built, is waiting for its last tap, or stands. */
  protected abstract showState(): void

  /** An answer to a notification whose body is an instance id. */
  protected ifNamed(method: () => void) {
    return (realId: number) => realId === this.vo.realId && method.call(this)
  }

  protected touched(): void {
    if (!this.view.editMode) this.tapped()
  }

  /** A tap outside of the edit mode. */
  protected tapped(): void {
    if (this.vo.isMine) this.select()
  }

  /** The buttons can point at the one that a daily task asks for. */
  protected select(taskTarget = -1): void {
    this.sendNotification(NoteName.MAP_SELECT_BUILDING, [this.vo.realId, taskTarget])
  }

  private moved(place: MapHistoryVO): void {
    this.sendNotification(NoteName.MAP_MOVE_BUILDING, place)
    const isFree = MapGridManager.instance.canBuild(place.gridX, place.gridY, this.vo.size)
    this.view.conflictMode = !isFree
    this.sendNotification(NoteName.EDIT_CONFIRM_ENABLED, isFree)
  }

  protected rotated(place: MapHistoryVO): void {
    this.sendNotification(NoteName.MAP_ROTATE_BUILDING, place)
  }
}

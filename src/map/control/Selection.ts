import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { clock, type Point, stage } from '../../engine'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import type { MapScript } from '../MapScript'
import type { TileForestScript } from '../tiles/TileForestScript'
import type { Buildings } from './Buildings'

/** The one building, or the one land slot, that the player has chosen. */
export class Selection {
  building?: TileBuildingScript
  forest?: TileForestScript
  /** An item has used the tap that is under way for something else: it deselects nothing. */
  buildingTapButNotSelect = false

  constructor(
    private readonly view: MapScript,
    private readonly buildings: Buildings,
  ) {}

  /** None clears the selection. In an edit, the item that was chosen before is put down. */
  selectBuilding(item?: TileBuildingScript): void {
    this.clearForest()
    const before = this.building
    if (item === before) return
    if (before?.editMode) this.buildings.putDown(before)
    if (before) before.selectMode = false
    this.building = item
    this.highlight()
  }

  highlight(): void {
    if (this.building) this.building.selectMode = true
  }

  selectForest(forest: TileForestScript): void {
    this.forest = forest
    forest.selectMode = true
  }

  clearForest(): void {
    if (this.forest) this.forest.selectMode = false
    this.forest = undefined
  }

  /** Judged a frame later, when a tapped item has had its turn. */
  onTap(): void {
    clock.frameOnce(1, this, this.judgeTap, { x: stage.touches.x, y: stage.touches.y })
  }

  dispose(): void {
    clock.clearAll(this)
  }

  private judgeTap({ x, y }: Point): void {
    const chosen = this.building ?? this.forest
    if (!chosen) closePanels()
    const isSpent = this.view.isTouchIcon || this.buildingTapButNotSelect
    this.buildingTapButNotSelect = false
    if (!chosen) return
    const isOnIt = chosen.touchData?.x === x && chosen.touchData.y === y
    // The same point of the screen may show something else next time.
    chosen.touchData = undefined
    if (isSpent || isOnIt) return
    this.clearForest()
    if (!this.view.editMode) notify(NoteName.MAP_SELECT_BUILDING)
  }
}

/** The chat and the drawer of activities give way to the park. */
export function closePanels(): void {
  notify(NoteName.CHAT_CLOSE_TAP_MAP)
  notify(NoteName.ACTIVITY_CLOSE_TAP_MAP)
}

import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { PlatConfig } from '../../core/PlatConfig'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { ExpandLandState } from '../../model/vo'
import { MapGridManager } from '../MapGridManager'
import { MapItemFactory } from '../MapItemFactory'
import { MapPoint } from '../MapPoint'
import type { MapScript } from '../MapScript'
import { slotBlock } from '../slots'
import type { TileForestScript } from '../tiles/TileForestScript'
import type { Selection } from './Selection'

/** Cells on a side of a block. Blocks 1 to 6 are land slots; those before them are the border. */
const side = 8
const lastBlock = 6
/** Milliseconds for which a cleared forest fades. */
const fading = 1000
/** The kind of invitation reward that opens a slot. */
const landForInviting = 1

/** The border forest, and the land slots that are not open yet. */
export class Forests {
  private readonly slots = new Map<number, TileForestScript>()

  constructor(
    private readonly view: MapScript,
    private readonly selection: Selection,
  ) {}

  loadForests(isMine: boolean): void {
    for (let x = -1; x <= lastBlock; x++)
      for (let y = -2; y <= lastBlock; y++) {
        const pivot = new MapPoint(side * (x + 1) - 1, side * (y + 1) - 1)
        if (x > 0 && y > 0) this.addForest(lastBlock * (x - 1) + y, pivot, isMine)
        else MapGridManager.instance.fill(MapItemFactory.instance.createBorderForest(pivot).vo)
      }
  }

  /** Only forest that borders on open land can be chosen. */
  selectForest([slot, isInvite, taskTarget = -1]: readonly [number, boolean, number?]): void {
    const forest = this.slots.get(slot)
    if (this.view.editMode || !forest) return
    this.selection.selectBuilding()
    if (MapGridManager.instance.expandLandAvaliable(slot)) {
      this.selection.selectForest(forest)
      if (isInvite) notify(NoteName.MAP_SELECT_INVITE_EXPAND_LAND, slot)
      else notify(NoteName.MAP_SELECT_EXPAND_LAND, [slot, taskTarget])
    } else {
      forest.playDisableAni()
      notify(NoteName.MAP_SELECT_BUILDING)
    }
  }

  /** The slot has been opened. */
  removeForest(slot: number): void {
    ScheduleProxy.instance.deleteOneExpandLandLeftTime(slot)
    const forest = this.slots.get(slot)
    if (!forest) return
    this.slots.delete(slot)
    MapGridManager.instance.clearFill(forest.vo)
    if (this.selection.forest === forest) this.selection.clearForest()
    forest.setFinishView()
    // Keyed by the node, the call goes with the map.
    clock.once(fading, forest.owner, forest.owner.destroy)
  }

  /** Leads the player to some slot that can be opened. */
  toRandomForest(): void {
    const slot = MapGridManager.instance.findAvaliableForest()
    if (slot === 0) return
    const { x, y } = slotBlock(slot)
    this.view.glideTo(side * (x + 0.5), side * (y + 0.5))
    notify(NoteName.MAP_SELECT_FOREST, slot)
  }

  private addForest(slot: number, pivot: MapPoint, isMine: boolean): void {
    const land = PlayerManager.instance.expandLandInfo.get(slot)
    if (land?.status === ExpandLandState.built) return
    const forest = MapItemFactory.instance.createForest(pivot, { slot, isMine, canAcc: land?.canAcce ?? false })
    forest.isInviteExpend =
      PlatConfig.CanShare &&
      GameConfigManager.instance.inviteGiftConfig.some(({ type, param }) => type === landForInviting && param === slot)
    notify(NoteName.START_UPDATE_EXPAND_LAND_STATE, slot)
    MapGridManager.instance.fill(forest.vo)
    this.slots.set(slot, forest)
  }
}

/*
 * Shortens a work in exchange for a watched video. One command picks the kind of work and asks the
 * server once the video has been seen; the other takes the new end from the reply, writes it to
 * the player's data and the schedule, and tells the view. Land is found by its slot, everything
 * else by its realId.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { BuildingState, type BuildingVO, type ExpandLandVO, isDinosaurModel } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'
import { afterVideo, alertNoVideo } from '../video'

/** What a video speeds up. */
enum Work {
  /**
   * These numbers go to the server and come back in its reply, so both sides must agree on them.
   */
  building = 1,
  dinosaur = 2,
  land = 3,
}

interface SpeedUpReply {
  type: Work
  id: number
  buildendtime: number
}

/**
 * Counts one video off without going below zero: 3 becomes 2, and 0 stays 0.
 */
const oneLess = ({ canWatchVideoLeftTimes }: BuildingVO | ExpandLandVO) => ({
  canWatchVideoLeftTimes: Math.max(0, canWatchVideoLeftTimes - 1),
})

class AccMyBuildingCmd extends ParkCommand {
  execute({ body: [building, land] }: Notification<[item?: BuildingVO, land?: ExpandLandVO]>): void {
    // Exactly one of the two must be given; with both or neither, no video is started.
    if (building && !land) this.speedUp(isDinosaurModel(building.cfgId) ? Work.dinosaur : Work.building, building.realId)
    else if (land && !building) this.speedUp(Work.land, land.id)
  }

  private speedUp(type: Work, id: number): void {
    afterVideo('建筑加速', () => this.server.accMyBuilding(type, id), { failed: alertNoVideo })
  }
}

class AccMyBuildingOKCmd extends ParkCommand {
  execute({ body: { type, id, buildendtime } }: Notification<SpeedUpReply>): void {
    if (type === Work.land) this.shortenOpening(id, buildendtime)
    else this.shortenConstruction(id, buildendtime)
    this.sendNotification(NoteName.ACC_BUILDING_TV, type === Work.land ? [null, id] : [id, null])
  }

  private shortenConstruction(realId: number, end: number): void {
    const building = this.player.getBuildingByRealId(realId)
    if (!building) return
    this.player.updateBuilding(realId, { buildLeftTime: end, ...oneLess(building) })
    this.schedule.reduceBuildingTime(realId, end)
    // A hatching dinosaur has a second timer, kept by cfgId, which must be given the same end.
    if (building.state === BuildingState.hatching) this.schedule.reduceHatchTimeById(building.cfgId, end)
  }

  private shortenOpening(slot: number, end: number): void {
    const land = this.player.getExpandLandInfoById(slot)
    if (!land) return
    this.player.updateExpandInfo(slot, { buildingLeftTime: end, ...oneLess(land) })
    this.schedule.reduceExpandLandTime(slot, end)
  }
}

export const speedUpCommands = [
  [NoteName.ACC_BUILDING, AccMyBuildingCmd],
  [NoteName.ACC_BUILDING_OK, AccMyBuildingOKCmd],
] satisfies CommandRow[]

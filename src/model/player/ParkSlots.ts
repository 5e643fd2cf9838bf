/*
 * Reads and writes the slot tables in the player's store, each keyed by a slot's number. An update
 * writes into the record that is already there, so whoever holds it sees the new values, while a
 * reset puts a new table in place of the old. Land, hatching and dinner slots are also reported to
 * the schedule, always after they have been stored, because it is given only their number.
 */
import { schedule } from '../schedule'
import { Table } from '../Table'
import type { ExpandLandVO, HatchingSlotVO } from '../vo'
import { ParkItems } from './ParkItems'

/** What a land slot must tell; the rest has defaults. */
export type NewLand = Pick<ExpandLandVO, 'id' | 'status'> & Partial<ExpandLandVO>

const isFree = ({ unlock, dinoId }: HatchingSlotVO) => unlock && !dinoId

/** Land that is or was being opened, and the slots of hatching centre, breeding centre, dining room and training trips. */
export abstract class ParkSlots extends ParkItems {
  /** A record that isn't in the park yet. */
  createNewExpandInfo = (land: NewLand): ExpandLandVO => ({
    buildingLeftTime: 0,
    type: 0,
    cfgId: 0,
    canAcce: false,
    canWatchVideoLeftTimes: 0,
    ...land,
  })

  /** Adds a slot with its countdown, or overwrites what is known of it, except for its place in the order. */
  addExpandInfo(land: NewLand): void {
    // Defaults are filled in first, so a field that the caller leaves out is reset here, not kept:
    // a known `type` of 1 becomes 0. No second countdown is asked for.
    if (this.containExpandInfo(land.id)) this.updateExpandInfo(land.id, this.createNewExpandInfo(land))
    else {
      this.store.expandLandInfo.set(land.id, this.createNewExpandInfo(land))
      schedule().addNewExpandLandLeftTime(land.id)
    }
  }

  /**
   * `id` and `order` are taken out so that they can't overwrite those of the record. An unknown id
   * changes nothing.
   */
  updateExpandInfo(id: number, { id: _, order: __, ...changes }: Partial<ExpandLandVO>): void {
    const land = this.getExpandLandInfoById(id)
    if (land) Object.assign(land, changes)
  }

  containExpandInfo = (id: number) => this.store.expandLandInfo.has(id)
  getExpandLandInfoById = (id: number) => this.store.expandLandInfo.get(id)
  getAllExpandLandInfo = () => this.store.expandLandInfo
  /**
   * The leading 0 is the answer for an empty table, where `Math.max` alone would give -Infinity.
   * Orders of 2, none and 5 give 5.
   */
  getExpandLandMaxOrder = () => Math.max(0, ...[...this.store.expandLandInfo.values()].map(({ order }) => order ?? 0))
  getExpandLandMaxCfg = () => Math.max(0, ...[...this.store.expandLandInfo.values()].map(({ cfgId }) => cfgId))
  /** Slots opened by sharing. */
  getShareExpandNumber = () => this.store.expandLandInfo.filter(({ type }) => type === 1).length
  resetExpandInfo(): void {
    this.store.expandLandInfo = new Table()
  }

  /**
   * Without `dinoId` and `endTime` the slot is emptied: `(2, true)` leaves slot 2 unlocked with 0
   * for both.
   */
  updateHatchingCentreInfo(index: number, unlock: boolean, dinoId = 0, endTime = 0): void {
    this.store.hatchingCentreInfo.set(index, Object.assign(this.getHatchingCentreInfoById(index) ?? {}, { index, unlock, dinoId, endTime }))
    schedule().addNewHatchBuilding(index)
  }
  getAllHatchingCentreInfo = () => this.store.hatchingCentreInfo
  getHatchingCentreInfoById = (index: number) => this.store.hatchingCentreInfo.get(index)
  getHatchingCentreInfoByDinoId = (id: number) => this.store.hatchingCentreInfo.find(({ dinoId }) => dinoId === id)
  /** -1: all are busy or locked. */
  getHatchingCentreAvailableSlot = () => this.store.hatchingCentreInfo.find(isFree)?.index ?? -1
  /** The first that is still locked, -1 for none. */
  getHatchingCentreUnlockSlot = () => this.store.hatchingCentreInfo.find(({ unlock }) => !unlock)?.index ?? -1
  resetHatchingCentreInfo(): void {
    this.store.hatchingCentreInfo = new Table()
  }

  getBreedingCentreInfo = () => this.store.breedingCentreInfo
  getBreedingCentreInfoBySlot = (index: number) => this.store.breedingCentreInfo.get(index)
  resetBreedingCentreInfo(): void {
    this.store.breedingCentreInfo = new Table()
  }

  addDinoDinnerInfo(id: number, unlock: boolean, endTime: number): void {
    this.store.dinosaurDinnerInfo.set(id, Object.assign(this.getDinoDinnerInfoById(id) ?? {}, { id, unlock, endTime }))
    schedule().addDinosaurPolice(id)
  }
  /**
   * The same method under a second name. It isn't bound, so it must be called on the proxy.
   */
  updateDinoDinnerInfo = this.addDinoDinnerInfo
  getAllDinoDinnerInfo = () => this.store.dinosaurDinnerInfo
  getDinoDinnerInfoById = (id: number) => this.store.dinosaurDinnerInfo.get(id)
  clearDinoDinnerInfo(): void {
    this.store.dinosaurDinnerInfo = new Table()
  }

  updateDinosaurExploreInfo(slotId: number, dinosaurId: number, endTime: number): void {
    this.store.dinosaurExploreInfo.set(
      slotId,
      Object.assign(this.getDinosaurExploreInfoById(slotId) ?? {}, { slotId, dinosaurId, endTime }),
    )
  }
  /** Leaves the slot empty. */
  removeDinosaurExploreInfoById(slotId: number): void {
    // The record stays with dinosaur 0, so a search for the dinosaur no longer finds it. A slot
    // that isn't known isn't created.
    if (this.getDinosaurExploreInfoById(slotId)) this.updateDinosaurExploreInfo(slotId, 0, 0)
  }
  getAllDinosaurExploreInfo = () => this.store.dinosaurExploreInfo
  getDinosaurExploreInfoById = (slotId: number) => this.store.dinosaurExploreInfo.get(slotId)
  /**
   * Ask with a real id only: 0 matches a slot that has been emptied.
   */
  getDinosaurExploreInfoByDinoId = (id: number) => this.store.dinosaurExploreInfo.find(({ dinosaurId }) => dinosaurId === id)
}

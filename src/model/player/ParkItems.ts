import { GameConfigManager } from '../config'
import { schedule } from '../schedule'
import { Table } from '../Table'
import { BuildingState, BuildingType, type BuildingVO, type StoredBuilding } from '../vo'
import { PlayerOffers } from './PlayerOffers'

const atWork = [BuildingState.building, BuildingState.nestBuilding, BuildingState.eggBuilding, BuildingState.hatching]

/** What a new item must have; the rest has defaults. */
export type NewBuilding = Pick<BuildingVO, 'realId' | 'cfgId' | 'state'> & Partial<BuildingVO>

/** Buildings and dinosaurs of the park on screen, and its warehouse. */
export abstract class ParkItems extends PlayerOffers {
  /** An item that isn't in the park yet. */
  createNewBuilding(item: NewBuilding): BuildingVO {
    return {
      oldState: item.state,
      buildLeftTime: 0,
      collectLastTime: 0,
      posX: 0,
      posY: 0,
      direction: 1,
      canAcce: false,
      canWatchVideoLeftTimes: 0,
      canStole: false,
      ...item,
    }
  }

  /** Puts an item into the park and starts its countdown. A stored one that names no old state has it in its column. */
  addBuilding(item: NewBuilding): void {
    const before = item.state === BuildingState.storage ? item.posX : item.state
    const building = this.createNewBuilding({ ...item, oldState: item.oldState || before || 0 })
    this.store.buildings.set(building.realId, building)
    if (atWork.includes(building.state)) schedule().addNewBuildingLeftTime(building.realId)
  }

  /** Changes what is given; the old state is the last one outside the warehouse. Countdowns are the caller's. */
  updateBuilding(realId: number, { oldState, ...changes }: Partial<Omit<BuildingVO, 'realId' | 'cfgId'>>): void {
    const building = this.store.buildings.get(realId)
    if (!building) return
    Object.assign(building, changes)
    if (oldState) building.oldState = oldState
    else if (building.state !== BuildingState.storage) building.oldState = building.state
  }

  removeOneBuilding(realId: number): void {
    this.store.buildings.delete(realId)
  }
  resetBuildingInfo(): void {
    this.store.buildings = new Table()
  }

  getAllBuildings = () => this.store.buildings
  getBuildingByRealId = (realId: number) => this.store.buildings.get(realId)
  buildingOwned = this.getBuildingByRealId
  /** The one with the smallest instance id. */
  getBuildingByModelId = (id: number) => this.store.buildings.find(({ cfgId }) => cfgId === id)
  getBuildingsByModelId = (id: number) => this.store.buildings.filter(({ cfgId }) => cfgId === id)

  /** -1 there is none, 0 it is under construction, 1 it stands. */
  getBuildingExistByModelId(id: number): -1 | 0 | 1 {
    const building = this.getBuildingByModelId(id)
    if (!building) return -1
    return building.state === BuildingState.building ? 0 : 1
  }

  getBuildingsByType(type: BuildingType): BuildingVO[] {
    const { dinosaurInfo, buildingInfo } = GameConfigManager.instance
    return this.store.buildings.filter(({ cfgId }) =>
      type === BuildingType.dinosaur ? dinosaurInfo.has(cfgId) : buildingInfo.get(cfgId)?.buildingType === type,
    )
  }

  /** Only lists it in the warehouse; its state is the caller's. */
  putBuildingToWareHouse(realId: number): void {
    const building = this.store.buildings.get(realId)
    if (!building) return
    const group = this.getStoredBuildingsById(building.cfgId)
    if (group) group.realIds.push(realId)
    else this.store.buildingsStored.push({ buildingId: building.cfgId, realIds: [realId] })
  }

  removeBuildingFromWareHouse(realId: number): void {
    const building = this.store.buildings.get(realId)
    const group = building && this.getStoredBuildingById(building.cfgId, realId)
    if (!group) return
    group.realIds.splice(group.realIds.indexOf(realId), 1)
    if (group.realIds.length === 0) this.removeStoredBuildings(group.buildingId)
  }

  getStoredBuildings = () => this.store.buildingsStored
  createNewStoredBuilding = (buildingId: number): StoredBuilding => ({ buildingId, realIds: [] })
  getStoredBuildingsById = (id: number) => this.store.buildingsStored.find(({ buildingId }) => buildingId === id)
  getStoredBuildingById(id: number, realId: number): StoredBuilding | undefined {
    const group = this.getStoredBuildingsById(id)
    return group?.realIds.includes(realId) ? group : undefined
  }
  removeStoredBuildings(id: number): void {
    this.store.buildingsStored = this.store.buildingsStored.filter(({ buildingId }) => buildingId !== id)
  }
  resetStoredBuildings(): void {
    this.store.buildingsStored = []
  }
}

import { GameConfigManager } from '../config'
import { summaryOf } from '../opponents'
import { isGrowing, type Opponent } from '../rules'
import { serverTime } from '../schedule'
import { type DinosaurInColosseumAdversaryInfo, DinosaurInColosseumStatus, type DinosaurInColosseumVO, type HatchingSlotVO } from '../vo'
import { ParkSlots } from './ParkSlots'

type Fighter = Omit<DinosaurInColosseumVO, 'status'>

/** The player's fighters, and the breeding slots, since parents don't fight. */
export abstract class Fighters extends ParkSlots {
  /** An empty slot frees the parents for the arena. */
  updateBreedingCentreInfo(index: number, unlock: boolean, dinoId = 0, endTime = 0): void {
    const slot = this.getBreedingCentreInfoBySlot(index)
    const before = slot?.dinoId
    this.store.breedingCentreInfo.set(index, Object.assign(slot ?? {}, { index, unlock, dinoId, endTime }))
    if (before && !dinoId) this.updateParents(before)
  }

  /** Works out anew what the two parents of a child are doing. */
  updateParents(child: number): void {
    const { source1, source2 } = GameConfigManager.instance.breedConfig.get(child) ?? {}
    for (const parent of [source1, source2]) {
      const fighter = parent && this.getFightDinosaurInfoById(parent)
      if (fighter) this.updateFightDinosaurInfoStatus(fighter)
    }
  }

  addFightDinosaurInfo(fighter: Fighter): void {
    const added = { ...fighter, status: DinosaurInColosseumStatus.idle }
    this.updateFightDinosaurInfoStatus(added)
    this.store.fightDinosaurInfo.set(fighter.id, added)
  }

  /** Takes over the values of a fighter, whose status stays. */
  updateFightDinosaurInfo(fighter: Fighter): void {
    const known = this.getFightDinosaurInfoById(fighter.id)
    if (known) Object.assign(known, fighter, { status: known.status })
  }

  updateFightDinosaurInfoStatus(fighter: DinosaurInColosseumVO): void {
    fighter.status = this.statusOf(fighter.id)
  }

  private statusOf(id: number): DinosaurInColosseumStatus {
    if (this.getDinosaurExploreInfoByDinoId(id)) return DinosaurInColosseumStatus.exploring
    if (this.fightDinoFormationContain(id)) return DinosaurInColosseumStatus.fighting
    if (isGrowing(this.getBuildingByModelId(id))) return DinosaurInColosseumStatus.upgrading
    return this.isDating(id) ? DinosaurInColosseumStatus.dating : DinosaurInColosseumStatus.idle
  }

  /** The breeding slot that holds a child of this dinosaur, whether or not the date still runs. */
  getDateOfParent(id: number): HatchingSlotVO | undefined {
    return this.store.breedingCentreInfo.find(({ unlock, dinoId }) => {
      const pair = GameConfigManager.instance.breedConfig.get(dinoId)
      return unlock && (pair?.source1 === id || pair?.source2 === id)
    })
  }

  /** Whether a date is to bring this dinosaur, or has brought it and it still waits in its slot. */
  isExpected(child: number): boolean {
    return this.store.breedingCentreInfo.find(({ dinoId }) => dinoId === child) !== undefined
  }

  isDating(id: number): boolean {
    const date = this.getDateOfParent(id)
    return date !== undefined && date.endTime > serverTime()
  }

  setFightDinosaurStatus(id: number, status: DinosaurInColosseumStatus): void {
    const fighter = this.getFightDinosaurInfoById(id)
    if (fighter) fighter.status = status
  }
  getFightDinosaurInfoById = (id: number) => this.store.fightDinosaurInfo.get(id)
  getAllFightDinosaurInfo = () => this.store.fightDinosaurInfo

  getFightDinoFormation = () => this.store.fightDinosaurFormation
  fightDinoFormationContain = (id: number) => this.store.fightDinosaurFormation.includes(id)
  updateFightDinoFormation(models: readonly number[]): void {
    this.store.fightDinosaurFormation = [...models]
  }
  setFightDinoFormation(...models: [number, number, number, number]): void {
    this.updateFightDinoFormation(models)
  }

  /** Always the same record; whoever changes it changes what all see. */
  getOwnFightInfo(): DinosaurInColosseumAdversaryInfo {
    this.store.ownFightInfo ??= { formation: [] }
    return this.store.ownFightInfo
  }
  getAdversaryFightInfo(): DinosaurInColosseumAdversaryInfo {
    this.store.adversaryFightInfo ??= { formation: [] }
    return this.store.adversaryFightInfo
  }

  /** Opponents come with full health. */
  updateAdversaryFightInfo(opponent?: Opponent): void {
    Object.assign(this.getAdversaryFightInfo(), opponent && summaryOf(opponent))
  }
}

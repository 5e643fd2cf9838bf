import { Facade } from '../../core/facade'
import { ProxyName } from '../../core/ProxyName'
import { BuildingState, type Earner, income, incomeStage, isDinosaurModel } from '../rules'
import { startTime } from '../schedule'
import { Table } from '../Table'
import { UnionManager } from '../UnionManager'
import { DinosaurInColosseumStatus, UnionBuffType } from '../vo'
import { Duty } from './Duty'

/** What an item has earned since its last collection. It is made anew whenever that time or the item's state changes. */
export interface CollectedCoinAndExpVO {
  /** The instance. */
  readonly id: number
  readonly cfgId: number
  readonly lastCollectedTime: number
  readonly status: BuildingState
  coins: number
  exp: number
}

const pausesIncome = (step: number) => (step >= 1 && step <= 25) || (step >= 101 && step <= 106)

/** Works out the coins and the experience that wait in the own park. */
export class Incomes extends Duty {
  readonly all = new Table<CollectedCoinAndExpVO>()

  /** False for an item that is unknown or in the warehouse, earns nothing or is counted already. */
  start(id: number): boolean {
    const building = this.player.getBuildingByRealId(id)
    if (!building || building.state === BuildingState.storage || this.all.has(id)) return false
    const { cfgId, collectLastTime: lastCollectedTime, state: status } = building
    if (!isDinosaurModel(cfgId) && !((this.config.getBuildingInfoById(cfgId)?.incomeCoin ?? 0) > 0)) return false
    const record = { id, cfgId, lastCollectedTime, status, coins: 0, exp: 0 }
    this.all.set(id, record)
    if (!this.isPaused) this.count(record)
    return true
  }

  /** Everything has been collected at once, also from shelters whose stage awaits its tick. Whoever is on a trip keeps his coins. */
  restartAll(at = startTime()): void {
    this.player.getAllBuildings().forEach(({ cfgId }, id) => {
      if (this.isTravelling(cfgId)) return
      this.player.updateBuilding(id, { collectLastTime: at })
      if (this.all.delete(id)) this.start(id)
    })
  }

  private isTravelling(model: number): boolean {
    return this.player.getFightDinosaurInfoById(model)?.status === DinosaurInColosseumStatus.exploring
  }

  earned(model: number, elapsed: number, state: BuildingState): [coins: number, exp: number] {
    const earner = this.earner(model, state)
    if (!earner) return [0, 0]
    const { coins, xp } = income(earner, elapsed, UnionManager.instance.getValueByType(UnionBuffType.DINO_COIN_COLLECT))
    return [coins, xp]
  }

  private earner(model: number, state: BuildingState): Earner | undefined {
    if (state === BuildingState.building) return
    if (!isDinosaurModel(model)) {
      const building = this.config.getBuildingInfoById(model)
      return building && { coins: building.incomeCoin, xp: building.incomeXp, cycle: 1000 * building.incomeOfUnit }
    }
    const dinosaur = this.config.getDinosaurInfoById(model)
    const stage = incomeStage(state)
    if (!dinosaur || !stage || this.isTravelling(model)) return
    return {
      coins: [dinosaur.incomeCoin_1, dinosaur.incomeCoin_2, dinosaur.incomeCoin_3][stage - 1],
      xp: [dinosaur.incomeXp_1, dinosaur.incomeXp_2, dinosaur.incomeXp_3][stage - 1],
      cycle: 1000 * dinosaur.incomeOfUnit,
      factor: state === BuildingState.hatchDone ? dinosaur.babyMultiplier : 1,
    }
  }

  /** In the tutorial a tip of coins would take the tap that a step asks for. While the park is still loading, the saved step counts. */
  get isPaused(): boolean {
    const guide = Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)
    return guide !== undefined && pausesIncome(guide.step?.step ?? this.store.guideStep)
  }

  tick(): void {
    if (this.isPaused) return
    this.all.forEach((record) => void this.count(record))
  }

  private count(record: CollectedCoinAndExpVO): void {
    ;[record.coins, record.exp] = this.earned(record.cfgId, this.now - record.lastCollectedTime, record.status)
  }

  override reset(): void {
    this.all.clear()
  }
}

import { getRandomValue } from '../core/numbers'
import { GameConfigManager } from './config'
import { PlayerManager } from './PlayerManager'
import { isDinosaurModel } from './rules'

/** Picks the dinosaurs whose next coins come with a bonus. */
export class CoinCollectionManager {
  private static only?: CoinCollectionManager
  static get instance(): CoinCollectionManager {
    CoinCollectionManager.only ??= new CoinCollectionManager()
    return CoinCollectionManager.only
  }

  /** By model. */
  private readonly picked = new Set<number>()

  /** Picks anew among those that stand in the park: the more there are, the more are picked. */
  getDinosaur(): void {
    const { buildings, buildingsStored } = PlayerManager.instance
    const models = new Set(buildings.filter(({ cfgId }) => isDinosaurModel(cfgId)).map(({ cfgId }) => cfgId))
    for (const { buildingId } of buildingsStored) models.delete(buildingId)
    const rows = GameConfigManager.instance.coinThrowConfig.filter(({ min, max }) => min <= models.size && models.size <= max)
    const picks = Math.min(rows.at(-1)?.value ?? 0, models.size)
    const choice = [...models]
    this.picked.clear()
    while (this.picked.size < picks) this.picked.add(choice.splice(getRandomValue(0, choice.length - 1), 1)[0])
  }

  isPopSuperAward(cfgId: number): boolean {
    return this.picked.has(cfgId)
  }

  reciveSuperAward(cfgId: number): void {
    this.picked.delete(cfgId)
  }
}

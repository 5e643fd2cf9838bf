/*
 * Turns the player's stored buildings into cards, one for each model, and brings a tapped one back
 * to the map. Two answers feed the window: the map of all buildings, which is just kept, and the
 * groups, which fill the shelf. A tap sends the instance id to the mediator, which looks the
 * building up again and asks the map to place it.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { type BuildingConfigVO, type DinoBuildingConfigVO, GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, BuildingType, incomeStage, isDinosaurModel } from '../../model/rules'
import type { BuildingVO, StoredBuilding } from '../../model/vo'
import { GetWinDataType } from '../../model/vo'
import type { UI_WarehouseWin } from '../../ui'
import { type Card, incomeOf } from './Card'
import { ShelfMediator, ShelfScript } from './ShelfScript'
import { ShopWindowEvent } from './ShopWindowEvent'

/** It earns again what it earned before it was stored. */
function storedDinosaur(model: DinoBuildingConfigVO, before = BuildingState.built): Partial<Card> {
  // The fields are numbered from 1, so a state whose stage is 0 reads incomeCoin_1 and incomeXp_1.
  const stage = Math.max(1, incomeStage(before)) as 1 | 2 | 3
  return {
    dinosaur: model,
    income: {
      coins: model[`incomeCoin_${stage}`],
      xp: model[`incomeXp_${stage}`],
      cycle: model.incomeOfUnit,
      factor: before === BuildingState.hatchDone ? model.babyMultiplier : 1,
    },
  }
}

/**
 * A count appears from two copies on; a single one leaves it undefined.
 */
function storedBuilding(model: BuildingConfigVO, count: number): Partial<Card> {
  const isDecoration = model.buildingType === BuildingType.decoration
  return {
    building: model,
    drop: 50,
    count: count > 1 ? count : undefined,
    foot: [isDecoration ? 'second' : 'first', 10],
    income: isDecoration ? undefined : incomeOf(model),
  }
}

/** What the player has put away, a card for each model. A tap takes the copy that went in first back to the map. */
export class WarehouseWinScript extends ShelfScript<UI_WarehouseWin, StoredBuilding> {
  readonly windowName = 'WareHouseWindow'
  protected readonly kind = GetWinDataType.WareHouse
  /** All that the player has, by instance. */
  buildings?: ReadonlyMap<number, BuildingVO>

  /**
   * The buildings are asked for before the groups, because cardOf reads them while it draws and
   * their arrival redraws nothing. Without them a dinosaur is shown with the income of the built
   * state.
   */
  protected override askForData(): void {
    this.raise(ViewEvent.GET_ALL_BUILDING_DATA)
    super.askForData()
  }

  initWithData(groups: readonly StoredBuilding[]): void {
    this.fill(groups)
  }

  protected cardOf({ buildingId, realIds }: StoredBuilding): Card | undefined {
    const model = GameConfigManager.instance.getBuildingById(buildingId)
    // A model that the configuration doesn't know gives no card.
    if (!model) return undefined
    const [first] = realIds
    const look = isDinosaurModel(buildingId)
      ? storedDinosaur(model as DinoBuildingConfigVO, this.buildings?.get(first)?.oldState)
      : storedBuilding(model as BuildingConfigVO, realIds.length)
    // The id is fixed when the card is made: with realIds of [5, 6] the tap takes out 5.
    return { name: model.name, tap: () => this.goToMap(ShopWindowEvent.ReturnBuildingToMap, first), ...look }
  }
}

export class WareHouseWindowMediator extends ShelfMediator<WarehouseWinScript> {
  override onRegister(): void {
    super.onRegister()
    this.relay(ViewEvent.GET_ALL_BUILDING_DATA, NoteName.GET_ALL_BUIDING_DATA)
    this.hear(ShopWindowEvent.ReturnBuildingToMap, this.takeOut)
  }

  protected override answers(): Answers {
    return {
      ...super.answers(),
      [NoteName.GET_ALL_BUILDING_DATA_OK]: (buildings) => {
        this.view.buildings = buildings
      },
    }
  }

  /** The windows close in any case: with nothing to place, the panels have to come back. */
  private takeOut(realId: number): void {
    // Looked up at the time of the tap, since the copy may have gone after its card was drawn.
    const item = PlayerManager.instance.buildings.get(realId)
    if (item) this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [item.cfgId, NewBuildingFrom.WAREHOUSE, realId, item.oldState])
    else this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  }
}

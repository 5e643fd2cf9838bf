/*
 * Gathers the shop windows in one table that pairs each view type with the script that runs it,
 * the mediator that connects it to the rest of the game, and a common way to start it. The shared
 * init passes on whether the window lies on a second layer and which tab to show; a script whose
 * own init takes fewer parameters still fits.
 */
import { ViewType } from '../../core/ViewType'
import { type WindowRows, windowRow } from '../windows/factory'
import { BuildingWindowMediator, BuildingWinScript } from './buildingShop'
import { CoinShopWindowMediator, CoinShopWindowScript } from './coinShop'
import { DecorationWinScript } from './decorationShop'
import { DinoShopWindowMediator, DinoShopWindowScript } from './dinosaurHub'
import { NormalDinoWinMediator, NormalDinoWinScript, SpecialDinoWinMediator, SpecialDinoWinScript } from './dinosaurShops'
import { GoodsWindowMediator } from './GoodsWinScript'
import { BreederWindowMediator, BreederWinScript } from './keeperShop'
import { ShopWindowMediator, ShopWindowScript } from './shopHub'
import { UnusualWinMediator, UnusualWinScript } from './unusual'
import { WareHouseWindowMediator, WarehouseWinScript } from './warehouse'

/** Each takes as much of this as it needs. */
const init = (script: { init(secondLayer: boolean, tab?: number): void }, secondLayer: boolean, tab?: number) =>
  script.init(secondLayer, tab)

/**
 * A new shop needs a row here with both its classes. The decoration shop has no mediator of its
 * own and uses the general one for goods. The satisfies at the end checks the rows against
 * WindowRows while the table keeps its exact keys and types.
 */
export const shopWindows = {
  [ViewType.shop]: windowRow({ script: ShopWindowScript, mediator: ShopWindowMediator, init }),
  [ViewType.keeperShop]: windowRow({ script: BreederWinScript, mediator: BreederWindowMediator, init }),
  [ViewType.buildingShop]: windowRow({ script: BuildingWinScript, mediator: BuildingWindowMediator, init }),
  [ViewType.decorationShop]: windowRow({ script: DecorationWinScript, mediator: GoodsWindowMediator, init }),
  [ViewType.warehouse]: windowRow({ script: WarehouseWinScript, mediator: WareHouseWindowMediator, init }),
  [ViewType.dinosaurShop]: windowRow({ script: DinoShopWindowScript, mediator: DinoShopWindowMediator, init }),
  [ViewType.normalDinoShop]: windowRow({ script: NormalDinoWinScript, mediator: NormalDinoWinMediator, init }),
  [ViewType.specialDinosaurShop]: windowRow({ script: SpecialDinoWinScript, mediator: SpecialDinoWinMediator, init }),
  [ViewType.unusualDino]: windowRow({ script: UnusualWinScript, mediator: UnusualWinMediator, init }),
  [ViewType.coinShop]: windowRow({ script: CoinShopWindowScript, mediator: CoinShopWindowMediator, init }),
} satisfies WindowRows

import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { AlertErrorType, windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { MapPoint } from '../../../map/MapPoint'
import { CheckCode } from '../../../model/CheckProxy'
import { GameConfigManager, type GoodsVO } from '../../../model/config'
import { goodsPrice } from '../../../model/cuts'
import { NewBuildingFrom, type PlacingRequest } from '../../../model/NewBuildingFrom'
import { GoodsCostType } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import { BuildingType, type BuildingVO, QuitEditingModeScene } from '../../../model/vo'
import { currencyIcon } from '../../shop/CardPainter'
import { MapOperationEvent } from '../events'
import { ButtonOperationEvent, SceneState } from '../modes'
import { Concern } from './Concern'

/** Ms until a button is back: by then the map has the next item ready. */
const pause = { bought: 120, takenOut: 150, sold: 100 }

const isDecoration = ({ cfgId }: BuildingVO) => GameConfigManager.instance.getBuildingType(cfgId) === BuildingType.decoration

const canPlaceAnother = ({ cfgId }: BuildingVO, from: NewBuildingFrom) =>
  Facade.instance.retrieveProxy(ProxyName.CHECK_PROXY).checkConditionForBuyBuilding(cfgId, from) === CheckCode.ok

/** Contribution isn't part of that check: the shop asks for it, but only for the first. */
function hasContribution({ cfgId }: BuildingVO): boolean {
  const goods = GameConfigManager.instance.getOneGoodsByModelId(cfgId)
  return goods?.costType !== GoodsCostType.uniondonate || goodsPrice(goods) <= UnionManager.instance.donate
}

/** The editing mode: how placing begins, whether it goes on after the server's answer, and when its buttons come back. */
export class Placing extends Concern {
  override answers(): Answers {
    return {
      [NoteName.PLACE_BUILDING_ON_MAP_OK]: this.placeNewBuilding,
      [NoteName.SET_EDITTING_STATUS_AFTER_BUY_BUILDING_OK]: this.setEditIsQuitAfterBuy,
      [NoteName.SET_EDITING_STATUS_AFTER_TAKE_OUT_BUILDING]: this.setEditStatusAfterRebuild,
      [NoteName.EDITING_MODE_IS_QUIT]: ([quit, why]) => {
        if (quit) this.raise(ButtonOperationEvent.QuitEditingMode, why)
      },
      // The month card's statue isn't taken away under the player's finger.
      [NoteName.DELETE_CONSTRUCT]: () =>
        this.send(NoteName.DELETE_CONSTRUCT_CHECK_BACK, this.view.getCurFSMStatus() !== SceneState.EditingMode),

      [NoteName.EDIT_CONFIRM_ENABLED]: (fits) => this.view.setEditConfirmBtnEnabled(fits),
      [NoteName.WAREHOUSE_SET_SELL_BTN_ENABLED]: (enabled) => clock.once(pause.sold, this, this.enableSelling, enabled),
      [NoteName.GET_STORAGE_BUTTON_ENABLED_OK]: (enabled) => this.view.setStorageBtnEnabled(enabled),

      [NoteName.BUY_BUILDING_FAIL]: this.offerConfirm,
      [NoteName.FINISH_DATE_FAIL]: this.offerConfirm,
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_DINOSAUR_FAIL]: this.offerConfirm,
      [NoteName.WAREHOUSE_TAKE_OUT_FAIL]: this.offerConfirm,
      [NoteName.SELL_BUILDING_FAIL]: this.offerSellingAndStoring,
      [NoteName.WAREHOUSE_PUT_IN_FAIL]: this.offerSellingAndStoring,
      // Without an answer he has been told already.
      [NoteName.EDIT_BUILDING_FAIL]: (refused) => refused && windows.showNetErrorTips(AlertErrorType.net_error),
    }
  }

  override listen(): void {
    this.hear(ButtonOperationEvent.EditingBuiling, () => this.showCost())
  }

  private placeNewBuilding([model, from]: PlacingRequest): void {
    const isSold = from === NewBuildingFrom.SHOP || from === NewBuildingFrom.UNUSUAL
    this.showCost(isSold ? GameConfigManager.instance.getOneGoodsByModelId(model) : undefined)
    if (from === NewBuildingFrom.WAREHOUSE) this.raise(MapOperationEvent.PLACE_RETURN_BUILDING, this.player.getBuildingByModelId(model))
    else this.raise(MapOperationEvent.PLACE_NEW_BUILDING, model)
  }

  /** Not every way to a purchase leads past its card in a shop, and that has the price before any cuts. */
  private showCost(goods?: GoodsVO): void {
    const { m_cost: tag } = this.view.ui.m_editPanel_bottom
    const price = goods ? goodsPrice(goods) : 0
    tag.visible = price > 0
    tag.m_price.text = price
    if (goods) tag.m_icon.url = currencyIcon(goods.costType)
  }

  /** Decorations are bought one after another, for as long as the player likes and the check allows. */
  private setEditIsQuitAfterBuy(realId: number): void {
    clock.once(pause.bought, this, this.offerConfirm)
    const bought = this.player.getBuildingByRealId(realId)
    if (!bought) return
    this.view.replaceModelBuildingToReal(bought)
    const goesOn = hasContribution(bought) && this.mayGoOn(bought, NewBuildingFrom.SHOP)
    this.send(NoteName.EDITING_MODE_IS_QUIT, [!goesOn, QuitEditingModeScene.buyBuilding])
    if (isDecoration(bought) && !goesOn) this.send(NoteName.CANCEL_REPEAT_BUY_BUILDING)
  }

  /** A stored decoration is followed by the next of its kind, beside it. */
  private setEditStatusAfterRebuild(realId: number): void {
    clock.once(pause.takenOut, this, this.offerConfirm)
    const placed = this.player.getBuildingByRealId(realId)
    if (!placed) return
    this.view.replaceBuilidngInfoAfterTakeout(placed)
    const { WAREHOUSE } = NewBuildingFrom
    const stored = this.mayGoOn(placed, WAREHOUSE) && this.player.getStoredBuildingsById(placed.cfgId)
    const next = stored && this.player.getBuildingByRealId(stored.realIds[0])
    const cell = new MapPoint(placed.posX, placed.posY)
    if (next) this.send(NoteName.WAREHOUSE_TAKE_OUT_OK_TV, [next.cfgId, WAREHOUSE, next.realId, next.oldState, cell])
    else this.send(NoteName.WAREHOUSE_TAKE_OUT_FINISH_TV)
    this.send(NoteName.EDITING_MODE_IS_QUIT, [!next, QuitEditingModeScene.takeOut])
  }

  private mayGoOn(placed: BuildingVO, from: NewBuildingFrom): boolean {
    return isDecoration(placed) && !this.view.editButtons.isLast && canPlaceAnother(placed, from)
  }

  /** Frees the cancel button, too. */
  private offerConfirm(): void {
    this.view.placingAnswered()
  }

  private enableSelling(enabled: boolean): void {
    this.view.setSellBtnEnabled(enabled)
  }

  /** Storing still needs a warehouse. */
  private offerSellingAndStoring(): void {
    this.enableSelling(true)
    this.send(NoteName.GET_STORAGE_BUTTON_ENABLED)
  }
}

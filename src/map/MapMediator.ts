/*
 * Connects the notifications and the map view's events with the parts that own items, selection,
 * editing, placing, forests and figures. The parts share one Buildings and refer to one another,
 * so they are built in order of dependence. When the view reports that it is ready to load, the
 * land, the items and the figures are put in place, and other proxies receive functions that look
 * at this park. Removal takes those hooks back and empties the shared grid, which outlives the
 * mediator.
 */
import type { Answers } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { ViewMediator } from '../core/ViewMediator'
import { GameConfigManager } from '../model/config'
import { PlayerManager } from '../model/PlayerManager'
import { type BuildingVO, type Choice, DailyTaskOperateType } from '../model/vo'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { Buildings } from './control/Buildings'
import { Editing } from './control/Editing'
import { Figures } from './control/Figures'
import { Forests } from './control/Forests'
import { loadBuildings, loadStaticBuilding } from './control/loading'
import { findSpot, Placing } from './control/Placing'
import { Selection } from './control/Selection'
import { MapEvent } from './MapEvent'
import { MapGridManager } from './MapGridManager'
import type { MapScript } from './MapScript'
import type { Found } from './tiles/messages'
import { TileBuildingTipType } from './tips/TileBuildingTipType'
import { TipsManager } from './tips/TipsManager'

/** The controller of the park map, the player's own or a friend's. It hands each notification to the part that it concerns. */
export class MapMediator extends ViewMediator<MapScript> {
  /**
   * Field initialisers run from top to bottom once the base constructor has returned. The view is
   * therefore set by then, and a part must stand below those that it receives.
   */
  private readonly buildings = new Buildings(this.view)
  private readonly figures = new Figures()
  private readonly selection = new Selection(this.view, this.buildings)
  private readonly forests = new Forests(this.view, this.selection)
  private readonly editing = new Editing(this.view, this.buildings, this.selection, this.figures)
  private readonly placing = new Placing(this.view, this.buildings, this.selection, this.editing)
  /**
   * Settled once for the life of the mediator. Going to another park needs a new one.
   */
  private readonly isMyLand = OwnerInfoManager.instance.userId === PlayerManager.instance.userId

  constructor(view: MapScript) {
    super(MediatorName.MapMediator, view)
    this.hear(MapEvent.LOAD_ALL_ITEMS, this.loadAllItems)
    this.hear(MapEvent.ON_TAP, this.onTap)
  }

  protected override answers(): Answers {
    const { placing, editing, forests, figures } = this
    // Bound because the method is handed over as a bare reference and belongs to placing, not to
    // this mediator. The ways of getting a building that share it end in the same step.
    const bought = placing.updateBuildingRealId.bind(placing)
    const notBought = () => placing.liftAgain()
    return {
      [NoteName.MAP_SELECT_BUILDING]: this.selectBuilding,
      // Wrapped so that nothing the notification carries can be taken for a choice: without one,
      // the selection is cleared.
      [NoteName.MAP_SELECT_CLEAR]: () => this.selectBuilding(),
      [NoteName.MAP_BUILDING_TAP_BUT_NOT_SELECT]: this.spendTap,
      // Makes the view swallow the next tap, so that a tap on a tip doesn't also count as a tap on
      // the map.
      [NoteName.MAP_TIP_SELECT]: () => this.view.setTouchIcon(),

      [NoteName.PLACE_BUILDING_ON_MAP_OK]: (request) => placing.addNewBuilding(request),
      // Goes to editing, although it belongs to a purchase: the position of the new building is
      // applied as an edit.
      [NoteName.SAVE_BUY_BUILDING]: () => editing.applyEdit(),
      [NoteName.BUY_BUILDING_OK]: bought,
      [NoteName.GET_MONTH_CARD_BUILDING_OK]: bought,
      [NoteName.GET_TIME_LIMIT_ACTIVITY_BUILDING_OK]: bought,
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_DINOSAUR_OK]: bought,
      [NoteName.FINISH_DATE_OK]: (body) => placing.finishDate(body),
      [NoteName.BUY_BUILDING_FAIL]: notBought,
      [NoteName.FINISH_DATE_FAIL]: notBought,
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_DINOSAUR_FAIL]: notBought,
      [NoteName.CANCEL_BUY_BUILDING]: () => placing.cancelNewBuilding(),
      [NoteName.CANCEL_REPEAT_BUY_BUILDING]: () => placing.cancelRepeatNewBuilding(),

      // The item is held while the answer is awaited. A failure releases it, and a success either
      // continues with the next one or finishes.
      [NoteName.SAVE_REBUILD_BUILDING]: () => placing.holdStill(true),
      [NoteName.WAREHOUSE_TAKE_OUT_FAIL]: () => placing.holdStill(false),
      [NoteName.WAREHOUSE_TAKE_OUT_OK_TV]: (next) => placing.continueRebuilding(next),
      [NoteName.WAREHOUSE_TAKE_OUT_FINISH_TV]: () => placing.finishRebuilding(),
      [NoteName.CANCEL_REBUILD_BUILDING]: () => placing.cancelNewBuilding(),

      [NoteName.START_EDITING_BUILDING]: this.startEditBuilding,
      // Moving and turning go into the same history.
      [NoteName.MAP_MOVE_BUILDING]: (place) => editing.updateMapHistory(place),
      [NoteName.MAP_ROTATE_BUILDING]: (place) => editing.updateMapHistory(place),
      [NoteName.SAVE_EDITING_BUILDING]: (quit) => editing.saveEditing(quit),
      [NoteName.SAVE_EDITING_BUILDING_AFTER_SELL_STORAGE]: (quit) => editing.saveEditing(quit),
      [NoteName.CANCEL_EDITING_BUILDING]: () => editing.cancelEdit(),
      // The default covers a notification without a body, for which there is nothing to put back.
      [NoteName.EDIT_BUILDING_FAIL]: (refused = []) => editing.putBack(refused),
      [NoteName.DELETE_ONE_BUILDING_ON_MAP]: this.removeBuilding,

      [NoteName.MAP_TRY_SELECT_EXPAND_LAND]: (choice) => forests.selectForest(choice),
      [NoteName.FINISH_EXPAND_LAND_OK_TV]: (slot) => forests.removeForest(slot),
      [NoteName.SEND_EXPAND_LAND_MESSAGE_TO_MAP]: () => forests.toRandomForest(),

      [NoteName.STRAY_DINOSAUR_CREATE_TV]: () => figures.addHelpDino(),
      [NoteName.STRAY_DINOSAUR_HELP_TV]: (award) => figures.removeHelpDino(award),
      [NoteName.ACTIVITY_NIAN_CREATE_TV]: () => figures.addYearMonster(),
      [NoteName.ACTIVITY_NIAN_CLICK_TV]: (award) => figures.removeYearMonster(award),
      // Type 1 brings the dog; any other value takes it away.
      [NoteName.DINOSAUR_POLICE_CREATE]: ({ id, type }) => (type === 1 ? figures.addDog(id) : figures.removeDog(id)),

      [NoteName.MAP_FOCUS_ON]: ([x, y]) => this.view.glideTo(x, y),
      [NoteName.MAP_GO_TO_BUILDING_OK]: this.focusOnCenter,
    }
  }

  /**
   * The proxies and the grid live longer than the park, so whatever this mediator left in them has
   * to go. This must happen before the next park fills the grid, or the reset would wipe out its
   * map and its cells.
   */
  override onRemove(): void {
    super.onRemove()
    this.selection.dispose()
    this.placing.dispose()
    // The function searches the grid for this park, so it must not answer once the park is left.
    this.facade.retrieveProxy(ProxyName.CHECK_PROXY).hasRoom = undefined
    // Drops an edit that was still open, which would otherwise turn up in the next park.
    this.facade.retrieveProxy(ProxyName.EDITING_BUILDING_PROXY).resetBuildings()
    MapGridManager.instance.reset()
  }

  private loadAllItems(): void {
    this.forests.loadForests(this.isMyLand)
    loadStaticBuilding(this.isMyLand)
    loadBuildings(this.buildings, this.isMyLand)
    this.figures.loadAvatars()
    // Searches anew at each call, so the answer follows what stands on the grid at that moment and
    // not what stood there after loading.
    this.facade.retrieveProxy(ProxyName.CHECK_PROXY).hasRoom = (size) => findSpot(size) !== undefined
    // Hands over a way to count, not a number, so the count is current whenever it is asked for.
    this.facade
      .retrieveProxy(ProxyName.SCHEDULE_PROXY)
      .countCollectTipsWith(() => TipsManager.instance.getTipNumByType(TileBuildingTipType.Collect))
  }

  private onTap(): void {
    // While a new building is being placed, a tap on the map must not end its selection.
    if (!this.placing.isAddNew) this.selection.onTap()
  }

  private spendTap(): void {
    // Only leaves a mark: the selection reads it at a later tap on the map, which then doesn't end
    // the selection.
    this.selection.buildingTapButNotSelect = true
  }

  /** What is being placed stays selected, here as in the home scene. */
  private selectBuilding(choice?: Choice): void {
    // A choice is a bare id or a list that begins with one: 7 and [7, true] both give 7. No
    // choice, or an id without an item, gives undefined, which clears the selection.
    if (!this.placing.isAddNew) this.selection.selectBuilding(this.buildings.get([choice].flat()[0]))
  }

  private startEditBuilding({ realId }: BuildingVO): void {
    const item = this.buildings.get(realId)
    // The building may have no item on the map, and then there is nothing to edit.
    if (item) this.editing.startEditBuilding(item)
  }

  private removeBuilding(realId: number): void {
    const item = this.buildings.get(realId)
    if (item) this.editing.removeBuilding(item)
  }

  /**
   * The position is the corner with the largest x and y, so half a side is taken off to reach the
   * middle. The model's size counts cells: 9 gives a side of 3 and a shift of 1.5. An unknown item
   * counts as one cell and shifts by 0.5, while a search for land uses a fixed side of 4 and
   * shifts by 2.
   */
  private focusOnCenter([realId, x, y, operation]: Found): void {
    const model = GameConfigManager.instance.getBuildingById(this.buildings.get(realId)?.vo.cfgId ?? 0)
    const side = operation === DailyTaskOperateType.findExpandLand ? 4 : Math.sqrt(model?.size ?? 1)
    this.view.glideTo(x - side / 2, y - side / 2)
  }
}

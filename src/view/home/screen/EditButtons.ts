import { type EventName, tellDropped } from '../../../engine'
import type { Button, Transition } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { isSellable, isStorable } from '../../../model/rules'
import type { BuildingVO } from '../../../model/vo'
import { QuitEditingModeScene } from '../../../model/vo'
import { ButtonCallbackEvent, HomeSceneOperationEvent, MapOperationEvent } from '../events'
import type { HomeSceneScript } from '../HomeSceneScript'
import { ButtonActEvent, ButtonOperationEvent, EditingType, SceneState } from '../modes'

/** What confirming and cancelling ask for, by the purpose of the edit. */
const answers: Partial<Record<EditingType, { confirm: EventName<[]>; cancel: EventName<[]> }>> = {
  [EditingType.JustEditing]: { confirm: ButtonCallbackEvent.SaveEditing, cancel: ButtonCallbackEvent.CancelEditing },
  [EditingType.BuyingBuiding]: { confirm: ButtonCallbackEvent.BuyBuilding, cancel: ButtonCallbackEvent.CancelBuyBuilding },
  [EditingType.RebuildBuilding]: { confirm: ButtonCallbackEvent.SaveRebuildBuilding, cancel: ButtonCallbackEvent.CancelRebuildBuilding },
}

/**
 * Paths are laid, and taken away, as fast as one taps: after the first piece nothing has to be seen. Of anything else each piece is a
 * decision of its own.
 */
const isPath = (model = 0) => GameConfigManager.instance.getBuildingInfoById(model)?.walkable === true

/** The sell or the store button, which is in view only for what it can be used on. */
class Tool {
  private isIn = true

  constructor(
    private readonly button: Button,
    private readonly moveIn: Transition,
    private readonly moveOut: Transition,
  ) {}

  offer(isIn: boolean, slides: boolean): void {
    if (slides && isIn === this.isIn) return
    this.isIn = isIn
    this.moveIn.stop()
    this.moveOut.stop()
    const { button } = this
    button.touchable = isIn && !slides
    if (!slides) button.x = isIn ? 75 : 280
    else if (isIn) this.moveIn.play(() => (button.touchable = true))
    else this.moveOut.play()
  }
}

/** An edit from its start to its end, with its buttons: confirm and cancel, sell and store. */
export class EditButtons {
  private purpose = EditingType.Original
  /** The server has been asked for the item. Until that has ended, however long it takes, nobody knows whether it is paid for. */
  private awaitsReply = false
  /** Cancelled meanwhile: it goes unless it is paid for, and nothing follows it. */
  isLast = false
  private readonly sellTool: Tool
  private readonly storeTool: Tool

  constructor(private readonly home: HomeSceneScript) {
    const { tools } = this
    this.sellTool = new Tool(tools.m_sellBtn, tools.m_sell_in, tools.m_sell_out)
    this.storeTool = new Tool(tools.m_recycleBtn, tools.m_storge_in, tools.m_storge_out)
    home.owner.on(MapOperationEvent.PLACE_NEW_BUILDING, this, this.buyNewBuilding)
    home.owner.on(MapOperationEvent.PLACE_RETURN_BUILDING, this, this.rebuildBuilding)
    home.owner.on(ButtonActEvent.RefreshEditing, this, this.switchSelectedBuildingOnEdting)
  }

  /** The item is bought or comes from the warehouse. */
  get isPlacing(): boolean {
    return this.purpose === EditingType.BuyingBuiding || this.purpose === EditingType.RebuildBuilding
  }

  editSelected(): void {
    if (this.handToMap()) this.home.owner.raise(ButtonOperationEvent.EditingBuiling)
  }

  /** The editing mode has been left. */
  end(): void {
    this.purpose = EditingType.Original
    this.awaitsReply = this.isLast = false
    this.confirmButton.node.isFinal = false
  }

  confirm(): void {
    const event = answers[this.purpose]?.confirm
    this.awaitsReply = this.isPlacing
    this.setConfirmShown(false)
    if (event) this.home.owner.raise(event)
  }

  cancel(): void {
    this.isLast = this.awaitsReply
    if (this.isLast) {
      tellDropped('the edit ends once the server has answered')
      return
    }
    const { owner, selection } = this.home
    const event = answers[this.purpose]?.cancel
    if (event) owner.raise(event)
    selection.set()
    owner.raise(ButtonOperationEvent.QuitEditingMode, QuitEditingModeScene.cancelEditing)
  }

  /** Sells or stores the edited building. The button is off until the mediator knows what has come of it. */
  giveUp(button: Button, event: EventName<[item: number]>): void {
    const { building } = this.home.selection
    if (!building || this.purpose !== EditingType.JustEditing) return
    button.enabled = false
    this.home.owner.raise(event, building.realId)
  }

  /** A further piece may follow at once. */
  bought({ cfgId, realId }: BuildingVO): void {
    if (isPath(cfgId)) this.goOn()
    else this.confirmButton.subject = realId
  }

  /** The next piece costs next to nothing, so it needn't be seen first. */
  goOn(): void {
    this.confirmButton.node.isFinal = false
  }

  placingAnswered(): void {
    this.awaitsReply = false
    if (this.isLast) this.cancel()
    else this.setConfirmShown(true)
  }

  /** Never while a reply is awaited. Its place stays taken then: a second tap would ask for the item twice, or reach the map. */
  setConfirmShown(isShown: boolean): void {
    const { confirmButton, awaitsReply } = this
    confirmButton.visible = isShown || awaitsReply
    confirmButton.enabled = !awaitsReply
    confirmButton.alpha = awaitsReply ? 0 : 1
  }

  /** At the start of an edit the tools stand in their places at once; for another building within the edit they slide. */
  updateEditingButtons(isFresh: boolean): void {
    const { tools, home } = this
    tools.m_sellBtn.enabled = true
    home.owner.raise(HomeSceneOperationEvent.GetStorageButtonAvailable)
    const config = GameConfigManager.instance
    const building = this.isPlacing ? undefined : home.selection.building
    const kind = building && config.getBuildingById(building.cfgId)?.buildingType
    const sells = building !== undefined && kind !== undefined && isSellable(kind)
    const stores = building !== undefined && kind !== undefined && isStorable(kind, building.state)
    this.sellTool.offer(sells, !isFresh)
    this.storeTool.offer(stores, !isFresh)
    const goesOn = isPath(building?.cfgId)
    for (const tool of [tools.m_sellBtn, tools.m_recycleBtn]) {
      tool.subject = goesOn ? building?.cfgId : building?.realId
      tool.node.isFinal = !goesOn || isFresh
    }
    tools.m_sellBtn.m_price.text = sells ? (config.getOneGoodsByModelId(building.cfgId)?.recyclingPrice ?? '') : ''
  }

  private buyNewBuilding(): void {
    this.place(EditingType.BuyingBuiding, ButtonOperationEvent.BuyNewBuilding)
  }

  private rebuildBuilding(building?: BuildingVO): void {
    this.home.selection.set(building)
    this.place(EditingType.RebuildBuilding, ButtonOperationEvent.RebuildBuilding)
  }

  private place(purpose: EditingType, event: EventName<[]>): void {
    const { home } = this
    this.purpose = purpose
    this.confirmButton.node.isFinal = true
    // The map takes the item in any case, and no way leads from the normal mode straight to editing.
    if (home.getCurFSMStatus() === SceneState.NormalMode) home.enterPopWindowMode()
    home.owner.raise(event)
  }

  private switchSelectedBuildingOnEdting(): void {
    if (this.handToMap()) this.updateEditingButtons(false)
  }

  private handToMap(): boolean {
    const { building } = this.home.selection
    if (!building) return false
    this.purpose = EditingType.JustEditing
    this.home.owner.raise(HomeSceneOperationEvent.AddNewEditingBuilding, building)
    return true
  }

  private get confirmButton() {
    return this.home.ui.m_editPanel_bottom.m_certainBtn
  }

  private get tools() {
    return this.home.ui.m_editPanel_right
  }
}

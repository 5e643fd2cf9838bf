import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { getTimeStringHHMMCN } from '../../core/Utils'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { AlertErrorType, windows } from '../../core/windows'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom, type PlacingRequest } from '../../model/NewBuildingFrom'
import { dateSlotPrice, finishPrice, Model } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import type { HatchingSlotVO } from '../../model/vo'
import type { UI_BreedCenterSlot, UI_BreedCenterWin } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'
import { ShopMediator } from '../shop/ShopMediator'
import { CareWindowScript } from './CareWindowScript'

/** Also the pages of a slot. */
enum SlotState {
  locked = 0,
  empty = 1,
  dating = 2,
  /** The first slot comes with the building. */
  noCentre = 3,
  born = 4,
}

function stateOf(index: number, slot: HatchingSlotVO | undefined, now: number): SlotState {
  if (!slot?.unlock) return index === 1 ? SlotState.noCentre : SlotState.locked
  if (!slot.dinoId) return SlotState.empty
  return slot.endTime > now ? SlotState.dating : SlotState.born
}

/** Shows the child before its parents, and gives the diamonds that would end their date. */
function drawDate(ui: UI_BreedCenterSlot, child: number, left: number): number {
  const model = GameConfigManager.instance.getDinosaurInfoById(child)
  const pair = GameConfigManager.instance.breedConfig.get(child)
  if (!model || !pair) return 0
  showDinosaur(ui.m_dino, child)
  showDinosaur(ui.m_dino1, pair.source1, { mirrored: true })
  showDinosaur(ui.m_dino2, pair.source2)
  const price = finishPrice(left, model.finishCost, Math.floor)
  ui.m_dinoText.text = model.name
  ui.m_cdText.text = getTimeStringHHMMCN(left)
  ui.m_dmFinishText.text = price
  return price
}

/** The two gardens in which dinosaurs have their dates. Time and price stay as they were drawn. */
export class BreedCenterWinScript extends CareWindowScript<UI_BreedCenterWin> {
  readonly windowName = 'BreedCentreWindow'

  init(secondLayer: boolean): void {
    this.ui.m_slot2.m_costText.text = dateSlotPrice
    this.bindHeader(this.ui.m_backBtn, secondLayer)
    this.raise(ViewEvent.INITED)
  }

  drawSlots(slots: ReadonlyMap<number, HatchingSlotVO>, now: number): void {
    for (const [i, ui] of [this.ui.m_slot1, this.ui.m_slot2].entries()) {
      const index = i + 1
      const slot = slots.get(index)
      const state = stateOf(index, slot, now)
      const diamondCost = slot?.dinoId ? drawDate(ui, slot.dinoId, slot.endTime - now) : 0
      ui.m_StateCtl.selectedIndex = state
      ui.onTap(this, this.select, index, state, diamondCost)
    }
  }

  private select(index: number, state: SlotState, diamondCost: number): void {
    this.raise(ViewEvent.SELECT, [index, state, diamondCost])
  }
}

export class BreedCenterWinMediator extends ShopMediator<BreedCenterWinScript> {
  private readonly player = this.facade.retrieveProxy(ProxyName.PLAYER_PROXY)

  override onRegister(): void {
    super.onRegister()
    this.hear(ViewEvent.INITED, this.drawSoon)
    this.hear(ViewEvent.SELECT, this.select)
  }

  override onRemove(): void {
    super.onRemove()
    clock.clearAll(this)
  }

  protected override answers(): Answers {
    return { ...super.answers(), [NoteName.UNLOCK_DATE_SLOT_OK]: this.drawSoon, [NoteName.UPDATE_BREEDER_CENTRE_VIEW]: this.drawSoon }
  }

  /** By the next frame the commands have written the reply into the model. */
  private drawSoon(): void {
    clock.frameOnce(1, this, this.draw)
  }

  private draw(): void {
    this.view.drawSlots(this.player.getBreedingCentreInfo(), serverTime())
  }

  private select(index: number, state: SlotState, diamondCost: number): void {
    const child = this.player.getBreedingCentreInfoBySlot(index)?.dinoId ?? 0
    if ((state === SlotState.locked ? dateSlotPrice : diamondCost) > this.player.diamond) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else if (state === SlotState.locked) this.sendNotification(NoteName.UNLOCK_DATE_SLOT, index)
    else if (state === SlotState.empty) windows.openWindow(ViewType.breedCentreList, true, index)
    else if (state !== SlotState.noCentre) this.place([child, NewBuildingFrom.BREED_CENTER])
    else if (this.player.getBuildingByModelId(Model.breedingCentre)) windows.showNetErrorTips(AlertErrorType.other, '繁育中心还没有建好')
    else this.place([Model.breedingCentre, NewBuildingFrom.SHOP])
  }

  private place(request: PlacingRequest): void {
    this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, request)
    windows.disposeAll()
  }
}

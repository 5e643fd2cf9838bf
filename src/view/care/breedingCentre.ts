/*
 * Shows the two gardens of the breeding centre and decides where a tap on one of them leads. The
 * script raises `INITED` once it is bound; the mediator answers by passing the model's slots and
 * the server time down to the garden scripts. A tap carries the garden's state and diamond cost
 * back up, and the mediator turns them into a purchase, a window, a placement or a tip. Both
 * values date from the last draw, so a tap is judged by what the player saw.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { showTip, windows } from '../../core/windows'
import { clock, event } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { isPairOffered } from '../../model/dates'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { dateSlotPrice, Model } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import type { HatchingSlotVO } from '../../model/vo'
import type { UI_BreedCenterWin } from '../../ui'
import { placeInPark } from '../common/placeInPark'
import { ShopMediator } from '../shop/ShopMediator'
import { BreedSlotScript, SlotState } from './BreedSlotScript'
import { CareWindowScript } from './CareWindowScript'

/** The event of `ViewEvent`, with what is known of the garden. */
const SELECT = event<[garden: number, state: SlotState, diamondCost: number]>(ViewEvent.SELECT)

/** The two gardens in which dinosaurs have their dates. */
export class BreedCenterWinScript extends CareWindowScript<UI_BreedCenterWin> {
  readonly windowName = 'BreedCentreWindow'
  private gardens: readonly BreedSlotScript[] = []

  init(secondLayer: boolean): void {
    const { ui } = this
    // Has to be filled before `INITED` is raised, since `drawSlots` and `select` index into it.
    this.gardens = [ui.m_slot1, ui.m_slot2].map((slot) => slot.node.attach(BreedSlotScript))
    this.onDoorTap(ui.m_slot1, () => this.select(1))
    this.onDoorTap(ui.m_slot2, () => this.select(2))
    ui.m_slot2.m_costText.text = dateSlotPrice
    this.bindHeader(ui.m_backBtn, secondLayer)
    this.raise(ViewEvent.INITED)
  }

  drawSlots(slots: ReadonlyMap<number, HatchingSlotVO>, now: number): void {
    const { m_slot1, m_slot2 } = this.ui
    for (const [i, button] of [m_slot1, m_slot2].entries()) {
      const garden = this.gardens[i]
      // The model numbers gardens from 1, the array from 0. A slot missing from the map is drawn
      // too: as `noCentre` for garden 1, as `locked` for garden 2.
      garden.draw(i + 1, slots.get(i + 1), now)
      // Only a locked garden costs something at once: all else leads on, as to the pairs.
      this.mustBeSeen(button, garden.state === SlotState.locked)
    }
  }

  private select(index: number): void {
    const { state, diamondCost } = this.gardens[index - 1]
    this.raise(SELECT, index, state, diamondCost)
  }
}

export class BreedCenterWinMediator extends ShopMediator<BreedCenterWinScript> {
  override onRegister(): void {
    super.onRegister()
    this.hear(ViewEvent.INITED, this.drawSoon)
    this.hear(SELECT, this.select)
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

  /**
   * The order of the checks matters. Money is compared before the state is acted on: a locked
   * garden costs `dateSlotPrice`, an empty one 0, so the latter never leads to the diamond shop.
   * Having exactly the price is enough. What passes as neither locked, empty nor `noCentre` is a
   * running or finished date, and its child goes to the park.
   */
  private select(index: number, state: SlotState, diamondCost: number): void {
    const child = this.player.getBreedingCentreInfoBySlot(index)?.dinoId ?? 0
    // A second garden would stay empty.
    if (state === SlotState.locked && !GameConfigManager.instance.breedConfig.find(isPairOffered)) showTip('现在没有可以约会的恐龙')
    else if ((state === SlotState.locked ? dateSlotPrice : diamondCost) > this.player.diamond)
      this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else if (state === SlotState.locked) this.sendNotification(NoteName.UNLOCK_DATE_SLOT, index)
    else if (state === SlotState.empty) windows.openWindow(ViewType.breedCentreList, true, index)
    else if (state !== SlotState.noCentre) placeInPark(child, NewBuildingFrom.BREED_CENTER)
    else if (this.player.getBuildingByModelId(Model.breedingCentre)) showTip('繁育中心还没有建好')
    else placeInPark(Model.breedingCentre)
  }
}

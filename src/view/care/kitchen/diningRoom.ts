/*
 * Runs the window in which patrol dinosaurs are unlocked and fed for a time of duty. The script
 * draws a cell for each slot from the model's records and the current time; its buttons raise
 * events. The mediator checks the food first and then sends the request, opens the window for
 * feeding, or leads to the kitchen. Since the records are shared with the model, a refresh needs
 * only a new time and no new data.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { AvatarAniName } from '../../../map/figures/skeletons'
import { PlayerManager } from '../../../model/PlayerManager'
import { ConstForGame } from '../../../model/rules'
import { serverTime } from '../../../model/schedule'
import type { DinnerData, DinosaurDinnerVO } from '../../../model/vo'
import type { UI_DinosaurDinnerCell, UI_DinosaurDinnerWin } from '../../../ui'
import { BoneAni } from '../../common/BoneAni'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { DinosaurWindowEvent } from '../DinosaurWindowEvent'
import { patrolFigure } from './patrolFigure'

/** The pages of a cell's condition. */
enum Duty {
  /**
   * The values are the page numbers of the condition's controller, so the order must match its
   * pages.
   */
  working,
  resting,
  wild,
}

const refreshFrames = 1800

/** Where patrols are tamed and fed. */
export class DinoDinnerWindowScript extends WindowBaseScript<UI_DinosaurDinnerWin> {
  readonly windowName = 'DinosaurDinnerWin'
  /** The model's own records: they change before the window is told. */
  private slots: readonly DinosaurDinnerVO[] = []
  /**
   * The time against which each endTime is measured, in milliseconds; set by showSlots before the
   * cells are drawn.
   */
  private now = 0

  /**
   * Handlers are bound before the data is asked for, so that the list can draw as soon as the
   * answer arrives.
   */
  override onEnable(): void {
    const { ui } = this
    const list = ui.m_list.drawRow(this, this.drawCell)
    this.bindClose(ui.m_close)
    ui.m_leftBtn.onTap(this, () => list.scrollTo(list.first - 1, true))
    ui.m_rightBtn.onTap(this, () => list.scrollTo(list.first + 1, true))
    ui.m_illustrateBtn.onTap(this, () => windows.openWindow(ViewType.dinosaurDinnerIllustrationWin, false))
    this.raise(DinosaurWindowEvent.GetDinnerData)
  }

  initWithData({ foodNumber, info, curTime }: DinnerData): void {
    // The slots are stored first, since showSlots counts them and drawCell reads them.
    this.slots = info
    this.showFood(foodNumber)
    this.showSlots(curTime)
  }

  showFood(food: number): void {
    this.ui.m_foodPanel.m_label_number.text = food
  }

  showSlots(now: number): void {
    this.now = now
    // Setting the count has the list draw its cells again, and refresh relies on this even when
    // the number of slots is the same.
    this.ui.m_list.count = this.slots.length
  }

  private drawCell(index: number, cell: UI_DinosaurDinnerCell): void {
    const { id, unlock, endTime } = this.slots[index]
    const { m_condition_2: condition, m_description_node: description } = cell
    // Minutes are rounded up, so a patrol is on duty to the last moment: 61000 ms left gives 2, 1
    // ms gives 1, and an endTime in the past gives 0.
    const leftTimes = Math.max(0, Math.ceil((endTime - this.now) / 60_000))
    // The lock is checked first, so the endTime of a locked slot has no effect. An unlocked one
    // with 0 minutes left is resting.
    const duty = !unlock ? Duty.wild : leftTimes ? Duty.working : Duty.resting
    cell.m_ctl.selectedIndex = Number(!unlock)
    condition.m_conditionCtl.selectedIndex = duty
    condition.m_leftTime.text = condition.m_leftTime_warning.text = text('dinosaur_police_available_left_times', { vo: { leftTimes } })
    condition.m_value.text = `X${ConstForGame.ReleaseDinnerSlotCost}`
    description.visible = duty !== Duty.resting
    // Only a working patrol gets this text; a wild one shows the description as it stands, and a
    // resting one has it hidden.
    if (duty === Duty.working) description.m_des.text = text('dinosaur_police_action_specification')
    this.onGuardedTap(cell.m_unlockBtn, () => this.raise(DinosaurWindowEvent.ReleaseDinnerSlot, id))
    this.onDoorTap(cell.m_feedBtn, () => this.raise(DinosaurWindowEvent.FeedDinosaurInDinner, id))
    this.showPatrol(cell, duty === Duty.working ? AvatarAniName.WALK_F : AvatarAniName.IDLE)
  }

  private showPatrol({ m_bg: { node: yard } }: UI_DinosaurDinnerCell, action: string): void {
    // Cells are drawn again and again, so a figure already standing in the yard is reused and one
    // is added only the first time.
    const figure = yard.children.find((child) => child instanceof BoneAni) ?? yard.add(patrolFigure(1.5, 110, 180, action))
    // Leaves a figure alone that already plays the right action, as each refresh would otherwise
    // start it over.
    if (figure.dinoAniStatus === action) return
    figure.dinoAniStatus = action
    figure.play(action)
  }
}

export class DinoDinnerWindowMediator extends WindowMediator<DinoDinnerWindowScript> {
  override onRegister(): void {
    this.relay(DinosaurWindowEvent.GetDinnerData, NoteName.GET_DINOSAUR_DINNER_WIN_DATA)
    this.hear(DinosaurWindowEvent.ReleaseDinnerSlot, this.tame)
    this.hear(DinosaurWindowEvent.FeedDinosaurInDinner, this.feed)
    // Moves the minutes on while the window is open, without asking the model. Before the first
    // data arrive the slots are empty, so an early refresh draws nothing.
    clock.frameLoop(refreshFrames, this, this.refresh)
  }

  protected override answers(): Answers {
    return {
      // Only this answer brings the records. The two notices about a tamed or fed patrol just
      // redraw, as the records have changed already.
      [NoteName.GET_DINOSAUR_DINNER_WIN_DATA_OK]: (data) => this.view.initWithData(data),
      [NoteName.UPDATE_DINOSAUR_FOOD]: ([food]) => this.view.showFood(food),
      [NoteName.RELEASE_DINOSAUR_POLICE_SLOT_TV]: this.refresh,
      [NoteName.FEED_DINOSAUR_POLICE_TV]: this.refresh,
    }
  }

  private refresh(): void {
    this.view.showSlots(serverTime())
  }

  private tame(id: number): void {
    this.withFood(ConstForGame.ReleaseDinnerSlotCost, () => this.sendNotification(NoteName.RELEASE_DINOSAUR_POLICE_SLOT, id))
  }

  private feed(id: number): void {
    // One unit of food is enough to open the choice, which gets the slot's id.
    this.withFood(1, () => windows.openWindow(ViewType.dinosaurDinnerSelectWin, false, id))
  }

  /** Who has too little is led to the kitchen. */
  private withFood(needed: number, act: () => void): void {
    // Having exactly the needed amount is enough. The action is passed as a function, so it
    // doesn't start before this check.
    if (PlayerManager.instance.dinosaurFoodNumber >= needed) act()
    else windows.openWindow(ViewType.dinosaurKitchenWin, false, 0)
  }
}

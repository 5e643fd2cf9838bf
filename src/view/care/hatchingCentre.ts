/*
 * Shows three hatching slots and lets the player unlock one, choose parents for it, pay to finish
 * an egg or collect the baby. The script asks for its data on init, and the mediator passes
 * requests on as notifications and hands the answers back. Each slot's look and what a tap does
 * are both worked out from the same records of slots and times left. While the window is open it
 * polls for new times, which lower the prices of the running eggs or turn them into babies.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { convertSecondToDayHour, formatNumber } from '../../core/Utils'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, type EventName } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { finishPrice, hatchingSlotPrice } from '../../model/rules'
import type { HatchingSlotVO, HatchingTimes } from '../../model/vo'
import type { UI_HatcheryCentre_node, UI_HatcheryCentreWin } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'
import { ShopMediator } from '../shop/ShopMediator'
import { CareWindowScript } from './CareWindowScript'
import { DinosaurWindowEvent } from './DinosaurWindowEvent'

/** Between two looks at the park's clock. */
export const framesBetweenPolls = 300

/**
 * Keyed by the slot's number, which starts at 1.
 */
type Slots = ReadonlyMap<number, HatchingSlotVO>

/** What a slot shows. */
interface Look {
  /** Above the slot: one line, or a title with its content in a size of letters. */
  sign: string | [title: string, content: string, size: number]
  caption: string
  picture: 'lock' | 'nest' | 'egg' | 'baby'
  price?: string
}

/** The three slots in which eggs hatch. */
export class HatchingCentreWinScript extends CareWindowScript<UI_HatcheryCentreWin> {
  readonly windowName = 'HatchingCentreWindow'
  /** The model's own records. */
  private slots: Slots = new Map()
  /**
   * Milliseconds left for each slot. A slot that is missing, or at 0 or below, counts as finished.
   */
  private times: HatchingTimes = new Map()
  /** Slots whose price falls with time. */
  private readonly running = new Set<number>()

  init(secondLayer = true): void {
    this.bindHeader(this.ui.m_backBtn, secondLayer)
    this.raise(DinosaurWindowEvent.GetHatchingCentreData)
  }

  initWithData([slots, times]: [Slots, HatchingTimes]): void {
    // Both maps are stored before the loop, since setSlotDisplay reads the slot from one and its
    // time from the other.
    this.slots = slots
    this.times = times
    for (const index of [1, 2, 3]) {
      this.onDoorTap(this.nodeOf(index).m_slotBtn, () => this.onClickSlotBtn(index))
      this.setSlotDisplay(index)
    }
    clock.frameLoop(framesBetweenPolls, this, this.askForTimes)
  }

  updateLeftTime(times: HatchingTimes): void {
    this.times = times
    // setSlotDisplay may take the current slot out of the set during this loop, which a Set allows
    // without skipping the others.
    for (const index of this.running) {
      // A price above 0 only changes the number on the button. At 0 the whole slot is drawn anew,
      // so that a finished egg becomes a baby and stops being followed.
      const price = this.getHatchNowCost(index)
      if (price > 0) this.nodeOf(index).m_slotBtn.m_cost.text = price
      else this.setSlotDisplay(index)
    }
  }

  hatchNewBaby(index: number, leftTime = -1): void {
    // Writes into the map that initWithData received. The default of -1 makes the slot show a
    // finished baby at once.
    this.times.set(index, leftTime)
    this.setSlotDisplay(index)
  }

  setSlotDisplay(index: number): void {
    const slot = this.slots.get(index)
    // A slot without a record is left as it is.
    if (!slot) return
    const look = this.lookOf(slot)
    // Keeps running in step with the picture: a slot is followed only while its egg still needs
    // time.
    if (look.picture === 'egg') this.running.add(index)
    else this.running.delete(index)
    drawSign(this.nodeOf(index), look.sign)
    drawButton(this.nodeOf(index), look, slot.dinoId)
    // What has no price only leads on, as to the list.
    this.mustBeSeen(this.nodeOf(index).m_slotBtn, look.price !== undefined)
  }

  private askForTimes(): void {
    this.raise(DinosaurWindowEvent.GetHatchingLeftTimeData)
  }

  private lookOf({ index, unlock, dinoId }: HatchingSlotVO): Look {
    // The order of these checks matters: a locked slot is never asked for its dinosaur, nor an
    // empty one for its time.
    if (!unlock) return { sign: ['解锁:', '一个槽位', 28], caption: '解锁槽', picture: 'lock', price: String(hatchingSlotPrice(index)) }
    if (!dinoId) return { sign: '为幼龙选择双亲', caption: '孵化一只幼龙', picture: 'nest' }
    if (this.timeLeft(index) <= 0) return { sign: '孵化完成', caption: '立即领取', picture: 'baby' }
    // The time is kept in milliseconds but the conversion takes seconds, so 90000 is passed on as
    // 90.
    const time = convertSecondToDayHour(this.timeLeft(index) / 1000, true)
    return { sign: ['距孵化完成:', time, 26], caption: '立即孵化', picture: 'egg', price: formatNumber(this.getHatchNowCost(index)) }
  }

  /**
   * Goes through the same cases in the same order as lookOf, so that a tap does what the caption
   * says. A change to one needs the same change in the other.
   */
  private onClickSlotBtn(index: number): void {
    const slot = this.slots.get(index)
    if (!slot) return
    const { diamond } = PlayerManager.instance
    if (!slot.unlock) {
      // Having exactly the price is enough. Otherwise the player is led to diamonds and nothing is
      // requested.
      if (diamond >= hatchingSlotPrice(index)) this.raise(DinosaurWindowEvent.UnlockHatchingCentreSlot, index)
      else this.askForDiamonds()
    } else if (!slot.dinoId) windows.openWindow(ViewType.hatchingCentreList, true, index)
    else if (this.timeLeft(index) <= 0) this.fetchBaby(DinosaurWindowEvent.FinishHatchingBaby, slot.dinoId)
    else if (diamond >= this.getHatchNowCost(index)) this.fetchBaby(DinosaurWindowEvent.HatchingFinishNow, slot.dinoId)
    else this.askForDiamonds()
  }

  /** The panels stay away: the baby's window comes with the reply. */
  private fetchBaby(event: EventName<[dinosaur: number]>, model: number): void {
    // The request is raised first, because disposeAll closes this window too.
    this.raise(event, model)
    windows.disposeAll()
  }

  private getHatchNowCost(index: number): number {
    const baby = GameConfigManager.instance.getBabyDinosaurInfoById(this.slots.get(index)?.dinoId ?? 0)
    // Without a baby record the cost is 0, which updateLeftTime takes as a sign to draw the slot
    // again.
    return baby ? finishPrice(this.timeLeft(index), baby.finishCost) : 0
  }

  private timeLeft(index: number): number {
    return this.times.get(index) ?? -1
  }

  private nodeOf(index: number): UI_HatcheryCentre_node {
    // Slots count from 1 and the array from 0, so only 1 to 3 are valid.
    return [this.ui.m_slot_1, this.ui.m_slot_2, this.ui.m_slot_3][index - 1]
  }
}

function drawSign(node: UI_HatcheryCentre_node, sign: Look['sign']): void {
  const { m_label_solt_unLock: line, m_label_lock_title: title, m_label_lock_content: content } = node
  line.visible = typeof sign === 'string'
  // The single line and the pair of title and content share the space: one is hidden whenever the
  // other shows.
  title.visible = content.visible = !line.visible
  if (typeof sign === 'string') line.text = sign
  else {
    title.fontSize = content.fontSize = sign[2]
    title.text = sign[0]
    content.text = sign[1]
  }
}

function drawButton({ m_slotBtn: button }: UI_HatcheryCentre_node, { caption, picture, price }: Look, model: number): void {
  button.m_label_slot_name.text = button.subject = caption
  button.m_icon_lock.visible = picture === 'lock'
  button.m_icon_nest.visible = picture === 'nest'
  button.m_cost.text = price ?? ''
  // It is a missing price that hides these parts; a price of '0' would still be shown.
  for (const part of [button.m_costLabelBg, button.m_stiches, button.m_cost, button.m_diamond]) part.visible = price !== undefined

  const nest = button.m_hatchingNode
  // The nest's node serves both the egg and the baby; the finishing decorations tell them apart.
  nest.visible = picture === 'egg' || picture === 'baby'
  for (const cheer of [nest.m_finish_bg, nest.m_finish_label_1, nest.m_finish_label_2]) cheer.visible = picture === 'baby'
  const dinosaur = GameConfigManager.instance.getDinosaurInfoById(model)
  nest.m_name.text = dinosaur ? `${dinosaur.name} 幼儿` : ''
  showDinosaur(nest.m_aniNode, model, { baby: true })
}

export class HatchingCentreWinMediator extends ShopMediator<HatchingCentreWinScript> {
  override onRegister(): void {
    super.onRegister()
    this.relay(DinosaurWindowEvent.GetHatchingCentreData, NoteName.HATCHING_CENTRE_GET_WIN_DATA)
    this.relay(DinosaurWindowEvent.GetHatchingLeftTimeData, NoteName.HATCHING_GET_LEFT_TIME)
    this.relay(DinosaurWindowEvent.UnlockHatchingCentreSlot, NoteName.HATCHING_CENTRE_UNLOCK_SLOT)
    this.relay(DinosaurWindowEvent.HatchingFinishNow, NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND)
    this.relay(DinosaurWindowEvent.FinishHatchingBaby, NoteName.FINISH_UPGRADE_DINOSAUR)
  }

  protected override answers(): Answers {
    const { view } = this
    return {
      ...super.answers(),
      // These entries come after the inherited ones, so they would win if a name were the same.
      [NoteName.HATCHING_CENTRE_GET_WIN_DATA_OK]: (data) => view.initWithData(data),
      // Only the number arrives. The slot is redrawn from the record already held, which must have
      // been changed by then.
      [NoteName.HATCHING_CENTRE_UNLOCK_SLOT_OK_TO_VIEW]: (index) => view.setSlotDisplay(index),
      [NoteName.HATCHING_GET_LEFT_TIME_OK]: (times) => view.updateLeftTime(times),
      [NoteName.HATCHING_CENTRE_HATCH_NEW_BABY]: ({ index, leftTime }) => view.hatchNewBaby(index, leftTime),
    }
  }
}

import { getTimeStringHHMMCN } from '../../core/Utils'
import { Script } from '../../engine'
import { uiOf } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { outingPrice } from '../../model/rules'
import type { HatchingSlotVO } from '../../model/vo'
import type { UI_BreedCenterSlot } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'

/** Also the pages of a slot. */
export enum SlotState {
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

/** One garden of the breeding centre. Time and price stay as they were drawn. */
export class BreedSlotScript extends Script {
  state = SlotState.empty
  /** What ends a running date at once. */
  diamondCost = 0

  private get ui() {
    return uiOf(this.owner) as UI_BreedCenterSlot
  }

  draw(index: number, slot: HatchingSlotVO | undefined, now: number): void {
    this.state = stateOf(index, slot, now)
    this.diamondCost = 0
    this.ui.m_StateCtl.selectedIndex = this.state
    if (slot?.dinoId) this.drawDate(slot.dinoId, slot.endTime - now)
  }

  /** The child stands before its parents. */
  private drawDate(child: number, left: number): void {
    const { ui } = this
    const model = GameConfigManager.instance.getDinosaurInfoById(child)
    const pair = GameConfigManager.instance.breedConfig.get(child)
    if (!model || !pair) return
    showDinosaur(ui.m_dino, child)
    showDinosaur(ui.m_dino1, pair.source1, { mirrored: true })
    showDinosaur(ui.m_dino2, pair.source2)
    this.diamondCost = outingPrice(left, pair.finish)
    ui.m_dinoText.text = model.name
    ui.m_cdText.text = getTimeStringHHMMCN(left)
    ui.m_dmFinishText.text = this.diamondCost
  }
}

import { EngineEvent, stage } from '../../../engine'
import type { UiObject } from '../../../kit'
import { DinosaurInColosseumUtils } from '../../../model/DinosaurInColosseumUtils'
import { knockedOut, placesOfSide } from '../../../model/rules'
import type { DinosaurInColosseumAdversaryInfo } from '../../../model/vo'
import { Plat } from '../../../platform/Plat'
import { UI_DinosaurFightCell } from '../../../ui'
import { DinosaurFightCellScript } from './DinosaurFightCellScript'

/** The corners of slots 1 to 8, from the lower left corner of a window of this width. */
function slotPositions(width: number): number[][] {
  const isNotched = Plat.instance.getIsIphoneX() || Plat.instance.getIsHasQLH()
  const [upper, lower] = isNotched ? [-420, -200] : [-510, -260]
  const [left, right] = isNotched ? [35, width - 320] : [15, width - 315]
  const columns = [left + 300, left, right - 300, right]
  return columns.flatMap((x, i) => (i < 2 ? [upper, lower] : [lower, upper]).map((y) => [x, y]))
}

/** On a lower stage the cells are smaller. */
const fullHeight = 750

/** Where the fighters stand. */
export class Field {
  /** By slot. */
  readonly dinosaurs = new Map<number, DinosaurFightCellScript>()
  private readonly cells: UI_DinosaurFightCell[] = []

  constructor(
    private readonly ground: UiObject,
    private readonly width: number,
  ) {
    ground.node.on(EngineEvent.resized, this, this.fit)
  }

  /** `direction` is -1 for the left side, 1 for the right. */
  paddingDinosaurs({ formation }: DinosaurInColosseumAdversaryInfo, direction: number): void {
    for (const { slotId: place, dinosaurId: dinoId, level, currentHP: curHp } of formation) {
      const slotId = direction < 0 ? place : place + placesOfSide
      const maxHp = DinosaurInColosseumUtils.getDinosaurMaxHP(dinoId, level)
      const script = this.addCell(slotId).node.attach(DinosaurFightCellScript)
      script.init({ direction, curPower: 0, curHp, maxHp, dinoId, slotId, dead: curHp <= knockedOut, buffList: [] })
      this.dinosaurs.set(slotId, script)
    }
    this.fit()
  }

  /** A cell shrinks towards its feet, which would otherwise leave the ground. The lower row stands in front of the upper one. */
  private addCell(slotId: number): UI_DinosaurFightCell {
    const [x, y] = slotPositions(this.width)[slotId - 1]
    const cell = Object.assign(UI_DinosaurFightCell.createInstance(), { name: `slot${slotId}`, anchorX: 0.5, anchorY: 1 })
    cell.node.depth = y
    this.ground.node.add(cell.move(x + cell.width / 2, y + cell.height).node.drawApart())
    this.cells.push(cell)
    return cell
  }

  private fit(): void {
    const dinosScale = Math.min(1, Math.floor((10 * stage.height) / fullHeight) / 10)
    for (const cell of this.cells) {
      // The places don't come closer to each other, so the fighters themselves stay as large.
      for (const holder of [cell.m_aniNode, cell.m_effectNode]) holder.scale((holder.scaleX * cell.scaleX) / dinosScale)
      cell.scale(dinosScale)
    }
  }
}

/*
 * Draws one side of the matching window: the player's data, the power of the line-up, and a cell
 * with figure, name and health bar for each fighter. Each draw writes the texts and the health
 * anew, while the cells are built again only if a place, a fighter or a level has changed. The
 * side given at the start decides where the cells lie and which way the figures look.
 */
import { formatNumber } from '../../../core/numbers'
import { GameConfigManager } from '../../../model/config'
import { DinosaurInColosseumUtils } from '../../../model/DinosaurInColosseumUtils'
import type { DinosaurInColosseumAdversaryFormationInfo, DinosaurInColosseumAdversaryInfo } from '../../../model/vo'
import { type UI_DinosaurMatchingCell, UI_DinosaurMatchingDisplayCell } from '../../../ui'
import { showDinosaur } from '../../common/dinosaurFigure'
import { healthBand, percentOf } from '../health'

type Member = DinosaurInColosseumAdversaryFormationInfo

/** Where places 1 to 4 lie; the opponent's are the own ones turned half round. */
// biome-ignore format: reads as a table
const places = {
  own: [[150, 0], [150, 120], [10, 0], [10, 120]],
  adversary: [[10, 120], [10, 0], [150, 120], [150, 0]],
}
const cellScale = 0.9

export const maxHpOf = ({ dinosaurId, level }: Member) => DinosaurInColosseumUtils.getDinosaurMaxHP(dinosaurId, level)

/** One side of the matching window: who it is, and his line-up. */
export class SidePanel {
  /**
   * In the order of the formation, not by slot: draw finds a member's cell by its index in that
   * list.
   */
  private cells: UI_DinosaurMatchingDisplayCell[] = []
  /** Whose figures stand there. */
  private shown = ''

  constructor(
    private readonly ui: UI_DinosaurMatchingCell,
    private readonly whose: keyof typeof places,
  ) {
    ui.m_viewCtl.selectedIndex = whose === 'own' ? 0 : 1
  }

  draw({ avatar = '', nickName = '', level, honor, vip = 0, formation }: DinosaurInColosseumAdversaryInfo): void {
    const { ui } = this
    // This must run before the loop over the health, which needs a cell for each member.
    this.standUp(formation)
    ui.m_image.url = avatar
    ui.m_player_name.text = nickName
    ui.m_player_level.text = `-等级${level}`
    ui.m_honorValue.text = formatNumber(honor)
    ui.m_vipCtl.selectedIndex = vip
    ui.m_fightValue.text = `战斗力:${DinosaurInColosseumUtils.getFormationPower(formation)}`
    for (const [i, member] of formation.entries()) setDinosaurHp(this.cells[i], member.currentHP, maxHpOf(member))
  }

  /** Health changes more often than the line-up, whose figures then stay. */
  private standUp(formation: Member[]): void {
    // Two fighters give, for example, "1 40002 5,2 40001 5". Health isn't part of it, so a wound
    // alone builds nothing.
    const shown = formation.map(({ slotId, dinosaurId, level }) => `${slotId} ${dinosaurId} ${level}`).join()
    if (shown === this.shown) return
    this.shown = shown
    // The old cells hang in the panel's node and must be removed before the new ones are added.
    for (const cell of this.cells) cell.dispose()
    this.cells = formation.map((member) => this.drawFormationCell(member))
  }

  private drawFormationCell({ slotId, dinosaurId, level }: Member): UI_DinosaurMatchingDisplayCell {
    const config = GameConfigManager.instance
    // Slots count from 1, the table from 0. Slot 3 lies at 10, 0 on the own side and at 150, 120
    // on the opponent's.
    const [x, y] = places[this.whose][slotId - 1]
    const cell = UI_DinosaurMatchingDisplayCell.createInstance().move(x, y).scale(cellScale)
    this.ui.m_dinoNode.node.add(cell.node)
    showDinosaur(cell.m_aniNode, dinosaurId, { size: 'ds_colosseum', mirrored: this.whose === 'own' })
    cell.m_attr.url = `ui://dinosaur/icon_attr_${config.getFightDinosaurInfoById(dinosaurId)?.attr}`
    cell.m_nameAndLevel.text = `${config.getDinosaurInfoById(dinosaurId)?.name}LV.${level}`
    return cell
  }
}

function setDinosaurHp(cell: UI_DinosaurMatchingDisplayCell, value: number, most: number): void {
  const percent = percentOf(value, most)
  // The pages and the bars are numbered differently: the middle band is page 1 with bar 3, the low
  // one page 2 with bar 2. The bar filled must be the one its page shows.
  const bands = { high: [0, cell.m_hp_progress_1], middle: [1, cell.m_hp_progress_3], low: [2, cell.m_hp_progress_2] } as const
  const [page, bar] = bands[healthBand(percent)]
  cell.m_hpCtl.selectedIndex = page
  bar.value = percent
  cell.m_progressValue.text = `${value}/${most}`
}

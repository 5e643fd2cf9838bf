/*
 * Fills the result panel from the outcome of a fight: the verdict, the honour and a row of health
 * for each fighter listed. drawResult also decides which buttons can be used. It adds rows and
 * shifts buttons from where they stand, so a panel must be drawn just once.
 */
import { PlatConfig } from '../../../core/PlatConfig'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import type { WinStatus } from '../../../model/rules'
import type { DinosaurInColosseumFightResultVO } from '../../../model/vo'
import { type UI_DinosaurFightResultContentPanel, UI_DinosaurFightResultHpChangePnanel } from '../../../ui'
import { percentOf } from '../health'

export interface FightResult {
  winStatus: WinStatus
  changedHonorValue: number
  resultInfo: DinosaurInColosseumFightResultVO[]
  replay: boolean
}

/** Percent of a bar that can still be seen. */
const shortestBar = 5
/** What two of the three buttons move by when the third is missing. */
const halfPlace = 103

export function drawResult(
  panel: UI_DinosaurFightResultContentPanel,
  { winStatus, changedHonorValue, resultInfo, replay }: FightResult,
): void {
  panel.m_resultCtl.selectedIndex = winStatus - 1
  panel.m_honorValue.text = PlayerManager.instance.honorValue
  panel.m_addedHonorValue.text = `+${changedHonorValue}`
  const { m_strengthen: strengthen, m_close: close, m_share: share } = panel
  share.visible = !replay && PlatConfig.CanShare
  strengthen.visible = !replay
  // Needs both visibilities set before it. In a replay close is the only one of the three left,
  // and it stays where it is.
  if (strengthen.visible && !share.visible) for (const button of [strengthen, close]) button.x += halfPlace
  // Rows are centred on hpNode and start half a row down, so the second lies at 1.5 heights.
  for (const [i, row] of resultInfo.map(healthRow).entries()) panel.m_hpNode.node.add(row.move(-row.width / 2, (i + 0.5) * row.height).node)
}

function healthRow({ dinoId, originalHP, finalHP, MaxHP }: DinosaurInColosseumFightResultVO) {
  const row = UI_DinosaurFightResultHpChangePnanel.createInstance()
  const change = finalHP - originalHP
  row.m_name.text = GameConfigManager.instance.getDinosaurInfoById(dinoId)?.name ?? ''
  row.m_changeValue.text = `${change > 0 ? '+' : '-'}${Math.abs(change)}`
  row.m_hpValue.text = `${finalHP}/${MaxHP}`
  // A fighter with 8 of 792 left, 1 percent, still gets a bar of 5; the label keeps the true
  // numbers.
  row.m_progress_final.value = Math.max(shortestBar, percentOf(finalHP, MaxHP))
  row.m_progress_original.value = Math.max(shortestBar, percentOf(originalHP, MaxHP))
  return row
}

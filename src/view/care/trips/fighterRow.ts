/*
 * Fills a row with a fighter's icons, level, progress, status and four values, and marks the row
 * as chosen or not. The name and figure helpers are exported too, so that a window can show the
 * chosen fighter just as its row does.
 */
import type { UiObject } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { DinosaurInColosseumUtils } from '../../../model/DinosaurInColosseumUtils'
import { DinosaurInColosseumStatus, type DinosaurInColosseumVO } from '../../../model/vo'
import type { UI_DinosaurExploreSelectItem } from '../../../ui'
import { showDinosaur } from '../../common/dinosaurFigure'

/** A fighter in a list, for trips and for the formation. */

const values = [
  ['hp', '生命:', DinosaurInColosseumUtils.getDinosaurMaxHP],
  ['attack', '攻:', DinosaurInColosseumUtils.getDinosaurMaxAttack],
  ['defense', '防:', DinosaurInColosseumUtils.getDinosaurMaxDefense],
  ['speed', '速:', DinosaurInColosseumUtils.getDinosaurMaxSpeed],
] as const

/**
 * A status that isn't listed here falls back to page 0 in drawFighterRow.
 */
const statusPages: Partial<Record<DinosaurInColosseumStatus, number>> = {
  [DinosaurInColosseumStatus.fighting]: 1,
  [DinosaurInColosseumStatus.upgrading]: 2,
}

export const nameOf = (model: number) => GameConfigManager.instance.getDinosaurInfoById(model)?.name ?? ''

export const showFighter = (place: UiObject, model: number) => showDinosaur(place, model, { mirrored: true, size: 'ds_colosseum' })

export function drawFighterRow(row: UI_DinosaurExploreSelectItem, { id, level, exp, status }: DinosaurInColosseumVO): void {
  const config = GameConfigManager.instance
  // The id and, below, the level must both be in the configuration; there is no fallback for a
  // missing entry.
  const { attr, fightType, rareType } = config.getFightDinosaurInfoById(id)!
  const needed = config.getFightDinosaurLevelUpInfoByLevel(level)!.exp
  row.m_icon_attr.url = `ui://dinosaur/icon_attr_${attr}`
  row.m_icon_fight.url = `ui://dinosaur/icon_fight_${fightType}`
  row.m_icon_rare.url = `ui://dinosaur/icon_rare_${rareType}`
  row.m_level.text = level
  row.m_progressValue.text = `${exp}/${needed}`
  // Rounded down and capped: 30 of 80 gives 37, and 120 of 80 gives 100. The text above still
  // shows the uncapped numbers.
  row.m_progress.value = Math.min(100, Math.floor((exp / needed) * 100))
  row.m_name.text = `${nameOf(id)} Lv.${level}`
  row.m_statusCtl.selectedIndex = statusPages[status] ?? 0
  for (const [name, title, value] of values) {
    // The field names are put together from the table: 'hp' fills m_hp_title and m_hp_value. A new
    // entry there needs both fields in the row.
    row[`m_${name}_title`].text = title
    row[`m_${name}_value`].text = Math.floor(value(id, level))
  }
  showFighter(row.m_aniNode, id)
}

export function markFighterRow(row: UI_DinosaurExploreSelectItem, isChosen: boolean): void {
  row.m_bg.colour = isChosen ? '#EED757' : '#ffffff'
}

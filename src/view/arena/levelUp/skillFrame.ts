/*
 * Fills one of a fighter's two skill slots from the game configuration. The fighter's level
 * decides first between a locked and an open slot, and the lock picture, kind and unlocking level
 * are written for both.
 */
import { GameConfigManager } from '../../../model/config'
import type { DinosaurInColosseumVO } from '../../../model/vo'
import type { UI_SkillFrame } from '../../../ui'
import { skillText } from '../../common/skillWords'

export type SkillIndex = 1 | 2

const activeKind = 1

/** What it takes to raise a skill from this level. */
export const ticketsFor = (skillLevel: number) => GameConfigManager.instance.getFightDinosaurLevelUpInfoByLevel(skillLevel)!.skillTicketCost

/** One of a fighter's two skills, or from which level on he has it. */
export function drawSkillFrame(frame: UI_SkillFrame, fighter: DinosaurInColosseumVO, index: SkillIndex): void {
  const config = GameConfigManager.instance
  const build = config.getFightDinosaurInfoById(fighter.id)!
  const skill = config.getDinosaurSkillById(build[`skill_${index}`])!
  const unlock = build[`skill_unlock_${index}`]
  const isLocked = fighter.level < unlock
  frame.m_c1.selectedIndex = Number(isLocked)
  frame.m_skillType.text = skill.kind === activeKind ? '主动技能' : '被动技能'
  frame.m_loader.url = `res/icons/${isLocked ? 'lock' : skill.icon}.png`
  frame.m_lock.text = `技能${unlock}级解锁`
  // For a locked skill the name, description, price and subject of the frame stay as they were.
  if (isLocked) return

  // A stored skill level of 0 is drawn as level 1, with the text and tickets of level 1.
  const level = Math.max(1, fighter[`skillLevel_${index}`])
  const description = skillText(skill, level)
  frame.subject = level
  frame.m_skillpoint.text = ticketsFor(level)
  frame.m_skillName.text = `${skill.name} Lv.${level}`
  frame.m_skillDes.text = description
  // 10 characters are set at size 20, 11 to 18 at 18, and 19 or more at 16.
  frame.m_skillDes.fontSize = description.length <= 10 ? 20 : description.length <= 18 ? 18 : 16
}

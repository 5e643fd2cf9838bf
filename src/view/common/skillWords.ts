import { escapeMarkup } from '../../kit'
import type { SkillVO } from '../../model/config'
import { skillValue } from '../../model/rules'

const parameters = [
  ['effect', 1],
  ['effect', 2],
  ['buff', 1],
  ['buff', 2],
] as const

/** With one decimal, unless that is next to nothing. */
const changeNumber = (value: number) => (value % 1 > 0.05 ? value.toFixed(1) : String(Math.floor(value)))

/** What a skill does at a level. */
export const skillText = (skill: SkillVO, level: number, mark = (value: string) => value) =>
  parameters.reduce((words, [kind, n]) => {
    const value = skillValue(skill[`${kind}Param_${n}`], skill[`${kind}Grow_${n}`], level)
    return words.replace(`${kind}${n}Param`, mark(changeNumber(value)))
  }, skill.desc)

/** What a skill does at a level, as markup with the values in green. */
export const skillWords = (skill: SkillVO, level: number) =>
  skillText({ ...skill, desc: escapeMarkup(skill.desc) }, level, (value) => `[color=#37A732]${value}[/color]`)

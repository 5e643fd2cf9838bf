export interface Progress {
  level: number
  xp: number
}

/** Adds experience and rises as many levels as it fills. `needed` gives what a level asks for, nothing for the highest. */
export function advance({ level, xp }: Progress, gained: number, needed: (level: number) => number | undefined): Progress {
  let rest = xp + gained
  for (let ask = needed(level); ask !== undefined && rest >= ask; ask = needed(level)) {
    rest -= ask
    level += 1
  }
  return { level, xp: rest }
}

/** Health, attack, defence or speed of a fighter. */
export const fighterValue = (grow: number, level: number) => grow * (level + 2)

/** An effect of a skill at its level. */
export const skillValue = (param: number, grow: number, level: number) => param + grow * (level - 1)

/** How many members a tribe of a level has room for. */
export const unionMemberCap = (level: number) => 30 + 2 * level

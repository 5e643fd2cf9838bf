import { seeded } from '../chance'
import { Refusal } from '../net/endpoint'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'
import type { Habit } from './Habit'
import { habits } from './habits'
import { neighbourIds } from './people'

/** The one record of what the neighbours have done: the number of each habit's last turn. */
const island = kind({ name: 'island', blank: (id) => ({ id, turns: {} as Record<string, number> }) })

const movingIn: Habit = { name: 'moving in', run: ({ desk }) => desk.findAll(neighbourIds) }

/**
 * Lets the neighbours do what the clock says they have done since somebody last asked, so nothing runs in the background.
 * Quiet ones only move in.
 */
export function live(desk: Desk, playerId: number, isLively: boolean, all = habits) {
  const due = [movingIn, ...all]
    .filter(({ every }) => isLively || !every)
    .filter(({ hasWork }) => hasWork?.(desk) ?? true)
    .flatMap((habit) => {
      const { turns } = habit.isPersonal ? desk.find(playerId)! : desk.openOrBlank(island)
      return takeTurns(habit, turns, desk.now).map((now) => ({ habit, now }))
    })
  for (const { habit, now } of due.sort((a, b) => a.now - b.now)) {
    const chance = seeded(habit.name, now)
    try {
      desk.attempt(() => habit.run({ desk, now: habit.every ? now : desk.now, chance, player: desk.find(playerId)! }))
    } catch (error) {
      // A fault in their doings mustn't lock everybody out.
      if (!(error instanceof Refusal)) console.error(`The neighbours' ${habit.name} failed:`, error)
    }
  }
}

/** The moments of the turns that are due, which count as taken from now on. What happens once comes before all else. */
function takeTurns({ name, every, most = 1, isPersonal }: Habit, turns: Record<string, number>, now: number): number[] {
  const last: number | undefined = turns[name]
  const present = every ? Math.floor(now / every) : 0
  turns[name] = present
  if (!every) return last === undefined ? [0] : []
  const missed = last === undefined ? (isPersonal ? 0 : most) : Math.max(0, Math.min(most, present - last))
  return Array.from({ length: missed }, (_, i) => (present - missed + 1 + i) * every)
}

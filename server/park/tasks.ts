import { diamondsOf } from '../../assets/tables/tables/rewards'
import { ConstForGame, DailyTaskTarget, getDay } from '../../src/model/rules'
import { arenaTasks, type TaskRow, tasks } from '../tables'
import { earnPoints } from '../union/contest'
import { hasLandForSale } from './ground'
import type { Player } from './Player'
import { gain } from './purse'

/** Daily tasks and those of the arena: counted and paid here, without a request to claim them. Their ids don't overlap. */

function advance(player: Player, now: number, times: number, isMeant: (task: TaskRow) => boolean) {
  if (player.level < ConstForGame.Level_Task_Show || times < 1) return
  for (const { id, condition, coin, diamond, xp, skillTicket, hpFood } of [...tasks.values(), ...arenaTasks.values()].filter(isMeant)) {
    const done = player.done[id] ?? 0
    if (done >= condition) continue
    player.done[id] = Math.min(done + times, condition)
    if (!player.untold.includes(id)) player.untold.push(id)
    if (player.done[id] < condition) continue
    gain(player, now, { coins: coin, diamonds: diamond, xp, tickets: skillTicket, fightFood: hpFood })
    const needed = taskStates(player).filter(({ taskid }) => tasks.get(taskid)!.target !== DailyTaskTarget.inviteView)
    if (needed.some(({ taskid }) => taskid === id) && needed.every(({ status }) => status)) crownTheDay(player, now)
  }
}

/** What the ticker announces for all daily tasks together, but for the share: not every edition can share. */
function crownTheDay(player: Player, now: number) {
  gain(player, now, { diamonds: diamondsOf.allTasks })
  player.isCheerDue = true
}

/** Counts an act for the tribe's activity and for all tasks with this goal, and pays those that it completes. */
export function count(player: Player, now: number, goal: DailyTaskTarget, times = 1) {
  earnPoints(player, now, goal, times)
  advance(player, now, times, ({ target, winsOnly }) => target === goal && !winsOnly)
}

/** A fight that was won counts for the tasks that ask for wins, besides being counted as a fight. */
export function countWin(player: Player, now: number) {
  advance(player, now, 1, ({ target, winsOnly = false }) => target === DailyTaskTarget.dinosaurFight && winsOnly)
}

const states = ({ done }: Player, family: Map<number, TaskRow>) =>
  [...family.values()].map(({ id, condition }) => ({ taskid: id, process: done[id] ?? 0, status: Number((done[id] ?? 0) >= condition) }))

/** What not every edition can do, or what can be used up, also earlier on the day that brings the first tasks. */
const isLeft: { readonly [goal: number]: ((player: Player) => boolean) | undefined } = {
  [DailyTaskTarget.expandOneLand]: hasLandForSale,
  [DailyTaskTarget.inviteView]: ({ canInvite }) => canInvite,
  [DailyTaskTarget.viriRudureze]: ({ release, day }) => getDay(release.from) <= day,
  // Buying diamonds counts, too.
  [DailyTaskTarget.recharge]: ({ events, offers }) => offers.areOn || events.today.chests < ConstForGame.MAX_RAND_DIAMOND_TIMES,
}

/** Nobody is asked for what he can't do any more today, and he can finish his day without it. */
export const taskStates = (player: Player) =>
  states(player, tasks).filter(({ taskid, status }) => status || (isLeft[tasks.get(taskid)!.target]?.(player) ?? true))
export const arenaTaskStates = (player: Player) => states(player, arenaTasks)

/** The day's tasks begin anew, of which the game has to hear as well. */
export function renewTasks(player: Player) {
  player.untold = [...new Set([...player.untold, ...Object.keys(player.done).map(Number)])]
  player.done = {}
}

const families = { changeTaskInfo: taskStates, arenaChangeTaskInfo: arenaTaskStates }
type Family = keyof typeof families

const statesOf = (player: Player, family: Family, ids: number[]) => families[family](player).filter(({ taskid }) => ids.includes(taskid))

/** How these tasks stand now, as a reply tells it. */
export function taskReport(player: Player, ids: number[]): Partial<Record<Family, ReturnType<typeof states>>> {
  const told = (Object.keys(families) as Family[]).map((family) => [family, statesOf(player, family, ids)] as const)
  return Object.fromEntries(told.filter(([, states]) => states.length))
}

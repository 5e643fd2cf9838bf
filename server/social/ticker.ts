import { LoopBroadcastType } from '../../src/model/rules'
import { after, append } from '../lists'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'

/** The congratulations that run over every player's screen. */

interface Line {
  id: number
  type: LoopBroadcastType
  name: string
  /** The row of the table `broadcast` that has its words. */
  words: number
}

const kept = 20
const allTasksDone = 10097

// Ids begin above 0, by which a game says that it has never asked.
const ticker = kind({ name: 'ticker', blank: (id) => ({ id, lastId: 1, lines: [] as Line[] }) })

export function addTickerLine(desk: Desk, type: LoopBroadcastType, { name }: Player, words: number) {
  const all = desk.openOrBlank(ticker)
  append(all.lines, { id: ++all.lastId, type, name, words }, kept)
}

export const cheerAllTasks = (desk: Desk, player: Player) => addTickerLine(desk, LoopBroadcastType.DailyTask, player, allTasksDone)

/** Tasks are counted without a desk, so the line follows at the end of the request. */
export function cheerIfDue(desk: Desk, player: Player) {
  if (player.isCheerDue) cheerAllTasks(desk, player)
  player.isCheerDue = false
}

/** A game that has just begun only learns where the lines stand, so that old ones aren't shown again. */
export function linesAfter(desk: Desk, seen: number) {
  const { lastId, lines } = desk.openOrBlank(ticker)
  if (seen < 1 || seen > lastId) return [{ id: lastId, type: LoopBroadcastType.Welcome, param1: '', param2: 0, param3: '' }]
  return after(lines, seen).map(({ id, type, name, words }) => ({ id, type, param1: name, param2: words, param3: '' }))
}

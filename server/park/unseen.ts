import type { Player } from './Player'
import { changedTotals, totals } from './purse'

/** For what somebody else does to a player's totals: he may be asking nothing, or only for the chat. */
export function changeUnseen(player: Player, change: () => void) {
  const before = totals(player)
  change()
  player.unseen = [...new Set([...player.unseen, ...Object.keys(changedTotals(before, player))])]
}

/** Other replies never reach the game, or it reads in them only what it has asked for. */
export const isRead = (path: string) =>
  !/^\/(chat|eventlog|payment|friend\/(getInfo|recommend|getReqList|logList|response|req|delete))\b/.test(path)

/** Those totals, for the first reply that brings them to his screen. */
export function takeUnseen(player: Player, path: string) {
  // A friend's park has totals of its own.
  const names = isRead(path) && path !== '/friend/visit' ? player.unseen.splice(0) : []
  return Object.fromEntries(Object.entries(totals(player)).filter(([name]) => names.includes(name)))
}

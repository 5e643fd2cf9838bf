import type { Player } from './Player'
import { changedTotals, totals } from './purse'

/** For what somebody else does to a player's totals: he may be asking nothing, or only for the chat. */
export function changeUnseen(player: Player, change: () => void) {
  const before = totals(player)
  change()
  player.unseen = [...new Set([...player.unseen, ...Object.keys(changedTotals(before, player))])]
}

/** Replies in which the game reads no totals, or which it never gets. */
const unread = /^\/(chat|friend|eventlog|payment)\b/

/** Those totals, for the first reply that brings them to his screen. */
export function takeUnseen(player: Player, path: string) {
  const names = unread.test(path) ? [] : player.unseen.splice(0)
  return Object.fromEntries(Object.entries(totals(player)).filter(([name]) => names.includes(name)))
}

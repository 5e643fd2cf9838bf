import { videoCoins } from '../events/videos'
import type { Desk } from '../store/Desk'
import { tribeOf } from '../union/Tribe'
import type { Player } from './Player'
import { changedTotals, totals } from './purse'
import { taskReport } from './tasks'

/** What a player's game has yet to hear besides the answers to its requests: which totals have changed, and which tasks moved on. */
export type News = Pick<Player, 'unseen' | 'untold'>
export const noNews: News = { unseen: [], untold: [] }

/** Notes what has changed since these totals were taken. */
export function noteTotals(player: Player, before: ReturnType<typeof totals>) {
  player.unseen = [...new Set([...player.unseen, ...Object.keys(changedTotals(before, player))])]
}

/** For what somebody else does to a player's totals: he may be asking nothing, or only for the chat. */
export function changeUnseen(player: Player, change: () => void) {
  const before = totals(player)
  change()
  noteTotals(player, before)
}

/** Other replies never reach the game, or it reads in them only what it has asked for. */
const isRead = (path: string) =>
  !/^\/(chat|eventlog|payment|friend\/(getInfo|recommend|getReqList|logList|response|req|delete))\b/.test(path)

/** Takes the news that a reply on this path brings to the game. Each is told once. */
export function takeNews(player: Player, path: string): News {
  if (!isRead(path)) return noNews
  // A friend's park has totals of its own.
  return { unseen: path === '/friend/visit' ? [] : player.unseen.splice(0), untold: player.untold.splice(0) }
}

/** Makes them news again: the reply that told them was lost. */
export function returnNews(player: Player, { unseen, untold }: News) {
  player.unseen = [...new Set([...player.unseen, ...unseen])]
  player.untold = [...new Set([...player.untold, ...untold])]
}

const only = <Totals extends object>(totals: Totals, isWanted: (name: string) => boolean) =>
  Object.fromEntries(Object.entries(totals).filter(([name]) => isWanted(name))) as Partial<Totals>

/** How the totals and tasks that are news stand now, as a reply tells it. */
export const report = (player: Player, { unseen, untold }: News) => ({
  ...only(totals(player), (name) => unseen.includes(name)),
  ...taskReport(player, untold),
})

/** What a reply that is given again names by itself, and has changed since. */
export const broughtUpToDate = (desk: Desk, player: Player, reply: object) =>
  only(
    { ...totals(player), guildDonate: tribeOf(desk, player)?.points ?? 0, nextAdCollectNum: videoCoins(player) },
    (name) => name in reply,
  )

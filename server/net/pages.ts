import { questions, wholeParks } from '../../src/model/rules'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { forgetAnswers } from './answers'
import { codes, must } from './endpoint'

/** A page of the game on which he plays or has played, in a browser or in the app. */
export interface Page {
  /** A random number. It serves as a fencing token: once another page plays, the server refuses what this one would change. */
  id: number
  /** Keys of its latest wishes, whose answers are kept. What was earned or paid for isn't among them (`earned` of the player). */
  answered: number[]
}

/** Pages remembered of each player. */
const mostPages = 20
/** Answers kept for a page that no longer plays: it can only ask again for what it was about to hear. */
const mostLeft = 10

/** Whether the page with this number plays. A request needn't have one, and a saved park no last page. */
export function plays({ pages }: Player, id?: number) {
  const last = pages.at(-1)?.id
  return !id || !last || id === last
}

/**
 * The page that was the last to load a park plays. What any other shows may not be true any more, so it can ask, but change nothing: only
 * what is earned or paid for is the player's wherever he is. It can't load a park either, or two that are left open would take it from
 * each other: the player goes on there under a new number.
 */
export function admit(desk: Desk, player: Player, path: string, { page, earned }: { page?: number; earned?: boolean }) {
  if (page && wholeParks.has(path)) begin(desk, player, page)
  else must(earned || plays(player, page) || questions.has(path), codes.elsewhere)
}

function begin(desk: Desk, { pages }: Player, id: number) {
  const last = pages.at(-1)
  if (id === last?.id) return
  must(!pages.some((page) => page.id === id), codes.elsewhere)
  if (last) forgetAnswers(desk, last.answered, mostLeft)
  pages.push({ id, answered: [] })
  for (const old of pages.splice(0, pages.length - mostPages)) forgetAnswers(desk, old.answered, 0)
}

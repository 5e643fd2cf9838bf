import { getDay } from '../core/times'
import { questions } from '../model/rules'
import { serverTime } from '../model/schedule'
import type { Request } from './operations'
import type { Reply } from './Reply'
import { thisPage } from './thisPage'

/** What the player has asked for, however often it is sent. */
export interface Wish {
  readonly request: Request
  /** An idempotency key: it goes with every try, so that the server makes the wish come true once. */
  readonly key: number
  /** The page's number then. Whoever has played elsewhere and goes on here has a new one, and what he wished for before stays refused. */
  readonly page?: number
  /** Resolves with whether it has been done. */
  end?: Promise<boolean>
  /** No try has got an answer. It may have come true all the same. */
  isLost?: boolean
  /** He couldn't see what something else has changed as he tapped for this: its answer was on its way, or had been lost. */
  isOvertaken?: boolean
  /** The player has gone on to another park, and hears no more of it unless he has paid for it. */
  isLeft?: boolean
}

/** As random as a whole number can be. */
export function newKey(): number {
  const [high, low] = crypto.getRandomValues(new Uint32Array(2))
  return (high >>> 11) * 2 ** 32 + low
}

export const wishFor = (request: Request, key = newKey()): Wish => ({ request, key, page: thisPage.id })

/** What only asks has nothing to come true. */
export const isQuestion = ({ to }: Request) => questions.has(to)

/**
 * The game shows it as done already, or the player has earned it: so it must come true, and is retried until the server has acknowledged
 * it.
 */
export const isOwed = ({ request: { isShown, isEarned } }: Wish) => isShown === true || isEarned === true

/** What is earned or paid for comes true also on a page that no longer plays. */
export const isEarnedOrPaid = ({ isEarned, isPaid }: Request) => isEarned === true || isPaid === true

/** Whether loading the park gives it up: otherwise it could come true unseen after that, as only what is earned or paid for may. */
export const mayBeDropped = (request: Request) => !isQuestion(request) && !isEarnedOrPaid(request)

/**
 * What has come true is only seen in a park that is loaded anew: it counts for a day that is over, or that the park's clock is yet to begin,
 * or is a new item that the player has put elsewhere since, or given up.
 */
export const isOutdated = ({ request: { isOfDay, places }, isLost }: Wish, { currentTime = serverTime() }: Reply) =>
  (isOfDay && getDay(currentTime) !== getDay(serverTime())) || (places && isLost)

/** Another wish, but about the same: another number of something, or the same in another way. */
export const isAboutSame = (one: Request, other: Request) => subjectOf(one) === subjectOf(other)
const subjectOf = ({ to, about, fields }: Request) => about ?? to + textOf({ ...Object(fields), num: undefined })
const textOf = (fields: unknown) => JSON.stringify(fields)

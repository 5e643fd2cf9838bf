import { Const } from './constants'

/** Times that client and server count by themselves, in ms. */

export const dayLength = 86_400_000

/** The number of the day since 1970: days change at midnight UTC. */
export const getDay = (ms: number) => Math.floor(ms / dayLength)

/** A fighter wins a point of health back in this time. */
const healingTime = 3_600_000 / Const.ResumeHp

/** The health that has come back since a moment, and the moment from which the next point counts. */
export function healthSince(since: number, now: number): { points: number; since: number } {
  const points = Math.max(0, Math.floor((now - since) / healingTime))
  return { points, since: since + points * healingTime }
}

/** The first piggy bank opens by itself at this level. */
export const firstPiggyBank = { level: 5, lasts: dayLength } as const

/** When the bank ends that follows one whose time is up, without a gap. */
export const nextBankEnd = (end: number, now: number) => end + firstPiggyBank.lasts * Math.ceil((now - end) / firstPiggyBank.lasts)

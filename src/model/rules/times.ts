import { Const } from './constants'

/** Times that client and server count by themselves, in ms. */

export const dayLength = 86_400_000

/** The number of the day since 1970: days change at midnight UTC. */
export const getDay = (ms: number) => Math.floor(ms / dayLength)

/** A fighter wins a point of health back in this time. */
export const healingTime = 3_600_000 / Const.ResumeHp

/** The first piggy bank opens by itself at this level. */
export const firstPiggyBank = { level: 5, lasts: dayLength } as const

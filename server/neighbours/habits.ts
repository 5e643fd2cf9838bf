import { catVisits } from '../offers/dated/luckyCat'
import { attacks } from './attacks'
import { friendliness } from './friendliness'
import type { Habit } from './Habit'
import { smallTalk } from './smallTalk'
import { tribeLife } from './tribeLife'

/** Each feature exports what the neighbours do in it; here they come together. */
export const habits: readonly Habit[] = [...smallTalk, ...tribeLife, ...friendliness, attacks, catVisits]

/** Those that can have their turns with a request on this path. */
export const habitsOn = (path: string) => habits.filter(({ waitsForPark }) => !waitsForPark || path === '/login/getUserInfo')

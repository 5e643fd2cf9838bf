/*
 * Joins the endpoints of the dated offers into one table by path; were two to share a path, the
 * later spread would win.
 */
import type { Endpoints } from '../../../net/endpoint'
import { festival } from './festival'
import { fiveDays } from './fiveDays'
import { hostAwards } from './hostAwards'
import { limitedDinosaur } from './limitedDinosaur'
import { luckyCat } from './luckyCat'
import { redEnvelopes } from './redEnvelopes'

export const dated = { ...limitedDinosaur, ...fiveDays, ...luckyCat, ...festival, ...redEnvelopes, ...hostAwards } satisfies Endpoints

/*
 * Joins the arena's three groups of endpoints into one table by path.
 */
import type { Endpoints } from '../../net/endpoint'
import { strengthening } from './fighters'
import { fights } from './fights'
import { rank } from './rank'

export const arena = { ...fights, ...strengthening, ...rank } satisfies Endpoints

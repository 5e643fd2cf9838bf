import { clock } from '../engine'
import { fallsOn } from './rules'

/** Whether the device's date is one of these two or lies between them. */
export const isToday = (first?: string, last?: string): boolean => Boolean(first && last && fallsOn(clock.now, [first, last]))

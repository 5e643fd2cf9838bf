import type { Habit } from './Habit'

/** Each feature exports what the neighbours do in it; here they come together. */
export const habits: readonly Habit[] = []

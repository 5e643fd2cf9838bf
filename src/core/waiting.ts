import { clock } from '../engine'
import type { ViewType } from './ViewType'
import { windows } from './windows'

/** What a tap has asked for and the server hasn't answered yet, with the kind of window that was on top: it is the same one if it is opened again. */
const underWay = new Map<Promise<unknown>, ViewType | undefined>()

/** The buttons of the window on top wait until this has ended, however it does. */
export function waitFor(answer: Promise<unknown>): void {
  underWay.set(answer, windows.getTop()?.type)
  void answer.finally(() => underWay.delete(answer))
}

/** Whether the window on top waits for an answer. */
export const isWaiting = () => [...underWay.values()].includes(windows.getTop()?.type)

/** Resolves once all that is on its way now has been answered, or has failed. */
export const allAnswered = () => Promise.allSettled(underWay.keys())

/** ms of play: while the host covers the game with a video or a payment, the clock stands still. */
const patience = 10_000

/** For what the host does: it can forget to answer, and the player must be able to try again. */
export const atMost = (answer: Promise<unknown>) =>
  Promise.race([answer.catch(() => {}), new Promise<void>((end) => void clock.delay(patience, end))])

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

import { clock, stage } from '../engine'
import type { ViewType } from './ViewType'
import { showTip, windows } from './windows'

interface Wait {
  /** The kind of window that was on top: it is the same one if it is opened again. */
  kind?: ViewType
  byHost: boolean
}

/** What a tap has asked for and isn't there yet. */
const underWay = new Map<Promise<unknown>, Wait>()

/** A window that comes with an answer opens in the next frame (`whenFree`). */
const framesToShow = 2

function lock(answer: Promise<unknown>, byHost: boolean): void {
  const tellCome = stage.touches.awaitAnswer()
  underWay.set(answer, { kind: windows.getTop()?.type, byHost })
  void answer.finally(() => {
    tellCome()
    clock.delayFrames(framesToShow, () => underWay.delete(answer))
  })
}

/** ms after which a player who sees nothing come of his tap hears that it isn't lost. */
const silence = 2500

/** The buttons of the window on top wait until the server's answer has come, or failed. */
export function waitFor(answer: Promise<unknown>): void {
  lock(answer, false)
  clock.once(silence, underWay, tellDelay)
}

function tellDelay(): void {
  if ([...underWay.values()].every(({ byHost }) => byHost)) return
  showTip('网络有点慢，请稍候…', 2000)
  clock.once(silence, underWay, tellDelay)
}

/** Whether the window on top waits for an answer. */
export const isWaiting = () => [...underWay.values()].some(({ kind }) => kind === windows.getTop()?.type)

/** Resolves once all that is on its way now has been answered, or has failed. */
export const allAnswered = () => Promise.allSettled(underWay.keys())

/** ms of play: while the host covers the game with a video or a payment, the clock stands still. */
const patience = 10_000

/** For what the host does: it can forget to answer, and the player must be able to try again. */
export const atMost = (answer: Promise<unknown>) =>
  Promise.race([answer.catch(() => {}), new Promise<void>((end) => void clock.delay(patience, end))])

/** The same buttons wait for what the host does, which the player sees. */
export const waitForHost = (answer: Promise<unknown>) => lock(atMost(answer), true)

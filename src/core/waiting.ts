import { clock, stage } from '../engine'
import type { ViewType } from './ViewType'
import { showTip, windows } from './windows'

interface Wait {
  /** The kind of window that has asked: it is the same one if it is opened again. */
  kind?: ViewType
  byHost: boolean
  onlyAsks?: boolean
}

/** Something that a window has asked the server for. */
export interface Asked {
  /** Resolves with whether it has been done, or what only asks has been told. */
  readonly answer: Promise<boolean>
  /** The server changes nothing for it, so another window of the kind can do without. */
  readonly onlyAsks?: boolean
  /** Asks once more. */
  repeat(): void
}

/** What a tap has asked for and isn't there yet. */
const underWay = new Map<Promise<unknown>, Wait>()

/** The window that asks just now, though another may still be on top. */
let asker: { kind: ViewType; asked: Asked[] } | undefined

/** Whatever is asked for within this call belongs to a window of this kind: it is about to open. Returns what that is, too. */
export function askedBy<Result>(kind: ViewType, act: () => Result): [Result, Asked[]] {
  const outer = asker
  const asked: Asked[] = []
  asker = { kind, asked }
  // What an earlier window of the kind wanted to know, this one asks by itself.
  for (const [answer, wait] of underWay) if (wait.onlyAsks && wait.kind === kind) underWay.delete(answer)
  try {
    return [act(), asked]
  } finally {
    asker = outer
  }
}

/** A window that comes with an answer opens in the next frame (`whenFree`). */
const framesToShow = 2

function lock(answer: Promise<unknown>, byHost: boolean, onlyAsks = false): void {
  const tellCome = stage.touches.awaitAnswer()
  underWay.set(answer, { kind: asker?.kind ?? windows.getTop()?.type, byHost, onlyAsks })
  void answer.finally(() => {
    tellCome()
    clock.delayFrames(framesToShow, () => underWay.delete(answer))
  })
}

/** ms after which a player who sees nothing come of his tap hears that it isn't lost. */
const silence = 2500

/** The buttons of the window that asks, or of the one on top, wait until the server's answer has come, or failed. */
export function waitFor(answer: Promise<unknown>, onlyAsks?: boolean): void {
  lock(answer, false, onlyAsks)
  clock.once(silence, underWay, tellDelay)
}

/** The same for what can be asked once more: without it, a window that opens has nothing to show. */
export function waitForAnswer(one: Asked): void {
  waitFor(one.answer, one.onlyAsks)
  asker?.asked.push(one)
}

/** A window that is still blank says so itself. */
export const tellSlowLine = () => void (windows.getTop()?.isBlank || showTip('网络有点慢，请稍候…', 2000))

function tellDelay(): void {
  if ([...underWay.values()].every(({ byHost }) => byHost)) return
  tellSlowLine()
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

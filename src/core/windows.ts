import { ViewType } from './ViewType'

/** Kinds of floating tips. `rechargeError`, `other` and `moonCake` show the caller's text. */
export enum AlertErrorType {
  net_error = 1,
  dinosaurBuyFoodOk = 2,
  dinosaurBuyFoodLimited = 3,
  rechargeError = 4,
  chatSendTooFastError = 5,
  other = -99,
  moonCake = 100,
}

/** What each kind of window is opened with, filled from the rows of all windows (`src/view/windows/kinds.ts`). */
// biome-ignore lint/suspicious/noEmptyInterface: a type couldn't be added to
export interface WindowArguments {}

/** What the layers below the window manager ask of it. */
export interface Windows {
  /** Opens a window of a kind; the further arguments are the kind's own. */
  openWindow<Kind extends keyof WindowArguments>(kind: Kind, secondLayer?: boolean, ...args: WindowArguments[Kind]): void
  /** Closes the top window, and shows the one below again unless told not to. */
  removeTop(showBelow?: boolean): void
  /** Closes everything; tells whether there was anything. */
  disposeAll(): boolean
  /** Closes everything at once, without slides. */
  clearViews(): void
  /** While it `isBlank`, it says itself that it waits. */
  getTop(): { type: ViewType; script: object; isBlank?: boolean } | undefined
  getViewSize(): number
  openPlayerLevelUpWin(level: number): void
  /** For a page that no longer plays. Until the player goes on here, nothing else can be done or said. */
  offerToGoOnHere(): void
  showNetErrorTips(kind: AlertErrorType, text?: string, ms?: number): void
  showErrorTipsWithImage(kind: AlertErrorType, text?: string, ms?: number): void
}

const missing = new Proxy({} as Windows, {
  get:
    (_, name) =>
    (...args: unknown[]) =>
      console.error(`Nobody manages windows: ${String(name)}`, ...args),
})

/** The window manager, once it has announced itself. */
export let windows: Windows = missing

/** Called by the window manager at the start; without an argument there is none again. */
export const fillWindows = (manager = missing) => {
  windows = manager
}

/** Late news neither closes nor covers a fight: it would end without its result. */
export const isFighting = () => windows.getTop()?.type === ViewType.dinosaurFightWin

/** A floating tip with the caller's own words. */
export const showTip = (words: string, ms?: number) => windows.showNetErrorTips(AlertErrorType.other, words, ms)

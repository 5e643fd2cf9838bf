import { Facade, type Mediator, notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { create, KitEvent, uiRoot, Window } from '../../kit'
import { type KindFacts, kindTable } from './kindTable'
import type { WindowBaseScript } from './WindowBaseScript'
import { WindowMediator } from './WindowMediator'

/** What a feature adds to the facts of a kind. */
export interface WindowRow<Script extends WindowBaseScript = WindowBaseScript, Args extends unknown[] = never[]> {
  script: new () => Script
  /** Left out, a kind that has a mediator gets the plain `WindowMediator`. */
  mediator?: new (
    name: string,
    view: NoInfer<Script>,
  ) => Mediator
  /** Gets what `openWindow` was given after the kind. Left out, the script fills its window in `onEnable`. */
  init?: (script: NoInfer<Script>, secondLayer: boolean, ...args: Args) => void
  /** For a kind that chooses among several components: the name of one. */
  component?: () => string
}

export type WindowRows = { readonly [Kind in ViewType]?: WindowRow }

/** Checks that script, mediator and `init` fit together. */
export const windowRow = <Script extends WindowBaseScript, Args extends unknown[] = []>(row: WindowRow<Script, Args>) =>
  row as unknown as WindowRow<WindowBaseScript, Args>

/** What the windows of these features are opened with. */
export type OpenedWith<Rows> = {
  [Kind in Rows extends unknown ? keyof Rows : never]: Rows extends { [K in Kind]: WindowRow<WindowBaseScript, infer Args> } ? Args : never
}

/** An open window. */
export interface ViewVO {
  type: ViewType
  view: Window
  script: WindowBaseScript
  /** It waits for what it is to show, and says so itself. */
  isBlank?: boolean
}

export const factsOf = (kind: ViewType): KindFacts | undefined => kindTable[ViewType[kind] as keyof typeof ViewType]

/** Makes a window with its script and mediator, ready to be shown. */
export function buildWindow(type: ViewType, row: WindowRow, secondLayer: boolean, args: unknown[]): ViewVO {
  const facts = factsOf(type)!
  const view = new Window()
  view.modal = true
  view.content = create(row.component?.() ?? facts.component)
  if (facts.place === 'whole') view.resize(uiRoot.width, uiRoot.height)
  // Dialogs take their size from their words.
  view.on(KitEvent.sized, null, place, view, facts)
  place(view, facts)

  const script = view.node.attach(row.script)
  const init = () => row.init?.(script, secondLayer, ...(args as never[]))
  if (facts.initFirst) init()
  mediate(type, row, script)
  if (!facts.initFirst) init()
  return { type, view, script }
}

/** Brings the home screen's panels back. */
const giveParkBack = (isBuying?: boolean) => notify(NoteName.DISPOSE_ALL_WINDOW, isBuying)

/**
 * Gives a window its mediator, unless it has it. A kind has one at a time, so a second window takes the first one's. A kind without one
 * still tells the home screen that the windows close.
 */
export function mediate(type: ViewType, row: WindowRow, script: WindowBaseScript): void {
  const name = factsOf(type)!.mediator
  if (!name) script.owner.on(ViewEvent.DISPOSE_ALL_WINDOW, null, giveParkBack)
  if (!name || Facade.instance.retrieveMediator(name)?.view === script) return
  Facade.instance.registerMediator(new (row.mediator ?? WindowMediator)(name, script))
}

function place(view: Window, facts: KindFacts): void {
  view.move((uiRoot.width - view.width) * (facts.place === 'besideAd' ? 3 / 4 : 1 / 2), (uiRoot.height - view.height) / 2)
}

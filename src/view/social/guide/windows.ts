/*
 * Ties two view types to the script behind each window and to the call that starts it.
 */
import { ViewType } from '../../../core/ViewType'
import { type WindowRows, windowRow } from '../../windows/factory'
import { PromptWinScript, promptLayout } from './prompt'
import { WelcomeWinScript } from './welcome'

export const guideWindows = {
  [ViewType.welcome]: windowRow({
    script: WelcomeWinScript,
    // The second parameter goes unused; title and content come from whoever opens the window.
    init: (script, _, title: string, content: string) => script.init(title, content),
  }),
  [ViewType.promptWin]: windowRow({ script: PromptWinScript, component: promptLayout, init: (script) => script.init() }),
} satisfies WindowRows

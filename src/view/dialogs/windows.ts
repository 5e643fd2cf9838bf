/*
 * Binds view types to the dialog scripts that show them, each row adapting the arguments of a
 * window request to its script's `init`. The second argument of these adapters is ignored here.
 * The prompt for customer service has no adapter, since its script fills itself in `onEnable`.
 * `satisfies` checks the table against `WindowRows` and still keeps the exact type of each row.
 */
import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { Plat } from '../../platform/Plat'
import { type WindowRows, windowRow } from '../windows/factory'
import { AlertGlodWinScript, AlertWinScript, type Answer, ConfirmWinScript, CustomServicePrompt, DesWinScript } from './dialogs'

export const dialogWindows = {
  [ViewType.alertWin]: windowRow({
    script: AlertWinScript,
    // Its words decide its size, whatever the caller wishes.
    init: (script, _, title: string, content: string, yesFunc?: Answer, _width?: number, _height?: number, switchAni?: boolean) =>
      script.init(title, content, yesFunc, switchAni),
  }),
  [ViewType.alertMaintenance]: windowRow({
    script: AlertWinScript,
    // It stands before the game's door: who can't leave tries to come in again.
    init: (script, _, message?: string) => script.init('', message, () => Plat.instance.exit() || notify(NoteName.LOGIN)),
  }),
  [ViewType.alertGoldWin]: windowRow({
    script: AlertGlodWinScript,
    // Given neither an answer nor `switchAni`, so the button does no more than close the alert,
    // and `hideView` falls back to true.
    init: (script, _, coins: string | number) => script.init('金币获得', coins),
  }),
  [ViewType.confirmWin]: windowRow({
    script: ConfirmWinScript,
    // The parameters of `init` are also the order in which a caller has to pass them, so changing
    // them there changes every request for this window.
    init: (script, _, ...args: Parameters<ConfirmWinScript['init']>) => script.init(...args),
  }),
  [ViewType.desWin]: windowRow({
    script: DesWinScript,
    init: (script, _, ...args: Parameters<DesWinScript['init']>) => script.init(...args),
  }),
  [ViewType.customServicePrompt]: windowRow({ script: CustomServicePrompt }),
} satisfies WindowRows

import { ViewType } from '../core/ViewType'
import { PopupManager } from '../view/windows/PopupManager'
import { find, words } from './screen'

/** The name of the kind of window that is on top. */
export const topKind = () => ViewType[PopupManager.instance.getTop()?.type ?? -1]
export const topUi = () => PopupManager.instance.getTop()!.script.ui

/** The words of an object on the screen, or of the top window, in one line. */
export const said = (path?: string) => words(path ? find(path) : topUi()).join('|')

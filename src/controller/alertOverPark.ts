import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ViewType } from '../core/ViewType'
import { windows } from '../core/windows'

/** An alert that moves the panels away and brings them back, also when an achieved task has come in between. */
export function alertOverPark(title: string, words: string): void {
  const leave = () => windows.getViewSize() || Facade.instance.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  Facade.instance.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
  windows.openWindow(ViewType.alertWin, false, title, words, leave)
}

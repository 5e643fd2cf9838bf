import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { text } from '../core/text'
import { ViewType } from '../core/ViewType'
import { Plat } from '../platform/Plat'
import { PopupManager } from '../view/windows/PopupManager'

/** Plays a rewarded video and gives the reward once it has been watched. When there is none to be had, an alert says so. */
export function afterVideo(reward: () => void): void {
  Plat.instance.openRewardAD().then((isWatched) => isWatched && reward(), tellOfFailure)
}

function tellOfFailure(): void {
  const popups = PopupManager.instance
  if (popups.getTop()?.type === ViewType.alertWin) return
  const close = () => Facade.instance.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  Facade.instance.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
  popups.openWindow(ViewType.alertWin, false, text('tip'), text('video_load_fail'), close)
}

/*
 * Opens the windows of two offers. Both commands announce the mode for windows first and need
 * neither player nor server, which is why they extend the plain command.
 */
import { type CommandRow, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'

class OpenOneRechargeWinCmd extends SimpleCommand {
  execute(): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    // Opens 100 ms after the mode was announced, whereas the bundle's window follows without a
    // pause.
    clock.delay(100, () => windows.openWindow(ViewType.giftBoxWin1, false))
  }
}

class OpenTimeLimitedBundleWinCmd extends SimpleCommand {
  execute(): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.timeLimitedBundleWin, false)
  }
}

export const openOfferCommands = [
  [NoteName.OPEN_ONE_RECHARGE_WINDOW, OpenOneRechargeWinCmd],
  [NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW, OpenTimeLimitedBundleWinCmd],
] satisfies CommandRow[]

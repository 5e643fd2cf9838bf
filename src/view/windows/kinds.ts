import { fillWindows } from '../../core/windows'
import { arenaWindows } from '../arena/windows'
import { authorizationWindows } from '../authorization/windows'
import { careWindows } from '../care/windows'
import { dialogWindows } from '../dialogs/windows'
import { eventWindows } from '../events/windows'
import { infoWindows } from '../info/windows'
import { offerWindows } from '../offers/windows'
import { settingWindows } from '../settings/windows'
import { shopWindows } from '../shop/windows'
import { friendWindows } from '../social/friends/windows'
import { guideWindows } from '../social/guide/windows'
import { taskWindows } from '../social/tasks/windows'
import { unionWindows } from '../union/windows'
import type { OpenedWith, WindowRows } from './factory'
import { PopupManager } from './PopupManager'

/** Each feature exports the rows of its windows from its own folder; here they come together. */
export const features = [
  dialogWindows,
  infoWindows,
  settingWindows,
  shopWindows,
  careWindows,
  eventWindows,
  offerWindows,
  arenaWindows,
  authorizationWindows,
  taskWindows,
  friendWindows,
  guideWindows,
  unionWindows,
] satisfies WindowRows[]

/** What `init` takes in a window's row is what it is opened with. */
declare module '../../core/windows' {
  interface WindowArguments extends OpenedWith<(typeof features)[number]> {}
}

/** Called once at the start: from now on windows open. */
export function startWindows(): void {
  for (const rows of features) PopupManager.instance.addKinds(rows)
  fillWindows(PopupManager.instance)
}

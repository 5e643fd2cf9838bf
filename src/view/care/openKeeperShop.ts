import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'

/** For a window that finds too few keepers. The shop comes when the tap has been dealt with. */
export function openKeeperShop({ closeOthers = true } = {}): void {
  if (closeOthers) windows.disposeAll()
  clock.delay(0, () => windows.openWindow(ViewType.keeperShop, false))
}

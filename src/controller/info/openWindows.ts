import { type Notification, SimpleCommand } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'

/** What earns shows its income; everything else describes itself. */
export class OpenBuildingInfoWinCmd extends SimpleCommand {
  execute({ body: cfgId }: Notification<number>): void {
    const model = GameConfigManager.instance.getBuildingInfoById(cfgId)
    if (model) windows.openWindow(model.infoWinType === 1 ? ViewType.buildingInfo_1 : ViewType.buildingInfo_2, false, cfgId)
  }
}

export class OpenDinosaurBuildingInfoWinCmd extends SimpleCommand {
  execute({ body: id }: Notification<number>): void {
    windows.openWindow(ViewType.dinosaurInfo, false, id)
  }
}

export class OpenPlayerInfoWinCmd extends SimpleCommand {
  execute(): void {
    windows.openWindow(ViewType.playerInfoWin, false)
  }
}

/** Waits a moment, so that whatever brought the level is seen first. */
export class OpenPlayerLevelUpWinCmd extends SimpleCommand {
  execute({ body: level }: Notification<number>): void {
    // However long it has to wait: the next load of the park tells of those that nobody has heard of.
    PlayerManager.instance.toldLevel = Math.max(PlayerManager.instance.toldLevel, level)
    clock.delay(200, () => whenFree(`level ${level}`, Leisure.hands, () => windows.openPlayerLevelUpWin(level)))
  }
}

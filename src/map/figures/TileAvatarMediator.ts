import { NoteName } from '../../core/NoteName'
import { ViewMediator } from '../../core/ViewMediator'
import { PlayerManager } from '../../model/PlayerManager'
import { Model } from '../../model/rules'
import { TileEvent } from '../items/TileEvent'
import type { TileAvatarScript } from './TileAvatarScript'
import { AvatarType } from './TileAvatarVO'

/** Turns the tap on a figure into what the figure is there for. */
export class TileAvatarMediator extends ViewMediator<TileAvatarScript> {
  constructor(name: string, view: TileAvatarScript) {
    super(name, view)
    this.hear(TileEvent.SELECT, this.select)
  }

  private select(): void {
    const { avatarType, realId, cfgId } = this.view.vo
    if (avatarType === AvatarType.Help && this.canRescue()) this.sendNotification(NoteName.STRAY_DINOSAUR_HELP, realId)
    else if (avatarType === AvatarType.LostFound) this.sendNotification(NoteName.CLICK_NPC_ON_MAP, cfgId)
    else if (avatarType === AvatarType.YearMonster) this.sendNotification(NoteName.ACTIVITY_NIAN_CLICK)
  }

  /** At home a stray needs a finished rescue centre to go to. */
  private canRescue(): boolean {
    if (PlayerManager.instance.visitId !== undefined) return true
    return this.player.getBuildingExistByModelId(Model.rescueCentre) === 1
  }
}

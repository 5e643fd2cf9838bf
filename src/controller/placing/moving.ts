import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { QuitEditingModeScene } from '../../model/vo'
import type { MovedItem } from '../../net/operations'
import { PlacingCmd } from './PlacingCmd'

export class SaveEditingBuildingCmd extends PlacingCmd {
  execute(): void {
    this.saveMoves()
    this.sendNotification(NoteName.EDITING_MODE_IS_QUIT, [true, QuitEditingModeScene.edting])
  }
}

/** The records hold the cells that the server knows: there the items go back when it refuses a later move. */
export class SaveEditingBuildingOkCmd extends PlacingCmd {
  execute({ body }: Notification<readonly MovedItem[]>): void {
    for (const { serid, x, y, orientation } of body) this.player.updateBuilding(serid, { posX: x, posY: y, direction: orientation })
  }
}

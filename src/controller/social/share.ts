import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ParkCommand } from '../ParkCommand'

/** Every share is reported, whatever it was about; the server knows which to reward. */
class WxShareCmd extends ParkCommand {
  execute(): void {
    this.server.shareWx()
  }
}

export const shareCommands = [[NoteName.SHARE_WX, WxShareCmd]] satisfies CommandRow[]

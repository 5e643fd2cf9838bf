import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { Reply } from '../../net/Reply'
import { ParkCommand } from '../ParkCommand'
import { applyTaskProgress } from '../taskProgress'

/** Every share is reported, whatever it was about; the server knows which to reward. */
class WxShareCmd extends ParkCommand {
  execute(): void {
    this.server.shareWx()
  }
}

class WxShareOkCmd extends ParkCommand {
  execute({ body: { changeTaskInfo } }: Notification<Reply>): void {
    if (changeTaskInfo) applyTaskProgress(changeTaskInfo)
  }
}

export const shareCommands: readonly CommandRow[] = [
  [NoteName.SHARE_WX, WxShareCmd],
  [NoteName.SHARE_WX_OK, WxShareOkCmd],
]

import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { ShareType } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/** Every share is reported, whatever it was about; the server knows which to reward. */
class WxShareCmd extends ParkCommand {
  execute({ body: [, sourceOfLink] }: Notification<[about: ShareType, sourceOfLink?: number]>): void {
    this.server.shareWx(sourceOfLink)
  }
}

export const shareCommands = [[NoteName.SHARE_WX, WxShareCmd]] satisfies CommandRow[]

import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { AlertErrorType, windows } from '../../../core/windows'
import type { StealReply } from '../../../map/tiles/flights'
import type { FriendHelp } from '../../../map/tiles/messages'
import { codes, isDinosaurModel } from '../../../model/rules'
import type { FriendWork } from '../../../net/operations'
import { ParkCommand } from '../../ParkCommand'
import { afterVideo } from '../../video'

/** What a guest does in a park: he takes coins and speeds up works. The tiles show what comes of it. */

/** Why there are no coins, by the server's code. */
const reasons: Record<number, string> = { [codes.noFriend]: 'stole_fail_des2', [codes.takenOften]: 'stole_fail_des4' }

class CollectFriendCoinCmd extends ParkCommand {
  execute({ body: realId }: Notification<number>): void {
    const { visitId } = this.store
    const item = this.player.getBuildingByRealId(realId)
    if (item && visitId !== undefined) this.server.collectFriendCoin(visitId, realId, Number(isDinosaurModel(item.cfgId)))
  }
}

class CollectFriendCoinOkCmd extends ParkCommand {
  execute({ body: [{ ret }] }: Notification<[StealReply, number]>): void {
    const reason = reasons[Number(ret)]
    if (reason) windows.openWindow(ViewType.alertWin, false, text('stole_fail'), text(reason))
  }
}

class AccFriendBuildCmd extends ParkCommand {
  execute({ body: work }: Notification<FriendWork>): void {
    afterVideo('好友加速', () => this.server.accFriendBuild(work))
  }
}

class AccFriendOkCmd extends ParkCommand {
  /** The work may have ended while the video played. */
  execute({ body: [, , isOver] }: Notification<FriendHelp>): void {
    const [title, words] = isOver ? ['tip', 'acc_over'] : ['succ', 'acc_ok']
    windows.openWindow(ViewType.alertWin, false, text(title), text(words))
  }
}

/** No reply has come; the button is still there for another try. */
class AccFriendFailCmd extends ParkCommand {
  execute(): void {
    windows.showNetErrorTips(AlertErrorType.net_error)
  }
}

export const guestCommands = [
  [NoteName.COLLECT_FRIEND_COIN, CollectFriendCoinCmd],
  [NoteName.COLLECT_FRIEND_COIN_OK, CollectFriendCoinOkCmd],
  [NoteName.ACC_FRIEND_BUILD, AccFriendBuildCmd],
  [NoteName.ACC_FRIEND_BUILD_OK, AccFriendOkCmd],
  [NoteName.ACC_FRIEND_HATCH_OK, AccFriendOkCmd],
  [NoteName.ACC_FRIEND_BUILD_FAIL, AccFriendFailCmd],
] satisfies CommandRow[]

/*
 * Handles the five-day recharge activity: asks for its state, claims an award, and shows what was
 * received. A claim goes to the server with the activity and the award, and its reply marks the
 * award in the view before a window names the goods.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { ParkCommand } from '../../ParkCommand'

class ActivityFiveRechargeGetInfoCmd extends ParkCommand {
  execute(): void {
    this.server.fiveRechargeActGetInfo()
  }
}

class ActivityFiveRechargeGetAwardCmd extends ParkCommand {
  execute({ body: [activityId, awardId] }: Notification<[number, number]>): void {
    this.server.fiveRechargeActGetAward(activityId, awardId)
  }
}

/**
 * Either amount may be missing from the reply. The second part names the award that was claimed.
 */
type Claimed = [{ addDiamond?: number; addGold?: number }, { rewardId: number }]

class ActivityFiveRechargeGetAwardOkCmd extends ParkCommand {
  execute({ body: [{ addDiamond, addGold }, { rewardId }] }: Notification<Claimed>): void {
    // Sent at once, while the window below may have to wait for the player's hands to be free.
    this.sendNotification(NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD_TV, rewardId)
    // Names the goods if there is one kind: 20 diamonds and no gold give 获得钻石x20. An amount of 0
    // counts as missing, and with both kinds or neither the text stays empty.
    const words = addDiamond && !addGold ? `获得钻石x${addDiamond}` : addGold && !addDiamond ? `获得金币x${addGold}` : ''
    whenFree('five days', Leisure.hands, () => windows.openWindow(ViewType.alertWin, false, '恭喜获得', words))
  }
}

export const fiveDayCommands = [
  [NoteName.ACTIVITY_FIVE_RECHARGE_GET_INFO, ActivityFiveRechargeGetInfoCmd],
  [NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD, ActivityFiveRechargeGetAwardCmd],
  [NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD_OK, ActivityFiveRechargeGetAwardOkCmd],
] satisfies CommandRow[]

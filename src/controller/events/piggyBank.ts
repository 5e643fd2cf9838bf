/*
 * Shows the piggy bank and keeps the player's copy in line with the server's replies. An info
 * reply overwrites the amounts and the end time, and a reward reply empties one side and works out
 * the status again. Both then send the same bank object that was changed, so receivers see the
 * updated values.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import { PiggyBankStatusType, PiggyBankType, piggyBankStatus } from '../../model/rules'
import { ParkCommand } from '../ParkCommand'

class OpenPiggyBankWindowCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.piggyBankWin, false, this.player.getPiggyBankInfo())
  }
}

class ActivityPiggyBankGetInfoCmd extends ParkCommand {
  execute(): void {
    this.server.getPiggyBankInfo()
  }
}

class ActivityPiggyBankGetInfoOKCmd extends ParkCommand {
  execute({ body }: Notification<{ id: number; bankGold: number; bankDiamond: number; endTime: number }>): void {
    const bank = this.player.getPiggyBankInfo()
    // Translates the reply's names into the bank's own: `bankGold` becomes `goldValue`,
    // `bankDiamond` becomes `gemVaule`. Other fields, such as `status`, keep their values.
    Object.assign(bank, { id: body.id, goldValue: body.bankGold, gemVaule: body.bankDiamond, endTimeStamp: body.endTime })
    // The last one may have ended a moment ago, and this is the next.
    if (body.id && bank.status === PiggyBankStatusType.notExist) bank.status = PiggyBankStatusType.notFull
    this.sendNotification(NoteName.ACTIVITY_PIGGY_BANK_GET_INFO_TV, bank)
  }
}

class ActivityPiggyBankGetRewardCmd extends ParkCommand {
  execute({ body: { type, orderId } }: Notification<{ type: PiggyBankType; orderId: string }>): void {
    this.server.getPiggyBankReward(type, orderId)
  }
}

class ActivityPiggyBankGetRewardOKCmd extends ParkCommand {
  execute({ body: [, type] }: Notification<[unknown, PiggyBankType]>): void {
    const bank = this.player.getPiggyBankInfo()
    // Empties the side that was paid out and leaves the other. For coins, a bank with 500 coins
    // and 20 diamonds becomes 0 and 20.
    bank[type === PiggyBankType.coins ? 'goldValue' : 'gemVaule'] = 0
    const { id = 0, goldValue = 0, gemVaule = 0 } = bank
    // Has to follow the emptying, since the status is worked out from what is left, here 0 and 20,
    // and from the config of this bank's id. Fields not yet set count as 0.
    bank.status = piggyBankStatus(goldValue, gemVaule, GameConfigManager.instance.getPiggyBankConfigById(id))
    this.sendNotification(NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD_TV, [bank, type])
  }
}

export const piggyBankCommands = [
  [NoteName.OPEN_PIGGY_BANK_WINDOW, OpenPiggyBankWindowCmd],
  [NoteName.ACTIVITY_PIGGY_BANK_GET_INFO, ActivityPiggyBankGetInfoCmd],
  [NoteName.ACTIVITY_PIGGY_BANK_GET_INFO_OK, ActivityPiggyBankGetInfoOKCmd],
  [NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD, ActivityPiggyBankGetRewardCmd],
  [NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD_OK, ActivityPiggyBankGetRewardOKCmd],
] satisfies CommandRow[]

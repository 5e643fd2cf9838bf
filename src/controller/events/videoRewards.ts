import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import type { Reply } from '../../net/Reply'
import { alertOverPark } from '../alerts'
import { ParkCommand } from '../ParkCommand'
import { applyTaskProgress } from '../taskProgress'

class ActivityRandomDiamondGetAwardCmd extends ParkCommand {
  execute(): void {
    this.server.getAwardForRandomDiamond()
  }
}

class ActivityRandomDiamondGetAwardOKCmd extends ParkCommand {
  execute({ body: { addDiamond, changeTaskInfo } }: Notification<Reply>): void {
    this.store.randomGemLastGetTimeStamp = this.schedule.getServerTime()
    this.store.rndDiamondGiftTimes += 1
    this.player.randomGemVisible = false
    this.sendNotification(NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE, false)
    this.sendNotification(NoteName.RANDOM_DIAMOND_GET_AWARD_TV, addDiamond)
    applyTaskProgress(changeTaskInfo, { count: false })
  }
}

class FreeDiamondOKCmd extends ParkCommand {
  execute({ body: { changeTaskInfo } }: Notification<Reply>): void {
    alertOverPark(text('dino_gift_award_display_title'), text('free_ad'))
    this.store.adDiamondTimes -= 1
    this.sendNotification(NoteName.REFRESH_FREEDIAMOND_BTN)
    applyTaskProgress(changeTaskInfo)
  }
}

class GetAdGoldOKCmd extends ParkCommand {
  execute({ body: { changeTaskInfo } }: Notification<Reply>): void {
    applyTaskProgress(changeTaskInfo, { count: false })
  }
}

/** Diamonds and coins for a video. */
export const videoRewardCommands: readonly CommandRow[] = [
  [NoteName.RANDOM_DIAMOND_GET_AWARD, ActivityRandomDiamondGetAwardCmd],
  [NoteName.RANDOM_DIAMOND_GET_AWARD_OK, ActivityRandomDiamondGetAwardOKCmd],
  [NoteName.FREE_DIAMOND_OK, FreeDiamondOKCmd],
  [NoteName.AD_GOLD_OK, GetAdGoldOKCmd],
]

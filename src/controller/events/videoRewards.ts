/*
 * Grants diamonds for watching videos. The random diamond is requested from the server, and its
 * reply records the time and the count before the button is hidden and the amount is shown. The
 * free diamond has just its success handled here.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { startTime } from '../../model/schedule'
import { alertOverPark } from '../alerts'
import { ParkCommand } from '../ParkCommand'

class ActivityRandomDiamondGetAwardCmd extends ParkCommand {
  execute(): void {
    this.server.getAwardForRandomDiamond()
  }
}

class ActivityRandomDiamondGetAwardOKCmd extends ParkCommand {
  execute({ body: { addDiamond } }: Notification<{ addDiamond: number }>): void {
    // The stamp and the counter are updated together, one step for each granted award.
    this.store.randomGemLastGetTimeStamp = startTime()
    this.store.rndDiamondGiftTimes += 1
    // The flag on the player and the note below must agree: one is the kept state, the other tells
    // the button.
    this.player.randomGemVisible = false
    this.sendNotification(NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE, false)
    this.sendNotification(NoteName.RANDOM_DIAMOND_GET_AWARD_TV, addDiamond)
  }
}

class FreeDiamondOKCmd extends ParkCommand {
  execute(): void {
    alertOverPark(text('dino_gift_award_display_title'), text('free_ad'))
    // Lowered before the refresh, which carries no number: with 3 left, the button is refreshed
    // when the store already says 2.
    this.store.adDiamondTimes -= 1
    this.sendNotification(NoteName.REFRESH_FREEDIAMOND_BTN)
  }
}

/** Diamonds and coins for a video. */
export const videoRewardCommands = [
  [NoteName.RANDOM_DIAMOND_GET_AWARD, ActivityRandomDiamondGetAwardCmd],
  [NoteName.RANDOM_DIAMOND_GET_AWARD_OK, ActivityRandomDiamondGetAwardOKCmd],
  [NoteName.FREE_DIAMOND_OK, FreeDiamondOKCmd],
] satisfies CommandRow[]

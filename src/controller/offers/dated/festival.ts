/*
 * Passes the wishes of the festival's windows on to the server: the present state, an exchange,
 * and the purchase of moon cakes. Nothing is stored or checked on the way, and the replies have no
 * command here.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ParkCommand } from '../../ParkCommand'

class ActivityMidAutumnFestivalGetinInfoCmd extends ParkCommand {
  execute(): void {
    this.server.midAutumnFestivalGetInfo()
  }
}

class ActivityMidAutumnFestivalExchangeCmd extends ParkCommand {
  /**
   * The id says which exchange is meant and goes on unchanged.
   */
  execute({ body: id }: Notification<number>): void {
    this.server.midAutumnFestivalExchange(id)
  }
}

class ActivityMidAutumnFestivalBuyMoonCakeCmd extends ParkCommand {
  execute({ body: amount }: Notification<number>): void {
    this.server.midAutumnFestivalPurchaseMoonCake(amount)
  }
}

/** The commands of the festival's windows: each window has its own for as long as it is open. */
export const festivalCommands = [
  [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_GETINFO, ActivityMidAutumnFestivalGetinInfoCmd],
  [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE, ActivityMidAutumnFestivalExchangeCmd],
] satisfies CommandRow[]
/**
 * Kept apart from the other two because buying has a window of its own, so these rows can come and
 * go without touching those.
 */
export const moonCakeCommands = [[NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY, ActivityMidAutumnFestivalBuyMoonCakeCmd]] satisfies CommandRow[]

/*
 * Runs the daily sign-in calendar and opens the announcement window. A request for calendar data
 * is answered at once from the store, while a claim goes to the server and takes effect when its
 * OK reply arrives. That reply moves the stored sign-in on by one day, and the new day decides
 * which award is put into words. The alert with those words leads on to the next automatic window
 * and, for one kind of claim, to a share.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { formatTime } from '../../core/times'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import { type DailySignConfigVO, GameConfigManager } from '../../model/config'
import { nextSignInId, SignInAward, signInAmount } from '../../model/rules'
import { ShareType } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

type Claim = [isDouble: boolean, kind: number]

/** The kind of claim that is followed by a share. */
const bySharing = 2

const config = () => GameConfigManager.instance
/**
 * Spreads the config map's values into an array for `nextSignInId`, so what follows a given id
 * depends on the configured days and not on adding one here.
 */
const dayAfter = (id: number) => nextSignInId(id, [...config().dailySignConfig.values()])

class GetDailySignWinDataCmd extends ParkCommand {
  execute(): void {
    const { dailySignId, dailySigned, dailySignStamp } = this.store
    // The signed flag alone isn't enough, since it stays set after the day is over. It counts when
    // the stored stamp formats to the same text as the present time.
    const state = dailySigned && formatTime(dailySignStamp) === formatTime(clock.now)
    const today = state ? dailySignId : dayAfter(dailySignId)
    const model = config().getDailySignDataInSameGroupById(today)
    // The id sent is the last day already signed. With day 4 signed today it is 4; with day 4
    // signed yesterday, and `dayAfter` giving 5, it is 5 - 1, again 4, but with `state` false.
    this.sendNotification(NoteName.GET_DAILY_SIGN_WIN_DATA_OK, { id: state ? today : today - 1, state, model })
  }
}

class DailySignGetAwardCmd extends ParkCommand {
  execute({ body }: Notification<Claim>): void {
    this.server.dailySignGetAward(...body)
  }
}

/**
 * Coins and diamonds are worded as an amount, which a double claim can change. For other types
 * `value` is the id of a goods model, and the result is undefined when the config has no such
 * model.
 */
function awardWords({ type, value }: DailySignConfigVO, isDouble: boolean): string | undefined {
  if (type === SignInAward.coins) return `获得金币x${signInAmount(value, isDouble)}`
  if (type === SignInAward.diamonds) return `获得钻石x${signInAmount(value, isDouble)}`
  const model = config().getModelOfGoods(value)
  return model && `恭喜解锁${model.name}`
}

class DailySignGetAwardOKCmd extends ParkCommand {
  execute({ body: [reply, [isDouble, kind]] }: Notification<[{ dailyunlock?: number[] }, Claim]>): void {
    const { player } = this
    for (const goods of reply.dailyunlock ?? []) player.addDailySignUnlockGoods(goods)
    player.setDailySignState(true)
    player.setDailySignStamp(clock.now)
    // Must come before the lookup of `day`: the award just claimed belongs to the day after the
    // one that was stored until now.
    player.setDailySignID(dayAfter(player.getDailySignID()))
    const day = config().getDailySignDataById(player.getDailySignID())
    const tell = () => this.tell(kind, day && awardWords(day, isDouble))
    // After a slow reply he may have left the calendar.
    if (windows.getTop()?.type === ViewType.dailySignWin) tell()
    else whenFree('sign-in', Leisure.home, tell)
  }

  private tell(kind: number, words?: string): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    // Closing comes before opening, or the alert would be closed along with the rest.
    windows.disposeAll()
    if (words) windows.openWindow(ViewType.alertWin, false, '签到奖励', words, () => this.goOn(kind))
    else this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  }

  private goOn(kind: number): void {
    this.facade.retrieveProxy(ProxyName.AUTO_OPEN_CHECK_PROXY).openNextOrLeave()
    if (kind === bySharing) this.sendNotification(NoteName.SHARE_WX, [ShareType.DailySign])
  }
}

class OpenAnnouncementWinCmd extends ParkCommand {
  execute(): void {
    windows.openWindow(ViewType.activityAnnouncementWin, false)
  }
}

/** The two windows of every day: the calendar and the news. */
export const dailyCommands = [
  [NoteName.GET_DAILY_SIGN_WIN_DATA, GetDailySignWinDataCmd],
  [NoteName.DAILY_SIGN_GET_AWARD, DailySignGetAwardCmd],
  [NoteName.DAILY_SIGN_GET_AWARD_OK, DailySignGetAwardOKCmd],
  [NoteName.OPEN_ANNOUNCEMENT_WINDOW, OpenAnnouncementWinCmd],
] satisfies CommandRow[]

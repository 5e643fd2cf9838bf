/*
 * Turns taps in the village into requests and windows. Taps on six of the places pass a lock,
 * which a fitting reply or a pause of two seconds opens again. For the skills and the board the
 * player's job is asked for first, and the lock is taken when that answer arrives. The windows for
 * these places open through the function at the end, which drops a reply that comes when the
 * player has left the village or has another window open.
 */
import { EventLogCmd } from '../../controller/EventLogCmd'
import type { Answers, CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { SceneManager, SceneName } from '../../core/SceneManager'
import { ViewMediator } from '../../core/ViewMediator'
import { ViewType } from '../../core/ViewType'
import { showTip, type WindowArguments, windows } from '../../core/windows'
import { clock, type EventName, tellDropped } from '../../engine'
import { codes } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'
import { type BaseInfoAnswer, UnionActEvent, UnionSceneOperationType } from '../../model/vo'
import { NetCommand } from '../../net/NetCommand'
import { alertFriendRefusal } from '../social/friends/refusals'
import { askForMessages } from './board'
import { activityOf } from './contest/activityHall'
import { UnionButtonCallbackEvent as Click } from './events'
import type { UnionSceneScript } from './UnionSceneScript'

/**
 * In milliseconds: the longest that one tap can hold up the next if no reply comes.
 */
const lockTime = 2000

const onlyAtHome = () => showTip('回到公园后才能使用')

/** Opens the village's windows; some need a reply first. */
export class UnionSceneMediator extends ViewMediator<UnionSceneScript> {
  /**
   * False from an accepted tap until unlock() runs.
   */
  private click_enable = true

  override commands(): readonly CommandRow[] {
    return [[NoteName.EVENT_LOG, EventLogCmd]]
  }

  override onRegister(): void {
    const locked: [EventName<[]>, act: () => void][] = [
      [Click.CLICK_HALL, () => this.server.getSelfUnionInfo(UnionActEvent.ENTER)],
      [Click.CLICK_ACTIVITY, () => this.server.unionCustomAgreement(NetCommand.GetUnionActivityInfo)],
      [Click.CLICK_ALTAR, () => this.openWith(ViewType.ALTAR)],
      [Click.CLICK_SHOP, () => this.openWith(ViewType.UnionShop)],
      [Click.CLICK_GIFT, () => this.openWith(ViewType.unionGift)],
      [Click.CLICK_RANK, () => this.openWith(ViewType.unionRankWin)],
    ]
    // The hall and the activity wait for a reply with the lock shut. The other four call
    // openWith(), which unlocks at once, so for them it only matters whether an earlier tap is
    // still waiting.
    for (const [event, act] of locked) this.hear(event, () => this.lock() && act())
    // What these two windows allow depends on the player's job, which may have changed.
    for (const event of [Click.CLICK_TECH, Click.CLICK_BOARD]) this.hear(event, (purpose) => this.server.askForOwnJob(purpose))
    this.hear(Click.CLICK_BACK_HOME, () => this.sendNotification(NoteName.BACK_HOME))
    // The tribe's commands are registered for as long as this mediator is; onRemove() sends the
    // same notification with false.
    this.sendNotification(NoteName.REGISTER_UNION_CMD, true)
  }

  override onRemove(): void {
    super.onRemove()
    this.sendNotification(NoteName.REGISTER_UNION_CMD, false)
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_SELF_UNION_INFO_OK]: (info) => this.openWith(ViewType.lookSelfUnionInfo, info),
      [NoteName.GET_SELF_UNION_INFO_FAIL]: this.unlock,
      [NoteName.GET_SELF_BASE_UNION_INFO]: this.askForWindow,
      [NoteName.ENTER_TECH]: (reply) => this.openWith(ViewType.TECH, reply),
      [NoteName.UNION_BOARD_OK]: (reply) => this.openWith(ViewType.unionBoard, reply),
      [NoteName.GET_UNION_ACTIVITY_INFO_OK]: this.openActivity,
      [NoteName.EXIT_UNION_OK]: this.leave,
      // New names and descriptions are refused with the same codes as in founding.
      [NoteName.CREATE_UNION_FAIL]: ({ type }) =>
        showTip(type === codes.badIntro ? '这段介绍不能用，换一段吧' : '这个名称不能用，换一个吧'),
      [NoteName.ADD_FRIEND_ERROR]: alertFriendRefusal,
      // The chat offers these here too, but their commands live in the park.
      [NoteName.VISIT]: onlyAtHome,
      [NoteName.ADD_FRIEND]: onlyAtHome,
      [NoteName.OPEN_DINOSAUR_INFO_WINDOW]: onlyAtHome,
    }
  }

  /** Whether a tap may act; if so, the next ones wait. */
  private lock(): boolean {
    if (!this.click_enable) {
      tellDropped('the village waits for what the last tap brings')
      return false
    }
    this.click_enable = false
    // Frees the taps even when the reply is lost or fails without a notification heard here.
    clock.once(lockTime, this, this.unlock)
    return true
  }

  private unlock(): void {
    this.click_enable = true
  }

  /**
   * Second step for the board and the skills. An answer that is no array, or one that comes while
   * the lock is shut, ends here. With BOARD the messages are asked for, and UNION_BOARD_OK then
   * opens the window; any other purpose asks for the skills, which ENTER_TECH opens.
   */
  private askForWindow(answer: BaseInfoAnswer): void {
    if (!Array.isArray(answer) || !this.lock()) return
    const [, purpose] = answer
    if (purpose === UnionSceneOperationType.BOARD) askForMessages(this.server, UnionActEvent.ENTER)
    else this.server.unionCustomAgreement(NetCommand.GetUnionSkillInfo, undefined, NoteName.UNION_OPERATE_FAIL, UnionActEvent.ENTER)
  }

  private leave(): void {
    // The id is cleared first, so that whatever BACK_HOME sets off already finds it at 0.
    UnionManager.instance.unionId = 0
    this.sendNotification(NoteName.BACK_HOME)
  }

  private openActivity(info: Parameters<typeof activityOf>[0]): void {
    // Unlocks in both cases, or the tip would leave the next tap waiting for the rest of the two
    // seconds.
    this.unlock()
    if (activityOf(info)) open(ViewType.unionActivity, info)
    else showTip('当前没有活动')
  }

  /**
   * The type parameter ties the reply to the kind, so a window cannot be opened with another one's
   * arguments.
   */
  private openWith<Kind extends keyof WindowArguments>(kind: Kind, ...reply: WindowArguments[Kind]): void {
    this.unlock()
    open(kind, ...reply)
  }
}

/** A late reply opens nothing over another window, nor on the way out. */
function open<Kind extends keyof WindowArguments>(kind: Kind, ...reply: WindowArguments[Kind]): void {
  if (SceneManager.instance.currentSceneName === SceneName.UnionScene && windows.getViewSize() === 0)
    windows.openWindow(kind, false, ...reply)
  else tellDropped('its answer has come while the player is at something else')
}

/*
 * Fills one window with either the one-time invitation rewards or the daily ones, and handles the
 * taps on their rows. When the window is enabled the mediator picks the page: one-time rewards
 * while some are still open, daily tasks after that. The daily page starts empty and is filled by
 * the reply to a request. A shared link is reported once sharing succeeds, and a claimed daily
 * award is marked in the list that the window keeps.
 */
import type { Answers } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { event } from '../../engine'
import { GameConfigManager, type InviteGiftVO } from '../../model/config'
import { DailyInviteStauts, dailyInvitation } from '../../model/rules'
import { type DailyInviteVO, type InviteGiftInfo, InviteSource, MonthCardPage, ShareType } from '../../model/vo'
import type { UI_ActivityInviteGiftListItem as Row, UI_ActivityInviteGiftWin } from '../../ui'
import { shareInvitation } from '../common/shareInvitation'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

/**
 * Carries the id of a one-time reward or the shared dailyInvitation value, so the row buttons and
 * the button of the daily page take the same path.
 */
const invite = event<[sourceOfLink: number]>('invite')
const getAward = event<[dailyReward: number]>('getAward')

/** The pages of the window, and of its rows. */
enum Page {
  once = 0,
  daily = 1,
}

function showReward(row: Row, page: Page, { desc, icon }: InviteGiftVO, isDone: boolean): void {
  row.m_btnCtl.selectedIndex = page
  row.m_descText.text = text(desc)
  row.m_IconCtl.selectedIndex = icon
  row.m_SuccCtl.selectedIndex = Number(isDone)
}

/** What inviting friends brings: first the rewards that come once, each by a link of its own, and after them the daily ones. */
export class ActivityInviteGiftWinScript extends WindowBaseScript<UI_ActivityInviteGiftWin> {
  readonly windowName = 'InviteGiftWindow'
  private source?: InviteSource
  /**
   * The daily list as last drawn, kept so that a claim can be marked without asking for the list
   * again.
   */
  private tasks: readonly DailyInviteVO[] = []

  setSource(source?: InviteSource): void {
    this.source = source
  }

  override onEnable(): void {
    this.bindClose(this.ui.m_close)
    this.onGuardedTap(this.ui.m_getBtn, () => this.raise(invite, dailyInvitation))
    // Comes last, as the mediator answers by filling the list of this window.
    this.raise(ViewEvent.INITED)
  }

  showOnce(states: readonly InviteGiftInfo[]): void {
    this.fill(Page.once, GameConfigManager.instance.getOnceInviteCfg(), (row, reward) => {
      // A reward with no entry in the states counts as not done. With rewards 1 and 2 and only 1
      // reported complete, row 1 is ticked and its button disabled, while row 2 can still invite.
      const isDone = states.some(({ id, complete }) => id === reward.id && complete)
      showReward(row, Page.once, reward, isDone)
      row.m_inviteBtn.enabled = !isDone
      this.onGuardedTap(row.m_inviteBtn, () => this.raise(invite, reward.id))
    })
  }

  showDaily(tasks: readonly DailyInviteVO[]): void {
    this.tasks = tasks
    this.fill(Page.daily, tasks, (row, { id, stauts }) => {
      const reward = GameConfigManager.instance.getInivitCfgById(id)
      // The list still counts such a task, so its row stays in place but is not filled in.
      if (!reward) return
      // An unfinished task has no tick and a disabled button; an available award has a tick and an
      // enabled button; a collected one keeps the tick, but its button is disabled and says so.
      showReward(row, Page.daily, reward, stauts !== DailyInviteStauts.unfinished)
      row.m_getAwardBtn.title = text(stauts === DailyInviteStauts.awardGot ? 'btn_text_got_award' : 'btn_text_get_award')
      row.m_getAwardBtn.enabled = stauts === DailyInviteStauts.awardAvailable
      this.onGuardedTap(row.m_getAwardBtn, () => this.raise(getAward, id))
    })
  }

  showClaimed(id: number): void {
    // Builds a new list instead of changing the entries it was given. If 3 is available and 5
    // unfinished, claiming 3 turns that one to awardGot and leaves 5 alone. With no list kept
    // there is nothing to redraw, and the page is not switched.
    if (this.tasks.length) this.showDaily(this.tasks.map((task) => (task.id === id ? { id, stauts: DailyInviteStauts.awardGot } : task)))
  }

  /** Whoever came for a hut is shown the other way to it. */
  protected override closeAll(): void {
    super.closeAll()
    if (this.source === InviteSource.BreederShop && Global.MONTHCARD) windows.openWindow(ViewType.monthCardWin, false, MonthCardPage.buy)
  }

  private fill<T>(page: Page, entries: readonly T[], draw: (row: Row, entry: T) => void): void {
    const { m_list: list, m_shareCtl } = this.ui
    m_shareCtl.selectedIndex = page
    // Set before the count, so that rows made for the new count are drawn from the entries of this
    // call.
    list.drawRow(this, (i: number, row: Row) => draw(row, entries[i]))
    list.count = entries.length
  }
}

export class ActivityInviteGiftWinMediator extends WindowMediator<ActivityInviteGiftWinScript> {
  override onRegister(): void {
    this.hear(ViewEvent.INITED, this.showPage)
    this.hear(invite, this.share)
    this.relay(getAward, NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD)
  }

  protected override answers(): Answers {
    return {
      [NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA_TV]: (tasks) => this.view.showDaily(tasks),
      [NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD_TV]: this.claimed,
    }
  }

  private showPage(): void {
    if (this.player.getIsAllPresentsForShareComplete()) {
      // Turns to the daily page with no rows while the answer is under way, and drops the list
      // kept before.
      this.view.showDaily([])
      this.sendNotification(NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA)
    } else this.view.showOnce(this.player.store.inviteGiftInfo)
  }

  private async share(source: number): Promise<void> {
    // A share that did not succeed sends nothing, so it is not counted as an invitation.
    if (await shareInvitation(source)) this.sendNotification(NoteName.SHARE_WX, [ShareType.ShareGift, source])
  }

  private claimed(id: number): void {
    const reward = GameConfigManager.instance.getInivitCfgById(id)
    if (reward) windows.openWindow(ViewType.alertWin, false, '恭喜获得', text(reward.desc))
    // Runs even when the reward has no entry: the message is left out then, but the row is still
    // marked.
    this.view.showClaimed(id)
  }
}

/*
 * Presents a lost-and-found task in a window, either to be accepted or with thanks once it is
 * done. init raises a request, the mediator passes it on as a notification, and the reply reaches
 * initWithData, which draws the task or first asks for the next one. confirm then acts on the
 * status of the record that draw has kept. If the config doesn't know the task nothing is drawn,
 * and the player can still close the window.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewEvent } from '../../../core/ViewEvent'
import { windows } from '../../../core/windows'
import { stage } from '../../../engine'
import { FlyCoinManager, FlyTarget } from '../../../map/coins/FlyCoinManager'
import { GameConfigManager } from '../../../model/config'
import { serverTime } from '../../../model/schedule'
import { type LostCentreAward, LostCentreTaskStatus, type LostCentreTaskVO } from '../../../model/vo'
import type { UI_BuildingLostCenterTaskWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'

const { Normal, Achieve } = LostCentreTaskStatus
const mostIcons = 10
const noPicture = ['', ' .png']
/** The one figure that needs more room above. */
const tall = { icon: 'breeder_Alien.png', by: 30 }

/** Tells what has been lost and who knows of it, or thanks for its finding. */
export class LostCentreTaskInfoWinScript extends WindowBaseScript<UI_BuildingLostCenterTaskWin> {
  readonly windowName = 'LostCentreTaskInfoWindow'
  private showAchieveLayer = false
  private award?: LostCentreAward
  /** The model's own record, which replies go on changing. */
  private localTaskData: LostCentreTaskVO = {}
  private playerLevel = 1

  init(achieve = false, award?: LostCentreAward): void {
    this.showAchieveLayer = achieve
    this.award = award
    // It can be left even if the task never comes.
    this.ui.m_close.onTap(this, this.close)
    // Hidden until draw has a task, so nothing can be confirmed while localTaskData is still
    // empty.
    this.ui.m_confirmBtn.visible = this.ui.m_icon_star.visible = false
    this.raise(ViewEvent.GET_LOST_CENTER_TASK_DATA)
  }

  initWithData({ info, level }: { info: LostCentreTaskVO; level: number }): void {
    this.playerLevel = level
    // A missing start time counts as 0, that is, as due. A window opened for the thanks doesn't
    // ask, or the new task would take the place of the one just found.
    const isNextDue = info.status === Achieve && serverTime() >= (info.nextTaskStartTime ?? 0)
    if (isNextDue && !this.showAchieveLayer) this.raise(ViewEvent.ASK_NEW_LOST_CENTER_TASK_DATA)
    else this.draw(info)
  }

  draw(info: LostCentreTaskVO): void {
    const { ui } = this
    const config = GameConfigManager.instance
    const task = config.getLostCenterTaskDataById(info.id ?? 0)
    if (!task) return
    this.localTaskData = info
    const isFound = info.status === Achieve
    // Once found, the player leaves by the confirm button, and that is what lets the award fly.
    ui.m_close.visible = !isFound
    ui.m_title.text = isFound ? task.title_achieve : task.title
    ui.m_taskInfo.text = isFound ? task.description_achieve : task.description
    if (!noPicture.includes(task.icon ?? '')) ui.m_people.url = `NPC/${task.icon}`
    if (task.icon === tall.icon) ui.m_people.height += tall.by
    // What was paid goes first: in a friend's park the level is the friend's.
    const xp = this.award?.exp ?? config.getLostCentreTaskFlushData(this.playerLevel)?.award_xp
    // An xp of 0 is still shown; only undefined hides the text and the star.
    ui.m_award_xp.visible = ui.m_icon_star.visible = xp !== undefined
    ui.m_award_xp.text = `奖励 ${xp}`
    ui.m_confirmBtn.visible = true
    ui.m_confirmBtn.onTap(this, this.confirm)
  }

  /**
   * The status is read at the tap and not when drawn, so a reply in between counts. A task that is
   * already accepted just closes the window, and so does a found one without an award.
   */
  private confirm(): void {
    const { status } = this.localTaskData
    if (status === Normal) this.raise(ViewEvent.ACCEPT_LOST_CENTER_TASK_DATA)
    if (status === Achieve && this.award) flyAward(this.award)
    this.close()
  }

  /**
   * removeTop takes whatever is on top, so this relies on no other window lying above. The event
   * goes first, while the mediator is still there to relay it.
   */
  private close(): void {
    this.raise(ViewEvent.CLOSE_SINGLE_POP_WINDOW)
    windows.removeTop()
  }
}

/**
 * The numbers are icons and not amounts: 25 coins send 10, 4 coins send 4.
 */
function flyAward({ coin, exp }: LostCentreAward): void {
  const middle = [stage.width / 2, stage.height / 2] as const
  FlyCoinManager.instance.flyCoin(Math.min(coin, mostIcons), ...middle, ...FlyTarget.coin)
  FlyCoinManager.instance.flyStar(Math.min(exp, mostIcons), ...middle, ...FlyTarget.exp)
}

export class LostCentreTaskInfoWindowMediator extends WindowMediator<LostCentreTaskInfoWinScript> {
  override onRegister(): void {
    this.relay(ViewEvent.GET_LOST_CENTER_TASK_DATA, NoteName.GET_LOST_CENTER_TASK_DATA)
    this.relay(ViewEvent.ASK_NEW_LOST_CENTER_TASK_DATA, NoteName.ASK_FOR_NEW_LOST_CENTER_TASK_DATA)
    this.relay(ViewEvent.ACCEPT_LOST_CENTER_TASK_DATA, NoteName.ACCEPT_LOST_CENTER_TASK)
    this.relay(ViewEvent.CLOSE_SINGLE_POP_WINDOW, NoteName.CLOSE_SINGLE_POP_WINDOW)
  }

  /**
   * The reply with a new task goes straight to draw. Through initWithData it could ask for yet
   * another one.
   */
  protected override answers(): Answers {
    return {
      [NoteName.GET_LOST_CENTER_TASK_DATA_OK]: (data) => this.view.initWithData(data),
      [NoteName.UPDATE_VIEW_AFTER_ASK_FOR_NEW_LOST_CENTRE_TASK]: (info) => this.view.draw(info),
    }
  }
}

/*
 * Lists the tribe's techs with their costs, votes and running countdowns. Data comes in through
 * `init` and later through `refresh`, which also puts the tribe's points into the shared
 * `UnionManager`. A loop redraws the list each second and asks for new data once a running
 * research has reached its end. Tapping a tech that is neither locked nor running opens its detail
 * window.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { convertSecondToDayHour2, formatNumber } from '../../core/Utils'
import { ViewType } from '../../core/ViewType'
import { showTip, windows } from '../../core/windows'
import { clock } from '../../engine'
import { TechStatus } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import { UnionManager } from '../../model/UnionManager'
import type { UnionTechs } from '../../model/vo'
import type { UI_TechItem, UI_TechWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { UnionEvent } from './events'
import { highestTechLevel, type TechEntry, techFacts } from './techFacts'

/**
 * End times are in milliseconds. The rest is rounded down and never falls below zero: 1999 ms give
 * 1, and 999 ms already give 0.
 */
const secondsLeft = ({ upEndTime }: TechEntry) => Math.max(0, Math.floor((upEndTime - serverTime()) / 1000))

/** What the tribe has learnt and is learning. */
export class UnionTechWinScript extends WindowBaseScript<UI_TechWin> {
  readonly windowName = 'UnionTechWin'
  private techs: readonly TechEntry[] = []

  init(state: UnionTechs): void {
    const { ui } = this
    ui.m_techList.isVirtual = true
    ui.m_techList.drawRow(this, this.drawTech).onRowTap(this, this.openTech)
    this.bindClose(ui.m_closeBtn)
    this.refresh(state)
    // Started after the first data is in place, so that a tick finds techs to look at.
    clock.loop(1000, this, this.tick)
  }

  refresh({ guildDonate, skillInfo }: UnionTechs): void {
    // The detail window compares research costs with this shared value, so it has to follow each
    // reply.
    UnionManager.instance.guildDonate = guildDonate
    this.techs = skillInfo
    this.ui.m_unionScore.text = `:${formatNumber(guildDonate)}`
    this.ui.m_techList.count = skillInfo.length
  }

  /** Only the clock asks again: a reply that comes a moment too early mustn't. */
  private tick(): void {
    // Drawing again is what makes the countdowns move, as the remaining time is computed in
    // `drawTech`.
    this.ui.m_techList.refresh()
    // Raises one event per tick, however many techs are due. It is repeated each second until a
    // reply no longer shows them as running, so a lost reply is made up for.
    if (this.techs.some((tech) => tech.status === TechStatus.running && secondsLeft(tech) === 0)) this.raise(UnionEvent.TECH_REFRESH)
  }

  private drawTech(index: number, cell: UI_TechItem): void {
    const tech = this.techs[index]
    const { level, status, voteNum } = tech
    const { name, icon, description, next } = techFacts(tech)
    cell.m_loader.url = status === TechStatus.locked ? 'res/icons/lock.png' : icon
    cell.m_name.text = `${name} Lv.${level}`
    cell.m_des.text = description
    // Level 3 of 10 fills 30 percent of the bar.
    cell.m_progress.value = Math.floor((100 * level) / highestTechLevel)
    // Set with each draw, so a reused row doesn't keep the votes of another tech.
    cell.m_vote.visible = cell.m_voteValue.visible = voteNum !== 0
    cell.m_voteValue.text = voteNum
    // The same text field serves three states: locked, the remaining time while running, and
    // otherwise the cost of the next level, or 0 if the tables have none.
    if (status === TechStatus.locked) cell.m_score.text = '未解锁'
    else if (status === TechStatus.running) cell.m_score.text = `升级中：${convertSecondToDayHour2(secondsLeft(tech))}`
    else cell.m_score.setVars({ value: next?.pointCost ?? 0 })
  }

  /**
   * Locked and running techs get a tip instead of the detail window, so that window is opened from
   * here with techs in other states.
   */
  private openTech(_: UI_TechItem, index: number): void {
    const tech = this.techs[index]
    if (tech.status === TechStatus.locked) showTip('科技未解锁')
    else if (tech.status === TechStatus.running) showTip('科技升级中')
    else windows.openWindow(ViewType.TECH_INFO, true, tech)
  }
}

export class UnionTechWinMediator extends WindowMediator<UnionTechWinScript> {
  override onRegister(): void {
    // The clock's question goes on at once, whereas the detail window's mediator waits for
    // outstanding answers first.
    this.relay(UnionEvent.TECH_REFRESH, NoteName.LAUNCH_REFRESH_UNION_TECH)
  }

  protected override answers(): Answers {
    return { [NoteName.REFRESH_TECH]: (state) => this.view.refresh(state) }
  }
}

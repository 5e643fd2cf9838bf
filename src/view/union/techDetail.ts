/*
 * Shows one tech with its present and next values, and lets the player vote for it or, as an
 * officer, start its research. Both actions go through `decide`, which closes the window, sends
 * the request and then asks for a new list. The mediator holds that last step back until all
 * requests have been answered, so the list can include the result.
 */
import { NoteName } from '../../core/NoteName'
import { convertSecondToDayHour2 } from '../../core/Utils'
import { allAnswered } from '../../core/waiting'
import { showTip } from '../../core/windows'
import type { EventName } from '../../engine'
import { isOfficer, TechStatus } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'
import { UnionBuffType } from '../../model/vo'
import { NetCommand } from '../../net/NetCommand'
import type { UI_TechInfoWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { UnionEvent } from './events'
import { type TechEntry, techFacts } from './techFacts'

/** From this level on nothing more is offered. */
const lastLevel = 9
/**
 * Effects that count something. Their values are shown without a percent sign.
 */
const plainNumbers = [UnionBuffType.ADD_MEMBER, UnionBuffType.DOG_TIME]

/** One tech and its next level: all may vote for it, officers begin it. */
export class UnionTechInfoWinScript extends WindowBaseScript<UI_TechInfoWin> {
  readonly windowName = 'UnionTechInfoWin'

  init(tech: TechEntry): void {
    const { ui } = this
    const { skillId, level, status } = tech
    const facts = techFacts(tech)
    // At level 8 the next step is still offered. From level 9 on it is left out, even if the
    // tables have a row for it.
    const next = level < lastLevel ? facts.next : undefined
    // Skill ids lie 100 above the effect types, so skill 103 is looked up as type 3.
    const unit = plainNumbers.includes(skillId - 100) ? '' : '%'
    ui.m_name.text = facts.name
    ui.m_loader.url = facts.icon
    ui.m_des.text = facts.description
    ui.m_desValue1.text = facts.value + unit
    ui.m_needtime.visible = next !== undefined
    if (next) {
      ui.m_desValue2.text = next.param + unit
      ui.m_cost.text = next.pointCost
      ui.m_needtime.text = `需要${convertSecondToDayHour2(next.timeCost)}`
      this.onGuardedTap(ui.m_researchBtn, () => this.research(tech, next.pointCost))
    }
    // Research needs a next level, a tech that is ready and a player who is an officer. Voting has
    // no such conditions here.
    ui.m_researchBtn.enabled = next !== undefined && status === TechStatus.ready && isOfficer(UnionManager.instance.unionJob)
    this.onGuardedTap(ui.m_voteBtn, () => this.decide(UnionEvent.VOTE, skillId))
    ui.m_closeBtn.onTap(this, this.close)
  }

  /**
   * Points equal to the cost are enough. With too few, the tip appears and the window stays open,
   * because closing is left to `decide`.
   */
  private research({ skillId, level }: TechEntry, cost: number): void {
    if (UnionManager.instance.guildDonate < cost) showTip('积分不足')
    else this.decide(UnionEvent.RESEARCH, skillId, level)
  }

  /**
   * `NoInfer` makes the event alone fix the argument types, so wrong arguments are an error
   * instead of widening the type.
   */
  private decide<Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>): void {
    // First, so that the list below waits for the answer.
    this.closeIfOnTop()
    this.raise(event, ...args)
    // Comes after the action's own event, so that the wait for answers covers its request.
    this.raise(UnionEvent.TECH_REFRESH)
  }

  /**
   * Closing without a decision asks for a new list as well.
   */
  private close(): void {
    this.closeIfOnTop()
    this.raise(UnionEvent.TECH_REFRESH)
  }
}

export class UnionTechInfoWinMediator extends WindowMediator<UnionTechInfoWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.RESEARCH, (skillId, level) => this.server.unionCustomAgreement(NetCommand.SkillUpgrade, { skillId, level }))
    this.hear(UnionEvent.VOTE, (skillId) => this.server.unionCustomAgreement(NetCommand.Vote, { skillId }))
    this.hear(UnionEvent.TECH_REFRESH, this.refresh)
  }

  /** A list that overtook a vote wouldn't know of it. */
  private async refresh(): Promise<void> {
    await allAnswered()
    this.sendNotification(NoteName.LAUNCH_REFRESH_UNION_TECH)
  }
}

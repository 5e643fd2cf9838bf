import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { clock } from '../../../engine'
import { GameConfigManager, type PromptItemVO } from '../../../model/config'
import { firstHint, hints } from '../../../model/hints'
import { Duty } from './Duty'

const wait = { first: 2000, later: 3000 }

const asksForBuilding = ({ type }: PromptItemVO) => type === 1 || type === 4
const justTells = ({ type }: PromptItemVO) => type === 2 || type === 3

/** Chooses what the prompt button suggests to do next. The choice lasts from scene to scene. */
export class Prompts extends Duty {
  /** A refresh that somebody has asked for is on its way. */
  private freshing = false

  override answers(): Answers {
    return {
      [NoteName.HIDE_PROMPT_DISPLAY]: () => this.view.setPromptButtonVisible(false),
      [NoteName.REFRESH_PROMPT_DISPLAY]: () => {
        if (!this.freshing) clock.once(wait.later, this, this.refreshPromptDisplay)
        this.freshing = true
      },
    }
  }

  override start(): void {
    this.view.setPromptButtonVisible(false)
    clock.once(wait.first, this, this.refreshPromptDisplay)
  }

  private refreshPromptDisplay(): void {
    this.freshing = false
    // What a friend has built says nothing about the player.
    if (this.view.inOthersHome) return
    const isHeld = this.player.guideStep !== 0 || (hints.due < firstHint && this.catchUp())
    const visible = isHeld ? false : this.moveOn()
    if (visible !== undefined) this.view.setPromptButtonVisible(visible)
  }

  /** Skips what the player has built in earlier runs, and tells whether the next thing is being built. */
  private catchUp(): boolean {
    const table = GameConfigManager.instance.promptConfig
    const schedule = Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)
    for (const [i, prompt] of table.entries()) {
      if (!asksForBuilding(prompt)) continue
      const building = this.player.getBuildingByModelId(prompt.building)
      if (building && schedule.getOneBuildingLeftTime(building.realId) === -1) continue
      hints.due = firstHint + i
      return building !== undefined
    }
    hints.due = firstHint + table.length
    return false
  }

  /** Goes to the next prompt that is still open, and tells whether the player has the level for it. Finding none changes nothing. */
  private moveOn(): boolean | undefined {
    const table = GameConfigManager.instance.promptConfig
    const current = hints.due - firstHint
    if (current >= table.length) return false
    for (let i = current; i < table.length; i++) {
      const prompt = table[i]
      if (prompt.level > this.player.level) return false
      if (justTells(prompt) || (asksForBuilding(prompt) && !this.player.getBuildingByModelId(prompt.building))) {
        hints.due = firstHint + i
        return true
      }
    }
  }
}

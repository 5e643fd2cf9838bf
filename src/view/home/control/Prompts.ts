import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { clock } from '../../../engine'
import { GameConfigManager, type PromptItemVO } from '../../../model/config'
import { canMeet, hasDates } from '../../../model/dates'
import { dueHint, firstHint, hints } from '../../../model/hints'
import { Model } from '../../../model/rules'
import { Concern } from './Concern'

const wait = { first: 2000, later: 3000 }

const asksForBuilding = ({ type }: PromptItemVO) => type === 1 || type === 4
const asksForDate = ({ type }: PromptItemVO) => type === 2
const justTells = ({ type }: PromptItemVO) => type === 3
/** Nobody needs the breeding centre as long as nobody can meet there. */
const asksForCentre = ({ building }: PromptItemVO) => building === Model.breedingCentre

/** Chooses what the prompt button suggests to do next. The choice lasts from scene to scene. */
export class Prompts extends Concern {
  /** A refresh that somebody has asked for is on its way. */
  private freshing = false

  override answers(): Answers {
    return {
      [NoteName.HIDE_PROMPT_DISPLAY]: () => this.view.setPromptButtonVisible(false),
      [NoteName.REFRESH_PROMPT_DISPLAY]: this.refreshLater,
      [NoteName.BUY_BUILDING_OK]: this.parentMoved,
      [NoteName.FINISH_BUILD_BUILDING_OK]: this.parentMoved,
      [NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK_TV]: this.parentMoved,
      [NoteName.DATING]: this.parentMoved,
      [NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH]: this.parentMoved,
    }
  }

  override start(): void {
    this.view.setPromptButtonVisible(false)
    clock.once(wait.first, this, this.refreshPromptDisplay)
  }

  private refreshLater(): void {
    if (!this.freshing) clock.once(wait.later, this, this.refreshPromptDisplay)
    this.freshing = true
  }

  /** Somebody has moved in, left or come home: a date may have become impossible, or possible again. */
  private parentMoved(): void {
    const hint = dueHint()
    if (hint && (asksForDate(hint) || asksForCentre(hint))) this.refreshLater()
  }

  private refreshPromptDisplay(): void {
    this.freshing = false
    // What a friend has built says nothing about the player.
    if (this.view.inOthersHome) return
    const isHeld = this.player.guideStep !== 0 || (hints.due < firstHint && this.catchUp())
    this.view.setPromptButtonVisible(!isHeld && this.moveOn())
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

  /** Goes to the next prompt that he can follow, and tells whether there is one for his level. */
  private moveOn(): boolean {
    const table = GameConfigManager.instance.promptConfig
    for (let i = hints.due - firstHint; i < table.length; i++) {
      const prompt = table[i]
      if (prompt.level > this.player.level) return false
      if (this.isOpen(prompt)) {
        hints.due = firstHint + i
        return true
      }
    }
    return false
  }

  private isOpen(prompt: PromptItemVO): boolean {
    if (asksForBuilding(prompt)) return !this.player.getBuildingByModelId(prompt.building) && (!asksForCentre(prompt) || hasDates())
    return justTells(prompt) || (asksForDate(prompt) && canMeet(Number(prompt.icon1), prompt.icon2))
  }
}

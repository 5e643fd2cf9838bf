/*
 * Shows one fighter's strength and lets the player feed it, raise its level or raise its two
 * skills. init fixes the model id, draws everything and wires the buttons; later redraws come
 * through setData and its smaller parts. Each button first checks the local records and shows a
 * tip or offers another way if something is short. Otherwise it raises an event, and the figures
 * change when the answer leads to a redraw. Only a hold on the feed button moves the health bar
 * ahead of that.
 */
import { formatNumber } from '../../../core/numbers'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { clock, event, setGlow } from '../../../engine'
import type { UiObject } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { DinosaurInColosseumUtils } from '../../../model/DinosaurInColosseumUtils'
import { PlayerManager } from '../../../model/PlayerManager'
import { Const, ticketPrice } from '../../../model/rules'
import type { DinosaurInColosseumVO } from '../../../model/vo'
import type { UI_DinosaurLevelUpWin } from '../../../ui'
import { nameOf } from '../../care/trips/fighterRow'
import { showDinosaur } from '../../common/dinosaurFigure'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { OneGoodType } from '../ticketShop'
import { FeedHold } from './FeedHold'
import { drawSkillFrame, type SkillIndex, ticketsFor } from './skillFrame'

export const DinoLevelUp = {
  DinoSkillLevelUp: event<[dinosaur: number, SkillIndex]>('DinoSkillLevelUp'),
}

const glowTime = 150
/** Tickets are sold by so many. */
const ticketStep = 10

/**
 * Rounds down before formatting, so a value of 99.9 is shown as 99 and not as 100.
 */
const short = (value: number) => formatNumber(Math.floor(value))
/**
 * Has no row for a level beyond the last, and isAtLastLevel relies on that.
 */
const levelRow = (level: number) => GameConfigManager.instance.getFightDinosaurLevelUpInfoByLevel(level)

/** One fighter: how strong it is, and the food, experience and tickets that make it stronger. */
export class DinosaurLevelUpWinScript extends WindowBaseScript<UI_DinosaurLevelUpWin> {
  readonly windowName = 'DinosaurLevelUpWinScript'
  private dinoId = 0
  private hold!: FeedHold

  /**
   * Looked up at each read, so a replaced record is picked up. The id must be in the map, since a
   * missing one would fail at the first field read; the line-up editor checks this before it opens
   * the window.
   */
  private get fighter(): DinosaurInColosseumVO {
    return PlayerManager.instance.fightDinosaurInfo.get(this.dinoId)!
  }

  private get maxHp(): number {
    return DinosaurInColosseumUtils.getDinosaurMaxHP(this.dinoId, this.fighter.level)
  }

  private get hasFood(): boolean {
    return PlayerManager.instance.fightDinosaurFoodNumber > 0
  }

  /**
   * The table itself sets the limit: if its rows end at 30, a fighter of level 30 finds no row 31
   * and is at the last level.
   */
  private get isAtLastLevel(): boolean {
    return !levelRow(this.fighter.level + 1)
  }

  init(modelId: number, secondaryLayer: boolean): void {
    const { ui } = this
    // Must come before setData, because the fighter and its greatest health are both found through
    // this id.
    this.dinoId = modelId
    ui.m_dinoName.text = nameOf(modelId)
    showDinosaur(ui.m_dinoPos, modelId, { size: 'ds_colosseum', zoom: 2 })
    this.setData()
    // FeedHold calls these two as its own members, so without bind `this` would be the hold and
    // not the window. The hold must also exist before a tap arrives, as onClickFeedBtn reads it.
    this.hold = new FeedHold(ui.m_feedBtn, this, this.addPortion.bind(this), this.autoFeedNow.bind(this))
    ui.m_feedBtn.onTap(this, this.onClickFeedBtn)
    ui.m_levelUpBtn.onTap(this, this.onClickLevelUp)
    for (const index of [1, 2] as const) ui[`m_skillFrame${index}`].m_skillLevelUpBtn.onTap(this, this.onClickSkillLevelUp, index)
    for (const one of [ui.m_feedBtn, ui.m_levelUpBtn, ui.m_skillFrame1, ui.m_skillFrame2]) this.mustBeSeen(one)
    this.onDoorTap(ui.m_addFoodBtn, () => this.raise(ShopWindowEvent.OpenKitchenWin))
    this.onDoorTap(ui.m_addSkillPointBtn, this.openTicketShop)
    this.bindClose(ui.m_closeBtn)
    this.bindBack(ui.m_backBtn, secondaryLayer)
  }

  setData(): void {
    const { ui, fighter } = this
    const { id, level, skillLevel_1, skillLevel_2 } = fighter
    const { rareType, fightType } = GameConfigManager.instance.getFightDinosaurInfoById(id)!
    // Types count from 1 and pages from 0, so rareType 1 selects page 0.
    ui.m_c_rarity.selectedIndex = rareType - 1
    ui.m_c_type.selectedIndex = ui.m_c_category.selectedIndex = fightType - 1
    ui.m_attValue.text = short(DinosaurInColosseumUtils.getDinosaurMaxAttack(id, level))
    ui.m_speedValue.text = short(DinosaurInColosseumUtils.getDinosaurMaxSpeed(id, level))
    ui.m_defValue.text = short(DinosaurInColosseumUtils.getDinosaurMaxDefense(id, level))
    ui.m_lifeValue.text = short(this.maxHp)
    ui.m_fightPower.setVars({ value: short(DinosaurInColosseumUtils.getDinosaurPowerValue(id, level, skillLevel_1, skillLevel_2)) })
    ui.m_addSkillPointBtn.m_label_number.text = short(PlayerManager.instance.skillPoint)
    drawSkillFrame(ui.m_skillFrame1, fighter, 1)
    drawSkillFrame(ui.m_skillFrame2, fighter, 2)
    // Puts the bar back to the recorded health, which also takes away portions that a hold showed
    // but a failed request didn't bring.
    this.freshHp()
    this.setDinoLevel()
    this.setFoodDisplay()
  }

  setFoodDisplay(): void {
    this.ui.m_addFoodBtn.m_label_number.text = short(PlayerManager.instance.fightDinosaurFoodNumber)
  }

  /**
   * The maximum is set along with the value because it grows with the fighter's level.
   */
  freshHp(): void {
    this.ui.m_lifeProgress.max = this.maxHp
    this.ui.m_lifeProgress.value = this.fighter.currentHP
  }

  /** Lights up what has risen: a skill, or else the level. */
  addFilter(skill?: SkillIndex): void {
    // Skill indexes are 1 and 2, so a plain truth test is enough to tell a skill from no argument.
    const { node }: UiObject = skill ? this.ui[`m_skillFrame${skill}`].m_n0 : this.ui.m_progress
    setGlow(node, '#ffffff', 15)
    clock.once(glowTime, this, () => setGlow(node))
  }

  private setDinoLevel(): void {
    const { m_progress: bar, m_levelUpBtn } = this.ui
    const { level, exp } = this.fighter
    bar.m_level.text = level
    bar.max = levelRow(level)!.exp
    // At the last level the bar is drawn full, whatever experience the record holds.
    bar.value = this.isAtLastLevel ? bar.max : exp
    if (this.isAtLastLevel) bar.title = '已满级'
    m_levelUpBtn.subject = level
    m_levelUpBtn.enabled = !this.isAtLastLevel
  }

  private onClickFeedBtn(): void {
    // The tap that ends a hold arrives here too. Without this check it would feed one more portion
    // on top of those the hold sends; the next press clears the flag.
    if (this.hold.autoFeeded) return
    if (this.fighter.currentHP >= this.maxHp) showTip('血量已满')
    else if (!this.hasFood) showTip('食物不足')
    else if (this.touchAvailable) this.autoFeedNow(1)
  }

  /** During a hold only the bar moves; the server gives no more than there is. */
  private addPortion(): boolean {
    // Counts from the bar and not from the record, which stays as it was until the server answers.
    // With 980 of 1000 and a portion worth 50 the bar stops at 1000 and the portion still counts;
    // the next call returns false, and the hold adds no more.
    const bar = this.ui.m_lifeProgress
    const obstacle = !this.hasFood ? '食物不足' : bar.value >= bar.max ? '血量已满' : undefined
    if (obstacle) showTip(obstacle)
    else bar.value = Math.min(bar.max, bar.value + Const.AddFoodHP)
    return !obstacle
  }

  private autoFeedNow(portions: number): void {
    this.raise(ColosseumWindowEvent.FeedDinosaur, this.dinoId, portions)
  }

  private onClickLevelUp(): void {
    const { level, exp } = this.fighter
    // Experience equal to the need is enough: with a need of 100, 99 leads to the offer of trips
    // and 100 asks for the level.
    if (exp < levelRow(level)!.exp) this.raise(ColosseumWindowEvent.LevelUpFail)
    else if (this.touchAvailable) this.raise(ColosseumWindowEvent.DinoLevelUp, this.dinoId)
  }

  private onClickSkillLevelUp(index: SkillIndex): void {
    const { fighter } = this
    // A skill level of 0 is treated as 1, so its price is that of level 1.
    const level = Math.max(1, fighter[`skillLevel_${index}`])
    fighter[`skillLevel_${index}`] = level
    // The limits come before the price, so nobody is sent to buy tickets for a skill that can't
    // rise. At fighter level 5 a skill of level 5 is refused, while one of level 4 goes on to the
    // ticket check.
    if (level >= Const.MaxSkillLevel) showTip('技能等级已满')
    else if (level >= fighter.level) showTip('技能等级不能高于恐龙等级')
    else if (PlayerManager.instance.skillPoint < ticketsFor(level)) this.openTicketShop()
    else if (this.touchAvailable) this.raise(DinoLevelUp.DinoSkillLevelUp, this.dinoId, index)
  }

  private openTicketShop(): void {
    // The last argument is the price of the whole step: at 3 a ticket, ten tickets make 30.
    windows.openWindow(ViewType.oneGoodShopWin, true, OneGoodType.SKILL_POINT, ticketStep, ticketStep * ticketPrice)
  }
}

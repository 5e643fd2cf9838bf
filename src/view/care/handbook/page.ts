/*
 * Fills the window that describes one dinosaur: its texts, the pictures of adult and baby, and
 * either its fighting values and skills or a note that it can't fight. The script's init stores
 * the model and raises WINDOW_INIT; the mediator answers by looking up whether the baby has
 * hatched and calls initData, which draws everything. Pressing a skill opens one shared
 * explanation panel, which listeners on the stage hide again.
 */
import { text } from '../../../core/text'
import { formatNumber } from '../../../core/Utils'
import { ViewEvent } from '../../../core/ViewEvent'
import { EngineEvent, stage, type Touch } from '../../../engine'
import { escapeMarkup } from '../../../kit'
import { type DinosaurInColosseumConfigVO, GameConfigManager, type SkillVO } from '../../../model/config'
import { BuildingState, fighterValue, isUnusual } from '../../../model/rules'
import {
  type UI_DinosaurDetialIllustrationWin,
  type UI_DinosaurIllustationSkillItem,
  UI_DinosaurIllustratedHandbookSkillDisplayPanel,
} from '../../../ui'
import { skillWords } from '../../common/skillWords'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { archivePicture, archiveUrl } from './archive'

const caption = (key: string) => text(`illustrated_handbook_${key}`)

/** The handbook tells a skill's values with one step of growth. */
const skillLevel = 2
/**
 * The kind that is captioned as active; a skill of another kind is captioned as passive.
 */
const activeSkill = 1

/** All about one dinosaur of the park. */
export class DinosaurIllustratedHandbookDetailWinScript extends WindowBaseScript<UI_DinosaurDetialIllustrationWin> {
  readonly windowName = 'dinosaurIllustratedHandbookDetailWin'
  model = 0
  /**
   * Made at the first press on a skill, then reused for both skills.
   */
  private skillPanel?: UI_DinosaurIllustratedHandbookSkillDisplayPanel

  /**
   * The model must be set before WINDOW_INIT is raised, because the mediator reads it to find the
   * building.
   */
  init(model: number): void {
    this.model = model
    this.bindBack(this.ui.m_backBtn, true)
    this.bindClose(this.ui.m_closeBtn)
    this.raise(ViewEvent.WINDOW_INIT)
  }

  initData(haveBaby: boolean): void {
    const { ui } = this
    const config = GameConfigManager.instance
    const { name, iconUrl, period, foods, description } = config.getDinosaurInfoById(this.model)!
    const fighter = config.getFightDinosaurInfoById(this.model)
    ui.m_title.text = name
    ui.m_period.text = `${caption('period')}:${config.getDinosaruPeriodConfig(period)?.name ?? ''}`
    ui.m_habits.text = `${caption('food_habits')}:${config.getDinosaurFeedHabitsConfig(foods)?.name ?? ''}`
    // Line breaks in the configured description are dropped, so it runs on as one paragraph behind
    // its caption.
    ui.m_detail.text = `${caption('des')}:${description.replace(/[\r\n]/g, '')}`
    ui.m_attrTitle.text = caption('title_title')
    this.showFamily(iconUrl, haveBaby)
    // Page 0 holds the fighting values, page 1 the note for a dinosaur without a fighter record.
    ui.m_viewCtl.selectedIndex = fighter ? 0 : 1
    if (fighter) this.showFighter(fighter)
    else ui.m_tips.text = caption('no_fight_tips')
  }

  override viewDestructor(): void {
    // The listeners for up and move sit on the stage, not on this window, so they have to be taken
    // off here or they would go on calling a window that is gone.
    stage.offAll(this)
    super.viewDestructor()
  }

  private showFamily(iconUrl: string, haveBaby: boolean): void {
    const { height, m_spNode: place } = this.ui.m_displayPanel
    const adult = archivePicture(archiveUrl(iconUrl), true)
    // The adult is shifted left by half its width and 10 more: one 200 wide goes to x -110.
    place.node.add(adult.move(-adult.width / 2 - 10, height / 2 + adult.height / 2 - 208))
    // An unusual dinosaur gets no baby picture at all. For the others the picture is added in
    // either case, and haveBaby decides whether it is revealed.
    if (!isUnusual(this.model)) place.node.add(archivePicture(archiveUrl(iconUrl, true), haveBaby).move(20, height - 100))
  }

  private showFighter(fighter: DinosaurInColosseumConfigVO): void {
    const { m_attrPanel: panel, m_skill_1, m_skill_2 } = this.ui
    // Fighting values are those of level 1, rounded down before they are formatted.
    const atFirstLevel = (grow: number) => formatNumber(Math.floor(fighterValue(grow, 1)))
    for (const badge of ['rare', 'place', 'attr'] as const) panel[`m_title_${badge}`].text = caption(`fight_${badge}`)
    panel.m_icon_rare.url = `ui://dinosaur/icon_rare_${fighter.rareType}`
    panel.m_icon_place.url = `ui://dinosaur/icon_fight_${fighter.fightType}`
    panel.m_icon_attr.url = `ui://dinosaur/icon_attr_${fighter.attr}`
    panel.m_attValue.text = atFirstLevel(fighter.attackGrow)
    panel.m_defValue.text = atFirstLevel(fighter.defenseGrow)
    panel.m_lifeValue.text = atFirstLevel(fighter.hpGrow)
    panel.m_speedValue.text = atFirstLevel(fighter.speedGrow)
    this.showSkill(m_skill_1, fighter.skill_1)
    this.showSkill(m_skill_2, fighter.skill_2)
    // The stage is listened to because the finger may leave the skill's icon before it is lifted
    // or moved out of the window.
    stage.on(EngineEvent.up, this, this.hideExplanation).on(EngineEvent.move, this, this.followFinger)
  }

  private showSkill(item: UI_DinosaurIllustationSkillItem, id: number): void {
    const skill = GameConfigManager.instance.getDinosaurSkillById(id)
    // Without a record the item keeps its look and gets no listener, so pressing it explains
    // nothing.
    if (!skill) return
    item.m_loader.url = `res/icons/${skill.icon}.png`
    item.m_title.text = caption(skill.kind === activeSkill ? 'active_skill' : 'passive_skill')
    item.on(EngineEvent.down, this, () => this.explain(item, skill))
  }

  private explain(item: UI_DinosaurIllustationSkillItem, skill: SkillVO): void {
    this.skillPanel ??= this.ui.add(UI_DinosaurIllustratedHandbookSkillDisplayPanel.createInstance())
    const panel = this.skillPanel
    // The title is read as markup for the coloured level, so brackets in the name itself must be
    // escaped.
    panel.m_title.text = `${escapeMarkup(skill.name)}[color=#D93C3C] LV.1[/color]`
    panel.m_des.text = skillWords(skill, skillLevel)
    // Placed 10 above the item: with item.y 500, an item height of 80 and a panel height of 120, y
    // is 500 - 40 - 120 - 10 = 330.
    panel.move(item.x - item.width / 2, item.y - item.height / 2 - panel.height - 10)
    panel.visible = true
  }

  private followFinger({ x, y }: Touch): void {
    const { width, height } = this.ui
    const at = this.ui.fromStage(x, y)
    // The touch comes in stage coordinates and is compared in those of the window. The border
    // itself still counts as inside.
    if (at.x < 0 || at.y < 0 || at.x > width || at.y > height) this.hideExplanation()
  }

  private hideExplanation(): void {
    // Any lifted finger ends up here, also before a skill was ever pressed, when there is no panel
    // yet.
    if (this.skillPanel) this.skillPanel.visible = false
  }
}

export class DinosaurIllustratedHandbookDetailWinMediator extends WindowMediator<DinosaurIllustratedHandbookDetailWinScript> {
  override onRegister(): void {
    // A dinosaur without a building in the park gives undefined here, which counts as no baby.
    this.hear(ViewEvent.WINDOW_INIT, () =>
      this.view.initData(this.player.getBuildingByModelId(this.view.model)?.state === BuildingState.hatchDone),
    )
  }
}

import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { EngineEvent, type Point, type Touch } from '../../../engine'
import { Holder, KitEvent, type UiObject } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { DinosaurInColosseumUtils } from '../../../model/DinosaurInColosseumUtils'
import { PlayerManager } from '../../../model/PlayerManager'
import { DinosaurInColosseumStatus, type DinosaurInColosseumVO } from '../../../model/vo'
import type { UI_DinoFormationEditWin, UI_DinosaurExploreSelectItem, UI_Pedestal } from '../../../ui'
import { drawFighterRow, markFighterRow, nameOf, showFighter } from '../../care/trips/fighterRow'
import { clearDinosaur } from '../../common/dinosaurFigure'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { GuideEvent } from '../GuideEvent'
import { getQuickFormation } from './quickFormation'

/** By the page of the sort button. */
const sortKeys = ['attr', 'fightType', 'rareType'] as const
/** A drop counts when it is less than this beside the middle of its target. */
const reach = { place: 60, rest: 120 }

const buildOf = (id: number) => GameConfigManager.instance.getFightDinosaurInfoById(id)!
const powerOf = ({ id, level, skillLevel_1, skillLevel_2 }: DinosaurInColosseumVO) =>
  DinosaurInColosseumUtils.getDinosaurPowerValue(id, level, skillLevel_1, skillLevel_2)
const isNear = (at: Point, target: Point, most: number) => Math.abs(at.x - target.x) < most && Math.abs(at.y - target.y) < most

/** Who fights, and where: fighters are dragged from the list onto four places. Nothing is kept until it is saved. */
export class DinosaurFormationWinScript extends WindowBaseScript<UI_DinoFormationEditWin> {
  readonly windowName = 'DinosaurFormationWinScript'
  /** The model's own records, so that health and levels are those of the moment. */
  private dinoInfo: DinosaurInColosseumVO[] = []
  /** Models by place, as he has put them so far; 0 is nobody. */
  private dinoFormation = [0, 0, 0, 0]
  /** The line-up that was saved when he saw it here. */
  private seen: readonly number[] = []
  private chooseIndex = 0
  private places: UI_Pedestal[] = []
  /** The figure below the finger. */
  private dino?: Holder
  /** Where the finger came down on the list. */
  private pressed: Point = { x: 0, y: 0 }

  private get isTaught(): boolean {
    return PlayerManager.instance.arenaGuideFinished
  }

  init(): void {
    const { ui } = this
    this.places = [ui.m_dino1, ui.m_dino2, ui.m_dino3, ui.m_dino4]
    for (const [index, place] of this.places.entries()) {
      place.opaque = place.draggable = true
      place.on(KitEvent.dragStart, this, this.onDragDinoStart, index)
    }
    ui.m_list.isVirtual = true
    ui.m_list.drawRow(this, this.drawCell).onRowTap(this, this.onClickItem).on(EngineEvent.down, this, this.press)
    for (const button of [ui.m_byAttriSortBtn, ui.m_byTypeSortBtn, ui.m_byRaritySortBtn]) {
      button.meaning = 'sort'
      button.onTap(this, this.onSortBtn)
    }
    ui.m_quickFormationBtn.onTap(this, this.quickFormation)
    ui.m_descBtn.onTap(this, this.onClickDescBtn)
    this.onGuardedTap(ui.m_saveBtn, this.onSaveBtn)
    for (const button of [ui.m_closeBtn, ui.m_backBtn]) button.onTap(this, this.goBack)
    this.begin()
  }

  /** With the line-up that is saved. The tutorial, which lends a fighter, begins with none. */
  begin(): void {
    if (this.isTaught) this.takeSaved()
    this.raise(ViewEvent.WINDOW_INIT)
  }

  /** Shows what an earlier editor has saved, unless he has moved somebody here meanwhile. */
  follow(): void {
    if (this.dinoFormation.join() === this.seen.join()) this.takeSaved()
    for (const [index, id] of this.dinoFormation.entries()) this.put(index, id)
  }

  /** Comes again when a fighter has changed. Who has been given a place keeps it, saved or not. */
  initWithData(list: DinosaurInColosseumVO[]): void {
    this.dinoInfo = list
    this.ui.m_list.count = list.length
    for (const [index, id] of this.dinoFormation.entries()) this.put(index, id)
  }

  freshList(): void {
    this.ui.m_list.refresh()
  }

  freshHp(): void {
    for (const index of this.places.keys()) this.freshDinoHp(index)
  }

  private takeSaved(): void {
    this.seen = PlayerManager.instance.fightDinosaurFormation
    this.dinoFormation = [...this.seen]
  }

  private fighterOf(model: number): DinosaurInColosseumVO | undefined {
    return this.dinoInfo.find(({ id }) => id === model)
  }

  /** A move of the player's. The tutorial takes a fighter on the first place only. */
  private freshFormationInfo(index: number, id: number): void {
    if (this.dinoFormation[index] === id || (id && index > 0 && !this.isTaught)) return
    if (id && this.dinoFormation.includes(id)) this.put(this.dinoFormation.indexOf(id), 0)
    this.put(index, id)
    if (id && !this.isTaught) this.raise(GuideEvent.next)
  }

  private put(index: number, id: number): void {
    const place = this.places[index]
    const fighter = this.fighterOf(id)
    this.dinoFormation[index] = fighter ? id : 0
    place.m_c1.selectedIndex = fighter ? buildOf(id).attr : 0
    place.m_name.text = fighter ? `${nameOf(id)} Lv.${fighter.level}` : ''
    if (fighter) showFighter(place.m_loader, id)
    else clearDinosaur(place.m_loader)
    this.freshDinoHp(index)
    this.freshFightPower()
  }

  private freshDinoHp(index: number): void {
    const bar = this.places[index].m_progress
    const fighter = this.fighterOf(this.dinoFormation[index])
    bar.visible = Boolean(fighter)
    if (!fighter) return
    bar.max = DinosaurInColosseumUtils.getDinosaurMaxHP(fighter.id, fighter.level)
    bar.value = fighter.currentHP
  }

  private freshFightPower(): void {
    const power = this.dinoFormation.flatMap((id) => this.fighterOf(id) ?? []).reduce((sum, one) => sum + powerOf(one), 0)
    this.ui.m_power.setVars({ power: Math.floor(power) })
  }

  private drawCell(index: number, cell: UI_DinosaurExploreSelectItem): void {
    const area = cell.m_touchArea
    drawFighterRow(cell, this.dinoInfo[index])
    markFighterRow(cell, index === this.chooseIndex)
    area.opaque = area.draggable = true
    area.on(KitEvent.dragStart, this, this.onDragStart, area, index)
  }

  private onClickItem(_: UiObject, index: number): void {
    this.chooseIndex = index
    this.freshList()
  }

  private onSortBtn(): void {
    const page = this.ui.m_c_sort
    const key = sortKeys[page.selectedIndex]
    this.dinoInfo = this.dinoInfo.toSorted((a, b) => buildOf(b.id)[key] - buildOf(a.id)[key])
    page.selectedIndex = (page.selectedIndex + 1) % sortKeys.length
    this.freshList()
  }

  private quickFormation(): void {
    const candidates = this.dinoInfo.map((one) => ({ id: one.id, type: buildOf(one.id).fightType, power: powerOf(one), gofight: false }))
    for (const [index, id] of getQuickFormation(candidates).entries()) this.freshFormationInfo(index, id)
  }

  private onClickDescBtn(): void {
    const chosen = this.dinoInfo.at(this.chooseIndex)
    if (chosen && PlayerManager.instance.fightDinosaurInfo.has(chosen.id)) windows.openWindow(ViewType.dinosaurLevelUpWin, true, chosen.id)
  }

  private onSaveBtn(): void {
    this.raise(ColosseumWindowEvent.SAVE_FROMATION, this.dinoFormation)
  }

  private press({ x, y }: Touch): void {
    this.pressed = { x, y }
  }

  /** A finger that sets out up or down scrolls a long list; any other takes the fighter, and the list stays. */
  private onDragStart(area: UiObject, index: number, touch: Touch): void {
    const list = this.ui.m_list
    const { id, status } = this.dinoInfo[index]
    const isUpOrDown = Math.abs(touch.y - this.pressed.y) > 1.5 * Math.abs(touch.x - this.pressed.x)
    area.stopDrag()
    if (isUpOrDown && list.contentSize > list.viewSize) return
    list.halt()
    if (status === DinosaurInColosseumStatus.upgrading) showTip('忙碌中')
    else this.addDinoLoader(id, touch, this.onDragEnd)
  }

  private onDragDinoStart(index: number, touch: Touch): void {
    const id = this.dinoFormation[index]
    this.places[index].stopDrag()
    if (id) this.addDinoLoader(id, touch, this.onDragEndRelease)
  }

  /** What was touched stays, and a figure follows the finger. `drop` learns where in the window it is let go. */
  private addDinoLoader(id: number, touch: Touch, drop: (id: number, at: Point) => void): void {
    if (this.dino) return
    const dino = this.ui.add(new Holder())
    const start = this.ui.fromStage(touch.x, touch.y)
    this.dino = dino.move(start.x, start.y)
    showFighter(dino, id)
    dino.startDrag(touch.id)
    dino.on(KitEvent.dragEnd, this, ({ x, y }: Touch) => {
      dino.dispose()
      this.dino = undefined
      drop.call(this, id, this.ui.fromStage(x, y))
    })
  }

  private placeAt(at: Point): number {
    return this.places.findIndex((place) => isNear(at, place, reach.place))
  }

  private onDragEnd(id: number, at: Point): void {
    const target = this.placeAt(at)
    if (target >= 0) this.freshFormationInfo(target, id)
  }

  /** From a place: two change places, or the fighter goes to rest. */
  private onDragEndRelease(id: number, at: Point): void {
    const source = Math.max(0, this.dinoFormation.indexOf(id))
    const target = this.placeAt(at)
    if (target >= 0) {
      this.freshFormationInfo(source, this.dinoFormation[target])
      this.freshFormationInfo(target, id)
    } else if (isNear(at, this.ui.m_n9, reach.rest)) this.freshFormationInfo(source, 0)
  }
}

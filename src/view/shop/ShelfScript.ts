import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { windows } from '../../core/windows'
import type { EventName, Touch } from '../../engine'
import type { Component } from '../../kit'
import type { GetWinDataType } from '../../model/vo'
import type { UI_BuildingWin, UI_ShopCell } from '../../ui'
import type { Card } from './Card'
import { CardPainter } from './CardPainter'
import { ShopBaseScript } from './ShopBaseScript'
import { ShopMediator } from './ShopMediator'
import { ShopWindowEvent } from './ShopWindowEvent'

export type ShelfUi = Component &
  Pick<UI_BuildingWin, 'm_list' | 'm_backBtn' | 'm_close' | 'm_addCoin' | 'm_addGem' | 'm_leftBtn' | 'm_rightBtn'>

/** A window with one row of cards: the shops and the warehouse. Each tells what it asks for, and what card an entry of the answer has. */
export abstract class ShelfScript<Ui extends ShelfUi = ShelfUi, Entry = unknown> extends ShopBaseScript<Ui> {
  /** What the row shows. */
  protected abstract readonly kind: GetWinDataType
  protected secondLayer = true
  private entries: readonly Entry[] = []
  private readonly painter = new CardPainter()

  /** An entry without a card leaves its place empty. */
  protected abstract cardOf(entry: Entry): Card | undefined

  abstract initWithData(data: never): void

  init(secondLayer: boolean): void {
    const { ui } = this
    const list = ui.m_list
    this.secondLayer = secondLayer
    this.bindClose(ui.m_close)
    this.bindBack(ui.m_backBtn, secondLayer)
    this.bindPurse(ui.m_addCoin, ui.m_addGem)
    ui.m_leftBtn.onTap(this, () => this.page(-1))
    ui.m_rightBtn.onTap(this, () => this.page(1))
    list.isVirtual = true
    list.drawRow(this, this.drawCell).onRowTap(this, this.onListItemClicked)
    this.askForData()
  }

  protected askForData(): void {
    this.raise(ShopWindowEvent.ASK_FOR_DATA, this.kind)
  }

  protected fill(entries: readonly Entry[]): void {
    const { m_list: list, m_leftBtn: left, m_rightBtn: right } = this.ui
    this.entries = entries
    list.count = entries.length
    list.toTop()
    this.tell('hint', entries.length > 0)
    this.tell('tips', entries.length === 0)
    left.visible = right.visible = this.hasArrows(entries.length)
  }

  /** What a tap on a card does, or why there is none. */
  private tell(words: 'hint' | 'tips', isShown: boolean): void {
    const field = this.ui.child(words)
    if (field) field.visible = isShown
  }

  protected hasArrows(count: number): boolean {
    return count > 0
  }

  /** The checks run while the windows are still open; the home screen takes over from there. */
  protected goToMap(event: EventName<[id: number]>, id: number): void {
    this.raise(event, id)
    windows.disposeAll()
  }

  private page(step: number): void {
    const list = this.ui.m_list
    list.scrollTo(list.first + step, true)
  }

  private drawCell(index: number, cell: UI_ShopCell): void {
    const card = this.cardOf(this.entries[index])
    // The tutorial points at cells by this name.
    cell.name = `item${index}`
    cell.data = card
    cell.visible = card !== undefined
    if (!card) return
    this.painter.draw(cell, card)
    cell.m_vipUnlock.onTap(this, this.onUnlockClicked, card)
  }

  private onListItemClicked(cell: UI_ShopCell): void {
    const card = cell.data as Card | undefined
    if (card && this.touchAvailable) card.tap()
  }

  /** The tap is the button's alone, not that of the card below it. */
  private onUnlockClicked(card: Card, touch: Touch): void {
    touch.stop()
    if (this.touchAvailable) card.unlockByCard?.()
  }
}

export class ShelfMediator<View extends ShelfScript = ShelfScript> extends ShopMediator<View> {
  /** A window that is still sliding away hears the answers to the next one, too. */
  private isAsking = false

  override onRegister(): void {
    super.onRegister()
    this.hear(ShopWindowEvent.ASK_FOR_DATA, this.askForData)
  }

  protected override answers(): Answers {
    return { ...super.answers(), [NoteName.GET_WINDOW_DATA_OK]: (data) => this.isAsking && this.view.initWithData(data as never) }
  }

  private askForData(kind: GetWinDataType): void {
    this.isAsking = true
    this.sendNotification(NoteName.GET_WINDOW_DATA, kind)
    this.isAsking = false
  }
}

/*
 * Lists the configured dinosaurs as cards, three to a row, and opens the page of an owned one on a
 * tap. The mediator waits for `WINDOW_INIT`, builds the entries from the configuration and the
 * player's buildings, and hands them to the script. The script keeps them and filters them again
 * for each draw, so toggling the view needs no new data. Ownership is as it was at that filling.
 */
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { uiOf } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { type UI_DinosaurIllustratedHandbookItem, type UI_DinosaurIllustratedHandbookWin, UI_DinosaurIllustrationCell } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { DinosaurWindowEvent } from '../DinosaurWindowEvent'
import { archivePicture, archiveUrl } from './archive'

interface DinosaurIllustratedHandbookVO {
  id: number
  name: string
  url: string
  own: boolean
}

/**
 * Not free to change alone: `drawRow` centres a row by `column - 1`, which fits three.
 */
const columns = 3
const gap = 10
const pictureScale = 0.8

/** From a card's lower edge up to the top of a picture of some height. */
const riseOf = (height: number) => (height >= 130 ? 208 : height >= 120 ? 218 : 228)

/** Every dinosaur there is, as a card. Those of the park lead to their page. */
export class DinosaurIllustratedHandbookWinScript extends WindowBaseScript<UI_DinosaurIllustratedHandbookWin> {
  readonly windowName = 'dinosaurIllustratedHandbookWin'
  private showAll = true
  private entries: readonly DinosaurIllustratedHandbookVO[] = []

  init(secondLayer: boolean): void {
    const { ui } = this
    this.bindBack(ui.m_backBtn, secondLayer)
    this.bindClose(ui.m_closeBtn)
    ui.m_classifyBtn.onTap(this, this.toggle)
    ui.m_title.text = text('illustrated_handbook_title')
    ui.m_list.isVirtual = true
    ui.m_list.drawRow(this, this.drawRow)
    // Comes last, because the mediator answers by filling the list, which needs its row drawer by
    // then.
    this.raise(ViewEvent.WINDOW_INIT)
  }

  initWithData(entries: readonly DinosaurIllustratedHandbookVO[]): void {
    this.entries = entries
    this.fill()
  }

  private get shown() {
    return this.entries.filter(({ own }) => own || this.showAll)
  }

  private toggle(): void {
    this.showAll = !this.showAll
    this.fill()
  }

  private fill(): void {
    const { m_list: list, m_classifyBtn: toggle } = this.ui
    // The button names the view it leads to, not the one on show.
    toggle.title = text(this.showAll ? 'illustrated_handbook_btn_own' : 'illustrated_handbook_btn_all')
    // Seven cards make three rows, the last with a single card.
    list.count = Math.ceil(this.shown.length / columns)
    list.toTop()
  }

  private drawRow(index: number, { m_node: { node } }: UI_DinosaurIllustratedHandbookItem): void {
    // Rows of a virtual list are reused, so the cards of an earlier index have to go first. The
    // loop runs over a copy, as disposing may change the children.
    for (const old of [...node.children]) uiOf(old)?.dispose()
    for (const [column, entry] of this.shown.slice(columns * index, columns * (index + 1)).entries()) {
      const card = this.cardOf(entry)
      // Centres the middle card on the node. Cards 200 wide stand at -310, -100 and 110.
      card.move((column - 1) * (card.width + gap) - card.width / 2, 0)
      node.add(card.node)
    }
  }

  private cardOf({ id, name, url, own }: DinosaurIllustratedHandbookVO): UI_DinosaurIllustrationCell {
    const card = UI_DinosaurIllustrationCell.createInstance()
    const picture = archivePicture(url, own).scale(pictureScale)
    card.m_name.text = name
    // The position is reckoned with the scaled size: a picture 150 high counts as 120 and starts
    // 218 above the card's lower edge.
    card.m_spNode.node.add(picture.move((-picture.width * pictureScale) / 2, card.height - riseOf(picture.height * pictureScale)))
    if (own) card.onTap(this, () => this.raise(DinosaurWindowEvent.OpenIllustratedHandbookDetailWin, id))
    return card
  }
}

export class DinosaurIllustratedHandbookWinMediator extends WindowMediator<DinosaurIllustratedHandbookWinScript> {
  override onRegister(): void {
    this.hear(ViewEvent.WINDOW_INIT, this.fill)
    this.hear(DinosaurWindowEvent.OpenIllustratedHandbookDetailWin, (id) =>
      windows.openWindow(ViewType.dinosaurIllustratedHandbookDeitalWin, true, id),
    )
  }

  private fill(): void {
    const { buildings } = PlayerManager.instance
    // Sorted by id in a new array, so the order is fixed and the configuration stays untouched.
    const models = [...GameConfigManager.instance.getAllDinosaurInfo().values()].sort((a, b) => a.id - b.id)
    this.view.initWithData(models.map(({ id, name, iconUrl }) => ({ id, name, url: archiveUrl(iconUrl), own: buildings.has(id) })))
  }
}

/*
 * Keeps a chosen sign, its preview and a folding list in step. Tapping a row stores the sign in
 * the public `chosen`, updates the preview and folds the list again.
 */
import type { Controller, Icon, List, UiObject } from '../../kit'
import { unionRules } from '../../model/rules'
import { signUrl } from './common'

interface Parts {
  preview: Icon
  list: List
  /** Opens and closes the list. */
  toggle: UiObject
  /** They show page 1 while it is open. */
  pages: Controller[]
}

/** Lets the player choose a tribe's sign. */
export class SignChoice {
  constructor(
    private readonly parts: Parts,
    public chosen: number,
  ) {
    const { list, toggle, pages } = parts
    list.drawRow(this, (sign: number, cell: { m_n0: Icon }) => (cell.m_n0.url = signUrl(sign)))
    list.onRowTap(this, (_: UiObject, sign: number) => this.choose(sign))
    list.count = unionRules.signs
    // The first page stands for all of them, so `pages` must not be empty.
    toggle.onTap(this, () => this.show(pages[0].selectedIndex === 0))
    // Draws the preview and starts with the list closed.
    this.choose(chosen)
  }

  choose(sign: number): void {
    this.chosen = sign
    this.parts.preview.url = signUrl(sign)
    this.show(false)
  }

  private show(isOpen: boolean): void {
    for (const page of this.parts.pages) page.selectedIndex = Number(isOpen)
  }
}

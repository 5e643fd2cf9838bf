/*
 * Two plain windows that show a fixed text about the patrols and can be closed; they take no data
 * and raise no events of their own.
 */
import { text } from '../../../core/text'
import type { UI_DinosaurDinnerIllustrationWin, UI_DinosaurPoliceWarningWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { patrolFigure } from './patrolFigure'

/** Explains the patrols to their owner. */
export class DinoDinnerIllustrationWinScript extends WindowBaseScript<UI_DinosaurDinnerIllustrationWin> {
  readonly windowName = 'DinosaurDinnerIllustrationWin'

  override onEnable(): void {
    this.ui.m_label.text = text('dinosaur_police_illustration')
    this.ui.m_close.onTap(this, this.goBack)
  }
}

/** Warns a visitor of them. */
export class DinoPoliceWarningWinScript extends WindowBaseScript<UI_DinosaurPoliceWarningWin> {
  readonly windowName = 'DinosaurPoliceWarningWin'

  override onEnable(): void {
    this.ui.m_label.text = text('dinosaur_police_warning')
    // Drawn at its full scale of 1, at 250, 230. No action is passed, so the figure takes its
    // default and walks.
    this.ui.m_n0.node.add(patrolFigure(1, 250, 230))
    this.bindClose(this.ui.m_close)
  }
}

import { notify } from '../core/facade'
import { Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { text } from '../core/text'
import { ViewType } from '../core/ViewType'
import { windows } from '../core/windows'

/** An alert that moves the panels away and brings them back, also when an achieved task has come in between. */
export function alertOverPark(title: string, words: string): void {
  const leave = () => windows.getViewSize() || notify(NoteName.DISPOSE_ALL_WINDOW)
  whenFree(words, Leisure.screen, () => {
    notify(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.alertWin, false, title, words, leave)
  })
}

/** Lists what the player has been given, a line for each. */
export function alertAward(lines: readonly string[]): void {
  windows.openWindow(ViewType.alertWin, false, text('dino_gift_award_display_title'), lines.join('\n'))
}

/** In the park, where the reply may find the player in a fight or placing something. */
export function alertAwardWhenFree(lines: readonly string[]): void {
  whenFree(lines.join(), Leisure.hands, () => alertAward(lines))
}

/** "金币 X 100" for each of the goods that has come. */
export const awardLines = (amounts: Record<string, unknown>) =>
  Object.entries(amounts).flatMap(([caption, amount]) => (amount ? `${caption} X ${amount}` : []))

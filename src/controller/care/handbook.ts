/*
 * Opens the illustrated handbook, passing the note's body on as the second-layer flag; a
 * SimpleCommand is enough, as the player, the server and the schedule aren't used.
 */
import { type CommandRow, type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'

class OpenDinosaurIllustratedHandbookWinodwCmd extends SimpleCommand {
  execute({ body: secondLayer }: Notification<boolean>): void {
    windows.openWindow(ViewType.dinosaurIllustratedHandbookWin, secondLayer)
  }
}

export const handbookCommands = [
  [NoteName.OPEN_ILLUSTRATEDHANDBOOK_WINDOW, OpenDinosaurIllustratedHandbookWinodwCmd],
] satisfies CommandRow[]

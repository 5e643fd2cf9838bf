import { NoteName } from '../../core/NoteName'
import { type WindowArguments, windows } from '../../core/windows'
import type { Game } from '../game'
import { selectModel } from '../tasks'
import type { Stop } from './Stop'

/** What the ways to several windows have in common. */

export const withOwnParks = (stops: Stop[]) => stops.map((stop) => ({ ...stop, hasOwnPark: true }))

export const tapping =
  (...buttons: string[]) =>
  async (game: Game) => {
    for (const button of buttons) await game.tap(button)
  }

/** Selects a building, and taps on from its row of buttons. */
export async function fromBuilding(game: Game, model: number, ...buttons: string[]): Promise<void> {
  await selectModel(game, model)
  await tapping(...buttons)(game)
}

/** For windows that no button of this edition leads to. */
export async function openUnlisted<Kind extends keyof WindowArguments>(
  game: Game,
  kind: Kind,
  ...args: WindowArguments[Kind]
): Promise<void> {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  windows.openWindow(kind, false, ...args)
  await game.play(1200)
}

import { arenaDay, blankArena } from '../../server/arena/state'
import type { Fighter, Player } from '../../server/park/Player'
import { clock } from '../engine'
import { DinosaurInColosseumUtils } from '../model/DinosaurInColosseumUtils'
import { dayLength, Model } from '../model/rules'
import type { Game } from './game'
import { showItem } from './map'
import { topKind } from './windows'

export const team = [40002, 40006, 40005, 40001]

/** A fighter, with full health unless told. */
export const fighter = (dinosaur: number, level = 5, health = DinosaurInColosseumUtils.getDinosaurMaxHP(dinosaur, level)): Fighter => ({
  dinosaur,
  level,
  xp: 0,
  health,
  skills: [1, Number(level >= 5)],
  rested: clock.now,
})

/** Taps the arena on the map, and then its button. */
export async function openArena(game: Game): Promise<void> {
  const { items } = await game.saved()
  await game.tap(await showItem(game, items.find(({ model }) => model === Model.arena)!.id))
  await game.tap('fightMatchingBtn')
}

/** Begins anew before the matching window, with four whole fighters; below the level of the daily tasks, whose popups would come between. */
export async function enterArena(game: Game, fields: Partial<Player> = {}): Promise<void> {
  const fighters = team.map((model) => fighter(model))
  await game.restart('started', { level: 6, xp: 0, arenaTaught: true, fighters, formation: team, fightFood: 500, ...fields })
  await openArena(game)
}

/** Waits for a fight to open, and cuts it short: its result comes first. */
export async function leaveFight(game: Game): Promise<void> {
  await game.until(() => topKind() === 'dinosaurFightWin')
  await game.play(1000)
  await game.tap('DinosaurFightWin/close')
  await game.tap('resultPanel/close', 1500)
}

/** What the server keeps of a player who has had all of the day's fights. */
export const foughtOut = (): Partial<Player> => ({
  arena: { ...blankArena(), today: { ...arenaDay(), fought: 5 } },
})

/** Stays away until a neighbour has won against the player, and tells which line of the log that is. The server needs lively neighbours. */
export async function sufferDefeat(game: Game): Promise<number> {
  const defeat = async () => (await game.saved()).arena.log.findIndex(({ canRevenge }) => canRevenge)
  for (let hours = 0; (await defeat()) < 0 && hours < 20; hours++) await game.reload(dayLength / 24)
  return defeat()
}

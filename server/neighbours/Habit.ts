import type { Chance } from '../chance'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'

export interface Turn {
  desk: Desk
  /** When it happened, which is before anybody asked. */
  now: number
  /** Its numbers are the same whenever this turn is taken. */
  chance: Chance
  /** The real player whose request it is. */
  player: Player
}

/** Something that neighbours do. They go through the same functions as real players: a refusal only undoes that turn. */
export interface Habit {
  /** The key under which its last turn is remembered. */
  name: string
  /** Time from one turn to the next, in ms. Without one it happens once, when they move in. */
  every?: number
  /** Turns that are made up for after a long absence: 1 unless given. */
  most?: number
  /** What is done to a player has its turns for each of them, from his first request on. All else has them once for the island. */
  isPersonal?: boolean
  /** Has its turns as the player's park is loaded: his open game doesn't hear of what it brings. */
  waitsForPark?: boolean
  /** Without work it has no turn. For frequent ones: remembering each turn would make most polls of the chat write. */
  hasWork?(desk: Desk): boolean
  run(turn: Turn): void
}

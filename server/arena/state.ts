import type { FightLogEntry, Opponent, RankAwardType } from '../../src/model/rules'

/** A side of a fight, and whose it is. */
export interface Rival {
  id: number
  side: Opponent
}

/** What is counted anew each day. */
export const arenaDay = () => ({ fought: 0, bought: 0, refreshed: 0, liked: [] as number[] })

/** What the arena keeps of a player. */
export const blankArena = () => ({
  today: arenaDay(),
  /** Whether he has had the honour of the tutorial's fight. */
  wonFirst: false,
  /** His next opponent, as he was shown. */
  rival: null as Rival | null,
  /** The power of his best fighters when the opponent was drawn; others find him by it. */
  power: 0,
  /** By the type of award: the period in which he last took one. */
  claimed: {} as Partial<Record<RankAwardType, number>>,
  /** Newest first. */
  log: [] as FightLogEntry[],
})

import type { FriendLogType } from '../../src/model/rules'
import type { Player } from '../park/Player'

/** An entry of the log as it travels, with the other's name as it was then. */
export interface LogEntry {
  friendnickname: string
  logtype: FriendLogType
  buldingid: number
  buildingtype: number
  value: number
}

const kept = 50

/** Writes into a player's log, newest first, what has happened between him and somebody else. */
export function note({ friends }: Player, logtype: FriendLogType, other: { name: string }, details: Partial<LogEntry> = {}) {
  const entry = { friendnickname: other.name, logtype, buldingid: 0, buildingtype: 0, value: 0, ...details }
  friends.log = [entry, ...friends.log].slice(0, kept)
}

import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import type { Readers, Values } from './fields'

/** Result codes that the game knows. It says nothing about a plain refusal. */
export const codes = {
  done: 0,
  expired: 11,
  coins: 100,
  diamonds: 101,
  contribution: 102,
  noStray: 702,
  noFriend: 840,
  nothingToTake: 841,
  takenOften: 842,
  speedUps: 854,
  theirFriendsFull: 856,
  theirRequestsFull: 857,
  ownFriendsFull: 858,
  badName: 1000,
  badIntro: 1001,
  justLeft: 1002,
  tribeFull: 1005,
  noDonation: 1011,
  jobFull: 1019,
  levelLimit: 1090,
  noMember: 1091,
  noNewFriend: 1092,
  /** Somebody else was quicker, and what the player saw is no longer so. */
  late: 1093,
  /** Paid for, the game says, but nobody has reported the payment. */
  noOrder: 1094,
  /** He has paid for it with money, and has yet to place it. */
  isPaid: 1095,
  noKeeper: 1096,
  storeFull: 1097,
  /** Whoever asks only whether something has been done learns that it hasn't. */
  notDone: 1098,
  /** He plays on another page by now. */
  elsewhere: 1099,
  closed: 9997,
  refused: 9999,
}

/** Ends a request with a code. Nothing that it changed is kept. */
export class Refusal extends Error {
  constructor(readonly code = codes.refused) {
    super(`refused with ${code}`)
  }
}

/** For everything that a player may not do, and that no honest game asks for. */
export function must(allowed: unknown, code?: number): asserts allowed {
  if (!allowed) throw new Refusal(code)
}

/**
 * A request can name what the player saw as he tapped. His game may have learned something newer before it was sent, and then he is to
 * look again.
 */
export const mustStillBe = <T>(now: T, seen?: T) => must(seen === undefined || seen === now, codes.late)

export interface Call {
  /** Whose session it is. Changes are kept when the request succeeds, and new totals are added to its reply. */
  player: Player
  now: number
  /** Another player, kept the same way. */
  other(id: number): Player
  /** For records of other kinds, and for looking across players. */
  desk: Desk
}

/** What the reply holds besides its code, the player's changed totals and changed tasks. */
export type Reply = object | undefined

export interface Endpoint {
  fields: Readers
  run(call: Call, fields: Values<Readers>): Reply
}

export type Endpoints = Record<string, Endpoint>

/** A row of the endpoint table: the fields that it reads, each with its kind, and what it does. */
export const endpoint = <R extends Readers>(fields: R, run: (call: Call, fields: Values<R>) => Reply): Endpoint => ({
  fields,
  run: run as Endpoint['run'],
})

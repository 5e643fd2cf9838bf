import { codes } from '../../src/model/rules'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import type { Readers, Sent, Values } from './fields'

export { codes }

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
 * Optimistic concurrency control: a request can name what the player saw as he tapped. His game may have learned something newer before it
 * was sent, and then he is to look again.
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

/** A row of the endpoint table: the fields that it reads, each with its kind, and what it does. */
export interface Endpoint<R extends Readers = Readers, Result extends object = object> {
  fields: R
  /** Gives what the reply holds besides its code, the player's changed totals and changed tasks. */
  run(call: Call, fields: Values<R>): Result | undefined
}

export type Endpoints = Record<string, Endpoint>

export const endpoint = <R extends Readers, Result extends object = object>(
  fields: R,
  run: (call: Call, fields: Values<R>) => Result | undefined,
): Endpoint<R, Result> => ({ fields, run })

/** What the game may know of the rows: for each path, what it is told and what it answers. */
export type ApiOf<Rows extends Endpoints> = {
  [Path in keyof Rows]: Rows[Path] extends Endpoint<infer R, infer Result> ? { fields: Sent<R>; reply: Result } : never
}

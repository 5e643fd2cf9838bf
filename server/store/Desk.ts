import { moveIn } from '../neighbours/moveIn'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import type { Kind } from './kind'
import type { Query, Store } from './Store'

type Some = { id: number }
type Held = { of: Kind; record: Some; saved: string }

/**
 * A unit of work: the records that one request has to do with, each held once (an identity map). Their changes are kept at its end or, when
 * it fails, not at all.
 */
export class Desk {
  private opened = new Map<string, Held>()
  /** Kept, and in nobody's hands: hundreds of attempts needn't read them again, nor look through them for changes. */
  private shelved = new Map<string, Held>()

  constructor(
    private store: Store,
    readonly now: number,
  ) {}

  /** A player. A neighbour is always found. */
  find(id: number): Player | undefined {
    return this.open(players, id) ?? moveIn(this, id)
  }

  /** Those of these players who are there. */
  findAll(ids: readonly number[]): Player[] {
    return ids.flatMap((id) => this.find(id) ?? [])
  }

  /** The same object however often it is asked for: change it in place. */
  open<T extends Some>(of: Kind<T>, id: number): T | undefined {
    const key = keyOf(of, id)
    const held = this.opened.get(key) ?? this.shelved.get(key)
    if (!held) {
      const record = this.store.read(of, id)
      return record && this.takeUp(of, record)
    }
    this.shelved.delete(key)
    this.opened.set(key, held)
    return held.record as T
  }

  /** For records that are there as soon as somebody asks, such as a channel of the chat. A blank one isn't saved. */
  openOrBlank<T extends Some>(of: Kind<T>, id = 1): T {
    return this.open(of, id) ?? this.takeUp(of, of.blank(id))
  }

  /** A new record, under an id that its kind has never had unless one is given. */
  add<T extends Some>(of: Kind<T>, fields: Partial<T> = {}): T {
    const id = fields.id ?? this.store.nextId(of)
    const record = { ...of.blank(id), ...fields, id }
    const saved = JSON.stringify(record)
    this.store.write(of, id, saved)
    this.opened.set(keyOf(of, id), { of, record, saved })
    return record
  }

  remove(of: Kind, id: number) {
    for (const held of [this.opened, this.shelved]) held.delete(keyOf(of, id))
    this.store.remove(of, id)
  }

  /** The first `most` records by an index. */
  select<T extends Some>(of: Kind<T>, query: Query, most: number): T[] {
    return this.ids(of, query, most).flatMap((id) => this.open(of, id) ?? [])
  }

  /** Only their ids, without opening the records. */
  ids(of: Kind, query: Query, most: number): number[] {
    this.keep()
    return this.store.ids(of, query, most)
  }

  /** How many there are, without opening them; counted no further than `most`. */
  count(of: Kind, query: Query, most: number): number {
    this.keep()
    return this.store.count(of, query, most)
  }

  /** Work behind a savepoint: it may fail by itself, leaving nothing. Records that were open before it have to be opened again. */
  attempt(work: () => void) {
    this.shelve()
    try {
      this.store.attempt(() => {
        work()
        this.shelve()
      })
    } catch (error) {
      this.opened.clear()
      throw error
    }
  }

  /** Writes what has changed into the running transaction. */
  keep() {
    for (const open of this.opened.values()) {
      const body = JSON.stringify(open.record)
      if (body !== open.saved) this.store.write(open.of, open.record.id, body)
      open.saved = body
    }
  }

  private takeUp<T extends Some>(of: Kind<T>, record: T): T {
    of.settle?.(record, this.now)
    this.opened.set(keyOf(of, record.id), { of, record, saved: JSON.stringify(record) })
    return record
  }

  private shelve() {
    this.keep()
    for (const [key, held] of this.opened) this.shelved.set(key, held)
    this.opened.clear()
  }
}

const keyOf = (of: Kind, id: number) => `${of.name}/${id}`

/** One transaction. A clock is read only when its turn has come, or it could bring yesterday back after another server's today. */
export const atDesk = <T>(store: Store, now: number | (() => number), work: (desk: Desk) => T): T =>
  store.transaction(() => {
    const desk = new Desk(store, typeof now === 'number' ? now : now())
    const result = work(desk)
    desk.keep()
    return result
  })

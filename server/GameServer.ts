/*
 * Takes a request's path and body to a reply. `answer` opens the transaction and tries the doors,
 * which need no session here; anything they leave goes to `inSession`, which finds the player, and
 * from there to `carryOut`, which runs the endpoint. Refusals thrown on the way become reply
 * codes. Between requests the object itself holds only the store and the last turn.
 */
import { type Envelope, endpoints } from './endpoints'
import { doors } from './login'
import { habitsOn } from './neighbours/habits'
import { live } from './neighbours/live'
import { answer, giveUp, wish } from './net/answers'
import { type RawFields, readSessionBody } from './net/body'
import { codes, must, Refusal } from './net/endpoint'
import { readFields } from './net/fields'
import { admit } from './net/pages'
import { noteTotals } from './park/news'
import type { Player } from './park/Player'
import { totals } from './park/purse'
import { holds, playerOf } from './sessions'
import type { Settings } from './settings'
import { cheerIfDue } from './social/ticker'
import { atDesk, type Desk } from './store/Desk'
import { Store, TooNew } from './store/Store'
import { handInPoints } from './union/contest'

/** Answers the requests of the game, each in one transaction. What a reply says is on the disk before it leaves. */
export class GameServer {
  readonly store: Store
  /** Numbers the replies as a logical clock, so that the game knows which of two totals is newer. They grow over a restart, too. */
  private turn = 0

  constructor(
    readonly settings: Settings,
    /** Tests bring a time that stands still. */
    private readonly time = () => Date.now() + settings.clock,
  ) {
    this.store = new Store(settings.data)
  }

  get now() {
    return this.time()
  }

  answer(path: string, body: string): object {
    try {
      const clock = () => this.now
      // A path without a door, or a door that returns nothing, falls through to the session.
      return atDesk(this.store, clock, (desk) => doors[path]?.(desk, body, this.settings) ?? this.inSession(desk, path, body))
    } catch (error) {
      // The `catch` stands outside `atDesk`, so an error passes through the transaction before it
      // becomes a reply. Errors of other kinds go on to the caller.
      if (error instanceof Refusal) return { ret: error.code, ...(error.code === codes.expired && { sid: readSessionBody(body).sid }) }
      if (error instanceof TooNew) return { ret: codes.closed, errormsg: '这个公园是用更新的版本保存的，请先更新游戏。' }
      throw error
    }
  }

  private inSession(desk: Desk, path: string, body: string): Envelope {
    const { sid, fields } = readSessionBody(body)
    must(sid)
    const asking = desk.find(playerOf(sid))
    // An unknown player and a session that no longer holds get the same code.
    must(asking && holds(asking, sid, desk.now), codes.expired)
    const given = readFields(wish, fields)
    admit(desk, asking, path, given)
    giveUp(desk, asking, given.dropped)
    // Two requests at 5000 ms get 5000 and 5001, and a clock set back still leaves the count
    // growing. After a restart it begins at the clock's time, not at 1.
    this.turn = Math.max(this.turn + 1, desk.now)
    // `carryOut` is handed over as a function, so `answer` decides whether and when it runs.
    return { turn: this.turn, ...answer(desk, asking, path, given, () => this.carryOut(desk, asking, path, fields)) }
  }

  private carryOut(desk: Desk, asking: Player, path: string, fields: RawFields): Omit<Envelope, 'turn'> {
    const endpoint = endpoints[path]
    if (!endpoint) console.warn(`Nothing answers ${path}.`)
    must(endpoint)

    const other = (id: number) => {
      const found = desk.find(id)
      must(found)
      return found
    }
    // Taken before `live`, so that `noteTotals` compares with the state before anything in this
    // method changed it.
    const before = totals(asking)
    live(desk, asking.id, this.settings.lively, habitsOn(path))
    // Looked up again, so the endpoint works on the player as the desk has him after `live`.
    const player = other(asking.id)
    player.offers.areOn = this.settings.offers
    const reply = endpoint.run({ player, now: desk.now, other, desk }, readFields(endpoint.fields, fields))
    // These three come after the endpoint, because they have to see what it did to the player.
    cheerIfDue(desk, player)
    handInPoints(desk, player)
    noteTotals(player, before)
    // The reply is spread last, so an endpoint can put its own `ret` in place of `done`.
    return { ret: codes.done, currentTime: desk.now, ...reply }
  }
}

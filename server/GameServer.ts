import { endpoints } from './endpoints'
import { doors } from './login'
import { live } from './neighbours/live'
import { Malformed, type RawFields, readSessionBody } from './net/body'
import { codes, must, Refusal } from './net/endpoint'
import { readFields, whole } from './net/fields'
import { Retries } from './net/retries'
import type { Player } from './park/Player'
import { changedTotals, totals } from './park/purse'
import { sameReport, taskReport } from './park/tasks'
import { takeUnseen } from './park/unseen'
import { holds, playerOf } from './sessions'
import type { Settings } from './settings'
import { cheerIfDue } from './social/ticker'
import { atDesk, type Desk } from './store/Desk'
import { Store, TooNew } from './store/Store'
import { handInPoints } from './union/contest'

/** Answers the requests of the game, each in one transaction. What a reply says is on the disk before it leaves. */
export class GameServer {
  readonly store: Store
  private readonly retries = new Retries()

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
      return atDesk(this.store, clock, (desk) => doors[path]?.(desk, body, this.settings) ?? this.inSession(desk, path, body))
    } catch (error) {
      if (error instanceof Refusal) return { ret: error.code, ...(error.code === codes.expired && { sid: readSessionBody(body).sid }) }
      if (error instanceof TooNew) return { ret: codes.closed, errormsg: '这个公园是用更新的版本保存的，请先更新游戏。' }
      throw error
    }
  }

  private inSession(desk: Desk, path: string, body: string): object {
    const { sid, fields } = readSessionBody(body)
    must(sid)
    const asking = desk.find(playerOf(sid))
    must(asking && holds(asking, sid, desk.now), codes.expired)
    const { again, dropped, ...given } = fields
    const request = { player: asking.id, path, fields: textOf(given) }
    const turn = this.retries.nextTurn(desk.now)
    const lost = again === undefined ? undefined : this.retries.find(request, whole(again, 'again'))
    if (lost) return { ...lost, turn, ...totals(asking), ...sameReport(asking, lost) }
    // The player has thought better of it, and only asks whether it has been done.
    must(!dropped, codes.notDone)
    const reply = { turn, ...this.carryOut(desk, asking, path, given, again !== undefined) }
    this.retries.keep({ ...request, turn, reply })
    return reply
  }

  private carryOut(desk: Desk, asking: Player, path: string, fields: RawFields, isRetry: boolean): object {
    const endpoint = endpoints[path]
    if (!endpoint) console.warn(`Nothing answers ${path}.`)
    must(endpoint)

    const other = (id: number) => {
      const found = desk.find(id)
      must(found)
      return found
    }
    // Who has missed a reply may have missed totals with it.
    const before = isRetry ? {} : totals(asking)
    live(desk, asking.id, this.settings.lively)
    const player = other(asking.id)
    player.offers.areOn = this.settings.offers
    const reply = endpoint.run({ player, now: desk.now, other, desk }, readFields(endpoint.fields, fields))
    cheerIfDue(desk, player)
    handInPoints(desk, player)
    return { ret: codes.done, ...takeUnseen(player, path), ...changedTotals(before, player), ...taskReport(player, path), ...reply }
  }
}

function textOf(fields: RawFields): string {
  try {
    return JSON.stringify(fields)
  } catch {
    throw new Malformed('fields too deep to be read')
  }
}

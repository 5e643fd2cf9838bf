import { NoteName } from '../core/NoteName'
import { waitFor } from '../core/waiting'
import { AlertErrorType, isFighting, windows } from '../core/windows'
import { clock } from '../engine'
import { PlayerManager } from '../model/PlayerManager'
import { UnionManager } from '../model/UnionManager'
import { UnionActEvent } from '../model/vo'
import { applyCommonFields, wholeParks } from './commonFields'
import { NetCommand } from './NetCommand'
import { frames, framesToNextTry, NetProxy, newestTurn } from './NetProxy'
import { operations, type Request, replyRules } from './operations'
import { questions } from './questions'
import type { Reply } from './Reply'
import { refuse } from './refusals'

type Rows = typeof operations
type Methods = { readonly [Name in keyof Rows]: (...args: Parameters<Rows[Name]>) => void }

/** What got no answer, and the newest turn of the server's that the game knew as it asked. */
interface Missed {
  request: Request
  known: number
}

/** Slower round trips, in ms, have left the map time enough. */
const slow = 600
const pauseAfterQuick = 200

/** Has a method for every server operation. None of them returns anything: what comes of it is told in notifications. */
export class PlayerOperationProxy extends (NetProxy as new (name: string) => NetProxy & Methods) {
  private parksAsked = 0
  /** What changes something and is on its way. */
  private readonly underWay = new Set<string>()
  /** The server may have done it all the same. */
  private missed: Missed[] = []

  /** A second tap on what is on its way waits for the answer to the first. */
  async send(operation: () => Request): Promise<void> {
    const request = operation()
    if (request.unread) return void this.xhr_post(request.to, request.fields).catch(() => this.tellFailure(request))
    if (questions.has(request.to)) return this.carryOut(request)
    const wish = wishOf(request)
    if (this.underWay.has(wish)) return
    this.underWay.add(wish)
    await this.carryOut(request, () => this.underWay.delete(wish))
  }

  private async carryOut(request: Request, answered = () => {}): Promise<void> {
    if (wholeParks.includes(request.to)) this.parksAsked++
    const park = this.parksAsked
    // The player has gone on to another park: a friend's would take the news for its own, and his own comes with it already.
    const isDue = () => park === this.parksAsked || request.insists === true
    const start = clock.now
    let reply: Reply | undefined
    try {
      if (!questions.has(request.to) && (await this.settleMissed(request))) return answered()
      reply = await this.ask(request, isDue)
    } catch {
      answered()
      request.settled?.(false)
      if (!isDue()) return
      tellSilence(request)
      return this.tellFailure(request)
    }
    if (request.pause) await pause(clock.now - start < slow ? pauseAfterQuick : request.pause)
    answered()
    request.settled?.(true)
    if (!isDue()) return
    if (!reply) tellSilence(request)
    if (this.parseRespectiveData(request.to, reply, request.extra, request.entry)) return
    if (request.awaited) this.tellFailure(request)
    if (request.refused) this.sendNotification(request.refused, request.extra)
  }

  /** What is paid for is asked for until there is an answer. */
  private async ask(request: Request, isDue: () => boolean): Promise<Reply | undefined> {
    const before = this.missed.find((one) => isSame(one.request, request))
    this.missed = this.missed.filter((one) => one !== before)
    const { known } = before ?? { known: newestTurn }
    for (let isRetry = before !== undefined; ; isRetry = true) {
      try {
        return await this.exchange(request.to, request.fields, { known, isRetry, isDue })
      } catch (error) {
        if (!request.insists) {
          if (isDue() && !questions.has(request.to)) this.missed.push({ request, known })
          throw error
        }
        request.settled?.(false)
        this.tellFailure(request)
        await frames(framesToNextTry)
      }
    }
  }

  /**
   * Before anything else is changed, the game hears what has become of that which got no answer. Resolves with whether this answers
   * what is asked for now. Rejects while the line is still bad.
   */
  private async settleMissed(next: Request): Promise<boolean> {
    const due = this.missed.filter(({ request }) => !isSame(request, next))
    this.missed = this.missed.filter((one) => !due.includes(one))
    let isAnswered = false
    while (due.length) {
      const [{ request, known }] = due
      const fields = request.isShown ? request.fields : { ...Object(request.fields), dropped: true }
      const isDue = () => false
      const reply = await this.exchange(request.to, fields, { known, isRetry: true, isDue }).catch((error) => {
        this.missed.push(...due)
        throw error
      })
      due.shift()
      if (reply?.ret === 0 && request.places) {
        // The player has put it elsewhere since, or given it up.
        if (!isAtHome()) continue
        this.sendNotification(NoteName.BACK_HOME)
        return true
      }
      const isDone = this.parseRespectiveData(request.to, reply, request.extra, request.entry)
      if (isDone) isAnswered ||= wishOf(request) === wishOf(next)
      else if (request.refused) this.sendNotification(request.refused, request.extra)
    }
    return isAnswered
  }

  private tellFailure({ fail, failBody }: Request): void {
    if (fail) this.sendNotification(fail, failBody)
  }

  /** The one check that every reply passes. Tells whether it is a success. */
  parseRespectiveData(path: string, reply?: Reply, extra?: unknown, entry = UnionActEvent.REFRESH): boolean {
    if (reply?.ret !== 0) {
      if (reply) refuse(reply, extra)
      return false
    }
    // The new park knows what has been done before.
    if (wholeParks.includes(path)) this.missed = []
    // A bought bundle is gone before its coins could ask for the next offer.
    const tellFirst = path === NetCommand.TimeLimitedBundleBuy
    if (tellFirst) this.tell(path, reply, extra, entry)
    applyCommonFields(path, reply)
    if (!tellFirst) this.tell(path, reply, extra, entry)
    return true
  }

  private tell(path: string, reply: Reply, extra: unknown, entry: UnionActEvent): void {
    const note = replyRules[path]?.(reply, extra, entry)
    if (note) this.sendNotification(...note)
  }
}

const isSame = (one: Request, other: Request) => one.to === other.to && JSON.stringify(one.fields) === JSON.stringify(other.fields)
const wishOf = ({ to, about, fields }: Request) => to + JSON.stringify(about ?? fields)

function tellSilence({ missed }: Request): void {
  if (missed) windows.showNetErrorTips(AlertErrorType.net_error)
}

/** Only in the own park loading it again helps, and it would end a fight. */
const isAtHome = () => PlayerManager.instance.visitId === undefined && !UnionManager.instance.isUnion && !isFighting()

const pause = (ms: number) => new Promise<void>((resolve) => void clock.delay(ms, resolve))

for (const [name, operation] of Object.entries(operations) as [string, (...args: unknown[]) => Request][])
  Object.defineProperty(PlayerOperationProxy.prototype, name, {
    value(this: PlayerOperationProxy, ...args: unknown[]) {
      const answer = this.send(() => operation(...args))
      if (operation(...args).missed) waitFor(answer)
    },
  })

declare module '../core/facade' {
  interface Proxies {
    PLAYER_OPERATION_PROXY: PlayerOperationProxy
  }
}

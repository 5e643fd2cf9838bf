import { forgetLatecomer, Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { waitFor } from '../core/waiting'
import { AlertErrorType, isFighting, windows } from '../core/windows'
import { clock } from '../engine'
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

/** What got no answer, the newest turn of the server's that the game knew as it asked, and the park that was open. */
interface Missed {
  request: Request
  known: number
  park: number
}

/** Loading the own park again shows what was built without an answer. */
const placedUnseen = 'placed unseen'
/** Loading it would end a fight, and the way home from the village does so anyway. */
const isAway = () => UnionManager.instance.isUnion || isFighting()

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
  /** Tells of a request whether what was settled has answered it. */
  private settling?: Promise<(next: Request) => boolean>
  private isEarning = false

  /** A second tap on what is on its way waits for the answer to the first. */
  async send(operation: () => Request): Promise<void> {
    const request = this.isEarning ? { ...operation(), isEarned: true } : operation()
    if (request.unread) return void this.xhr_post(request.to, request.fields).catch(() => this.tellFailure(request))
    if (questions.has(request.to)) return this.carryOut(request)
    // The next park knows what has come of those before it.
    const wish = `${this.parksAsked} ${wishOf(request)}`
    if (this.underWay.has(wish)) return
    this.underWay.add(wish)
    await this.carryOut(request, () => this.underWay.delete(wish))
  }

  /** For what is asked for after a video. */
  earn(ask: () => void): void {
    this.isEarning = true
    try {
      ask()
    } finally {
      this.isEarning = false
    }
  }

  /** Tells whether something that was earned got no answer, and asks for it again. */
  claimEarned(): boolean {
    const isDue = this.missed.some(({ request }) => request.isEarned)
    if (isDue) waitFor(this.settleMissed().catch(() => windows.showNetErrorTips(AlertErrorType.net_error)))
    return isDue
  }

  private async carryOut(request: Request, answered = () => {}): Promise<void> {
    if (wholeParks.includes(request.to)) await this.leavePark()
    const park = this.parksAsked
    // The player has gone on to another park: a friend's would take the news for its own, and his own comes with it already.
    const isDue = () => park === this.parksAsked || request.insists === true
    const start = clock.now
    let reply: Reply | undefined
    try {
      // Money doesn't wait.
      if (!questions.has(request.to) && !request.insists && (await this.settleMissed(request))) return answered()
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
    if (request.refused) this.facade.sendNotification(request.refused, request.extra)
  }

  /** The next park comes with all that has been done by then. What is owed to the player must be among it. */
  private async leavePark(): Promise<void> {
    this.parksAsked++
    forgetLatecomer(placedUnseen)
    this.missed = this.missed.filter(({ request }) => isOwed(request))
    if (this.missed.length) await this.settleMissed().catch(() => {})
  }

  /** What is paid for is asked for until there is an answer. */
  private async ask(request: Request, isDue: () => boolean): Promise<Reply | undefined> {
    const before = this.missed.find((one) => isSame(one.request, request))
    this.missed = this.missed.filter((one) => one !== before)
    const { known, park } = before ?? { known: newestTurn, park: this.parksAsked }
    for (let isRetry = before !== undefined; ; isRetry = true) {
      try {
        return await this.exchange(request.to, request.fields, { known, isRetry, isDue })
      } catch (error) {
        if (!request.insists) {
          if ((isDue() || isOwed(request)) && !questions.has(request.to)) this.missed.push({ request, known, park })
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
  private async settleMissed(next?: Request): Promise<boolean> {
    const isDue = this.missed.some(({ request }) => !isSame(request, next))
    if (isDue) this.settling ??= this.settle(next).finally(() => (this.settling = undefined))
    try {
      const isAnswered = await this.settling
      return next !== undefined && isAnswered?.(next) === true
    } catch (error) {
      // It won't be sent now, but is owed all the same.
      const isNew = !this.missed.some(({ request }) => isSame(request, next))
      if (next && isOwed(next) && isNew) this.missed.push({ request: next, known: newestTurn, park: this.parksAsked })
      throw error
    }
  }

  private async settle(next?: Request): Promise<(next: Request) => boolean> {
    const answered = new Set<string>()
    for (;;) {
      const one = this.missed.find(({ request }) => !isSame(request, next))
      if (!one) return (next) => answered.has(wishOf(next))
      const { request, known, park } = one
      const fields = isOwed(request) ? request.fields : { ...Object(request.fields), dropped: true }
      const reply = await this.exchange(request.to, fields, { known, isRetry: true, isDue: () => false })
      this.missed = this.missed.filter((other) => other !== one)
      // He has gone on to another park.
      if (park !== this.parksAsked) continue
      if (reply?.ret === 0 && request.places) {
        // The player has put it elsewhere since, or given it up.
        const reload = () => this.sendNotification(NoteName.BACK_HOME)
        if (isAway()) whenFree(placedUnseen, Leisure.home, reload)
        else {
          reload()
          return (next) => !isOwed(next)
        }
      } else if (this.parseRespectiveData(request.to, reply, request.extra, request.entry)) answered.add(wishOf(request))
      else if (request.refused) this.facade.sendNotification(request.refused, request.extra)
    }
  }

  private tellFailure({ fail, failBody }: Request): void {
    if (fail) this.facade.sendNotification(fail, failBody)
  }

  /** The one check that every reply passes. Tells whether it is a success. */
  parseRespectiveData(path: string, reply?: Reply, extra?: unknown, entry = UnionActEvent.REFRESH): boolean {
    if (reply?.ret !== 0) {
      if (reply) refuse(reply, extra)
      return false
    }
    // A bought bundle is gone before its coins could ask for the next offer.
    const tellFirst = path === NetCommand.TimeLimitedBundleBuy
    if (tellFirst) this.tell(path, reply, extra, entry)
    applyCommonFields(path, reply)
    if (!tellFirst) this.tell(path, reply, extra, entry)
    return true
  }

  private tell(path: string, reply: Reply, extra: unknown, entry: UnionActEvent): void {
    const note = replyRules[path]?.(reply, extra, entry)
    if (note) this.facade.sendNotification(...note)
  }
}

const isSame = (one: Request, other?: Request) => one.to === other?.to && JSON.stringify(one.fields) === JSON.stringify(other.fields)
/** Whoever wants another number of something wants the same. */
const wishOf = ({ to, about, fields }: Request) => about ?? to + JSON.stringify({ ...Object(fields), num: undefined })

function tellSilence({ missed }: Request): void {
  if (missed) windows.showNetErrorTips(AlertErrorType.net_error)
}

const isOwed = ({ isShown, isEarned }: Request) => isShown === true || isEarned === true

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

import { NoteName } from '../core/NoteName'
import { waitFor } from '../core/waiting'
import { AlertErrorType, isFighting, windows } from '../core/windows'
import { clock } from '../engine'
import { PlayerManager } from '../model/PlayerManager'
import { UnionManager } from '../model/UnionManager'
import { UnionActEvent } from '../model/vo'
import { applyCommonFields, wholeParks } from './commonFields'
import { NetCommand } from './NetCommand'
import { expired, framesToNextTry, NetProxy } from './NetProxy'
import { operations, type Request, replyRules } from './operations'
import type { Reply } from './Reply'
import { refuse } from './refusals'

type Rows = typeof operations
type Methods = { readonly [Name in keyof Rows]: (...args: Parameters<Rows[Name]>) => void }

/** What a reply means for its request: it is done, it is refused, it has to be sent again, or nothing more comes of it. */
type Outcome = 'done' | 'refused' | 'again' | 'over'

/** The code of a refusal that says nothing. */
const plainNo = 9999

/** Who asks for the same later than so many ms after its first try means it anew. */
const patience = 120_000

/** Slower round trips, in ms, have left the map time enough. */
const slow = 600
const pauseAfterQuick = 200

/** Has a method for every server operation. None of them returns anything: what comes of it is told in notifications. */
export class PlayerOperationProxy extends (NetProxy as new (name: string) => NetProxy & Methods) {
  private parksAsked = 0
  /** What has got no answer since the park was loaded, and when it was asked first: the server may have done it all the same. */
  private readonly unanswered = new Map<string, number>()

  /** The request is made anew each time it is sent. */
  async send(operation: () => Request, isRepeat = false): Promise<void> {
    const request = operation()
    if (wholeParks.includes(request.to) && !isRepeat) this.parksAsked++
    const park = this.parksAsked
    // The player has gone on to another park: a friend's would take the news for its own, and his own comes with it already.
    const isOutdated = () => park !== this.parksAsked && !request.insists
    const repeat = () => clock.delayFrames(framesToNextTry, () => this.send(operation, true))
    const start = clock.now
    const isUnsure = this.unanswered.size > 0
    const text = request.to + JSON.stringify(request.fields)
    const firstTry = this.unanswered.get(text)
    const isRetry = firstTry !== undefined && start - firstTry < patience
    // The server then gives the reply that was lost, where it would refuse to do the same twice.
    const fields = isRetry ? { ...Object(request.fields), again: start - firstTry } : request.fields
    let reply: Reply | undefined
    try {
      reply = await this.xhr_post(request.to, fields)
    } catch {
      request.settled?.(false)
      if (isOutdated()) return
      if (request.missed) this.unanswered.set(text, isRetry ? firstTry : start)
      tellSilence(request)
      if (request.insists) repeat()
      return this.tellFailure(request)
    }
    request.settled?.(true)
    if (reply?.ret !== expired) this.unanswered.delete(text)
    if (request.unread || isOutdated()) return
    if (request.to === NetCommand.GetUserInfo) this.unanswered.clear()
    if (!reply) tellSilence(request)
    if (request.pause) {
      // Only the notification waits: late totals would overwrite those of a later reply.
      if (reply?.ret === 0) applyCommonFields(request.to, reply)
      await pause(clock.now - start < slow ? pauseAfterQuick : request.pause)
      if (reply?.ret === 0) return this.tell(request.to, reply, request.extra, request.entry)
    }
    const outcome = await this.parseRespectiveData(request.to, reply, request.extra, request.entry)
    const isDueAgain = outcome === 'again' ? !request.once : outcome === 'over' && request.insists
    if (isDueAgain) repeat()
    if ((outcome === 'refused' || outcome === 'over') && request.awaited) this.tellFailure(request)
    if (outcome === 'refused' && request.refused) this.sendNotification(request.refused, request.extra)
    if (reply?.ret === plainNo && request.missed && isUnsure && isAtHome()) this.sendNotification(NoteName.BACK_HOME)
  }

  private tellFailure({ fail, failBody }: Request): void {
    if (fail) this.sendNotification(fail, failBody)
  }

  /** The one check that every reply passes. */
  async parseRespectiveData(path: string, reply?: Reply, extra?: unknown, entry = UnionActEvent.REFRESH): Promise<Outcome> {
    if (reply?.ret === expired) return this.renewSession(path, reply)
    if (reply?.ret === 0) {
      this.succeed(path, reply, extra, entry)
      return 'done'
    }
    if (reply) refuse(reply, extra)
    return 'refused'
  }

  private succeed(path: string, reply: Reply, extra: unknown, entry: UnionActEvent): void {
    // A bought bundle is gone before its coins could ask for the next offer.
    const tellFirst = path === NetCommand.TimeLimitedBundleBuy
    if (tellFirst) this.tell(path, reply, extra, entry)
    applyCommonFields(path, reply)
    if (!tellFirst) this.tell(path, reply, extra, entry)
  }

  private tell(path: string, reply: Reply, extra: unknown, entry = UnionActEvent.REFRESH): void {
    const note = replyRules[path]?.(reply, extra, entry)
    if (note) this.sendNotification(...note)
  }

  private async renewSession(path: string, reply: Reply): Promise<Outcome> {
    if (path === NetCommand.LoginChangeCode || !this.isMineToRenew(reply)) return 'again'
    return (await this.logInAgain()) ? 'again' : 'over'
  }
}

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

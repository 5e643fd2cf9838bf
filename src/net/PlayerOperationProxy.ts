import type { NoteName } from '../core/NoteName'
import { atMost, waitFor, waitForAnswer } from '../core/waiting'
import { AlertErrorType, windows } from '../core/windows'
import { clock, tellDropped } from '../engine'
import { codes, wholeParks } from '../model/rules'
import { tellOf } from '../model/schedule'
import { UnionActEvent } from '../model/vo'
import { applyCommonFields, watchDeeds } from './commonFields'
import { NetCommand } from './NetCommand'
import { frames, framesToNextTry, NetProxy } from './NetProxy'
import { ask, type Handling, operations, type Request, replyRules } from './operations'
import type { FieldsThen, Path, Reply, Wished } from './Reply'
import { explained, refuse } from './refusals'
import { thisPage } from './thisPage'
import { unanswered } from './unanswered'
import { isEarnedOrPaid, isQuestion, newKey, type Wish } from './Wish'
import { Wishes } from './Wishes'

type Rows = typeof operations
type Methods = { readonly [Name in keyof Rows]: (...args: Parameters<Rows[Name]>) => void }

/** Ms for which an answer may have been on its way, with all tries. After more the phone has slept. */
const longestWay = 60_000

type Reaction = [fail?: NoteName, entry?: UnionActEvent]

/** Has a method for every server operation. None of them returns anything: what comes of it is told in notifications. */
export class PlayerOperationProxy extends (NetProxy as new (name: string) => NetProxy & Methods) {
  private readonly wishes = new Wishes({
    send: (wish, more) => this.sendWish(wish, more),
    deliver: ({ request, isLost, isOvertaken }, reply) => this.hear(request, isOvertaken ? explained(reply) : reply, isLost),
    deliverTotals: ({ request }, reply) => void (reply?.ret === 0 && applyCommonFields(request.to, reply, true)),
  })
  /** What is true of all that is asked for just now. */
  private handling?: Handling

  /** Resolves with whether it has been done. */
  async send(given: Request): Promise<boolean> {
    const request = { ...given, ...this.handling }
    if (request.unread) {
      void this.xhr_post(request.to, request.fields).catch(() => this.tellFailure(request))
      return true
    }
    if (wholeParks.has(request.to)) return this.load(request)
    const earlier = isQuestion(request) ? undefined : this.wishes.underWay(request)
    if (!earlier) return this.carryOut(request)
    // A second tap waits for the answer to the first.
    tellDropped('the same has been asked for, and has no answer yet', request.to)
    return earlier.end!
  }

  begin(request: Request): void {
    const answer = this.send(request)
    if (request.isTapped) waitForAnswer({ answer, onlyAsks: isQuestion(request), repeat: () => this.begin(request) })
  }

  /** For requests that only one screen sends. */
  customAgreement<To extends Path>(path: To, fail: NoteName, ...named: FieldsThen<To, [extra?: unknown]>): void {
    this.begin(ask(path, fail, ...named))
  }

  /** For requests of the tribe's screens: who receives the reply gets the fields, too. */
  unionCustomAgreement<To extends Path>(path: To, ...[fields, fail, entry = UnionActEvent.REFRESH]: FieldsThen<To, Reaction>): void {
    this.begin({ to: path, fail, fields, extra: fields, entry, isTapped: true })
  }

  /** What is asked for within this call was earned by a video. */
  earn(ask: () => void): void {
    this.handle({ isEarned: true }, ask)
  }

  /** All that is asked for within this call is handled like this, too. */
  handle(handling: Handling, ask: () => void): void {
    const outer = this.handling
    this.handling = { ...outer, ...handling }
    try {
      ask()
    } finally {
      this.handling = outer
    }
  }

  /** What has had no answer is either given up for certain now, or shown. */
  findOut(): void {
    void this.wishes.settle().catch(() => {})
  }

  /** Before a change that isn't asked for here. Where nothing was lost it takes no time, and a bad line can't keep the change from being asked for. */
  async settleLost(): Promise<void> {
    if (this.wishes.isAnythingLost()) await atMost(this.wishes.settle())
  }

  /** Whether something has been asked about the same and has no answer yet. One that was lost is looked for. */
  isInDoubt(request: Request): boolean {
    const isInDoubt = this.wishes.isInDoubt(request)
    if (isInDoubt) this.findOut()
    return isInDoubt
  }

  /** Tells whether something that was earned got no answer, and asks for it again. */
  claimEarned(): boolean {
    const isDue = this.wishes.isEarnedLost()
    if (isDue) waitFor(this.wishes.settle().catch(() => windows.showNetErrorTips(AlertErrorType.net_error)))
    return isDue
  }

  /** The own park comes with all that has come true by then, and nothing else may come true later, unseen. */
  private async load(request: Request): Promise<boolean> {
    await this.wishes.leave()
    thisPage.id ??= newKey()
    const dropped = request.to === NetCommand.GetUserInfo && unanswered.all
    if (!dropped) return this.carryOut(request)
    const onReply = (hasReply: boolean) => void (hasReply && unanswered.remove(dropped))
    const wished: Wished = { dropped }
    return this.carryOut({ ...request, fields: { ...Object(request.fields), ...wished }, onReply })
  }

  private carryOut(request: Request): Promise<boolean> {
    const wish = this.wishes.add(request)
    wish.end = this.pursue(wish)
    return wish.end
  }

  private async pursue(wish: Wish): Promise<boolean> {
    const { request } = wish
    let reply: Reply | undefined
    try {
      // Money doesn't wait.
      if (!isQuestion(request) && !request.insists) {
        const isStillWanted = await this.wishes.settle(wish)
        if (!isStillWanted) {
          if (request.isTapped) tellDropped('it counts as an earlier one whose answer was lost, or the park has been left', request.to)
          if (!wish.isLeft) request.onDone?.()
          return true
        }
      }
      reply = await this.askFor(wish)
    } catch {
      request.onReply?.(false)
      if (this.wishes.lose(wish)) {
        tellSilence(request)
        this.tellFailure(request)
      }
      return false
    }
    request.onReply?.(reply?.ret !== codes.notDone && reply?.ret !== codes.elsewhere)
    this.wishes.answer(wish, reply)
    return reply?.ret === 0
  }

  private async sendWish(wish: Wish, more?: Wished): Promise<Reply | undefined> {
    const { request } = wish
    const wished: Wished = { ...more, earned: isEarnedOrPaid(request) || undefined }
    const reply = await this.exchange(request.to, { ...Object(request.fields), ...wished }, wish)
    // A park is still to be loaded. All else is refused for good.
    if (reply?.ret === codes.elsewhere && isQuestion(request)) throw new Error('The player has gone on elsewhere')
    return reply
  }

  /**
   * What is paid for is asked for until there is an answer. A question is asked anew if something done since has been answered first, or if
   * the phone has slept meanwhile: a park of hours ago would set the game's clock back by as much.
   */
  private async askFor(wish: Wish): Promise<Reply | undefined> {
    const { request } = wish
    for (;;) {
      const asked = clock.now
      const isFromBefore = watchDeeds()
      try {
        const reply = await this.sendWish(wish)
        if (!reply || !isQuestion(request)) return reply
        const isFresh = clock.now - asked < longestWay
        if (isFresh && (wholeParks.has(request.to) || !isFromBefore(reply))) return reply
      } catch (error) {
        if (!request.insists) throw error
        request.onReply?.(false)
        this.tellFailure(request)
        await frames(framesToNextTry)
      }
    }
  }

  /** Of what was lost, the failure has been told. */
  private hear(request: Request, reply?: Reply, isToldLost = false): void {
    if (!reply && !isToldLost) tellSilence(request)
    if (this.parseRespectiveData(request.to, reply, request.extra, request.entry)) {
      request.onDone?.()
      return
    }
    if (reply && request.isTapped) tellDropped(`the server has refused it with ${reply.ret}`, request.to)
    if (request.awaited && !isToldLost) this.tellFailure(request)
    if (request.refused) this.facade.sendNotification(request.refused, request.extra)
  }

  private tellFailure({ fail, failBody }: Request): void {
    if (fail) this.facade.sendNotification(fail, failBody)
  }

  /** The one check that every reply passes. Tells whether it is a success. */
  parseRespectiveData(path: Path, reply?: Reply, extra?: unknown, entry = UnionActEvent.REFRESH): boolean {
    if (reply?.ret !== 0) {
      if (reply) refuse(reply, extra)
      return false
    }
    tellOf(reply.currentTime, () => this.tellSuccess(path, reply, extra, entry))
    return true
  }

  private tellSuccess(path: Path, reply: Reply, extra: unknown, entry: UnionActEvent): void {
    // A bought bundle is gone before its coins could ask for the next offer.
    const tellFirst = path === NetCommand.TimeLimitedBundleBuy
    if (tellFirst) this.notifyOf(path, reply, extra, entry)
    applyCommonFields(path, reply)
    if (!tellFirst) this.notifyOf(path, reply, extra, entry)
  }

  private notifyOf(path: Path, reply: Reply, extra: unknown, entry: UnionActEvent): void {
    const note = replyRules[path]?.(reply, extra, entry)
    if (note) this.facade.sendNotification(...note)
  }
}

function tellSilence({ isTapped }: Request): void {
  if (isTapped) windows.showNetErrorTips(AlertErrorType.net_error)
}

for (const [name, operation] of Object.entries(operations) as [string, (...args: unknown[]) => Request][])
  Object.defineProperty(PlayerOperationProxy.prototype, name, {
    value(this: PlayerOperationProxy, ...args: unknown[]) {
      this.begin(operation(...args))
    },
  })

declare module '../core/facade' {
  interface Proxies {
    PLAYER_OPERATION_PROXY: PlayerOperationProxy
  }
}

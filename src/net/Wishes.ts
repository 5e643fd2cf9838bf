import { notify } from '../core/facade'
import { forgetLatecomer, Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { atMost } from '../core/waiting'
import { isFighting } from '../core/windows'
import { HttpError } from '../engine'
import { UnionManager } from '../model/UnionManager'
import type { Request } from './operations'
import type { Reply, Wished } from './Reply'
import { unanswered } from './unanswered'
import { isAboutSame, isOutdated, isOwed, isQuestion, mayBeDropped, type Wish, wishFor } from './Wish'

/** How a wish reaches the server, and its answer the game. */
interface Courier {
  /** Rejects when no try gets an answer. */
  send(wish: Wish, more?: Wished): Promise<Reply | undefined>
  deliver(wish: Wish, reply?: Reply): void
  /** For an answer of which the player isn't to hear. */
  deliverTotals(wish: Wish, reply?: Reply): void
}

/** The name under which the own park waits to be loaded anew. */
export const staleMap = 'stale map'
/** Loading the own park would end a fight, and the way home from the village does so anyway. */
const isAway = () => UnionManager.instance.isUnion || isFighting()

/** An outbox: the wishes without an answer, and how the game finds out what has become of them. */
export class Wishes {
  /** The oldest first. */
  private open: Wish[] = []
  private readonly settling = new Map<Wish, Promise<void>>()
  /** The next question brings such a key: what the lost reply told only once is told again. */
  private readonly lostQuestions: number[] = []

  constructor(private readonly courier: Courier) {}

  add(request: Request): Wish {
    const wish = wishFor(request, isQuestion(request) ? this.lostQuestions.pop() : undefined)
    wish.isOvertaken = request.isTapped && this.open.some((one) => one.request.isTapped && !isQuestion(one.request))
    this.open.push(wish)
    if (mayBeDropped(request)) unanswered.add(wish.key)
    return wish
  }

  /** Without an answer, lost or not. */
  isInDoubt = (request: Request) => this.openAbout(request).length > 0
  underWay = (request: Request) => this.openAbout(request).find(({ isLost }) => !isLost)
  private openAbout = (request: Request) => this.open.filter((wish) => !wish.isLeft && isAboutSame(wish.request, request))
  isAnythingLost = () => this.open.some(({ isLost }) => isLost)
  isEarnedLost = () => this.open.some(({ isLost, request }) => isLost && request.isEarned)
  private isHeard = (wish: Wish) => this.open.includes(wish) && (!wish.isLeft || wish.request.insists === true)

  /** The game hears the answer once, and only in the park in which it was asked for. The totals are the player's everywhere. */
  answer(wish: Wish, reply?: Reply): void {
    const isHeard = this.isHeard(wish)
    this.remove(wish)
    if (!isHeard) this.courier.deliverTotals(wish, reply)
    else if (reply?.ret === 0 && isOutdated(wish, reply)) this.loadAnew()
    else this.courier.deliver(wish, reply)
  }

  /** No try has got an answer. Tells whether the player is to hear of that. */
  lose(wish: Wish): boolean {
    const isHeard = this.isHeard(wish)
    wish.isLost = true
    if (isQuestion(wish.request)) {
      // It is simply asked anew.
      this.remove(wish)
      this.lostQuestions.push(wish.key)
    }
    return isHeard
  }

  /**
   * Before anything else is changed, the game finds out what has become of what was lost or is owed. Resolves with whether the next
   * wish is still wanted: meanwhile it may have been answered, or left behind. Rejects while the line is bad.
   */
  async settle(next?: Wish): Promise<boolean> {
    const isDue = (wish: Wish) => wish !== next && (isOwed(wish) || (wish.isLost && !wish.isLeft))
    for (const wish of this.open.filter(isDue)) {
      // Answered or asked for again, while it waited here.
      if (!this.open.includes(wish)) continue
      // Several may wait for the same.
      if (!this.settling.has(wish)) this.settling.set(wish, this.findOut(wish))
      await this.settling.get(wish)
    }
    return next !== undefined && this.open.includes(next) && (!next.isLeft || isOwed(next))
  }

  /** The player goes on to another park, and hears only of what he has paid for with money. What is owed must be in the next park. */
  async leave(): Promise<void> {
    this.leaveBehind()
    await atMost(this.settle())
  }

  private leaveBehind(): void {
    forgetLatecomer(staleMap)
    for (const wish of this.open) wish.isLeft = true
  }

  private async findOut(wish: Wish): Promise<void> {
    try {
      const reply = await this.outcome(wish)
      const same = this.open.filter((one) => one !== wish && isAboutSame(one.request, wish.request))
      if (reply?.ret === 0) {
        // Whoever wants the same now, in whatever way, is answered by it, so it isn't lost any more.
        if (same.some(({ isLost }) => !isLost)) wish.isLost = false
        for (const one of same) this.remove(one)
        for (const one of this.open) one.isOvertaken = one.request.isTapped
      }
      // A refusal of the past is none of what he wants now.
      else if (same.length) return this.remove(wish)
      this.answer(wish, reply)
    } finally {
      this.settling.delete(wish)
    }
  }

  /** What is owed is asked for again. The rest is given up, unless it has come true. */
  private async outcome(wish: Wish): Promise<Reply | undefined> {
    const giveUp = () => this.courier.send(wish, { dropped: `${wish.key}` })
    if (!isOwed(wish)) return giveUp()
    return this.courier.send(wish).catch((error) => {
      // The server is there, and can't do it.
      if (error instanceof HttpError) return giveUp()
      throw error
    })
  }

  private loadAnew(): void {
    const goHome = () => notify(NoteName.BACK_HOME)
    if (isAway()) whenFree(staleMap, Leisure.home, goHome)
    else {
      this.leaveBehind()
      goHome()
    }
  }

  private remove(wish: Wish): void {
    this.open = this.open.filter((one) => one !== wish)
    if (mayBeDropped(wish.request)) unanswered.remove(`${wish.key}`)
  }
}

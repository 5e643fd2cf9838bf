import { clock } from './clock'
import { areNear, type Point } from './geometry'
import { timeToSee } from './reach'

/** Px from the first tap. A thumb that taps again and again wanders. */
const around = 60
/** Ms after which an answer is late. */
const late = 1000
/** Ms from a request in which another tap is the second half of a double tap. A later one asks where the answer is. */
const double = 400
/** Ms after which a player who has been tapping on has seen the answer, and stopped. */
const timeToStop = 1000

/** What a tap has asked for. Times are in `clock.time`. */
interface Wish extends Point {
  since: number
  /** When the answer came. */
  until: number
  isUrged: boolean
}

/**
 * Whoever gets no answer taps again, and goes on until he has seen it. He means his old wish, but the last of these taps come when the
 * button is ready for the next one. So once a late answer has come, what spends something on its spot waits until he must have seen it.
 */
export class LateAnswers {
  private wishes: Wish[] = []

  /** For a tap that has asked for something there. The returned function is to be called when the answer has come. */
  await(spot: Point): () => void {
    const wish: Wish = { ...spot, since: clock.time, until: Number.POSITIVE_INFINITY, isUrged: false }
    this.wishes = this.wishes.filter(({ until }) => clock.time - until < timeToStop)
    this.wishes.push(wish)
    return () => {
      wish.until = clock.time
    }
  }

  /** For any tap that begins there, whatever it reaches. */
  noteTap(spot: Point): void {
    for (const wish of this.wishes)
      if (areNear(wish, spot, around) && wish.until > clock.time && clock.time - wish.since >= double) wish.isUrged = true
  }

  /** Whoever scrolls once an answer has come looks for something else. */
  forget(): void {
    for (const wish of this.wishes) if (wish.until <= clock.time) wish.isUrged = false
  }

  /** Whether an answer has come there that the player may not have seen. */
  isUnseen(spot: Point): boolean {
    return this.wishes.some((wish) => {
      const timeInView = clock.time - wish.until
      const isLate = wish.until - wish.since >= late
      return isLate && areNear(wish, spot, around) && timeInView >= 0 && timeInView < (wish.isUrged ? timeToStop : timeToSee)
    })
  }
}

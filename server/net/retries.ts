import { append } from '../lists'

/** The way of a retry can be so many ms longer than that of the first try. */
const leeway = 2000

/** Ends a request with the reply to its first try. Nothing that it changed is kept. */
export class DoneBefore extends Error {
  constructor(readonly reply: object) {
    super('done before')
  }
}

/**
 * The latest replies. One can be lost on its way to the game: when the player then tries again, what he asks for is done already,
 * and would be refused for ever. He gets the lost reply instead.
 */
export class Retries {
  private readonly kept: { request: string; at: number; reply: object }[] = []

  keep(request: string, at: number, reply: object) {
    append(this.kept, { request, at, reply }, 100)
  }

  /** A reply from before the first try has arrived; then it is the try that was lost. */
  find(request: string, firstTry: number): object | undefined {
    return this.kept.findLast((one) => one.request === request && one.at >= firstTry - leeway)?.reply
  }
}

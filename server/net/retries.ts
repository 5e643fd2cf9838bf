import { append } from '../lists'

/** The way of a retry can be so many ms longer than that of the first try. */
const leeway = 2000

/** Ends a request with the reply to its first try. Nothing that it changed is kept. */
export class DoneBefore extends Error {
  constructor(readonly reply: object) {
    super('done before')
  }
}

/** What a player has asked for, and what he was told. */
interface Done {
  player: number
  path: string
  /** As JSON text. */
  fields: string
  at: number
  reply: object
  once?: true
}

/**
 * The latest replies. One can be lost on its way to the game: when the player then tries again, what he asks for is done already,
 * and would be refused for ever. He gets the lost reply instead.
 */
export class Retries {
  private kept: Done[] = []

  keep(done: Done) {
    if (done.once) this.kept = this.kept.filter((one) => !endsRetries(done, one))
    append(this.kept, done, 1000)
  }

  /** A reply from before the first try has arrived; then it is the try that was lost. */
  find({ player, path, fields }: Omit<Done, 'at' | 'reply'>, firstTry: number): object | undefined {
    const isLost = (one: Done) => one.player === player && one.path === path && one.fields === fields && one.at >= firstTry - leeway
    return this.kept.findLast(isLost)?.reply
  }
}

const featureOf = (path: string) => path.split('/')[1]

/** Whoever asks for another opponent after a fight doesn't mean the one whom he has missed before it. */
const endsRetries = (later: Done, { player, path, once }: Done) =>
  once && player === later.player && path !== later.path && featureOf(path) === featureOf(later.path)

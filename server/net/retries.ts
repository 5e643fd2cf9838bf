import { append } from '../lists'

/** What a player has asked for, when its turn was, and what he was told. */
interface Done {
  player: number
  path: string
  /** As JSON text. */
  fields: string
  turn: number
  reply: object
}

/**
 * The latest replies. One can be lost on its way to the game: what is then asked again is done already, and would cost again, bring
 * nothing, or be refused for ever. He gets the lost reply instead.
 */
export class Retries {
  private readonly kept: Done[] = []
  private last = 0

  /** Numbers what is carried out. They grow over a restart, too. */
  nextTurn(now: number): number {
    this.last = Math.max(this.last + 1, now)
    return this.last
  }

  keep(done: Done) {
    append(this.kept, done, 1000)
  }

  /** The reply to the same request if it was carried out later than the newest turn of which the game knew as it asked first. */
  find({ player, path, fields }: Omit<Done, 'turn' | 'reply'>, known: number): object | undefined {
    return this.kept.findLast((one) => one.player === player && one.path === path && one.fields === fields && one.turn > known)?.reply
  }
}

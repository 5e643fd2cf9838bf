import { clock } from '../../../engine'

const longest = 3000

/** Lets one request pass, and the next when that has been answered or has taken too long. */
export class Patience {
  private since?: number

  passes(): boolean {
    if (this.since !== undefined && clock.now - this.since < longest) return false
    this.since ??= clock.now
    return true
  }

  reset(): void {
    this.since = undefined
  }
}

import { clock } from '../engine'

/** What can become of a request and its answer. */
const fates = [
  'arrives',
  'arrives',
  'arrives',
  'answer takes long',
  'answer takes long',
  'answer takes long',
  'lost',
  'answer lost',
  'comes later',
  'answer comes later',
  'comes twice',
  'fails',
] as const

/** ms after which a browser waits no longer for an answer. */
const patience = 10_000

/** The page's way to the server, on which anything can happen as long as `isBad`, and the same happens with each seed. */
export class BadLine {
  isBad = false
  private late: (() => unknown)[] = []
  private seed = 0

  constructor() {
    const send = window.fetch.bind(window)
    window.fetch = async (address, how) => {
      const isSpoilt = this.isBad && /DinosaurServerFree\/(?!enterlog|eventlog)/.test(String(address))
      const ask = () => send(address, how)
      const lost = () => new Error('lost')
      switch (isSpoilt ? this.pick(fates) : 'arrives') {
        case 'arrives':
          return ask()
        case 'answer takes long': {
          const ms = this.pick([300, 1300, 2600])
          const answer = await ask()
          await new Promise<void>((arrive) => void clock.delay(ms, arrive))
          return answer
        }
        case 'lost':
          throw lost()
        case 'answer lost':
          await ask()
          throw lost()
        case 'comes later':
          this.late.push(ask)
          throw lost()
        case 'answer comes later': {
          const answer = await ask()
          return new Promise((arrive, giveUp) => {
            this.late.push(() => arrive(answer))
            clock.delay(patience, () => giveUp(lost()))
          })
        }
        case 'comes twice':
          await ask()
          return ask()
        case 'fails':
          return { ok: false, status: 500 } as Response
      }
    }
  }

  begin(seed: number): void {
    Object.assign(this, { isBad: true, late: [], seed })
  }

  /** All that has been on its way for long arrives. */
  async deliver(): Promise<void> {
    await Promise.allSettled(this.late.splice(0).map((arrive) => arrive()))
  }

  pick<T>(choice: readonly T[]): T {
    this.seed = (this.seed * 48_271 + 11) % 2_147_483_647
    return choice[this.seed % choice.length]
  }
}

import { commands } from 'vitest/browser'
import type { Player } from '../../server/park/Player'
import { clock, loader } from '../engine'
import { codes } from '../model/rules'
import { mostTries } from '../net/NetProxy'

export type Park = 'new' | 'empty' | 'started' | 'full'

/** When tests begin: early in a day, so that none meets midnight by chance. */
export const morning = Date.UTC(2026, 5, 10, 2)

declare module 'vitest/browser' {
  interface BrowserCommands {
    openServer(flags: string[]): Promise<void>
    askServer(path: string, body: string, now: number): Promise<object>
    answeredPaths(): Promise<string[]>
    changePlayer(id: number, now: number, fields: Partial<Player>, park?: Park): Promise<Player>
    joinTribe(now: number, tribeId: number, playerId: number, points?: number): Promise<void>
    closeServer(): Promise<void>
    savePicture(file: string, base64: string): Promise<void>
  }
}

export interface Exchange {
  path: string
  /** Without its key, which is random. */
  body: string
  reply?: Record<string, unknown>
}

/** Stands in for the server once: a reply, or an error for a request that gets no answer. */
export type Instead = object | Error

/** A request's own fields: what comes with every wish is random. */
export const withoutKey = (body: string) => body.replace(/(&earned=\w+)?&key=\d+(&page=\w+)?$/, '')

/** Lets everything go on that waits for a promise; unlike a timer, it takes no time. */
const nextTurn = () =>
  new Promise((done) => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = done
    port2.postMessage(0)
  })

/** Leads the page's requests to the test's own local server, and knows when nothing is on its way. */
export class Link {
  readonly requests: Exchange[] = []
  private readonly underWay = new Set<Promise<unknown>>()
  private readonly instead = new Map<string, Instead[]>()
  private readonly ways = new Map<string, (Error | Promise<void>)[]>()
  private refusals: string[] = []
  private lastDelivery: Promise<unknown> = Promise.resolve()

  constructor() {
    const download = window.fetch.bind(window)
    window.fetch = (address, how) => {
      const [, path] = /^\/(?:DinosaurServerFree|RevaVarazuRado)(\/.*)/.exec(new URL(String(address), location.href).pathname) ?? []
      // The real server hands out these pictures of the build as its own.
      if (!path) return download(String(address).replace('/dinosaur/activity/', '/res$&'), how)
      const answer = this.ask(path, String(how?.body ?? '')).finally(() => this.underWay.delete(answer))
      this.underWay.add(answer)
      return this.bring(path, answer)
    }
  }

  /** Stands in for the server's next reply on this path. An error loses the request on its way there, and so often that the player hears of it. */
  answerNext(path: string, answer: Instead, times = answer instanceof Error ? mostTries : 1): void {
    this.instead.set(path, Array(times).fill(answer))
  }

  /** The server carries out the next request to this path, but its reply never arrives, nor that to the game's second try. */
  loseReply(path: string, times = mostTries): void {
    this.ways.set(path, Array(times).fill(new Error('lost')))
  }

  /** The reply of the next request to this path arrives only when the returned function is called. */
  holdReply(path: string): () => void {
    let arrive = () => {}
    const way = new Promise<void>((done) => {
      arrive = done
    })
    this.ways.set(path, [way])
    return arrive
  }

  /**
   * The paths to which the server has said a plain no since the last call. The player hears nothing of it, so a test that doesn't
   * ask fails at its end.
   */
  takeRefusals(): string[] {
    const taken = this.refusals
    this.refusals = []
    return taken
  }

  get isBusy(): boolean {
    return this.underWay.size > 0 || loader.underWay.length > 0
  }

  /** Until all replies and files have come and been dealt with. No frame passes meanwhile. */
  async settle(): Promise<void> {
    do {
      await Promise.allSettled([...this.underWay, ...loader.underWay])
      await nextTurn()
    } while (this.isBusy)
  }

  private async ask(path: string, body: string): Promise<Response> {
    if (path === '/enterlog') return textReply('')
    const exchange: Exchange = { path, body: withoutKey(body) }
    this.requests.push(exchange)
    const given = this.instead.get(path)?.shift()
    if (given instanceof Error) throw given
    exchange.reply = { ...(given ?? (await this.deliver(path, body, clock.now))) }
    if (!given && exchange.reply.ret === codes.refused) this.refusals.push(path)
    return textReply(JSON.stringify(exchange.reply))
  }

  /** An answer's way back to the page. */
  private async bring(path: string, answer: Promise<Response>): Promise<Response> {
    const way = this.ways.get(path)?.shift()
    const reply = await answer
    if (way instanceof Error) throw way
    await way
    return reply
  }

  /** In the order of sending: on a busy machine one request would now and then overtake another. */
  private deliver(path: string, body: string, now: number): Promise<object> {
    const reply = this.lastDelivery.then(() => commands.askServer(path, body, now))
    this.lastDelivery = reply.catch(() => {})
    return reply
  }
}

/** A real response would hand out its text some unknown number of turns later. */
const textReply = (text: string) => ({ ok: true, text: async () => text }) as Response

import { rmSync } from 'node:fs'
import { type Browser, chromium, type Page, type Request } from 'playwright-core'
import { GameServer } from '../../server/GameServer'
import { createHttp, host } from '../../server/http'
import { servePage } from '../../server/page'
import { readSettings } from '../../server/settings'
import { ownFolder } from '../../server/testing'
import { dailyStamps } from '../../src/model/dailyStamps'
import { browser as browserPath } from '../browser.mjs'

export type Spot = readonly [x: number, y: number]

export interface Exchange {
  path: string
  fields: Record<string, string>
  reply: Record<string, unknown>
}

/** Whatever the day, the device says that its daily windows have been shown. */
const skipDailyWindows = `{
  const { getItem } = Storage.prototype
  Storage.prototype.getItem = function (key) {
    return ${JSON.stringify(Object.values(dailyStamps))}.includes(key.split('.')[0]) ? String(Date.now()) : getItem.call(this, key)
  }
}`

/** The most that the game makes up after one refresh of the screen. */
const stride = 250

/**
 * The built page in a real browser, against a local server of its own. It is played from outside, with the mouse alone; what happens
 * shows in its requests. The time of browser and server stands still unless it is played on.
 */
export class Journey {
  /** What the game has asked its server. */
  readonly requests: Exchange[] = []
  /** Paths of the files that it has fetched. */
  readonly files: string[] = []
  /** Errors on the console. */
  readonly errors: string[] = []
  page!: Page
  private browser!: Browser
  private now = Date.UTC(2026, 5, 10, 2)
  private readonly underWay = new Map<Request, PromiseWithResolvers>()
  private readonly data = ownFolder()
  private readonly http
  private readonly isShipped: boolean

  /** `flags` are the server's, such as '--park', 'started'. */
  constructor(...flags: string[]) {
    const settings = readSettings(['--data', this.data, ...flags])
    this.isShipped = settings.files !== ''
    this.http = createHttp(settings, new GameServer(settings, () => this.now))
  }

  /** With a width of 1334, places on the screen are those of the stage. */
  async open({ path = '/', width = 1334, height = 750, dailyWindows = false } = {}): Promise<void> {
    if (!this.isShipped) await servePage(this.http)
    const address = await this.http.listen({ host, port: 0 })
    this.browser = await chromium.launch({ executablePath: browserPath() })
    this.page = await this.browser.newPage({ viewport: { width, height } })
    this.watch()
    if (!dailyWindows) await this.page.addInitScript(skipDailyWindows)
    await this.page.clock.install({ time: this.now - 60_000 })
    await this.page.clock.pauseAt(this.now)
    await this.page.goto(address + path)
    await this.arrive()
  }

  /** Loads the page anew, after some ms away. */
  async reload(away = 0): Promise<void> {
    const address = this.page.url()
    await this.settle()
    await this.page.goto('about:blank')
    this.now += away
    await this.page.clock.setSystemTime(this.now)
    await this.page.goto(address)
    await this.arrive()
  }

  async close(): Promise<void> {
    await this.browser?.close()
    await this.http.close()
    rmSync(this.data, { recursive: true })
  }

  async play(ms: number): Promise<void> {
    for (let left = ms; left > 0; left -= stride) {
      const step = Math.min(left, stride)
      await this.settle()
      this.now += step
      await this.page.clock.fastForward(step)
    }
    await this.settle()
  }

  /** Lets time pass at once, as on a phone that sleeps, and plays on until the game has looked for what is due meanwhile. */
  async lookAway(ms: number): Promise<void> {
    await this.settle()
    this.now += ms
    await this.page.clock.fastForward(ms)
    await this.play(4000)
  }

  /** Taps, and plays on long enough for replies and slides. */
  async tap([x, y]: Spot, wait = 1250): Promise<void> {
    await this.page.mouse.click(x, y)
    await this.play(wait)
  }

  async drag(from: Spot, to: Spot, wait = 750): Promise<void> {
    const { mouse } = this.page
    await mouse.move(...from)
    await mouse.down()
    await mouse.move(...to, { steps: 8 })
    await this.play(stride)
    await mouse.up()
    await this.play(wait)
  }

  asked(path: string): Exchange[] {
    return this.requests.filter((one) => one.path === path)
  }

  async shot(path: string): Promise<void> {
    await this.page.screenshot({ path })
  }

  /** Plays until the park has been fetched, its loading screen has gone and the panels have come in. */
  async arrive(): Promise<void> {
    const before = this.asked('/login/getUserInfo').length
    const deadline = Date.now() + 60_000
    while (this.asked('/login/getUserInfo').length === before) {
      if (this.errors.length || Date.now() > deadline) throw new Error(`The game doesn't start. ${this.errors.join('\n')}`)
      await this.play(stride)
    }
    await this.play(5500)
  }

  private async settle(): Promise<void> {
    while (this.underWay.size) await Promise.all([...this.underWay.values()].map(({ promise }) => promise))
  }

  private watch(): void {
    const { page, underWay } = this
    const end = (request: Request) => {
      underWay.get(request)?.resolve()
      underWay.delete(request)
    }
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message))
    page.on('console', (line) => line.type() === 'error' && this.errors.push(`${line.text()} ${line.location().url}`))
    page.on('request', (request) => request.url().startsWith('http') && underWay.set(request, withResolvers()))
    page.on('requestfailed', end)
    page.on('requestfinished', (request) => this.record(request).finally(() => end(request)))
  }

  private async record(request: Request): Promise<void> {
    const { pathname, protocol } = new URL(request.url())
    if (protocol !== 'http:') return
    if (request.method() !== 'POST') return void this.files.push(pathname)
    const fields = Object.fromEntries(new URLSearchParams(request.postData() ?? ''))
    const reply = await (await request.response())?.json()
    this.requests.push({ path: pathname.replace(/^\/\w+/, ''), fields, reply })
  }
}

type PromiseWithResolvers = ReturnType<typeof withResolvers>

function withResolvers() {
  let resolve = () => {}
  const promise = new Promise<void>((done) => {
    resolve = done
  })
  return { promise, resolve }
}

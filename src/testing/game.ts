import { afterAll, afterEach, expect, vi } from 'vitest'
import { commands } from 'vitest/browser'
import { methods } from '../../host/app'
import type { Player } from '../../server/park/Player'
import { Facade } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { SceneManager, SceneName } from '../core/SceneManager'
import { Main } from '../core/startup/Main'
import { windows } from '../core/windows'
import { clock, frameTime, type Point, stage } from '../engine'
import { writeWords } from '../engine/writing'
import { CoinBonus } from '../model/clock/CoinBonus'
import { PlayerManager } from '../model/PlayerManager'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { skipDailyWindows } from './dailyWindows'
import { Link, morning, type Park } from './link'
import { switchOffers } from './offers'
import { pointOf, type Target } from './screen'

export { find, shown, words } from './screen'

/** The real game in the test's page, against the real local server. No time passes unless the test lets it. */
export class Game extends Link {
  /** Name and body of every notification. */
  readonly notes: [name: string, body: unknown][] = []
  /** Whether the app's rewarded videos are watched to their end. */
  watchesVideos = true
  /** Whether announcements and sign-in open by themselves on coming home, once a day. */
  seesDailyWindows = false

  /** Lets milliseconds pass, frame by frame. Replies and files come between two frames. */
  async play(ms: number): Promise<void> {
    await this.settle()
    for (let left = Math.ceil(ms / frameTime - 1e-6); left > 0; left--) {
      clock.step()
      await (this.isBusy ? this.settle() : undefined)
    }
    await this.settle()
  }

  /** Plays until something holds, and fails if it doesn't in time. */
  async until(holds: () => unknown, ms = 20_000): Promise<void> {
    for (let left = ms; !holds(); left -= 100) {
      if (left <= 0) throw new Error(`Not within ${ms} ms: ${holds}`)
      await this.play(100)
    }
  }

  /** Taps, and waits long enough for replies and slides. */
  async tap(target: Target, wait = 1200): Promise<void> {
    const { x, y } = pointOf(target)
    stage.touches.down(x, y)
    await this.play(50)
    stage.touches.up(x, y)
    await this.play(wait)
  }

  /** Moves a finger, and rests before lifting it. */
  async drag(from: Target, to: Point, wait = 600): Promise<void> {
    const { x, y } = pointOf(from)
    const steps = 10
    stage.touches.down(x, y)
    for (let i = 1; i <= steps; i++) {
      stage.touches.move(x + ((to.x - x) * i) / steps, y + ((to.y - y) * i) / steps)
      await this.play(30)
    }
    await this.play(200)
    stage.touches.up(to.x, to.y)
    await this.play(wait)
  }

  send(name: string, body?: unknown): void {
    Facade.instance.sendNotification(name, body)
  }

  /** The bodies of all notifications of a name. */
  heard(name: string): unknown[] {
    return this.notes.flatMap(([one, body]) => (one === name ? [body] : []))
  }

  /** All requests to a path. */
  asked(path: string) {
    return this.requests.filter((one) => one.path === path)
  }

  /** The player as the server keeps him. */
  saved(): Promise<Player> {
    return this.change({})
  }

  /** Changes what the server keeps; the game learns of it with the next reload. */
  change(fields: Partial<Player>, park?: Park): Promise<Player> {
    // He hasn't reached it by playing.
    if (fields.level || park) PlayerManager.instance.toldLevel = 0
    return commands.changePlayer(Number(OwnerInfoManager.instance.userId), clock.now, fields, park)
  }

  /** Begins again in a ready-made park, with empty records. */
  async restart(park: Park, fields: Partial<Player> = {}): Promise<void> {
    await this.change(fields, park)
    await this.reload()
    this.notes.length = this.requests.length = 0
  }

  /** Loads the park from the server again, as on coming home; `away` is the ms that pass unseen before. */
  async reload(away = 0): Promise<void> {
    windows.clearViews()
    SceneManager.instance.open(SceneName.VisitLoadingScene)
    await this.until(() => !isHome())
    clock.now += away
    await this.arrive()
  }

  /** Plays until the park can be touched. */
  async arrive(): Promise<void> {
    await this.until(isHome)
    await this.play(1500)
  }

  /** Writes a PNG of the stage. */
  async shot(file: string): Promise<void> {
    // Pictures between words are asked for only now.
    writeWords()
    await this.settle()
    stage.draw()
    await commands.savePicture(file, stage.canvas!.toDataURL().split(',')[1])
  }
}

const isHome = () => Facade.instance?.retrieveMediator(MediatorName.HomeSceneMediator)

let running: Game | undefined

afterEach(() => {
  expect(running?.takeRefusals() ?? [], 'refused without a word to the player').toEqual([])
})
afterAll(() => commands.closeServer())

/**
 * Starts the Android edition, once in a test file, and plays until the player stands in his park. `flags` are the server's,
 * and `--offers yes` holds for the page too.
 * With `arrive: false` it returns before the first frame. For another screen, call `page.viewport` first.
 */
export async function startGame({ park = 'started' as Park, flags = [] as string[], arrive = true } = {}): Promise<Game> {
  await commands.openServer(['--park', park, '--neighbours', 'quiet', ...flags])
  clock.now = morning
  const game = new Game()
  running = game
  if (flags.includes('--offers')) switchOffers(true)
  skipDailyWindows(() => !game.seesDailyWindows)
  // Chance would open the coin bonus after some harvest; a test that wants one calls `getDinosaur` itself.
  CoinBonus.prototype.tick = () => {}
  await import('../../host/main')
  methods.openRewardAD = () => ({ status: game.watchesVideos })
  const { sendNotification } = Facade.prototype
  Facade.prototype.sendNotification = function (name, body, type) {
    game.notes.push([name, body])
    sendNotification.call(this, name, body, type)
  }
  await stage.open()
  new Main()
  if (!arrive) return game
  // The typeface takes real time, of which the link knows nothing.
  await vi.waitUntil(() => SceneManager.instance.currentSceneName)
  await game.arrive()
  return game
}

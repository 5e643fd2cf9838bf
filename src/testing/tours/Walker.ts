import { type MockInstance, vi } from 'vitest'
import { ViewType } from '../../core/ViewType'
import { waitFor } from '../../core/waiting'
import { DailyTaskTarget } from '../../model/vo'
import { MapOperationEvent } from '../../view/home/events'
import type { ViewVO } from '../../view/windows/factory'
import { PopupManager } from '../../view/windows/PopupManager'
import { find, type Game } from '../game'
import { homeView, screen, screens } from '../home'
import type { Stop } from './Stop'

const manager = PopupManager.instance

/** The level-up window stands above the stack. */
export const topWindow = (): ViewVO | undefined => Reflect.get(manager, 'levelUp') ?? manager.getTop()

/** Goes from stop to stop, and loads the started park again only where the last one has left another. */
export class Walker {
  private readonly reloads: MockInstance

  constructor(private readonly game: Game) {
    this.reloads = vi.spyOn(game, 'reload')
  }

  /** Before each stop, also after one that has failed. */
  async prepare({ hasOwnPark }: Stop): Promise<void> {
    const isLost = topWindow() || !find('shop') || screen() !== screens.normal
    manager.closePlayerLevelUpWin()
    if (isLost || (this.reloads.mock.calls.length && !hasOwnPark)) {
      await this.game.restart('started')
      this.reloads.mockClear()
    }
  }

  async reach({ kind, reach }: Stop): Promise<ViewVO> {
    await reach(this.game)
    const top = topWindow()
    if (top?.type !== kind) throw new Error(`The way to ${ViewType[kind]} leads to ${top ? ViewType[top.type] : 'no window'}.`)
    return top
  }

  /** Shows one of the window's other pages. */
  async turn(page: string): Promise<void> {
    await this.awaitGuard()
    await this.game.tap(page)
  }

  async leave({ leave }: Stop): Promise<void> {
    await this.awaitGuard()
    if (leave) await leave(this.game)
    else for (let tries = 0; topWindow() && tries < 5; tries++) await this.close(topWindow()!)
    await this.game.play(1000)
    // What was selected on the way outlasts the windows.
    if (screen() !== screens.selected) return
    homeView().owner.raise(MapOperationEvent.SELECTBUILDING, undefined, undefined, DailyTaskTarget.default)
    await this.game.play(700)
  }

  /** A window ignores taps for a while after one. */
  private awaitGuard(): Promise<void> {
    return this.game.until(() => topWindow()!.script.isShowing && topWindow()!.script.touchAvailable)
  }

  /** A way out answers also while the window waits. */
  private async close({ view }: ViewVO): Promise<void> {
    await this.awaitGuard()
    const [button] = ['close', 'closeBtn', 'closeButton', 'noBtn', 'yesBtn'].flatMap((name) => find(name, view.node) ?? [])
    let answer = () => {}
    waitFor(new Promise<void>((arrives) => (answer = arrives)))
    await this.game.tap(button)
    answer()
  }
}

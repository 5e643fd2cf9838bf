import type { CommandRow, Notification } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { SoundManager, SoundName } from '../../core/SoundManager'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { showTip, type WindowArguments, windows } from '../../core/windows'
import { clock, stage } from '../../engine'
import { ConstForGame } from '../../model/rules'
import { ParkCommand } from '../ParkCommand'

/** Leads to where more can be had of what the player lacks. In a build without such a place, a tip tells him what he lacks. */
abstract class ShortcutCmd extends ParkCommand {
  /** The panels go at once, the window comes after some ms. */
  protected openIn<Kind extends keyof WindowArguments>(
    ms: number,
    kind: Kind,
    secondLayer?: boolean,
    ...args: WindowArguments[Kind]
  ): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    clock.delay(ms, () => windows.openWindow(kind, secondLayer, ...args))
  }

  protected tip(words: string): void {
    showTip(words)
    SoundManager.instance.playSound(SoundName.LACKING)
  }
}

/** With a body the player wants the shop; without one he is short of coins, and is offered a video. */
class OpenCoinShopCmd extends ShortcutCmd {
  execute({ body }: Notification<1 | undefined>): void {
    if (body !== undefined) this.openIn(100, ViewType.coinShop)
    else this.openIn(0, ViewType.superAward2)
  }
}

class OpenDiamondShopCmd extends ShortcutCmd {
  execute(): void {
    const hasGifts = this.player.store.rndDiamondGiftTimes < ConstForGame.MAX_RAND_DIAMOND_TIMES
    if (hasGifts) stage.raise(ViewEvent.OPEN_RND_DIAMOND)
    else if (Global.SHOW_WIN) this.openIn(100, ViewType.diamongShop, false)
    else this.tip('钻石不足')
  }
}

class OpenKeeperCmd extends ShortcutCmd {
  execute({ body: [secondLayer, delay] = [false, 0] }: Notification<[secondLayer: boolean, delay: number] | undefined>): void {
    if (!secondLayer) windows.disposeAll()
    if (delay) this.openIn(delay, ViewType.keeperShop, secondLayer)
    else {
      this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
      windows.openWindow(ViewType.keeperShop, secondLayer)
    }
  }
}

export const shortcutCommands = [
  [NoteName.OPEN_COIN_SHOP, OpenCoinShopCmd],
  [NoteName.OPEN_DIAMOND_SHOP, OpenDiamondShopCmd],
  [NoteName.OPEN_KEEPER_SHOP, OpenKeeperCmd],
] satisfies CommandRow[]

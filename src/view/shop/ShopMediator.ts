import type { Answers, Carried } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { PlayerManager } from '../../model/PlayerManager'
import { MonthCardPrompType } from '../../model/vo'
import { PlayerEvent } from '../windows/PlayerEvent'
import type { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { ShopWindowEvent } from './ShopWindowEvent'

/** The keepers' shop opens when the other windows have slid away. */
const keeperShopDelay = 500

/** Keeps the counters of a hub or shop up to date, and leads to what the player lacks. */
export class ShopMediator<View extends WindowBaseScript = WindowBaseScript> extends WindowMediator<View> {
  /** For these the month card is recommended instead, in builds that offer it. */
  protected readonly prompted: readonly MonthCardPrompType[] = []

  override onRegister(): void {
    this.hear(ShopWindowEvent.OpenCoinShopWin, () => this.help(MonthCardPrompType.GOLD, NoteName.OPEN_COIN_SHOP))
    this.hear(ShopWindowEvent.OpenDiamondShopWin, () => this.help(MonthCardPrompType.DIAMOND, NoteName.OPEN_DIAMOND_SHOP))
    this.hear(ShopWindowEvent.OpenKeeperWin, () =>
      this.help(MonthCardPrompType.KEEPER, NoteName.OPEN_KEEPER_SHOP, [false, keeperShopDelay]),
    )
  }

  protected override answers(): Answers {
    const { owner } = this.view
    return {
      [NoteName.UPDATE_PLAYER_INFO_COIN]: (coins) => owner.raise(PlayerEvent.UPDATE_COIN, coins),
      [NoteName.UPDATE_PLAYER_INFO_DIAMOND]: (diamonds) => owner.raise(PlayerEvent.UPDATE_DIAMOND, diamonds),
      [NoteName.UPDATE_PLAYER_INFO_DONATE]: (points) => owner.raise(PlayerEvent.UPDATE_DONATE, points),
    }
  }

  private help<Name extends NoteName>(type: MonthCardPrompType, note: Name, ...body: Carried<Name>): void {
    const prompts = PlayerManager.instance.lacksMonthCard && this.prompted.includes(type)
    if (prompts) this.sendNotification(NoteName.MONTH_CARD_PROMPT, { type, id: 0 })
    else this.sendNotification(note, ...body)
  }
}

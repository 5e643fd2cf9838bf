import { Global } from '../../../core/Global'
import { clock } from '../../../engine'
import { type Icon, KitEvent } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { Plat } from '../../../platform/Plat'

/** ms for which each game is shown. */
const turn = 15_000
/** ms after a drag in which a tap is still its end. */
const afterDrag = 60

const games = () => GameConfigManager.instance.gamecenterConfig

/** An icon that shows the host's other games in turn and leads to them. The player can drag it out of his way. */
export class GameCenter {
  private index = 0
  private wasDragged = false

  constructor(private readonly icon: Icon) {
    icon.on(KitEvent.dragEnd, this, this.endDrag).onTap(this, this.gotoGame)
  }

  /** Only where nothing can be bought. */
  setGameCenterVisible(supportPayment: boolean): void {
    const { icon } = this
    icon.visible = icon.draggable = !supportPayment && games().length > 0 && Global.OPEN_GAMECENTER
    if (!icon.visible) return
    this.showNext()
    clock.loop(turn, this, this.showNext)
  }

  private showNext(): void {
    this.index = (this.index + 1) % games().length
    const { icon, miniGameId } = games()[this.index]
    this.icon.url = icon
    report(miniGameId, 'show')
  }

  private endDrag(): void {
    this.wasDragged = true
    clock.once(afterDrag, this, this.forgetDrag)
  }

  private forgetDrag(): void {
    this.wasDragged = false
  }

  private gotoGame(): void {
    const game = games()[this.index]
    if (!game || this.wasDragged) return
    Plat.instance.navigateToMiniProgram(game.miniGameId).then(
      () => report(game.miniGameId, 'down'),
      () => {},
    )
  }
}

/** The page that hosts the game may count what was shown and tapped. */
function report(game: string, what: 'show' | 'down'): void {
  try {
    const page = window as unknown as { subEvent(...values: unknown[]): void }
    page.subEvent(Global.APP_ID, game, PlayerManager.instance.userId, 'show', what, 1)
  } catch (error) {
    console.error('subEvent failed', error)
  }
}

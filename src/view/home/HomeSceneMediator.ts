import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewMediator } from '../../core/ViewMediator'
import { clock, type Handler } from '../../engine'
import { Badges } from './control/Badges'
import type { Concern } from './control/Concern'
import { DisplayLoop } from './control/DisplayLoop'
import { Feeding } from './control/Feeding'
import { Forwarding } from './control/Forwarding'
import { FriendRequests } from './control/FriendRequests'
import { Latecomers } from './control/Latecomers'
import { Neighbours } from './control/Neighbours'
import { Offers } from './control/Offers'
import { Placing } from './control/Placing'
import { Prompts } from './control/Prompts'
import { PurchaseCheck } from './control/PurchaseCheck'
import { Scene } from './control/Scene'
import { Selecting } from './control/Selecting'
import { ServiceGifts } from './control/ServiceGifts'
import type { HomeSceneScript } from './HomeSceneScript'

/** In the order in which they start. No two of them answer the same notification. */
const concerns = [
  Scene,
  Forwarding,
  Selecting,
  PurchaseCheck,
  Placing,
  Feeding,
  Badges,
  DisplayLoop,
  Prompts,
  Offers,
  ServiceGifts,
  Neighbours,
  FriendRequests,
  Latecomers,
]

/**
 * Stands between the home screen and the rest of the game, in the own park and in a friend's. The park's commands exist as long as it does.
 * What it does is divided among the concerns in `control/`.
 */
export class HomeSceneMediator extends ViewMediator<HomeSceneScript> {
  private readonly concerns: readonly Concern[] = concerns.map((Kind) => new Kind(this.view))
  private readonly table: Record<string, Handler> = {}

  constructor(name: string, view: HomeSceneScript) {
    super(name, view)
    for (const concern of this.concerns) {
      concern.listen?.()
      for (const [note, method] of Object.entries(concern.answers?.() ?? {})) this.table[note] = method.bind(concern)
    }
    this.sendNotification(NoteName.REGISTER_HOMESCENE_CMD, true)
    for (const concern of this.concerns) concern.start?.()
  }

  protected override answers(): Answers {
    return this.table
  }

  override onRemove(): void {
    for (const concern of this.concerns) {
      clock.clearAll(concern)
      this.view.owner.offAll(concern)
      concern.stop?.()
    }
    super.onRemove()
    this.sendNotification(NoteName.REGISTER_HOMESCENE_CMD, false)
  }
}

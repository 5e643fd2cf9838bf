/*
 * Asks for the park that visitId points to, passes the reply on for the model, and moves the view
 * on when the notification comes that the park is ready. Failures open an alert whose confirmation
 * leads to the next attempt.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewMediator } from '../../core/ViewMediator'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import type { VisitLoadingSceneScript } from './VisitLoadingSceneScript'

export class VisitLoadingSceneMediator extends ViewMediator<VisitLoadingSceneScript> {
  constructor(name: string, view: VisitLoadingSceneScript) {
    super(name, view)
    this.hear(ViewEvent.GET_USER_INFO, this.askForPark)
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_USER_INFO_OK]: (park) => this.sendNotification(NoteName.UPDATE_USER_INFO, park),
      [NoteName.GET_VISIT_FRIEND_INFO_OK]: (park) => this.sendNotification(NoteName.UPDATE_VISIT_FRIEND_INFO, park),
      [NoteName.TURN_TO_MAIN_SCENE_AFTER_INIT]: this.arrive,
      [NoteName.TURN_TO_MAIN_SCENE_AFTER_VISIT_FRIEND]: this.arrive,
      // The own park is asked for again after each alert, as there is nowhere else to turn.
      [NoteName.GET_USER_INFO_FAIL]: () => alertThen(() => this.askForPark()),
      [NoteName.GET_VISIT_FRIEND_INFO_FAIL]: () => alertThen(() => this.turnBack()),
    }
  }

  private askForPark(): void {
    const { visitId } = PlayerManager.instance
    // Only undefined stands for the own park; a visitId of 0 would still count as a visit.
    if (visitId === undefined) this.sendNotification(NoteName.GET_USER_INFO, OwnerInfoManager.instance.userId)
    else this.sendNotification(NoteName.GET_VISIT_FRIEND_INFO, visitId)
  }

  /** The friend can't be reached: the way leads home. */
  private turnBack(): void {
    // Must be cleared first, or askForPark would ask for the same friend again.
    Object.assign(PlayerManager.instance, { visitId: undefined, visitFrom: undefined, visitFromScene: undefined })
    this.askForPark()
  }

  private arrive(): void {
    // toHomeScene still fetches the map files before it lets the journey finish.
    clock.delay(100, () => this.view.toHomeScene())
  }
}

/**
 * Defined below the class that uses it, which works because the handlers run only after the module
 * has been evaluated.
 */
const alertThen = (next: () => void) => windows.openWindow(ViewType.alertWin, true, text('tip'), text('net_error'), next)

/*
 * Links the line-up editor to the rest of the program. When the view begins it raises WINDOW_INIT,
 * which is relayed as a request for the fighters, and the answer comes back through load. A save
 * goes to the server once the tutorial is done, and before that to a local notification. The
 * line-up being edited is held by the view, so the methods here pass data on and keep none.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewEvent } from '../../../core/ViewEvent'
import { showTip, windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { DinosaurInColosseumUtils } from '../../../model/DinosaurInColosseumUtils'
import { PlayerManager } from '../../../model/PlayerManager'
import { DinosaurInColosseumStatus, type DinosaurInColosseumVO } from '../../../model/vo'
import { NetCommand } from '../../../net/NetCommand'
import { WindowMediator } from '../../windows/WindowMediator'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { GuideEvent } from '../GuideEvent'
import type { DinosaurFormationWinScript } from './DinosaurFormationWinScript'

/** The tutorial lends the player a fighter. */
const lentFighter = (id = 40001): DinosaurInColosseumVO => ({
  id,
  level: 1,
  exp: 0,
  currentHP: DinosaurInColosseumUtils.getDinosaurMaxHP(id, 1),
  skillLevel_1: 1,
  skillLevel_2: 0,
  lastRestoreHPTimeStamp: clock.now,
  status: DinosaurInColosseumStatus.idle,
})

/** Until the arena's tutorial is done, nothing of the editor reaches the server. */
export class DinosaurFormationWinMediator extends WindowMediator<DinosaurFormationWinScript> {
  /**
   * Read anew at each use, so a tutorial that ends while the window is open changes how the next
   * list and the next save are handled.
   */
  private get isTaught(): boolean {
    return PlayerManager.instance.arenaGuideFinished
  }

  override onRegister(): void {
    this.relay(ViewEvent.WINDOW_INIT, NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA)
    this.relay(GuideEvent.next, NoteName.GUIDE_CLICK_EMPTY_IN_VIEW)
    this.hear(ColosseumWindowEvent.SAVE_FROMATION, this.save)
  }

  protected override answers(): Answers {
    return {
      [NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA_OK]: this.load,
      // He can have skipped it here.
      [NoteName.GUIDE_FINISHED]: () => this.view.begin(),
      [NoteName.COLOSSEUM_SAVE_FORMATION_UPDATE]: this.saved,
      // Health alone needs no new list: the view reads it again from the records it already holds.
      [NoteName.COLOSSEUM_DINO_RESUMEHP]: () => this.view.freshHp(),
      [NoteName.COLOSSEUM_FEED_OK]: () => this.view.freshHp(),
      [NoteName.UPDATE_DINO_LEVEL]: this.askForFighters,
      [NoteName.UPDATE_DINO_SKILL_LEVEL]: this.askForFighters,
      // Who leaves for a trip leaves the line-up.
      [NoteName.COLOSSEUM_REFRESH_FORMATION]: this.askForFighters,
    }
  }

  /**
   * The reply arrives in load, and the view then fills its places again. A fighter missing from
   * the new list loses its place, which becomes 0.
   */
  private askForFighters(): void {
    this.sendNotification(NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA)
  }

  private load(list: DinosaurInColosseumVO[]): void {
    this.view.initWithData(this.isTaught ? list : [lentFighter()])
  }

  /**
   * The array is in place order and 0 marks an empty place, so [7, 0, 9, 0] is sent as place1 7,
   * place2 0, place3 9, place4 0.
   */
  private save([place1, place2, place3, place4]: readonly number[]): void {
    if (this.isTaught) {
      const places = { place1, place2, place3, place4 }
      this.server.customAgreement(NetCommand.DinosaurFormation, NoteName.COLOSSEUM_SAVE_FORMATION_FAIL, places, places)
    } else {
      this.sendNotification(NoteName.COLOSSEUM_FAKE_SAVE_FORMATION)
      windows.removeTop()
    }
  }

  /**
   * If he saw [5, 0, 0, 0] and has since put 7 on the second place, follow leaves the 7 there.
   */
  private saved(): void {
    this.view.follow()
    this.view.freshList()
    showTip('保存成功')
  }
}

/*
 * Takes a closed land slot from notifications and taps to its next stage. Notifications reach the
 * mediators of other slots too, so the handlers compare the slot first; the month card's goes by
 * the state of the view instead. The look is worked out afresh from the player's land record and
 * the schedule's countdown, and BuildProgress carries it on to complete. A tap then either asks
 * for the land to be finished or tries to select it.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { ViewMediator } from '../../core/ViewMediator'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { DailyTaskOperateType, type DailyTaskTarget, ExpandLandState, FriendWorkType } from '../../model/vo'
import { ConstructState } from '../items/ConstructState'
import { TileEvent } from '../items/TileEvent'
import { BuildProgress } from './BuildProgress'
import { type GoTo, goToTime } from './messages'
import type { TileForestScript } from './TileForestScript'

/** The camera glides to a slot that has been picked for the player. */
const framesToArrive = 50

/** A land slot that isn't open yet: forest, then a site, then cleared ground that waits for its last tap. */
export class TileForestMediator extends ViewMediator<TileForestScript> {
  private readonly schedule = this.facade.retrieveProxy(ProxyName.SCHEDULE_PROXY)
  /**
   * The time is asked for anew at each look, so a countdown shortened in the schedule shows
   * without a restart.
   */
  private readonly progress = new BuildProgress(this.view, () => this.schedule.getExpandLandLeftTime(this.slot))

  constructor(name: string, view: TileForestScript) {
    super(name, view)
    this.hear(TileEvent.SELECT, this.tapped)
    this.hear(TileEvent.ACC, this.accTapped)
  }

  private get slot(): number {
    return this.view.vo.slot
  }

  protected override answers(): Answers {
    return {
      [NoteName.START_UPDATE_EXPAND_LAND_STATE]: (slot) => slot === this.slot && this.startUpdateConstructState(),
      [NoteName.EXPAND_LAND_OK_TV]: ([slot]) => slot === this.slot && this.startUpdateConstructState(),
      // The tile fades for a moment, and answers nothing any more.
      [NoteName.FINISH_EXPAND_LAND_OK_TV]: (slot) => slot === this.slot && this.removeSelf(),
      [NoteName.MAP_SELECT_FOREST]: (slot) => slot === this.slot && clock.frameOnce(framesToArrive, this, this.tapped),
      // Land is matched by id, which accTapped fills with the slot; buildings are matched by
      // serid.
      [NoteName.ACC_FRIEND_BUILD_OK]: ([, { id }]) => id === this.slot && !this.view.vo.isMine && this.spedUp(),
      [NoteName.MAP_GO_TO_BUILDING]: this.goTo,
      [NoteName.MONTH_CARD_OK]: this.openByCard,
    }
  }

  override onRemove(): void {
    super.onRemove()
    this.progress.stop()
  }

  private startUpdateConstructState(): void {
    const land = this.player.getExpandLandInfoById(this.slot)
    // A slot without a record counts as untouched forest. One being built whose countdown is at 0
    // or dropped (-1) goes straight to complete.
    if (land?.status !== ExpandLandState.building) this.view.setConstructState(ConstructState.NORMAL)
    else if (this.schedule.getExpandLandLeftTime(this.slot) <= 0) this.view.setConstructState(ConstructState.COMPLETE)
    else {
      const config = GameConfigManager.instance
      this.view.setBuildKeeper(config.getExpandInfoByOrder(land.order ?? 0)?.keepers ?? 0)
      // With a build time of 60000 and 45000 left, the bar begins at 25. Without a config the
      // whole time is 0, and the bar stays at 0 until the countdown ends.
      this.progress.start(config.getExpandInfoByOrder(land.cfgId)?.buildTime ?? 0)
    }
  }

  private tapped(): void {
    if (!this.view.vo.isMine) return
    // The tap on the map that follows ends the selection of whatever was selected before.
    if (this.view.getConstructState() === ConstructState.COMPLETE) this.sendNotification(NoteName.FINISH_EXPAND_LAND, this.slot)
    else this.trySelect()
  }

  /**
   * A plain tap sends two entries; coming from a daily task, the target follows as a third.
   */
  private trySelect(...taskTarget: [DailyTaskTarget?]): void {
    this.sendNotification(NoteName.MAP_TRY_SELECT_EXPAND_LAND, [this.slot, this.view.isInviteExpend, ...taskTarget])
  }

  private goTo([, slot, operation, target]: GoTo): void {
    if (slot !== this.slot || operation !== DailyTaskOperateType.findExpandLand) return
    const { realId, gridX, gridY } = this.view.vo
    this.sendNotification(NoteName.MAP_GO_TO_BUILDING_OK, [realId, gridX, gridY, operation])
    // The map is told where to go first; the selection waits until goToTime has passed.
    clock.once(goToTime, this, this.trySelect, target)
  }

  /** The month card opens what would otherwise take an invitation. */
  private openByCard(): void {
    const { view, slot } = this
    // Cleared ground is left out, since it waits for its own last tap.
    if (!view.vo.isMine || !view.isInviteExpend || view.getConstructState() === ConstructState.COMPLETE) return
    this.player.addExpandInfo({ id: slot, status: ExpandLandState.built })
    this.sendNotification(NoteName.FINISH_EXPAND_LAND_OK, [0, slot])
  }

  private accTapped(): void {
    const work = { id: this.slot, userid: PlayerManager.instance.userId, type: FriendWorkType.land, serid: 0 }
    this.sendNotification(NoteName.ACC_FRIEND_BUILD, work)
  }

  private spedUp(): void {
    this.view.disposeAccBtn()
    // Nothing is redrawn here: the bar reads the shorter time at its next look, at most 60 frames
    // later.
    this.schedule.reduceExpandLandCostTime(this.slot)
  }
}

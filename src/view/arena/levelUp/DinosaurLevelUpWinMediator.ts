/*
 * Turns what the level-up window raises into server requests or further windows, and turns
 * notifications into redraws. Feeding, a level and a skill level each have their own command and
 * failure notification. Nothing is changed here when a request goes out: the view draws again when
 * an answer is announced, from the records as they are by then.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { NetCommand } from '../../../net/NetCommand'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { WindowMediator } from '../../windows/WindowMediator'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { DinoLevelUp, type DinosaurLevelUpWinScript } from './DinosaurLevelUpWinScript'
import type { SkillIndex } from './skillFrame'

const fightFoodTab = 1

export class DinosaurLevelUpWinMediator extends WindowMediator<DinosaurLevelUpWinScript> {
  override onRegister(): void {
    this.hear(ColosseumWindowEvent.FeedDinosaur, this.feed)
    this.hear(ColosseumWindowEvent.DinoLevelUp, this.levelUp)
    this.hear(DinoLevelUp.DinoSkillLevelUp, this.skillLevelUp)
    this.hear(ColosseumWindowEvent.LevelUpFail, this.offerTrips)
    this.hear(ShopWindowEvent.OpenKitchenWin, () => windows.openWindow(ViewType.dinosaurKitchenWin, true, fightFoodTab))
  }

  protected override answers(): Answers {
    return {
      // Only the food number is drawn again here, while the entries that call setData redraw the
      // whole window.
      [NoteName.UPDATE_DINOSAUR_FOOD]: () => this.view.setFoodDisplay(),
      [NoteName.COLOSSEUM_FEED_OK]: () => this.view.setData(),
      [NoteName.UPDATE_PLAYER_INFO_SKILLPOINT]: () => this.view.setData(),
      [NoteName.UPDATE_DINO_LEVEL]: this.showRise,
      [NoteName.UPDATE_DINO_SKILL_LEVEL]: this.showRise,
      [NoteName.COLOSSEUM_DINO_RESUMEHP]: () => this.view.freshHp(),
      // A hold has already shown what it would bring.
      [NoteName.COLOSSEUM_FEED_FAIL]: () => this.view.setData(),
    }
  }

  /**
   * A tap sends 1, and a hold sends its whole count in one request when the finger lifts.
   */
  private feed(dinosaurId: number, num: number): void {
    this.server.customAgreement(NetCommand.DinosaurFeedForColosseum, NoteName.COLOSSEUM_FEED_FAIL, { dinosaurId, num }, dinosaurId)
  }

  private levelUp(dinosaurId: number): void {
    this.server.customAgreement(NetCommand.DinosaurLevelUp, NoteName.COLOSSEUM_LEVEL_UP_FAIL, { dinosaurId }, dinosaurId)
  }

  private skillLevelUp(dinosaurId: number, skillIndex: SkillIndex): void {
    const skill = { dinosaurId, skillIndex }
    this.server.customAgreement(NetCommand.DinosaurSkillLevelUp, NoteName.COLOSSEUM_SKILL_LEVEL_UP_FAIL, skill, skill)
  }

  /**
   * Reached when the fighter has too little experience. The trips window opens only through the
   * callback handed to the confirm window.
   */
  private offerTrips(): void {
    const openTrips = () => windows.openWindow(ViewType.dinosaurExploreWin, false)
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.confirmWin, false, '经验不足', '经验不足，是否前往恐龙历练获取经验?', '取消', '确定', openTrips)
  }

  /**
   * Both rise notifications end here. A skill index makes that skill's frame glow; without one the
   * level bar glows. The new numbers are drawn first, so the glow falls on them.
   */
  private showRise(skill?: SkillIndex): void {
    this.view.setData()
    this.view.addFilter(skill)
  }
}

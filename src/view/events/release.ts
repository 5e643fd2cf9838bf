/*
 * Offers a reward for releasing a baby dinosaur, and a different baby in exchange for a video. The
 * window asks for its offer when enabled, and the first offer and a refreshed one are drawn by the
 * same method. Confirming sends the release; its reply starts the reward flying to the counters
 * and closes the window.
 */
import { afterVideo } from '../../controller/video'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { FlyCoinManager, FlyTarget } from '../../map/coins/FlyCoinManager'
import { mostIcons } from '../../map/tiles/flights'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import type { FreeBabyOffer } from '../../model/vo'
import type { UI_ActivityFreeDinoWin } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { ActivityViewEvent } from './ActivityViewEvent'

/** The baby that the forest asks for, and its thanks. A video has it ask for another. */
export class DinosaurFreeWinScript extends WindowBaseScript<UI_ActivityFreeDinoWin> {
  readonly windowName = 'DinosaurFreeWindow'

  override onEnable(): void {
    const { ui } = this
    ui.m_title.text = '幼龙放生'
    ui.m_description.text = '树林里目前稀缺该幼龙,放生该幼龙维持生态平衡(放生后幼龙消失，同时获得丰厚奖励)'
    ui.m_confirm.title = '放生'
    ui.m_refreshBtn.m_title.text = '刷新'
    this.onGuardedTap(ui.m_confirm, () => this.raise(ActivityViewEvent.FreeDino))
    this.onGuardedTap(ui.m_refreshBtn, () => this.raise(ActivityViewEvent.RefreshDino))
    this.bindClose(ui.m_close)
    // Asked for after the buttons are bound, since the reply fills in the rest of the window.
    this.raise(ActivityViewEvent.GetWinData)
  }

  showOffer({ info: { dinoId = 0, isDouble }, canFree }: FreeBabyOffer): void {
    const { ui } = this
    const config = GameConfigManager.instance
    // The reward depends on the player's level, not on the dinosaur, and that level must have an
    // entry.
    const award = config.getBabyDinosaurFreeConfigByLevel(PlayerManager.instance.level)!
    const dinosaur = config.getDinosaurInfoById(dinoId)
    ui.m_refreshCtl.selectedIndex = isDouble ? 0 : 1
    // Doubling applies to the diamonds alone. An entry of 10 diamonds and 50 experience shows 20
    // and 50 when isDouble is set.
    ui.m_award_diamond.text = award.award_diamond * (isDouble ? 2 : 1)
    ui.m_award_exp.text = award.award_exp
    // The count reads 1/1 when the player can release this baby and 0/1 when not, in step with the
    // confirm button below. An unknown dinosaur leaves the text empty.
    ui.m_dinoName.text = dinosaur ? `${dinosaur.name}\n ${Number(canFree)}/1` : ''
    ui.m_confirm.enabled = canFree
    ui.m_confirm.meaning = dinoId
    showDinosaur(ui.m_dinoNode, dinoId, { baby: true, zoom: 1.5 })
  }

  /** The thanks fly from their numbers to the counters, with what the dinosaur had earned until then, and the window goes. */
  showAward({ addGold = 0, addDiamond = 0, addExp = 0 }: { addGold?: number; addDiamond?: number; addExp?: number }): void {
    // The reply may arrive after the player has closed the window; its numbers are then no longer
    // a place to fly from.
    if (this.isClosed) return
    const flights = FlyCoinManager.instance
    // Takes the centre of each number in stage coordinates, while the window is still open,
    // because the flights go on after it has closed.
    const [gems, stars] = [this.ui.m_award_diamond, this.ui.m_award_exp].map((one) => one.toStage(one.width / 2, one.height / 2))
    // The cap limits the icons, not the reward. If mostIcons were 20, a gain of 300 would send 20
    // icons, while the text below still receives the full 300.
    flights.flyGem(Math.min(addDiamond, mostIcons), gems.x, gems.y, ...FlyTarget.diamond)
    flights.flyStar(Math.min(addExp, mostIcons), stars.x, gems.y, ...FlyTarget.exp)
    flights.flyCoin(Math.min(addGold, mostIcons), gems.x, gems.y, ...FlyTarget.coin)
    flights.flyCollectText(addGold, addDiamond, addExp, 0, false, gems.x, gems.y)
    this.closeAll()
  }
}

export class DinosaurFreeWinMediator extends WindowMediator<DinosaurFreeWinScript> {
  override onRegister(): void {
    this.relay(ActivityViewEvent.GetWinData, NoteName.ACTIVITY_GET_FREE_DINO_INFO)
    this.relay(ActivityViewEvent.FreeDino, NoteName.ACTIVITY_FREE_DINO)
    this.hear(ActivityViewEvent.RefreshDino, this.refresh)
  }

  protected override answers(): Answers {
    const showOffer = (offer: FreeBabyOffer) => this.view.showOffer(offer)
    return {
      [NoteName.ACTIVITY_GET_FREE_DINO_INFO_OK]: showOffer,
      [NoteName.ACTIVITY_REFRESH_FREE_DINO_VIEW]: showOffer,
      [NoteName.ACTIVITY_FREE_DINO_OK_DISPLAY_AWARD]: (reply) => this.view.showAward(reply),
    }
  }

  private refresh(): void {
    // The present offer stays on screen until the reply to this request replaces it.
    afterVideo('刷新放生恐龙', () => this.sendNotification(NoteName.ACTIVITY_REFRESH_FREE_DINO))
  }
}

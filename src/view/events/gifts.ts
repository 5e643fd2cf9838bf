/*
 * Offers a gift that a dinosaur brings, shows what went into the warehouse, and asks for a
 * warehouse when there is none. The window scripts raise events, and their mediators turn them
 * into notifications or further windows. A tap on the award button leads to a warehouse check,
 * then a video, then the award request. The reply to that request opens the display window with
 * the award as it came.
 */
import { afterVideo, isVideoRunning } from '../../controller/video'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { getTileUrlByFilename } from '../../core/Utils'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { AlertErrorType, windows } from '../../core/windows'
import { event } from '../../engine'
import { TileBuildingTipType } from '../../map/tips/TileBuildingTipType'
import { GameConfigManager } from '../../model/config'
import { isToday } from '../../model/isToday'
import { festivalDays, Model } from '../../model/rules'
import type { GiftAward } from '../../model/vo'
import type { UI_BuildingDinoGiftAwardDisplayWin, UI_BuildingDinoGiftWarningWin, UI_BuildingDinoGiftWin } from '../../ui'
import { placeInPark } from '../common/placeInPark'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

const decline = event('decline')
const buildWarehouse = event('buildWarehouse')
const showMoonCake = event<[cakes: number]>('showMoonCake')

/** What a dinosaur has found. A video opens it; closing the window lets it go, unless one is on its way. */
export class DinosuarGiftWindowScript extends WindowBaseScript<UI_BuildingDinoGiftWin> {
  readonly windowName = 'DinosaurGiftWindow'
  /** The model of the dinosaur that brings it. */
  dinosaur = 0

  init(dinosaur: number): void {
    const { ui } = this
    this.dinosaur = dinosaur
    ui.m_des.text = text('dino_gift_des')
    ui.m_tips.text = text('dino_gift_tips')
    ui.m_midAutumnFestivalDes.text = text('mid_autumn_festival_dino_gift_tips')
    ui.m_midAutumnFestivalDes.visible = isToday(...festivalDays)
    this.onGuardedTap(ui.m_awardBtn, () => this.raise(ViewEvent.PLAY_VIDEO))
    this.bindClose(ui.m_close, true)
  }

  protected override closeAll(): void {
    // Raised before the window is torn down, because the mediator answers by reading the dinosaur
    // from this view.
    this.raise(decline)
    super.closeAll()
  }
}

export class DinosuarGiftWindowMediator extends WindowMediator<DinosuarGiftWindowScript> {
  override onRegister(): void {
    this.hear(ViewEvent.PLAY_VIDEO, this.open)
    // A running video stops the chain here, so closing the window meanwhile does not send a
    // refusal ahead of the complete(true) that follows the video.
    this.hear(decline, () => isVideoRunning() || this.complete(false))
  }

  protected override answers(): Answers {
    return {
      [NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD_TV]: (award) =>
        this.sendNotification(NoteName.OPEN_DINOSAUR_GIFT_AWARD_DISPLAY_WINDOW, award),
    }
  }

  private open(): void {
    // Checked before the video starts, so nobody watches one for a gift that has nowhere to go.
    // Without a warehouse no award request is sent, and the gift stays on offer.
    if (this.player.getBuildingByModelId(Model.warehouse)) afterVideo('恐龙的馈赠', () => this.complete(true))
    else windows.openWindow(ViewType.dinosaurGiftBuildWarehouseWin, false)
  }

  /**
   * Both outcomes end here. The map's tip changes whether the gift was opened or declined, and
   * isOpened alone tells the two requests apart.
   */
  private complete(isOpened: boolean): void {
    const id = this.view.dinosaur
    this.sendNotification(NoteName.MAP_DINOSAUR_TIP_CHANGE, { show: 2, id, type: TileBuildingTipType.DinoGift })
    this.sendNotification(NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD, [id, isOpened])
  }
}

/** What has gone into the warehouse. Its picture stands on the number. */
export class DinosaurGiftAwardDisplayWindowScript extends WindowBaseScript<UI_BuildingDinoGiftAwardDisplayWin> {
  readonly windowName = 'DinosaurGiftAwardDisplayWindow'

  init({ id, value, moonCake = 0 }: GiftAward): void {
    const { m_title, m_name, m_value: number, m_icon: icon, m_close } = this.ui
    // The id must have a building entry; nothing here stands in for a missing one.
    const { name, iconUrl, width, height, offsetX, offsetY } = GameConfigManager.instance.getBuildingInfoById(id)!
    const scale = 0.8
    m_title.text = text('dino_gift_award_display_title')
    m_name.text = name
    number.text = `数量:${value}`
    icon.resize(scale * width, scale * height)
    // Centres the picture across the window and rests its foot on the upper edge of the number.
    // The offsets are scaled along with the size. For a window 600 wide and a building of 200 by
    // 100 without offsets, the picture is 160 by 80 and x is 300 - 80 = 220. With the number at y
    // 400 and 40 high, y is 400 - 20 - 80 = 300, so the foot is at 380.
    icon.move(this.ui.width / 2 - scale * (width / 2 + offsetX), number.y - number.height / 2 - scale * (height + offsetY))
    icon.url = getTileUrlByFilename(iconUrl)
    this.bindClose(m_close)
    // A gift without cakes falls back to 0 and raises nothing, so no "+0" tip appears.
    if (moonCake > 0) this.raise(showMoonCake, moonCake)
  }
}

export class DinosaurGiftAwardDisplayWindowMediator extends WindowMediator {
  override onRegister(): void {
    this.hear(showMoonCake, (cakes: number) => windows.showErrorTipsWithImage(AlertErrorType.moonCake, `+${cakes}`, 2500))
  }
}

/** A gift needs a warehouse, and waits until there is one. */
export class DinosaurGiftBuildWareHouseWindowScript extends WindowBaseScript<UI_BuildingDinoGiftWarningWin> {
  readonly windowName = 'DinosaurGiftBuildWarehouseWindow'

  override onEnable(): void {
    const { m_title, m_icon: icon, m_buildBtn, m_close } = this.ui
    const { iconUrl, width, height } = GameConfigManager.instance.getBuildingInfoById(Model.warehouse)!
    m_title.text = text('dino_gift_no_warehouse_title')
    m_buildBtn.title = '建造'
    icon.resize(width, height)
    icon.move(icon.x + 10, icon.y + 10)
    icon.url = getTileUrlByFilename(iconUrl)
    this.onGuardedTap(m_buildBtn, () => this.raise(buildWarehouse))
    this.bindClose(m_close)
  }
}

export class DinosaurGiftBuildWarehouseWindowMediator extends WindowMediator {
  override onRegister(): void {
    // The same model that the gift window looks for, so once it is placed the gift can be opened.
    this.hear(buildWarehouse, () => placeInPark(Model.warehouse))
  }
}

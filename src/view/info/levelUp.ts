/*
 * Congratulates the player on a new level and lists what it unlocks. Opening writes the fixed
 * texts, uploads the level, plays the sound and asks for the level's data through the mediator;
 * the answer fills in the rewards and draws a cell for each unlocked id, with a skeleton for
 * dinosaurs and a picture for buildings. Closing may restart the building hints, then has them
 * refreshed and hands the window to the popup manager.
 */
import { type Answers, notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { SoundManager, SoundName } from '../../core/SoundManager'
import { formatNumber, getTileUrlByFilename } from '../../core/Utils'
import { event } from '../../engine'
import type { List } from '../../kit'
import { dinoSkeletonUrl } from '../../map/figures/skeletons'
import { GameConfigManager } from '../../model/config'
import { firstHint, hints } from '../../model/hints'
import { BuildingType, isDinosaurModel } from '../../model/rules'
import type { LevelUpData } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import type { UI_BuildingPlayerLevelUpWin, UI_BuildingUnlockedItem } from '../../ui'
import { BoneAni } from '../common/BoneAni'
import { PopupManager } from '../windows/PopupManager'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

const LeveUpWinEvent = { GetLevelUpWinData: event<[level: number]>('GetLevelUpWinData'), Close: event('CloseLevelUpWin') }

/** The hints on what to build next begin after this level's window, with the first of them. */
const hintLevel = 3

/** Congratulates, and shows what the new level brings. */
export class PlayerLevelUpWindowScript extends WindowBaseScript<UI_BuildingPlayerLevelUpWin> {
  readonly windowName = 'PlayerLevelUpWindow'
  /**
   * Kept from init for close, which needs to know which level was celebrated.
   */
  private level = 0

  init(level: number): void {
    const panel = this.ui.m_content
    this.level = level
    panel.m_title.text = '祝贺你!'
    panel.m_level.text = `你达到了等级${level}`
    panel.m_awardTitle.text = '你的奖励:'
    panel.m_label_unlock.text = '解锁:'
    panel.m_close.onTap(this, this.close)
    Plat.instance.uploadCloudData(level)
    SoundManager.instance.playSound(SoundName.LEVEL_UP)
    // Asked for last, as the answer may call show before this line returns.
    this.raise(LeveUpWinEvent.GetLevelUpWinData, level)
  }

  /**
   * The ids in builidngs mix dinosaurs and buildings, and each must have a record: the name is
   * read without a check.
   */
  show({ coin, diamond, builidngs }: LevelUpData): void {
    const { m_award_coin, m_award_diamond, m_list } = this.ui.m_content
    m_award_coin.text = formatNumber(coin)
    m_award_diamond.text = formatNumber(diamond)
    m_list.drawRow(this, (index: number, cell: UI_BuildingUnlockedItem) => {
      const id = builidngs[index]
      cell.m_name.text = GameConfigManager.instance.getBuildingById(id)!.name
      if (isDinosaurModel(id)) showDinosaur(cell, id)
      else showBuilding(cell, id)
    })
    m_list.count = builidngs.length
    // Has to follow the count, because the width of the content depends on the cells.
    arrange(m_list)
  }

  /**
   * The hint is set back before anything is announced, so the refresh that Close leads to already
   * finds the new one. At other levels the hints keep their place.
   */
  private close(): void {
    if (this.level === hintLevel) {
      hints.due = firstHint
      // What the first hint asks for may stand in the park already.
      notify(NoteName.HIDE_PROMPT_DISPLAY)
    }
    this.raise(LeveUpWinEvent.Close)
    PopupManager.instance.closePlayerLevelUpWin()
  }
}

/** A few cells stand in the middle. Many are a little smaller, so that the next one peeps in and invites the finger. */
function arrange(list: List): void {
  const smaller = 0.86
  if (list.contentSize <= list.width) list.width = list.contentSize
  else list.scale(list.scaleX * smaller).width /= smaller
}

function showDinosaur({ m_bg }: UI_BuildingUnlockedItem, id: number): void {
  const config = GameConfigManager.instance
  const [scaleX, scaleY] = config.getDinosaurAniConfigById(id)!.ds_info
  const url = dinoSkeletonUrl(config.getDinosaurInfoById(id)!.aniUrl)
  // Drawn at 0.8 of its scale in the info window, in the middle of the cell and 20 above its lower
  // edge.
  m_bg.node.add(new BoneAni(url, true, 0.8 * scaleX, 0.8 * scaleY, m_bg.width / 2, m_bg.height - 20))
}

function showBuilding({ m_bg, m_icon }: UI_BuildingUnlockedItem, id: number): void {
  const { iconUrl, width, height, offsetY, buildingType } = GameConfigManager.instance.getBuildingInfoById(id)!
  const lower = buildingType === BuildingType.decoration ? 0 : 20
  // At half size, a quarter of the full width brings the middle of the picture to the middle of
  // the cell: 200 wide in a cell of 120 starts at 60 - 50 = 10. The lower edge rests on that of
  // the cell, raised by half of offsetY, and what isn't decoration sits 20 lower.
  m_icon.resize(width / 2, height / 2).move(m_bg.width / 2 - width / 4, m_bg.height - (height + offsetY) / 2 + lower)
  m_icon.url = getTileUrlByFilename(iconUrl)
}

/**
 * Passes the window's request on and brings the answer to show. Closing is relayed as a refresh of
 * the hints.
 */
export class PlayerLevelUpWindowMediator extends WindowMediator<PlayerLevelUpWindowScript> {
  override onRegister(): void {
    this.relay(LeveUpWinEvent.GetLevelUpWinData, NoteName.GET_PLAYER_LEVEL_UP_DATA)
    this.relay(LeveUpWinEvent.Close, NoteName.REFRESH_PROMPT_DISPLAY)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_PLAYER_LEVEL_UP_DATA_OK]: (data) => this.view.show(data) }
  }
}

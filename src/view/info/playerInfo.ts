/*
 * Shows the player's picture, name, level, experience and a list of figures. Once enabled, the
 * window asks for its data without naming a player; the mediator relays the request and gives the
 * answer to show, which fills everything in one go.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { event } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import type { PlayerInfoData } from '../../model/vo'
import type { UI_BuildingPlayerDetailItem, UI_BuildingPlayerInfoWin } from '../../ui'
import { showBadge } from '../common/showBadge'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

const PlayerInfoWinEvent = { GetWinData: event('GetWinData') }

/** The player, and what he has reached so far. */
export class PlayerInfoWindowScript extends WindowBaseScript<UI_BuildingPlayerInfoWin> {
  readonly windowName = 'PlayerInfoWindow'

  /**
   * The close button is bound before the request, so the window can be closed even if no data
   * comes.
   */
  override onEnable(): void {
    this.bindClose(this.ui.m_close)
    this.raise(PlayerInfoWinEvent.GetWinData)
  }

  show({ image, nickname, level, exp, expProcess, list }: PlayerInfoData): void {
    const { ui } = this
    ui.m_image.url = image
    ui.m_player_name.text = nickname
    ui.m_playerLevel.text = level
    ui.m_playerXP.text = exp
    ui.m_xpProcess.value = expProcess
    // The badge is read from the player directly, as it isn't taken from the data in the answer.
    showBadge(ui, PlayerManager.instance.profileBadge)

    const rows = ui.m_detailPanel.m_list
    // Name and value come from the same entry, so the order of the list is the order on the
    // screen.
    rows.drawRow(this, (index: number, row: UI_BuildingPlayerDetailItem) => {
      row.m_title.text = list[index].name
      row.m_number.text = list[index].value
    })
    rows.count = list.length
  }
}

export class PlayerInfoWindowMediator extends WindowMediator<PlayerInfoWindowScript> {
  override onRegister(): void {
    this.relay(PlayerInfoWinEvent.GetWinData, NoteName.GET_PLAYER_INFO_WINDOW_DATA)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_PLAYER_INFO_WINDOW_DATA_OK]: (data) => this.view.show(data) }
  }
}

/*
 * Builds the settings window and its row for the window factory. The script sets two switches from
 * the sound manager and raises an event at each tap; the mediator passes these on as
 * notifications, so the script changes no setting itself.
 */
import { NoteName } from '../../core/NoteName'
import { SoundManager } from '../../core/SoundManager'
import { ViewType } from '../../core/ViewType'
import { type EventName, event } from '../../engine'
import type { UI_SettingWin, UI_ToggleBtn_1 } from '../../ui'
import { type WindowRows, windowRow } from '../windows/factory'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

const SettingEvent = { soundChange: event('soundChange'), musicChange: event('musicChange') }

/** Two switches, which take effect with each tap. */
class SettingWinowScript extends WindowBaseScript<UI_SettingWin> {
  readonly windowName = 'SettingWindow'

  override onEnable(): void {
    // Read once, when the window is enabled; nothing here sets the switches from the manager again
    // later.
    const { soundOn, musicOn } = SoundManager.instance
    this.bindSwitch(this.ui.m_soundBtn, soundOn, SettingEvent.soundChange)
    this.bindSwitch(this.ui.m_musicBtn, musicOn, SettingEvent.musicChange)
    this.bindClose(this.ui.m_close)
  }

  /** A switch is selected while its setting is off. */
  private bindSwitch(button: UI_ToggleBtn_1, isOn: boolean, event: EventName<[]>): void {
    button.isSwitch = true
    button.selected = !isOn
    // The event carries no value: it tells that a tap came, not which state the switch now has.
    button.onTap(this, () => this.raise(event))
  }
}

class SettingWindowMediator extends WindowMediator {
  override onRegister(): void {
    this.relay(SettingEvent.soundChange, NoteName.SOUND_CHANGED)
    this.relay(SettingEvent.musicChange, NoteName.MUSIC_CHANGED)
  }
}

export const settingWindows = {
  [ViewType.settingWin]: windowRow({ script: SettingWinowScript, mediator: SettingWindowMediator }),
} satisfies WindowRows

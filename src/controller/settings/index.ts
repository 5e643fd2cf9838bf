/*
 * Passes a change of the sound or music setting on to the player proxy; the notifications act as
 * bare signals, since neither command reads a body.
 */
import { type CommandRow, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'

class SoundChangedCmd extends SimpleCommand {
  execute(): void {
    this.facade.retrieveProxy(ProxyName.PLAYER_PROXY).changeSoundSet()
  }
}

class MusicChangedCmd extends SimpleCommand {
  execute(): void {
    this.facade.retrieveProxy(ProxyName.PLAYER_PROXY).changeMusicSet()
  }
}

export const settingCommands = [
  [NoteName.SOUND_CHANGED, SoundChangedCmd],
  [NoteName.MUSIC_CHANGED, MusicChangedCmd],
] satisfies CommandRow[]

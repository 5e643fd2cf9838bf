import { type Notification, SimpleCommand } from '../../core/facade'
import { SoundManager } from '../../core/SoundManager'
import { GameConfigManager } from '../../model/config'

/** A tapped dinosaur calls, unless it is a silent one. */
export class PlayDinosaurSoundCmd extends SimpleCommand {
  execute({ body: cfgId }: Notification<number>): void {
    const url = GameConfigManager.instance.getDinosaurSoundUrlById(cfgId)
    if (url) SoundManager.instance.playSound(url)
  }
}

import { sounds, storage } from '../engine'
import { Global } from './Global'
import { PlatMode } from './PlatMode'

export const SoundName = {
  HOME_BG: 'res/sounds/VerdaniaMusic.mp3',
  COINS: 'res/sounds/coins.ogg',
  FINISHED: 'res/sounds/buildingFinished.ogg',
  LEVEL_UP: 'res/sounds/levelUp.ogg',
  LACKING: 'res/sounds/error.ogg',
} as const

const withOgg = [PlatMode.Web, PlatMode.ANDROID_LUMO, PlatMode.ANDROID_TOVIK]

/** The least volume; whatever is below counts as silence, and silence is reported as this. */
const hush = 0.01
const heard = (volume: number) => (volume <= hush ? 0 : volume)

/** Music and sounds with the player's two switches, which outlive the run. */
export class SoundManager {
  static readonly instance = new SoundManager()
  private soundVolume = 1
  private musicVolume = 1
  private withSound = true
  private withMusic = true

  /** The ending of sound files in this edition. */
  get sound_format(): string {
    return withOgg.includes(Global.PLAT_MODE) ? '.ogg' : '.mp3'
  }

  get soundOn(): boolean {
    return this.withSound
  }
  /** Off silences the taps of the buttons, too; on is always the full volume. */
  set soundOn(on: boolean) {
    if (on === this.withSound) return
    this.withSound = on
    storage.set('soundOn', on ? '1' : '0')
    this.setSoundVolume(on ? 1 : 0)
  }

  get musicOn(): boolean {
    return this.withMusic
  }
  set musicOn(on: boolean) {
    if (on === this.withMusic) return
    this.withMusic = on
    storage.set('musicOn', on ? '1' : '0')
    if (on) this.playBackgroundMusic(SoundName.HOME_BG)
    else this.stopBackgroundMusic()
  }

  /** Takes over the switches of the last run; both are on until the player says otherwise. */
  restoreSwitches(): void {
    for (const name of ['soundOn', 'musicOn'] as const) if (storage.get(name) === '0') this[name] = false
  }

  get backgroundMusicPlaying(): boolean {
    return sounds.isMusicPlaying
  }

  playBackgroundMusic(url: string): void {
    sounds.music(url)
  }

  stopBackgroundMusic(): void {
    sounds.stopMusic()
  }

  playSound(url: string, loop = false): void {
    if (this.withSound) sounds.play(url, loop)
  }

  setVolume(volume: number): void {
    this.setSoundVolume(volume)
    this.setMusicVolume(volume)
  }

  setSoundVolume(volume: number): void {
    this.soundVolume = heard(volume)
    sounds.volume = this.soundVolume
  }

  getSoundVolume(): number {
    return this.soundVolume || hush
  }

  setMusicVolume(volume: number): void {
    this.musicVolume = heard(volume)
    sounds.musicVolume = this.musicVolume
  }

  getMusicVolume(): number {
    return this.musicVolume || hush
  }

  /** Silences everything for a while; the volumes come back afterwards. */
  mute(silent: boolean): void {
    sounds.volume = silent ? 0 : this.soundVolume
    sounds.musicVolume = silent ? 0 : this.musicVolume
  }
}

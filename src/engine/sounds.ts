import { sound as library, Sound } from '@pixi/sound'
import { loader } from './loader'

// When the page loses the focus, the library would stop each sound and begin its loops anew from the middle.
library.disableAutoPause = true
const { audioContext } = library.context
document.addEventListener('visibilitychange', () => {
  if (document.hidden) audioContext.suspend()
  else audioContext.resume()
})

/** Browsers are silent until the player has touched the page; what is played earlier is heard only then. */
const isAwake = () => audioContext.state === 'running' || !!navigator.userActivation?.hasBeenActive

/** A sound that is missing or that the browser can't read stays silent. */
const decoded = (address: string) =>
  new Promise<Sound | undefined>((done) => {
    loader.load(address, () => {
      const bytes = loader.get<Uint8Array<ArrayBuffer>>(address)
      if (!bytes) return done(undefined)
      Sound.from({ source: bytes.slice().buffer, preload: true, loaded: (error, sound) => done(error ? undefined : sound) })
    })
  })

/** One piece of music without end, and any number of sounds. */
class Sounds {
  private readonly known = new Map<string, Promise<Sound | undefined>>()
  private track?: string
  private loudness = 1
  private musicLoudness = 1

  /** Plays a piece from its start, over and over, in place of the last one. */
  music(address: string): void {
    this.stopMusic()
    this.track = address
    // It may have been stopped while only the other sounds were off.
    this.tune()
    this.sound(address).then((sound) => {
      if (this.track !== address) return
      if (sound) sound.play({ loop: true, singleInstance: true })
      else this.track = undefined
    })
  }

  stopMusic(): void {
    if (this.track) this.stop(this.track)
    this.track = undefined
  }

  /** Music counts as playing also while it is on its way or waits for the first touch. */
  get isMusicPlaying() {
    return this.track !== undefined
  }

  /** Once, or over and over until it is stopped; `volume` counts for this time. */
  play(address: string, endless = false, volume = 1): void {
    if (!endless && (!this.loudness || !isAwake())) return
    this.sound(address).then((sound) => sound?.play({ loop: endless, volume }))
  }

  stop(address: string): void {
    this.known.get(address)?.then((sound) => sound?.stop())
  }

  /** The volume of all sounds but the music, from 0 to 1. */
  get volume() {
    return this.loudness
  }
  set volume(value: number) {
    this.loudness = value
    this.tune()
  }

  get musicVolume() {
    return this.musicLoudness
  }
  set musicVolume(value: number) {
    this.musicLoudness = value
    this.tune()
  }

  private sound(address: string): Promise<Sound | undefined> {
    const known = this.known.get(address)
    if (known) return known
    const sound = decoded(address)
    this.known.set(address, sound)
    this.tune()
    sound.then((one) => !one && this.known.delete(address))
    return sound
  }

  private tune(): void {
    for (const [address, sound] of this.known)
      sound.then((one) => {
        if (one) one.volume = address === this.track ? this.musicLoudness : this.loudness
      })
  }
}

export const sounds = new Sounds()

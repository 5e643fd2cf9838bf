import { dinosaurCall, dinosaurs } from './dinosaurCalls.ts'
import { ogg, wav } from './encode.ts'
import { homeMusic } from './homeMusic.ts'
import { interfaceSounds } from './interfaceSounds.ts'
import type { Sound } from './samples.ts'

/** One file: its sound, how it is packed, and what an ear may expect of it. */
export interface SoundFile {
  play: () => Sound
  pack: (sound: Sound) => Uint8Array
  /** In seconds. */
  longest: number
  /** In LUFS; those that are heard together keep their distance. */
  loudness?: number
  loops?: true
}

const { tap, ...others } = interfaceSounds
const small = (sound: Sound) => ogg(sound, 4)

/** By path under res/. */
export const effects: Record<string, SoundFile> = {
  /** Every button's tap; a WAV file plays without delay. */
  'ui/common_its5tic.wav': { play: tap, pack: wav, longest: 0.5 },
  ...Object.fromEntries(Object.entries(others).map(([name, play]) => [`sounds/${name}.ogg`, { play, pack: small, longest: 1.5 }])),
  ...Object.fromEntries(
    dinosaurs.map((name) => [`dino_sounds/sfx_${name}.ogg`, { play: () => dinosaurCall(name), pack: small, longest: 1.6, loudness: -14 }]),
  ),
}

/** The game asks for an MP3, but that format adds silence at both ends and would stumble at the seam. Players go by the content. */
export const music: Record<string, SoundFile> = {
  'sounds/VerdaniaMusic.mp3': { play: homeMusic, pack: (sound) => ogg(sound, 2), longest: 90, loudness: -21, loops: true },
}

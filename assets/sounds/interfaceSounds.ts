/** Short answers to what the player does. All that ring use notes of the park's tune, so they never clash with it. */
import { filter, pass } from './filters.ts'
import { kalimba, marimba, ring, thud, toHertz, ukulele, woodBlock } from './instruments.ts'
import { level } from './loudness.ts'
import { room } from './room.ts'
import { chance, fadeEdges, glide, Mix, type Sound, sampleRate, toSamples } from './samples.ts'
import { pitchOf } from './score.ts'
import { call, cry } from './voice.ts'

/** Mixes a short sound, lets a little air around it and brings it to its level. */
function finish(seconds: number, loudness: number, air: number, fill: (mix: Mix) => void): Sound {
  const mix = new Mix(toSamples(seconds))
  fill(mix)
  const [left, right] = room(mix.stereo, air, 0.4)
  return level(
    [
      fadeEdges(
        left.map((sample, i) => (sample + right[i]) / 2),
        0.001,
        seconds / 4,
      ),
    ],
    loudness,
  )
}

/** Air that rushes from one pitch to another. */
function rush(seconds: number, ...hertz: readonly number[]): Float32Array {
  const next = chance(3)
  let [low, band] = [0, 0]
  const air = new Float32Array(toSamples(seconds)).map((_, i, all) => {
    const progress = i / all.length
    const turn = 2 * Math.sin((Math.PI * glide(hertz, progress)) / sampleRate)
    low += turn * band
    band += turn * (next() - low - 0.7 * band)
    return band * Math.sin(progress * Math.PI) ** 2
  })
  return fadeEdges(filter(air, pass('low', 2500), pass('low', 3500)), 0.01, 0.02)
}

/** A fingertip on a small wooden box. */
const tap = () =>
  finish(0.09, -29, 0, (mix) => {
    const box = woodBlock(pitchOf('C5'), 0, 0.6)
    mix.add(filter(box, pass('low', 1600)), 0).add(thud(900, 0.015, 0.3), 0)
  })

/** Three coins drop into a purse. */
const coins = () =>
  finish(0.45, -19, 0.08, (mix) => {
    const notes = ['C6', 'F6', 'A6']
    notes.forEach((note, i) => {
      const hertz = toHertz(pitchOf(note))
      const coin = [
        { hertz, volume: 0.4, fade: 0.45 },
        { hertz: hertz * 1.006, volume: 0.15, fade: 0.4 },
        { hertz: hertz * 2.76, volume: 0.08, fade: 0.12 },
      ]
      mix.add(ring(coin, 0.001), i * 0.062, 0.8 + i * 0.1).add(filter(thud(5000, 0.008, 0.6, i), pass('high', 2000)), i * 0.062)
    })
  })

/** The tune's skip up to the high F, and a chord to land on. */
const levelUp = () =>
  finish(1.5, -16, 0.16, (mix) => {
    const skip = ['A4', 'C5', 'D5', 'C5']
    for (const [i, note] of skip.entries()) mix.add(marimba(pitchOf(note), 0, 0.7 + i * 0.05), i * 0.1, 0.7)
    const landing = ['F3', 'C4', 'A4', 'C5', 'F5']
    for (const [i, note] of landing.entries()) mix.add(ukulele(pitchOf(note), 1, 0.8), 0.42 + i * 0.018, 0.5)
    mix
      .add(marimba(pitchOf('F5'), 0, 1), 0.42)
      .add(kalimba(pitchOf('A5'), 0, 0.6), 0.56, 0.5)
      .add(kalimba(pitchOf('C6'), 0, 0.6), 0.68, 0.5)
  })

/** A wooden lid swings up. */
const windowOpens = () =>
  finish(0.3, -24, 0.08, (mix) => {
    mix
      .add(rush(0.2, 300, 700, 1500), 0, 0.5)
      .add(marimba(pitchOf('C5'), 0, 0.5), 0.08, 0.5)
      .add(marimba(pitchOf('F5'), 0, 0.5), 0.13, 0.5)
  })

/** Two dull knocks: not this way. */
const error = () =>
  finish(0.36, -20, 0.08, (mix) => {
    const knocks = ['F4', 'D4']
    for (const [i, note] of knocks.entries()) {
      mix.add(marimba(pitchOf(note), 0, 0.6), i * 0.13, 0.6).add(woodBlock(pitchOf(note) + 12, 0, 0.9), i * 0.13)
    }
  })

/** Two strokes of the hammer, and the roof is on. */
const buildingFinished = () =>
  finish(0.49, -18, 0.08, (mix) => {
    mix.add(woodBlock(pitchOf('F4'), 0, 1), 0).add(woodBlock(pitchOf('A4'), 0, 1), 0.1)
    const chord = ['F4', 'A4', 'C5', 'F5']
    for (const [i, note] of chord.entries()) mix.add(marimba(pitchOf(note), 0, 0.9), 0.2 + i * 0.012, 0.6)
  })

/** The shell cracks, and somebody peeps. */
const eggHatches = () =>
  finish(0.49, -18, 0.08, (mix) => {
    const cracks = [0, 0.035, 0.08, 0.1, 0.15]
    for (const [i, at] of cracks.entries())
      mix.add(filter(thud(2600, 0.018, 1, i + 5), pass('high', 700), pass('low', 4000)), at, 0.3 + i * 0.12)
    const peep = call([{ throat: 0.55, growl: 0, breath: 0.1, vibrato: 0, bite: 0.5 }, cry('ui', 0.2, 698, 1047, 1175)], 40)
    mix.add(peep, 0.2, 0.8)
  })

export const interfaceSounds = { tap, coins, levelUp, windowOpens, error, buildingFinished, eggHatches } satisfies Record<
  string,
  () => Sound
>

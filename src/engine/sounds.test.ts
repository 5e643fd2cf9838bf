/*
 * Plays real sounds through the library and measures its output, since only that shows whether
 * something is heard. The tones are made here as files in memory, each call giving a new address
 * that the shared `sounds` hasn't met. Loading and playing take time, so the checks mostly poll
 * until the output is loud or still.
 */
import { sound as library } from '@pixi/sound'
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { sounds } from './index'

/** A hum of a quarter of a second, as a WAV file. */
function hum(pitch: number): string {
  // 2000 samples at 8000 a second last 0.25 s; at two bytes each they make 4000 bytes of data.
  const [rate, count] = [8000, 2000]
  const samples = Int16Array.from({ length: count }, (_, i) => 16_000 * Math.sin((2 * Math.PI * pitch * i) / rate))
  const head = new Uint32Array([
    0x46464952,
    36 + 2 * count,
    0x45564157,
    0x20746d66,
    16,
    0x10001,
    rate,
    2 * rate,
    0x100002,
    0x61746164,
    2 * count,
  ])
  return URL.createObjectURL(new Blob([head, samples], { type: 'audio/wav' }))
}
const { analyser } = library.context as unknown as { analyser: AnalyserNode }
const loudness = () => {
  // The peak of the latest stretch of output; full volume gives about 16000 / 32768 = 0.49, well
  // above the 0.1 that counts as heard.
  const samples = new Float32Array(analyser.fftSize)
  analyser.getFloatTimeDomainData(samples)
  return Math.max(...samples)
}
const heard = () => vi.waitFor(() => expect(loudness()).toBeGreaterThan(0.1))
const silent = () => vi.waitFor(() => expect(loudness()).toBeLessThan(0.001))

afterEach(() => {
  sounds.stopMusic()
  sounds.volume = 1
  sounds.musicVolume = 1
})

test('music begins with the first touch and goes on without end, with a volume of its own, until it is stopped', async () => {
  const tune = hum(400)
  sounds.music(tune)
  expect(sounds.isMusicPlaying).toBe(true)
  // Browsers are silent before this.
  await userEvent.click(document.body)
  await heard()
  const { audioContext } = library.context
  const start = audioContext.currentTime
  // Twice the length of the hum, so what is still heard after this comes from the loop.
  await vi.waitFor(() => expect(audioContext.currentTime - start).toBeGreaterThan(0.5))
  sounds.volume = 0
  expect(loudness()).toBeGreaterThan(0.1)
  sounds.musicVolume = 0
  await silent()
  sounds.musicVolume = 1
  await heard()
  sounds.stopMusic()
  expect(sounds.isMusicPlaying).toBe(false)
  // Once stopped, the piece is tuned like any other sound and goes to 0; `music` has to give it
  // the music's volume again.
  sounds.volume = 0
  await silent()
  sounds.music(tune)
  await heard()
})

test('a sound plays once or until it is stopped, also when it is stopped before it has come', async () => {
  // Before the first touch a sound that plays once is dropped, not kept for later.
  await userEvent.click(document.body)
  const call = hum(300)
  sounds.play(call)
  await heard()
  await silent()
  sounds.play(call, true)
  await heard()
  sounds.stop(call)
  await silent()
  const late = hum(200)
  // Both calls wait for the same promise and run in their order, so the sound is started and
  // stopped at once.
  sounds.play(late, true)
  sounds.stop(late)
  sounds.music(late)
  sounds.stopMusic()
  sounds.music('nothing.mp3')
  sounds.play('nothing.ogg')
  await vi.waitFor(() => expect(sounds.isMusicPlaying).toBe(false))
  // Heard once more, it has come; had it not been stopped, it would go on after that.
  sounds.play(late)
  await heard()
  await silent()
})

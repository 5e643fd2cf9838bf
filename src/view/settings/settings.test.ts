/*
 * Taps the sound and music switches in a running game and compares their words, the stored values
 * and the sound manager, before and after a reload.
 */
import { expect, test } from 'vitest'
import { SoundManager } from '../../core/SoundManager'
import { storage } from '../../engine'
import { find, startGame, words } from '../../testing/game'

const game = await startGame()
const switches = () => ['soundBtn', 'musicBtn'].flatMap((name) => words(find(name)))
const stored = () => ['soundOn', 'musicOn'].map((key) => storage.get(key))

test('each tap on a switch takes effect at once, and holds when the park is loaded again', async () => {
  await game.tap('setting', 2000)
  expect(switches()).toEqual(['开', '开'])
  // Music is tapped once and ends off; sound is tapped twice and ends on, as it began.
  for (const name of ['musicBtn', 'soundBtn', 'soundBtn']) await game.tap(name, 0)
  // In storage, '1' stands for on and '0' for off.
  expect([switches(), stored(), SoundManager.instance.backgroundMusicPlaying]).toEqual([['开', '关'], ['1', '0'], false])

  await game.tap('SettingWin/close', 3000)
  document.dispatchEvent(new Event('visibilitychange'))
  await game.reload()
  await game.tap('setting', 2000)
  expect([switches(), SoundManager.instance.backgroundMusicPlaying]).toEqual([['开', '关'], false])
  await game.tap('musicBtn', 0)
  expect([switches(), stored(), SoundManager.instance.musicOn]).toEqual([['开', '开'], ['1', '1'], true])
})

/*
 * Checks the switches and volumes of the sound manager with the engine's playing functions
 * stubbed, so that no test needs real audio. Volumes and stored values are read back from the
 * engine itself. All tests share the one instance, so each has to leave it as it was.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { sounds, storage } from '../engine'
import { SoundManager, SoundName } from './SoundManager'

const manager = SoundManager.instance
beforeEach(() => {
  vi.spyOn(sounds, 'music').mockImplementation(() => {})
  vi.spyOn(sounds, 'play').mockImplementation(() => {})
  vi.spyOn(sounds, 'stopMusic').mockImplementation(() => {})
  // Vitest runs the returned function after each test. The setters store '1' when they switch
  // something back on, so the keys are removed last.
  return () => {
    vi.restoreAllMocks()
    Object.assign(manager, { soundOn: true, musicOn: true })
    for (const key of ['soundOn', 'musicOn']) storage.remove(key)
  }
})

test('the sound switch is kept and silences everything but the music, whatever the volume', () => {
  manager.soundOn = true
  expect(storage.get('soundOn')).toBeUndefined()
  manager.soundOn = false
  expect([storage.get('soundOn'), sounds.volume, manager.getSoundVolume(), sounds.musicVolume]).toEqual(['0', 0, 0.01, 1])
  // A louder volume doesn't undo the switch: `playSound` asks the switch, not the volume.
  manager.setSoundVolume(1)
  manager.playSound('roar.ogg')
  expect(sounds.play).not.toHaveBeenCalled()
  manager.soundOn = true
  manager.playSound('roar.ogg')
  expect([storage.get('soundOn'), vi.mocked(sounds.play).mock.calls]).toEqual(['1', [['roar.ogg', false]]])
})

test('the music switch is kept and starts and stops the music', () => {
  manager.musicOn = false
  expect([storage.get('musicOn'), vi.mocked(sounds.stopMusic).mock.calls.length]).toEqual(['0', 1])
  manager.musicOn = true
  expect([storage.get('musicOn'), vi.mocked(sounds.music).mock.calls]).toEqual(['1', [[SoundName.HOME_BG]]])
})

test('muting brings the volumes back', () => {
  manager.setVolume(0.5)
  manager.setMusicVolume(0.25)
  manager.mute(true)
  expect([sounds.volume, sounds.musicVolume]).toEqual([0, 0])
  manager.mute(false)
  expect([sounds.volume, sounds.musicVolume]).toEqual([0.5, 0.25])
  // The cleanup resets only the switches, so the test brings back the full volumes itself.
  manager.setVolume(1)
})

test.each([
  ['soundOn', 'musicOn'],
  ['musicOn', 'soundOn'],
] as const)('only a stored "0" keeps a switch off in the next run: %s', (off, other) => {
  storage.set(off, '0')
  storage.set(other, '2')
  manager.restoreSwitches()
  expect([manager[off], manager[other]]).toEqual([false, true])
})

import { sounds } from '../engine'

/** The files behind the addresses of the packages' sounds. */
const packed: Record<string, string> = { 'ui://nlbs8lt8its5tic': 'res/ui/common_its5tic.wav' }

/** What the kit sounds like: a file, or the address of a package's sound. */
export const kitSettings = { clickSound: 'ui://nlbs8lt8its5tic' }

export function playClick(sound = kitSettings.clickSound, volume = 1): void {
  if (sound) sounds.play(packed[sound] ?? sound, false, volume)
}

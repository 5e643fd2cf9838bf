/*
 * Sounds are written one after another, and each is played, checked and packed within the callback
 * given to `output.write`, so one with faults throws before it is packed.
 */
import { Fault } from '../../assets/fault'
import { faultsOf } from '../../assets/sounds/check'
import { checkTune } from '../../assets/sounds/checkTune'
import { effects, music, type SoundFile } from '../../assets/sounds/files'
import { hashOf, type Output } from './output'

/** Plays every sound into its file, once an ear would be content with it. */

const source = hashOf(['assets/sounds'])

async function write(output: Output, files: Record<string, SoundFile>): Promise<void> {
  // All files pass the same `source`, so they share one hash however many sounds there are.
  for (const [path, file] of Object.entries(files))
    await output.write(`res/${path}`, source, () => {
      const sound = file.play()
      const faults = faultsOf(sound, file)
      if (faults.length) throw new Fault(faults.map((fault) => `assets/sounds/files.ts: ${path} ${fault}`).join('\n'))
      return file.pack(sound)
    })
}

export const makeEffects = (output: Output) => write(output, effects)

export async function makeMusic(output: Output): Promise<void> {
  // The tune is checked as a whole before the first music file is written.
  const faults = checkTune()
  if (faults.length) throw new Fault(faults.map((fault) => `assets/sounds/homeTune.ts: ${fault}`).join('\n'))
  await write(output, music)
}

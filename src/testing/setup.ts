import { beforeEach, vi } from 'vitest'
import { settledChoice } from '../core/numbers'
import { patience } from './patience'

// Each test file has a page of its own, but the pages of one browser share what they store.
localStorage.clear()

const { waitFor, waitUntil } = vi
vi.waitFor = (holds) => waitFor(holds, patience.wait)
vi.waitUntil = (holds) => waitUntil(holds, patience.wait)

/** The dice fall the same way each time, so that what fails once fails again; with another VITE_DICE they fall another way. */
function takeDice(name: string): void {
  const all = 2 ** 32
  const own = settledChoice(all, Number(import.meta.env.VITE_DICE ?? 0), ...Array.from(name, (letter) => letter.codePointAt(0)!))
  let throws = 0
  Math.random = () => settledChoice(all, own, ++throws) / all
}
takeDice('before the first test')
beforeEach(({ task }) => takeDice(task.name))

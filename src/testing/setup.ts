import { vi } from 'vitest'
import { patience } from './patience'

// Each test file has a page of its own, but the pages of one browser share what they store.
localStorage.clear()

const { waitFor, waitUntil } = vi
vi.waitFor = (holds) => waitFor(holds, patience.wait)
vi.waitUntil = (holds) => waitUntil(holds, patience.wait)

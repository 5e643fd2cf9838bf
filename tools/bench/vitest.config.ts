import { defineConfig } from 'vitest/config'
import { inBrowser } from '../../vitest.config.ts'

/** A page with these headers gets a clock with steps of 5 µs instead of 100. */
export const isolated = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' }

/** The tours need what a test in the browser has, so their part of the bench runs as one. */
export default defineConfig({
  ...inBrowser,
  server: { headers: isolated },
  test: { ...inBrowser.test, name: 'bench', include: ['tools/bench/windows.ts'], testTimeout: 0, reporters: 'dot', silent: true },
})

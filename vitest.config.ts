/*
 * Splits the tests into two projects, one run in Node.js and one in headless Chromium. The lower
 * group order goes first, so the browser tests start after the Node.js ones are done. Both share
 * the same time limits, and browser tests reach Node.js through the commands given here.
 */
import { playwright } from '@vitest/browser-playwright'
import { defineConfig, type ViteUserConfig } from 'vitest/config'
import { patience } from './src/testing/patience.ts'
import { browser } from './tools/browser.mjs'
import { testCommands } from './tools/testCommands.ts'

/**
 * These tests lie under src but run in Node.js: the browser project excludes them, and the other's
 * include pattern names their folder.
 */
const rules = 'src/model/rules/**'
const waits = { testTimeout: patience.test, hookTimeout: patience.test, expect: { poll: { timeout: patience.wait } } }

/**
 * With 'mpa', an unknown path isn't answered with index.html.
 */
export const inBrowser = {
  appType: 'mpa',
  publicDir: 'server/hosted',
  optimizeDeps: { include: ['pixi.js', '@pixi/sound', '@tweenjs/tween.js', 'qrcode-generator'] },
  test: {
    name: 'browser',
    include: ['src/**/*.test.ts'],
    exclude: [rules],
    setupFiles: ['src/testing/setup.ts'],
    sequence: { groupOrder: 1 },
    maxWorkers: 4,
    ...waits,
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      viewport: { width: 1334, height: 750 },
      provider: playwright({ launchOptions: { executablePath: browser() } }),
      instances: [{ browser: 'chromium' }],
      commands: testCommands,
    },
  },
} satisfies ViteUserConfig

export default defineConfig({
  test: {
    // The home screen's line for the console would be most of what a run prints.
    onConsoleLog: (text) => !text.startsWith('All windows closed.'),
    projects: [
      {
        test: {
          name: 'node',
          include: ['{server,tools,host,assets,src/model/rules}/**/*.test.ts'],
          sequence: { groupOrder: 0 },
          ...waits,
        },
      },
      inBrowser,
    ],
  },
})

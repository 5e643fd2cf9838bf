import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { browser } from './tools/browser.mjs'

const rules = 'src/model/rules/**'

export default defineConfig({
  test: {
    projects: [
      { test: { name: 'node', include: ['{server,tools,host,assets,src/model/rules}/**/*.test.ts'], sequence: { groupOrder: 0 } } },
      {
        appType: 'mpa',
        optimizeDeps: { include: ['pixi.js', '@pixi/tilemap', '@pixi/sound', '@tweenjs/tween.js', 'qrcode-generator'] },
        test: {
          name: 'browser',
          sequence: { groupOrder: 1 },
          include: ['src/**/*.test.ts'],
          exclude: [rules],
          // One page for all: whoever creates something destroys it.
          isolate: false,
          fileParallelism: false,
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 1334, height: 750 },
            provider: playwright({ launchOptions: { executablePath: browser() } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
    ],
  },
})

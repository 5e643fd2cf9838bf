/*
 * Runs the game as a process of its own, opens its page in a real browser and stops it with a
 * signal. The address comes from the first output of the process; a request and a stored stamp
 * then show that the flags have reached the page.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { rmSync, statSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { dailyStamps } from '../src/model/dailyStamps'
import { patience } from '../src/testing/patience'
import { browser } from '../tools/browser.mjs'
import { readSettings } from './settings'
import { fileIn } from './store/Store'
import { ownFolder } from './testing'

test('offers and a date reach the page, and Ctrl-C leaves the whole game in its one file', async () => {
  const folder = ownFolder()
  const flags = ['--port', '0', '--data', folder, '--park', 'started', '--offers', 'yes', '--date', '2019-10-02']
  const game = spawn(process.execPath, ['--import', 'tsx', 'server/start.ts', ...flags], { stdio: ['ignore', 'pipe', 'inherit'] })
  // Listened for at once, so that an early exit isn't missed; the clean-up waits for it too before
  // it removes the folder.
  const ended = once(game, 'exit')
  const player = await chromium.launch({ executablePath: browser() })
  onTestFinished(async () => {
    game.kill('SIGKILL')
    await Promise.all([ended, player.close()])
    rmSync(folder, { recursive: true })
  })
  const [line] = await once(game.stdout, 'data')
  const page = await player.newPage()
  page.setDefaultTimeout(patience.wait)
  // Only a page that has the offers asks for this.
  const [gift] = await Promise.all([page.waitForResponse(/getCustomerReward/), page.goto(String(line).match(/http:\S+/)![0])])
  expect(await gift.json()).toMatchObject({ ret: 0, addDiamond: 10 })
  // The device's note that the calendar has been shown.
  const stamp = await page.evaluate(
    (name) => Number(Object.entries(localStorage).find(([key]) => key.startsWith(name))?.[1]),
    dailyStamps.dailySign,
  )
  expect(new Date(stamp).toDateString()).toBe('Wed Oct 02 2019')

  game.kill('SIGINT')
  // Code 0 and no signal: the process has ended by itself, and was not killed by SIGINT.
  expect(await ended).toEqual([0, null])
  // An empty write-ahead log means that its contents have moved into the main file.
  expect(statSync(`${fileIn(readSettings(flags).data)}-wal`).size).toBe(0)
})

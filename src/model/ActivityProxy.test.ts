/*
 * Checks when a player is offered a bundle and when that offer still runs, and how the baby's
 * offer is updated. Time stands at `morning`, so the offers in the table are placed by how long
 * ago they opened, to the millisecond. Each case logs in anew, and the notes and requests show
 * whether a bundle was both announced and saved.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { Plat } from '../platform/Plat'
import { link, logIn, morning } from '../testing/park'
import { GameConfigManager } from './config'

const config = GameConfigManager.instance
const [coins, level] = [1, 10]
const [bundle] = config.getTimeLimitedBundleInfo(coins, level, 0)
/**
 * The config counts in seconds, the time stamps in milliseconds.
 */
const [runs, rests] = [1000 * bundle.lastTime, 1000 * bundle.intervalTime]

async function begin(pays = true) {
  const park = await logIn()
  park.load()
  vi.spyOn(Plat.instance, 'getSupportPayment').mockReturnValue(pays)
  // With 0 the draw takes the first candidate, which is the `bundle` from above.
  vi.spyOn(Math, 'random').mockReturnValue(0)
  onTestFinished(() => void vi.restoreAllMocks())
  return { ...park, offers: Facade.instance.retrieveProxy(ProxyName.ACTIVITY_PROXY) }
}

const offered = (ago: number, isBuy = false) => ({ timeLimitedBundle: { id: bundle.id, openTimeStamp: morning - ago, isBuy } })

// The pause counts from the end of the run and includes its last millisecond: at runs + rests
// nothing is drawn, one later it is. A purchase lifts the pause at once, and with 1e9 coins no
// bundle is a candidate.
test.each([
  { when: 'for the first time', isDrawn: true, isRunning: true },
  { when: 'without payment', pays: false, state: offered(0), isDrawn: false, isRunning: false },
  { when: "in a friend's park", state: { visitId: 1001 }, isDrawn: false, isRunning: false },
  { when: 'with money enough', money: 1e9, isDrawn: false, isRunning: false },
  { when: 'while one runs', state: offered(runs - 1), isDrawn: false, isRunning: true },
  { when: 'at the end of the pause', state: offered(runs + rests), isDrawn: false, isRunning: false },
  { when: 'after the pause', state: offered(runs + rests + 1), isDrawn: true, isRunning: true },
  { when: 'after one was bought', state: offered(1, true), isDrawn: true, isRunning: true },
])('a bundle $when: drawn $isDrawn', async ({ pays, state, money = 0, isDrawn, isRunning }) => {
  const { store, offers, heard } = await begin(pays)
  // Clears the offer that the login may have brought; a case without a state adds nothing to that.
  Object.assign(store, { timeLimitedBundle: undefined }, state)
  link.answerNext('/action/timeLimitBundle/create', { ret: 0 })
  offers.openTimeLimitedBundleView(coins, money, level)
  await link.settle()
  const saved = link.requests.filter(({ body }) => body.includes(`id=${bundle.id}&starttime=${morning}`))
  expect([heard(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW).length, saved.length]).toEqual([Number(isDrawn), Number(isDrawn)])
  // Running differs from drawn: an offer opened runs - 1 ago blocks a new one and is itself still
  // available.
  expect(offers.getTimeLimitedBundleAvailable()).toBe(isRunning)
})

test("what an update of the baby's offer leaves out stays", async () => {
  const { offers } = await begin()
  offers.updateDinoBabyFree(40005, true, morning)
  expect(offers.getDinoBabyFreeAvailable()).toBe(true)
  offers.updateDinoBabyFree(undefined, undefined, morning + 1)
  expect(offers.getDinoBabyFreeInfo()).toEqual({ dinoId: 40005, isDouble: true, startTime: morning + 1 })
  // The old start had been reached, the new one is a millisecond ahead; id and isDouble were left
  // out and stayed.
  expect(offers.getDinoBabyFreeAvailable()).toBe(false)
})

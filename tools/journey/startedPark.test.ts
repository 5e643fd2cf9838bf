/*
 * Ships the game into a folder of its own, plays the started park from those files by tapping
 * fixed points, and checks the request that each action sent and its reply. The steps share one
 * page and build on each other. A reload at the end shows whether the server kept it all.
 */
import { rmSync } from 'node:fs'
import { expect, onTestFinished, test } from 'vitest'
import { ownFolder } from '../../server/testing'
import { ship } from '../ship'
import { feed } from './feeding'
import { Journey } from './Journey'

/** Places of the started park as it is first seen. Visitors walk everywhere, so these are tips, or lie where nobody can stand in front. */
const coinTip = [980, 262] as const
const hungerTip = [644, 95] as const
const stegosaurus = [1020, 560] as const
const bonusClose = [1139, 157] as const
const beach = [560, 700] as const
/** The first of the selected item's buttons, and the confirm button after it. */
const corner = [1258, 672] as const
/** Opening land is a daily task. */
const taskAchieved = [667, 540] as const

test('in the started park, served as plain files, a player collects, feeds, moves a shelter and opens land, and finds it so again', async () => {
  const shipped = ownFolder()
  onTestFinished(() => rmSync(shipped, { recursive: true }))
  await ship(shipped, { withShell: true })
  const journey = new Journey('--park', 'started', '--files', shipped)
  onTestFinished(() => journey.close())
  const last = (path: string) => journey.asked(path).at(-1)
  await journey.open()
  const files = journey.files.filter((file) => /\.\w+$/.test(file))
  // Keeps every file that already stood earlier in the list, so a file fetched twice fails the
  // test.
  expect(files.filter((file, i) => files.indexOf(file) < i)).toEqual([])

  await journey.tap(coinTip)
  expect(last('/building/collect')).toMatchObject({ fields: { serid: '40001' }, reply: { ret: 0 } })
  expect(last('/building/collect')?.reply.collectNum).toBeGreaterThan(0)
  // By chance a harvest comes with a bonus.
  if (last('/eventlog')?.fields.name === '金币奖励界面打开') await journey.tap(bonusClose)

  await journey.tap(hungerTip)
  await feed(journey)
  expect(last('/feed/complete')).toMatchObject({ fields: { id: '40005', succ: 'true' }, reply: { ret: 0 } })

  await journey.tap(stegosaurus)
  await journey.tap(corner)
  await journey.drag(stegosaurus, [stegosaurus[0] - 120, stegosaurus[1] - 60])
  await journey.tap(corner)
  expect(last('/map/move')?.reply.ret).toBe(0)
  // The moved items travel as JSON text inside a form field. That is why `serid` is a number here,
  // while the plain fields above hold text such as '40001'.
  const [{ serid, x, y }] = JSON.parse(last('/map/move')!.fields.movebuilding)
  expect(serid).toBe(40006)
  expect(x).toBeLessThan(55)

  await journey.tap(beach)
  await journey.drag([1100, 410], [200, 710])
  await journey.tap([850, 330])
  await journey.tap(corner)
  // The message about the task has to go before the land can be tapped again; the next tap on the
  // corner then finishes the clearing with diamonds.
  await journey.tap(taskAchieved)
  await journey.tap([850, 330])
  await journey.tap(corner)
  expect(last('/map/buy')).toMatchObject({ fields: { id: '34' }, reply: { ret: 0 } })
  expect(last('/map/diamondfinish')).toMatchObject({ fields: { id: '34' }, reply: { ret: 0 } })

  // Read before the reload: the login reply carries `gold` as well, so afterwards this would find
  // that reply and compare it with itself.
  const gold = journey.requests.findLast(({ reply }) => 'gold' in reply)?.reply.gold
  await journey.reload()
  expect(last('/login/getUserInfo')?.reply).toMatchObject({
    gold,
    feedDinosaur: expect.not.arrayContaining([40005]),
    dinosaurInfo: expect.arrayContaining([expect.objectContaining({ serid, x, y })]),
    expandInfo: expect.arrayContaining([expect.objectContaining({ expandid: 34, status: 1 })]),
  })
  expect(journey.errors).toEqual([])
})

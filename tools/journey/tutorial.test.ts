/*
 * Plays the tutorial by tapping where the arrow points until the game reports step 0, then reloads
 * to see that the park was kept and no arrow is left.
 */
import { expect, onTestFinished, test } from 'vitest'
import { pointedAt } from './arrow'
import { Journey } from './Journey'

/** The welcome, the baby and the new level each have one button, about here. */
const onlyButton = [667, 510] as const

test('a newcomer who follows the arrow ends up with a baby, a hut and new land', async () => {
  const journey = new Journey()
  onTestFinished(() => journey.close())
  await journey.open({ width: 1334, height: 620 })

  const isOver = () => journey.asked('/user/freshStep').some(({ fields }) => fields.freshStep === '0')
  for (let taps = 0; !isOver(); taps++) {
    // After 60 taps without an end the test fails and names the paths asked so far, instead of
    // tapping on until it times out.
    expect(taps, `stuck after ${journey.requests.map(({ path }) => path)}`).toBeLessThan(60)
    const spot = await pointedAt(journey)
    await journey.tap(spot ?? onlyButton, 2500)
  }

  await journey.reload()
  expect(journey.asked('/login/getUserInfo').at(-1)?.reply).toMatchObject({
    freshStep: 0,
    dinosaurInfo: [{ buildingid: 40001, status: 7 }],
    buidingInfo: [20012, 20001].map((buildingid) => ({ buildingid, status: 1 })),
    expandInfo: [{ expandid: 24 }],
  })
  expect(await pointedAt(journey)).toBeUndefined()
  expect(journey.requests.filter(({ reply }) => reply.ret !== 0)).toEqual([])
  expect(journey.errors).toEqual([])
})

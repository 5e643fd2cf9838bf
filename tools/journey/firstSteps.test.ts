/*
 * Plays a new game through the screen alone and checks it by the requests that this causes. Each
 * step builds on the park that the earlier ones left, so their order matters. At the end a reload
 * shows that the server has kept the result.
 */
import { expect, onTestFinished, test } from 'vitest'
import { Journey, type Spot } from './Journey'
import { cards, doors, firstPark, hud, lawn, levelUpButton, newestTip, phone } from './places'

/**
 * The same numbers are sent as goodsid when buying and come back as buildingid in the park.
 */
const [diplodocus, protoceratops, hut, lemonadeStand] = [40001, 40002, 20001, 20019]

test('a newcomer builds, collects and opens land, reaches level 3 and buys the first stall', async () => {
  const journey = new Journey('--park', 'empty')
  // Runs after a failure too, so browser, server and data folder don't stay behind.
  onTestFinished(() => journey.close())

  /** Messages and friends' requests are asked for all the time. */
  const acts = () => journey.requests.filter(({ path }) => !['/chat/getMsg', '/friend/getReqList'].includes(path))
  /** Taps along a way, and gives the paths of what that has asked of the server. */
  async function tap(...way: Spot[]): Promise<string[]> {
    // Only what comes after this count belongs to the taps.
    const before = acts().length
    for (const spot of way) await journey.tap(spot)
    return acts()
      .slice(before)
      .map(({ path }) => path)
  }
  async function buy(model: number, ...way: Spot[]): Promise<void> {
    // The exact list also fails if a tap misses or sets off a second request.
    expect(await tap(lawn, ...way, hud.confirm)).toEqual(['/building/buy'])
    expect(acts().at(-1)?.fields.goodsid).toBe(String(model))
  }
  // The last reply that holds this field counts, whichever request it answered; without one the
  // result is undefined.
  const latest = (total: string) => journey.requests.findLast(({ reply }) => total in reply)?.reply[total]

  await journey.open(phone)
  expect(acts().at(-1)?.reply).toMatchObject({ level: 1, buidingInfo: [], dinosaurInfo: [] })

  await buy(diplodocus, hud.dinosaurs, doors.normalDinosaurs, cards[0])
  await journey.play(5000)
  expect(await tap(newestTip)).toEqual(['/building/finish'])
  // With the 4 s that lookAway plays on, 25 s pass for the dinosaur.
  await journey.lookAway(21_000)
  expect(await tap(newestTip)).toEqual(['/building/collect'])
  expect(latest('collectNum')).toBeGreaterThan(0)

  await buy(hut, hud.shop, doors.keepers, cards[0])
  await journey.play(5000)
  expect(await tap(newestTip)).toEqual(['/building/finish'])
  expect(latest('keeper')).toBe(2)

  await buy(protoceratops, hud.dinosaurs, doors.normalDinosaurs, cards[0])
  expect(await tap(hud.finishNow)).toEqual(['/building/diamondfinish'])
  expect(await tap(firstPark.forest, hud.expand, hud.finishLandNow)).toEqual(['/map/buy', '/map/diamondfinish'])

  // Both levels come with the coins of the second dinosaur. Until its window is closed, the first one's are out of reach.
  const levels = []
  for (let round = 0; round < 5; round++) {
    const level = latest('level')
    await journey.lookAway(30_000)
    expect(await tap(newestTip)).toEqual(['/building/collect'])
    if (latest('level') !== level) {
      levels.push(latest('level'))
      await journey.play(1000)
      // The empty list shows that the tap on the covered tip asked for nothing, and that closing
      // the window needs no request.
      expect(await tap(firstPark.firstDinosaurTip, levelUpButton)).toEqual([])
    }
    expect(await tap(firstPark.firstDinosaurTip)).toEqual(['/building/collect'])
  }
  // A level gained with the first dinosaur's coins would be missing here, because level is read
  // anew when a round starts.
  expect(levels).toEqual([2, 3])

  await buy(lemonadeStand, hud.shop, doors.buildings, cards[2])

  // Read before the reload, to compare it with what the server then reports.
  const gold = latest('gold')
  await journey.reload()
  // Fields that aren't named here may differ, but the arrays must have just these lengths. The
  // stand has status 0, as it was bought and not yet finished.
  expect(journey.asked('/login/getUserInfo').at(-1)?.reply).toMatchObject({
    level: 3,
    gold,
    dinosaurInfo: [diplodocus, protoceratops].map((buildingid) => ({ buildingid, status: 1 })),
    buidingInfo: [
      { buildingid: hut, status: 1 },
      { buildingid: lemonadeStand, status: 0 },
    ],
    expandInfo: [{ status: 1 }],
  })
  // Covers the regular requests too, which acts leaves out.
  expect(journey.requests.filter(({ reply }) => reply.ret !== 0)).toEqual([])
  expect(journey.errors).toEqual([])
})

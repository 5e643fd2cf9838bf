/*
 * Follows three players through the ranking: the order by honour, the likes, and the awards for a
 * day and a season. Honour, likes and the clock carry over from one test to the next, so their
 * order matters. Honour is added directly on the server's data, through `gainHonour`, while the
 * rest is asked for by request; the last test needs no server state.
 */
import { afterAll, expect, test } from 'vitest'
import { coinsOfLike } from '../../../assets/tables/tables/arena'
import { dayLength, type Ranking } from '../../../src/model/rules'
import { gainHonour, placeIn } from '../../arena/standings'
import { beginner } from '../../park/Player'
import { rankAwards } from '../../tables'
import { startServer } from '../../testing'

const server = await startServer('--park', 'started')
afterAll(server.close)

const refused = { ret: 9999 }

/** Each request in a new session, since days pass. */
function person(name: string) {
  const send = async (path: string, fields = {}) => (await server.enter(name)).send(`/arena/rank/${path}`, fields)
  const info = async () => (await send('getInfo')) as unknown as Ranking
  async function win(honour: number) {
    const { login } = await server.enter(name)
    server.desk((desk) => gainHonour(desk, desk.find(Number(login.userId))!, honour))
  }
  return { send, info, win }
}
const [anna, bert, carl] = ['anna', 'bert', 'carl'].map(person)

/**
 * Days until the next Monday, from 1 on a Sunday to 7 on a Monday, so that waiting for them leads
 * into a new week.
 */
const untilMonday = () => ((7 - new Date(server.now()).getUTCDay()) % 7) + 1

test('the list is in the order of honour, and without any one is not ranked', async () => {
  expect(await anna.info()).toMatchObject({ selfRank: { rankIndex: -1 }, rewardInfo: { seasonIndex: -1, rankIndex: -1 } })
  await anna.win(9000)
  await bert.win(8000)
  const { rankInfo, selfRank } = await bert.info()
  const points = rankInfo.map(({ point }) => point)
  expect(points.slice(0, 2)).toEqual([9000, 8000])
  expect(points).toEqual(points.toSorted((a, b) => b - a))
  expect(points).not.toContain(0)
  expect(selfRank).toEqual({ rankIndex: 2, point: 8000 })
  // No day has ended since honour was first gained, so the order written down is empty and there
  // is no award, although he is second now.
  expect(await bert.send('reward', { type: 1 })).toEqual(refused)
})

test('each of the first three places is liked once a day', async () => {
  const like = (rankIndex: number) => carl.send('like', { rankIndex })
  expect(await like(2)).toMatchObject({ addGold: coinsOfLike, gold: expect.any(Number) })
  // Place 2 has had today's like, and 0 and 4 lie outside the three places.
  expect([await like(2), await like(0), await like(4)]).toEqual([refused, refused, refused])
  expect((await carl.info()).likeInfo).toEqual([0, 1, 0])
  server.wait(dayLength)
  expect((await like(2)).ret).toBe(0)
})

test('the award is that of the place at midnight, once, and a season ends with Sunday', async () => {
  server.wait(untilMonday() * dayLength)
  // These gains come after midnight: the old order is written down first, with Bert second, and
  // only then does he rise to 13000 and the first place. Carl's 100 come too late for an award.
  await bert.win(5000)
  await carl.win(100)
  expect(await bert.info()).toMatchObject({ selfRank: { rankIndex: 1 }, rewardInfo: { seasonIndex: 2, rankIndex: 2 } })
  expect((await carl.info()).rewardInfo).toEqual({ seasonIndex: -1, rankIndex: -1 })

  const [daily, weekly] = [rankAwards.get(2)!, rankAwards.get(13)!]
  expect(await bert.send('reward', { type: 1 })).toMatchObject({ addGold: daily.gold, addHpFoodNum: daily.hpFood })
  expect(await bert.send('reward', { type: 1 })).toEqual(refused)
  // 0 means that the award has been taken, -1 that there was none; the season's is still waiting.
  expect((await bert.info()).rewardInfo).toEqual({ seasonIndex: 2, rankIndex: 0 })
  expect(await bert.send('reward', { type: 2 })).toMatchObject({ addDiamond: weekly.diamond, diamond: expect.any(Number) })

  // Sunday: a new daily award for the first place, but still the season whose award he has taken.
  // One day later that one has ended, too.
  server.wait(6 * dayLength)
  expect((await bert.info()).rewardInfo).toEqual({ seasonIndex: 0, rankIndex: 1 })
  server.wait(dayLength)
  expect((await bert.info()).rewardInfo).toEqual({ seasonIndex: 1, rankIndex: 1 })
})

test('behind those who are counted, all with honour share a place', () => {
  const order = Array.from({ length: 2000 }, (_, i) => i + 1)
  // The id 5000 isn't in the full list of 2000, so honour alone decides between the shared place
  // and none.
  expect([1, 0].map((honour) => placeIn(order, { ...beginner(5000), honour }))).toEqual([2001, -1])
})

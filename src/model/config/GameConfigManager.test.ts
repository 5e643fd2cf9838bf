/*
 * Checks how the configuration is read and looked up, mostly with small files written into the
 * tests. The helper read gives each test a manager of its own, so no rows carry over; sections a
 * test leaves out are simply empty. The last test reads the real file of the game instead and
 * looks for fields that no column fills.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { clock } from '../../engine'
import { GameConfigManager } from './index'

const read = (file: Record<string, unknown>) => {
  // Nearly every file here lacks sections and would fill the console with reports. The spy also
  // lets tests check what was reported.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const config = new GameConfigManager()
  config.parseConfig(file)
  return config
}
// Takes the spy on the console away again, so that the calls of one test aren't counted in the
// next.
afterEach(() => vi.restoreAllMocks())

test('turns rows into records', () => {
  const config = read({
    buildingInfo: [{ id: 20002, gridConstant: 9, buildingTime: 5, url: 'hut_treeHouse', breederUrl: ' ', xpPrize: 7, unknown: 1 }],
    prompt: [{ id: 10001 }, { id: 10002, prompt: '' }, { id: 10003, prompt: '看看' }],
    activity: [{ id: 1, param: '3;5', reward: '1,100;2,5' }],
    feed: [{ level: 1, timer: 8 }],
    dinosaurStaticPic: [{ id: 40001, ds: [1.5, 2, 9] }],
  })
  // Shows the conversions: gridConstant 9 becomes size 3, buildingTime 5 becomes 5000, and the
  // pictures get their ending. A single blank still counts as a name, whereas a column that is
  // absent gives undefined.
  expect(config.getBuildingInfoById(20002)).toMatchObject({
    size: 3,
    buildingTime: 5000,
    iconUrl: 'hut_treeHouse.png',
    breederUrl: ' .png',
    xpPrice: 7,
    infoIconUrl: undefined,
  })
  // A prompt that is absent and one that is empty both get the default text.
  expect(config.promptConfig.map(({ prom }) => prom)).toEqual(['有一个新提示', '有一个新提示', '看看'])
  // Semicolons part the entries and commas the numbers within one, so '1,100;2,5' becomes two
  // pairs.
  expect(config.activityConfig.get(1)).toMatchObject({
    param: [3, 5],
    reward: [
      [1, 100],
      [2, 5],
    ],
  })
  expect(config.getDinosaurFeedInfoByLevel(1)).toMatchObject({ roundTime: 8, award_diamond: 1 })
  expect(config.getDinosaurStaticInfoById(40001)?.ds).toEqual([1.5, 2])
})

test('keyed tables keep the later row and are walked in ascending order, lists keep the order of the file', () => {
  const rows = [
    { id: 30002, price: 1 },
    { id: 30001, price: 2 },
    { id: 30002, price: 3 },
  ]
  const config = read({ gift: rows, dinosaurKitchen: rows })
  // The later row for 30002 has replaced price 1 with 3, and 30001 comes first although it stands
  // second in the file.
  expect([...config.giftBoxConfig.values()].map(({ price }) => price)).toEqual([2, 3])
  expect(config.getKitchenConfig().map(({ price }) => price)).toEqual([1, 2, 3])
})

test('sections that the file lacks are empty and reported', () => {
  // The text in task stands for a section of the wrong kind, which must be reported like an absent
  // one.
  const config = read({ level: [{ level: 1, xp: 10 }], task: 'none' })
  expect(config.getLevelData(1)?.needXP).toBe(10)
  expect(config.getTaskDataById(1)).toBeUndefined()
  expect(config.getLostCentreTaskFlushData(1)).toBeUndefined()
  // The names come in the order in which the tables are declared: goods first, luckyCat near the
  // end.
  expect(console.error).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/no goods, .*\btask\b.*luckyCat/))
})

test('finds goods by type, in the order of the shops', () => {
  const goods = (goodsId: number, type: number, buildingId = 1) => ({ goodsId, type, buildingId })
  const config = read({ goods: [goods(1, 1), goods(2, 3), goods(6, 6, 2), goods(5, 5, 3), goods(8, 8, 3), goods(9, 9, 4), goods(0, 0, 4)] })
  // Model 1 is sold under types 1 and 3, and the goods of type 3 are the answer although they come
  // later in the file.
  expect(config.getOneGoodsByModelId(1)?.goodsId).toBe(2)
  expect(config.getOneGoodsByModelId(2)?.goodsId).toBe(6)
  // These goods were just found by their model, but a search by their own id doesn't cover their
  // shelf.
  expect(config.getOneGoodsById(6)).toBeUndefined()
  expect(config.getOneDinoGoodsByModelId(3)?.goodsId).toBe(5)
  expect(config.getOneGoodsByModelId(4)).toBeUndefined()
  expect(config.getAllGoodsOfBuilding()).toHaveLength(1)
})

test('answers for groups, levels and models beyond the tables', () => {
  const config = read({
    buildingInfo: [
      { id: 40001, type: 2 },
      { id: 50000, type: 4 },
    ],
    dinosaurBuildingInfo: [
      { id: 40001, type: 5, soundUrl: 'Diplodocus' },
      { id: 40002, soundUrl: '' },
    ],
    food: [
      { id: 1, group: 1 },
      { id: 2, group: 2 },
    ],
    dailySign: [
      { id: 1, group: 1 },
      { id: 2, group: 2 },
      { id: 3, group: 2 },
    ],
    lostCentreTaskFlush: [{ level: 1 }, { level: 2 }],
    timeLimitedBundle: [{ id: 1, type: 2, minLevel: 5, maxLevel: 10, moneyStandard: 500 }],
  })
  // The method is handed to map without its object, so it has to work unbound. 40001 stands in
  // both tables, and the dinosaur's type 5 wins over the building's 2; the unknown 99999 gets 4.
  expect([40001, 50000, 99999].map(config.getBuildingType)).toEqual([5, 4, 4])
  expect(config.getBuildingById(40001)?.buildingType).toBe(5)
  expect([40001, 40002, 9].map((id) => config.getDinosaurSoundUrlById(id))).toEqual(['res/dino_sounds/sfx_Diplodocus.ogg', '', ''])
  // Group 5 answers with the foods of groups 1 and 2 together, group 4 with none.
  expect([1, 5, 4].map((group) => config.getDinosaurFoodsInSameGroup(group).length)).toEqual([1, 2, 0])
  expect([1, 3, 9].map((id) => config.getDailySignDataInSameGroupById(id).length)).toEqual([1, 2, 0])
  // Without any rows the highest group is 1, not 0.
  expect([config.getDailySignDataMaxGroup(), read({}).getDailySignDataMaxGroup()]).toEqual([2, 1])
  // A level beyond the table gets the row of the last one.
  expect(config.getLostCentreTaskFlushData(9)?.level).toBe(2)
  const offers = [
    [2, 5, 500],
    [2, 10, 0],
    [2, 11, 0],
    [2, 5, 501],
    [1, 5, 0],
  ] as const
  // Both limits are inclusive: level 10 and an amount of 500 still match, level 11 and 501 don't.
  expect(offers.map(([type, level, money]) => config.getTimeLimitedBundleInfo(type, level, money).length)).toEqual([1, 1, 0, 0, 0])
})

test('shows announcements on their days', () => {
  const config = read({})
  const dated = { type: 1, startDate: '2020/9/1', endDate: '2020/9/9', version: 5 }
  const on = (date: string) => {
    // A date with a time but no zone is read as local time, so the test holds in any time zone.
    clock.now = new Date(date).getTime()
    return config.getAnnouncementInfoByType(1).length
  }
  const before = clock.now
  expect(config.readNewAnnouncements({ announcement: [dated, { type: 2 }] })).toBe(true)
  // The end date counts to the end of its day.
  expect(['2020-08-31T23:00', '2020-09-01T00:00', '2020-09-09T23:59', '2020-09-10T00:00'].map(on)).toEqual([0, 1, 1, 0])
  expect([2, 3].map((type) => config.getAnnouncementInfoByType(type).length)).toEqual([1, 0])
  // Version '5' as text equals the 5 read before, so the file isn't news and the old announcements
  // stay.
  expect(config.readNewAnnouncements({ announcement: [{ type: 2, version: '5' }] })).toBe(false)
  expect(config.getAnnouncementInfoByType(2)).toHaveLength(1)
  config.readAnnouncements({})
  expect([config.announcementConfig, config.announcementVersion]).toEqual([[], '0'])
  // The clock is shared with other code, so it gets its old time back.
  clock.now = before
})

test('every field of a record finds its column in the file of the game', async () => {
  const config = read(await (await fetch('/res/configs/game_config.json')).json())
  expect(console.error).not.toHaveBeenCalled()
  const tables = Object.entries(config).filter(([, table]) => table instanceof Map || Array.isArray(table))
  const empty = tables.flatMap(([name, table]) => {
    const records: object[] = [...table.values()]
    return records.flatMap((record) =>
      Object.entries(record)
        .filter(([, value]) => value === undefined || Number.isNaN(value))
        .map(([field]) => `${name}.${field}`),
    )
  })
  expect(empty).toEqual([])
})

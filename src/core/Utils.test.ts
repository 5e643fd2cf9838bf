/*
 * Checks the helpers mainly through one table of actual and expected values, which are compared in
 * a single parametrised test. The actual values are worked out while the file loads, so a helper
 * that throws there stops the whole file and not just its own case. Helpers that depend on chance
 * or the clock, and the deep copy, have tests of their own below.
 */
import { expect, test } from 'vitest'
import { clock } from '../engine'
import * as Utils from './Utils'

/**
 * `Date` counts months from 0, so 8 is September. The time is built from local parts, a minute
 * before the day ends.
 */
const september = new Date(2019, 8, 9, 23, 59).getTime()
/**
 * Many rows pack several inputs into one string or array, to cover the edges of a helper together.
 * Dates become numbers with 400 for a year and 31 for a month: 9 September 2019 gives 807600 + 279
 * + 9 = 807888. The last day of a year adds 403 and the first of the next one 432, so the order
 * holds across New Year.
 */
const cases: [actual: unknown, expected: unknown][] = [
  [
    [59.9, 3600, 3660, 36000, 600, 599, 90000].map((time) => Utils.convertSecondToDayHour(time)).join(' '),
    '< 1分钟 1小时 1小时1分钟 10时 10分 9分钟 25时',
  ],
  [Utils.convertSecondToDayHour(3660, true), '1时1分'],
  [[30, 3600, 65.4].map((time) => Utils.convertSecondToDayHour2(time)), ['30秒', '1小时0秒', '1分钟5秒']],
  [[3725, 59.9, -1].map(Utils.formatSecondToHHMMSS), ['1:02:05', '0:00:59', '0:00:00']],
  [Utils.formatSecondToHHMM(3725), '1:2'],
  [
    [Utils.convertSecondToHour(3601), Utils.convertSecondToMinutes(60)],
    ['2', '1'],
  ],
  [[3725_999, 90_000_000].map(Utils.getTimeStringHHMMCN), ['01时02分', '01时00分']],
  [Utils.getTimeStringHHMM(3725_999), '01:02'],
  [
    [Utils.getTimeStringMMSS(3725_999), Utils.getTimeStringMMSSCN(3725_999)],
    ['02:05', '02分05秒'],
  ],

  [Utils.formatTime(september), '2019/9/9'],
  [
    [Utils.getDay(86_399_999), Utils.getDay(86_400_000)],
    [0, 1],
  ],
  [Utils.getDateBySec(september), 400 * 2019 + 31 * 9 + 9],
  [Utils.getDateBySec(new Date(2020, 0, 1).getTime()) > Utils.getDateBySec(new Date(2019, 11, 31).getTime()), true],
  [Utils.dateIsEqual({ year: 2019, month: 12, day: 1 }, { year: 2020, month: 1, day: 1 }), -1],
  [Utils.dateIsEqual({ year: 2020, month: 2, day: 1 }, { year: 2020, month: 1, day: 9 }), 1],
  [
    [Utils.dateIsEqual({ year: 1, month: 1, day: 1 }, { year: 1, month: 1, day: 1 }), Utils.dateIsEqual(null, null)],
    [0, -1],
  ],

  [
    [undefined, 9999, 10000, 12345, 150000, 199999, 200000, 1234567, 123456789].map((value) => Utils.formatNumber(value)).join(' '),
    '0 9999 1万 1.2万 15万 19.9万 20万 123万 1.2亿',
  ],
  [
    [999, 1000, 1234, 12345, 123456, 1e6, 2.5e12, 1.26e15].map((value) => Utils.formatNumber(value, 'en')).join(' '),
    '999 1K 1.234K 12.34K 123.4K 1M 2.5T 1.2P',
  ],
  [Utils.getArray1ByString('3;;x'), [3, 0, Number.NaN]],
  [Utils.getArray2ByString('1,2;3'), [[1, 2], [3]]],

  [['', 'ab', '恐龙a', '🦖', 'ｱ'].map(Utils.getStringLength), [0, 2, 5, 2.5, 1]],
  [Utils.subStringWithCertain('abc', 1), 'ab'],
  [Utils.subStringWithCertain('恐龙'), '恐'],
  [Utils.subStringWithCertain('🦖恐龙', 2), '🦖恐'],
  [Utils.subStringWithCertain(null, 2), ''],
  [
    [Utils.changeName('abcdef'), Utils.changeName('abcdef', 8)],
    ['abcde..', 'abcdef'],
  ],
  [
    [
      Utils.changeName('恐龙乐园🦖🦕'),
      Utils.changeName('🦖🦖🦖'),
      Utils.changeName('五口之家👨‍👩‍👧又来了'),
      Utils.subStringWithCertain('👨‍👩‍👧🇨🇳龙', 2),
    ],
    ['恐龙乐园🦖..', '🦖🦖🦖', '五口之家👨‍👩‍👧..', '👨‍👩‍👧🇨🇳'],
  ],
  [Utils.removeMoji('小🦖龙❤️1️⃣ ©5★'), '小龙 5'],

  [Utils.getTileUrlByFilename('hut_treeHouse.png'), 'tile_hut/hut_treeHouse.png'],
  [Utils.getTileUrlByFilename('rock.png'), 'tile_/rock.png'],
  [Utils.getRichTextByColor('恐龙', '#ff0000', true), '&nbsp;[color=#ff0000]恐龙[/color]'],
]
// `toEqual` takes NaN as equal to NaN, which the row with the unreadable number needs.
test.each(cases)('%j', (actual, expected) => expect(actual).toEqual(expected))

test('chance keeps to its bounds, and shuffling loses nothing', () => {
  const values = Array.from({ length: 500 }, () => Utils.getRandomValue(-1, 2))
  expect([...new Set(values)].sort((a, b) => a - b)).toEqual([-1, 0, 1, 2])
  expect(values.every(() => Utils.canRunByRate(100))).toBe(true)
  // A copy is shuffled, so the original remains to compare with. Both sides are sorted by the same
  // default order, as text, which is enough to show that they hold the same values.
  expect(Utils.shuffleArray([...values]).sort()).toEqual(values.sort())
})

test('a copy shares nothing with its original and keeps its class', () => {
  class Item {
    place = { x: 1, days: [new Date(5)] }
  }
  const item = new Item()
  const copy = Utils.clone(item)
  expect(copy).toEqual(item)
  expect(copy).toBeInstanceOf(Item)
  // Changes the innermost object in place: if the copy shared its date, the original would read 9,
  // too.
  copy.place.days[0].setTime(9)
  expect(item.place.days[0].getTime()).toBe(5)
})

test('an order id has the date, the end of the time and a digit of chance', () => {
  const { now } = clock
  // The clock is shared, so its time is replaced only for this test and put back at the end. The
  // id then has 8 digits of date, 8 of time and 1 of chance, 17 in all.
  clock.now = new Date(2019, 8, 9).getTime() + 7
  expect(Utils.getPaymentId()).toMatch(new RegExp(`^20190909${String(clock.now).slice(-8)}\\d$`))
  clock.now = now
})

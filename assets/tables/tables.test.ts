/*
 * Checks the game's tables against their own rules, the art, the texts and a simulated player. The
 * sections come once from `gameConfig`, and the refusal tests hand a copy with a single spoilt
 * value to `check` or `missingResources` and look for the matching complaint. Another test
 * compares the numbers written in the Chinese texts with the rows and constants that decide them.
 * The last one plays a month twice and asks whether the goals are met.
 */
import { expect, test } from 'vitest'
import { MonthCardFuncType as Benefit, ConstForGame, dailyBundleNumbers, dailyBundleProduct } from '../../src/model/rules'
import { missingResources } from '../art/resources/check'
import texts from '../lang/zh-CN.json'
import { gameConfig } from './build'
import { check } from './check'
import { goals, playMonth } from './month'
import { InvitationReward } from './tables/activities'
import { chestDiamonds, diamondsOf, patrolChance, videoDiamonds } from './tables/rewards'
import type { Row, Sections } from './tables/rows'
import { cardBenefit } from './tables/shops'

const { Tool: _, Version: __, ...sections } = gameConfig() as Sections

// The untouched tables must give no complaint at all. Only then does a complaint in the next test
// come from the value changed there.
test('the tables hold together', () => expect(check(sections)).toEqual([]))

/** The tables with one value changed, in the first row of a section. */
const changed = (section: string, column: string, value: string | number): Sections => ({
  ...sections,
  [section]: sections[section].with(0, { ...sections[section][0], [column]: value }),
})

// `changed` copies the section through `with`, so no case spoils the tables for the next. `%j`
// shows the value as JSON: the refused `"300"` keeps its quotes in the test's name, unlike the
// number 300.
test.each([
  ['dinosaurBuildingInfo', 'gridConstant', 4, 'a footprint of 9 or 16 cells'],
  ['dinosaurBuildingInfo', 'cycleTime', '300', 'wrong or unknown columns cycleTime'],
  ['goods', 'buildingId', 40999, 'its model exists'],
  ['expand', 'id', 2, 'its number is taken'],
])('%s with %s %j is refused', (section, column, value, reason) => {
  expect(check(changed(section, column, value)).join()).toContain(reason)
})

// The last column is the address that the value leads to, with what is put around it: `None` as
// `aniUrl` becomes `dino/NoneBaby`. An empty value isn't skipped but leaves the bare beginning,
// such as `food/`.
test.each([
  ['buildingInfo', 'url', 'hut_none', 'tile_hut/hut_none'],
  ['buildingInfo', 'breederUrl', 'none', 'NPC/none'],
  ['buildingInfo', 'aniUrl', 'none', 'ui://animation/none'],
  ['dinosaurBuildingInfo', 'url', 'None', 'archive_dino/None'],
  ['dinosaurBuildingInfo', 'aniUrl', 'None', 'dino/NoneBaby'],
  ['dinosaurBuildingInfo', 'soundUrl', 'None', 'dino_sounds/sfx_None.ogg'],
  ['food', 'icon', '', 'food/'],
  ['skill', 'ani', 'none', 'ani/none'],
  ['fightDinosaur', 'attr', 9, 'ui://dinosaur/icon_attr_9'],
  ['guide', 'content', 'none', 'text none'],
  ['invite_gift', 'desc', '', 'text '],
])('%s with %s %j names something that does not exist', (section, column, value, address) => {
  // The section belongs to the expected complaint, so the same address missing from another table
  // doesn't pass for it.
  expect(missingResources(changed(section, column, value) as never, texts).join()).toContain(`${address} is missing (${section} `)
})

type Told = [text: string, ...numbers: unknown[]]
const words: Record<string, string> = texts
/** What runs over the screen when somebody has bought it. */
const tickerLine = (sold?: Row) => words[String(sections.broadcast.find(({ id }) => id === sold?.broadcast)?.context)]

/** Texts that name sums, prices, times or counts, and those by which the server goes. */
const told: Told[] = [
  [texts.free_ad, videoDiamonds],
  [texts.random_gem_tips, chestDiamonds(0), chestDiamonds(1 - Number.EPSILON)],
  [texts.broadcast_daily_task_context, diamondsOf.allTasks],
  [texts.dinosaur_police_action_specification, patrolChance],
  [texts.dinosaur_police_illustration, ConstForGame.ReleaseDinnerSlotCost],
  [
    texts['monthCardPropmt 4'].replace('一半', '50%'),
    cardBenefit(Benefit.EXPANDLAND_TIME_REDUCE),
    cardBenefit(Benefit.EXPANDLAND_COST_REDUCE),
  ],
  ...sections.invite_gift.map(({ desc, type, param, friends }): Told => {
    // For land or a hut only the number of friends has to stand in the text; for other rewards
    // `param` must be there too.
    const isAmount = type !== InvitationReward.land && type !== InvitationReward.hut
    return [words[String(desc)], friends, ...(isAmount ? [param] : [])]
  }),
  ...sections.chargeShop.filter(({ num, broadcast }) => num && broadcast).map((pack): Told => [tickerLine(pack), pack.num]),
  ...dailyBundleNumbers.map((bundle): Told => {
    // One ticker line serves a bundle on all days, so it must name the price from every row of
    // `dailyRechargeBundles`.
    const product = sections.chargeShop.find(({ id }) => id === dailyBundleProduct(bundle))
    return [tickerLine(product), ...sections.dailyRechargeBundles.map((row) => row[`price_bundle_${bundle}`])]
  }),
  ...sections.timeLimitedBundle.map((bundle): Told => [tickerLine(bundle), bundle.salePrice]),
  ...sections.gift.map((box): Told => [tickerLine(box), box.price]),
  ...[...sections.task, ...sections.arenaDailyTask].map(({ title, condition }): Told => [String(title), condition]),
]

test('texts promise what the server does', () => {
  // The number of a line in a list has a full stop.
  const named = (text: string) => new Set(text.match(/\d+(?![\d.])/g)?.map(Number))
  // Sets ignore order and repetition, but a number too many fails like one too few.
  // `chestDiamonds` gives 5 + 0 and 5 + 45, so its text must name just 5 and 50. A key without a
  // text makes `named` throw, which ends the test, while `soft` lets the other texts be compared
  // after a mismatch.
  for (const [text, ...numbers] of told) expect.soft(named(text), text).toEqual(new Set(numbers))
})

test('a first month meets every goal, with videos and without', () => {
  const missed = goals(playMonth(false), playMonth(true)).filter(([, isMet]) => !isMet)
  expect(missed).toEqual([])
})

/*
 * Plays thirty simulated days with a player who taps through a park, then measures the outcome
 * against a list of goals for the game's tables. playMonth drives the player day by day and closes
 * the books each evening, and the rows it collects are what the goal functions read. The list of
 * new things per level and the list of earnings per price come straight from the tables, without
 * playing. goals joins both kinds of evidence and needs two finished months, one without videos
 * and one with them.
 */
import {
  BuildingState,
  ConstForGame,
  firstPiggyBank,
  GoodsCostType,
  GoodsOpenType,
  GoodsType,
  BuildingType as Kind,
  Model,
} from '../../src/model/rules'
import { buildings, dinosaurs, type Entry, earner, goods, nameOf, Park, pairs, rowOf, type Takings } from './park'
import { daily, day, Player } from './player'
import { sections } from './tables/index'
import { coinsOfVideo } from './tables/rewards'

/** A player's first month, and what the tables are to make of it. */

const days = 30

export const sum = (amounts: Takings | number[]) => Object.values(amounts).reduce((all, amount) => all + amount, 0)

/**
 * Time is in seconds, and zero is eight in the morning of day 1, so 5400 gives "day 1 09:30". The
 * day number changes at eight, not at midnight: the hours after midnight still belong to the day
 * before. A missing time counts as infinite and reads "never".
 */
export function clock(time = Number.POSITIVE_INFINITY) {
  if (!Number.isFinite(time)) return 'never'
  const minutes = 8 * 60 + Math.floor((time % day) / 60)
  return `day ${Math.floor(time / day) + 1} ${String(Math.floor(minutes / 60) % 24).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`
}

export function playMonth(watchesVideos: boolean, diary?: (line: string) => void) {
  const park = new Park()
  const player = new Player(park, watchesVideos, diary)
  player.begin()
  // Has to be read before the first playDay, while the figures cover only what begin() did. The
  // longest wait isn't reset here, so the first evening's figure includes it.
  const early = { idle: player.idle.longest, level: park.progress.level }
  const number = (kind: Kind) => park.items.filter(({ model }) => rowOf(model).type === kind).length

  const evenings = Array.from({ length: days }, (_, today) => {
    const { night, ...tapping } = player.playDay(today)
    const { takings, spent, xp } = park.closeBooks()
    // Read and then set back to zero, so that each evening holds the longest wait of its own day
    // and not of the whole month so far.
    const idle = player.idle.longest
    player.idle.longest = 0
    const { coins, diamonds, hired: keepers } = park
    // isCaredFor speaks of the current day only and must be read before the next one begins.
    // banksFilled keeps counting through the month, so the banks of an evening are a running
    // total.
    const { isCaredFor, banksFilled } = player.extras
    const owned = {
      dinosaurs: number(Kind.dinosaur),
      stalls: number(Kind.normalBuilding),
      decorations: number(Kind.decoration),
      keepers,
      land: park.land.length,
    }
    return {
      takings,
      level: park.progress.level,
      earned: sum(takings.coins),
      spent,
      coins,
      diamonds,
      xp,
      ...owned,
      idle,
      night,
      ...tapping,
      isCaredFor,
      banks: banksFilled.coins,
      healing: player.extras.healing(today),
    }
  })
  return { park, player, early, evenings }
}
export type Month = ReturnType<typeof playMonth>

const costsCoins = (model: number) => goods.get(model)?.costType === GoodsCostType.coin
const reachable = [GoodsOpenType.visible, GoodsOpenType.dailySignUnlock]

/**
 * Marks the names of pairs in the news, by which goals() leaves them out when it looks for goods
 * that nobody bought.
 */
const meeting = '约会→'
/** What a level brings: goods for coins, and new pairs. */
export const news = (level: number) => [
  ...[...buildings.values(), ...dinosaurs.values()]
    .filter(({ id, needLevel }) => needLevel === level && costsCoins(id) && reachable.includes(goods.get(id)!.open))
    .map(({ id }) => nameOf(id)),
  ...[...pairs.values()].filter((pair) => pair.level === level).map(({ id }) => `${meeting}${nameOf(id)}`),
]

/** Whole cost and daily coins of everything that earns, in the order in which it opens. */
export const worth = [...dinosaurs.values(), ...buildings.values()]
  .flatMap(({ id, needLevel, upgradeCost = 0 }) => {
    // A pair's own cost goes before the price in the shop. What is sold for something other than
    // coins gets 0 and drops out below.
    const price = pairs.get(id)?.cost ?? (costsCoins(id) ? goods.get(id)?.tradingValue : 0)
    const hatch = (sections.babyDinosaur as Entry[]).find((baby) => baby.id === id)?.cost ?? 0
    const coins = daily(earner(id, dinosaurs.has(id) ? BuildingState.hatchDone : BuildingState.built))
    if (!price || !coins) return []
    // With a price of 1000, an upgrade cost of 200 and 100 for hatching, the whole cost is 1500;
    // at 300 coins a day it is earned back in 5 days. That number stays unrounded because goals()
    // compares it.
    const cost = price + 2 * upgradeCost + hatch
    return [{ name: nameOf(id), level: needLevel, cost, 'coins a day': Math.round(coins), days: cost / coins }]
  })
  .sort((a, b) => a.level - b.level)

type Goal = [goal: string, isMet: boolean, detail: string]

const percent = (share: number) => `${Math.round(100 * share)}%`
/**
 * Days count from 1; the start is included and the end is not. A time that is missing lies in no
 * span, so its goal fails.
 */
const isBetween = (first: number, last: number, time = Number.POSITIVE_INFINITY) => time >= (first - 1) * day && time < last * day

/** Whether he watches videos or not. */
function commonGoals({ park, early, evenings }: Month): Goal[] {
  const { reached, built } = park
  const longest = Math.max(...evenings.map(({ idle }) => idle))
  // Coins in hand at the end of a day, in days of that day's income: 3000 left after earning 2000
  // makes 1.5. The first day is left out.
  const hoard = Math.max(...evenings.slice(1).map(({ coins, earned }) => coins / earned))
  const centres = [Model.breedingCentre, Model.diningRoom, Model.rescueCentre, Model.warehouse, Model.arena, Model.lostCentre]
  const openings = [
    ...centres.map((model) => built.get(model)),
    reached.get(firstPiggyBank.level),
    reached.get(ConstForGame.Level_Task_Show),
  ]
  // One feature that never opened makes the latest opening infinite, which fails the goal and
  // prints "never".
  const allOpen = Math.max(...openings.map((time = Number.POSITIVE_INFINITY) => time))
  // The strongest other source of each day against that day's harvest, and of these the worst day.
  // With a harvest of 1000 and other sources of 500 and 700, the day counts 0.7.
  const rival = Math.max(
    ...evenings.map(
      ({
        takings: {
          coins: { harvest = 0, ...others },
        },
      }) => Math.max(...Object.values(others)) / harvest,
    ),
  )
  const [firstNight, ...nights] = evenings
  const laterNights = Math.min(...nights.map(({ night, tenMinutes }) => night / tenMinutes))
  const healing = Math.max(...nights.map((evening) => evening.healing / evening.earned))
  // The first day is exempt. The index is -1 when no day was neglected, which is why a negative
  // number means success below.
  const neglected = evenings.findIndex(({ isCaredFor }, today) => today > 0 && !isCaredFor)
  // Sales are taken out of the income first: a harvest of 500 in 1000 earned, 200 of it from
  // sales, is 500 / 800, or 63%.
  const parksShare =
    sum(evenings.map(({ takings }) => takings.coins.harvest ?? 0)) /
    sum(evenings.map(({ earned, takings }) => earned - (takings.coins.sales ?? 0)))
  return [
    ['the first ten minutes never stall', early.idle <= 20, `level ${early.level}, longest wait ${early.idle} s`],
    ['level 5 on the first day', isBetween(1, 1, reached.get(5)), clock(reached.get(5))],
    ['every feature is open by the second day', isBetween(1, 2, allOpen), clock(allOpen)],
    ['level 10 after two or three days', isBetween(2, 4, reached.get(10)), clock(reached.get(10))],
    ['level 20 in the third week', isBetween(15, 21, reached.get(20)), clock(reached.get(20))],
    ['always something to do', longest <= 30, `longest time without: ${longest} s`],
    [
      'coins neither run dry nor pile up',
      hoard < 2 && evenings.every(({ spent }) => spent > 0),
      `at most ${hoard.toFixed(1)} days' income`,
    ],
    ['on every day the harvest is the richest source', rival < 0.8, `the next brings at most ${percent(rival)} of it`],
    ['the harvest brings most of all coins', parksShare > 0.5, percent(parksShare)],
    [
      'the first night pays as much as five minutes of tapping',
      firstNight.night >= firstNight.fiveMinutes,
      `${firstNight.night} and ${firstNight.fiveMinutes} coins`,
    ],
    ['every later night pays as much as ten minutes of tapping', laterNights >= 1, `at least ${percent(laterNights)}`],
    ["the day's feedings, strays and lost things can be done", neglected < 0, neglected < 0 ? '' : `not on day ${neglected + 1}`],
    ['the first piggy bank fills', firstNight.banks > 0, ''],
    ["coins heal a day's five fights, even lost ones", healing < 0.15, `for at most ${percent(healing)} of what he earns`],
  ]
}

/** Nobody sits through more in a day: they would fill all six visits. */
const mostVideos = 60

/** For a player who takes all that videos give. */
function videoGoals({ player, evenings }: Month): Goal[] {
  const harvests = evenings.map(({ takings }) => takings.coins.harvest ?? 0)
  const week = <T>(all: T[]) => all.slice(0, 7)
  // What a full day of videos would pay at each evening's level, not what this player really
  // watched.
  const videos = evenings.map(({ level }) => sum(Array.from({ length: mostVideos }, (_, i) => coinsOfVideo(level, i))))
  const watching = Math.max(...videos.map((coins, today) => coins / harvests[today]))
  const diamonds = sum(week(evenings).map(({ takings }) => sum(takings.diamonds)))
  const packs = (sections.chargeShop as Entry[]).filter(({ shopType, price }) => shopType === 2 && price <= diamonds)
  // All diamonds of the week are changed at the best rate among the packs they could pay for, even
  // if they don't come out as whole packs. So this is the upper limit of what they buy.
  const changed = (diamonds * Math.max(...packs.map(({ num, price }) => num / price))) / sum(week(harvests))
  const { banksFilled } = player.extras
  return [
    ['watching videos all day brings less than the harvest', watching < 1, `at most ${percent(watching)} of it`],
    ["the first week's diamonds buy well less than its harvest", changed < 0.75, `${diamonds} buy ${percent(changed)}`],
    ['a gift comes every day', evenings.slice(1).every(({ takings }) => takings.coins.gifts), ''],
    ['both halves of the piggy bank fill on most days', Math.min(...Object.values(banksFilled)) > days / 2, JSON.stringify(banksFilled)],
  ]
}

/** When he has saved up for the first of the dinosaurs that only diamonds buy. */
const firstRare = ({ park }: Month) =>
  Math.min(...[...park.built].flatMap(([model, time]) => (goods.get(model)?.type === GoodsType.unusualDion ? [time] : [])))

export function goals(plain: Month, watcher: Month): Goal[] {
  // Relies on the order by level. If the best before it pays back in 10 days, one that takes 4 is
  // a bargain, and one that takes 5 just isn't. The first has nothing to be compared with.
  const bargains = worth.filter(({ days }, i) => i > 0 && days * 2 < Math.min(...worth.slice(0, i).map((row) => row.days)))
  // Levels stand in the order in which they were reached, and the last is dropped, as little time
  // may have been left to buy its goods. flatMap also hands news an index, which would land in a
  // second parameter if it ever got one.
  const unsold = [...plain.park.reached.keys()]
    .slice(0, -1)
    .flatMap(news)
    .filter((name) => !name.startsWith(meeting) && ![plain, watcher].some(({ player }) => player.bought.has(name)))
  const of = (who: string, all: Goal[]) => all.map(([goal, ...rest]): Goal => [`${who}: ${goal}`, ...rest])
  return [
    ['something new at every level up to 30', Array.from({ length: 29 }, (_, i) => news(i + 2)).every(({ length }) => length > 0), ''],
    ['no bargain that beats all before it twice over', bargains.length === 0, bargains.map(({ name }) => name).join('、')],
    ['nothing never worth buying', unsold.length === 0, unsold.join('、')],
    ...of('without videos', [
      ...commonGoals(plain),
      ['a rare dinosaur in the second week', isBetween(8, 14, firstRare(plain)), clock(firstRare(plain))],
    ]),
    ...of('with videos', [
      ...commonGoals(watcher),
      ['a rare dinosaur takes some days of saving', isBetween(3, 7, firstRare(watcher)), clock(firstRare(watcher))],
      ...videoGoals(watcher),
    ]),
  ]
}

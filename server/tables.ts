/*
 * Loads the game's configuration once, on import, and turns its sections into maps from a number
 * to a row. The interfaces name the columns for the compiler only: nothing compares them with the
 * file, so a missing column shows up as undefined where it is used, while a missing section throws
 * during the import. Rows are handed out as they are, not copied, so a change to one would reach
 * all who use it. `rowAt` and `modelRow` are for lookups where a plain `get` isn't enough.
 */
import { readFileSync } from 'node:fs'
import { type FighterBuild, isDinosaurModel } from '../src/model/rules'

/** The tables that the game reads, too: built from `assets/tables/`. */
const sections = JSON.parse(readFileSync(new URL('../res/configs/game_config.json', import.meta.url), 'utf8'))

/**
 * Of rows with the same key the last one stays, so the column has to be unique for the map to hold
 * them all. Keys are compared without conversion: a row whose column holds the text "5" isn't
 * found under the number 5.
 */
const table = <T>(section: string, key = 'id') => {
  // `Record<string, number>` is there so that `row[key]` compiles. It isn't true of all columns,
  // as some hold texts or lists; the cast to `T` gives them their own types again.
  const rows: (T & Record<string, number>)[] = sections[section]
  return new Map(rows.map((row) => [row[key], row as T]))
}

/** Durations are in seconds; `finish` is the seconds that a diamond buys. */
interface Work {
  keepers: number
  finish: number
}

interface Model extends Work {
  id: number
  type: number
  /** Cells, not the side. */
  gridConstant: number
  needLevel: number
  cycleTime: number
}

export interface BuildingRow extends Model {
  buildingTime: number
  income: number
  xp: number
}

/**
 * Has three figures, for lv1 to lv3, where a building has one, and under other names:
 * `buildTime_lv1` against `buildingTime`, `cycleIncome_lv1` against `income`. Code that gets
 * either from `modelRow` must tell them apart before it reads these.
 */
export interface DinosaurRow extends Model {
  buildTime_lv1: number
  buildTime_lv2: number
  buildTime_lv3: number
  /** Coins for the nest, and again for the egg. */
  upgradeCost: number
  cycleIncome_lv1: number
  cycleIncome_lv2: number
  cycleIncome_lv3: number
  upgrades_cycleXP_lv1: number
  upgrades_cycleXP_lv2: number
  upgrades_cycleXP_lv3: number
  babyMultiplier: number
}

export interface GoodsRow {
  goodsId: number
  buildingId: number
  /** The shop that sells it. */
  type: number
  costType: number
  tradingValue: number
  recyclingPrice: number
  open: number
  /** The tribe's level that opens it. */
  param: number
}

/** A daily task gives the first three awards, one of the arena the other two. */
export interface TaskRow {
  id: number
  target: number
  condition: number
  /** Of the fights, only those that are won count. */
  winsOnly?: boolean
  /**
   * Awards that a row doesn't give may be absent, not 0. Adding one up without a default would
   * make NaN, which the store refuses to save.
   */
  coin?: number
  diamond?: number
  xp?: number
  skillTicket?: number
  hpFood?: number
}

/**
 * The columns of `FighterBuild` come from the model's rules, so a change there also changes what a
 * row is expected to hold.
 */
interface FighterRow extends FighterBuild {
  skill1: number
  skill1Unlock: number
  skill2: number
  skill2Unlock: number
}

export interface SkillRow {
  id: number
  /** When a passive skill acts. */
  triggerType: number
  /** The side that the skill meets, and how many there. */
  ffFaction: number
  ffNum: number
  effect1Param: number
  effect1Grow: number
  buff1Id: number
  buff1Round: number
  buff1Param: number
  buff1Grow: number
}

export interface InvitationRow {
  id: number
  type: number
  param: number
  /** Newcomers that the reward takes. */
  friends: number
}

/** A dinosaur that is sold from one local time to another. */
export type LimitedRow = Record<'id' | 'price' | 'buildingId' | 'broadcast', number> & Record<'time1' | 'time2', string>

/** What a gift in a tribe holds. */
export type Prize = Record<'gold' | 'diamond' | 'donate' | 'key', number>

/**
 * Keyed by `id`, as are all tables below that name no other column.
 */
export const buildings = table<BuildingRow>('buildingInfo')
export const dinosaurs = table<DinosaurRow>('dinosaurBuildingInfo')
export const goods = table<GoodsRow>('goods', 'goodsId')
/**
 * The same row objects as in `goods`, under another key. If several goods had one `buildingId`,
 * only the last would be found here, so go through `goods` to see them all.
 */
export const goodsOf = table<GoodsRow>('goods', 'buildingId')
/**
 * With `rowAt`, a level without a row gets the row that stands last in the file, not the one with
 * the highest number. So a section by levels must be in rising order: if it ended at 50, level 60
 * would get the row of 50. A level below the first would get that row too.
 */
export const levels = table<{ xp: number; coinReward: number; gemReward: number }>('level', 'level')
export const plots = table<Work & { cost: number; buildTime: number }>('expand')
export const babies = table<Work & { cost: number; buildTime: number }>('babyDinosaur')
export const pairs = table<Work & { source1: number; source2: number; level: number; cost: number; buildTime: number }>('fertility')
export const tasks = table<TaskRow>('task')
export const arenaTasks = table<TaskRow>('arenaDailyTask')
export const strays = table<Record<'strayCap' | 'minTime' | 'maxTime' | 'pcChance' | 'coins' | 'xp', number>>('babyDinosaurRescue', 'level')
export const lostThings = table<object>('lostCenterTask')
export const searches = table<Record<'playNow' | 'minTime' | 'maxTime' | 'pcChance' | 'coins' | 'xp', number>>(
  'lostCentreTaskFlush',
  'level',
)
export const meals = table<{ feedCap: number; minTime: number; maxTime: number; coins: number; xp: number }>('feed', 'level')
export const fighters = table<FighterRow>('fightDinosaur')
export const fighterLevels = table<{ xp: number; skillTicketCost: number }>('fightDinoLevel', 'level')
/**
 * The key is the row's `id`, not a place in the ranking. A place has to be sought between
 * `startRank` and `endRank`.
 */
export const rankAwards = table<Record<'rankType' | 'startRank' | 'endRank' | 'gold' | 'diamond' | 'hpFood', number>>('arenaRankGift')
export const skills = table<SkillRow>('skill')
export const buffs = table<{ id: number; effect: number }>('buff')
export const trips = table<{ price: number; type: number; exp: number; lastTime: number; finishCost: number }>('dinosaurExplore')
export const foodOffers = table<{ id: number; price: number; type: number; value: number; limited: number; foodType: number }>(
  'dinosaurKitchen',
)
export const invitations = table<InvitationRow>('invite_gift')
export const signInDays = table<{ id: number; group: number; rewardtype: number; value: number }>('dailySign')
export const piggyBanks = table<{ id: number; minLevel: number; maxGold: number; maxDiamond: number; price: number }>('piggyBank')
export const farewells = table<{ diamond: number; exp: number }>('babyDinosaurRun', 'level')
export const giftPaces = table<{ maxReq: number; minTime: number; maxTime: number }>('dinosaurExtraOutput', 'level')
export const giftAwards = table<{ type: number; minReq: number; maxReq: number; pcChance: number }>('dinosaurExtraOutputAward')
export const techs = table<{ id: number; unlock: number }>('AllianceTech')
/** `param1` is the act that brings points, `param2` how many. */
export const tribeActivities = table<{ id: number; param1: number; param2: number }>('guildActivity')
/**
 * The times stay texts here, as in the other tables with a start and an end; whoever compares them
 * with a clock has to parse them first.
 */
export const tribeSchedule = table<{ id: number; activityId: number; starttime: string; endtime: string }>('guildActivitySchedule')
export const tribeStages = table<Record<'point' | 'gold' | 'diamond' | 'food', number>>('guildActivityPoint')
export const rankGifts = table<Prize & Record<'id' | 'startRank' | 'endRank' | 'guildDonate', number>>('guildRankGift')
export const tribeGifts = table<Prize & { id: number; rate: number }>('guildGift')
export const techLevels = table<{ param: number; pointCost: number; timeCost: number }>('AllianceTechLevel')
/**
 * Keyed by `type`, so `get` takes the type of a card and not the number of a row.
 */
export const cardBenefits = table<{ param: number }>('monthcard', 'type')
export const packs = table<{ id: number; shopType: number; num: number; price: number; open: number; broadcast: number }>('chargeShop')
export const giftBoxes = table<Record<'open' | 'price' | 'gold' | 'diamond' | 'broadcast', number>>('gift')
export const bundles = table<Record<'type' | 'value' | 'salePrice' | 'broadcast', number>>('timeLimitedBundle')
/**
 * The template type stands for six columns, from `price_bundle_1` to `value_bundle_3`. A name put
 * together from a plain number needs the type 1 | 2 | 3 to compile.
 */
export const dailyBundles = table<Record<`${'price' | 'value'}_bundle_${1 | 2 | 3}`, number>>('dailyRechargeBundles', 'level')
export const trials = table<{ id: number; startTime: string; endTime: string }>('activity')
export const limitedDinosaurs = table<LimitedRow>('timeLimitActivity')
/**
 * `awards` is a list in each row, unlike the single numbers of the other tables.
 */
export const fiveDayActivities = table<{ id: number; startTime: string; endTime: string; awards: number[]; extraAwardId: number }>(
  'fiveRechargeActivity',
)
export const fiveDayAwards = table<Record<'type' | 'value' | 'awardid', number>>('fiveRechargeActivityAward')
export const moonOffers = table<Record<'price' | 'goodsType' | 'param', number>>('moonShop')
export const catRounds = table<Record<'vip' | 'cost' | 'minMulti' | 'maxMulti', number>>('luckyCat')

/** The row of a level, in a table by levels; its last row holds for all higher ones. */
export const rowAt = <T>(rows: Map<number, T>, level: number) => rows.get(level) ?? [...rows.values()].at(-1)!

/**
 * The id alone decides which table is asked, and the other isn't tried. An id without a row there
 * gives undefined, so callers must check ids that come from outside.
 */
export const modelRow = (id: number): BuildingRow | DinosaurRow | undefined => (isDinosaurModel(id) ? dinosaurs : buildings).get(id)

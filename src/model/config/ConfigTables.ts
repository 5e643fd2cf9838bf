/*
 * Declares the configuration tables and fills them from one parsed file. Each field is created
 * empty by shelf, listed or keyed, which also put a reader for its section into a shared list.
 * parseConfig then walks that list and hands the rows to the readers, which convert them with the
 * column descriptions and fill the very arrays and tables that the fields hold. Until it has run,
 * the tables are empty.
 */
import { GoodsType } from '../rules'
import { Table } from '../Table'
import * as arena from './arena'
import { type Columns, type RecordOf, type Row, readRow } from './columns'
import * as offers from './offers'
import * as park from './park'
import * as tasks from './tasks'
import * as tribe from './tribe'

/** The tables of the configuration file. Each field names the section that fills it. */
export class ConfigTables {
  /** What fills the tables, by section of the file. */
  private readonly readers: [section: string, read: (rows: readonly Row[]) => void][] = []

  /**
   * Field initialisers run from top to bottom, so the list of readers must stay above this line:
   * each call from here on pushes into it. All eight shelves read the same section and differ by
   * type.
   */
  readonly buildingGoods = this.shelf(GoodsType.building)
  readonly keeperGoods = this.shelf(GoodsType.keeper)
  readonly decorationGoods = this.shelf(GoodsType.decorationBuilding)
  readonly normalDinoGoods = this.shelf(GoodsType.normalDino)
  readonly specialDinoGoods = this.shelf(GoodsType.specialDino)
  readonly unionDecGoods = this.shelf(GoodsType.unionDec)
  readonly unionDinoGoods = this.shelf(GoodsType.unionDino)
  readonly unusualDionGoods = this.shelf(GoodsType.unusualDion)

  /**
   * Without a third argument the key is the column id.
   */
  readonly dinosaurInfo = this.keyed('dinosaurBuildingInfo', park.dinosaur)
  readonly buildingInfo = this.keyed('buildingInfo', park.building)
  readonly babyDinosaurInfo = this.keyed('babyDinosaur', park.baby)
  /**
   * A list, unlike a keyed table, keeps the order of the file and also rows that share a level or
   * an id.
   */
  readonly playerLevelConfig = this.listed('level', park.playerLevel)
  readonly taskConfig = this.listed('task', tasks.task)
  readonly arenaTaskConfig = this.listed('arenaDailyTask', tasks.arenaTask)
  readonly lostCentreTaskInfo = this.listed('lostCenterTask', tasks.lostTask)
  readonly gamecenterConfig = this.listed('gamecenter', offers.gameCenter)
  /**
   * This table and the next use the same columns but are filled from different sections, so they
   * share no records.
   */
  readonly dinosaurPeriod = this.keyed('dinoPeriod', park.period)
  readonly dinosaurFeedHabits = this.keyed('dinosaurFeedHabits', park.period)
  readonly dinosaurFoods = this.listed('food', park.food)
  readonly NPCs = this.listed('NPC', park.figure)
  readonly expandInfo = this.keyed('expand', park.expand)
  readonly lostCentreTaskPlayNowConfing = this.listed('lostCentreTaskFlush', tasks.lostTaskNow)
  readonly dinosuarAniInfo = this.keyed('dinosaurAniInfo', park.stand)
  readonly babyDinosaurFreeConfig = this.listed('babyDinosaurRun', offers.babyRelease)
  /**
   * Found by the player's level, which is why the key is named here. A second row for the same
   * level would replace the first.
   */
  readonly dinosaurFeedConfig = this.keyed('feed', park.feed, 'level')
  readonly breedConfig = this.keyed('fertility', park.breed)
  /**
   * The cast is for the compiler alone; no row is checked against GuideVO when it is read.
   */
  readonly guideConfig = this.keyed('guide', tasks.guide, 'step') as Table<tasks.GuideVO>
  readonly rechargeConfig = this.keyed('chargeShop', offers.recharge)
  readonly giftBoxConfig = this.keyed('gift', offers.giftBox)
  readonly promptConfig = this.listed('prompt', park.prompt)
  readonly dailySignConfig = this.keyed('dailySign', offers.dailySign)
  readonly strayDinosaurConfig = this.keyed('babyDinosaurRescue', park.rescue, 'level')
  readonly inviteGiftConfig = this.listed('invite_gift', offers.inviteGift)
  readonly dinosaurGiftConfig = this.keyed('dinosaurExtraOutput', park.dinosaurGift, 'level')
  readonly dinosaurGiftAwardConfig = this.keyed('dinosaurExtraOutputAward', park.dinosaurGiftAward)
  readonly timeLimitedBundleConfig = this.keyed('timeLimitedBundle', offers.timeLimitedBundle)
  readonly timelimitActivityConfig = this.keyed('timeLimitActivity', offers.timeLimitActivity)
  readonly techConfig = this.keyed('AllianceTech', tribe.tech, 'techId')
  readonly techDetailsConfig = this.keyed('AllianceTechLevel', tribe.techLevel)
  readonly activityConfig = this.keyed('activity', offers.activity)
  readonly fiveRechargeActivityConfig = this.keyed('fiveRechargeActivity', offers.fiveRecharge)
  readonly fiveRechargeActivityAwardConfig = this.keyed('fiveRechargeActivityAward', offers.fiveRechargeAward)
  readonly dinosaurKitchenConfig = this.listed('dinosaurKitchen', park.kitchen)
  readonly dailyRechargeBundleConfig = this.keyed('dailyRechargeBundles', offers.dailyRechargeBundle, 'level')
  /**
   * The key is the type, so two cards of one type can't both be kept.
   */
  readonly monthCardConfig = this.keyed('monthcard', offers.monthCard, 'type')
  readonly broadcastContextConfig = this.keyed('broadcast', offers.broadcast)
  readonly piggyBankConfig = this.keyed('piggyBank', offers.piggyBank)
  readonly unionActivityInfoConfig = this.keyed('guildActivity', tribe.unionActivity)
  readonly unionActivityScheduleConfig = this.keyed('guildActivitySchedule', tribe.unionActivitySchedule)
  readonly unionActivityDataConfig = this.keyed('guildActivityPoint', tribe.unionActivityStage)
  readonly guildRankGiftConfig = this.keyed('guildRankGift', tribe.unionRankGift)
  readonly guildGiftConfig = this.keyed('guildGift', tribe.unionGift)
  readonly midAutumnFestivalConfig = this.keyed('moonShop', offers.midAutumnFestival)
  readonly dinosaurExploreConfig = this.listed('dinosaurExplore', park.explore)
  readonly dinosaurInColosseumConfig = this.keyed('fightDinosaur', arena.fighter)
  readonly dinosaurInColosseumLevelUpConfig = this.keyed('fightDinoLevel', arena.fighterLevel, 'level')
  readonly skillConfig = this.keyed('skill', arena.skill)
  readonly dinosaurInColosseumBuffConfig = this.keyed('buff', arena.buff)
  readonly arenaRankGiftConfig = this.keyed('arenaRankGift', arena.arenaRankGift)
  readonly dinosaurStaticPicConfig = this.keyed('dinosaurStaticPic', arena.beaten)
  readonly luckCatConfig = this.keyed('luckyCat', offers.luckyCat)
  readonly coinThrowConfig = this.keyed('coinThrow', park.coinThrow)

  /** Reads the whole file. A section that it lacks counts as an empty list. */
  parseConfig(file: Readonly<Record<string, unknown>>): void {
    // A set, because several readers can share a section: without goods, eight of them would
    // report it, and the message is to name it once.
    const missing = new Set<string>()
    for (const [section, read] of this.readers) {
      const rows = file[section]
      // Anything but an array counts as missing, also a text such as 'none'. The reader isn't
      // called then and its table stays as it was, which is empty at the first reading.
      if (Array.isArray(rows)) read(rows)
      else missing.add(section)
    }
    // Reported and not thrown, so that the other sections can still be used.
    if (missing.size) console.error(`The game configuration has no ${[...missing].join(', ')}.`)
  }

  /** The goods of one type. */
  private shelf(type: GoodsType): readonly park.GoodsVO[] {
    const shelf: park.GoodsVO[] = []
    // The type is compared strictly on the raw row, before readRow converts anything, so a row
    // whose type equals none of the eight lands on no shelf. The reader pushes into the array that
    // the field already holds; a new array would leave the field empty.
    this.readers.push(['goods', (rows) => shelf.push(...rows.filter((row) => row.type === type).map((row) => readRow(park.goods, row)))])
    return shelf
  }

  private listed<C extends Columns>(section: string, columns: C): readonly RecordOf<C>[] {
    const table: RecordOf<C>[] = []
    // Reading appends, so a second parseConfig on the same object would double the lists, while
    // keyed tables would replace the records under the same keys.
    this.readers.push([section, (rows) => table.push(...rows.map((row) => readRow(columns, row)))])
    return table
  }

  /** Of two rows with the same key, the later one stays. */
  private keyed<C extends Columns>(section: string, columns: C, key: keyof C & string = 'id'): Table<RecordOf<C>> {
    const table = new Table<RecordOf<C>>()
    this.readers.push([
      section,
      (rows) => {
        // The key is taken from the converted record, not from the raw row, and made a number, so
        // lookups have to use numbers too. With ids 30002, 30001 and 30002 the third row takes the
        // place of the first, and two records remain.
        for (const record of rows.map((row) => readRow(columns, row))) table.set(Number(record[key]), record)
      },
    ])
    return table
  }
}

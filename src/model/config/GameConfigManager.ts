/*
 * Answers the game's lookups over the tables inherited from ConfigTables, through one shared
 * instance made on first access. Goods are found by scanning shelves in a fixed order, while
 * models, levels and activities are found by key or by a scan for an equal id or level. Some
 * questions are built on others: goods lead to their model, and a sign-in day leads to its group.
 * The news is state of its own, a list and a version that are replaced together, so that a later
 * file can be compared with the one held.
 */
import { Global } from '../../core/Global'
import { PlatMode } from '../../core/PlatMode'
import { SoundManager } from '../../core/SoundManager'
import { isToday } from '../isToday'
import { BuildingType, isDinosaurModel, isRewardedOnce } from '../rules'
import { ConfigTables } from './ConfigTables'
import type { AnnouncementVO, DailySignConfigVO, RechargeItemConfigVO, TimeLimitedBundleConfigVO } from './offers'
import type { BuildingConfigBaseVO, FoodVO, GoodsVO } from './park'

/** Dinosaurs of this group eat everything. */
const everyFood = 5

/** The apps bring the dinosaurs' calls with them. */
const inApp = [PlatMode.ANDROID_LUMO, PlatMode.ANDROID_TOVIK]

/**
 * Matches the exact level and takes the first row that has it. A level beyond the table gives
 * `undefined`, so callers that want the last row for higher levels add that fallback themselves.
 */
const atLevel = <T extends { level: number }>(rows: readonly T[], level: number) => rows.find((row) => row.level === level)
const byId = <T extends { id: number }>(rows: readonly T[], id: number) => rows.find((row) => row.id === id)

/**
 * The list is optional, and its presence is checked at run time with `Array.isArray`, so a file
 * that holds something else under this name counts as having no news.
 */
interface AnnouncementFile {
  readonly announcement?: readonly AnnouncementVO[]
}

/** A file without a list has no news, in version "0". */
const newsIn = (file?: AnnouncementFile) => (Array.isArray(file?.announcement) ? file.announcement : [])
/**
 * Reads the version from the first entry only. `String` makes 12 and "12" equal for the later
 * comparison, and `||` turns a missing or empty version into "0", the same value that the manager
 * starts with.
 */
const versionOf = (file?: AnnouncementFile) => String(newsIn(file)[0]?.version || '0')

/** Every static rule of the game, and the questions that the game asks of them. What is not found is `undefined`. */
export class GameConfigManager extends ConfigTables {
  private static only?: GameConfigManager
  /**
   * The instance is built at the first access and then kept, so all users of this getter share the
   * same tables and the same news.
   */
  static get instance(): GameConfigManager {
    GameConfigManager.only ??= new GameConfigManager()
    return GameConfigManager.only
  }

  /** News have a file of their own. */
  announcementConfig: readonly AnnouncementVO[] = []
  announcementVersion = '0'

  /**
   * Field initialisers run after the base constructor, so the inherited lists exist by now. These
   * shelves keep references to the lists as they stand at that moment: rows added to a list show
   * up here, but a list assigned anew later would not.
   */
  private readonly dinoShelves = [this.normalDinoGoods, this.specialDinoGoods, this.unusualDionGoods]
  private readonly parkShelves = [this.decorationGoods, this.buildingGoods, this.keeperGoods]

  /**
   * Shelves are searched in the order given and the first hit wins, so that order decides which
   * goods are returned when an id is on several shelves. Without a hit the loop runs out and the
   * result is `undefined`.
   */
  private findGoods(shelves: readonly (readonly GoodsVO[])[], field: 'buildingId' | 'goodsId', id: number): GoodsVO | undefined {
    for (const shelf of shelves) {
      const goods = shelf.find((one) => one[field] === id)
      if (goods) return goods
    }
  }

  getOneGoodsByModelId(id: number): GoodsVO | undefined {
    // The tribe's shelves stand before `unusualDionGoods`, so a model on both is answered with the
    // tribe's goods. Appending them to `dinoShelves` instead would change that answer.
    const shelves = [
      ...this.parkShelves,
      this.normalDinoGoods,
      this.specialDinoGoods,
      this.unionDecGoods,
      this.unionDinoGoods,
      this.unusualDionGoods,
    ]
    return this.findGoods(shelves, 'buildingId', id)
  }
  /** Tribes sell their goods under their models only. */
  getOneGoodsById = (id: number) => this.findGoods([...this.parkShelves, ...this.dinoShelves], 'goodsId', id)
  /**
   * Goes from goods to `buildingId` to the model. Unknown goods ask for model 0, so the result is
   * then whatever the table holds under 0, or `undefined`.
   */
  getModelOfGoods = (id: number) => this.getBuildingById(this.getOneGoodsById(id)?.buildingId ?? 0)
  getOneDinoGoodsByModelId = (id: number) => this.findGoods(this.dinoShelves, 'buildingId', id)
  /**
   * A second name for the same function. It has to stay below `getOneDinoGoodsByModelId`, because
   * fields are initialised from top to bottom.
   */
  getDinosaurGoodsByModelId = this.getOneDinoGoodsByModelId
  /**
   * Hands out the table itself and not a copy, as the getters below do, so a caller that sorted or
   * changed it would change it for everyone.
   */
  getAllGoodsOfBuilding = () => this.buildingGoods
  getAllGoodsOfKeeper = () => this.keeperGoods
  getAllGoodsOfDecoration = () => this.decorationGoods
  getAllGoodsOfNormalDino = () => this.normalDinoGoods
  getAllGoodsOfSpecialDino = () => this.specialDinoGoods
  getAllGoodsOfUnionDino = () => this.unionDinoGoods
  getAllGoodsOfUnionDec = () => this.unionDecGoods

  /**
   * `isDinosaurModel` picks the one table to look in; the other is not tried when the id is
   * missing there.
   */
  getBuildingById = (id: number): BuildingConfigBaseVO | undefined =>
    isDinosaurModel(id) ? this.dinosaurInfo.get(id) : this.buildingInfo.get(id)
  /**
   * Tries both tables without asking `isDinosaurModel`, and answers `BuildingType.tree` for an
   * unknown id, so callers cannot tell that case from a real tree.
   */
  getBuildingType = (id: number) => (this.dinosaurInfo.get(id) ?? this.buildingInfo.get(id))?.buildingType ?? BuildingType.tree
  getBuildingInfoById = (id: number) => this.buildingInfo.get(id)
  getDinosaurInfoById = (id: number) => this.dinosaurInfo.get(id)
  getAllBuildingInfo = () => this.buildingInfo
  getAllDinosaurInfo = () => this.dinosaurInfo
  getBabyDinosaurInfoById = (id: number) => this.babyDinosaurInfo.get(id)
  getDinosaurAniConfigById = (id: number) => this.dinosuarAniInfo.get(id)
  getDinosaruPeriodConfig = (id: number) => this.dinosaurPeriod.get(id)
  getDinosaurFeedHabitsConfig = (id: number) => this.dinosaurFeedHabits.get(id)
  /** The file of its call, '' for a silent one. */
  getDinosaurSoundUrlById(id: number): string {
    const name = this.dinosaurInfo.get(id)?.soundUrl
    const folder = inApp.includes(Global.PLAT_MODE) ? 'res/dino_sounds/' : Global.DINOSAUR_SOUND_URL
    // A dinosaur that is unknown and one with an empty `soundUrl` both give ''. For the name "a"
    // inside an app the result is "res/dino_sounds/sfx_a" followed by the current sound format.
    return name ? `${folder}sfx_${name}${SoundManager.instance.sound_format}` : ''
  }

  getLevelData = (level: number) => atLevel(this.playerLevelConfig, level)
  getDinosaurFood = (id: number) => byId(this.dinosaurFoods, id)
  getDinosaurFoodsInSameGroup = (group: number): readonly FoodVO[] =>
    group === everyFood ? this.dinosaurFoods : this.dinosaurFoods.filter((food) => food.group === group)
  getExpandInfoByOrder = (id: number) => this.expandInfo.get(id)
  getDinosaurFeedInfoByLevel = (level: number) => this.dinosaurFeedConfig.get(level)
  getStrayDinosaurInfoByLevel = (level: number) => this.strayDinosaurConfig.get(level)
  getDinosaurGiftInfoByLevel = (level: number) => this.dinosaurGiftConfig.get(level)
  getKitchenConfig = () => this.dinosaurKitchenConfig
  getDinosaurExploreInfo = () => this.dinosaurExploreConfig
  getDinosaurExploreInfoBySlotId = (id: number) => byId(this.dinosaurExploreConfig, id)

  getTaskDataById = (id: number) => byId(this.taskConfig, id)
  getArenaTaskInfoById = (id: number) => byId(this.arenaTaskConfig, id)
  getLostCenterTaskDataById = (id: number) => byId(this.lostCentreTaskInfo, id)
  /** The last row serves all higher levels. */
  getLostCentreTaskFlushData = (level: number) =>
    atLevel(this.lostCentreTaskPlayNowConfing, level) ?? this.lostCentreTaskPlayNowConfing.at(-1)
  getGuideConfigByStep = (step: number) => this.guideConfig.get(step)

  getRechargeInfoById = (id: number) => this.rechargeConfig.get(id)
  /** The coins that diamonds buy. */
  getCoinRechargeInfo = (): RechargeItemConfigVO[] => this.rechargeConfig.filter(({ type, open }) => type === 2 && open === 1)
  getGiftBoxInfoById = (id: number) => this.giftBoxConfig.get(id)
  getDailySignDataById = (id: number) => this.dailySignConfig.get(id)
  getDailySignDataInSameGroupByGroup = (group: number): DailySignConfigVO[] => this.dailySignConfig.filter((day) => day.group === group)
  getDailySignDataInSameGroupById(id: number): DailySignConfigVO[] {
    const day = this.dailySignConfig.get(id)
    return day ? this.getDailySignDataInSameGroupByGroup(day.group) : []
  }
  /**
   * The 1 keeps the result at 1 for an empty table, where `Math.max` alone would give -Infinity.
   * Groups 1, 2, 2 and 3 give 3.
   */
  getDailySignDataMaxGroup = () => Math.max(1, ...[...this.dailySignConfig.values()].map(({ group }) => group))
  /** Invitations that are rewarded once; the others are rewarded every day. */
  getOnceInviteCfg = () => this.inviteGiftConfig.filter(isRewardedOnce)
  getInivitCfgById = (id: number) => byId(this.inviteGiftConfig, id)
  /**
   * Keeps bundles whose `standard` is at least the player's money: with 50, standards of 50 and
   * 100 stay and 30 drops out.
   */
  getTimeLimitedBundleInfo = (type: number, level: number, money: number): TimeLimitedBundleConfigVO[] =>
    this.getTimeLimitedBundleInfoWithoutMoneyStandard(type, level).filter(({ standard }) => standard >= money)
  /**
   * Both level bounds are inclusive, so a bundle for 5 to 10 fits levels 5 and 10. Overlapping
   * ranges can give several bundles.
   */
  getTimeLimitedBundleInfoWithoutMoneyStandard = (type: number, level: number): TimeLimitedBundleConfigVO[] =>
    this.timeLimitedBundleConfig.filter((bundle) => bundle.type === type && bundle.minLevel <= level && level <= bundle.maxLevel)
  getTimeLimitedBundleInfoById = (id: number) => this.timeLimitedBundleConfig.get(id)
  getFiveRechargeActInfoById = (id: number) => this.fiveRechargeActivityConfig.get(id)
  getAllFiveRechargeActivity = () => this.fiveRechargeActivityConfig
  getFiveRechargeAwardInfoById = (id: number) => this.fiveRechargeActivityAwardConfig.get(id)
  getDailyRechargeBundleInfoByLevel = (level: number) => this.dailyRechargeBundleConfig.get(level)
  getBroadcastInfoById = (id: number) => this.broadcastContextConfig.get(id)
  getPiggyBankConfigById = (id: number) => this.piggyBankConfig.get(id)
  getMidAutumnFestivalInfo = () => this.midAutumnFestivalConfig
  getLuckCatInfoById = (id: number) => this.luckCatConfig.get(id)
  /**
   * Gives 0 when the table is empty.
   */
  getLuckCatInfoMaxId = () => Math.max(0, ...this.luckCatConfig.keys())
  /** The last row serves all higher levels. */
  getBabyDinosaurFreeConfigByLevel = (level: number) => atLevel(this.babyDinosaurFreeConfig, level) ?? this.babyDinosaurFreeConfig.at(-1)

  getFightDinosaurInfoById = (id: number) => this.dinosaurInColosseumConfig.get(id)
  getFightDinosaurLevelUpInfoByLevel = (level: number) => this.dinosaurInColosseumLevelUpConfig.get(level)
  getDinosaurSkillById = (id: number) => this.skillConfig.get(id)
  getBuffById = (id: number) => this.dinosaurInColosseumBuffConfig.get(id)
  getDinosaurStaticInfoById = (id: number) => this.dinosaurStaticPicConfig.get(id)

  /**
   * Replaces list and version without comparing. Both come from the same file, so they must be set
   * together; a missing file leaves no news and version "0".
   */
  readAnnouncements(file?: AnnouncementFile): void {
    this.announcementConfig = newsIn(file)
    this.announcementVersion = versionOf(file)
  }

  /** Takes over a file of another version, and tells whether it was one. */
  readNewAnnouncements(file?: AnnouncementFile): boolean {
    // Must be worked out before reading, which overwrites the held version. The test is for
    // difference, not order: "9" after "12" is taken over too.
    const isNew = versionOf(file) !== this.announcementVersion
    if (isNew) this.readAnnouncements(file)
    return isNew
  }

  /** News of today (type 1) or standing ones (type 2). */
  getAnnouncementInfoByType(type: number): AnnouncementVO[] {
    if (type !== 1 && type !== 2) return []
    // Dates count for type 1 only; type 2 passes before `isToday` is asked.
    return this.announcementConfig.filter((entry) => entry.type === type && (type === 2 || isToday(entry.startDate, entry.endDate)))
  }
}

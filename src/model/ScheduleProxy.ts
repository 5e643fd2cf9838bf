import { Facade, GameProxy } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import { Activities } from './clock/Activities'
import { BabyOffer } from './clock/BabyOffer'
import { CoinBonus } from './clock/CoinBonus'
import { CollectPrompt } from './clock/CollectPrompt'
import { BuildingCountdowns, LandCountdowns } from './clock/Countdowns'
import { Dates } from './clock/Dates'
import { type Duty, tickTime } from './clock/Duty'
import { FeedingGames } from './clock/FeedingGames'
import { Gifts } from './clock/Gifts'
import { Hatchings } from './clock/Hatchings'
import { Healing } from './clock/Healing'
import { Incomes } from './clock/Incomes'
import { Monster } from './clock/Monster'
import { MonthCard } from './clock/MonthCard'
import { NewDay } from './clock/NewDay'
import { News } from './clock/News'
import { Patrols } from './clock/Patrols'
import { RandomDiamond } from './clock/RandomDiamond'
import { Strays } from './clock/Strays'
import { Trips } from './clock/Trips'
import type { PlayerProxy } from './PlayerProxy'
import type { Schedule } from './schedule'
import { type BuildingState, LostCentreTaskStatus } from './vo'

export type { HatchingSlotInScheduleVO } from './clock/Hatchings'
export type { CollectedCoinAndExpVO } from './clock/Incomes'
export type { DinosaurPoliceCheckVO } from './clock/Patrols'

const framesOfTick = 60

/** The park's commands exist as long as the home scene does. */
const isParkOpen = () => Facade.instance.hasCommand(NoteName.COLLECT_COIN)

/**
 * What comes by itself waits until the home scene is there. Before that, and in the tribe's village, nobody would hear of it, and on the way
 * home the items are still a friend's.
 */
const inOpenPark = (duty: Duty): Pick<Duty, 'tick' | 'reset'> => ({
  tick: () => isParkOpen() && duty.tick(),
  reset: () => duty.reset?.(),
})

/**
 * The park's clock: it estimates the server's time and runs the park between two requests, a tick every second.
 * Each of its duties is a class in `clock/`. Views read their results when they like; only events are sent.
 */
export class ScheduleProxy extends GameProxy implements Schedule {
  static get instance(): ScheduleProxy {
    return Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)
  }

  /** The app is hidden, and the device's times of its last hiding and showing. */
  enterBackground = false
  stampOnHide = 0
  stampOnShow = 0

  private serverTime = 0
  /** The clock skew: what the server's clock is ahead of the device's. */
  private lead = 0
  /** The device's time up to which the countdowns have run. */
  private counted = 0

  private readonly buildings = new BuildingCountdowns(this)
  private readonly land = new LandCountdowns(this)
  private readonly hatchings = new Hatchings(this)
  private readonly incomes = new Incomes(this)
  private readonly feedingGames = new FeedingGames(this)
  private readonly gifts = new Gifts(this)
  private readonly trips = new Trips(this)
  private readonly monthCard = new MonthCard(this)
  private readonly collectPrompt = new CollectPrompt(this)
  private readonly news = new News(this)
  private readonly patrols = new Patrols(this)

  /** A tick in its order: first what happens only in the player's own park, then what happens in a friend's too. */
  private readonly ownDuties: readonly Pick<Duty, 'tick' | 'reset'>[] = [
    inOpenPark(new BabyOffer(this)),
    inOpenPark(this.feedingGames),
    inOpenPark(new Strays(this)),
    this.hatchings,
    { tick: () => this.calculateCurKeeper() },
    new Dates(this),
    inOpenPark(this.gifts),
    inOpenPark(new Monster(this)),
    new RandomDiamond(this),
    this.trips,
    new Healing(this),
    new NewDay(this),
    this.incomes,
    this.monthCard,
    new Activities(this),
    this.collectPrompt,
    inOpenPark(new CoinBonus(this)),
  ]
  private readonly commonDuties: readonly Duty[] = [this.news, this.patrols, this.buildings, this.land]

  private get player(): PlayerProxy {
    return this.facade.retrieveProxy(ProxyName.PLAYER_PROXY)
  }

  private get isAtHome(): boolean {
    return this.player.store.visitId === undefined
  }

  /** Stops, and forgets the park. */
  reset(): void {
    clock.clearAll(this)
    this.serverTime = 0
    for (const duty of [...this.ownDuties, ...this.commonDuties]) duty.reset?.()
  }

  /** Starts with a first tick, before the park's items are in the model: they count from its time. */
  startLoop(serverTime: number): void {
    this.player.store.lastWatchAdTime = serverTime
    this.lead = serverTime - clock.now
    // A park that comes while the app is hidden knows of the time until now.
    if (this.enterBackground) this.stampOnHide = clock.now
    this.counted = clock.now - tickTime
    this.update()
    clock.frameLoop(framesOfTick, this, this.update)
  }

  override onRemove(): void {
    this.reset()
  }

  private update(): void {
    this.calculateServerTime()
    this.makeUpForLostFrames()
    if (this.isAtHome) for (const duty of this.ownDuties) duty.tick()
    for (const duty of this.commonDuties) duty.tick()
  }

  /** As of the last tick. */
  getServerTime = () => this.serverTime
  calculateServerTime(): void {
    this.serverTime = clock.now + this.lead
  }

  /** A new end counts from now, or from the hiding of the app: all time since then is taken off when it is back. */
  private catchUpWithCountdowns(): void {
    this.serverTime = (this.enterBackground ? this.stampOnHide : clock.now) + this.lead
  }

  /** Countdowns stand still while the app is hidden: this takes that time off them. */
  refreshImmediately(): void {
    this.skip(Math.max(0, this.stampOnShow - this.stampOnHide))
  }

  /** A slow screen loses frames, and a device that falls asleep tells nobody. */
  private makeUpForLostFrames(): void {
    this.counted += tickTime
    const lost = clock.now - this.counted
    if (Math.abs(lost) < tickTime) return
    if (lost > 0) this.skip(lost)
    this.counted = clock.now
  }

  private skip(span: number): void {
    this.counted += span
    if (this.isAtHome) this.hatchings.skip(span)
    this.buildings.skip(span)
    this.land.skip(span)
  }

  // Works on items, by instance. What is left is in ms, and -1 where nothing runs.

  addNewBuildingLeftTime = (realId: number) => this.buildings.start(realId)
  getOneBuildingLeftTime = this.buildings.left
  getAllBuildingLeftTime = () => this.buildings.all
  deleteOneBuildingLeftTime = (realId: number) => void this.buildings.all.delete(realId)
  /** A visitor has sped it up. */
  reduceBuildingCostTime = (realId: number) => this.buildings.speedUp(realId)
  /** The server has named a new end. */
  reduceBuildingTime(realId: number, end: number): void {
    this.catchUpWithCountdowns()
    this.buildings.moveEnd(realId, end)
  }

  // Land that is being opened, by slot. What is left is in ms, and -1 where nothing runs.

  addNewExpandLandLeftTime = (slotId: number) => this.land.start(slotId)
  getExpandLandLeftTime = this.land.left
  getAllExpandLandLeftTime = () => this.land.all
  deleteOneExpandLandLeftTime = (slotId: number) => void this.land.all.delete(slotId)
  reduceExpandLandCostTime = (slotId: number) => this.land.speedUp(slotId)
  reduceExpandLandTime(slotId: number, end: number): void {
    this.catchUpWithCountdowns()
    this.land.moveEnd(slotId, end)
  }
  /** Both answer for a slot that hasn't been begun what it would get. */
  getExpandLandOrder = (slotId: number) => this.player.getExpandLandInfoById(slotId)?.order ?? this.player.getExpandLandMaxOrder() + 1
  getExpandLandCfg = (slotId: number) => this.player.getExpandLandInfoById(slotId)?.cfgId ?? this.player.getExpandLandMaxCfg() + 1

  // The hatching centre, by slot

  addNewHatchBuilding = (index: number) => this.hatchings.start(index)
  getHatchingInfo = () => this.hatchings.all
  getOneHatchingInfo = (index: number) => this.hatchings.all.get(index)
  reduceHatchTimeById = (dinoId: number, end: number) => this.hatchings.moveEnd(dinoId, end)
  /** The visitor may speed up the friend's. */
  getHaveHatchingBaby = () => this.player.store.nurseryCanAcce

  // Keepers

  /** Above 0 while there is an extra keeper. */
  getAddedKeeperLeftTime = () => this.player.addKeeperEndTime - this.serverTime
  calculateCurKeeper(): void {
    const { store } = this.player
    // The extra keeper can leave in the middle of a work.
    store.curKeepers = Math.max(0, store.ownKeepers - store.usedKeepers + (this.getAddedKeeperLeftTime() > 0 ? 1 : 0))
  }

  // Income, by instance

  isIncomePaused = () => this.incomes.isPaused
  addNewCoinsObj = (realId: number) => this.incomes.start(realId)
  deleteOneCoinsObj = (realId: number) => void this.incomes.all.delete(realId)
  getOneCoinsObj = (realId: number) => (this.isAtHome ? this.incomes.all.get(realId) : undefined)
  getAllCoinsObj = () => this.incomes.all
  calculateCoinAndExpCollected = (model: number, now: number, last: number, state: BuildingState) =>
    this.incomes.earned(model, now - last, state)
  /** Everything has been collected at once. */
  updateAllBuildingInfo = (at?: number) => this.incomes.restartAll(at)

  // Games of feeding, and gifts, by the dinosaur's model

  setNewNextTime = () => this.feedingGames.drawDue()
  deleteOneCanFeedDinoInfo = (model: number) => this.player.deleteOneFeedDinosaurInfo(model)
  deleteOneIdOfDinoGift = (model: number) => this.player.deleteOneDinsaurGiftInfo(model)

  // Training trips and patrols, by slot

  /** Whoever starts or ends a trip clears its slot's flag. */
  updateExploreFlag = (slot: number, ended: boolean) => this.trips.setEnded(slot, ended)
  addDinosaurPolice = (slotId: number) => this.patrols.watch(slotId)
  getAllDinosaurPoliceInfo = () => this.patrols.all
  /** Set when the park stands on the screen: only then patrols are ended. */
  get startCheckPoliceLoop(): boolean {
    return this.patrols.areShown
  }
  set startCheckPoliceLoop(shown: boolean) {
    this.patrols.areShown = shown
  }

  // The calendar

  getMonthCardAvailable = () => this.monthCard.lasts
  /** Today's diamonds of the card haven't been collected. */
  detectionMonthCard = () => this.monthCard.hasDiamonds
  /** The map, which lies above the clock, lends it the number of its tips with coins. */
  countCollectTipsWith(count: () => number): void {
    this.collectPrompt.countTips = count
  }
  announcementAvailable = () => this.news.areThere
  /** Not between one lost thing and the next. */
  lostCentreFloatIconVisible(): boolean {
    const { status, nextTaskStartTime = 0 } = this.player.getFinderInfo()
    return status !== LostCentreTaskStatus.Achieve || this.serverTime >= nextTaskStartTime
  }
}

declare module '../core/facade' {
  interface Proxies {
    SCHEDULE_PROXY: ScheduleProxy
  }
}

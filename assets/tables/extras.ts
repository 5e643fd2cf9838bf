import { seeded } from '../../server/chance'
import {
  awardFor,
  BuildingState,
  Const,
  ConstForGame,
  FoodPayment,
  FoodType,
  fighterValue,
  firstPiggyBank,
  DailyTaskTarget as Goal,
  Model,
  nextSignInId,
  placesOfHonour,
  RankAwardType,
  SignInAward,
  signInAmount,
} from '../../src/model/rules'
import { dinosaurs, type Entry, goods, type Park } from './park'
import { coinsOfLike } from './tables/arena'
import { sections } from './tables/index'
import { bonusOf, chestDiamonds, coinsOfVideo, fillBank, fullCoinVideos, lootOf, videoDiamonds } from './tables/rewards'

const rows = <Row = Entry>(section: string) => sections[section] as Row[]
const calendar = rows<Record<'id' | 'group' | 'rewardtype' | 'value', number>>('dailySign')
const banks = rows<Record<'minLevel' | 'maxGold' | 'maxDiamond', number>>('piggyBank')
const fighters = new Map(rows('fightDinosaur').map((row) => [row.id, row]))
const rankAwards = rows<Record<'rankType' | 'startRank' | 'endRank' | 'gold' | 'diamond', number>>('arenaRankGift')

/** The levels at which the game first shows its button for friends, and the coin bonus. */
const from = { friends: 3, bonus: 6 }
/** His place in the arena, among two dozen neighbours. */
const rank = 12
const friendsADay = 2

const newDay = () => ({ goals: new Map<Goal, number>(), diamondVideos: 0, coinVideos: 0, friends: 0, fights: 0 })

/** What pays besides the park. It takes time on top of a visit, so none is counted for it. */
export class Extras {
  readonly unlocked = new Set<number>()
  /** How often each half of the piggy bank was full. */
  readonly banksFilled = { coins: 0, diamonds: 0 }
  private today = newDay()
  private signedIn = 0
  private bank = { coins: 0, diamonds: 0 }
  private room = banks[0]
  private isBonusDue = false
  private lastGift = 0
  private luck = seeded('player')

  constructor(
    private park: Park,
    private watchesVideos: boolean,
  ) {}

  private get level() {
    return this.park.progress.level
  }

  /** The sign-in, an empty piggy bank, and the awards for the place in the arena. */
  beginDay(today: number) {
    const { park } = this
    this.today = newDay()
    this.bank = { coins: 0, diamonds: 0 }
    this.room = banks.findLast(({ minLevel }) => minLevel <= this.level)!

    this.signedIn = nextSignInId(this.signedIn, calendar)
    const { rewardtype, value } = calendar.find(({ id }) => id === this.signedIn)!
    if (rewardtype === SignInAward.unlock) this.unlocked.add(value)
    else park.gain('sign-in', { [rewardtype === SignInAward.coins ? 'coins' : 'diamonds']: signInAmount(value, this.watchesVideos) })

    if (!park.has(Model.arena)) return
    for (const type of today % 7 ? [RankAwardType.rank] : [RankAwardType.rank, RankAwardType.season]) {
      const { gold, diamond } = awardFor(rankAwards, type, rank)!
      park.gain('arena', { coins: gold, diamonds: diamond })
    }
  }

  /** Coins that heal his best team after five lost fights. His fighters gain a level every third day. */
  healing(today: number) {
    const healths = this.park.items
      .filter(({ state }) => state === BuildingState.hatchDone)
      .map(({ model }) => fighterValue(fighters.get(model)?.hpGrow ?? 0, 1 + Math.floor(today / 3)))
    const team = healths.sort((a, b) => b - a).slice(0, 4)
    const portions = (Const.MaxFightTime * team.reduce((sum, health) => sum + health, 0)) / Const.AddFoodHP
    const offers = rows('dinosaurKitchen').filter(({ type, foodType }) => type === FoodPayment.coins && foodType === FoodType.fight)
    return Math.min(
      ...offers.map(({ price, value, limited }) =>
        limited < 0 || limited * value >= portions ? Math.ceil(portions / value) * price : Number.POSITIVE_INFINITY,
      ),
    )
  }

  /** Whether all has been done today that the tasks ask for and the park brings by itself. */
  get isCaredFor() {
    const guests = [Goal.feedDinosaur, Goal.saveStrayDinosaur, Goal.lostCentre]
    return rows('task').every(({ target, condition }) => !guests.includes(target) || (this.today.goals.get(target) ?? 0) >= condition)
  }

  /** Counts towards the day's tasks, which pay by themselves. */
  count(target: Goal) {
    if (this.level < ConstForGame.Level_Task_Show) return
    const times = (this.today.goals.get(target) ?? 0) + 1
    this.today.goals.set(target, times)
    for (const { coin, xp, diamond } of rows('task').filter((task) => task.target === target && task.condition === times))
      this.park.gain('tasks', { coins: coin, xp, diamonds: diamond })
  }

  /** One dinosaur's coins of each visit come with a bonus. */
  harvested(model: number, coins: number) {
    this.count(Goal.collectCoin)
    if (this.level >= firstPiggyBank.level) this.saveUp(coins)
    if (!this.isBonusDue || !dinosaurs.has(model)) return
    this.isBonusDue = false
    this.watchForCoins(bonusOf(coins))
  }

  private saveUp(coins: number) {
    const { bank, room, banksFilled } = this
    const before = { ...bank }
    fillBank(bank, room, coins)
    if (before.coins < room.maxGold && bank.coins === room.maxGold) banksFilled.coins += 1
    if (before.diamonds < room.maxDiamond && bank.diamonds === room.maxDiamond) banksFilled.diamonds += 1
  }

  /** After the park has been seen to. */
  endVisit() {
    this.isBonusDue = this.watchesVideos && this.level >= from.bonus
    this.visitFriend()
    this.fight()
    if (this.watchesVideos) this.watchVideos()
  }

  /** The friend's park is like his own. The first visit of a day comes with a share. */
  private visitFriend() {
    const { park, today } = this
    if (this.level < from.friends || today.friends === friendsADay) return
    if (today.friends++ === 0) this.count(Goal.inviteView)
    for (const item of park.items) park.gain('friends', { coins: lootOf(park.waiting({ ...item, collected: -Infinity }).coins) })
    this.count(Goal.socialView)
  }

  /** Fights bring only honour; the first of a day comes with the likes. */
  private fight() {
    const { park, today } = this
    const hasFighter = park.items.some(({ state }) => state === BuildingState.hatchDone)
    if (!park.has(Model.arena) || !hasFighter || today.fights === Const.MaxFightTime) return
    if (today.fights++ === 0) park.gain('arena', { coins: placesOfHonour * coinsOfLike })
    this.count(Goal.dinosaurFight)
  }

  /** A chest, free diamonds, coins while they are worth it, the piggy bank, and a dinosaur's gift, which he sells. */
  private watchVideos() {
    const { park, today, bank, room } = this
    park.gain('chests', { diamonds: chestDiamonds(this.luck()) })
    this.count(Goal.recharge)
    this.count(Goal.watchVideoAd)
    if (today.diamondVideos++ < ConstForGame.MAX_DIAMOND_VIDEOS) park.gain('videos', { diamonds: videoDiamonds })
    if (today.coinVideos < fullCoinVideos) this.watchForCoins()

    for (const [half, full] of [['coins', room.maxGold] as const, ['diamonds', room.maxDiamond] as const]) {
      if (bank[half] < full) continue
      bank[half] = 0
      park.gain('piggy bank', { [half]: full })
    }

    if (!park.has(Model.warehouse) || park.now - this.lastGift < rows('dinosaurExtraOutput')[this.level - 1].maxTime) return
    this.lastGift = park.now
    for (const { type, minReq, maxReq, pcChance } of rows('dinosaurExtraOutputAward'))
      park.gain('gifts', { coins: Math.round((goods.get(type)!.recyclingPrice * (minReq + maxReq) * pcChance) / 200) })
  }

  private watchForCoins(bonus = 0) {
    this.park.gain('videos', { coins: Math.max(bonus, coinsOfVideo(this.level, this.today.coinVideos++)) })
  }
}

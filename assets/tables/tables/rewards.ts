import { purse } from './rows'

/** What the server pays without a row in the game's tables. The simulated player is paid by the same rules. */

/** Diamonds for a video that gives them. */
export const videoDiamonds = 10

/** Diamonds in a chest: 5 to 50, and mostly few. `luck` is a chance below 1. */
export const chestDiamonds = (luck: number) => 5 + Math.floor(46 * luck ** 8)

/** Videos for coins have no limit. After the day's first few they bring a tenth, or nobody would need a park. */
export const fullCoinVideos = 3
export const coinsOfVideo = (level: number, watchedToday: number) => Math.max(200, purse(level)) / (watchedToday < fullCoinVideos ? 1 : 10)

/** The game shows a video's worth as a multiple of the harvest before it, so it is at least twice as much. */
export const bonusOf = (harvest: number) => 2 * harvest

/** A quarter of every harvest goes into the piggy bank, on top of what the player gets. Its diamonds fill a little later. */
export function fillBank(bank: { coins: number; diamonds: number }, room: { maxGold: number; maxDiamond: number }, harvest: number) {
  const coins = Math.floor(harvest / 4)
  bank.coins = Math.min(room.maxGold, bank.coins + coins)
  bank.diamonds = Math.min(room.maxDiamond, bank.diamonds + (0.75 * room.maxDiamond * coins) / room.maxGold)
}

/** What a friend takes of the coins that wait on an item. The owner collects no less for it. */
export const lootOf = (waiting: number) => Math.floor(waiting / 5)
/** The chance in percent that one dinosaur on patrol catches him at it. */
export const patrolChance = 15

/** Diamonds for a feeding game that is won, and all daily tasks together, which the ticker announces. */
export const diamondsOf = { meal: 1, allTasks: 50 }

/** What the host's customer service gives, and once more for a video. */
export const serviceGift = { diamonds: 10, coins: 2000, patrolFood: 5 }

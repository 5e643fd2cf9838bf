import { Facade, notify } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { PlayerManager } from '../model/PlayerManager'
import { questions, wholeParks } from '../model/rules'
import { StorageManager } from '../model/StorageManager'
import { UnionManager } from '../model/UnionManager'
import { NetCommand } from './NetCommand'
import type { Reply } from './Reply'

/** The player's totals in a reply, with the model's value and what changes it. Keepers at work can't be more than there are, so they come after them. */
const totals = {
  diamond: ['diamond', 'changeDiamond'],
  gold: ['coin', 'changeCoin'],
  level: ['level', 'changeLevel'],
  exp: ['xp', 'changePlayerXp'],
  keeper: ['ownKeepers', 'changeOwnKeeper'],
  usedkeeper: ['usedKeepers', 'changeUsedKeeper'],
  foodNum: ['dinosaurFoodNumber', 'changeDinosaurFoodNumber'],
  hpFoodNum: ['fightDinosaurFoodNumber', 'changeFightDinosaurFoodNumber'],
  skillTicketNum: ['skillPoint', 'changeDinoSkillPoint'],
} as const

type Total = keyof typeof totals
/** Totals of which the model keeps no more than the number. */
const others = ['guildDonate', 'donate', 'nextAdCollectNum'] as const

const isGiven = (value: unknown) => value !== undefined && value !== null

/** By field or task, the server's turn that the game's knowledge is of, in ms. Replies can overtake each other. */
const turns = new Map<string, number>()
/** No reply is so late, in ms: the server's clock has been set back. */
const longestWay = 60_000

function isOlder({ turn = Number.POSITIVE_INFINITY }: Reply, field: string): boolean {
  const known = turns.get(field) ?? 0
  return turn < known && turn >= known - longestWay
}

function isNews(reply: Reply, field: string): boolean {
  const isNewer = !isOlder(reply, field)
  if (isNewer && reply.turn) turns.set(field, reply.turn)
  return isNewer
}

/** The newest reply to what the player has done, not only asked. */
const deed = 'deed'
/** Asked before a request is sent: whether its reply is older than what the game has heard meanwhile of something done. */
export function watchDeeds(): (reply: Reply) => boolean {
  const known = turns.get(deed)
  return (reply) => turns.get(deed) !== known && isOlder(reply, deed)
}
/** Questions that were asked before this was done, and are answered after it, are asked anew. */
export function noteDeed(path: string, reply: Reply): void {
  if (!questions.has(path)) isNews(reply, deed)
}

const isNew = (reply: Reply, field: Total | (typeof others)[number]) => isGiven(reply[field]) && isNews(reply, field)

function hearOfTasks(reply: Reply): void {
  const { changeTaskInfo: daily = [], arenaChangeTaskInfo: arena = [] } = reply
  if (!daily.length && !arena.length) return
  const [changeTaskInfo, arenaChangeTaskInfo] = [daily, arena].map((tasks) => tasks.filter(({ taskid }) => isNews(reply, `task ${taskid}`)))
  Facade.instance.retrieveProxy(ProxyName.TASK_PROXY).hear({ changeTaskInfo, arenaChangeTaskInfo })
}

/** Takes over what any reply may tell of the player. He may have left behind what he had asked for. */
export function applyCommonFields(path: string, reply: Reply, isLeft = false): void {
  hearOfTasks(reply)
  noteDeed(path, reply)
  // The own park comes with all totals, a friend's with none of the player's.
  if (path === NetCommand.GetUserInfo && !isLeft)
    for (const field of [...Object.keys(totals), ...others]) turns.set(field, Number(reply.turn ?? 0))
  if (wholeParks.has(path)) return
  const diamonds = applyTotal(reply, 'diamond')
  const coins = applyTotal(reply, 'gold')
  if ((isGiven(reply.diamond) || isGiven(reply.gold)) && path !== NetCommand.DinosaurStartFight) offerBundle(diamonds, coins)
  // On a visit the level on screen is the friend's.
  if (PlayerManager.instance.visitId === undefined) applyTotal(reply, 'level')
  else if (isGiven(reply.level)) PlayerManager.instance.levelAtHome = Number(reply.level)
  for (const field of ['exp', 'keeper', 'usedkeeper', 'foodNum', 'hpFoodNum', 'skillTicketNum'] as const) applyTotal(reply, field)

  if (isNew(reply, 'guildDonate')) UnionManager.instance.guildDonate = Number(reply.guildDonate)
  if (isNew(reply, 'donate')) {
    UnionManager.instance.donate = Number(reply.donate)
    StorageManager.instance.setItem('donate', reply.donate)
    notify(NoteName.UPDATE_PLAYER_INFO_DONATE, UnionManager.instance.donate)
  }
  if (isNew(reply, 'nextAdCollectNum')) PlayerManager.instance.nextAdCollectNum = Number(reply.nextAdCollectNum)
}

/** The model takes differences: its bounds and its notifications are the same for all changes. */
function applyTotal(reply: Reply, field: Total): number {
  if (!isNew(reply, field)) return 0
  const player = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)
  const [held, change] = totals[field]
  const difference = Number(reply[field]) - player[held]
  player[change](difference)
  return difference
}

/** Whoever has spent coins or diamonds may be offered more of them. */
function offerBundle(diamonds: number, coins: number): void {
  const { diamond, coin, level } = PlayerManager.instance
  const isOneSpent = diamonds < 0 !== coins < 0
  const isForDiamonds = isOneSpent ? diamonds < 0 : Math.random() >= 0.5
  const offers = Facade.instance.retrieveProxy(ProxyName.ACTIVITY_PROXY)
  if (isForDiamonds) offers.openTimeLimitedBundleView(2, diamond, level)
  else offers.openTimeLimitedBundleView(1, coin, level)
}

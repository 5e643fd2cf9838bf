import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { SoundManager, SoundName } from '../../core/SoundManager'
import type { Point } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { serverTime } from '../../model/schedule'
import { PiggyBankStatusType } from '../../model/vo'
import { FlyCoinManager, FlyTarget } from '../coins/FlyCoinManager'

/** What flies and rises from a point of the screen when something has been won there. */

export interface CollectReply {
  collectNum: number
  collectExp: number
  /** From when on it earns anew. */
  lastCollectTime?: number
}

/** The answer to taking coins in a friend's park. */
export interface StealReply {
  ret: number
  stoleSucc?: boolean
  changeGold: number
  /** What the visitor's month card adds, and what the owner's takes off. */
  monthAdd?: number
  oppMonthReduce?: number
  isBothMonthCardUser?: boolean
}

/** In one flight, whatever the amount. */
export const mostIcons = 10
/** Numbers begin to rise this far above the ground. */
const lift = 100

const flights = FlyCoinManager.instance

export const hasCollected = ({ collectNum, collectExp }: Pick<CollectReply, 'collectNum' | 'collectExp'>) =>
  collectNum > 0 || collectExp > 0

export function flyIcons({ x, y }: Point, coins: number, exp: number): void {
  flights.flyStar(Math.min(exp, mostIcons), x, y, ...FlyTarget.exp)
  flights.flyCoin(Math.min(coins, mostIcons), x, y, ...FlyTarget.coin)
}

export function flyAward(from: Point, { coins = 0, diamonds = 0, exp = 0 }): void {
  flyIcons(from, coins, exp)
  SoundManager.instance.playSound(SoundName.COINS)
  flights.flyCollectText(coins, diamonds, exp, 0, false, from.x, from.y - lift)
}

/** Only in the own park, and while the piggy bank is open. */
export function flyToPiggyBank({ x, y }: Point, coins: number): void {
  const { visitId, piggyBankInfo: bank } = PlayerManager.instance
  if (visitId !== undefined || bank.status < PiggyBankStatusType.notFull || bank.endTimeStamp <= serverTime()) return
  const arrived = (isLast: boolean) => notify(NoteName.ACTIVITY_PIGGY_BANK_PLAY_SCALE, isLast)
  flights.flyCoin(Math.min(coins, mostIcons), x, y, ...FlyTarget.piggyBank, arrived)
}

/** A friend's park has no counters to fly to, so only the numbers rise. A refusal shows nothing. */
export function showStolen({ x, y }: Point, reply: StealReply): void {
  const { changeGold, monthAdd = 0, oppMonthReduce = 0, isBothMonthCardUser = false } = reply
  if (reply.stoleSucc) flights.flyCollectText(changeGold, 0, 0, monthAdd - oppMonthReduce, isBothMonthCardUser, x, y - lift)
  else if (reply.ret === 0) flights.flyCollectAndText(changeGold, x, y - lift)
}

import { ViewType } from '../../core/ViewType'
import { BuildingType, FriendLogType } from '../../model/rules'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import type { Game } from '../game'
import type { Stop } from './Stop'

/** As a player who has authorised the game already. */
export function openSocialWindow(game: Game): Promise<void> {
  OwnerInfoManager.instance.authorization = true
  return game.tap('socialBtn')
}

/** With friends, and a line of every kind in the log. */
async function openFilled(game: Game): Promise<void> {
  const logtypes = Object.values(FriendLogType).filter((type) => typeof type === 'number')
  const about = { friendnickname: '名字有十二个字那么长的人', buldingid: 40001, buildingtype: BuildingType.dinosaur, value: 12_345 }
  const log = logtypes.map((logtype) => ({ ...about, logtype }))
  await game.change({ friends: { ids: [1001, 1002], log } })
  await openSocialWindow(game)
}

export const friendsTour: readonly Stop[] = [
  { kind: ViewType.socialWin, reach: openFilled, pages: ['viewTab_2', 'viewTab_3', 'viewTab_4', 'viewTab_5'] },
]

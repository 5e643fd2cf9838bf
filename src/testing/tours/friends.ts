import { ViewType } from '../../core/ViewType'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import type { Game } from '../game'
import type { Stop } from './Stop'

/** As a player who has authorised the game already. */
export function openSocialWindow(game: Game): Promise<void> {
  OwnerInfoManager.instance.authorization = true
  return game.tap('socialBtn')
}

export const friendsTour: readonly Stop[] = [
  { kind: ViewType.socialWin, reach: openSocialWindow, pages: ['viewTab_1', 'viewTab_3', 'viewTab_4', 'viewTab_5'] },
]

/*
 * Leads to the windows of the park itself: shops, settings, details of buildings, the level-up and
 * the alerts. Many ways are plain taps, and the rest send a notification or set a state first,
 * because no simple tap would bring the window up.
 */
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { type Shop, ways } from '../shops'
import type { Stop } from './Stop'
import { fromBuilding, openUnlisted, tapping } from './steps'

/** Nothing waits above these in the started park, so a tap selects them. */
const [stall, house, dinosaur] = [20020, 20002, 40004]

/**
 * Each key of ways is also the name of a ViewType, so an entry added there becomes a stop here.
 */
export const shopsTour = Object.entries(ways).map(([shop, way]): Stop => ({ kind: ViewType[shop as Shop], reach: tapping(...way) }))

export const parkTour: readonly Stop[] = [
  ...shopsTour,
  { kind: ViewType.settingWin, reach: tapping('setting') },
  { kind: ViewType.playerInfoWin, reach: tapping('headBtn') },
  { kind: ViewType.buildingInfo_1, reach: (game) => fromBuilding(game, stall, 'buildingInfoBtn') },
  { kind: ViewType.buildingInfo_2, reach: (game) => fromBuilding(game, house, 'buildingInfoBtn') },
  { kind: ViewType.dinosaurInfo, reach: (game) => fromBuilding(game, dinosaur, 'dinoInfoBtn'), pages: ['tab_period', 'tab_food'] },
  {
    kind: ViewType.playerLevelUpWin,
    reach(game) {
      game.send(NoteName.OPEN_LEVEL_UP_WINDOW, 10)
      return game.play(1500)
    },
  },
  {
    kind: ViewType.playerAuthorization,
    reach(game) {
      // With this flag true, the same button leads to the social window instead.
      OwnerInfoManager.instance.authorization = false
      return game.tap('socialBtn')
    },
  },
  {
    kind: ViewType.alertWin,
    hasOwnPark: true,
    async reach(game) {
      // Without diamonds, the tap on the shop's button ends at the alert.
      await game.restart('started', { diamonds: 0 })
      await tapping('addCoin', 'ShopBtn_3')(game)
    },
  },
  {
    kind: ViewType.alertMaintenance,
    reach: (game) => openUnlisted(game, ViewType.alertMaintenance, text('login_fial_content')),
    // Its button ends the game.
    async leave(game) {
      // Clears the windows without touching the button. The reload then counts for Walker, which
      // restarts the park before a stop that needs the common one.
      windows.clearViews()
      await game.reload()
    },
  },
]

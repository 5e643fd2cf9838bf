import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { OpenBuildingInfoWinCmd, OpenDinosaurBuildingInfoWinCmd, OpenPlayerInfoWinCmd, OpenPlayerLevelUpWinCmd } from './openWindows'
import { GetPlayerInfoWindDataCmd, GetPlayerLevelUpInfoCmd } from './playerData'

export const infoCommands = [
  [NoteName.OPEN_BUILDING_INFO_WINDOW, OpenBuildingInfoWinCmd],
  [NoteName.OPEN_DINOSAUR_INFO_WINDOW, OpenDinosaurBuildingInfoWinCmd],
  [NoteName.OPEN_PLAYER_INFO_WINDOW, OpenPlayerInfoWinCmd],
  [NoteName.OPEN_LEVEL_UP_WINDOW, OpenPlayerLevelUpWinCmd],
  [NoteName.GET_PLAYER_LEVEL_UP_DATA, GetPlayerLevelUpInfoCmd],
  [NoteName.GET_PLAYER_INFO_WINDOW_DATA, GetPlayerInfoWindDataCmd],
] satisfies CommandRow[]

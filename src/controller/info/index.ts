/*
 * Ties the info and level-up notifications to their commands and declares the bodies of the
 * answers. Some commands open a window and others gather the data for one, so a window and its
 * data are separate requests.
 */
import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { BuildingVO, LevelUpData, PlayerInfoData } from '../../model/vo'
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

declare module '../../core/facade' {
  // Merges into the facade's `Notes`; the first two bodies must match what the data commands send.
  interface Notes {
    [NoteName.GET_PLAYER_LEVEL_UP_DATA_OK]: LevelUpData
    [NoteName.GET_PLAYER_INFO_WINDOW_DATA_OK]: PlayerInfoData
    [NoteName.GET_BUILDING_DATA_OK]: BuildingVO
  }
}

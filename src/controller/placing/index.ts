import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { BuyingBuildingCmd } from './BuyingBuildingCmd'
import {
  CancelEditingBuildingCmd,
  CancelRebuildBuildingCmd,
  ClearEditingBuildingInfoCacheCmd,
  GetEditingBuildngInfoCmd,
  PutBuyingBuildingToEditCacheCmd,
  PutRebuildBuildingToEditCacheCmd,
} from './cache'
import { SellBuildingCmd, SellBuildingOkCmd, WareHousePutInCmd, WareHousePutInOkCmd } from './clearing'
import { SaveEditingBuildingCmd, SaveEditingBuildingOkCmd } from './moving'
import { PlayDinosaurSoundCmd } from './PlayDinosaurSoundCmd'
import { GetAllBuildingsDataCmd, GetBuildingsDataCmd } from './records'
import { GetStorageButtonAvailableCmd, OpenWareHouseWindowCmd, SaveRebuildBuildingCmd, WareHouseTakeOutOkCmd } from './warehouse'

/** Buying, moving, selling, storing and taking out, while a park is open. */
export const placingCommands = [
  [NoteName.PUT_BUYING_BUILDING_TO_CACHE, PutBuyingBuildingToEditCacheCmd],
  [NoteName.PUT_REBUILD_BUILDING_TO_CACHE, PutRebuildBuildingToEditCacheCmd],
  [NoteName.GET_EDITING_BUILDING_INFO, GetEditingBuildngInfoCmd],
  [NoteName.CLEAR_EDITING_BUILDING_INFO, ClearEditingBuildingInfoCacheCmd],
  [NoteName.CANCEL_EDITING_BUILDING, CancelEditingBuildingCmd],
  [NoteName.CANCEL_REBUILD_BUILDING, CancelRebuildBuildingCmd],
  [NoteName.SAVE_BUY_BUILDING, BuyingBuildingCmd],
  [NoteName.SAVE_EDITING_BUILDING, SaveEditingBuildingCmd],
  [NoteName.EDIT_BUILDING_OK, SaveEditingBuildingOkCmd],
  [NoteName.SELL_BUILDING, SellBuildingCmd],
  [NoteName.SELL_BUILDING_OK, SellBuildingOkCmd],
  [NoteName.WAREHOUSE_PUT_IN, WareHousePutInCmd],
  [NoteName.WAREHOUSE_PUT_IN_OK, WareHousePutInOkCmd],
  [NoteName.SAVE_REBUILD_BUILDING, SaveRebuildBuildingCmd],
  [NoteName.WAREHOUSE_TAKE_OUT_OK, WareHouseTakeOutOkCmd],
  [NoteName.GET_STORAGE_BUTTON_ENABLED, GetStorageButtonAvailableCmd],
  [NoteName.OPEN_WAREHOUSE_WINDOW, OpenWareHouseWindowCmd],
  [NoteName.GET_BUIDING_DATA, GetBuildingsDataCmd],
  [NoteName.GET_ALL_BUIDING_DATA, GetAllBuildingsDataCmd],
  [NoteName.PLAY_DINOSAUR_SOUND, PlayDinosaurSoundCmd],
] satisfies CommandRow[]

/*
 * Ties each placing notification to the command that handles it, and declares what the bodies of
 * related notifications look like. The rows are plain data; registering them is left to whoever
 * takes the list. Several names lead to the same class through aliases: both ways of putting an
 * item into the cache share one, and so do cancelling a purchase and cancelling a rebuild. A
 * change to such a class therefore affects every name bound to it.
 */
import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { NextStored } from '../../map/control/Placing'
import type { EditingBuildingVO } from '../../model/EditBuildingProxy'
import type { PlacingRequest } from '../../model/NewBuildingFrom'
import type { BuildingVO, QuitEditingModeScene } from '../../model/vo'
import type { MovedItem } from '../../net/operations'
import { BuyingBuildingCmd } from './BuyingBuildingCmd'
import {
  CancelBuyBuildingCmd,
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
  [NoteName.CANCEL_BUY_BUILDING, CancelBuyBuildingCmd],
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

/**
 * Merges these entries into the Notes interface of the facade module. They exist for the type
 * checker alone and add nothing at run time, so a body that changes in a sender has to be changed
 * here too.
 */
declare module '../../core/facade' {
  interface Notes {
    /**
     * OpenWareHouseWindowCmd, for example, sends the warehouse model together with the SHOP
     * source.
     */
    [NoteName.PLACE_BUILDING_ON_MAP]: PlacingRequest
    [NoteName.PLACE_BUILDING_ON_MAP_OK]: PlacingRequest
    [NoteName.BUY_BUILDING_OK]: readonly [realId: number, stamp: number]
    [NoteName.SET_EDITTING_STATUS_AFTER_BUY_BUILDING_OK]: number
    /**
     * The instance id of the item taken out. WareHouseTakeOutOkCmd sends it last, when the record
     * is updated and the edit cache is empty.
     */
    [NoteName.SET_EDITING_STATUS_AFTER_TAKE_OUT_BUILDING]: number
    [NoteName.WAREHOUSE_TAKE_OUT_OK_TV]: NextStored

    [NoteName.START_EDITING_BUILDING]: BuildingVO
    /**
     * Answered from the edit cache, not from the player's records; null means that the item has no
     * entry there.
     */
    [NoteName.GET_EDITING_BUILDING_INFO_OK]: EditingBuildingVO | null
    /** Whether the editing mode ends with it. */
    [NoteName.SAVE_EDITING_BUILDING]: boolean
    /**
     * ClearingOkCmd sends true, after posting the remaining moves, when no twin was found to go on
     * with.
     */
    [NoteName.SAVE_EDITING_BUILDING_AFTER_SELL_STORAGE]: boolean
    /** The moves that the server has refused; none when it hasn't answered. */
    [NoteName.EDIT_BUILDING_FAIL]: readonly MovedItem[] | undefined
    /**
     * The flag is false when the edit goes on with a twin: storing one of two equal items gives
     * false with the storage scene, storing the last one gives true with the same scene.
     */
    [NoteName.EDITING_MODE_IS_QUIT]: readonly [quit: boolean, why: QuitEditingModeScene]

    [NoteName.EDIT_CONFIRM_ENABLED]: boolean
    /**
     * SellBuildingOkCmd sends true once a twin has been selected, so that the next one can be
     * sold.
     */
    [NoteName.WAREHOUSE_SET_SELL_BTN_ENABLED]: boolean
    /**
     * True only if the player's count for the warehouse model is exactly 1.
     */
    [NoteName.GET_STORAGE_BUTTON_ENABLED_OK]: boolean
    /**
     * The readonly type keeps receivers from adding or deleting entries, at compile time only.
     */
    [NoteName.GET_ALL_BUILDING_DATA_OK]: ReadonlyMap<number, BuildingVO>
  }
}

import { collectEverywhere } from '../../../controller/building/collect'
import { Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewEvent } from '../../../core/ViewEvent'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { ButtonCallbackEvent as Button, HomeSceneOperationEvent as Operation } from '../events'
import { ButtonOperationEvent } from '../modes'
import { Duty } from './Duty'

/** Events of the view that only become a notification. Its body is the event's value, unless the row has one. */
const forwarded: Record<string, readonly [note: string, body?: unknown]> = {
  [ViewEvent.ASK_FOR_DATA]: [NoteName.GET_MAIN_SCENE_DATA],
  [ViewEvent.ASK_FOR_DATA_IN_FRIEND_HOME]: [NoteName.GET_FRIEND_MAIN_SCENE_DATA],
  [ButtonOperationEvent.GetCurStatusOk]: [NoteName.GET_MAIN_SCENE_FSM_STATUS_OK],
  [Operation.GetLeftTimeAndCoins]: [NoteName.GET_LEFT_TIME_AND_COINS],
  [Operation.GetFreeDinoAvailable]: [NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE],
  [Operation.GetCustomerServiceReward]: [NoteName.CUSTOMER_SERVICE_GET_AWARD],

  // Panels
  [ShopWindowEvent.OpenCoinShopWin]: [NoteName.OPEN_COIN_SHOP, 1],
  [ShopWindowEvent.OpenDiamondShopWin]: [NoteName.OPEN_DIAMOND_SHOP],
  [Button.OpenPlayerInfoWin]: [NoteName.OPEN_PLAYER_INFO_WINDOW],
  [Button.KeeperInfoOpen]: [NoteName.OPEN_KEEPER_INFO_VIEW],
  [Button.OpenTimeLimiteBundleWin]: [NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW],
  [Button.AnnouncementWin]: [NoteName.OPEN_ANNOUNCEMENT_WINDOW],
  [Button.OpenPiggyBank]: [NoteName.OPEN_PIGGY_BANK_WINDOW],

  // The selected item
  [Button.OpenInfoWin]: [NoteName.OPEN_BUILDING_INFO_WINDOW],
  [Button.OpenDinoInfoWin]: [NoteName.OPEN_DINOSAUR_INFO_WINDOW],
  [Button.OpenDinosaurLevelUpWin]: [NoteName.OPEN_DINOSAUR_LEVEL_UP_WINDOW],
  [Button.FlushLostTaskWin]: [NoteName.FLUSH_LOST_CENTRE_TASK],
  [Button.CollectCoin]: [NoteName.COLLECT_COIN],
  [Button.ExpandOneLand]: [NoteName.EXPAND_LAND],
  [Button.AccBuilding]: [NoteName.ACC_BUILDING],
  [Button.FinishNow]: [NoteName.CLICK_FINISH_NOW_BTN],
  [Button.HatchNow]: [NoteName.CLICK_HATCH_NOW_BTN],
  [Button.DateFinishNow]: [NoteName.CLICK_DATE_FINISH_NOW_BTN],
  [Button.ExploreFinishNow]: [NoteName.CLICK_EXPORE_FINISH_NOW_BTN],
  [Button.UpgradeNest]: [NoteName.CLICK_BUILD_NEST_BTN],
  [Button.UpgradeEgg]: [NoteName.CLICK_LAY_EGG_BTN],
  [Button.UpgradeHatch]: [NoteName.CLICK_HATCH_BTN],

  // Editing
  [Operation.AddNewEditingBuilding]: [NoteName.START_EDITING_BUILDING],
  [Operation.GetStorageButtonAvailable]: [NoteName.GET_STORAGE_BUTTON_ENABLED],
  [Button.BuyBuilding]: [NoteName.SAVE_BUY_BUILDING],
  [Button.CancelBuyBuilding]: [NoteName.CANCEL_BUY_BUILDING],
  [Button.SaveEditing]: [NoteName.SAVE_EDITING_BUILDING, true],
  [Button.CancelEditing]: [NoteName.CANCEL_EDITING_BUILDING],
  [Button.SaveRebuildBuilding]: [NoteName.SAVE_REBUILD_BUILDING],
  [Button.CancelRebuildBuilding]: [NoteName.CANCEL_REBUILD_BUILDING],
  [Button.RotateBuilding]: [NoteName.ROTATE_BUILDING_ON_MAP],
  [Button.SellingBuilding]: [NoteName.SELL_BUILDING],
  [Button.StorageBuilding]: [NoteName.WAREHOUSE_PUT_IN],

  // A friend's park
  [Button.BackToHome]: [NoteName.BACK_HOME],
  [Operation.OpenAchieveTaskWin]: [NoteName.CHECK_TASK_AFTER_DISPOSE_ALL_WINDOW],
  [Operation.OpenDinosaurPoliceWin]: [NoteName.OPEN_DINOSAUR_POLICE_WARNING_WINDOW],
}

/** Passes on what others have to act upon. */
export class Forwarding extends Duty {
  override events() {
    const rows = Object.entries(forwarded).map(([event, [note, body]]) => {
      // A list arrives as separate arguments.
      const forward = (...values: unknown[]) => Facade.instance.sendNotification(note, body ?? (values.length > 1 ? values : values[0]))
      return [event, forward] as const
    })
    return {
      ...Object.fromEntries(rows),
      [Button.OpenLostCentreTaskWin]: (achieve: boolean) => this.send(NoteName.OPEN_LOST_CENTRE_TASK_WINDOW, { achieve }),
      [Button.QuickReciv]: collectEverywhere,
    }
  }
}

/*
 * Turns events of the home screen's views into notifications, so that the views needn't know who
 * acts on them. listen() sets up the whole table and nothing is kept between events. Where the
 * pair of names is enough, relay connects them; hear takes a function where the payload has to be
 * fixed or reshaped, or where a controller is called directly. No entry checks the state of the
 * scene, so whoever answers a notification has to decide whether it may act.
 */
import { collectEverywhere } from '../../../controller/building/collect'
import { NoteName } from '../../../core/NoteName'
import { ViewEvent } from '../../../core/ViewEvent'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { ButtonCallbackEvent as Button, HomeSceneOperationEvent as Operation } from '../events'
import { ButtonOperationEvent } from '../modes'
import { Concern } from './Concern'

/** Passes on what others have to act upon. */
export class Forwarding extends Concern {
  override listen(): void {
    // The same need for data has two events, since one's own park and a friend's are requested by
    // different notifications.
    this.relay(ViewEvent.ASK_FOR_DATA, NoteName.GET_MAIN_SCENE_DATA)
    this.relay(ViewEvent.ASK_FOR_DATA_IN_FRIEND_HOME, NoteName.GET_FRIEND_MAIN_SCENE_DATA)
    this.relay(ButtonOperationEvent.GetCurStatusOk, NoteName.GET_MAIN_SCENE_FSM_STATUS_OK)
    this.relay(Operation.GetLeftTimeAndCoins, NoteName.GET_LEFT_TIME_AND_COINS)
    this.relay(Operation.GetFreeDinoAvailable, NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE)
    this.relay(Operation.GetCustomerServiceReward, NoteName.CUSTOMER_SERVICE_GET_AWARD)

    // Panels
    this.hear(ShopWindowEvent.OpenCoinShopWin, () => this.send(NoteName.OPEN_COIN_SHOP, 1))
    this.relay(ShopWindowEvent.OpenDiamondShopWin, NoteName.OPEN_DIAMOND_SHOP)
    this.relay(Button.OpenPlayerInfoWin, NoteName.OPEN_PLAYER_INFO_WINDOW)
    this.relay(Button.KeeperInfoOpen, NoteName.OPEN_KEEPER_INFO_VIEW)
    // DisplayLoop answers this notification too: a tap on the button thus also drops a bundle
    // window that is still waiting to open.
    this.relay(Button.OpenTimeLimiteBundleWin, NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW)
    this.relay(Button.AnnouncementWin, NoteName.OPEN_ANNOUNCEMENT_WINDOW)
    // The same notification that DisplayLoop sends by itself for a full bank, so both ways lead to
    // one window.
    this.relay(Button.OpenPiggyBank, NoteName.OPEN_PIGGY_BANK_WINDOW)

    // The selected item
    this.relay(Button.OpenInfoWin, NoteName.OPEN_BUILDING_INFO_WINDOW)
    this.relay(Button.OpenDinoInfoWin, NoteName.OPEN_DINOSAUR_INFO_WINDOW)
    this.relay(Button.OpenDinosaurLevelUpWin, NoteName.OPEN_DINOSAUR_LEVEL_UP_WINDOW)
    this.relay(Button.FlushLostTaskWin, NoteName.FLUSH_LOST_CENTRE_TASK)
    this.relay(Button.CollectCoin, NoteName.COLLECT_COIN)
    this.relay(Button.ExpandOneLand, NoteName.EXPAND_LAND)
    this.relay(Button.AccBuilding, NoteName.ACC_BUILDING)
    this.relay(Button.FinishNow, NoteName.CLICK_FINISH_NOW_BTN)
    this.relay(Button.HatchNow, NoteName.CLICK_HATCH_NOW_BTN)
    this.relay(Button.DateFinishNow, NoteName.CLICK_DATE_FINISH_NOW_BTN)
    this.relay(Button.ExploreFinishNow, NoteName.CLICK_EXPORE_FINISH_NOW_BTN)
    this.relay(Button.UpgradeNest, NoteName.CLICK_BUILD_NEST_BTN)
    this.relay(Button.UpgradeEgg, NoteName.CLICK_LAY_EGG_BTN)
    this.relay(Button.UpgradeHatch, NoteName.CLICK_HATCH_BTN)

    // Editing
    this.relay(Operation.AddNewEditingBuilding, NoteName.START_EDITING_BUILDING)
    this.relay(Operation.GetStorageButtonAvailable, NoteName.GET_STORAGE_BUTTON_ENABLED)
    this.relay(Button.BuyBuilding, NoteName.SAVE_BUY_BUILDING)
    this.relay(Button.CancelBuyBuilding, NoteName.CANCEL_BUY_BUILDING)
    // The answering side gets true and nothing from the event, because the arrow takes no
    // argument. A plain relay couldn't supply that value.
    this.hear(Button.SaveEditing, () => this.send(NoteName.SAVE_EDITING_BUILDING, true))
    this.relay(Button.CancelEditing, NoteName.CANCEL_EDITING_BUILDING)
    this.relay(Button.SaveRebuildBuilding, NoteName.SAVE_REBUILD_BUILDING)
    this.relay(Button.CancelRebuildBuilding, NoteName.CANCEL_REBUILD_BUILDING)
    this.relay(Button.RotateBuilding, NoteName.ROTATE_BUILDING_ON_MAP)
    this.relay(Button.SellingBuilding, NoteName.SELL_BUILDING)
    this.relay(Button.StorageBuilding, NoteName.WAREHOUSE_PUT_IN)

    // A friend's park
    this.relay(Button.BackToHome, NoteName.BACK_HOME)
    // Asks for a check of the tasks rather than for a window, unlike the entry below it.
    this.relay(Operation.OpenAchieveTaskWin, NoteName.CHECK_TASK_AFTER_DISPOSE_ALL_WINDOW)
    this.relay(Operation.OpenDinosaurPoliceWin, NoteName.OPEN_DINOSAUR_POLICE_WARNING_WINDOW)
    // The event brings the bare value, but the notification carries an object, so it is wrapped
    // under the name achieve.
    this.hear(Button.OpenLostCentreTaskWin, (achieve) => this.send(NoteName.OPEN_LOST_CENTRE_TASK_WINDOW, { achieve }))
    // Calls the controller's function itself; no notification is sent from here.
    this.hear(Button.QuickReciv, collectEverywhere)
  }
}

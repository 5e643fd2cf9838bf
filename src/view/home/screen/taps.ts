/*
 * Describes the taps of the home screen as data: a table of buttons in which a tap is an action
 * with an optional guard, first steps and flags. Small builders such as `popUp`, `opens`, `plain`
 * and `final` preset those flags and can wrap one another. An action mostly opens a window through
 * `windows` or raises an event on the scene's `owner`. Nothing is attached or run while the table
 * is built, so what is selected and what a button costs are read at the moment of the tap.
 */
import { Global } from '../../../core/Global'
import { ViewType } from '../../../core/ViewType'
import { AlertErrorType, type WindowArguments, windows } from '../../../core/windows'
import type { EventName } from '../../../engine'
import type { UiObject } from '../../../kit'
import { PlayerManager } from '../../../model/PlayerManager'
import { type BuildingVO, InviteSource, MonthCardPage } from '../../../model/vo'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import { Plat } from '../../../platform/Plat'
import { OpenAutorizationFrom } from '../../authorization/OpenAutorizationFrom'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { ButtonCallbackEvent as Event, type Price } from '../events'
import type { HomeSceneScript } from '../HomeSceneScript'
import { ButtonOperationEvent } from '../modes'

/** What a tap on a button of the home screen does. */
export interface Tap {
  act(): void
  /** Unless this holds, the tap does nothing but `otherwise`. */
  when?(): unknown
  /**
   * Takes the place of `act` when `when` gives something falsy, for a tap that must tell the
   * player why nothing happens.
   */
  otherwise?(): void
  /** The panels slide away first. */
  popsUp?: boolean
  /** In place of the usual first steps: the task's arrow goes, drawer and chat fold. */
  tidy?(): void
  /** The button takes no further tap for a moment. */
  rests?: boolean
  /** As `Node.isFinal`. */
  isFinal?: boolean
}

/** A first window has no back button. */
const first = false
const friendList = 2

const popUp = (act: () => void): Tap => ({ act, popsUp: true })
/**
 * `Kind` ties the arguments to the window, so a missing or foreign one does not compile. They are
 * evaluated when the table is built, not at the tap, which suits constants only; a window that
 * depends on the selection needs `forBuilding` or a closure of its own.
 */
const opens = <Kind extends keyof WindowArguments>(kind: Kind, secondLayer?: boolean, ...args: WindowArguments[Kind]) =>
  popUp(() => windows.openWindow(kind, secondLayer, ...args))
/** Leaves the rest of the screen as it is. */
const plain = (act: () => void): Tap => ({ act, tidy() {} })
/**
 * Copies the tap, so marking a shared one leaves its other uses unmarked.
 */
const final = (tap: Tap): Tap => ({ ...tap, isFinal: true })

/**
 * Serves both the share button among the offers and the invitation button of the selected row. One
 * object is enough, since a tap keeps no state.
 */
const invitation = opens(ViewType.activityInviteGiftWin, first, InviteSource.Normal)
export const randomDiamond = opens(ViewType.randomDiamondWin)

/** Tribes want to know the player's name first. The window that asks for it taps again. */
export function tribe(home: HomeSceneScript): Tap {
  // Authorization is looked up at the tap, not when the tap is made. A player without it is sent
  // to the asking window first; once it is granted, the same function leads on to the tribe.
  const enter = () => {
    if (OwnerInfoManager.instance.authorization) {
      // `plain` skips the usual first steps, so this branch sees to the chat panel itself.
      home.recoverChatPanel()
      home.owner.raise(ButtonOperationEvent.RequestUnionInfo)
    } else {
      // Called by hand, as `popsUp` would hold for the other branch too, which opens no window
      // here.
      home.enterPopWindowMode()
      windows.openWindow(ViewType.playerAuthorization, first, OpenAutorizationFrom.Union)
    }
  }
  return plain(enter)
}

/** Every button of the home screen with its tap. */
export function tapsOf(home: HomeSceneScript): [UiObject, Tap][] {
  // These objects are taken once and kept by the closures below, so the scene has to go on using
  // the same ones while the table is in use. Their fields are read later: a building selected
  // after this call is still the one a tap acts on.
  const { ui, selection, editButtons, widgets } = home
  const { m_panel_top: top, m_panel_left: left, m_panel_right: right, m_selectedPanel: row, m_editPanel_right: tools } = ui
  const offers = left.m_actvityBtnPanel.m_buttonPanel.m_list
  const { owner } = home
  // Gives back a function, so nothing is raised while the table is built. The type admits only
  // events without arguments.
  const raise = (event: EventName<[]>) => () => owner.raise(event)
  const model = ({ cfgId }: BuildingVO) => cfgId
  const instance = ({ realId }: BuildingVO) => realId
  // An entry that spreads this tap and writes its own `when` after it replaces the guard given
  // here.
  const forBuilding = <Value>(event: EventName<[Value]>, read: (building: BuildingVO) => Value): Tap => ({
    when: () => selection.building,
    // Checked again because the compiler does not carry the result of `when` over to here, and
    // because `when` can be replaced, as it is for the level-up button.
    act: () => selection.building && owner.raise(event, read(selection.building)),
  })
  /** The button carries its price. */
  const priced = <Value, Tag extends Price>(
    button: UiObject,
    event: EventName<[[Value, Tag]]>,
    read: (building: BuildingVO) => Value,
  ): [UiObject, Tap] => [button, final(forBuilding(event, (building): [Value, Tag] => [read(building), button.data as Tag]))]
  // Without a building the lookup uses 0, so the tap falls to `noFighter` unless a fighter has
  // that number.
  const isFighter = () => PlayerManager.instance.fightDinosaurInfo.has(selection.building?.cfgId ?? 0)
  const noFighter = () => windows.showErrorTipsWithImage(AlertErrorType.other, '需要先孵化小恐龙才能参加战斗')
  // For the month card button of the row: the task's arrow still goes, but nothing here folds the
  // chat.
  const keepChat = () => {
    selection.removeTaskArrow()
    home.recoverActivityButtonCtlPanel()
  }

  // In an entry, what is written after a spread wins. A priced tap sends what the button's `data`
  // holds at that moment, so the row must have drawn the button first: with model 40001 and `{
  // cost: 100, keeper: 0 }`, the nest button raises `[40001, { cost: 100, keeper: 0 }]`. The
  // finish and speed-up buttons serve buildings and land slots alike, so they have no guard and
  // send both, one of which may be undefined.
  return [
    [top.m_addCoin, popUp(raise(ShopWindowEvent.OpenCoinShopWin))],
    [top.m_addDiamond, { ...popUp(raise(ShopWindowEvent.OpenDiamondShopWin)), when: () => Global.SHOW_WIN }],
    [top.m_setting, opens(ViewType.settingWin)],
    [top.m_playerHead.m_headBtn, popUp(raise(Event.OpenPlayerInfoWin))],
    [top.m_playerHead.m_keeperInfoBtn, { act: () => widgets.setKeeperListOpen(true), rests: true }],
    [ui.m_keeperInfoClose, { act: () => widgets.setKeeperListOpen(false) }],
    [top.m_wxAwardPanel.m_awardBtn, opens(ViewType.activityWxAwardWin)],
    [top.m_wxAwardPanel.m_randomAwardBtn, randomDiamond],
    [top.m_timeBundleBtn, { act: raise(Event.OpenTimeLimiteBundleWin) }],
    [top.m_announcementBtn, popUp(raise(Event.AnnouncementWin))],
    [top.m_redBagBtn, opens(ViewType.redBagWin)],
    [top.m_piggyBankBtn, popUp(raise(Event.OpenPiggyBank))],

    [left.m_socialBtn, popUp(raise(Event.OpenSocailWin))],
    [left.m_union, tribe(home)],
    [left.m_serviceBtn, plain(() => Plat.instance.wxCustomerService())],
    [offers.m_fiveRechargeBtn, opens(ViewType.fiveRechargeWin)],
    [offers.m_timelimitActivityBtn, plain(raise(Event.TimelimitActivity))],
    [offers.m_firstRechargeBtn, opens(ViewType.firstRechargeWin)],
    [offers.m_OneRechargeBtn, opens(ViewType.giftBoxWin1, first)],
    [offers.m_freeDiamondBtn, final({ act: raise(Event.FreeDiamondClick), rests: true })],
    [offers.m_monthCardBtn, { act: raise(Event.MonthCardClick), rests: true }],
    [offers.m_monthCardExpBtn, plain(raise(Event.Activity))],
    [offers.m_dailyRechargeBundleBtn, opens(ViewType.dailyRechargeBundleWin)],
    [offers.m_dailySignBtn, opens(ViewType.dailySignWin)],
    [offers.m_shareBtn, invitation],
    [offers.m_midAutumnFestivalBtn, opens(ViewType.midAutumnFestivalWin)],
    [offers.m_luckCatBtn, opens(ViewType.luckCatWin)],
    [offers.m_unusualBtn, opens(ViewType.unusualDino)],

    [right.m_task, opens(ViewType.taskWin, first, 0)],
    [right.m_freeDino, opens(ViewType.viriRudurezeInfo)],
    [right.m_promptBtn, opens(ViewType.promptWin)],
    [ui.m_panel_bottom.m_shop, opens(ViewType.shop)],
    [ui.m_panel_bottom.m_dinosaur, opens(ViewType.dinosaurShop)],

    [row.m_editBtn, { act: () => editButtons.editSelected() }],
    [row.m_dinoInfoBtn, { ...forBuilding(Event.OpenDinoInfoWin, model), popsUp: true }],
    [row.m_buildingInfoBtn, { ...forBuilding(Event.OpenInfoWin, model), popsUp: true }],
    [row.m_hatcherBtn, opens(ViewType.hatchingCentre, first)],
    [row.m_datingBtn, opens(ViewType.breedCentre, first)],
    [row.m_specialDinoBtn, opens(ViewType.specialDinosaurShop, first)],
    [row.m_wareHouseBtn, opens(ViewType.warehouse, first)],
    [row.m_kitchenBtn, opens(ViewType.dinosaurKitchenWin, first, 0)],
    [row.m_dinnerBtn, opens(ViewType.dinosaurDinnerWin)],
    [row.m_dinoExploreBtn, opens(ViewType.dinosaurExploreWin, first)],
    [row.m_fightMatchingBtn, opens(ViewType.dinosaurMatchingWin, first, false)],
    [
      row.m_dinosaurLevelUpBtn,
      { ...forBuilding(Event.OpenDinosaurLevelUpWin, model), popsUp: true, when: isFighter, otherwise: noFighter },
    ],
    [row.m_finderBtn, popUp(() => owner.raise(Event.OpenLostCentreTaskWin, false))],
    [row.m_nextFinderBtn, final({ act: raise(Event.FlushLostTaskWin) })],
    [row.m_expendInvitBtn, invitation],
    [row.m_expendVipBtn, { ...opens(ViewType.monthCardWin, first, MonthCardPage.buy), tidy: keepChat }],
    [row.m_collectBtn, forBuilding(Event.CollectCoin, instance)],
    priced(row.m_upgrade_buildNestBtn, Event.UpgradeNest, model),
    priced(row.m_upgrade_layEggBtn, Event.UpgradeEgg, model),
    priced(row.m_upgrade_hatcherBtn, Event.UpgradeHatch, model),
    priced(row.m_hatchNowBtn, Event.HatchNow, (building) => building),
    priced(row.m_dateFinishNowBtn, Event.DateFinishNow, model),
    [
      row.m_finishNowBtn,
      final({ act: () => owner.raise(Event.FinishNow, [selection.building, selection.land, row.m_finishNowBtn.data as Price]) }),
    ],
    [row.m_exploreFinishNow, final(forBuilding(Event.ExploreFinishNow, instance))],
    [row.m_expendBtn, final({ act: () => selection.land && owner.raise(Event.ExpandOneLand, selection.land), when: () => selection.land })],
    [row.m_accBtn, final({ act: () => owner.raise(Event.AccBuilding, [selection.building, selection.land]), rests: true })],
    [row.m_quickCollectBtn, final({ act: raise(Event.QuickReciv) })],

    [ui.m_editPanel_bottom.m_certainBtn, plain(() => editButtons.confirm())],
    [ui.m_editPanel_bottom.m_cancelBtn, plain(() => editButtons.cancel())],
    [tools.m_sellBtn, final(plain(() => editButtons.giveUp(tools.m_sellBtn, Event.SellingBuilding)))],
    [tools.m_recycleBtn, final(plain(() => editButtons.giveUp(tools.m_recycleBtn, Event.StorageBuilding)))],
    [tools.m_rotateBtn, plain(raise(Event.RotateBuilding))],

    [ui.m_visitPanel.m_backBtn, plain(raise(Event.BackToHome))],
    [ui.m_visitPanel.m_addBtn, plain(() => home.visitBar.changeFriendship())],
    [ui.m_visitPanel.m_socialBtn, opens(ViewType.socialWin, first, friendList)],
  ]
}

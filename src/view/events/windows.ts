/*
 * Lists the windows of the park's events as a table from view type to row, which ends up in
 * `eventWindows`. Each row gives windowRow the script that runs the window, in most cases a
 * mediator, and, where the script has to be set up on opening, an init callback. That callback's
 * parameters after the first two are the window's own opening arguments, so their types state what
 * an opener has to supply.
 */
import { ViewType } from '../../core/ViewType'
import type { ActivityPiggyBankVO, BuildingVO, GiftAward, InviteSource } from '../../model/vo'
import { type WindowRows, windowRow } from '../windows/factory'
import { ActivityAnnouncementWinMediator, ActivityAnnouncementWinScript } from './announcements'
import { ActivityRandomDiamondAwardDisplayWinScript, ActivityRandomDiamondWinMediator, ActivityRandomDiamondWinScript } from './chest'
import { AdFreeCoinMediator, AdFreeCoinScript, CoinThrowWinMediator, CoinThrowWinScript } from './coinVideos'
import {
  DinosaurGiftAwardDisplayWindowMediator,
  DinosaurGiftAwardDisplayWindowScript,
  DinosaurGiftBuildWareHouseWindowScript,
  DinosaurGiftBuildWarehouseWindowMediator,
  DinosuarGiftWindowMediator,
  DinosuarGiftWindowScript,
} from './gifts'
import { ActivityInviteGiftWinMediator, ActivityInviteGiftWinScript } from './invitations'
import { ActivityPiggyBankWinMediator, ActivityPiggyBankWinScript } from './piggyBank'
import { DinosaurFreeWinMediator, DinosaurFreeWinScript } from './release'
import { DailySignWinMediator, DailySignWinScript } from './signIn'

/**
 * Checking with satisfies instead of annotating the constant keeps the exact type of each row, so
 * the argument types given in the init callbacks aren't widened to those of WindowRows.
 */
export const eventWindows = {
  [ViewType.dailySignWin]: windowRow({ script: DailySignWinScript, mediator: DailySignWinMediator, init: (script) => script.init() }),
  [ViewType.activityAnnouncementWin]: windowRow({ script: ActivityAnnouncementWinScript, mediator: ActivityAnnouncementWinMediator }),
  [ViewType.piggyBankWin]: windowRow({
    script: ActivityPiggyBankWinScript,
    mediator: ActivityPiggyBankWinMediator,
    // The second parameter is skipped here and in the rows below; the opening arguments begin with
    // the third.
    init: (script, _, bank: ActivityPiggyBankVO) => script.init(bank),
  }),
  [ViewType.randomDiamondWin]: windowRow({ script: ActivityRandomDiamondWinScript, mediator: ActivityRandomDiamondWinMediator }),
  [ViewType.randomDiamondAwardWin]: windowRow({
    script: ActivityRandomDiamondAwardDisplayWinScript,
    // The one row without a mediator: the script gets its number of diamonds and nothing else is
    // attached.
    init: (script, _, diamonds: number) => script.init(diamonds),
  }),
  [ViewType.superAward]: windowRow({
    script: CoinThrowWinScript,
    mediator: CoinThrowWinMediator,
    // Two arguments, whose order counts: first the building, then the coins.
    init: (script, _, building: BuildingVO, coins: number) => script.init(building, coins),
  }),
  [ViewType.superAward2]: windowRow({ script: AdFreeCoinScript, mediator: AdFreeCoinMediator, init: (script) => script.init() }),
  [ViewType.dinosaurGiftWin]: windowRow({
    script: DinosuarGiftWindowScript,
    mediator: DinosuarGiftWindowMediator,
    init: (script, _, dinosaur: number) => script.init(dinosaur),
  }),
  [ViewType.dinosaurGiftAwardWin]: windowRow({
    script: DinosaurGiftAwardDisplayWindowScript,
    mediator: DinosaurGiftAwardDisplayWindowMediator,
    init: (script, _, award: GiftAward) => script.init(award),
  }),
  [ViewType.dinosaurGiftBuildWarehouseWin]: windowRow({
    script: DinosaurGiftBuildWareHouseWindowScript,
    mediator: DinosaurGiftBuildWarehouseWindowMediator,
  }),
  [ViewType.viriRudurezeInfo]: windowRow({ script: DinosaurFreeWinScript, mediator: DinosaurFreeWinMediator }),
  [ViewType.activityInviteGiftWin]: windowRow({
    script: ActivityInviteGiftWinScript,
    mediator: ActivityInviteGiftWinMediator,
    // The source may be left out, and setSource then receives undefined. So this window can also
    // be opened by its type alone.
    init: (script, _, source?: InviteSource) => script.setSource(source),
  }),
} satisfies WindowRows

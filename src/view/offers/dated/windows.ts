/*
 * Ties each window type of the dated events to the script that runs the window and the mediator
 * that listens to it. A row has an init only where the script is to be set up by a call, with or
 * without arguments from whoever opens the window. The check against WindowRows at the end leaves
 * the exact type of each row intact.
 */
import { ViewType } from '../../../core/ViewType'
import type { ServiceGift } from '../../../model/vo'
import { type WindowRows, windowRow } from '../../windows/factory'
import { ActivityCustomerServiceRewardDisplayWinMediator, ActivityCustomerServiceRewardDisplayWinScript } from './customerService'
import { DinoRedbagMediator, DinoRedbagScript } from './dinoRedbag'
import { ActivityWxAwardWinMediator, ActivityWxAwardWinScript } from './entryAward'
import { ActivityMidAutumnFestivalWinMediator, ActivityMidAutumnFestivalWinScript } from './festival'
import { ActivityFiveRechargeWinMediator, ActivityFiveRechargeWinScript } from './fiveDays'
import { TimeLimitActivityScript, TimeLimitActivityWinMediator } from './limitedDinosaur'
import { ActivityLuckCatWinMediator, ActivityLuckCatWinScript } from './luckyCat'
import {
  ActivityMidAutumnFestivalBuyMoonCakeWinMediator,
  ActivityMidAutumnFestivalBuyMoonCakeWinScript,
  ActivityMidAutumnFestivalTipsWinMediator,
  ActivityMidAutumnFestivalTipsWinScript,
} from './moonCakes'
import { ActivityRedBagWinMediator, ActivityRedBagWinScript } from './redEnvelopes'

/** The events of certain dates, and what only some hosts offer. */
export const datedWindows = {
  [ViewType.timeLimitActivityWin]: windowRow({ script: TimeLimitActivityScript, mediator: TimeLimitActivityWinMediator }),
  [ViewType.fiveRechargeWin]: windowRow({ script: ActivityFiveRechargeWinScript, mediator: ActivityFiveRechargeWinMediator }),
  [ViewType.luckCatWin]: windowRow({
    script: ActivityLuckCatWinScript,
    mediator: ActivityLuckCatWinMediator,
    // This script does its setup in init, not in onEnable. Its reels and winners are made there,
    // and its last step raises the event on which the mediator asks for the round, so the mediator
    // has to be listening by then.
    init: (script) => script.init(),
  }),
  [ViewType.midAutumnFestivalWin]: windowRow({
    script: ActivityMidAutumnFestivalWinScript,
    mediator: ActivityMidAutumnFestivalWinMediator,
  }),
  [ViewType.midAutumnFestivalBuyMoonCakeWin]: windowRow({
    script: ActivityMidAutumnFestivalBuyMoonCakeWinScript,
    mediator: ActivityMidAutumnFestivalBuyMoonCakeWinMediator,
  }),
  [ViewType.midAutumnFestivalTipsWin]: windowRow({
    script: ActivityMidAutumnFestivalTipsWinScript,
    mediator: ActivityMidAutumnFestivalTipsWinMediator,
  }),
  [ViewType.redBagWin]: windowRow({
    script: ActivityRedBagWinScript,
    mediator: ActivityRedBagWinMediator,
    // Needed for the same reason: the pools are made in init, and the request for their state
    // follows from it.
    init: (script) => script.init(),
  }),
  [ViewType.dinoRedbag]: windowRow({
    script: DinoRedbagScript,
    mediator: DinoRedbagMediator,
    // The second parameter isn't used. What comes after it is the opener's own argument, here the
    // number of the dinosaur.
    init: (script, _, dinosaur: number) => script.init(dinosaur),
  }),
  [ViewType.activityWxAwardWin]: windowRow({ script: ActivityWxAwardWinScript, mediator: ActivityWxAwardWinMediator }),
  [ViewType.customerServiceRewardDisplayWin]: windowRow({
    script: ActivityCustomerServiceRewardDisplayWinScript,
    mediator: ActivityCustomerServiceRewardDisplayWinMediator,
    // The gift arrives as separate arguments, is gathered into one tuple and spread again, so the
    // opener must keep to the order of ServiceGift.
    init: (script, _, ...gift: ServiceGift) => script.init(...gift),
  }),
} satisfies WindowRows

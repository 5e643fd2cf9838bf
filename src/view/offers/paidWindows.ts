/*
 * Maps the windows that sell something, or lead to a sale, to the script that draws them and the
 * mediator that acts on their events. Where a window needs data at its start, its row also has an
 * init, which turns the general arguments of opening into the ones that the script expects. Rows
 * without it start their script with no such call from here.
 */
import { ViewType } from '../../core/ViewType'
import { PlayerManager } from '../../model/PlayerManager'
import type { MonthCardPage, MonthCardPrompType, TrialInfo } from '../../model/vo'
import { type WindowRows, windowRow } from '../windows/factory'
import { ActivityDailyRechargeBundleWinMediator, ActivityDailyRechargeBundleWinScript } from './dailyBundles'
import { DiamondShopWindowMediator, DiamondShopWindowScript } from './diamondShop'
import { FirstRechargeWinMediator, FirstRechargeWinScript } from './firstRecharge'
import { GiftBoxMediator, GiftBoxScript } from './giftBox'
import { MonthCardWinMediator, MonthCardWinScript } from './monthCard'
import { MonthCardPromptMediator, MonthCardPromptScript } from './monthCardPrompt'
import { MonthCardExpWinMediator, MonthCardExpWinScript } from './monthCardTrial'
import { ActivityTimeLimitedBundleMediator, ActivityTimeLimitedBundleScript } from './timeLimitedBundle'

/**
 * satisfies checks the rows against WindowRows but keeps the object's own narrower type, so the
 * exact keys stay known to whoever imports it.
 */
export const paidWindows = {
  [ViewType.diamongShop]: windowRow({
    script: DiamondShopWindowScript,
    mediator: DiamondShopWindowMediator,
    init: (script, secondLayer) => script.init(secondLayer),
  }),
  [ViewType.firstRechargeWin]: windowRow({ script: FirstRechargeWinScript, mediator: FirstRechargeWinMediator }),
  [ViewType.giftBoxWin1]: windowRow({
    script: GiftBoxScript,
    mediator: GiftBoxMediator,
    // The id is read when init runs, not when the module loads, so a box bought in the meantime
    // moves the offer on by one.
    init: (script) => script.init(PlayerManager.instance.giftBuyId),
  }),
  [ViewType.timeLimitedBundleWin]: windowRow({ script: ActivityTimeLimitedBundleScript, mediator: ActivityTimeLimitedBundleMediator }),
  [ViewType.dailyRechargeBundleWin]: windowRow({
    script: ActivityDailyRechargeBundleWinScript,
    mediator: ActivityDailyRechargeBundleWinMediator,
  }),
  [ViewType.monthCardWin]: windowRow({
    script: MonthCardWinScript,
    mediator: MonthCardWinMediator,
    init: (script, _, page: MonthCardPage) => script.init(page),
  }),
  [ViewType.monthCardPrompt]: windowRow({
    script: MonthCardPromptScript,
    mediator: MonthCardPromptMediator,
    // Whoever opens the prompt passes one object as the last argument; it is taken apart here
    // because the script wants two values.
    init: (script, _, { type, id }: { type: MonthCardPrompType; id: number }) => script.init(type, id),
  }),
  [ViewType.monthCardExpWin]: windowRow({
    script: MonthCardExpWinScript,
    mediator: MonthCardExpWinMediator,
    init: (script, _, trial: TrialInfo) => script.init(trial),
  }),
} satisfies WindowRows

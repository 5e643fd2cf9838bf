/*
 * Ties each arena ViewType to the script of its window, to a mediator where the window has one,
 * and to an init that hands over the opening arguments. An init receives the script, then the
 * second-layer flag, then whatever else was given to openWindow, and puts these into the order
 * that the script's own init expects. A new window of the arena needs a row here.
 */
import { ViewType } from '../../core/ViewType'
import type { RankAwardType } from '../../model/rules'
import type { PlaybackArguments } from '../../model/vo'
import { type WindowRows, windowRow } from '../windows/factory'
import { DinosaurConfirmWinScript, DinosaurPurchaseTimesConfirmWinMediator, DinosaurPurchaseTimesConfirmWinScript } from './dialogs'
import { DinosaurFightWinMediator } from './fight/DinosaurFightWinMediator'
import { DinosaurFightWinScript } from './fight/DinosaurFightWinScript'
import { DinosaurFormationWinMediator } from './formation/DinosaurFormationWinMediator'
import { DinosaurFormationWinScript } from './formation/DinosaurFormationWinScript'
import { DinosaurLevelUpWinMediator } from './levelUp/DinosaurLevelUpWinMediator'
import { DinosaurLevelUpWinScript } from './levelUp/DinosaurLevelUpWinScript'
import { DinosaurMatchingWinMediator } from './matching/DinosaurMatchingWinMediator'
import { DinosaurMatchingWinScript } from './matching/DinosaurMatchingWinScript'
import { ColosseumRankAwardWinScript } from './rank/awardTable'
import { ColosseumRankWinMediator } from './rank/ColosseumRankWinMediator'
import { ColosseumRankWinScript } from './rank/ColosseumRankWinScript'
import { OneGoodShopWinMediator, OneGoodShopWinScript } from './ticketShop'

/**
 * Checking with satisfies, instead of declaring the type, keeps the exact type of each row, and
 * with it the argument types of each init.
 */
export const arenaWindows = {
  [ViewType.dinosaurMatchingWin]: windowRow({
    script: DinosaurMatchingWinScript,
    mediator: DinosaurMatchingWinMediator,
    // The last argument is optional, so the window can also be opened without it.
    init: (script, secondLayer, openedByTask?: boolean) => script.init(secondLayer, openedByTask),
  }),
  [ViewType.dinosaurFightWin]: windowRow({
    script: DinosaurFightWinScript,
    mediator: DinosaurFightWinMediator,
    // The flag is dropped here, and the playback arguments are passed on as they come.
    init: (script, _, ...args: PlaybackArguments) => script.init(...args),
  }),
  [ViewType.colosseumFormationEdit]: windowRow({
    script: DinosaurFormationWinScript,
    mediator: DinosaurFormationWinMediator,
    init: (script) => script.init(),
  }),
  [ViewType.dinosaurLevelUpWin]: windowRow({
    script: DinosaurLevelUpWinScript,
    mediator: DinosaurLevelUpWinMediator,
    // The order is turned round: the flag arrives first, but the script takes the model first.
    init: (script, secondLayer, model: number) => script.init(model, secondLayer),
  }),
  [ViewType.oneGoodShopWin]: windowRow({
    script: OneGoodShopWinScript,
    mediator: OneGoodShopWinMediator,
    // The types are taken from the script's init, so a change to its type, amount and price
    // reaches the callers without an edit here.
    init: (script, _, ...args: Parameters<OneGoodShopWinScript['init']>) => script.init(...args),
  }),
  [ViewType.colosseumRankWin]: windowRow({
    script: ColosseumRankWinScript,
    mediator: ColosseumRankWinMediator,
    // Takes nothing, because the ranking comes later, with the answer to the request that the
    // mediator sends on registering.
    init: (script) => script.init(),
  }),
  [ViewType.colosseumRankAward]: windowRow({
    script: ColosseumRankAwardWinScript,
    // The type comes from the button tapped in the ranking window and decides which run of gifts
    // is listed.
    init: (script, _, type: RankAwardType) => script.init(type),
  }),
  [ViewType.dinosaurPurchaseTimes]: windowRow({
    script: DinosaurPurchaseTimesConfirmWinScript,
    mediator: DinosaurPurchaseTimesConfirmWinMediator,
    init: (script, _, bought: number) => script.init(bought),
  }),
  [ViewType.dinosaurConfirmWin]: windowRow({
    script: DinosaurConfirmWinScript,
    init: (script, _, ...args: Parameters<DinosaurConfirmWinScript['init']>) => script.init(...args),
  }),
} satisfies WindowRows

/*
 * Ties each union view type to a row that says which script builds its window, which mediator
 * serves it and how the opening arguments reach the script. The rows hold classes and functions,
 * so loading the table creates no window through it. When a window opens, the row's init gets the
 * script, a boolean and then the opening arguments. The shared init drops the boolean and hands
 * the rest to the script's own init in the same order, with Data taken from that method's
 * parameters.
 */
import { ViewType } from '../../core/ViewType'
import { type WindowRows, windowRow } from '../windows/factory'
import { AltarWinMediator, AltarWinScript } from './altar'
import { UnionMessageBoardWinMediator, UnionMessageBoardWinScript } from './board'
import { UnionActivityMediator, UnionActivityScript } from './contest/activityHall'
import { type Contents, UnionActivityRecMediator, UnionActivityRecScript } from './contest/boxContents'
import { UnionGiftMediator, UnionGiftScript } from './contest/gifts'
import { UnionActivityRankScript } from './contest/prizes'
import { UnionRankMediator, UnionRankScript } from './contest/ranks'
import { UnionCreateWinMediator, UnionCreateWinScript } from './finding/founding'
import { UnionListWinMediator, UnionListWinScript } from './finding/list'
import { UnionInfoWinMediator, UnionInfoWinScript } from './finding/look'
import { UnionAppointWinMediator, UnionAppointWinScript } from './hall/appointing'
import { ManagerUnionInfoWinMediator, ManagerUnionInfoWinScript } from './hall/managing'
import { UnionOpratWinMediator, UnionOpratWinScript } from './hall/member'
import { SelfUnionInfoWinMediator, SelfUnionInfoWinScript } from './hall/ownTribe'
import { ChangeUnionNameWinMediator, ChangeUnionNameWinScript } from './hall/rename'
import { UnionShopMediator, UnionShopScript } from './shop'
import { UnionTechInfoWinMediator, UnionTechInfoWinScript } from './techDetail'
import { UnionTechWinMediator, UnionTechWinScript } from './techList'

/** Most take one thing, or none. */
const init = <Data extends unknown[]>(script: { init(...data: Data): void }, _: boolean, ...data: Data) => script.init(...data)

/**
 * Uses satisfies rather than a type annotation, so the rows are checked against WindowRows while
 * the table keeps its exact keys and each row's own type. Rows may leave parts out:
 * changeUnionName has no init, so this table hands none of its opening arguments to the script,
 * and preViewUnionActivity has no mediator.
 */
export const unionWindows = {
  [ViewType.unionListWin]: windowRow({ script: UnionListWinScript, mediator: UnionListWinMediator, init }),
  [ViewType.createUnionWin]: windowRow({ script: UnionCreateWinScript, mediator: UnionCreateWinMediator, init }),
  [ViewType.lookUnionInfo]: windowRow({ script: UnionInfoWinScript, mediator: UnionInfoWinMediator, init }),
  [ViewType.lookSelfUnionInfo]: windowRow({ script: SelfUnionInfoWinScript, mediator: SelfUnionInfoWinMediator, init }),
  [ViewType.changeUnionName]: windowRow({ script: ChangeUnionNameWinScript, mediator: ChangeUnionNameWinMediator }),
  [ViewType.unionManager]: windowRow({ script: ManagerUnionInfoWinScript, mediator: ManagerUnionInfoWinMediator, init }),
  [ViewType.unionOperateWin]: windowRow({ script: UnionOpratWinScript, mediator: UnionOpratWinMediator, init }),
  [ViewType.AppointWin]: windowRow({ script: UnionAppointWinScript, mediator: UnionAppointWinMediator, init }),
  [ViewType.ALTAR]: windowRow({ script: AltarWinScript, mediator: AltarWinMediator, init }),
  [ViewType.TECH]: windowRow({ script: UnionTechWinScript, mediator: UnionTechWinMediator, init }),
  [ViewType.TECH_INFO]: windowRow({ script: UnionTechInfoWinScript, mediator: UnionTechInfoWinMediator, init }),
  [ViewType.UnionShop]: windowRow({ script: UnionShopScript, mediator: UnionShopMediator, init }),
  [ViewType.unionBoard]: windowRow({ script: UnionMessageBoardWinScript, mediator: UnionMessageBoardWinMediator, init }),
  [ViewType.unionActivity]: windowRow({ script: UnionActivityScript, mediator: UnionActivityMediator, init }),
  [ViewType.activityAwardRec]: windowRow({
    script: UnionActivityRecScript,
    mediator: UnionActivityRecMediator,
    // Written out because the shared init would pass an undefined canTake straight through. Only a
    // missing value becomes true: opening with 7, undefined and the contents calls init(7, true,
    // contents), while an explicit false stays false. Since contents comes last and is required,
    // canTake must keep its place in the call even when it is undefined.
    init: (script, _, boxId: number, canTake: boolean | undefined, contents: Contents) => script.init(boxId, canTake ?? true, contents),
  }),
  [ViewType.preViewUnionActivity]: windowRow({ script: UnionActivityRankScript, init }),
  [ViewType.unionRankWin]: windowRow({ script: UnionRankScript, mediator: UnionRankMediator, init }),
  [ViewType.unionGift]: windowRow({ script: UnionGiftScript, mediator: UnionGiftMediator, init }),
} satisfies WindowRows

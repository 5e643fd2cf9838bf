/*
 * Shows the dinosaur of the current limited activity and lets the player buy it or put it on the
 * map. The window script works out a status, fits its one button to it, and on a tap raises a view
 * event. The mediator hears that event and either starts a purchase or sends the notification for
 * placing. Both sides read the current activity from the PlayerManager, so the events carry no
 * data.
 */
import { PurchaseId, purchase } from '../../../controller/offers/purchase'
import { Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewEvent } from '../../../core/ViewEvent'
import { windows } from '../../../core/windows'
import { dinoSkeletonUrl } from '../../../map/figures/skeletons'
import { GameConfigManager } from '../../../model/config'
import { NewBuildingFrom } from '../../../model/NewBuildingFrom'
import { PlayerManager } from '../../../model/PlayerManager'
import { LimitedStatus } from '../../../model/rules'
import type { UI_TimeLimitActWin } from '../../../ui'
import { BoneAni } from '../../common/BoneAni'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { periodWords } from '../periodWords'
import { warnWithoutPayment } from '../withoutPayment'

/**
 * Looked up anew on each call, so window and purchase each use the activity that is current at
 * that moment. Both callers have to deal with finding none.
 */
const running = () => GameConfigManager.instance.timelimitActivityConfig.get(PlayerManager.instance.curLimitActivityId)

/** A dinosaur that is sold for some days. Its one button buys it, and then places it. */
export class TimeLimitActivityScript extends WindowBaseScript<UI_TimeLimitActWin> {
  readonly windowName = 'TimeLimitActivityWindow'

  override onEnable(): void {
    const { ui } = this
    const activity = running()
    this.bindClose(ui.m_close)
    if (!activity) return
    const model = Number(activity.buildingId)
    // A building already on hand settles the status as placed, whatever status the PlayerManager
    // holds.
    const isOwned = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).getBuildingByModelId(model)
    ui.m_loader.url = `res/timeactivity/${activity.id}_ground.png`
    ui.m_text1.text = periodWords(activity)
    ui.m_price.text = `${activity.price}元`
    this.showStatus(isOwned ? LimitedStatus.placed : PlayerManager.instance.timeLimitActivityStatus)
    warnWithoutPayment(ui, ui.m_getBtn)
    // The config must know a dinosaur for this model, since taking fields out of undefined would
    // throw.
    const { name, aniUrl, dinoScale } = GameConfigManager.instance.getDinosaurInfoById(model)!
    ui.m_name.text = name
    ui.m_ani_loader.node.add(new BoneAni(dinoSkeletonUrl(aniUrl), false, dinoScale[0], dinoScale[1]))
  }

  private showStatus(status: LimitedStatus): void {
    const { m_getBtn, m_getNow, m_price, m_construct, m_constructed } = this.ui
    m_getNow.visible = m_price.visible = status === LimitedStatus.offered
    m_construct.visible = status === LimitedStatus.bought
    m_constructed.visible = m_constructed.greyed = status === LimitedStatus.placed
    m_getBtn.enabled = status !== LimitedStatus.placed
    // The handler is chosen with the status: offered leads to buy, bought to place. Placed gets
    // place too, but the button is disabled by then.
    this.onGuardedTap(m_getBtn, status === LimitedStatus.offered ? this.buy : this.place)
  }

  /** The panels come back at once: the payment may never be made. */
  private buy(): void {
    this.raise(ViewEvent.TIME_LIMIT_ACTIVITY)
    this.closeAll()
  }

  /** The window goes without a word, since placing takes the screen over. */
  private place(): void {
    this.raise(ViewEvent.TIME_LIMIT_ACTIVITY_CONSTRUCT)
    windows.disposeAll()
  }
}

export class TimeLimitActivityWinMediator extends WindowMediator {
  override onRegister(): void {
    this.hear(ViewEvent.TIME_LIMIT_ACTIVITY, this.buy)
    this.hear(ViewEvent.TIME_LIMIT_ACTIVITY_CONSTRUCT, this.place)
  }

  private buy(): void {
    const activity = running()
    if (!activity) return
    const { id: product, price } = activity
    purchase({
      kind: PurchaseId.TimeLimitedActivity,
      product,
      name: '限时恐龙活动',
      price,
      // Handed to purchase, which supplies server and order. The product is the one read at the
      // tap, even if the current activity changes before this runs.
      confirm: (server, order) => server.wxTimeLimitActivity(product, order),
    })
  }

  private place(): void {
    const model = PlayerManager.instance.curLimitActivityBuildingId
    this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [model, NewBuildingFrom.TIME_LIMIT_ACTIVITY])
  }
}

import { Facade, notify } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { getPaymentId } from '../../core/Utils'
import { ViewType } from '../../core/ViewType'
import { waitForHost } from '../../core/waiting'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import type { PlayerOperationProxy } from '../../net/PlayerOperationProxy'
import { Plat } from '../../platform/Plat'

/** What a failed payment was for, in the server's log. */
export enum PurchaseId {
  ActivityTimeLimitedBundle = 1,
  MonthCard_1 = 2,
  MonthCard_2 = 3,
  TimeLimitedActivity = 4,
  DiamondRecharge = 5,
  GiftBox = 6,
  DailyRechargeBundle = 7,
  PiggyBank = 8,
}

export interface Purchase {
  kind: PurchaseId
  product: number
  name: string
  /** In yuan. */
  price: number
  /** The page around the game is told of the order, under this product. */
  reportAs?: number | string
  /** Asks for what has been paid. It is called in whatever scene the player is by then, so no command stands in between. */
  confirm(server: PlayerOperationProxy, orderId: string): void
}

interface HostPage {
  setPaymentOrder(...order: [userId: unknown, orderId: string, price: number, product: number | string, ...more: unknown[]]): void
}

/** The one road of everything that costs money: the host takes the payment, then the server delivers. Meanwhile the window asks for no second one. */
export function purchase({ kind, product, name, price, reportAs, confirm }: Purchase): void {
  const facade = Facade.instance
  const start = clock.now
  const orderId = getPaymentId()
  const payment = Plat.instance.purchase(price, orderId, product, name).then(
    () => confirm(facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY), orderId),
    (data) => {
      whenFree('failed payment', Leisure.hands, () => windows.openWindow(ViewType.customServicePrompt))
      notify(NoteName.EVENT_LOG, { data, id: kind, name: 'purchaseError', costtime: Math.round(clock.now - start) })
    },
  )
  waitForHost(payment)
  if (reportAs !== undefined) reportOrder(orderId, price, reportAs)
}

function reportOrder(orderId: string, price: number, product: number | string): void {
  const { userId, level } = PlayerManager.instance
  const page = window as unknown as HostPage
  try {
    page.setPaymentOrder(userId, orderId, price, product, '1', level, '1', () => {})
  } catch {
    console.log('The page takes no report of orders.')
  }
}

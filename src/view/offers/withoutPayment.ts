import { text } from '../../core/text'
import type { Controller, UiObject } from '../../kit'
import { isAppleDevice } from '../../platform/appleDevice'
import { Plat } from '../../platform/Plat'
import type { UI_unsupportedPaymentWarningLabel } from '../../ui'

interface PaidWindow {
  m_paymentCtl: Controller
  m_warningPanel: UI_unsupportedPaymentWarningLabel
}

/** Why nothing can be bought here. Only whoever holds an Apple device is told to change it, in the words of that place. */
export const withoutPayment = (onAppleDevice: string) => (isAppleDevice() ? onAppleDevice : text('recharge_not_here'))

/** Where the host takes no payments, a note says so and these buttons are off. */
export function warnWithoutPayment(ui: PaidWindow, ...buttons: UiObject[]): void {
  if (Plat.instance.getSupportPayment()) return
  ui.m_paymentCtl.selectedIndex = 1
  ui.m_warningPanel.m_label.text = withoutPayment(text('unsupported_recharge_warning'))
  for (const button of buttons) button.enabled = false
}

import { text } from '../../core/text'
import type { Controller, UiObject } from '../../kit'
import { Plat } from '../../platform/Plat'
import type { UI_unsupportedPaymentWarningLabel } from '../../ui'

interface PaidWindow {
  m_paymentCtl: Controller
  m_warningPanel: UI_unsupportedPaymentWarningLabel
}

/** Where the host takes no payments, a note says so and these buttons are off. */
export function warnWithoutPayment(ui: PaidWindow, ...buttons: UiObject[]): void {
  if (Plat.instance.getSupportPayment()) return
  ui.m_paymentCtl.selectedIndex = 1
  ui.m_warningPanel.m_label.text = text('unsupported_recharge_warning')
  for (const button of buttons) button.enabled = false
}

import { never } from './MiniGameHost'
import { PlatNative } from './PlatNative'

/** The Android app of a game-box host: it logs in and takes payments, and shows no videos. */
export class PlatLumo extends PlatNative {
  override supportPayment = true

  override purchase(price: number, paymentId: string, productID = 0, name = ''): Promise<void> {
    return this.pay(price, { productID }, name, paymentId)
  }

  override openRewardAD(): Promise<boolean> {
    return never()
  }

  override copyToClipboard(): void {}
}

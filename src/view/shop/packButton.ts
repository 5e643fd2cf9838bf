import type { RechargeItemConfigVO } from '../../model/config'
import { type UI_CoinShopWin, UI_ShopBtn_3 } from '../../ui'

/** Puts a pack into the coin shop or the diamond shop, two in a row. Its words are the shop's. */
export function addPack(
  shop: Pick<UI_CoinShopWin, 'm_bg' | 'add'>,
  i: number,
  { icon }: RechargeItemConfigVO,
  isDouble = false,
): UI_ShopBtn_3 {
  const { x, y } = shop.m_bg
  const button = shop.add(UI_ShopBtn_3.createInstance())
  button.move(x - 380 + 410 * (i % 2), y - 210 + 170 * Math.floor(i / 2))
  button.m_icon.url = `ui://shop/${icon}`
  button.m_flag_double.visible = isDouble
  return button
}

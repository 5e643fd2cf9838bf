/*
 * Draws the cards for both tabs of the decoration shop with one lookOf. Since decorations show
 * neither keepers nor building time, the words of a lock are all that is added: as needs for the
 * tribe's lock, as a raised note for others.
 */
import type { BuildingConfigVO } from '../../model/config'
import { GetWinDataType } from '../../model/vo'
import type { Card } from './Card'
import { Lock, lockWords, type Offer } from './locks'
import { TabbedGoodsWinScript } from './TabbedGoodsWinScript'

/** Sells decorations and paths, as many as the player likes. */
export class DecorationWinScript extends TabbedGoodsWinScript<BuildingConfigVO> {
  readonly windowName = 'DecorationShopWindow'
  protected readonly tabs = [GetWinDataType.Decoration, GetWinDataType.UnionDecShop] as const
  protected readonly locks = [Lock.dailySign, Lock.firstRecharege, Lock.activity, Lock.level, Lock.union]
  protected override readonly lowTribeTip = '部落等级不够，请前往技术馆升级'

  protected override hasArrows(): boolean {
    return true
  }

  protected lookOf(offer: Offer<BuildingConfigVO>): Partial<Card> {
    const { model, lock } = offer
    // This lock has its wording here, so a change to its words in locks doesn't reach this shop.
    const words = lock === Lock.firstRecharege ? '需要首冲解锁' : lockWords(offer)
    return {
      building: model,
      isAnimated: true,
      foot: [words ? 'first' : 'second', 10],
      ...(lock === Lock.union ? { needs: words } : words && { note: { words, rise: 20 } }),
    }
  }
}

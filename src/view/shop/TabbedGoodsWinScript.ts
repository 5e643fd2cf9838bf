/*
 * Runs a shop window whose one row of goods shows either the normal goods or the tribe's. The flag
 * isTribeTab is the state the rest hangs on: kind is read from it, and a tap on a tab button sets
 * it and asks for the data again. Taps on goods behind the tribe lock end in a tip that tells what
 * is missing, while purchases paid with contribution pass two more checks before the inherited
 * buy.
 */
import { showTip } from '../../core/windows'
import type { BuildingConfigBaseVO, GoodsVO } from '../../model/config'
import { GoodsCostType } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'
import type { GetWinDataType } from '../../model/vo'
import type { UI_DecorationWin } from '../../ui'
import { isInTribe } from '../common/discount'
import { PlayerEvent } from '../windows/PlayerEvent'
import { GoodsWinScript } from './GoodsWinScript'
import { isTribeTooLow, Lock, type Offer } from './locks'
import type { ShelfUi } from './ShelfScript'

type TabbedUi = ShelfUi & Pick<UI_DecorationWin, 'm_normalBtn' | 'm_unionBtn' | 'm_addDonate'>

const tips = {
  noTribe: '请先加入一个部落',
  level: '部落等级不够，请前往技术研究院升级',
  contribution: '个人贡献不足，请前往祭坛捐献',
}

/** A shop with a second tab, on which the tribe sells for what the player has contributed. */
export abstract class TabbedGoodsWinScript<Model extends BuildingConfigBaseVO> extends GoodsWinScript<TabbedUi, Model> {
  protected abstract readonly tabs: readonly [normal: GetWinDataType, tribe: GetWinDataType]
  /** For goods that no lock holds back, though the tribe is too low for them. */
  protected readonly lowTribeTip: string = tips.level
  protected isTribeTab = false

  /**
   * Number(false) is 0 and Number(true) is 1, so the order of the pair in tabs decides what each
   * tab sells. Being a getter, it follows the flag without being set anew.
   */
  protected get kind(): GetWinDataType {
    return this.tabs[Number(this.isTribeTab)]
  }

  /** Any tab but 0 is the tribe's. */
  override init(secondLayer: boolean, tab = 0): void {
    const { ui } = this
    // Set before super.init, so that whatever runs from there already reads the right kind.
    this.isTribeTab = tab !== 0
    ui.m_normalBtn.onTap(this, this.chooseTab, false)
    ui.m_unionBtn.onTap(this, this.chooseTab, true)
    ui.m_addDonate.onTap(this, () => showTip(tips.contribution))
    this.count(ui.m_addDonate, PlayerEvent.UPDATE_DONATE, () => UnionManager.instance.donate)
    super.init(secondLayer)
  }

  protected override askForData(): void {
    // Index 1 marks the chosen tab and 0 the other. Each request repaints both buttons, so they
    // can't disagree with the kind that is asked for.
    this.ui.m_normalBtn.m_c1.selectedIndex = Number(!this.isTribeTab)
    this.ui.m_unionBtn.m_c1.selectedIndex = Number(this.isTribeTab)
    super.askForData()
  }

  protected override tapped(offer: Offer<Model>): void {
    // Having no tribe is told first, since advice on its level would be of no use then.
    if (offer.lock !== Lock.union) super.tapped(offer)
    else if (!isInTribe()) showTip(tips.noTribe)
    else if (isTribeTooLow(offer.goods)) showTip(tips.level)
    else if (!this.canPay(offer.goods)) showTip(tips.contribution)
  }

  protected override buy(goods: GoodsVO): void {
    const isTribal = goods.costType === GoodsCostType.uniondonate
    // Here contribution comes before the level, the other way round than in tapped. Whoever lacks
    // both hears about the contribution.
    if (isTribal && !this.canPay(goods)) showTip(tips.contribution)
    else if (isTribal && isTribeTooLow(goods)) showTip(this.lowTribeTip)
    else super.buy(goods)
  }

  protected override money(type: GoodsCostType): number {
    // Contribution is kept by the tribe's manager, so the base is asked about the other currencies
    // only.
    return type === GoodsCostType.uniondonate ? UnionManager.instance.donate : super.money(type)
  }

  private chooseTab(isTribeTab: boolean): void {
    this.isTribeTab = isTribeTab
    this.askForData()
  }
}

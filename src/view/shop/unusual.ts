/*
 * Sets up three fixed slots, each tying a dinosaur to the numbered parts of the window, and offers
 * it at the price from the goods configuration. A tap ends in take, which either raises the
 * exchange event or leads to more diamonds. The mediator hears the event and hands the model to
 * placeInPark; no diamonds are deducted here.
 */
import { event } from '../../engine'
import { dinoSkeletonUrl } from '../../map/figures/skeletons'
import { type DinosaurAniConfigVO, GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { Model } from '../../model/rules'
import type { UI_UnusualDinosaurWin } from '../../ui'
import { BoneAni } from '../common/BoneAni'
import { placeInPark } from '../common/placeInPark'
import { ShopBaseScript } from './ShopBaseScript'
import { ShopMediator } from './ShopMediator'

const exchange = event<[model: number]>('unusualdino')

interface Slot {
  id: number
  /** What the names of its parts end in. */
  place: 1 | 2 | 3
  feet(stand: DinosaurAniConfigVO): [x: number, y: number]
}

const slots: readonly Slot[] = [
  { id: Model.unicorn, place: 1, feet: () => [51, 125] },
  { id: 40077, place: 3, feet: (stand) => [stand.dx_shop - 70, 120] },
  { id: 41001, place: 2, feet: (stand) => [stand.dx_shop - 80, stand.dy_shop - 100] },
]
/**
 * Multiplied with the scale of each dinosaur's own configuration, so a scale of 1 is drawn at
 * 0.95.
 */
const shrink = 0.95

/** Three rare dinosaurs, for diamonds and at their listed price. */
export class UnusualWinScript extends ShopBaseScript<UI_UnusualDinosaurWin> {
  readonly windowName = 'UnusualWinScript'

  init(): void {
    const { m_close: close, m_diamondItem: counter } = this.ui
    this.bindClose(close)
    for (const slot of slots) this.drawSlot(slot)
    counter.m_label_number.text = PlayerManager.instance.diamond
    this.onDoorTap(counter, this.askForDiamonds)
  }

  private drawSlot({ id, place, feet }: Slot): void {
    const { ui } = this
    const config = GameConfigManager.instance
    const { name, aniUrl } = config.getDinosaurInfoById(id)!
    const stand = config.getDinosaurAniConfigById(id)!
    const price = config.getOneDinoGoodsByModelId(id)?.tradingValue
    const [scaleX, scaleY] = stand.ds_shop
    ui[`m_loader${place}`].node.add(new BoneAni(dinoSkeletonUrl(aniUrl), false, shrink * scaleX, shrink * scaleY, ...feet(stand)))
    ui[`m_dinoTitle${place}`].text = name
    const [button, sum] = [ui[`m_exchangeBtn_${place}`], ui[`m_reward_${place}`]]
    sum.text = price ?? ''
    // The state isn't looked at, so a copy in the warehouse counts as owned too. The label then
    // moves to where the button was.
    if (PlayerManager.instance.buildings.find(({ cfgId }) => cfgId === id)) {
      button.enabled = button.m_n4.visible = false
      sum.x = button.x
      sum.text = '已拥有'
    }
    // Without a goods entry the sum stays blank and the button gets no handler.
    if (price !== undefined) this.onGuardedTap(button, () => this.take(id, price))
  }

  /**
   * Exactly the price is enough: 588 diamonds buy at 588, 587 don't.
   */
  private take(id: number, price: number): void {
    if (PlayerManager.instance.diamond >= price) this.raise(exchange, id)
    else this.askForDiamonds()
  }
}

export class UnusualWinMediator extends ShopMediator {
  override onRegister(): void {
    super.onRegister()
    this.hear(exchange, this.place)
  }

  private place(cfgId: number): void {
    placeInPark(cfgId, NewBuildingFrom.UNUSUAL)
  }
}

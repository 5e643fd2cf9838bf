import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { event } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { NetCommand } from '../../net/NetCommand'
import type { UI_OneGoodShopWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

export enum OneGoodType {
  SKILL_POINT = 0,
}

const OneGoodWinEvent = {
  BUY_ONE_GOOD: event<[type: number, amount: number]>('BUY_ONE_GOOD'),
}

const goods = {
  [OneGoodType.SKILL_POINT]: { icon: 'ui://dinosaur/skillpoint', path: NetCommand.BuySkillPoint, fail: NoteName.BUY_SKILL_POINT_FAIL },
}

/** Sells one thing for diamonds, in steps. */
export class OneGoodShopWinScript extends WindowBaseScript<UI_OneGoodShopWin> {
  readonly windowName = 'OneGoodShopWinScript'
  private type = OneGoodType.SKILL_POINT
  private step = { amount: 0, price: 0 }
  private steps = 0

  init(type: OneGoodType, amount: number, price: number): void {
    const { ui } = this
    this.type = type
    this.step = { amount, price }
    this.change(1)
    ui.m_loader.url = goods[type].icon
    ui.m_plusBtn.onTap(this, this.change, 1)
    ui.m_subtractBtn.onTap(this, this.change, -1)
    ui.m_buy.onTap(this, this.buy)
    this.mustBeSeen(ui.m_buy)
    ui.m_closeBtn.onTap(this, this.goBack)
  }

  private change(by: number): void {
    const { ui, step } = this
    this.steps = Math.max(0, this.steps + by)
    ui.m_value.text = this.steps * step.amount
    ui.m_price.text = this.steps * step.price
    ui.m_buy.enabled = this.steps > 0
  }

  private buy(): void {
    const { steps, step } = this
    if (PlayerManager.instance.diamond < steps * step.price) windows.openWindow(ViewType.diamongShop, true)
    else if (this.touchAvailable) this.raise(OneGoodWinEvent.BUY_ONE_GOOD, this.type, steps * step.amount)
  }
}

export class OneGoodShopWinMediator extends WindowMediator<OneGoodShopWinScript> {
  override onRegister(): void {
    this.hear(OneGoodWinEvent.BUY_ONE_GOOD, this.buy)
  }

  private buy(type: OneGoodType, num: number): void {
    const { path, fail } = goods[type]
    this.server.customAgreement(path, fail, { num })
  }
}

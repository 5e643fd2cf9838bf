import { Facade } from '../../core/facade'
import { ViewEvent } from '../../core/ViewEvent'
import { UnionManager } from '../../model/UnionManager'
import { UI_MapBuildingTip } from '../../ui'
import { MapGridManager } from '../MapGridManager'
import type { TileBuildingTipType } from './TileBuildingTipType'
import { TipsMediator } from './TipsMediator'
import { TipsScript } from './TipsScript'

/** The floating tips of all items; an item has at most one of each kind. */
export class TipsManager {
  static readonly instance = new TipsManager()
  /** By the instance of their item. */
  private readonly tips = new Map<number, TipsScript[]>()

  addTips(realId: number, type: TileBuildingTipType, gridX: number, gridY: number, heightFactor: number): void {
    if (UnionManager.instance.isUnion || !MapGridManager.instance.map?.onStage || this.hasTip(realId, type)) return
    const ui = UI_MapBuildingTip.createInstance()
    const tip = ui.node.attach(TipsScript)
    Facade.instance.registerMediator(new TipsMediator(`MapTip${realId}_${type}`, tip))
    // However it ends, by removal or with the whole map.
    ui.on(ViewEvent.DISPOSE, this, this.forget, tip)
    this.tips.set(realId, [...this.of(realId), tip])
    tip.init(realId, type, ui, gridX, gridY, heightFactor)
  }

  removeTipByRealId(realId: number, type: TileBuildingTipType): void {
    this.find(realId, type)?.container.destroy()
  }

  removeAllTipsByRealId(realId: number): void {
    for (const { container } of this.of(realId)) container.destroy()
  }

  removeAllTips(): void {
    for (const realId of [...this.tips.keys()]) this.removeAllTipsByRealId(realId)
  }

  hasTip(realId: number, type: TileBuildingTipType): boolean {
    return this.find(realId, type) !== undefined
  }

  /** It is there and not hidden, whether or not the screen shows that part of the park. */
  isTipShow(realId: number, type: TileBuildingTipType): boolean {
    return this.find(realId, type)?.owner.visible ?? false
  }

  /** Shows an item's tips above a cell. */
  showTipByRealId(realId: number, gridX: number, gridY: number): void {
    for (const { owner, container } of this.of(realId)) {
      owner.visible = true
      MapGridManager.instance.setGridPos(container, gridX, gridY)
    }
  }

  hideTipByRealId(realId: number): void {
    for (const { owner } of this.of(realId)) owner.visible = false
  }

  getTipNumByType(type: TileBuildingTipType): number {
    return [...this.tips.keys()].filter((realId) => this.hasTip(realId, type)).length
  }

  private of(realId: number): readonly TipsScript[] {
    return this.tips.get(realId) ?? []
  }

  private find(realId: number, type: TileBuildingTipType): TipsScript | undefined {
    return this.of(realId).find((tip) => tip.type === type)
  }

  private forget(tip: TipsScript): void {
    const others = this.of(tip.realId).filter((one) => one !== tip)
    if (others.length) this.tips.set(tip.realId, others)
    else this.tips.delete(tip.realId)
  }
}

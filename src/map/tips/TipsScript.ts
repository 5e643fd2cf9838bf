import { ViewEvent } from '../../core/ViewEvent'
import { event, type MapPlace, rect, Script } from '../../engine'
import type { UI_MapBuildingTip } from '../../ui'
import { MapGridManager } from '../MapGridManager'
import { TileBuildingTipType } from './TileBuildingTipType'

export const TipsActEvent = { TipClicked: event('TipClicked') }

/** The tips of an item cover each other; these lie in front of the rest, in the order in which a tap takes them. */
const depthOffsets: Partial<Record<TileBuildingTipType, number>> = {
  [TileBuildingTipType.Collect]: 99,
  [TileBuildingTipType.MthCrdDiamond]: 98,
  [TileBuildingTipType.DinoGift]: 97,
  [TileBuildingTipType.Redbag]: 96.5,
  [TileBuildingTipType.FeedMG]: 96,
}

/** A bubble above an item, in a container of its own on the layer of the tips. */
export class TipsScript extends Script {
  realId = 0
  type!: TileBuildingTipType
  container!: MapPlace

  /** The larger the height factor, the higher it floats. */
  init(realId: number, type: TileBuildingTipType, tip: UI_MapBuildingTip, gridX: number, gridY: number, heightFactor: number): void {
    const grid = MapGridManager.instance
    this.realId = realId
    this.type = type
    tip.m_icon.url = `float_icon/FloatIcon_${TileBuildingTipType[type]}.png`
    tip.move(-38, -(90 + 60 * heightFactor)).onTap(this, this.click)
    this.container = grid.createGridContainer(gridX, gridY)
    this.container.extent = rect(tip.x, tip.y, tip.width, tip.height)
    this.container.depth = 300 * gridY + 12 * gridX + (depthOffsets[type] ?? 0)
    this.container.add(tip.node)
    grid.addContainer1(this.container)
  }

  override onDisable(): void {
    this.owner.raise(ViewEvent.DISPOSE)
  }

  private click(): void {
    this.owner.raise(TipsActEvent.TipClicked)
  }
}

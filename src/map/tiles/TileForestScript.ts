import { ease, Picture, stopTweens, tween } from '../../engine'
import { ConstructState } from '../items/ConstructState'
import { TileBuildingScript } from '../items/TileBuildingScript'
import type { TileForestVO } from './TileForestVO'

/** The cleared ground: where it lies from the holder of the trees, and its place among the component's children. */
const clearing = { url: 'res/tiles/tile_bsite/forest_finish.png', x: -370, y: -230, index: 5 }
const blink = { alphas: [0.7, 1, 0.7, 1, 0.7, 1], stepTime: 100 }
const fadeTime = 500

/** The view of a land slot that isn't open yet. */
export class TileForestScript extends TileBuildingScript {
  declare vo: TileForestVO
  override baseAssetUrl = 'tile_forest'
  /** It opens for invited friends instead of coins. */
  isInviteExpend = false
  private cleared?: Picture
  private isBlinking = false

  protected override init(): void {
    super.init()
    // The tutorial looks for land by its slot.
    this.ui.name = `forest${this.vo.slot}`
  }

  override reOrder(): void {
    this.owner.depth = this.vo.gridX + this.vo.gridY - 8
  }

  override setConstructState(state: ConstructState): void {
    if (state !== ConstructState.COMPLETE) super.setConstructState(state)
    else this.showClearing(state)
  }

  setBuildKeeper(keepers: number): void {
    this.ui.m_sign.m_text.text = String(keepers)
  }

  /** Blinks to say that it can't be opened yet. */
  playDisableAni(): void {
    if (!this.isBlinking) this.blink(0)
  }

  /** The land is open: stars burst, and the tile fades. */
  setFinishView(): void {
    this.showClearing(ConstructState.NORMAL)
    this.playFinishAni()
    stopTweens(this.owner)
    this.owner.touchable = false
    tween(this.owner, { alpha: 0 }, fadeTime)
  }

  private showClearing(state: ConstructState): void {
    this.turnTo(state)
    this.removeBase()
    this.removeBuildingSite()
    this.loadFinishSite()
  }

  private loadFinishSite(): void {
    const { ui } = this
    this.cleared ??= ui.node
      .addAt(new Picture(), clearing.index)
      .load(clearing.url)
      .move(ui.m_base.x + clearing.x, ui.m_base.y + clearing.y)
  }

  private blink(step: number): void {
    this.isBlinking = step < blink.alphas.length
    if (this.isBlinking) tween(this.owner, { alpha: blink.alphas[step] }, blink.stepTime, ease.linear, () => this.blink(step + 1))
  }
}

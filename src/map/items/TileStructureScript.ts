import { Global } from '../../core/Global'
import { Picture, type Point } from '../../engine'
import { MovieClip, type UiObject } from '../../kit'
import { BuildingType } from '../../model/rules'
import { UI_MapBuildingAccBtn, UI_MapBuildingFinishAni } from '../../ui'
import { ConstructState } from './ConstructState'
import type { BuildingUI } from './looks'
import { TileEvent } from './TileEvent'
import { TileScript } from './TileScript'
import type { TileBuildingVO } from './TileVO'

/** Where the picture of a building site stands, by the side of the footprint. */
const sites: Record<number, Point> = {
  1: { x: -48, y: -48 },
  2: { x: -96, y: -60 },
  3: { x: -144, y: -86 },
  4: { x: -192, y: -112 },
  8: { x: -345, y: -210 },
}

/** The friend's button hangs above the progress bar, or, where there is none, above the roof. */
const accButton = { aboveBar: 40, aboveGround: 280 }

/** What stands on an item's ground, from the building site to the finished house. */
export abstract class TileStructureScript extends TileScript {
  declare vo: TileBuildingVO
  /** Set before the container comes onto the map. */
  ui!: BuildingUI
  /** The folder or atlas of its picture. */
  baseAssetUrl: string = Global.TILE_ASSET_URL
  /** None until the mediator has told it. */
  protected constructState?: ConstructState
  private base?: Picture
  private clip?: MovieClip
  private site?: Picture
  private accBtn?: UI_MapBuildingAccBtn

  initBuildingState(): void {
    this.owner.raise(TileEvent.INIT_BUILDING)
  }

  getConstructState(): ConstructState | undefined {
    return this.constructState
  }

  setConstructState(state: ConstructState): void {
    const before = this.constructState
    if (state === before) return
    const wasAtWork = before === ConstructState.BUILDING || before === ConstructState.COMPLETE
    if (wasAtWork && state === ConstructState.NORMAL) this.playFinishAni()
    this.turnTo(state)
    if (state === ConstructState.BUILDING) {
      this.removeBase()
      this.loadBuildingSite()
      this.checkFriendAcc()
    } else {
      this.loadBase()
      this.removeBuildingSite()
    }
  }

  /** In percent; at 0 there is no bar. */
  setBuildProgress(value: number): void {
    this.ui.m_pBar.value = value
    this.ui.m_pBar.visible = value !== 0
  }

  /** Mirrors the item, but not what must be read. */
  setDirection(direction: number): void {
    const { ui } = this
    this.vo.direction = direction
    this.owner.scaleX = direction
    for (const part of [ui.m_tips, ui.m_buildComplete, ui.m_sign, ui.m_pBar, this.accBtn])
      if (part) part.scaleX = Math.abs(part.scaleX) * direction
  }

  loadBase(): void {
    if (this.base) return
    const { baseUrl, imgX, imgY, aniUrl, aniX, aniY, aniWidth, aniHeight, gridX, gridY } = this.vo
    this.base = show(this.ui.m_base, `${this.baseAssetUrl}/${baseUrl}`, { x: imgX, y: imgY })
    if (!aniUrl || aniUrl === 'null') return
    const clip = new MovieClip(aniUrl).resize(aniWidth, aniHeight).move(aniX, aniY)
    this.ui.m_aniBase.node.add(clip.node)
    clip.loop(3 * gridX + 5 * gridY)
    this.clip = clip
  }

  removeBase(): void {
    this.clip?.dispose()
    this.base?.destroy()
    this.clip = this.base = undefined
  }

  loadBuildingSite(): void {
    const { size, type, keepers } = this.vo
    this.site ??= show(this.ui.m_bsite, `tile_bsite/bsite_${size}.png`, sites[size])
    if (type === BuildingType.tree) return
    this.ui.m_sign.m_text.text = String(keepers)
    // Huts need none: their own keeper builds them.
    this.ui.m_sign.visible = keepers > 0
  }

  removeBuildingSite(): void {
    this.site?.destroy()
    this.site = undefined
  }

  /** The item is deaf meanwhile. The node's own switch is left to the map's controller, which may need it off for longer. */
  playFinishAni(): void {
    const { ui } = this
    const burst = ui.add(UI_MapBuildingFinishAni.createInstance()).move(ui.m_buildComplete.x, ui.m_buildComplete.y)
    ui.touchable = false
    burst.m_ani.play(() => {
      burst.dispose()
      ui.touchable = true
    })
  }

  checkFriendAcc(): void {
    if (this.vo.canAcc) this.showAccBtn()
  }

  showAccBtn(): void {
    if (this.accBtn) return
    const { m_pBar, m_ConstructCtl } = this.ui
    const button = UI_MapBuildingAccBtn.createInstance()
    button.anchorX = button.anchorY = 0.5
    if (m_ConstructCtl.selectedIndex === ConstructState.BUILDING) button.move(m_pBar.x, m_pBar.y - accButton.aboveBar)
    else button.move(0, -accButton.aboveGround)
    button.scaleX = this.vo.direction
    button.onTap(this, this.askForAcc)
    this.owner.add(button.node)
    this.accBtn = button
  }

  disposeAccBtn(): void {
    this.accBtn?.dispose()
    this.accBtn = undefined
  }

  override onDisable(): void {
    this.disposeAccBtn()
    this.removeBase()
    this.ui.dispose()
    super.onDisable()
  }

  /** Only the state and its page, without the pictures. */
  protected turnTo(state: ConstructState): void {
    this.constructState = state
    this.ui.m_ConstructCtl.selectedIndex = state
  }

  private askForAcc(): void {
    this.owner.raise(TileEvent.ACC)
  }
}

const show = (holder: UiObject, address: string, { x, y }: Point) => holder.node.add(new Picture()).load(address).move(x, y)

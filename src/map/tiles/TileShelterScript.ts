import { Node, Picture, type Point } from '../../engine'
import type { UiObject } from '../../kit'
import { BuildingState } from '../../model/rules'
import type { UI_MapBuildingContainer3 } from '../../ui'
import type { DinoVO } from '../figures/skeletons'
import type { TapEnd } from '../gestures/Tap'
import { ConstructState } from '../items/ConstructState'
import { TileBuildingScript } from '../items/TileBuildingScript'
import { TileDinoScript } from './TileDinoScript'
import type { TileShelterVO } from './TileShelterVO'

/** What lies in a shelter; also the page of its component. */
export enum HatchView {
  adult = 0,
  nest = 1,
  egg = 2,
  hatching = 3,
  dating = 4,
  /** On a training trip. */
  away = 5,
}

const points = (...pairs: [number, number][]): Point[] => pairs.map(([x, y]) => ({ x, y }))

/** Where the figures walk within their holders, by the side of the footprint. */
const paths: Record<number, { adult: Point[]; baby: Point[] }> = {
  3: { adult: points([166, 45], [58, 87], [166, 87], [275, 87]), baby: points([166, 148]) },
  4: { adult: points([210, 83], [85, 110], [210, 110], [315, 110]), baby: points([210, 160]) },
}

/** The view of a dinosaur's home, with the adult, its nest or its baby, and the stars of its level. */
export class TileShelterScript extends TileBuildingScript {
  declare vo: TileShelterVO
  declare ui: UI_MapBuildingContainer3
  override baseAssetUrl = 'tile_shelter'
  private dino?: TileDinoScript
  private baby?: TileDinoScript
  private fence?: Picture

  protected override init(): void {
    super.init()
    this.ui.m_egg.m_EggCtl.selectedIndex = this.vo.eggType
  }

  /** The figures follow every call, also one that leaves the state as it is. */
  override setConstructState(state: ConstructState): void {
    super.setConstructState(state)
    if (state === ConstructState.NORMAL) {
      this.loadDino()
      if (this.vo.state >= BuildingState.hatchDone) this.loadBabyDino()
    } else if (state !== ConstructState.NEW) {
      this.removeDino()
      this.removeBabyDino()
    }
  }

  /** The near half of the fence stands in front of the figures. */
  override loadBase(): void {
    super.loadBase()
    this.fence ??= this.ui.m_fence.node.add(new Picture()).load(`${this.baseAssetUrl}/${this.vo.baseUrl.replace('.png', '_front.png')}`)
  }

  override removeBase(): void {
    super.removeBase()
    this.fence?.destroy()
    this.fence = undefined
  }

  setLevelByState(state: BuildingState): void {
    this.vo.level = state < BuildingState.nestBuilding ? 1 : state < BuildingState.eggBuilding ? 2 : 3
    this.ui.m_stars.m_StarNumCtl.selectedIndex = this.vo.level
  }

  setHatchState(page: HatchView): void {
    this.ui.m_HatchCtl.selectedIndex = page
    if (page === HatchView.adult) this.loadDino()
    else if (page >= HatchView.dating) this.removeDino()
  }

  override tapHandler(tap?: TapEnd): void {
    super.tapHandler(tap)
    if (this.constructState === ConstructState.NORMAL) this.dino?.selectAction()
  }

  loadDino(): void {
    const { cfgId, size, dinoUrl: url, dinoX: x, dinoY: y, dinoScale: scale } = this.vo
    this.dino ??= figure(this.ui.m_dino, { isBaby: false, cfgId, url, x, y, scale }, paths[size].adult)
  }

  removeDino(): void {
    this.dino?.owner.destroy()
    this.dino = undefined
  }

  loadBabyDino(): void {
    const { cfgId, size, babyDinoUrl: url, babyX: x, babyY: y, babyScale: scale } = this.vo
    this.baby ??= figure(this.ui.m_bdino, { isBaby: true, cfgId, url, x, y, scale }, paths[size].baby)
  }

  removeBabyDino(): void {
    this.baby?.owner.destroy()
    this.baby = undefined
  }
}

function figure(holder: UiObject, dinoVO: DinoVO, walkPath: readonly Point[]): TileDinoScript {
  const script = Object.assign(new Node().attach(TileDinoScript), { dinoVO, walkPath })
  holder.node.add(script.owner)
  return script
}

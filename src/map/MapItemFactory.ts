import { Facade, type Mediator } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { getRandomValue, settledChoice } from '../core/numbers'
import { Node, type Point, rect } from '../engine'
import { create } from '../kit'
import { type BuildingConfigVO, type DinoBuildingConfigVO, GameConfigManager } from '../model/config'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingType, isDinosaurModel } from '../model/rules'
import { dinoSkeletonUrl } from './figures/skeletons'
import { TileAvatarMediator } from './figures/TileAvatarMediator'
import { TileAvatarScript } from './figures/TileAvatarScript'
import { AvatarType, TileAvatarVO } from './figures/TileAvatarVO'
import { type BuildingUI, TileBuildingScript } from './items/TileBuildingScript'
import type { TileScript } from './items/TileScript'
import { TileSpriteScript } from './items/TileSpriteScript'
import { TileVO } from './items/TileVO'
import { buildingValues, type ItemPlace, shelterValues } from './itemValues'
import { MapGridManager } from './MapGridManager'
import type { MapPoint } from './MapPoint'
import { TileDecMediator } from './tiles/TileDecMediator'
import { TileDinoScript } from './tiles/TileDinoScript'
import { TileForestMediator } from './tiles/TileForestMediator'
import { TileForestScript } from './tiles/TileForestScript'
import { TileForestVO } from './tiles/TileForestVO'
import { TileFuncMediator } from './tiles/TileFuncMediator'
import { TileFuncScript } from './tiles/TileFuncScript'
import { TileShelterMediator } from './tiles/TileShelterMediator'
import { TileShelterScript } from './tiles/TileShelterScript'

/** A view with its mediator, and the start of that one's name. */
type Kind<View> = readonly [view: new () => View, mediator: new (name: string, view: View) => Mediator, name: string]

const shelter: Kind<TileShelterScript> = [TileShelterScript, TileShelterMediator, MediatorName.TileShelterMediator]
const decoration: Kind<TileBuildingScript> = [TileBuildingScript, TileDecMediator, MediatorName.TileDecMediator]
const functional: Kind<TileFuncScript> = [TileFuncScript, TileFuncMediator, MediatorName.TileFuncMediator]
const forest: Kind<TileForestScript> = [TileForestScript, TileForestMediator, MediatorName.TileForestMediator]
const figure: Kind<TileAvatarScript> = [TileAvatarScript, TileAvatarMediator, MediatorName.TileAvatarMediator]

/** Where the pictures stand, by their numbers less 1. */
const trees: readonly Point[] = [
  { x: -381, y: -287 },
  { x: -382, y: -275 },
  { x: -382, y: -286 },
  { x: -382, y: -270 },
]
const statics: readonly Point[] = [
  { x: -252, y: -300 },
  { x: -166, y: -140 },
]
/** What a dinosaur of the scenery may cover. */
const sceneryExtent = rect(-400, -400, 900, 700)

/** Makes the items of the map, stands them on it and gives them their mediators. Each operation returns the item's view. */
export class MapItemFactory {
  static readonly instance = new MapItemFactory()
  /** Keeps the mediators' names apart. */
  private made = 0

  /** A shelter, a decoration or a functional building, by its model. It has no instance id yet. */
  createBuilding(place: ItemPlace): TileBuildingScript {
    const config = GameConfigManager.instance
    const dinosaur = isDinosaurModel(place.cfgId) && config.getDinosaurInfoById(place.cfgId)
    if (dinosaur) return this.createShelter(place, dinosaur)
    const model = config.getBuildingInfoById(place.cfgId)
    if (!model) throw new Error(`There is no model ${place.cfgId}`)
    return model.buildingType === BuildingType.decoration ? this.createDec(place, model) : this.createFuncBuilding(place, model)
  }

  /** The forest on a land slot. */
  createForest(cell: MapPoint, land: Pick<TileForestVO, 'slot' | 'isMine' | 'canAcc'>): TileForestScript {
    return this.createTile(forest, Object.assign(forestValues(cell), land))
  }

  /** Forest that can never be cleared. */
  createBorderForest(cell: MapPoint): TileSpriteScript {
    const vo = forestValues(cell)
    Object.assign(vo, { imgX: -382, imgY: vo.imgY - 120, baseUrl: `tile_forest/${vo.baseUrl}` })
    return stand(Object.assign(attach(TileSpriteScript, vo), { isForest: true }))
  }

  createStaticBuilding(cell: MapPoint, picture: number, enableTouch = false): TileSpriteScript {
    const { x: imgX, y: imgY } = statics[picture - 1]
    const vo = Object.assign(new TileVO(), cell, { imgX, imgY, baseUrl: `tile_static/tile_static_${picture}.png` })
    return stand(Object.assign(attach(TileSpriteScript, vo), { enableTouch }))
  }

  createAvatar(cell: MapPoint, cfgId: number, avatarType: AvatarType, realId = getRandomValue(1, 1_000_000)): TileAvatarScript {
    const vo = Object.assign(new TileAvatarVO(), cell, { cfgId, avatarType, realId, url: `res/avatars/Avatar_${cfgId}_ske.bin` })
    const view = attach(TileAvatarScript, vo)
    // It stands in the middle of four cells.
    if (avatarType === AvatarType.YearMonster) MapGridManager.instance.setGridPos(view.owner, vo.gridX - 0.5, vo.gridY - 0.5)
    return this.enliven(figure, view)
  }

  /** A dinosaur that belongs to the scenery. */
  createDino({ gridX, gridY }: MapPoint, name: string): TileDinoScript {
    const container = MapGridManager.instance.createGridContainer(gridX, gridY)
    const view = container.add(new Node()).attach(TileDinoScript)
    view.dinoVO = { isBaby: false, url: dinoSkeletonUrl(name), x: gridX, y: gridY, scale: [1, 1] }
    view.walkPath = [0, 0, 24].map((y) => ({ x: 0, y }))
    Object.assign(container, { depth: gridX + gridY, extent: sceneryExtent, touchable: false })
    MapGridManager.instance.addContainer(container)
    return view
  }

  private createShelter(place: ItemPlace, model: DinoBuildingConfigVO): TileShelterScript {
    return this.createTile(shelter, shelterValues(place, model))
  }

  private createDec(place: ItemPlace, model: BuildingConfigVO): TileBuildingScript {
    return this.createTile(decoration, buildingValues(place, model), atlasOf(model))
  }

  private createFuncBuilding(place: ItemPlace, model: BuildingConfigVO): TileFuncScript {
    return this.createTile(functional, buildingValues(place, model), atlasOf(model))
  }

  private createTile<View extends TileBuildingScript>(kind: Kind<View>, vo: View['vo'], atlas?: string): View {
    const view = attach(kind[0], vo)
    view.ui = create(`MapBuildingContainer${vo.size}`) as BuildingUI
    view.owner.add(view.ui.node)
    if (atlas) view.baseAssetUrl = atlas
    return this.enliven(kind, view)
  }

  private enliven<View extends TileScript>([, Mediator, name]: Kind<View>, view: View): View {
    Facade.instance.registerMediator(new Mediator(name + ++this.made, stand(view)))
    return view
  }
}

/** A picture's file begins with the name of its atlas. */
const atlasOf = ({ iconUrl }: BuildingConfigVO) => `tile_${iconUrl.split('_')[0]}`

/** A view in a container of its own, not yet on the map. */
function attach<View extends TileScript>(Kind: new () => View, vo: View['vo']): View {
  const view = MapGridManager.instance.createGridContainer(vo.gridX, vo.gridY).attach(Kind)
  view.vo = vo
  return view
}

/** Coming onto the map starts the view. */
function stand<View extends TileScript>(view: View): View {
  MapGridManager.instance.addContainer(view.owner)
  return view
}

/** Each park has woods of its own, the same at every load and for every visitor. */
function forestValues(cell: MapPoint): TileForestVO {
  const picture = settledChoice(trees.length, PlayerManager.instance.userId, cell.gridX, cell.gridY)
  const { x: imgX, y: imgY } = trees[picture]
  return Object.assign(new TileForestVO(), cell, {
    realId: 0,
    size: 8,
    type: BuildingType.tree,
    imgX,
    imgY,
    baseUrl: `forest_${picture + 1}.png`,
  })
}

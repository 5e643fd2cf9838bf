import { Mesh, MeshGeometry, type Texture } from 'pixi.js'
import type { Camera } from './camera'
import { cellTop } from './cells'
import { isDrawnAt } from './drawn'
import { loader } from './loader'
import { MapLayer, MapPlace } from './mapLayer'
import { type Claim, isInHitArea, Node } from './node'

/** A map as map editors write it. */
export interface MapFile {
  orientation: 'orthogonal' | 'isometric'
  width: number
  height: number
  tilewidth: number
  tileheight: number
  /** Row by row the numbers of the tiles; 0 is none. */
  layers: readonly { data: readonly number[] }[]
  tilesets: readonly { firstgid: number; image: string; columns: number }[]
}

/** The screen's middle can reach the outermost cells, so beyond its edge the picture goes on for some tiles, mirrored. */
const margin = 8

/** All layers of tiles as one shape, which costs a single draw call and no work while it moves. */
function drawn({ width, height, tilewidth, tileheight, layers, tilesets }: MapFile, texture: Texture): Mesh {
  const [{ firstgid, columns }] = tilesets
  const [positions, uvs, indices]: [number[], number[], number[]] = [[], [], []]
  for (const { data } of layers)
    for (let row = -margin; row < height + margin; row++)
      for (let column = -margin; column < width + margin; column++) {
        const [x, isBackward] = mirrored(column, width)
        const [y, isUpside] = mirrored(row, height)
        const tile = data[y * width + x] - firstgid
        if (tile < 0) continue
        const first = positions.length / 2
        indices.push(first, first + 1, first + 2, first, first + 2, first + 3)
        const [left, top] = [column * tilewidth, row * tileheight]
        positions.push(left, top, left + tilewidth, top, left + tilewidth, top + tileheight, left, top + tileheight)
        // Half a pixel inside, or the neighbours in the texture would shine through.
        const [u, v] = [(tile % columns) * tilewidth + 0.5, Math.floor(tile / columns) * tileheight + 0.5]
        const [us, vs] = [
          [u, u + tilewidth - 1],
          [v, v + tileheight - 1],
        ]
        const [uLeft, uRight] = isBackward ? us.reverse() : us
        const [vTop, vBottom] = isUpside ? vs.reverse() : vs
        uvs.push(uLeft, vTop, uRight, vTop, uRight, vBottom, uLeft, vBottom)
      }
  const { pixelWidth: wide, pixelHeight: high } = texture.source
  const geometry = new MeshGeometry({
    positions: new Float32Array(positions),
    uvs: new Float32Array(uvs.map((value, i) => value / (i % 2 ? high : wide))),
    indices: new Uint32Array(indices),
  })
  return new Mesh({ geometry, texture })
}

const mirrored = (index: number, count: number): [index: number, isMirrored: boolean] =>
  index < 0 ? [-1 - index, true] : index < count ? [index, false] : [2 * count - 1 - index, true]

/** The address of a file that another one names, seen from there. */
function beside(address: string, name: string): string {
  const folders = address.split('/').slice(0, -1)
  for (const word of name.split('/')) {
    if (word === '..') folders.pop()
    else folders.push(word)
  }
  return folders.join('/')
}

/** The hit area of a place itself counts like what it draws: it is for what is hard to catch, such as somebody who walks. */
const isSeenAt: Claim = (node, x, y) => isDrawnAt(node, x, y) || (node instanceof MapPlace && isInHitArea(node, x, y))

/** The island as a picture, or the cells on it with all that stands there. */
export class TileMap extends Node {
  /** Where the things of a map of cells stand, the lowest layer first. */
  readonly layers: readonly MapLayer[] = []
  private readonly hasCells: boolean

  /** The map in a file. Nothing is called when it can't be had. */
  static load(address: string, done: (map: TileMap) => void): void {
    loader.load([address], () => {
      const file = loader.get<MapFile>(address)
      if (!file) return
      const [sheet] = file.tilesets
      if (!sheet) return done(new TileMap(file))
      const picture = beside(address, sheet.image)
      loader.load([picture], () => {
        const texture = loader.get<Texture>(picture)
        if (texture) done(new TileMap(file, texture))
      })
    })
  }

  constructor(file: MapFile, texture?: Texture) {
    super()
    this.width = file.width * file.tilewidth
    this.height = file.height * file.tileheight
    this.hasCells = file.orientation === 'isometric'
    if (texture) this.view.addChild(drawn(file, texture))
    this.touchable = this.hasCells
    if (this.hasCells) this.layers = file.layers.map(() => this.add(new MapLayer()))
  }

  /** A touch belongs to what is drawn where it falls. Only where nothing is, the hit areas around things count, and the nearest has it. */
  override pick(x: number, y: number): Node | undefined {
    const seen = super.pick(x, y, isSeenAt)
    if (seen) return seen
    let nearest: Node | undefined
    let least = Number.POSITIVE_INFINITY
    super.pick(x, y, (node, ownX, ownY) => {
      const distance = Math.hypot(ownX, ownY)
      if (distance < least && isInHitArea(node, ownX, ownY)) [nearest, least] = [node, distance]
      return false
    })
    return nearest
  }

  /** Shows the part at which a camera looks. */
  follow(camera: Camera): void {
    const { x, y } = this.hasCells ? camera.toStage({ x: 0, y: 0 }) : { x: -camera.left, y: -camera.top }
    this.scale(camera.scale).move(x, y)
    for (const layer of this.layers) layer.show(camera.field)
  }

  /** An empty place at the top vertex of a cell, for one of the layers. */
  createGridContainer(x: number, y: number): MapPlace {
    const top = cellTop(x, y)
    return new MapPlace().move(top.x, top.y)
  }
}

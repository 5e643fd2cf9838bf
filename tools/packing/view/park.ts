/*
 * Builds the ground as one tile map and everything on it as sprites and figures in a single
 * container sorted by depth. `park` loads the map and the atlases side by side, then goes through
 * the things of the sample one by one.
 */
import { CompositeTilemap, settings } from '@pixi/tilemap'
import { Assets, Container, Rectangle, Sprite, Texture } from 'pixi.js'
import type { TileMap } from '../../../assets/art/resources'
import type { Sample } from '../sample'
import { Figure } from './figure'
import { atlas, read } from './load'

/** The island with everything that stands on it. */

async function island(): Promise<Container> {
  // Indices of 16 bits reach 65,536 vertices, which is 16,384 tiles at four each.
  settings.use32bitIndex = true
  const [{ layers, width, tilewidth: tileWidth, tilesets }, { source }] = await Promise.all([
    read<TileMap>('maps/bg_map.json'),
    Assets.load<Texture>('res/tiles/refer.png'),
  ])
  const [{ columns, tilecount }] = tilesets
  const tiles = Array.from({ length: tilecount }, (_, i) => {
    const frame = new Rectangle((i % columns) * tileWidth, Math.floor(i / columns) * tileWidth, tileWidth, tileWidth)
    return new Texture({ source, frame })
  })
  const map = new CompositeTilemap()
  for (const { data } of layers)
    data.forEach((tile, cell) => {
      // 0 is an empty cell and tiles count from 1. With 10 columns, tile 13 is the third picture
      // of the second row.
      if (tile) map.tile(tiles[tile - 1], (cell % width) * tileWidth, Math.floor(cell / width) * tileWidth)
    })
  return map
}

const tileAtlases = 'tile forest shelter hut dec shop struct static'.split(' ').map((name) => `tiles/tile_${name}`)

export interface Park {
  /** Stands beside the items: inside a render group, the tile map would be moved and scaled twice. */
  ground: Container
  items: Container
  /**
   * These stand in `items` as well.
   */
  figures: Figure[]
}

export async function park({ things }: Sample): Promise<Park> {
  // The atlases have to be there before the loop, since `Texture.from` finds pictures by name
  // among what is loaded.
  const [ground] = await Promise.all([island(), ...tileAtlases.map(atlas)])
  const items = new Container({ sortableChildren: true, isRenderGroup: true })
  const figures: Figure[] = []
  for (const { picture, x, y, depth, scale = 1, action } of things) {
    const shown = action ? await Figure.create(picture, action) : new Sprite(Texture.from(picture))
    if (shown instanceof Figure) figures.push(shown)
    shown.position.set(x, y)
    // A negative scale mirrors a figure; the height takes the absolute value, or it would stand on
    // its head.
    shown.scale.set(scale, Math.abs(scale))
    shown.zIndex = depth
    items.addChild(shown)
  }
  return { ground, items, figures }
}

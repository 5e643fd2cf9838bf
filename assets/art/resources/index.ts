import type { Skeleton } from '../creature'
import type { Effect } from '../scenes'
import { digits } from './digits'
import { dinosaurAtlases, skeletons } from './dinosaurs'
import { animations } from './effects'
import { eventFiles, hosted } from './events'
import { type Film, films } from './films'
import { cleared, ground } from './ground'
import { iconAtlases, iconFiles } from './icons'
import { mapIcons } from './mapIcons'
import { maps, type TileMap, tilePicture } from './maps'
import { packages } from './packages'
import { packagePictures } from './packs'
import { named, type Picture } from './picture'

export { playing } from './films'
export { placing } from './ground'
export { bounds, cut, type Picture, svgOf } from './picture'
export type { TileMap }

export interface Resources {
  /** Files with one picture: PATH.png. */
  pictures: Record<string, Picture>
  /** Files with many pictures: PATH.png and PATH.json. The game calls them by the last word of the path, "/" and their own name. */
  atlases: Record<string, Record<string, Picture>>
  /** PATH_ske.bin and PATH_ske.png. */
  skeletons: Record<string, Skeleton>
  /** PATH.ani, with its pictures in PICTURES.atlas and PICTURES.png. */
  animations: Record<string, Effect & { pictures: string }>
  /** What plays over pictures of the map, as "ui://animation/NAME". */
  films: Record<string, Film>
  /** PATH.json */
  maps: Record<string, TileMap>
  /** Packages of the user interface, PATH.bin with PATH_atlas0.png, and how many such pages the game loads for each. */
  packages: Record<string, number>
  /** Pictures that a package holds because a table names them. */
  packagePictures: Record<string, Record<string, Picture>>
  /** Lies on the game's host instead. */
  hosted: Record<string, Picture>
}

/** Every picture under res/, with what makes it. */
export const resources: Resources = {
  pictures: {
    ...iconFiles,
    ...eventFiles,
    ...named(
      digits,
      (name) => `fonts/${name}`,
      (picture) => picture,
    ),
    'tiles/refer': tilePicture,
    'tiles/tile_bsite/forest_finish': cleared,
  },
  atlases: {
    ...named(
      ground,
      (name) => `tiles/${name}`,
      (frames) => frames,
    ),
    ...iconAtlases,
    'icons/mapIcon': mapIcons,
    ...dinosaurAtlases,
  },
  skeletons,
  animations,
  films,
  maps,
  packages,
  packagePictures,
  hosted,
}

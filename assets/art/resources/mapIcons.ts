import { buildings } from '../buildings'
import { place } from '../svg'
import { ground } from './ground'
import { bounds, type Picture } from './picture'

/** Houses on their own ground, for the window in which a keeper tells about his home. */

/** The window gives every house the proportions of its picture on the map, so this one is given the same. */
function onGround(name: string): [string, Picture] {
  const { cells, drawing } = ground[`tile_${name.split('_')[0]}`][name]
  const house = bounds(drawing)
  const whole = place(0, 0, buildings.thatchedHut.pad, cells / 3) + drawing
  const { x, y, width, height } = bounds(whole)
  const size = Math.max(width / house.width, height / house.height)
  const [wide, high] = [Math.ceil(house.width * size), Math.ceil(house.height * size)]
  return [name, { drawing: whole, field: { x: Math.round(x - (wide - width) / 2), y: y - (high - height), width: wide, height: high } }]
}

const halls = ['struct_rescueCentre', 'struct_diningRoom', 'struct_lostAndFound', 'struct_arena', 'struct_warehouse', 'static_beastPalace']
export const mapIcons: Record<string, Picture> = Object.fromEntries([...Object.keys(ground.tile_hut), ...halls].map(onGround))

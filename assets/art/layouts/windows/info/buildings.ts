import type { Layout } from '../../model'
import { child, empty, filling, from, icon, use, words } from '../../parts'
import { cross, heading } from '../frame'

/** What a building is and brings. */

/** A picture as large as a shop shows it, here half as large again; it stands on its foot. */
const building = (x: number, y: number) => child('image', empty, [x, y], [170, 150], { anchor: [0.5, 1], scale: 1.5 })

const earning = { on: { c1: 0 } }

/** A sum behind its picture. */
const gain = (name: string, x: number) =>
  child(name, words('0', 32, 'brown', 'left'), [x, 375], [112, 42], { anchor: [0, 0.5], ...earning })

export const buildings: Record<string, Layout> = {
  /** On its second page it tells about a building that earns nothing. */
  BuildingInfoWin_2: {
    size: [480, 530],
    controllers: ['c1'],
    children: [
      filling('n0', use('WindowFrame')),
      from('dragArea', { skin: 'clearing' }, [32, 54], [416, 276]),
      from('contentArea', { skin: 'row' }, [52, 344], [376, 64], earning),
      building(240, 306),
      heading(),
      gain('coin', 126),
      child('n11', icon('coin'), [96, 375], [46, 46], earning),
      child('n12', icon('experience'), [284, 375], [46, 46], earning),
      gain('star', 314),
      child('description', words('', 27), [240, 452], [380, 76], earning),
      cross('closeBtn'),
      from('about', words('', 24, 'brown', 'left'), [52, 344], [376, 146], { on: { c1: 1 } }),
    ],
  },
  /** Where a keeper lives, he introduces his house. */
  BuildingInfoWin_1: {
    size: [820, 430],
    children: [
      filling('n0', use('WindowFrame')),
      from('dragArea', { skin: 'clearing' }, [32, 56], [330, 320]),
      from('contentArea', { skin: 'row' }, [374, 56], [414, 322]),
      building(197, 338),
      heading(),
      from('description', words('', 26, 'brown', 'left'), [400, 76], [364, 184]),
      child('keeper', empty, [712, 376], [140, 140], { anchor: [0.5, 1] }),
      cross('closeBtn'),
    ],
  },
}

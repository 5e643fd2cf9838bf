import type { Layout } from '../../model'
import { child, empty, filling, from, icon, use, words } from '../../parts'
import { cross, ground, heading } from '../frame'

/** Lost things. */

export const lost: Record<string, Layout> = {
  /** Somebody from the park asks for help. */
  BuildingLostCenterTaskWin: {
    size: [780, 450],
    children: [
      ground('n9'),
      from('n0', { skin: 'speech' }, [286, 66], [460, 218]),
      filling('dragArea', empty),
      filling('contentArea', empty),
      child('taskInfo', words('', 27), [516, 162], [400, 170]),
      heading(),
      cross('close'),
      child('people', empty, [160, 406], [200, 200], { anchor: [0.5, 1], scale: 1.45 }),
      child('confirmBtn', use('BuildingMainBtn'), [622, 362], [230, 78]),
      child('award_xp', words('', 30, 'brown', 'left'), [352, 364], [140, 42], { anchor: [0, 0.5] }),
      child('icon_star', icon('experience'), [318, 364], [52, 52]),
    ],
  },
}

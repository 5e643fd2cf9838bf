import { after } from '../../../lists'
import { type Endpoints, endpoint, mustStillBe } from '../../../net/endpoint'
import { optional, whole } from '../../../net/fields'
import { catLog, playCat } from '../../../offers/dated/luckyCat'

export const luckyCat = {
  /** The game also asks when a spin's reply has been lost, and the new diamonds with it. */
  '/action/luckyCat/getNextId': endpoint({}, ({ player }) => ({ nextId: player.dated.catRound, diamond: player.diamonds })),

  '/action/luckyCat/reward': endpoint({ id: optional(whole) }, ({ desk, player, now }, { id }) => {
    mustStillBe(player.dated.catRound, id)
    return { addDiamond: playCat(desk, player, now, Math.random) }
  }),

  '/action/luckyCat/refresh': endpoint({ maxId: whole }, ({ desk }, { maxId }) => ({
    logs: after(desk.openOrBlank(catLog).winners, maxId),
  })),
} satisfies Endpoints

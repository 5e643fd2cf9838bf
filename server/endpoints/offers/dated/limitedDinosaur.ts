/*
 * Places a limited dinosaur that waits for the player, taking the model from the table row and not
 * from the request.
 */
import { type Endpoints, endpoint, must } from '../../../net/endpoint'
import { whole } from '../../../net/fields'
import { waitingOffer } from '../../../offers/dated/limitedDinosaur'
import { placeNew, spot } from '../../../park/placing'
import { limitedDinosaurs } from '../../../tables'

export const limitedDinosaur = {
  '/action/activity/buildingReward': endpoint({ id: whole, ...spot }, (call, { id, ...at }) => {
    const row = limitedDinosaurs.get(id)
    must(row)
    // Compares the row objects themselves, so waitingOffer must return the table's own row; a copy
    // would be refused.
    return placeNew(call, row.buildingId, at, () => must(waitingOffer(call.player) === row))
  }),
} satisfies Endpoints

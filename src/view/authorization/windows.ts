/*
 * Ties the `playerAuthorization` view type to its script and mediator, and passes the argument
 * given on opening to the script's `init`, leaving out the second-layer flag that comes before it.
 */
import { ViewType } from '../../core/ViewType'
import { type WindowRows, windowRow } from '../windows/factory'
import type { OpenAutorizationFrom } from './OpenAutorizationFrom'
import { PlayerAuthorizationWindowMediator } from './PlayerAuthorizationWindowMediator'
import { PlayerAutorizationWindowScript } from './PlayerAutorizationWindowScript'

export const authorizationWindows = {
  [ViewType.playerAuthorization]: windowRow({
    script: PlayerAutorizationWindowScript,
    mediator: PlayerAuthorizationWindowMediator,
    init: (script, _secondLayer, from: OpenAutorizationFrom) => script.init(from),
  }),
} satisfies WindowRows

/*
 * Ties the social window's view type to its script and mediator, for the window factory.
 */
import { ViewType } from '../../../core/ViewType'
import { type WindowRows, windowRow } from '../../windows/factory'
import type { SocialTab } from './SocialEvent'
import { SocialWindowMediator } from './SocialWindowMediator'
import { SocialWindowScript } from './SocialWindowScript'

export const friendWindows = {
  [ViewType.socialWin]: windowRow({
    script: SocialWindowScript,
    mediator: SocialWindowMediator,
    // An omitted tab arrives as undefined, so the script's default applies, the card.
    init: (script, _, tab?: SocialTab) => script.init(tab),
  }),
} satisfies WindowRows

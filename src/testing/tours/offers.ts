import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import { MonthCardPrompType } from '../../model/vo'
import type { Game } from '../game'
import { switchOffers, tapOffer } from '../offers'
import type { Stop } from './Stop'

/** A stop in an edition that sells. */
const selling = (kind: ViewType, reach: Stop['reach'], close = 'close'): Stop => ({
  kind,
  reach: async (game) => {
    switchOffers(true, false)
    await game.reload()
    await reach(game)
  },
  leave: async (game) => {
    await game.tap(close)
    switchOffers(false)
  },
})

async function offerBundle(game: Game) {
  const { offers } = await game.saved()
  await game.change({ offers: { ...offers, bundle: { id: 50102, since: clock.now, isBought: false } } })
  await game.reload()
  await game.tap('timeBundleBtn')
}

function prompt(game: Game) {
  game.send(NoteName.MONTH_CARD_PROMPT, { type: MonthCardPrompType.GOLD, id: 0 })
  return game.play(1200)
}

/** Its ways lead through a day's free chests, or through the arena. */
function openDiamondShop(game: Game) {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  windows.openWindow(ViewType.diamongShop)
  return game.play(1200)
}

export const offersTour: readonly Stop[] = [
  { kind: ViewType.monthCardExpWin, reach: (game) => tapOffer(game, 'monthCardExpBtn') },
  selling(ViewType.diamongShop, openDiamondShop),
  selling(ViewType.firstRechargeWin, (game) => tapOffer(game, 'firstRechargeBtn')),
  selling(ViewType.giftBoxWin1, (game) => tapOffer(game, 'OneRechargeBtn'), 'closeBtn'),
  selling(ViewType.dailyRechargeBundleWin, (game) => tapOffer(game, 'dailyRechargeBundleBtn')),
  selling(ViewType.monthCardWin, (game) => tapOffer(game, 'monthCardBtn'), 'closeBtn'),
  selling(ViewType.monthCardPrompt, prompt, 'closeBtn'),
  selling(ViewType.timeLimitedBundleWin, offerBundle),
]

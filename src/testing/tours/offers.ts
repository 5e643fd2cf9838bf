/*
 * Leads to the windows of offers and payments. Most of them exist for a player only where the game
 * sells, so selling wraps a way with the switch turned on before it and off after it. The ways
 * themselves tap an offer, change the saved offers, refuse a payment or send a notification.
 */
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { clock } from '../../engine'
import { MonthCardPrompType } from '../../model/vo'
import type { Game } from '../game'
import { answerTill, switchOffers, tapOffer } from '../offers'
import type { Stop } from './Stop'
import { openUnlisted } from './steps'

/** A stop in an edition that sells. */
const selling = (kind: ViewType, reach: Stop['reach'], close = ['close']): Stop => ({
  kind,
  hasOwnPark: true,
  // The switch comes before the restart, so that the park begins with its offers. The given way
  // then starts from the home screen.
  reach: async (game) => {
    switchOffers(true, false)
    await game.restart('started')
    await reach(game)
  },
  leave: async (game) => {
    // The window below comes back with its guard up.
    for (const button of close) await game.tap(button, 2600)
    switchOffers(false)
  },
})

async function offerBundle(game: Game) {
  const { offers } = await game.saved()
  // Spreading the saved offers keeps the others as they are and replaces just the bundle, whose
  // time begins at the present.
  await game.change({ offers: { ...offers, bundle: { id: 50102, since: clock.now, isBought: false } } })
  await game.reload()
  await game.tap('timeBundleBtn')
}

/**
 * The prompt after a refusal stands above the bundle window, so this stop closes two windows:
 * closeBtn for the prompt, then close for the one below.
 */
async function refusePayment(game: Game) {
  await tapOffer(game, 'dailyRechargeBundleBtn')
  await game.tap('purchaseBtn')
  await answerTill(game, 'refuse')
}

function prompt(game: Game) {
  game.send(NoteName.MONTH_CARD_PROMPT, { type: MonthCardPrompType.GOLD, id: 0 })
  return game.play(1200)
}

export const offersTour: readonly Stop[] = [
  { kind: ViewType.monthCardExpWin, reach: (game) => tapOffer(game, 'monthCardExpBtn') },
  // Its ways lead through a day's free chests, or through the arena.
  selling(ViewType.diamongShop, (game) => openUnlisted(game, ViewType.diamongShop)),
  selling(ViewType.firstRechargeWin, (game) => tapOffer(game, 'firstRechargeBtn')),
  selling(ViewType.giftBoxWin1, (game) => tapOffer(game, 'OneRechargeBtn'), ['closeBtn']),
  selling(ViewType.dailyRechargeBundleWin, (game) => tapOffer(game, 'dailyRechargeBundleBtn')),
  selling(ViewType.monthCardWin, (game) => tapOffer(game, 'monthCardBtn'), ['closeBtn']),
  selling(ViewType.monthCardPrompt, prompt, ['closeBtn']),
  selling(ViewType.timeLimitedBundleWin, offerBundle),
  selling(ViewType.customServicePrompt, refusePayment, ['closeBtn', 'close']),
]

import { blankEvents, eventsDay } from '../../server/events/state'
import { Global } from '../core/Global'
import { PlatConfig } from '../core/PlatConfig'
import { ConstForGame } from '../model/rules'
import { Plat } from '../platform/Plat'
import type { Game } from './game'
import { canTouch } from './home'
import { find } from './screen'

/** What `--offers yes` does to the page. The home screen follows with the next reload. The service's reward opens a window. */
export function switchOffers(on: boolean, hasService = on): void {
  Object.assign(Global, { MONTHCARD: on, SHOW_WIN: on, HAS_RED_BAG: on, PAYMENT: on })
  PlatConfig.CanService = hasService
  Plat.instance.supportPayment = on
}

/** Taps a button of the drawer, which may have to be opened first. */
export async function tapOffer(game: Game, name: string): Promise<void> {
  const button = find(name)
  if (!button || !canTouch(button)) await game.tap('drawerBtn')
  await game.tap(name)
}

/** What the app's till shows, if it is open. */
export const till = () => document.querySelector('.shell-notice')?.textContent

/** Taps a button of the app's till, and waits for what comes of it. */
export async function answerTill(game: Game, answer: 'pay' | 'refuse', wait = 1500): Promise<void> {
  const button = document.querySelector<HTMLElement>(`.shell-notice button[value="${answer === 'pay' ? answer : ''}"]`)
  if (!button) throw new Error('The app shows no order.')
  button.click()
  await game.play(wait)
}

/** For a park whose free chests are used up: until then, every way to the diamond shop leads to one of them. */
export const withoutChests = () => ({
  events: { ...blankEvents(), today: { ...eventsDay(), chests: ConstForGame.MAX_RAND_DIAMOND_TIMES } },
})

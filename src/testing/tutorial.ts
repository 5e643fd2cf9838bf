import { Facade } from '../core/facade'
import { ProxyName } from '../core/ProxyName'
import type { Point } from '../engine'
import { find, type Game } from './game'

/** Plays the tutorial as a player who does what he is shown. */

/** The running step; 0 when there is none. */
export const guideStep = () => Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)?.step?.step ?? 0

/** Where the running step wants the finger, once that can be seen: below the arrow's tip, or on the window's only button. */
export function shownSpot(): Point | undefined {
  const step = Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)?.step
  if (!step) return
  const arrow = find('GuideArrow')
  if (arrow) return arrow.toStage(arrow.width / 2, arrow.height + 45)
  const button = step.arrowDir ? undefined : find(`${step.endUI}/${step.endBtn}`)
  return button?.toStage(button.width / 2, button.height / 2)
}

/** Plays until the step shows its target and all has come to rest, or until it has passed by itself. */
export async function awaitTarget(game: Game): Promise<void> {
  const step = guideStep()
  await game.until(() => shownSpot() || guideStep() !== step, 8000)
  await game.play(900)
  if (find('BuildingPlayerLevelUpWin')) await game.tap('BuildingPlayerLevelUpWin/close')
}

/** Taps where the step points until it is over; a site has to be ready first. */
export async function followStep(game: Game): Promise<void> {
  const step = guideStep()
  await awaitTarget(game)
  for (let tries = 0; guideStep() === step; tries++) {
    if (tries === 6) throw new Error(`Stuck at step ${step}.`)
    const spot = shownSpot()
    if (spot) await game.tap(spot, 100)
    if (guideStep() === step) await game.play(1500)
  }
}

/** Up to the beginning of a step, or to the end. */
export async function followUntil(game: Game, step = 0): Promise<void> {
  while (guideStep() && guideStep() !== step) await followStep(game)
}

/*
 * Leads to the windows about keeping dinosaurs: hatching, breeding, feeding, trips, the patrol's
 * warning and the handbook. Most ways are chains of taps from the home screen or from a selected
 * building, and the shared beginnings are kept as functions that longer ways continue. Two stops
 * change the park itself and so bring their own way out.
 */
import { ViewType } from '../../core/ViewType'
import { clock } from '../../engine'
import { uiOf } from '../../kit'
import { PlayerManager } from '../../model/PlayerManager'
import { Model } from '../../model/rules'
import type { Game } from '../game'
import { shown } from '../screen'
import { visit } from '../tiles'
import { topUi } from '../windows'
import type { Stop } from './Stop'
import { fromBuilding, tapping } from './steps'

/** Taps the first of the top window's objects with this name, or a later one. */
export const tapNth = (game: Game, name: string, index = 0) =>
  game.tap(
    shown(topUi().node)
      .map(uiOf)
      .filter((one) => one?.name === name)[index]!,
  )

const toDiningRoom = (game: Game) => fromBuilding(game, Model.diningRoom, 'dinnerBtn')
const toTripChoice = (game: Game) => fromBuilding(game, Model.arena, 'dinoExploreBtn', 'item_1')
const toHandbook = tapping('dinosaur', 'illustratedHandbookBtn')

export const careTour: readonly Stop[] = [
  { kind: ViewType.hatchingCentre, reach: tapping('dinosaur', 'hatchery') },
  { kind: ViewType.hatchingCentreList, reach: tapping('dinosaur', 'hatchery', 'slot_1/slotBtn') },
  {
    kind: ViewType.newDinosaurBabyWin,
    hasOwnPark: true,
    // The slot is tapped twice: the first tap brings up the list, and the second, after the choice
    // made there, ends at the baby's window.
    async reach(game) {
      // Below the level of the daily tasks, whose windows would come in between.
      await game.restart('started', { level: 6 })
      await tapping('dinosaur', 'hatchery', 'slot_1/slotBtn', 'displayPanel/btn', 'slot_1/slotBtn')(game)
    },
    // Walker runs this in place of its own closing loop. If a window still stands beneath, the
    // next prepare finds it on top and restarts the park.
    leave: (game) => game.tap('HatcheryCentreNewBabyWin/btn'),
  },
  { kind: ViewType.breedCentre, reach: tapping('dinosaur', 'breeding') },
  { kind: ViewType.breedCentreList, reach: tapping('dinosaur', 'breeding', 'slot1') },
  { kind: ViewType.dinosaurKitchenWin, reach: (game) => fromBuilding(game, Model.diningRoom, 'kitchenBtn'), pages: ['tab_2'] },
  { kind: ViewType.dinosaurDinnerWin, reach: toDiningRoom },
  { kind: ViewType.dinosaurDinnerSelectWin, reach: (game) => toDiningRoom(game).then(() => game.tap('feedBtn')) },
  { kind: ViewType.dinosaurDinnerIllustrationWin, reach: (game) => toDiningRoom(game).then(() => game.tap('illustrateBtn')) },
  {
    kind: ViewType.dinosaurPoliceWarningWin,
    // The hour of 3_600_000 ms counts from clock.now when the way is taken, not from when this
    // list is built.
    reach: (game) => visit(game, { patrols: [{ unlocked: true, dinosaur: 0, until: clock.now + 3_600_000 }] }),
    async leave(game) {
      await game.tap('DinosaurPoliceWarningWin/close')
      // Must be cleared before the reload, just as visit sets it before its own. The reload is
      // counted by Walker's spy, so a following stop without its own park gets a fresh one.
      PlayerManager.instance.visitId = undefined
      await game.reload()
    },
  },
  { kind: ViewType.dinosaurExploreWin, reach: (game) => fromBuilding(game, Model.arena, 'dinoExploreBtn') },
  { kind: ViewType.dinosaurExploreSelectWin, reach: toTripChoice },
  {
    kind: ViewType.dinosaurExploreConfirmWin,
    async reach(game) {
      await toTripChoice(game)
      // tapNth searches the top window at the moment of the call, so the trip choice has to be
      // open by then.
      await tapNth(game, 'DinosaurExploreSelectItem')
      await game.tap('startExploreBtn')
    },
  },
  { kind: ViewType.dinosaurIllustratedHandbookWin, reach: toHandbook },
  {
    kind: ViewType.dinosaurIllustratedHandbookDeitalWin,
    reach: (game) => toHandbook(game).then(() => tapNth(game, 'DinosaurIllustrationCell')),
  },
]

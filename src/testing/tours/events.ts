/*
 * Leads to the windows of gifts, bonuses and daily events. The first five stops tap their way
 * through the common started park, while the others restart with a small park in which just the
 * wanted thing waits. The exported openers can be used apart from the tour, and their options
 * choose between variants of the same event. Walker passes them the game alone, so the tour gets
 * the defaults.
 */
import { ViewType } from '../../core/ViewType'
import { CoinCollectionManager } from '../../model/CoinCollectionManager'
import { BuildingState, Model } from '../../model/rules'
import type { Game } from '../game'
import { homeView } from '../home'
import { item, minutes, tapItem } from '../tiles'
import type { Stop } from './Stop'
import { tapping, withOwnParks } from './steps'

/** The only dinosaur of these parks. */
export const raptor = 40005

/** Below the level of the daily tasks, whose windows would come in between. */
export const young = { level: 6, xp: 0 }

/**
 * A function rather than a constant, because openChest needs the panel of the home view as it is
 * after the restart.
 */
const top = () => homeView().ui.m_panel_top

export const openPiggyBank = (game: Game) => game.tap('piggyBankBtn')

/** Taps a button of the drawer, which is opened if need be. */
export async function fromDrawer(game: Game, button: string): Promise<void> {
  // Without a drawer script the opening is skipped, and the button is tapped as it stands.
  homeView().getActivityButtonScript()?.setPanelOpen(true)
  await game.tap(button)
}

export async function openChest(game: Game): Promise<void> {
  await game.restart('started', young)
  await game.tap(top().m_wxAwardPanel.m_randomAwardBtn)
}

export async function openGift(game: Game, { withWarehouse = true } = {}): Promise<void> {
  // The warehouse decides what awardBtn leads to: with it the award is shown, without it the
  // window that offers to build one.
  const items = [item(raptor, [47, 47]), ...(withWarehouse ? [item(Model.warehouse, [43, 43])] : [])]
  await game.restart('empty', { ...young, coins: 5000, items, gifts: [raptor] })
  await tapItem(game, raptor)
}

export async function openCoinBonus(game: Game, fields = young): Promise<void> {
  const shelter = item(raptor, [47, 47])
  // item() marks the raptor as collected just now. Moving that back by 60 * 60,000 = 3,600,000 ms
  // leaves an hour's earnings to be collected by the tap.
  await game.restart('empty', { ...fields, items: [{ ...shelter, collected: shelter.collected - 60 * minutes }] })
  CoinCollectionManager.instance.getDinosaur()
  await tapItem(game, raptor)
}

export async function openRelease(game: Game, { state = BuildingState.hatchDone, double = true } = {}): Promise<void> {
  // The two items stand on separate spots, and the raptor's model is also its instance id, so
  // release.dinosaur fits both.
  const items = [item(raptor, [47, 47], state), item(Model.rescueCentre, [43, 43])]
  await game.restart('empty', { ...young, items, release: { from: 1, dinosaur: raptor, double } })
  await game.tap('freeDino')
}

export const eventsTour: readonly Stop[] = [
  { kind: ViewType.dailySignWin, reach: (game) => fromDrawer(game, 'dailySignBtn') },
  { kind: ViewType.activityInviteGiftWin, reach: (game) => fromDrawer(game, 'shareBtn') },
  { kind: ViewType.activityAnnouncementWin, reach: (game) => game.tap('announcementBtn') },
  { kind: ViewType.piggyBankWin, reach: openPiggyBank },
  { kind: ViewType.superAward2, reach: tapping('shop', 'bank') },
  ...withOwnParks([
    { kind: ViewType.randomDiamondWin, reach: openChest },
    { kind: ViewType.randomDiamondAwardWin, reach: (game) => openChest(game).then(() => game.tap('get')) },
    { kind: ViewType.superAward, reach: openCoinBonus },
    {
      kind: ViewType.alertGoldWin,
      // Takes the way to superAward2 again and goes one tap further, to the alert that follows
      // ad_btn.
      async reach(game) {
        await game.restart('started', young)
        for (const button of ['shop', 'bank']) await game.tap(button)
        await game.tap('ad_btn', 2200)
      },
      leave: (game) => game.tap('yesBtn'),
    },
    { kind: ViewType.dinosaurGiftWin, reach: openGift },
    { kind: ViewType.dinosaurGiftAwardWin, reach: (game) => openGift(game).then(() => game.tap('awardBtn')) },
    {
      kind: ViewType.dinosaurGiftBuildWarehouseWin,
      reach: (game) => openGift(game, { withWarehouse: false }).then(() => game.tap('awardBtn')),
      // Starting to build closes the offer but begins placing a warehouse, so that has to be
      // cancelled as well.
      leave: (game) => game.tap('buildBtn').then(() => game.tap('cancelBtn')),
    },
    { kind: ViewType.viriRudurezeInfo, reach: openRelease },
  ]),
]

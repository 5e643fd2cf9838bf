import { common } from './common'
import { homeActions } from './homeActions'
import { homeChat } from './homeChat'
import { homeGame } from './homeGame'
import { homeOffers } from './homeOffers'
import { homePanels } from './homePanels'
import { homeVisit } from './homeVisit'
import { homeWindows } from './homeWindows'
import { joined } from './joined'
import { loading } from './loading'
import type { Layout } from './model'
import { areas as windows } from './windows'

export type { Child, Layout, Look, Move, Words } from './model'
export { pictures } from './pictures'
export { paint, pieces } from './skins'
export { films } from './windows/map/clips'

/** The components by what they belong to. */
export const areas: Record<string, Record<string, Layout>> = {
  common,
  homePanels,
  homeActions,
  homeOffers,
  homeChat,
  homeGame,
  homeVisit,
  homeWindows,
  loading,
  ...windows,
}

/** Every component of the game, by name; places are told in px of a stage 1334 wide. */
export const layouts = joined(...Object.values(areas))

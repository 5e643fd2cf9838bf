import { expect } from 'vitest'
import type { Item } from '../../server/park/Player'
import { Facade, type Mediator } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { stage } from '../engine'
import type { UiObject } from '../kit'
import { TileBuildingScript } from '../map/items/TileBuildingScript'
import { TileForestScript } from '../map/tiles/TileForestScript'
import { BuildingState, isDinosaurModel } from '../model/rules'
import type { HomeSceneScript } from '../view/home/HomeSceneScript'
import { SceneState } from '../view/home/modes'
import { onMap } from './map'
import { pointOf, shown } from './screen'

export const homeView = () => Facade.instance.retrieveMediator<Mediator<HomeSceneScript>>(MediatorName.HomeSceneMediator)!.view

/** Whether a finger on its middle would reach it. */
export function canTouch(object: UiObject): boolean {
  try {
    pointOf(object)
    return true
  } catch {
    return false
  }
}

/** The instance or the land slot that is selected. The map marks it, and the home screen has its row of buttons: never one without the other. */
export function selected(): string | undefined {
  const nameOf = (id: number, slot?: number) => (slot ? `land ${slot}` : `item ${id}`)
  const { selection, getCurFSMStatus } = homeView()
  const { building, land } = getCurFSMStatus() === SceneState.SelectedMode ? selection : {}
  const one = building || land ? nameOf(building?.realId ?? 0, land?.id) : undefined
  const marked = onMap(TileBuildingScript).filter(({ selectMode }) => selectMode)
  const names = marked.map((item) => nameOf(item.vo.realId, item instanceof TileForestScript ? item.vo.slot : undefined))
  expect(names, 'marked on the map').toEqual(one ? [one] : [])
  return one
}

/** The mode, and the panels that a player sees. */
export function screen(): string {
  const { ui } = homeView()
  const panels = { top: ui.m_panel_top, menu: ui.m_panel_bottom, row: ui.m_selectedPanel, confirm: ui.m_editPanel_bottom }
  const seen = Object.entries({ ...panels, game: ui.m_miniGamePanel }).filter(([, panel]) => {
    const { y } = panel.toStage(0, panel.height / 2)
    return shown().includes(panel.node) && y > 0 && y < stage.height
  })
  return [SceneState[homeView().getCurFSMStatus()], ...seen.map(([name]) => name)].join(' ')
}

export const screens = {
  normal: 'NormalMode top menu',
  selected: 'SelectedMode top row',
  editing: 'EditingMode top confirm',
  window: 'PopWindowMode',
  game: 'MiniGameMode game',
}

/** Items for a park on the start land, four in a line. A building's instance is its place in the list, from 1. */
export const items = (...all: readonly (number | (Partial<Item> & { model: number }))[]): Item[] =>
  all.map((one, i) => {
    const item = typeof one === 'number' ? { model: one } : one
    const id = isDinosaurModel(item.model) ? item.model : i + 1
    const [x, y] = [43 + 4 * (i % 4), 43 + 4 * Math.floor(i / 4)]
    return { id, x, y, state: BuildingState.built, until: 0, collected: 0, direction: 1, speedUps: 0, ...item }
  })

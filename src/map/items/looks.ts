import type { Transition } from '../../kit'
import type { UI_MapBuildingContainer1 } from '../../ui'

/** What the containers of all sizes have. */
export type BuildingUI = UI_MapBuildingContainer1

/** How the ground of an item is marked. */
export interface Marks {
  isSelected: boolean
  isEdited: boolean
  isInConflict: boolean
}

const tints = { conflict: '#ff0000', edited: '#21eb00', plain: '#ffffff' }

function keepPlaying(transition: Transition, plays: boolean): void {
  if (!plays) transition.stop()
  else if (!transition.playing) transition.playLoop()
}

/** White ground for what is selected; green with arrows for what is moved, or red where it can't stand. */
export function showMarks(ui: BuildingUI, { isSelected, isEdited, isInConflict }: Marks): void {
  const isMarked = isSelected || isEdited
  const ground = [ui.m_bottom, ui.m_border1, ui.m_border2, ui.m_border3, ui.m_border4]
  for (const part of ground) part.visible = isMarked
  ui.m_arrow.visible = isEdited
  for (const part of [ui.m_arrow, ...ground]) part.colour = isInConflict ? tints.conflict : isEdited ? tints.edited : tints.plain
  for (const transition of [ui.m_t1, ui.m_t2, ui.m_t3, ui.m_t4, ui.m_t5]) keepPlaying(transition, isMarked)
  keepPlaying(ui.m_t6, isEdited)
}

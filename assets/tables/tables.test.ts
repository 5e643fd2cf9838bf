import { expect, test } from 'vitest'
import { missingResources } from '../art/resources/check'
import texts from '../lang/zh-CN.json'
import { gameConfig } from './build'
import { check } from './check'
import { goals, playMonth } from './month'
import type { Sections } from './tables/rows'

const { Tool: _, Version: __, ...sections } = gameConfig() as Sections

test('the tables hold together', () => expect(check(sections)).toEqual([]))

/** The tables with one value changed, in the first row of a section. */
const changed = (section: string, column: string, value: string | number): Sections => ({
  ...sections,
  [section]: sections[section].with(0, { ...sections[section][0], [column]: value }),
})

test.each([
  ['dinosaurBuildingInfo', 'gridConstant', 4, 'a footprint of 9 or 16 cells'],
  ['dinosaurBuildingInfo', 'cycleTime', '300', 'wrong or unknown columns cycleTime'],
  ['goods', 'buildingId', 40999, 'its model exists'],
  ['expand', 'id', 2, 'its number is taken'],
])('%s with %s %j is refused', (section, column, value, reason) => {
  expect(check(changed(section, column, value)).join()).toContain(reason)
})

test.each([
  ['buildingInfo', 'url', 'hut_none', 'tile_hut/hut_none'],
  ['buildingInfo', 'breederUrl', 'none', 'NPC/none'],
  ['buildingInfo', 'aniUrl', 'none', 'ui://animation/none'],
  ['dinosaurBuildingInfo', 'url', 'None', 'archive_dino/None'],
  ['dinosaurBuildingInfo', 'aniUrl', 'None', 'dino/NoneBaby'],
  ['dinosaurBuildingInfo', 'soundUrl', 'None', 'dino_sounds/sfx_None.ogg'],
  ['food', 'icon', '', 'food/'],
  ['skill', 'ani', 'none', 'ani/none'],
  ['fightDinosaur', 'attr', 9, 'ui://dinosaur/icon_attr_9'],
  ['guide', 'content', 'none', 'text none'],
  ['invite_gift', 'desc', '', 'text '],
])('%s with %s %j names something that does not exist', (section, column, value, address) => {
  expect(missingResources(changed(section, column, value) as never, texts).join()).toContain(`${address} is missing (${section} `)
})

test('a first month meets every goal, with videos and without', () => {
  const missed = goals(playMonth(false), playMonth(true)).filter(([, isMet]) => !isMet)
  expect(missed).toEqual([])
})

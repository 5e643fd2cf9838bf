/*
 * Tries `text` on the game's real Chinese table. Only the first test fills it in; the second
 * relies on that, as an empty table would return mere keys.
 */
import { expect, test } from 'vitest'
import zh from '../../assets/lang/zh-CN.json'
import { fillTexts, text } from './text'

test('texts are found by key, with their values in place', () => {
  fillTexts(zh)
  expect(text('loading_tips_4')).toBe('观看游戏内广告就可以获得免费奖励!')
  expect(text('no_building_warning', { vo: { name: '仓库' } })).toBe('您当前还未建造仓库!')
  // As a plain replacement string, `$&` and the like would be expanded; the value has to arrive as
  // it is.
  expect(text('no_building_warning', { vo: { name: "$& $1 '$`" } })).toContain("$& $1 '$`")
  expect(text('no_building_warning', { vo: {} })).toBe('您当前还未建造!')
  expect(text('恐龙 {{vo.name}}', { vo: { name: 'x' } })).toBe('恐龙 {{vo.name}}')
  expect(text('constructor')).toBe('constructor')
})

test('every placeholder of the table is understood', () => {
  const fields = ['buildingName', 'friendNickname', 'leftTimes', 'name', 'oppname', 'param1', 'param2', 'value']
  const vo = Object.fromEntries(fields.map((field) => [field, 7]))
  const left = Object.keys(zh).filter((key) => /[{}]|undefined/.test(text(key, { vo })))
  expect(left).toEqual([])
})

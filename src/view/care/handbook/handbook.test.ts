/*
 * Plays the handbook through a running game: a park is seeded with three dinosaurs, taps open the
 * card list and then a page, and the checks read the words and pictures on screen. The tests share
 * one game, so those that need the windows restart it first through openHandbook. The last test
 * calls skillWords directly with a made-up skill.
 */
import { expect, test } from 'vitest'
import { Picture, stage } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { BuildingState } from '../../../model/rules'
import { find, shown, startGame, words } from '../../../testing/game'
import { items } from '../../../testing/home'
import { pointOf } from '../../../testing/screen'
import { shelf } from '../../../testing/shops'
import { tapNth } from '../../../testing/tours/care'
import { topKind } from '../../../testing/windows'
import { skillWords } from '../../common/skillWords'

const game = await startGame()

const card = 'DinosaurIllustrationCell'
/**
 * Counts the visible pictures under a node that are painted plain black, so 0 means that none of
 * them is blacked out.
 */
const silhouettes = (name: string) => shown(find(name)!.node).filter((node) => node instanceof Picture && node.colour === '#000000').length

async function openHandbook(): Promise<void> {
  await game.restart('empty', { items: items(41001, { model: 40001, state: BuildingState.hatchDone }, 40003) })
  await game.tap('dinosaur')
  await game.tap('illustratedHandbookBtn')
}

test('only the dinosaurs of the park are in colour and have a page, and only a hatched baby is shown', async () => {
  await openHandbook()
  expect(words(shelf().childAt(0))).toEqual(['梁龙', '原角龙', '霸王龙'])
  await game.tap(shelf().childAt(0)!)
  expect(topKind()).toBe('dinosaurIllustratedHandbookWin')
  await game.tap('classifyBtn')
  expect([words(shelf()).length, silhouettes('list'), words(find('classifyBtn'))]).toEqual([3, 0, ['显示全部']])

  const pages = []
  for (const index of [0, 1, 2]) {
    await tapNth(game, card, index)
    pages.push([silhouettes('displayPanel'), words().includes('目前无法战斗\n敬请期待')])
    await game.tap('DinosaurDetialIllustrationWin/backBtn')
  }
  expect(pages).toEqual([
    [0, false],
    [1, false],
    [0, true],
  ])
})

test('a skill is explained while the finger rests on the window', async () => {
  await openHandbook()
  await tapNth(game, card)
  const { x, y } = pointOf('skill_1')
  const isExplained = () => words().includes('吃草')
  // Two ways to end it: lifting the finger 300 to the side of the icon, and moving it to x 5,
  // outside the window, without lifting.
  for (const end of [() => stage.touches.up(x + 300, y), () => stage.touches.move(5, y)]) {
    stage.touches.down(x, y)
    await game.play(50)
    expect(isExplained()).toBe(true)
    end()
    expect(isExplained()).toBe(false)
  }
})

test.each([
  [2.04, '2'],
  [2.06, '2.1'],
  [2.96, '3.0'],
])("a skill's value of %f reads %s", (value, read) => {
  // Level 3 means two steps of 0.5, which give back the 1 taken off here: 1.04 + 2 × 0.5 = 2.04,
  // read as 2.
  const skill = { ...GameConfigManager.instance.getDinosaurSkillById(1)!, desc: 'buff2Param%', buffParam_2: value - 1, buffGrow_2: 0.5 }
  expect(skillWords(skill, 3)).toBe(`[color=#37A732]${read}[/color]%`)
})

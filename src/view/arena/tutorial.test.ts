/*
 * Plays the arena tutorial in a running game and checks what is shown, asked of the server and
 * saved when it is finished, skipped or disturbed by a bad line. The tests share one game, and
 * each enters the arena afresh through begin. The helpers build on each other: lineUp stops at
 * step 203 with a fighter in place, and prepare goes on from there to the fight at step 205.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { PlatConfig } from '../../core/PlatConfig'
import { text } from '../../core/text'
import { stage } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { enterArena } from '../../testing/arena'
import { find, startGame, words } from '../../testing/game'
import { pointOf } from '../../testing/screen'
import { awaitTarget, followStep, guideStep } from '../../testing/tutorial'
import { said, topKind } from '../../testing/windows'

const game = await startGame()

afterEach(() => void vi.restoreAllMocks())

const begin = () => enterArena(game, { arenaTaught: false, formation: [0, 0, 0, 0] })

/** Follows a step whose button has to be free of what the guide says. */
async function followSeen(): Promise<void> {
  await awaitTarget(game)
  const [hole, speech] = [find('GuideMask/hole')!, find('GuildeDialog/contentPanel')!]
  const { x, y } = speech.toStage(0, 0)
  // Two boxes are apart if one ends before the other starts on at least one axis. Touching edges
  // count as apart: speech from x 0 to 200 leaves a hole at x 200 free.
  const isBeside = x + speech.width <= hole.x || x >= hole.x + hole.width
  const isAboveOrBelow = y + speech.height <= hole.y || y >= hole.y + hole.height
  expect(isBeside || isAboveOrBelow, `step ${guideStep()}`).toBe(true)
  await followStep(game)
}

/** Up to the line-up that is to be saved. */
async function lineUp(): Promise<void> {
  await begin()
  await game.tap('dinoFormationguideBtn')
  await followSeen()
  await awaitTarget(game)
  const place = find('dino1')!
  // toStage turns the middle of the place from its own coordinates into stage coordinates, which
  // the drag needs as its target.
  await game.drag(find('touchArea')!, place.toStage(place.width / 2, place.height / 2))
  expect(guideStep()).toBe(203)
}

/** Up to the fight that waits for its first tap. */
async function prepare(): Promise<void> {
  await lineUp()
  await followSeen()
  await followSeen()
  expect([guideStep(), topKind()]).toEqual([205, 'dinosaurFightWin'])
}

/**
 * The button is held down, not tapped: the touch is lifted only after the tutorial has ended and
 * guideStep has become 0.
 */
async function skip(): Promise<void> {
  await awaitTarget(game)
  const { x, y } = pointOf('skipBtn')
  stage.touches.down(x, y)
  await game.until(() => !guideStep())
  stage.touches.up(x, y)
  await game.play(1000)
}

test('a newcomer is led through a fight that costs nothing and brings honour, also on a bad line, and then meets a real opponent', async () => {
  // He needs no opponent yet, so no button waits for one.
  const tellOpponent = game.holdReply('/arena/getInfo')
  await prepare()
  const bars: string[] = []
  while (guideStep() < 214) {
    await game.until(() => find('fightWinGuideBtn'))
    bars.push(`${guideStep()} ${said('slot1/hpValue')} ${said('slot6/hpValue')}`)
    await game.tap('fightWinGuideBtn', 100)
  }
  // The first entry belongs to step 205, so entries 2 to 6 are steps 207 to 211. One exchange
  // costs the player 180 and the opponent 150, then the player is back at 792. The opponent goes
  // down to 248 and at last to 1, still standing.
  expect(bars.slice(2, 7)).toEqual([
    '207 792/792 498/498',
    '208 612/792 348/498',
    '209 792/792 348/498',
    '210 792/792 248/498',
    '211 612/792 1/498',
  ])
  // One call that stores the tutorial step fails, yet the state saved at the end must hold step 0
  // and arenaTaught.
  game.answerNext('/user/freshStep', new Error('lost'))
  tellOpponent()
  await game.tap('resultPanel/close', 2000)
  expect([guideStep(), topKind(), said('tips')]).toEqual([0, 'dinosaurMatchingWin', '今日剩余挑战次数:5'])
  expect(said('panel_right/player_name')).not.toBe('酋长')
  // Neither a fight nor a line-up may have been asked of the server, though the honour has risen
  // to 100.
  expect([game.asked('/arena/fight'), game.asked('/arena/formation/setup'), PlayerManager.instance.honorValue]).toEqual([[], [], 100])
  expect(await game.saved()).toMatchObject({ arenaTaught: true, honour: 100, step: 0, formation: [0, 0, 0, 0] })
})

test('the fight goes on without taps and cannot be left early; going off to train ends the tutorial', async () => {
  await prepare()
  expect(find('DinosaurFightWin/close')).toBeUndefined()
  // Nothing is tapped here, so the limit is long enough for the whole fight to run by itself.
  await game.until(() => guideStep() === 214, 90_000)
  await game.tap('strengthen')
  expect([guideStep(), topKind()]).toEqual([0, 'dinosaurExploreWin'])
})

test('an edition that shares nothing sends nobody to show off: the tutorial is over with the words before', async () => {
  vi.spyOn(PlatConfig, 'CanShare', 'get').mockReturnValue(false)
  await prepare()
  await game.until(() => !guideStep(), 90_000)
  // The tutorial is already over while the result panel is still open: training is offered, but
  // there is no share button and no arrow.
  expect([find('resultPanel/strengthen'), find('resultPanel/share'), find('GuideArrow')]).toEqual([expect.anything(), undefined, undefined])
  await game.tap('resultPanel/close', 2000)
  expect([topKind(), (await game.saved()).honour]).toEqual(['dinosaurMatchingWin', 100])
})

test('whoever skips the tutorial before its fight has won no honour, neither on his card nor in the ranking', async () => {
  await begin()
  await game.tap('dinoFormationguideBtn')
  await skip()
  expect([said('panel_left/honorValue'), await game.saved()]).toEqual(['0', expect.objectContaining({ arenaTaught: true, honour: 0 })])
})

test('an opponent whom the line has kept back at its end comes with the next tap, which does nothing else', async () => {
  for (const button of ['startFightBtn', 'matchingBtn']) {
    await begin()
    await game.tap('dinoFormationguideBtn')
    game.loseReply('/arena/getInfo')
    await skip()
    // The tap must come after the request has failed, otherwise it would not show that the button
    // fetches the opponent again.
    await game.until(() => words().includes(text('net_error')))
    await game.tap(button)
    // One of the neighbours is called 老酋长.
    expect([topKind(), said('panel_right/player_name')]).toEqual(['dinosaurMatchingWin', expect.not.stringMatching(/^酋长$/)])
    // Each button would normally start a fight or a refresh. This tap may only bring the missing
    // opponent, so neither request has gone out.
    expect([game.asked('/arena/fight'), game.asked('/arena/refresh')]).toEqual([[], []])
  }
})

test('whoever skips the tutorial in the editor has his own fighters there, and the line-up that he had', async () => {
  await lineUp()
  // The tutorial lends a 梁龙 of level 1. After skipping, the list must show the player's own 原角龙 of
  // level 5 and the place must be empty again.
  expect([said('DinoFormationEditWin/list'), said('dino1/name')]).toEqual([expect.stringMatching(/^梁龙 Lv\.1/), '梁龙 Lv.1'])
  await skip()
  expect([said('DinoFormationEditWin/list'), said('dino1')]).toEqual([expect.stringContaining('原角龙 Lv.5'), ''])
  await game.tap('saveBtn')
  // Saving right after the skip must not store the lent fighter that lineUp dragged into place.
  expect((await game.saved()).formation).toEqual([0, 0, 0, 0])
})

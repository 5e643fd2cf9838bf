/*
 * Plays the feeding game through its panel and checks what reaches the server, the player's data
 * and the home screen. The helpers open the game, find a card by comparing its picture with the
 * one on the board, and tap it. Since the clock is advanced by hand, the tests can place a tap
 * shortly before a round ends, within a verdict or during a slide.
 */
import { beforeEach, expect, test } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { isDinosaurModel } from '../../../model/rules'
import { find, startGame } from '../../../testing/game'
import { minutes, tipsOf } from '../../../testing/tiles'
import { UI_HomeArrowAni, type UI_HomeMiniGameItem, type UI_HomeMiniGamePanel } from '../../../ui'
import { drawMeal } from './meal'

const game = await startGame()
const tables = GameConfigManager.instance
const player = PlayerManager.instance
/**
 * Needs the player's buildings, so it must come after the game has started.
 */
const dinosaur = [...player.buildings.values()].find(({ cfgId }) => isDinosaurModel(cfgId))!.cfgId
const timeToSee = 400
/**
 * The table gives seconds, while `game.play` takes milliseconds.
 */
const roundTime = 1000 * tables.getDinosaurFeedInfoByLevel(player.level)!.roundTime

const panel = () => find('miniGamePanel') as UI_HomeMiniGamePanel
/**
 * One pair for each finished game that was reported: the success flag sent, as a string, and the
 * code of the reply.
 */
const results = () => game.asked('/feed/complete').map(({ body, reply }) => [new URLSearchParams(body).get('succ'), reply?.ret])

async function open(target = -1): Promise<void> {
  game.send(NoteName.MINI_GAME_START, [dinosaur, target])
  await game.play(1000)
}

/** The place in the strip of the wanted food, or of another one. */
function placeOf(isWanted: boolean): number {
  const { m_list } = panel().m_content
  const cards = Array.from({ length: m_list.count }, (_, i) => m_list.childAt(i) as UI_HomeMiniGameItem)
  // Works only while the board shows a food: during a verdict its picture is a symbol that no card
  // has.
  return cards.findIndex(({ m_icon }) => (m_icon.url === panel().m_board.m_icon.url) === isWanted)
}

/** Brings it into view, and taps it once it has been seen. */
async function give(isWanted: boolean, wait = 600): Promise<void> {
  const { m_list } = panel().m_content
  const place = placeOf(isWanted)
  m_list.scrollTo(place)
  await game.play(timeToSee)
  await game.tap(m_list.childAt(place)!, wait)
}

beforeEach(() => game.restart('started', { hungry: [dinosaur] }))

test('every meal has its wanted foods from the right group, once each in a strip of twenty', () => {
  for (const [id, { foods }] of tables.getAllDinosaurInfo())
    for (const level of [1, 30, 60]) {
      const { strip, wanted } = drawMeal(id, level)!
      const rules = tables.getDinosaurFeedInfoByLevel(level)!
      // Twenty different foods also prove that the strip is full, as a repeated card would make
      // the set smaller.
      expect(new Set(strip).size).toBe(20)
      expect(new Set(wanted).size).toBeGreaterThanOrEqual(rules.minQuestionNumber)
      expect(wanted.length).toBeLessThanOrEqual(rules.maxQuestionNumber)
      expect(wanted.filter((food) => !strip.includes(food) || !tables.getDinosaurFoodsInSameGroup(foods).includes(food))).toEqual([])
    }
})

test('all foods found, each at the last moment, bring the award and the home screen', async () => {
  const { coin } = player
  await open()
  await game.tap('feedBtn', 0)
  // The limit of twenty rounds ends the loop even if no result ever comes; the check below then
  // fails.
  for (let round = 0; round < 20 && !results().length; round++) {
    // `give` itself waits `timeToSee` before it taps, so about 400 ms of the round are left at the
    // tap.
    await game.play(roundTime - timeToSee - 400)
    await give(true)
  }
  await game.play(1000)
  expect(results()).toEqual([['true', 0]])
  expect(player.coin).toBeGreaterThan(coin)
  expect(player.canFeedDinosaurInfo).toEqual([])
  expect(panel()).toBeUndefined()
})

test('a card that an arrow brings can be tapped while the strip still slides', async () => {
  await open()
  await game.tap('feedBtn', 0)
  const { m_list } = panel().m_content
  for (let round = 0; round < 20 && !results().length; round++) {
    const place = placeOf(true)
    const isOnLeft = place < m_list.count / 2
    // One step short of the goal, so that the arrow brings the card. Card 3 starts from 4 and the
    // left arrow makes it the first in view; card 12 starts from 7 and the right arrow moves the
    // first to 8.
    m_list.scrollTo(isOnLeft ? place + 1 : place - 5)
    await game.tap(`miniGamePanel/${isOnLeft ? 'leftbtn' : 'rightBtn'}`, 220)
    await game.tap(m_list.childAt(place)!, 600)
  }
  await game.play(1000)
  expect(results()).toEqual([['true', 0]])
})

test('a wrong food cannot be made good while the board says so', async () => {
  await open()
  await game.tap('feedBtn', 0)
  const { m_icon } = panel().m_board
  const wanted = m_icon.url
  await give(false, 0)
  expect(m_icon.url).toBe('ui://home/Hud_Symbol_Cancel')
  // The verdict has replaced the picture by which `placeOf` finds the card, so it is put back. The
  // right card is then tapped 400 ms into a verdict of five ticks, or 500 ms, and must be ignored.
  m_icon.url = wanted
  await give(true)
  expect(results()).toEqual([['false', 0]])
})

test('the time runs only from the feed button on, and ends the game', async () => {
  await open()
  // Two whole rounds pass without effect, because the ticks start only with the feed button.
  await game.play(2 * roundTime)
  await game.tap('feedBtn', roundTime / 2)
  expect(panel().m_board.m_progress.value).toBe(50)
  await game.play(roundTime / 2)
  expect(results()).toEqual([['false', 0]])
})

test.each([
  ['skip', 3],
  ['back', 4],
])('%s ends the game without a request, and takes the arrow away', async (button, quitType) => {
  // Any target but −1 brings the arrow, which leaving the game must dispose of.
  await open(3)
  const content = panel().m_content
  const hasArrow = () => content.children.some((child) => child instanceof UI_HomeArrowAni)
  expect(hasArrow()).toBe(true)
  await game.tap(`miniGamePanel/${button}`)
  expect(game.heard(NoteName.MINI_GAME_STOP)).toEqual([{ id: dinosaur, success: false, quitType }])
  expect([hasArrow(), results()]).toEqual([false, []])
})

test('a skipped dinosaur asks again after a while', async () => {
  await open()
  await game.tap('miniGamePanel/skip')
  expect(tipsOf(dinosaur)).not.toContain('FeedMG')
  await game.until(() => tipsOf(dinosaur).includes('FeedMG'), 10 * minutes)
})

test('the arrows move the strip card by card, up to its ends', async () => {
  await open()
  await game.tap('feedBtn', 0)
  const { m_list } = panel().m_content
  const firsts = []
  for (const arrow of ['leftbtn', 'rightBtn', 'rightBtn', 'leftbtn']) {
    await game.tap(`miniGamePanel/${arrow}`, 350)
    firsts.push(m_list.first)
  }
  // The first tap to the left finds the strip at its start and leaves it at 0.
  expect(firsts).toEqual([0, 1, 2, 1])
  m_list.toBottom()
  await game.tap('miniGamePanel/rightBtn', 350)
  expect(m_list.position).toBe(m_list.contentSize - m_list.viewSize)
})

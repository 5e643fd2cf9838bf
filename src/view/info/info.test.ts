/*
 * Plays the info windows in a running game: buildings, dinosaurs, the player's numbers and the
 * level-up window. A test sends a notification or taps, lets game time pass, then reads the words,
 * pictures and figures on the screen and compares them with the config tables or the notes that
 * were sent. One game serves the whole file, so changes to the player last from test to test,
 * while the windows are cleared after each. Tests that alter a building's record put it back
 * themselves.
 */
import { afterEach, describe, expect, test } from 'vitest'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { Picture, Skeleton } from '../../engine'
import type { List, ProgressBar } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { hints } from '../../model/hints'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, type BuildingType, isDinosaurModel } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import type { LevelUpData } from '../../model/vo'
import { find, shown, startGame, words } from '../../testing/game'
import type { UI_BuildingInfoWin_1 } from '../../ui'
import { PopupManager } from '../windows/PopupManager'

const game = await startGame()
const config = GameConfigManager.instance
const manager = PopupManager.instance
const player = PlayerManager.instance
/**
 * Reads the window anew at each call and expects one to be open; after closing, ask the manager
 * for its size instead.
 */
const top = () => manager.getTop()!.script.ui

/**
 * Starts from an empty screen and plays long enough for the window to come in. The notes are
 * emptied last, so that a test hears only what its own taps cause.
 */
async function open(note: string, body?: unknown) {
  manager.clearViews()
  game.send(note, body)
  await game.play(1100)
  game.notes.length = 0
}

afterEach(() => manager.clearViews())

describe('buildings', () => {
  test('every model has its name and all its pictures', async () => {
    // Collects the ids instead of failing at the first, so one run names all the models at fault.
    const faulty: number[] = []
    for (const { id, name, breederUrl } of config.buildingInfo.filter(({ width }) => width > 0)) {
      game.send(NoteName.OPEN_BUILDING_INFO_WINDOW, id)
      await game.settle()
      // Pictures without width are left out, since an image that failed to load would otherwise
      // count as present.
      const pictures = shown(top().node).filter((node) => node instanceof Picture && node.width > 0)
      // One picture is expected when breederUrl is the blank name, and two when a keeper stands
      // beside the building.
      if (!words(top()).includes(name) || pictures.length !== (breederUrl === ' .png' ? 1 : 2)) faulty.push(id)
      manager.clearViews()
    }
    expect(faulty).toEqual([])
  })

  test('a stall tells its income, and two taps close it once', async () => {
    const { incomeCoin, incomeXp } = config.getBuildingInfoById(20019)!
    await open(NoteName.OPEN_BUILDING_INFO_WINDOW, 20019)
    // The coins shown are three tenths of the table's figure, rounded down: 55 would read 16. The
    // xp is shown as it stands.
    expect(words(top())).toEqual(
      expect.arrayContaining([`${Math.floor(0.3 * incomeCoin)}`, `${incomeXp}`, expect.stringMatching(/^收集时间:\n.*分/)]),
    )
    // The point is taken before the first tap, because the button may be gone by the second. With
    // no time between the taps, both fall on the same spot.
    const point = find('closeBtn')!.toStage(30, 30)
    await game.tap(point, 0)
    await game.tap(point)
    // A single undefined in the list means one note without a body; a second closing would add
    // another.
    expect([manager.getViewSize(), game.heard(NoteName.DISPOSE_ALL_WINDOW)]).toEqual([0, [undefined]])
  })

  test.each([20012, 20013, 60001])('model %i earns nothing, and tells what it is in place of zeros', async (id) => {
    const { name, description } = config.getBuildingInfoById(id)!
    await open(NoteName.OPEN_BUILDING_INFO_WINDOW, id)
    // The whole list of words is compared, so a leftover zero or a collecting time would fail
    // here.
    expect([manager.getTop()?.script.windowName, words(top())]).toEqual(['NormalBuildingInfoWindow', [name, description]])
  })

  test('later huts are drawn larger and lower than the first; a dinosaur is no building', async () => {
    const looks = []
    for (const id of [20001, 20002]) {
      await open(NoteName.OPEN_BUILDING_INFO_WINDOW, id)
      const { width, y } = (top() as UI_BuildingInfoWin_1).m_image
      looks.push({ scale: width / config.getBuildingInfoById(id)!.width, y })
    }
    // The first hut's place is the measure for the second, which keeps the test free of the
    // design's own coordinates. The scale is compared loosely because it comes from a division.
    expect(looks).toEqual([
      { scale: 1, y: looks[0].y },
      { scale: expect.closeTo(1.2), y: looks[0].y + 18 },
    ])
    // open has cleared the screen, so 0 shows that the note opened nothing for a dinosaur's id.
    await open(NoteName.OPEN_BUILDING_INFO_WINDOW, 40001)
    expect(manager.getViewSize()).toBe(0)
  })
})

describe('dinosaurs', () => {
  const own = () => player.buildings.find(({ cfgId }) => isDinosaurModel(cfgId))!
  const { building, nestBuilt, hatching, storage } = BuildingState

  // The columns are the state, the state before it, the level in the caption and the stage whose
  // income is shown. In the last row the two differ: storage itself counts as level 1, but the
  // income follows nestBuilt.
  test.each([
    [building, building, 1, 1],
    [nestBuilt, building, 2, 2],
    [hatching, building, 3, 3],
    [storage, nestBuilt, 1, 2],
  ] as const)('in state %i, once %i, it is at stage %i and earns as at %i', async (state, oldState, stage, earns) => {
    const record = own()
    // The copy keeps the real state, as the record belongs to the running game. It can be put back
    // right after the send, because the window is filled before the send returns.
    const before = { ...record }
    Object.assign(record, { state, oldState })
    game.send(NoteName.OPEN_DINOSAUR_INFO_WINDOW, record.cfgId)
    Object.assign(record, before)
    const model = config.getDinosaurInfoById(record.cfgId)!
    expect(['tab_info/cotent', 'effect_coin', 'effect_xp'].flatMap((name) => words(find(name)))).toEqual([
      `等级${stage}`,
      `${Math.floor(0.3 * model[`incomeCoin_${earns}`])}`,
      `${model[`incomeXp_${earns}`]}`,
    ])
  })

  test('a baby raises what is shown as it raises what is paid', async () => {
    // A dinosaur the player lacks is shown as fully grown, so the baby's multiplier is in the
    // figure.
    const { id } = config.dinosaurInfo.find(({ id }) => !player.buildings.has(id))!
    await open(NoteName.OPEN_DINOSAUR_INFO_WINDOW, id)
    // What is expected comes from the proxy that works out the payment, so window and payment
    // can't drift apart unnoticed.
    const [paid] = ScheduleProxy.instance.calculateCoinAndExpCollected(id, 1e9, 0, BuildingState.hatchDone)
    expect(words(find('effect_coin'))).toEqual([`${paid}`])
  })

  test('one that has no baby is shown and named alone', async () => {
    await open(NoteName.OPEN_DINOSAUR_INFO_WINDOW, 41001)
    expect(words(find('infoList/name'))).toEqual(['云绵龙'])
    // One child in the display is the grown figure alone; a baby would make it two.
    expect(find('display')!.node.count).toBe(1)
  })

  test('one that the player lacks is fully grown and not to be shared; its pages turn and its foods scroll', async () => {
    const { id, period } = config.dinosaurInfo.find(({ id, foods }) => foods === 5 && !player.buildings.has(id))!
    await open(NoteName.OPEN_DINOSAUR_INFO_WINDOW, id)
    // A hidden button isn't found, so undefined stands for one that can't be seen.
    expect([words(find('tab_info/cotent')), find('shareToChatBtn')]).toEqual([['等级3'], undefined])
    expect(shown(top().node).filter((node) => node instanceof Skeleton)).toHaveLength(2)

    await game.tap('tab_period', 0)
    // Looks for the veil that is missing: of the six, just the one over the dinosaur's own period
    // is hidden.
    expect([1, 2, 3, 4, 5, 6].filter((age) => !find(`p_${age}`))).toEqual([period])

    await game.tap('tab_food', 0)
    const list = find('foodPanel/list') as List
    // For this feeding habit the list holds all foods, and the period page has gone with the turn
    // of the tab.
    expect([list.count, find('periodPanel')]).toEqual([config.dinosaurFoods.length, undefined])
    const firsts = []
    for (const arrow of ['leftBtn', 'rightBtn', 'rightBtn', 'leftBtn']) {
      await game.tap(`BuildingDinosaurInfoWin/${arrow}`, 400)
      firsts.push(list.first)
    }
    // The first tap goes left at the very start and must stay at 0; the others move by one food.
    expect(firsts).toEqual([0, 1, 2, 1])
  })

  test('sharing clears the selection before it calls the chat', async () => {
    const order: string[] = [NoteName.MAP_SELECT_CLEAR, NoteName.OPEN_CHAT_WINDOW_WITH_SHARE_DINOSAUR, NoteName.DISPOSE_ALL_WINDOW]
    await open(NoteName.OPEN_DINOSAUR_INFO_WINDOW, own().cfgId)
    await game.tap('shareToChatBtn')
    // The set keeps the first time each name was heard, so a note sent twice doesn't disturb the
    // order.
    expect([...new Set(game.notes.map(([name]) => name).filter((name) => order.includes(name)))]).toEqual(order)
    expect([game.heard(order[1]), manager.getViewSize()]).toEqual([[own().cfgId], 0])
  })
})

describe('the player', () => {
  test('his head opens his numbers, and closing gives the screen back', async () => {
    const count = (type: BuildingType) => player.buildings.filter(({ cfgId }) => config.getBuildingType(cfgId) === type).length
    const { needXP } = config.getLevelData(player.level)!
    // One point short of the next level is where rounding up would show a full bar. With 200
    // needed, 199 gives 99.5, and the bar must stand at 99.
    player.xp = needXP - 1
    await game.tap('headBtn', 2000)
    const numbers = [player.coin, player.diamond, ...[5, 3, 2, 1].map(count)]
    // Titles and numbers take turns in the panel, so the odd places hold the numbers.
    expect(words(find('detailPanel')).filter((_, i) => i % 2)).toEqual(numbers.map(String))
    expect((find('BuildingPlayerInfoWin/xpProcess') as ProgressBar).value).toBe(Math.floor(100 - 100 / needXP))
    expect(['vip0', 'vip1', 'vip2'].filter((name) => find(`BuildingPlayerInfoWin/${name}`))).toEqual(['vip0'])
    await game.tap('BuildingPlayerInfoWin/close', 3000)
    // Opening it a second time proves that nothing of the closed window still covers the head.
    await game.tap('headBtn', 2000)
    expect(manager.getTop()?.script.windowName).toBe('PlayerInfoWindow')
    await game.tap('BuildingPlayerInfoWin/close', 3000)
  })

  test('a level lists its dinosaurs before its buildings, and never the arena', () => {
    const level = config.getBuildingInfoById(20017)!.needLevel
    game.notes.length = 0
    // The level 9999 has no data and must get no answer, which is why a single list is expected
    // for two requests.
    for (const one of [level, 9999]) game.send(NoteName.GET_PLAYER_LEVEL_UP_DATA, one)
    const answers = game.heard(NoteName.GET_PLAYER_LEVEL_UP_DATA_OK) as LevelUpData[]
    expect(answers.map(({ builidngs }) => builidngs)).toEqual([[40006, 40077, 30005]])
  })

  test.each([
    [3, 10001],
    [4, 10005],
  ])('closing the window of level %i leaves the hints at %i', async (level, prompt) => {
    await open(NoteName.OPEN_LEVEL_UP_WINDOW, level)
    // Set after the window has opened, so that a change can come only from closing it.
    hints.due = 10005
    // No time passes after this tap: the hints have to be right at once, while the window may take
    // until the later play to leave.
    await game.tap('BuildingPlayerLevelUpWin/close', 0)
    expect([hints.due, game.heard(NoteName.REFRESH_PROMPT_DISPLAY).length]).toEqual([prompt, 1])
    // Until the one that is due has been found, nobody is offered what stands in his park.
    expect(game.heard(NoteName.HIDE_PROMPT_DISPLAY)).toHaveLength(level === 3 ? 1 : 0)
    await game.play(900)
    expect(find('BuildingPlayerLevelUpWin')).toBeUndefined()
  })

  test('a jump of two levels is one window, with the rewards of the last', async () => {
    const level = player.level + 2
    // Changes the level by two in one step; the rewards are then looked up for the level reached,
    // not the one passed over.
    Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).changeLevel(2)
    await game.play(1100)
    const { coinReward, diamondReward } = config.getLevelData(level)!
    const told = ['level', 'award_coin', 'award_diamond'].map((name) => words(find(`BuildingPlayerLevelUpWin/${name}`)).join())
    expect(told).toEqual([`你达到了等级${level}`, `${coinReward}`, `${diamondReward}`])
    await game.tap('BuildingPlayerLevelUpWin/close', 2000)
    // Nothing may follow the closed window, as a second one for the level in between would.
    expect(find('BuildingPlayerLevelUpWin')).toBeUndefined()
  })
})

/*
 * Plays shelters through the whole running game and checks what they show, which notifications
 * they send and which requests reach the server. One game is started for all tests and shared, so
 * each test first restarts it with an empty park and the items it needs. From there notifications
 * or taps drive the shelter, time is played so that it can react, and its look is compared as one
 * short string.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { clock, Skeleton } from '../../engine'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { BuildingState, DailyTaskOperateType, DailyTaskTarget } from '../../model/vo'
import { shown, startGame } from '../../testing/game'
import { itemView } from '../../testing/map'
import { item, minutes, tapItem, tipsOf, watchFlights } from '../../testing/tiles'
import { ConstructState } from '../items/ConstructState'
import { TileBuildingTipType as Tip } from '../tips/TileBuildingTipType'
import { HatchView, type TileShelterScript } from './TileShelterScript'

const game = await startGame({ park: 'empty' })
/**
 * The second model is one that isUnusual accepts, so its built shelter hints at no nest.
 */
const [dino, unusual] = [40006, 41001]
const shelter = (id = dino) => itemView(id) as TileShelterScript
const figures = (id = dino) => shown(shelter(id).ui.node).filter((node) => node instanceof Skeleton)
/**
 * A positive time left keeps a stage running. With -1 it has run out, and a site waits for its
 * last tap.
 */
const begin = (state: BuildingState, left = 0, model = dino) => game.restart('empty', { items: [item(model, [48, 48], state, left)] })

/** Look, what lies in it, stars, figures, tips. */
function picture(id = dino) {
  // The numeric enums map a page back to its name, which keeps a failed comparison readable.
  // 'NORMAL nest 2 1 LayEgg' means a standing shelter with a nest, two stars, one figure and one
  // tip.
  const { m_ConstructCtl, m_HatchCtl, m_stars } = shelter(id).ui
  const pages = [ConstructState[m_ConstructCtl.selectedIndex], HatchView[m_HatchCtl.selectedIndex], m_stars.m_StarNumCtl.selectedIndex]
  return [...pages, figures(id).length, ...tipsOf(id)].join(' ')
}

async function tell(name: string, body: unknown) {
  game.send(name, body)
  await game.play(100)
}

// Spies would otherwise last into the next test, since the game lives on between them.
afterEach(() => void vi.restoreAllMocks())

test('a loaded park shows every stage', async () => {
  const running = 9 * minutes
  // Sites have no figures, because any look but NORMAL and NEW removes them. Their page is adult,
  // as no site has an entry of its own in the looks. Hatching stays NORMAL even while its time
  // runs, since showState asks for that stage before it looks at the time.
  const stages: [model: number, BuildingState, left: number, shows: string][] = [
    [40001, BuildingState.building, running, 'BUILDING adult 1 0'],
    [40002, BuildingState.building, -1, 'COMPLETE adult 1 0'],
    [40003, BuildingState.built, 0, 'NORMAL adult 1 1 BuildNest'],
    [unusual, BuildingState.built, 0, 'NORMAL adult 1 1'],
    [40004, BuildingState.nestBuilding, running, 'BUILDING adult 2 0'],
    [40005, BuildingState.nestBuilt, 0, 'NORMAL nest 2 1 LayEgg'],
    [40006, BuildingState.eggBuilding, -1, 'COMPLETE adult 3 0'],
    [40007, BuildingState.eggBuilt, 0, 'NORMAL egg 3 1 HatchEgg'],
    [40008, BuildingState.hatching, running, 'NORMAL hatching 3 1'],
    [40009, BuildingState.hatching, -1, 'NORMAL hatching 3 1 BabyReady'],
    [40028, BuildingState.hatchDone, 0, 'NORMAL adult 3 2'],
  ]
  // Four to a row, four cells apart, so that footprints with a side of up to four don't overlap.
  // The sixth, i = 5, stands at [47, 47].
  const place = (i: number): [number, number] => [43 + 4 * (i % 4), 43 + 4 * Math.floor(i / 4)]
  await game.restart('empty', { items: stages.map(([model, state, left], i) => item(model, place(i), state, left)) })
  expect(stages.map(([model]) => picture(model))).toEqual(stages.map((stage) => stage[3]))
})

test('it follows its dinosaur from nest to baby, and lets the baby go', async () => {
  await begin(BuildingState.built)
  // The order matters, as each step starts from the stage that the last one left. The first names
  // another dinosaur and must change nothing. A date takes away only the adult, so the baby is the
  // one figure left.
  const steps: [name: string, body: unknown, shows: string][] = [
    [NoteName.UPGRADE_DINOSAUR_OK_TV, 40001, 'NORMAL adult 1 1 BuildNest'],
    [NoteName.UPGRADE_DINOSAUR_OK_TV, dino, 'BUILDING adult 2 0'],
    [NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV, dino, 'NORMAL nest 2 1 LayEgg'],
    [NoteName.UPGRADE_DINOSAUR_OK_TV, dino, 'BUILDING adult 3 0'],
    [NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV, dino, 'NORMAL egg 3 1 HatchEgg'],
    [NoteName.UPGRADE_DINOSAUR_OK_TV, dino, 'NORMAL hatching 3 1'],
    [NoteName.HATCHING_TIME_OVER, dino, 'NORMAL hatching 3 1 BabyReady'],
    [NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV, dino, 'NORMAL adult 3 2'],
    [NoteName.START_UPDATE_CONSTRUCTION_STATE, dino, 'NORMAL adult 3 2'],
    [NoteName.DATING, [dino, true, 1], 'NORMAL dating 3 1'],
    [NoteName.DATING, [dino, false, 0], 'NORMAL adult 3 2'],
    [NoteName.ACTIVITY_FREE_DINO_OK_TV, [dino, false], 'NORMAL nest 2 1 LayEgg'],
  ]
  for (const [name, body, shows] of steps) {
    // Must come before the notification, which makes the shelter read its time at once. Without
    // time left a new site would show COMPLETE, and a hatching egg would offer BabyReady too
    // early.
    if (name === NoteName.UPGRADE_DINOSAUR_OK_TV) ScheduleProxy.instance.getAllBuildingLeftTime().set(dino, minutes)
    await tell(name, body)
    expect(picture(), name).toBe(shows)
  }
})

test('a dinosaur on a trip offers its coins when it is back', async () => {
  await game.restart('empty', { items: [{ ...item(dino, [48, 48], BuildingState.hatchDone), collected: 0 }] })
  await tell(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: dino, explore: true })
  // Long enough for a coin tip to turn up if the trip had not stopped the watch on the income.
  await game.play(3000)
  expect(picture()).toBe('NORMAL away 3 1')
  await tell(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: dino, explore: false })
  // The watch begins again only some time after the return, so the tip needs longer than tell
  // plays.
  await game.play(2000)
  expect(picture()).toBe('NORMAL adult 3 2 Collect')
})

test.each([
  ['gifts', 'DinoGift'],
  ['redGifts', 'Redbag'],
  ['hungry', 'FeedMG'],
])('a dinosaur among the %s shows that again after a trip or a stage, and the next stage', async (list, tip) => {
  await game.restart('empty', { items: [item(dino, [48, 48], BuildingState.built)], [list]: [dino] })
  // These are the requests, not the answers that end in OK_TV, so the stage changes only once the
  // game has answered them.
  for (const name of [NoteName.UPGRADE_DINOSAUR, NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND]) {
    await tell(name, name === NoteName.UPGRADE_DINOSAUR ? [dino, 0] : dino)
    // Sorted on both sides, since the order of the tips doesn't matter here.
    expect(tipsOf(dino).sort()).toEqual(name === NoteName.UPGRADE_DINOSAUR ? [] : [tip, 'LayEgg'].sort())
  }
  await tell(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: dino, explore: true })
  expect(tipsOf(dino)).toEqual([])
  await tell(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: dino, explore: false })
  expect(tipsOf(dino).sort()).toEqual([tip, 'LayEgg'].sort())
})

test('hunger is seen again once the gift before it has been taken, and neither hangs over a site', async () => {
  const surprises = { gifts: [dino], hungry: [dino] }
  await game.restart('empty', { items: [item(dino, [48, 48], BuildingState.hatchDone)], ...surprises })
  // The gift comes before hunger in followTip, so this tap opens the gift's window and not the
  // mini game.
  await tapItem(game, dino)
  await game.tap('BuildingDinoGiftWin/close')
  expect(tipsOf(dino)).toEqual(['FeedMG'])

  await game.restart('empty', { items: [item(dino, [48, 48], BuildingState.nestBuilding, 9 * minutes)], ...surprises })
  // Coming home must keep the look of the site. If it became NORMAL, the tips would appear over a
  // running construction.
  for (const explore of [true, false]) await tell(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: dino, explore })
  await tell(NoteName.MAP_DINOSAUR_TIP_CHANGE, { id: dino, type: Tip.DinoGift, show: 1 })
  expect(tipsOf(dino)).toEqual([])
  await tell(NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV, dino)
  expect(tipsOf(dino).sort()).toEqual(['DinoGift', 'FeedMG', 'LayEgg'])
})

test('the child of a date brings its parents home', async () => {
  await game.restart('empty', { items: [item(40001, [43, 43]), item(40002, [47, 47]), item(40011, [51, 51])] })
  for (const parent of [40001, 40002]) await tell(NoteName.DATING, [parent, true, 1])
  // Without this origin, bred stops before it sends the parents home.
  shelter(40011).newBuildingFrom = NewBuildingFrom.BREED_CENTER
  await tell(NoteName.FINISH_DATE_OK_TV, [40011, 1, 0])
  expect([40001, 40002, 40011].map(picture)).toEqual(Array(3).fill('NORMAL adult 1 1 BuildNest'))
})

test('of several tips, the most urgent answers a tap', async () => {
  await begin(BuildingState.nestBuilt)
  const order: [Tip, name: string, body: unknown][] = [
    [Tip.Collect, NoteName.COLLECT_COIN, dino],
    [Tip.DinoGift, NoteName.OPEN_DINOSAURGIFTS_WINDOW, dino],
    [Tip.Redbag, NoteName.OPEN_DINO_REDBAG_WINDOW, dino],
    [Tip.FeedMG, NoteName.MINI_GAME_START, [dino, -1]],
    [Tip.BabyReady, NoteName.FINISH_UPGRADE_DINOSAUR, dino],
    [Tip.LayEgg, NoteName.MAP_SELECT_BUILDING, [dino, -1]],
  ]
  // LayEgg is in sight already because of the stage, and showing it again must not leave a second
  // one behind.
  for (const [type] of order) game.send(NoteName.MAP_DINOSAUR_TIP_CHANGE, { id: dino, type, show: 1 })
  for (const [type, name, body] of order) {
    game.notes.length = 0
    game.send(NoteName.MAP_TIP_SELECT, dino)
    // The first note is the tap on the tip itself, the second is what the shelter made of it.
    expect(game.notes[1]).toEqual([name, body])
    // LayEgg needs no removal from here, as followTip takes the hints away itself when nothing
    // more urgent is shown.
    if (type !== Tip.LayEgg) game.send(NoteName.MAP_DINOSAUR_TIP_CHANGE, { id: dino, type, show: 2 })
  }
  expect(tipsOf(dino)).toEqual([])
  await game.settle()
  // No baby is ready.
  expect(game.takeRefusals()).toEqual(['/dinosaur/finish'])
})

test('a finished nest is tapped like a finished site, but asks for its own finish', async () => {
  await begin(BuildingState.nestBuilding, -1)
  await tapItem(game, dino)
  // The stage decides which finish is asked for: beyond built it is the dinosaur's, up to built it
  // is the building's.
  expect([game.heard(NoteName.FINISH_UPGRADE_DINOSAUR), game.heard(NoteName.MAP_FINISH_BUILD)]).toEqual([[dino], []])
})

test('moving a shelter neither collects its coins nor loses their tip', async () => {
  await game.restart('empty', { items: [{ ...item(dino, [48, 48]), collected: 0 }, item(20001, [48, 53])] })
  await tapItem(game, 20001)
  await game.tap('editBtn')
  await tapItem(game, dino)
  await tapItem(game, dino)
  // Proves that the taps did reach the shelter in edit mode, so the missing request below means
  // something.
  expect(shelter().editMode).toBe(true)
  await game.tap('cancelBtn')
  expect([tipsOf(dino), game.asked('/building/collect')]).toEqual([['Collect'], []])
})

test('a daily task leads to it, and the award of a meal rises from it', async () => {
  await begin(BuildingState.built)
  game.send(NoteName.MAP_GO_TO_BUILDING, [dino, undefined, DailyTaskOperateType.findBuilding, DailyTaskTarget.collectCoin])
  // The cell is answered at once, but the selection waits until the camera has arrived.
  expect([game.heard(NoteName.MAP_GO_TO_BUILDING_OK), shelter().selectMode]).toEqual([[[dino, 48, 48]], false])
  // Just over the 500 ms of goToTime.
  await game.play(550)
  expect(game.heard(NoteName.MAP_SELECT_BUILDING)).toEqual([[dino, DailyTaskTarget.collectCoin]])

  const flown = watchFlights()
  game.send(NoteName.MINI_GAME_SHOW_AWARD, { id: dino, coin: 25, diamind: 1, exp: 3 })
  await game.play(1000)
  // Icons are capped at ten, so 25 coins fly as 10 and 3 experience as 3 stars, while the numbers
  // tell the full amounts.
  expect(flown()).toEqual({ coins: 10, stars: 3, saved: 0, numbers: ['+25', '+1', '+3'] })
})

test('the adult walks the way it looks, stops for a tap and calls once; the baby stays', async () => {
  await begin(BuildingState.hatchDone)
  const [adult, baby] = figures()
  const where = ({ x, y }: Skeleton) => [x, y]
  const seen = new Set<number>()
  for (let i = 0; i < 200; i++) {
    const { x, scaleX } = adult
    clock.play(500)
    // Samples in which it turned round or hardly moved sideways say nothing and are dropped. A
    // step of -20 with a negative scaleX gives +1, so +1 means forwards.
    if (adult.scaleX === scaleX && Math.abs(adult.x - x) > 4) seen.add(Math.sign((adult.x - x) * scaleX))
  }
  // A lone 1 shows both that it walked and that it never went backwards. The baby's path has a
  // single point, [166, 148] for a footprint with a side of 3.
  expect([[...seen], where(baby)]).toEqual([[1], [166, 148]])

  shelter().tapHandler()
  shelter().tapHandler()
  const stopped = where(adult)
  await game.play(500)
  expect([where(adult), game.heard(NoteName.PLAY_DINOSAUR_SOUND)]).toEqual([stopped, [dino]])
  // Compared as strings, since two arrays with equal numbers are still different objects.
  await game.until(() => String(where(adult)) !== String(stopped), 5000)
})

test('a shelter that has left the map hears nothing and waits for nothing', async () => {
  await game.restart('empty')
  await game.play(5000)
  // What the empty park itself keeps waiting is the measure for the end of the test.
  const idle = clock.pending
  await game.restart('empty', { items: [item(dino, [48, 48]), item(40005, [52, 52], BuildingState.building, minutes)] })
  await game.restart('empty')
  await game.play(5000)
  // Names the shelter that has gone. If it still listened, this could set new timers going.
  await tell(NoteName.FINISH_BUILD_BUILDING_OK, dino)
  expect(clock.pending).toBeLessThanOrEqual(idle)
})

/*
 * Runs the kit on the packages under res/ui, with touches fed straight into the stage and a clock
 * that moves when a test plays or steps it. Packages and typeface are loaded once and the classes
 * bound before the first test; after each test the root is emptied and time moves on, because
 * stage and clock are shared. The helpers make a tap, a parent with one declared child and a long
 * virtual list.
 */
import { type Sprite, Texture, WebGLRenderer } from 'pixi.js'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { clock, loader, loadTypeface, Node, type Rect, sounds, stage, wheelNotch } from '../engine'
import * as ui from '../ui'
import {
  addPackage,
  type Button,
  Component,
  create,
  findDeep,
  HoleMask,
  Icon,
  KitEvent,
  List,
  restPackage,
  TextField,
  type UiObject,
  uiRoot,
  Window,
} from '.'
import type { Layout, PackedPackage } from './layout'
import { spriteOf } from './packages'

/**
 * The keys of the glob are enough, as nothing is imported: '/res/ui/a.bin' without its slash is
 * the address 'res/ui/a.bin'.
 */
const files = Object.keys(import.meta.glob('/res/ui/*.{bin,png}', { query: '?url' })).map((file) => file.slice(1))
/**
 * A package goes by its '.bin' address without the ending; pictures match nothing and drop out.
 */
const paths = files.flatMap((file) => file.match(/(.*)\.bin$/)?.[1] ?? [])
const { touches } = stage

beforeAll(async () => {
  await Promise.all([loader.loaded(files), loadTypeface()])
  for (const path of paths) addPackage(path)
  for (const one of Object.values(ui)) if ('bindAll' in one) one.bindAll()
})
afterEach(() => {
  uiRoot.removeAll(true)
  vi.restoreAllMocks()
  pause()
})

/** Long enough for the next tap not to be the second of a quick two. */
const pause = () => clock.play(1000)

function tap(object: UiObject): void {
  pause()
  const { x, y } = object.toStage(object.width / 2, object.height / 2)
  touches.down(x, y)
  touches.up(x, y)
}

/** A component of one child, declared on the spot. */
function declared(more: Partial<Layout>, child: Partial<Layout['children'][number]> = {}) {
  const one = { name: 'one', at: [10, 20], anchor: [0, 0], size: [30, 40], look: { holder: true }, ...child } as const
  const [parent, made] = [new Component(), new Icon()]
  // The same order as in create: settle asks the controllers for their page, so declare comes
  // first, and finish needs the child to be there for the transitions.
  parent.declare({ size: [200, 100], children: [one], ...more }, 200, 100)
  made.place(...parent.standOf(one), one.anchor, ...one.size)
  parent.settle(made, one)
  parent.finish()
  return { parent: uiRoot.add(parent), made }
}

test('every component is built as its class, plays its transitions and goes without a trace', () => {
  // Counted beforehand, so that a timer left behind by a transition disposed of midway shows up at
  // the end.
  const timers = clock.pending
  for (const path of paths)
    for (const name of Object.keys(loader.unpack<PackedPackage>(`${path}.bin`)!.components)) {
      const made = uiRoot.add(create(name))
      // A component whose class was not registered would be built as a plain Component or Button
      // and fail here.
      expect(made.constructor.name).toBe(`UI_${name}`)
      for (const transition of made.transitions) transition.play()
      clock.step(3)
      made.dispose()
    }
  expect([uiRoot.node.count, clock.pending]).toEqual([0, timers])
})

test('a package at rest paints nothing until it is added again', () => {
  const [village, ...others] = paths.toSorted((path) => (path.endsWith('unionscene') ? -1 : 1))
  const picturesOf = (path: string) => Object.keys(loader.unpack<PackedPackage>(`${path}.bin`)!.sprites)
  // A picture that this package alone has; one of the same name elsewhere could still be found
  // while it rests.
  const [own] = picturesOf(village).filter((name) => !others.flatMap(picturesOf).includes(name))
  const isThere = () => Boolean(spriteOf(own, 100, 100))
  restPackage(village)
  expect(isThere()).toBe(false)
  // The tests after this one need it back too, as packages are loaded once for the whole run.
  addPackage(village)
  expect(isThere()).toBe(true)
})

test('a button shows that it is pressed, and acts and clicks once on the release; a greyed one too, a disabled one not', () => {
  const click = vi.spyOn(sounds, 'play').mockReturnValue()
  // Both stand in the same place, the second on top, so `passed` counts the taps that fall through
  // it.
  const [behind, button] = [0, 1].map(() => uiRoot.add(ui.UI_CommonBtn_1.createInstance()).move(300, 300))
  const [acted, passed] = [vi.fn(), vi.fn()]
  // Given twice, the same listener must still be called once for a tap.
  button.onTap(null, acted).onTap(null, acted)
  behind.onTap(null, passed)
  const { x, y } = button.toStage(20, 20)
  touches.down(x, y)
  expect([button.m_button.selectedIndex, acted.mock.calls.length]).toEqual([1, 0])
  // Let go away from the button: it comes up again, and nothing is tapped.
  touches.up(900, 700)
  expect([button.m_button.selectedIndex, acted.mock.calls.length]).toEqual([0, 0])

  // The changes add up on the one button: by the last call it is greyed, disabled and untouchable.
  const after = (change: Partial<Button>) => {
    tap(Object.assign(button, change))
    return [acted.mock.calls.length, passed.mock.calls.length]
  }
  expect(after({})).toEqual([1, 0])
  expect(click.mock.calls).toEqual([['res/ui/common_its5tic.wav', false, 1]])
  expect(after({ greyed: true })).toEqual([2, 0])
  // A disabled button still keeps the tap from the one behind it; an untouchable one lets it
  // through.
  expect(after({ enabled: false })).toEqual([2, 0])
  expect(after({ touchable: false })).toEqual([2, 1])
})

test('children follow the size of their parent, and the pages of its controllers without forgetting their own wish', () => {
  const { parent, made } = declared({ controllers: ['c'] }, { pin: [1, 0], stretch: [0, 1], on: { c: 1 } })
  parent.resize(300, 150)
  // Pinned to the right edge, the child starts at 10 + 200 = 210 and moves by the 100 that the
  // parent gains; its height takes the 50, from 40 to 90.
  expect([made.x, made.y, made.width, made.height]).toEqual([310, 20, 30, 90])
  const [controller] = parent.controllers
  const changed = vi.fn()
  controller.on(KitEvent.changed, null, changed)
  // Page 0 is there from the start and the second 1 repeats the first, so one change is reported.
  const seen = [0, 1, 1].map((page) => {
    controller.selectedIndex = page
    return made.node.visible
  })
  expect([seen, changed.mock.calls.length]).toEqual([[false, true, true], 1])
  // Hidden by its own wish, it has to stay so even when the page that shows it comes back.
  made.visible = false
  controller.selectedIndex = 0
  controller.selectedIndex = 1
  expect(made.node.visible).toBe(false)
})

test('a transition reports its end only when it gets there; stopping jumps to the end, playing starts again', () => {
  const slide = {
    child: 'one',
    place: [
      [0, 0],
      [100, 0],
    ],
    lasts: [1000],
    labels: ['start', 'end'],
  } as const
  const { parent, made } = declared({ transitions: { go: [slide] } })
  const [go] = parent.transitions
  const [dropped, done] = [vi.fn(), vi.fn()]
  go.play(dropped)
  clock.play(500)
  // The places of a transition count from where the child is declared: half of 100 on top of 10.
  expect(made.x).toBeCloseTo(60)
  go.stop()
  expect(made.x).toBe(110)
  // Given later, a place is the position itself and not a shift: the end is 400, not 410.
  go.setValue('end', 400, 20)
  go.play(dropped)
  clock.play(500)
  // Playing again before the end begins anew, and the callback of the run it replaces is never
  // called.
  go.play(done)
  expect(made.x).toBe(10)
  clock.play(2000)
  expect([made.x, dropped.mock.calls.length, done.mock.calls.length]).toEqual([400, 0, 1])
})

test('a text knows its size at once, and gets its template back', () => {
  const field = uiRoot.add(new TextField())
  field.template = '还剩{left=0}次'
  const short = field.width
  // In a replacement string '$&' would insert the match, so this value shows that variables are
  // put in literally.
  expect(field.setVars({ left: '$&1000' }).text).toBe('还剩$&1000次')
  expect(field.width).toBeGreaterThan(short)
  // Braces in a text set directly are no variables, and the template outlives that text.
  field.text = 'Ann{a=b}c'
  expect(field.text).toBe('Ann{a=b}c')
  expect(field.setVars({ left: 2 }).text).toBe('还剩2次')
})

test('a picture holder shows only the last picture that it was given', async () => {
  const icon = uiRoot.add(new Icon()).resize(50, 50)
  const arrived = vi.fn()
  icon.on(KitEvent.loaded, null, arrived)
  icon.url = 'res/icons/head.png'
  // Set while the first file may still be loading: when that arrives, the icon holds another
  // Picture, so neither the coin changes nor the event is raised.
  icon.url = 'ui://common/Hud_Coin'
  const coin = icon.content!.texture
  await loader.loaded(['res/icons/head.png'])
  expect(icon.content).toMatchObject({ texture: coin, width: 50 })
  expect(arrived).not.toHaveBeenCalled()
  icon.url = ''
  expect(icon.node.count).toBe(0)
})

function longList(count: number, draw: (index: number, row: UiObject) => void = () => {}) {
  // Stands at the corner of the stage, so positions on the stage are also positions in its view.
  const list = uiRoot.add(new List({ list: 'CommonBtn_1', flow: 'down', gap: 10 })).resize(300, 400)
  list.isVirtual = true
  list.drawRow(null, draw).count = count
  return list
}

test('a virtual list has only the rows in view, and finds its end though rows set their own height', () => {
  const list = longList(1200, (index, row) => row.resize(200, 60 + (index % 3) * 40))
  list.toBottom()
  const last = list.childAt(1199)!
  // The end of the last row meets the lower edge of the view, which is 400 high.
  expect(last.toStage(0, last.height).y).toBeCloseTo(400)
  list.scrollTo(600, true)
  clock.play(400)
  expect([list.first, list.childAt(600)!.toStage().y]).toEqual([600, 0])
  // From row 600 on, heights of 60, 100, 140 and 60 with their gaps of 10 fill the 400 exactly;
  // the limit leaves room for a few rows beyond these four.
  expect(list.children.length).toBeLessThan(8)
})

test('steps count from where a list is going, and from the row that is mostly in view after a drag', () => {
  const list = longList(50)
  // The distance from one row to the next, gap included, since row 0 begins at 0.
  const [, next] = [0, 1].map((row) => list.childAt(row)!.toStage().y)
  const step = (rows: number, pause: number) => {
    list.scrollTo(list.first + rows, true)
    clock.play(pause)
  }
  // Each step comes before the last glide is over, so `first` must already name the row where the
  // list is going, or the six would not add up.
  for (let taps = 0; taps < 6; taps++) step(1, 150)
  clock.play(300)
  expect(list.position).toBe(6 * next)
  // At 6.9 rows, row 7 is mostly in view, so a step leads to 8 or 6; at 6.1 it is row 6, and the
  // steps lead to 7 or 5.
  for (const [rest, rows, end] of [
    [0.9, 1, 8],
    [0.9, -1, 6],
    [0.1, -1, 5],
    [0.1, 1, 7],
  ]) {
    list.position = (6 + rest) * next
    step(rows, 400)
    expect(list.position).toBe(end * next)
  }
})

test('a finger that scrolls a list taps no row, and the list comes back from behind its end', () => {
  const list = longList(50)
  const tapped = vi.fn()
  list.onRowTap(null, (_row: UiObject, index: number) => tapped(index))
  touches.down(50, 30)
  // The finger ends just 10 from where it began, but it has scrolled in between, so its release is
  // no tap.
  for (const y of [50, 60, 200, 40]) {
    touches.move(50, y)
    clock.step()
  }
  touches.up(50, 40)
  clock.play(3000)
  expect(tapped).not.toHaveBeenCalled()
  list.toTop()
  touches.down(50, 30)
  for (const y of [50, 300]) touches.move(50, y)
  expect(list.position).toBeLessThan(0)
  touches.up(50, 300)
  clock.play(2000)
  expect(list.position).toBe(0)
  // At the top the three notches back lead nowhere; the two forward then make 90, 45 each.
  for (const notches of [-3, 2]) touches.wheel(50, 30, notches * wheelNotch)
  expect(list.position).toBe(90)
  list.toTop()
  tap(list.childAt(2)!)
  expect(tapped.mock.calls).toEqual([[2]])
})

// Soon after the swipe a touch just stops the list; later, when it has slowed down, the touch
// counts as a tap on a row.
test.each([
  [500, 0],
  [900, 1],
])('%i ms after a swipe, a tap on the gliding list is for %i rows', (wait, count) => {
  const tapped = vi.fn()
  longList(400).onRowTap(null, tapped)
  touches.down(50, 350)
  // Time passes before each move, so that the swipe has a speed for the list to glide on with.
  for (let y = 310; y >= 70; y -= 40) {
    clock.step()
    touches.move(50, y)
  }
  touches.up(50, 70)
  clock.play(wait)
  touches.down(50, 200)
  touches.up(50, 200)
  expect(tapped).toHaveBeenCalledTimes(count)
})

test.each<[string, (list: List) => void]>([
  ['a tap', () => {}],
  ['a tap after most rows have gone', (list) => (list.count = 3)],
  [
    'going on to a row that goes meanwhile',
    (list) => {
      list.scrollTo(40, true)
      list.count = 3
    },
  ],
  ['leaving the stage', (list) => list.removeSelf()],
])('%s never leaves a list behind its end', (_, happens) => {
  const list = longList(50)
  // The list is caught at another moment of its way back in each round, 1 to 14 steps after the
  // release.
  for (let frames = 1; frames < 15; frames++) {
    // Two of the cases leave three rows behind, and the next round needs a list that can be pulled
    // again.
    list.count = 50
    touches.down(50, 30)
    for (const y of [50, 60, 200]) {
      touches.move(50, y)
      clock.step()
    }
    touches.up(50, 200)
    clock.step(frames)
    happens(list)
    touches.down(50, 30)
    touches.up(50, 30)
    // For the case that took the list off the stage: it must come to rest at 0 once it is back.
    uiRoot.add(list)
    clock.play(2000)
    expect(list.position).toBe(0)
  }
})

test.each<[string, (list: List) => void, first: number]>([
  ['rests', (list) => list.scrollTo(20), 10],
  ['is on its way', (list) => list.scrollTo(20, true), 10],
  [
    'is held near its beginning',
    () => {
      touches.down(50, 90)
      for (const y of [60, 50]) touches.move(50, y)
    },
    0,
  ],
])('a list that %s stays with the same rows while earlier ones go, or with the next of them', (_, begin, first) => {
  const heights = Array.from({ length: 50 }, (_, index) => 60 + (index % 3) * 40)
  const list = longList(50, (index, row) => row.resize(200, heights[index]))
  begin(list)
  clock.play(100)
  // Rows are drawn by their new index, so the heights go along. Ten is no multiple of three: the
  // new row 0 is 100 high, where the old one was 60.
  heights.splice(0, 10)
  list.dropFirst(10)
  list.count = heights.length
  clock.play(400)
  // Old row 20 is now row 10 and still at the top. In the held case the row at the top was itself
  // dropped, so the next one that remains takes its place.
  expect([list.first, list.childAt(first)?.toStage().y]).toEqual([first, 0])
  // Lifts the finger that the held case left down.
  touches.up(50, 50)
})

test('a tap while code moves a list is for the row that will stand there, and a finger can take the list along', () => {
  const list = longList(400, (index, row) => row.resize(200, 60 + (index % 3) * 40))
  const tapped: number[] = []
  list.onRowTap(null, (_row: UiObject, index: number) => tapped.push(index))
  const y = 205
  // Asked after the list has arrived: the row that covers the height of the finger, its upper edge
  // included and its lower one not.
  const standsThere = (_: unknown, index: number) => {
    const row = list.childAt(index)
    return row && row.toStage().y <= y && row.toStage(0, row.height).y > y
  }
  for (const go of [() => list.scrollTo(200, true), () => list.scrollTo(190, true), () => list.toBottom(true), () => list.toTop(true)])
    for (const since of [0, 100, 280]) {
      list.scrollTo(100)
      pause()
      go()
      clock.play(since)
      touches.down(50, y)
      clock.play(60)
      touches.up(50, y)
      clock.play(400)
      expect(tapped.splice(0)).toEqual([Array(400).fill(0).findIndex(standsThere)])
    }
  list.scrollTo(100, true)
  clock.play(100)
  const { position } = list
  touches.down(50, y)
  for (const moved of [20, 50]) touches.move(50, y - moved)
  clock.play(400)
  touches.up(50, y - 50)
  // The first 20 take the list over from the code without moving it, so the remaining 30 of the 50
  // count, from where the touch stopped it.
  expect([list.position, tapped]).toEqual([position + 30, []])
})

test('the topmost modal window keeps touches from all below, until it goes', () => {
  const acted = vi.fn()
  const [button, lower, upper] = [0, 1, 2].map((i) => ui.UI_CommonBtn_1.createInstance().onTap(null, () => acted(i)))
  uiRoot.add(button).move(100, 100)
  const windows = [lower, upper].map((content, i) => {
    const window = Object.assign(new Window(), { modal: true, content }).move(400 + 300 * i, 300)
    window.show()
    return window
  })
  // Windows close from the top down, and the last round has none left to close. In each round
  // everything remaining is tapped, but just the topmost may act: 2, then 1, then 0.
  for (const closing of [...windows.toReversed(), undefined]) {
    for (const one of [button, lower, upper]) if (!one.disposed) tap(one)
    closing?.dispose()
  }
  expect(acted.mock.calls.flat()).toEqual([2, 1, 0])
})

test('a dragged object follows the finger within its bounds, and is not tapped', () => {
  const { made } = declared({})
  const tapped = vi.fn()
  Object.assign(made.onTap(null, tapped), { draggable: true, dragBounds: { x: 0, y: 0, width: 300, height: 300 } })
  touches.down(20, 30)
  for (const x of [40, 140]) touches.move(x, 30)
  // The move to 40 exceeds the slop and begins the hold, 30 from the object's left edge; the move
  // to 140 then puts it at 110.
  expect([made.x, made.y]).toEqual([110, 20])
  touches.move(900, 30)
  touches.up(280, 30)
  // The right edge stops at 300, so an object 30 wide stays at 270. The release at 280 is on the
  // object and would be a tap had it not been dragged.
  expect([made.x, tapped.mock.calls.length]).toEqual([270, 0])
})

test('a bar that is declared so writes its title, and a declared picture can be cleared', () => {
  const health = Object.assign(uiRoot.add(ui.UI_LiftProgress.createInstance()), { max: 800, value: 350 })
  const { m_bar: loading } = uiRoot.add(ui.UI_GameLoadingScene.createInstance())
  Object.assign(loading, { title: '40%', value: 40 })
  // The first bar writes its title from value and max; the other keeps the title it was given.
  expect([health.title, loading.title]).toEqual(['350/800', '40%'])
  const heart = health.m_n3.node.view as Sprite
  expect(heart.texture).not.toBe(Texture.EMPTY)
  // The address was empty already, but the painted picture still counts as something to clear.
  health.m_n3.url = ''
  expect(heart.texture).toBe(Texture.EMPTY)
})

test('the search finds the last object of a name or of a component, in windows and below plain nodes', () => {
  const [first, last] = [0, 1].map(() => ui.UI_HomePanel_Chat.createInstance())
  uiRoot.add(first)
  const window = uiRoot.add(new Window())
  // Added after the first panel and below a plain node in a window, so the search has to get
  // through both to find it.
  window.node.add(new Node()).add(last.node)
  expect(findDeep('send')).toBe(last.m_send)
  expect(findDeep('HomeChatTab')).toBe(last.m_tab_union)
  // Given a node to begin at, the search stays below it and finds the earlier panel.
  expect(findDeep('HomeChatTab', first.node)).toBe(first.m_tab_union)
  expect(findDeep('nothing')).toBeUndefined()
})

test('a mask lets taps through its hole only, and not at the round corners', () => {
  const below = vi.fn()
  uiRoot.add(new Component()).resize(1000, 700).onTap(null, below)
  const mask = uiRoot.add(new HoleMask()).cut({ x: 100, y: 100, width: 200, height: 100 }, 30)
  const passes = (x: number, y: number) => {
    below.mockClear()
    touches.down(x, y)
    touches.up(x, y)
    return below.mock.calls.length > 0
  }
  // The point 102, 150 lies just inside the left edge, halfway up. At 102, 102 it is 28 away both
  // ways from the corner's centre at 130, 130, about 39.6 in all and beyond the radius of 30.
  expect([passes(200, 150), passes(102, 150), passes(102, 102), passes(400, 150)]).toEqual([true, true, false, false])
  mask.cut()
  expect(passes(200, 150)).toBe(false)
})

test('a mask is evenly dark all around its hole, and everywhere without one', async () => {
  const renderer = new WebGLRenderer()
  // As sharp as on a phone.
  await renderer.init({ width: 1334, height: 620, resolution: 1.258, backgroundAlpha: 0 })
  const mask = uiRoot.add(new HoleMask())
  const { gl } = renderer
  const { drawingBufferWidth: width, drawingBufferHeight: height } = gl
  const pixels = new Uint8Array(4 * width * height)
  const size = { width: 112, height: 118 }
  const opacities = (hole?: Rect) => {
    mask.cut(hole, 20)
    renderer.render(mask.node.view)
    // Read in the same turn as the drawing, as the browser may clear the buffer once it has shown
    // it.
    gl.readPixels(0, 0, width, height, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
    // Every fourth byte is the opacity; the set keeps each value once, in the order in which it
    // turns up.
    return [...new Set(pixels.filter((_, i) => i % 4 === 3))]
  }
  // Ends without a hole as it began, so that anything left over from an earlier one would show.
  const holes = [undefined, { x: 56, y: 268, ...size }, { x: 172, y: 416, ...size }, undefined]
  // An opacity of 0.55 is 140 of 255, and the hole is 0. A third value would be a seam or an edge
  // of another darkness.
  expect(holes.map(opacities)).toEqual([[140], [140, 0], [140, 0], [140]])
  renderer.destroy()
})

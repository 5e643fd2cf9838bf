/*
 * Checks figures, flights and QR codes on a bare stage, without the game around them. Two kinds of
 * waiting are kept apart: `arrive` lets files load, while `clock.play` moves the engine's time. A
 * figure has no skeleton before its file has come, so most tests wait for the first and then move
 * the second. Stage, clock and flight manager are shared, which is why tests remove what they have
 * put up.
 */
import { describe, expect, test, vi } from 'vitest'
import { clock, loader, Node, Picture, Skeleton, stage } from '../../engine'
import { FlyCoinManager, FlyTarget } from '../../map/coins/FlyCoinManager'
import { AvatarAniName, dinoSkeletonUrl } from '../../map/figures/skeletons'
import { openBareStage } from '../../testing/bareStage'
import { BoneAni } from './BoneAni'
import { QRCode } from './QRCode'
import { ShopDinoScript } from './ShopDinoScript'

await openBareStage()

/** Until all files have come, and those who waited for them have acted. */
async function arrive(): Promise<void> {
  // Waits first for the files under way; the two empty loads after it give those who waited for
  // them further turns to act.
  await Promise.all(loader.underWay)
  await loader.loaded([])
  await loader.loaded([])
}

describe('figures', () => {
  const url = dinoSkeletonUrl('Stegosaurus')
  // The spy still calls the real `play`, so actions run and end as usual while their starts are
  // counted.
  const played = vi.spyOn(Skeleton.prototype, 'play')
  /** The actions that are started within some time. */
  const actions = (ms: number) => {
    // Forgets earlier starts, so the action that was begun before the call isn't in the result. A
    // set is returned because idle starts over each time it ends.
    played.mockClear()
    clock.play(ms)
    return new Set(played.mock.calls.map(([action]) => action))
  }

  test.each([
    [false, [AvatarAniName.IDLE]],
    [true, []],
  ])('an action is followed by standing idle, unless it loops (%s)', async (loops, next) => {
    const figure = stage.add(new BoneAni(url, true, 1, 1, 0, 0, AvatarAniName.WALK, loops))
    await arrive()
    expect(played).toHaveBeenLastCalledWith(AvatarAniName.WALK, loops)
    // Ten seconds let a single walk end, and its end starts idle. A looping walk doesn't stop, so
    // nothing new is started.
    expect(actions(10_000)).toEqual(new Set(next))
    figure.destroy()
  })

  test('calls before loading do no harm, and an attack tells when it lands', async () => {
    const onHit = vi.fn()
    const figure = stage.add(new BoneAni(url))
    // Without a skeleton this call is dropped, whereas the silhouette and the rate below are
    // remembered and given to the skeleton once it is built.
    figure.play(AvatarAniName.WALK)
    figure.setAniBlack()
    figure.aniRate = 2
    await arrive()
    expect(figure.childAt(0)).toMatchObject({ isBlack: true, rate: 2 })
    figure.playAttack(onHit)
    // The clock is played while the first element is worked out, so the hits are counted after the
    // blow has landed.
    expect([actions(5000), onHit.mock.calls.length]).toEqual([new Set([AvatarAniName.IDLE]), 1])
    figure.destroy()
  })

  test('it lets go when it is taken from its parent, but not at once, and not when its parent leaves', async () => {
    const row = stage.add(new Node())
    const figure = row.add(new BoneAni(url))
    await arrive()
    // The figure listens for its removal only after 100 ms, so being moved at once, as here, costs
    // it nothing.
    figure.removeSelf()
    row.add(figure)
    clock.play(100)
    // Now it listens, but it is the row that goes: its parent is off the stage, so the figure
    // keeps its skeleton.
    row.removeSelf()
    stage.add(row)
    expect(figure.count).toBe(1)
    // Here the parent stays on the stage, which is the case in which the figure lets go.
    figure.removeSelf()
    expect(figure.count).toBe(0)
    row.destroy()
  })

  test('a holder shows one dinosaur at a time', async () => {
    const holder = stage.add(new Node())
    const script = holder.attach(ShopDinoScript)
    script.setDionVO(false, 40001, 'Stegosaurus', 0, 0, [1, 1])
    // Replaces the first dinosaur while its file may still be loading; the late file must not add
    // a second figure.
    script.setDionVO(true, 40001, 'Stegosaurus', 5, 6, [-2, 2])
    await arrive()
    expect(holder.children.map((figure) => figure.childAt(0))).toMatchObject([{ x: 5, y: 6, scaleX: -2 }])
    holder.removeSelf()
    expect(holder.count).toBe(0)
  })
})

describe('flights', () => {
  const flights = FlyCoinManager.instance
  // The manager is a single instance, so each test gives it a root of its own to fly in.
  const newRoot = () => {
    const root = stage.add(new Node())
    flights.setRoot(root)
    return root
  }

  test('coins arrive one after another on the counter, and the last says so', () => {
    const root = newRoot()
    const arrivals: unknown[] = []
    // The place is read inside the callback, while the coin is still in the root; afterwards the
    // root is empty.
    flights.flyCoin(3, 600, 620, ...FlyTarget.coin, (isLast) => arrivals.push([isLast, root.children[0].x, root.children[0].y]))
    clock.step(21)
    expect([root.count, root.children[0].x, root.children[0].y]).toEqual([3, 650, 470])
    clock.play(1000)
    expect([arrivals, root.count]).toEqual([[false, false, true].map((isLast) => [isLast, 600, 20]), 0])
  })

  test('the lines of a collection rise 400 ms apart, without gaps for what is missing', async () => {
    const root = newRoot()
    const pictures = vi.spyOn(Picture.prototype, 'load')
    const cells = vi.spyOn(Picture.prototype, 'show')
    const lines: unknown[] = []
    // One of the four amounts is 0 and gets no line, but the flag adds one, so four lines are
    // expected.
    flights.flyCollectText(0, 5, 12, -30, true, 300, 300)
    for (let i = 0; i < 4; i++) {
      await arrive()
      const names = new Set(pictures.mock.calls.map(([address]) => address.slice('res/fonts/'.length, -'.png'.length)))
      // Cells are 30 wide, so the division turns a cell's x in its picture into its number.
      lines.push([[...names].sort().join(' '), cells.mock.calls.map(([part]) => part!.x / 30)])
      // Cleared before the clock moves on, so that each round records just the line that appears
      // in the next 400 ms.
      for (const spy of [pictures, cells]) spy.mockClear()
      clock.play(400)
    }
    expect(lines).toEqual([
      ['Hud_Gem shuzi4', [1, 7]],
      ['shuzi5 xp', [1, 3, 4]],
      ['Hud_Coin shuzi4 vip', [0, 5, 2]],
      ['dx vip', []],
    ])
    clock.play(600)
    expect(root.count).toBe(0)
  })

  test('what was launched ends without harm when the scene goes', async () => {
    const root = newRoot()
    flights.flyStar(10, 600, 400, ...FlyTarget.exp)
    flights.flyCollectAndText(80, 600, 400)
    clock.play(100)
    // The root goes in mid-flight, with files perhaps still to come; neither they nor the timers
    // may put anything back or stay pending.
    root.destroy()
    await arrive()
    clock.play(2000)
    await arrive()
    expect([root.count, clock.pending]).toEqual([0, 0])
  })
})

// The 90 letters need 53 cells a side: 150 / 53 gives 2 pixels a cell and 106 in all, 200 gives 3
// and 159, and 40 gives 0. The 9 bytes need 25 cells, 4 pixels each, which fills 100; three
// letters need 21, which makes 84.
test.each([
  ['x'.repeat(90), 150, 150, 106, 106],
  ['x'.repeat(90), 200, 110, 159, 106],
  ['x'.repeat(90), 40, 40, 0, 0],
  // Nine bytes need the second version, three letters only the first.
  ['恐龙园', 100, 100, 100, 100],
  ['abc', 100, 100, 84, 84],
])('a QR code has cells of whole pixels (%#)', (text, width, height, wide, high) => {
  expect(QRCode.create(text, '#000000', width, height)).toMatchObject({ width: wide, height: high })
})

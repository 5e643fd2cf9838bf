/*
 * Opens real stages in elements of a given size and checks how they follow the screen, pass on
 * touches, keep pictures on the card and behave without WebGL. Each test gets its stage from
 * `open`, which also notes it for the clean-up. Changes of size arrive through an observer, so
 * tests wait for a visible effect before they compare the rest.
 */
import { ImageSource, Texture, type WebGLRenderer } from 'pixi.js'
import { afterEach, expect, test, vi } from 'vitest'
import { EngineEvent, Picture, Stage, type Touch } from './index'

const opened: { stage: Stage; place: HTMLElement }[] = []
async function open(width: number, height: number) {
  const place = document.createElement('div')
  document.body.append(place)
  const [stage, resize] = [
    new Stage(),
    (wide: number, high: number) => (place.style.cssText = `position:fixed;width:${wide}px;height:${high}px`),
  ]
  // The element needs its size first, since opening measures it at once.
  resize(width, height)
  // Noted before the opening, so that a stage whose opening fails is cleaned up as well and can be
  // looked at by the test.
  opened.push({ stage, place })
  await stage.open(place)
  return { stage, place, resize }
}
afterEach(() => {
  vi.restoreAllMocks()
  // `splice(0)` empties the list while handing it over, so the next test finds its own stage at
  // index 0.
  for (const { stage, place } of opened.splice(0)) {
    stage.destroy()
    place.remove()
  }
})

test.each([
  ['16:9', 1280, 720, 750],
  ['a flat window', 1000, 200, 620],
  ['4:3', 800, 600, 1001],
  ['a phone that is still held upright', 450, 1000, 620],
])('the stage takes its height from the screen: %s', async (_, width, height, expected) => {
  // The height is 1334 * height / width within 620 and 1001: 4:3 gives 1000.5, the flat window
  // 266.8 and so 620. The upright phone is reckoned as if turned: 1334 * 450 / 1000 = 600.3, again
  // 620.
  expect(Math.abs((await open(width, height)).stage.height - expected)).toBeLessThan(2)
})

test('later the stage follows the screen, and an upright screen is asked to be turned', async () => {
  const { stage, place, resize } = await open(1334, 750)
  // `innerText` leaves out what isn't displayed, so the hidden request doesn't count.
  const isAsked = () => !!place.innerText.match(/横/)
  expect(isAsked()).toBe(false)
  resize(400, 800)
  await vi.waitFor(() => expect(isAsked()).toBe(true))
  resize(667, 700)
  // The request is already up from the last size, so the canvas is what shows that this one has
  // arrived: 1001 at a scale of 667 / 1334 = 0.5.
  await vi.waitFor(() => expect(stage.canvas?.getBoundingClientRect().height).toBeCloseTo(500.5))
  expect([stage.height, isAsked()]).toEqual([1001, true])
  const heard: number[] = []
  stage.add(new Picture()).on(EngineEvent.resized, null, (higher: number) => heard.push(higher))
  resize(667, 400)
  await vi.waitFor(() => expect(isAsked()).toBe(false))
  // 1334 * 400 / 667 = 800, which is 201 less than before.
  expect([stage.height, heard]).toEqual([800, [-201]])
  const touched: Touch[] = []
  stage.on(EngineEvent.wheel, null, (touch: Touch) => touched.push(touch))
  const { left, top } = stage.canvas!.getBoundingClientRect()
  stage.canvas!.dispatchEvent(new WheelEvent('wheel', { clientX: left + 100, clientY: top + 50, deltaY: -100, cancelable: true }))
  // At half scale 100 and 50 px on the page are 200 and 100 on the stage. A precision of -0.5
  // allows a difference of about 1.6. Turning the wheel up by 100 px is one notch and counts as
  // positive.
  expect(touched).toMatchObject([{ x: expect.closeTo(200, -0.5), y: expect.closeTo(100, -0.5), delta: 30 }])
})

test("a phone's keyboard doesn't shrink the picture, but moves it up to the place of writing", async () => {
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList)
  const { stage, place, resize } = await open(667, 375)
  const canvas = stage.canvas!
  const input = place.appendChild(document.createElement('textarea'))
  input.style.cssText = 'position:absolute;top:330px;height:20px;box-sizing:border-box'
  input.focus()
  resize(667, 150)
  // The field ends at 330 + 20 = 350, but only 150 px are left. Moved up by 208, that spot lies at
  // 142, 8 px clear of the edge.
  await vi.waitFor(() => expect(canvas.style.top).toBe('-208px'))
  expect([stage.height, canvas.clientHeight]).toEqual([750, 375])
  resize(667, 375)
  await vi.waitFor(() => expect(canvas.style.top).toBe('0px'))
})

test('for want of room the pictures leave the card that were drawn longest ago, never those on the screen', async () => {
  const { stage } = await open(1334, 750)
  let now = performance.now()
  // Each reading is later than the one before, so drawings within the same millisecond still have
  // an order.
  vi.spyOn(performance, 'now').mockImplementation(() => now++)
  const pictures = ['a', 'b', 'c', 'd'].map((label) => {
    const resource = Object.assign(document.createElement('canvas'), { width: 500, height: 500 })
    resource.getContext('2d')
    return Object.assign(stage.add(new Picture()), { name: label, texture: new Texture({ source: new ImageSource({ resource, label }) }) })
  })
  const onCardAfter = (shown: string) => {
    for (const picture of pictures) picture.visible = shown.includes(picture.name)
    stage.draw()
    const labels = (stage.renderer as WebGLRenderer).texture.managedTextures.map((one) => one?.label)
    return pictures.flatMap(({ name }) => (labels.includes(name) ? name : [])).join('')
  }
  // Room for two of these pictures, not three: 500 * 500 pixels at 4 bytes are 1e6.
  stage.card!.room = 2.5e6
  // When "c" comes, "b" has to go, because "a" was drawn again after it. The last step shows all
  // four, and none may go although they exceed the room.
  expect(['a', 'b', 'a', 'c', 'b', 'abcd'].map(onCardAfter)).toEqual(['a', 'ab', 'ab', 'ac', 'bc', 'abcd'])
  // What was too much goes as soon as it has left the screen, though nothing new has come.
  expect(onCardAfter('ad')).toBe('ad')
})

test('when the card has lost its pictures, all its places get theirs back', async () => {
  const { stage } = await open(1334, 750)
  const { gl, texture, context } = stage.renderer as WebGLRenderer
  const source = new ImageSource({ resource: document.createElement('canvas') })
  const inLastPlace = () => {
    // Binds and then asks WebGL itself, which answers null for an empty place; a renderer that
    // still took the source for bound after the loss would be found out.
    texture.bindSource(source, 31)
    return gl.getParameter(gl.TEXTURE_BINDING_2D)
  }
  expect(inLastPlace()).toBeTruthy()
  // Listens before the loss, so the event can't be missed.
  const isBack = new Promise((done) => stage.canvas!.addEventListener('webglcontextrestored', done))
  context.forceContextLoss()
  await isBack
  expect(inLastPlace()).toBeTruthy()
})

test('without WebGL the page says so', async () => {
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null)
  await expect(open(1334, 750)).rejects.toThrow()
  expect(opened[0].place.innerText).toContain('WebGL')
})

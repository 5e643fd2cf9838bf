/*
 * Tests how files are fetched, shared, retried and turned into pictures. Some tests load real
 * fixtures through the shared `loader`, which is cleared of them after each test. The retry tests
 * replace `fetch` and take a new `Loader`, so nothing is known beforehand, and they fake the
 * timers, so that 80 seconds of download pass quickly. Callbacks are awaited as promises that also
 * resolve for a missing file, so only a look at what was kept shows whether it came.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { Loader, loader, Picture } from './index'

const folder = '/src/engine/fixtures'
const sheet = `${folder}/dots.json`
const dot = `${folder}/icons/dot.png`
const loaded = (addresses: string | string[], from = loader) => new Promise<void>((done) => from.load(addresses, done))
/**
 * Such an address has no file ending, because the encoded text closes with escaped characters, so
 * the loader goes by the content type. Equal data gives an equal address, and so the same entry.
 */
const json = (data: unknown) => `data:application/json,${encodeURIComponent(JSON.stringify(data))}`

afterEach(() => {
  vi.restoreAllMocks()
  // The page needs a drop of its own: dropping an atlas forgets its data and frames, but leaves
  // the page among the files.
  for (const address of [sheet, `${folder}/dots.png`, dot]) loader.drop(address)
})

test('a batch reports its progress, and is through once and never within the call, also when all is there', async () => {
  for (const _ of ['fetched', 'known']) {
    const told: (number | string)[] = []
    await new Promise<void>((done) => {
      loader.load(
        [dot, json({ a: 1 })],
        () => {
          told.push('done')
          done()
        },
        (part) => told.push(part),
      )
      // Stands first in the list only if `load` has returned before any callback, even in the
      // second round, when nothing is left to fetch.
      told.push('called')
    })
    expect(told).toEqual(['called', 0.5, 1, 'done'])
  }
  expect(loader.get(json({ a: 1 }))).toEqual({ a: 1 })
})

test('a file is fetched once, whoever asks for it and when, until it is dropped', async () => {
  const fetched = vi.spyOn(window, 'fetch')
  await Promise.all([loaded(sheet), loaded([`${folder}/dots.png`, sheet])])
  await loaded(sheet)
  // Two fetches serve three requests: one for the sheet, one for its page, which is both asked for
  // by name and needed by the sheet.
  expect(fetched).toHaveBeenCalledTimes(2)
  loader.drop(sheet)
  expect([loader.get(sheet), loader.picture('dots/red.png')]).toEqual([undefined, undefined])
  await loaded(sheet)
  // Three, not four: the page was still there, so only the data had to come again.
  expect(fetched).toHaveBeenCalledTimes(3)
})

/** Browsers end a download, with or without its first bytes, when they are told to. */
const silent = (signal?: AbortSignal | null) =>
  new Promise<never>((_, fail) => signal?.addEventListener('abort', () => fail(signal.reason)))

/** A file whose bytes come one by one, so many seconds apart; after the last one it ends or falls silent. */
const dripping = (seconds: number, bytes: number, ends: boolean, signal?: AbortSignal | null) =>
  new ReadableStream({
    async pull(stream) {
      // `bytes` is tested before it is lowered, so 5 gives five bytes, and the sixth pull ends the
      // stream or leaves it hanging until the download is aborted.
      if (!bytes--) return ends ? stream.close() : silent(signal)
      await new Promise((done) => setTimeout(done, 1000 * seconds))
      stream.enqueue(new Uint8Array(1))
    },
  })

/** Asks for a file, and lets seconds pass until it is through. */
async function secondsFor(file: string, own: Loader): Promise<number> {
  // Animation frames stay real, since the loop below waits for them while the timers stand still.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  onTestFinished(() => void vi.useRealTimers())
  let isThrough = false
  own.load(file, () => {
    isThrough = true
  })
  // There is no upper limit: the loop relies on `load` calling back for failed downloads, too.
  for (let seconds = 0; ; seconds++) {
    // Streams go on in turns of their own.
    await new Promise((done) => requestAnimationFrame(done))
    if (isThrough) return seconds
    // Time goes in whole seconds, so a single pause of 0.25 s counts as 1, and what needs no timer
    // at all counts as 0.
    await vi.advanceTimersByTimeAsync(1000)
  }
}

// `size` is the number of bytes kept: 5 from the second answer, 10 from the slow one, none where
// there is no file. Ten bytes 8 s apart take 80 s in a single request, so a long download must not
// count as silent while bytes still come.
test.each<[what: string, answer: (signal?: AbortSignal | null) => Promise<Response>, asked: number, seconds: number, size?: number]>([
  ['is refused', () => Promise.reject(new Error('offline')), 2, 1, 5],
  ['meets a busy server', async () => new Response('', { status: 502 }), 2, 1, 5],
  ['gets no answer', silent, 2, 11, 5],
  ['falls silent half-way', async (signal) => new Response(dripping(1, 5, false, signal)), 2, 16, 5],
  ['is slow, but lives', async (signal) => new Response(dripping(8, 10, true, signal)), 1, 80, 10],
  ['leads to no file', async () => new Response('', { status: 404 }), 1, 0],
  // Servers of single-page sites answer everything with their page.
  ['leads to a page', async () => new Response('<p>', { headers: { 'content-type': 'text/html' } }), 1, 0],
])('a download that %s is asked for until it has come or is known not to be there', async (_, answer, asked, seconds, size) => {
  const fetched = vi.spyOn(window, 'fetch').mockImplementation(async () => new Response('12345'))
  // Only the first request gets the answer under test; a second one finds the line restored.
  fetched.mockImplementationOnce((_, options) => answer(options?.signal))
  const own = new Loader()
  const took = await secondsFor('some.bin', own)
  expect([fetched.mock.calls.length, own.get<Uint8Array>('some.bin')?.length]).toEqual([asked, size])
  expect(Math.abs(took - seconds)).toBeLessThanOrEqual(1)
})

// A refusal is tried again after each pause: 0.25 + 0.5 + 1 + 2 + 4 = 7.75 s, with six requests.
// Silence is given up the second time in a row, after two long waits and one short pause.
test.each<[what: string, answer: (signal?: AbortSignal | null) => Promise<Response>, asked: number, seconds: number]>([
  ['refuses', () => Promise.reject(new Error('offline')), 6, 8],
  ['is silent', silent, 2, 21],
])('on a dead line that %s a download is given up after some seconds, and can be asked for again', async (_, answer, asked, seconds) => {
  const fetched = vi.spyOn(window, 'fetch').mockImplementation((_, options) => answer(options?.signal))
  const own = new Loader()
  expect(Math.abs((await secondsFor('some.bin', own)) - seconds)).toBeLessThanOrEqual(1)
  expect([fetched.mock.calls.length, own.get('some.bin')]).toEqual([asked, undefined])
  fetched.mockResolvedValue(new Response('12345'))
  await secondsFor('some.bin', own)
  // Works because a failed download leaves no entry behind, neither as a file nor as one on its
  // way.
  expect(own.get('some.bin')).toHaveLength(5)
})

test('an atlas without its page is missing', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async (address) =>
    String(address).endsWith('.png') ? new Response('', { status: 404 }) : new Response('{"frames": {}, "meta": {"image": "no.png"}}'),
  )
  await loaded('res/no.json')
  expect(loader.get('res/no.json')).toBeUndefined()
})

test('the frames of an atlas have their own names, offsets and density', async () => {
  await loaded(sheet)
  const { width, height, trim } = loader.picture('dots/red.png')!
  expect([width, height, trim!.x, trim!.y]).toEqual([4, 4, -2, 1])
  // The data keep the pixels of the file, while the texture counts in units of the stage: -4 at
  // two pixels per unit is the -2 above.
  expect(loader.get<{ frames: Record<string, { spriteSourceSize: { x: number } }> }>(sheet)?.frames['red.png'].spriteSourceSize.x).toBe(-4)
})

test('maps of versions and atlases lead to the files, and without them the start goes on', async () => {
  const own = new Loader()
  const enabled = (kind: 'enableVersions' | 'enableAtlases', map: string) => new Promise<void>((done) => own[kind](map, done))
  // `ready` is called without a file, too; otherwise this line would wait forever.
  await enabled('enableVersions', 'nowhere/version.json')
  await enabled('enableVersions', json({ 'dot.png': dot }))
  await enabled('enableAtlases', json({ 'dots/blue.png': sheet }))
  await loaded('dot.png', own)
  // Density goes by the address asked for, not by the one it leads to: "dot.png" names no icons
  // folder, so the 6 pixels stay 6.
  expect(own.picture('dot.png')?.width).toBe(6)
  expect(await new Promise((done) => own.loadPicture('dots/blue.png', (picture) => done(picture?.width)))).toBe(4)
})

test('a picture is as large as its file until it is sized, and shows only what was asked for last', async () => {
  const picture = new Picture()
  const shown = (address: string) => new Promise<void>((done) => picture.load(address, done))
  const late = vi.fn()
  picture.load(dot, late)
  await shown(dot)
  // The same file under its full address lies in an icons folder, with 1.5 pixels per unit: 6 /
  // 1.5 = 4.
  expect([picture.width, picture.height]).toEqual([4, 2])
  await loaded(sheet)
  // With the atlas there, the size is known within the call.
  expect(picture.load('dots/blue.png').width).toBe(4)
  picture.load('dots/nobody.png', late)
  expect(picture.width).toBe(0)
  await loaded(sheet)
  picture.load('')
  for (const frame of ['dots/red.png', 'dots/blue.png']) {
    await shown(frame)
    picture.show({ x: -2, y: 1, width: 3, height: 4 })
    expect([picture.width, picture.height]).toEqual([3, 4])
  }
  picture.width = 30
  picture.load(dot, late)
  picture.destroy()
  picture.destroy()
  // Gives a callback that outlived its picture the time to run, before `late` is checked.
  await loaded(dot)
  picture.width = 5
  picture.colour = '#ff0000'
  expect(late).not.toHaveBeenCalled()
})

import { afterEach, expect, test, vi } from 'vitest'
import { Loader, loader, Picture } from './index'

const folder = '/src/engine/fixtures'
const sheet = `${folder}/dots.json`
const dot = `${folder}/icons/dot.png`
const loaded = (addresses: string | string[], from = loader) => new Promise<void>((done) => from.load(addresses, done))
const json = (data: unknown) => `data:application/json,${encodeURIComponent(JSON.stringify(data))}`

afterEach(() => {
  vi.restoreAllMocks()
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
  expect(fetched).toHaveBeenCalledTimes(2)
  loader.drop(sheet)
  expect([loader.get(sheet), loader.picture('dots/red.png')]).toEqual([undefined, undefined])
  await loaded(sheet)
  expect(fetched).toHaveBeenCalledTimes(3)
})

test('a failed download is tried again, and a missing file never looks like a loaded one', async () => {
  const fetched = vi
    .spyOn(window, 'fetch')
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(new Response('', { status: 502 }))
  await loaded(dot)
  expect([fetched.mock.calls.length, !!loader.get(dot)]).toEqual([3, true])
  // Servers of single-page sites answer everything with their page.
  fetched.mockClear().mockImplementation(async () => new Response('<p>', { headers: { 'content-type': 'text/html' } }))
  await loaded('nothing.bin')
  expect([fetched.mock.calls.length, loader.get('nothing.bin')]).toEqual([11, undefined])
  fetched.mockImplementation(async () => new Response('{"frames": {}, "meta": {"image": "no.png"}}'))
  await loaded('res/no.json')
  expect(loader.get('res/no.json')).toBeUndefined()
})

test('the frames of an atlas have their own names, offsets and density', async () => {
  await loaded(sheet)
  const { width, height, trim } = loader.picture('dots/red.png')!
  expect([width, height, trim!.x, trim!.y]).toEqual([4, 4, -2, 1])
  expect(loader.get<{ frames: Record<string, { spriteSourceSize: { x: number } }> }>(sheet)?.frames['red.png'].spriteSourceSize.x).toBe(-4)
})

test('maps of versions and atlases lead to the files, and without them the start goes on', async () => {
  const own = new Loader()
  const enabled = (kind: 'enableVersions' | 'enableAtlases', map: string) => new Promise<void>((done) => own[kind](map, done))
  await enabled('enableVersions', 'nowhere/version.json')
  await enabled('enableVersions', json({ 'dot.png': dot }))
  await enabled('enableAtlases', json({ 'dots/blue.png': sheet }))
  await loaded('dot.png', own)
  expect(own.picture('dot.png')?.width).toBe(6)
  expect(await new Promise((done) => own.loadPicture('dots/blue.png', (picture) => done(picture?.width)))).toBe(4)
})

test('a picture is as large as its file until it is sized, and shows only what was asked for last', async () => {
  const picture = new Picture()
  const shown = (address: string) => new Promise<void>((done) => picture.load(address, done))
  const late = vi.fn()
  picture.load(dot, late)
  await shown(dot)
  expect([picture.width, picture.height]).toEqual([4, 2])
  await loaded(sheet)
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
  await loaded(dot)
  picture.width = 5
  picture.colour = '#ff0000'
  expect(late).not.toHaveBeenCalled()
})

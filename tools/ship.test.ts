/*
 * Checks a release as its users meet it, and how the page recovers when its script fails to load.
 * The first test ships into a folder of its own, reads the files there, then plays from that
 * folder in a browser and reloads to see what is fetched again. The second needs no release: it
 * answers each request itself from a list of statuses.
 */
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { ownFolder } from '../server/testing'
import { Journey } from './journey/Journey'
import { withPage } from './pages'
import { ship } from './ship'

test('what is shipped has its licences and no stand-in for the app; its browser edition reaches the park, and is fetched once', async () => {
  const folder = ownFolder()
  onTestFinished(() => rmSync(folder, { recursive: true }))
  await ship(folder)
  const scripts = readdirSync(join(folder, 'assets')).map((file) => readFileSync(join(folder, 'assets', file), 'utf8'))
  expect(scripts.filter((script) => script.includes('shell-splash'))).toHaveLength(0)
  const licences = readFileSync(join(folder, 'licences.md'), 'utf8')
  for (const name of ['pixi.js', 'Baloo 2', 'ZCOOL KuaiLe', 'Fluent Emoji', 'QR Code']) expect(licences).toContain(name)

  const invitation = readFileSync(join(folder, 'dd/dino_10544.html'), 'utf8')
  // The match starts at the slash after the quote, so joining it to the folder gives the file that
  // address must reach.
  for (const [address] of invitation.matchAll(/(?<=")\/(res|dinosaur)\/[^"]+/g))
    expect(existsSync(join(folder, address)), address).toBe(true)

  const journey = new Journey('--park', 'empty', '--files', folder)
  onTestFinished(() => journey.close())
  await journey.open({ path: '/web/' })
  expect(journey.asked('/login/testwx')).toMatchObject([{ reply: { ret: 0, auth: true } }])

  // No name outlives its content, so the browser needn't ask for any picture or table again.
  const resources = journey.files.filter((file) => file.startsWith('/res/'))
  // A versioned name ends like .0a1b2c3d.png: eight hex digits, then the ending.
  expect(resources.filter((file) => !/\.[0-9a-f]{8}\.\w+$/.test(file))).toEqual([])
  const network = await journey.page.context().newCDPSession(journey.page)
  const fetched: string[] = []
  network.on('Network.responseReceived', ({ response }) => void (response.fromDiskCache || fetched.push(new URL(response.url).pathname)))
  // Events come only once the domain is enabled, so this precedes the reload.
  await network.send('Network.enable')
  await journey.reload()
  // Proves that the listener recorded the reload; otherwise the empty list below would prove
  // nothing.
  expect(fetched).toContain('/web/')
  expect(fetched.filter((file) => resources.includes(file))).toEqual([])
  expect(journey.errors).toEqual([])
})

test("a page whose script doesn't come is loaded anew once the server is back, not while a gateway answers for it", async () => {
  const paths: string[] = []
  const statuses = [200, 502, 502]
  await withPage(async (page) => {
    // Installed before the page loads, so that its timers obey runFor below.
    await page.clock.install()
    await page.route('http://park/**', (route) => {
      const { pathname } = new URL(route.request().url())
      paths.push(pathname)
      const isPage = pathname === '/'
      const body = isPage ? readFileSync('web/index.html', 'utf8') : 'document.title = "open"'
      return route.fulfill({ status: statuses.shift() ?? 200, contentType: isPage ? 'text/html' : 'text/javascript', body })
    })
    await page.goto('http://park/')
    await expect.poll(() => page.clock.runFor(1000).then(() => page.title())).toBe('open')
  })
  // The first page gets 200 and its script 502. The next request for the page gets 502 and brings
  // no script; the one after gets 200, and then page and script load anew.
  expect(paths).toEqual(['/', '/src/main.ts', '/', '/', '/', '/src/main.ts'])
})

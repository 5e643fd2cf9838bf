/*
 * Builds the host app in memory, serves it to a real browser and uses it from both sides: through
 * the bridge like the game, and through taps and keys like the player. The tests share one page,
 * and with it the browser's storage, so they run in order and choose their player by the address.
 * Methods that show a notice answer only once it is closed, which is why their calls are started
 * first and awaited after the tap.
 */
import { type Browser, chromium, type Page } from 'playwright-core'
import { build, type Rolldown } from 'vite'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { browser } from '../tools/browser.mjs'

/** Never reached: every request is answered here. */
const address = 'http://127.0.0.1:9/'

let app: Browser
let page: Page
beforeAll(async () => {
  // `write: false` returns the files instead of saving them. Only the script goes into the page,
  // not the stylesheet, so nothing here may rely on its looks or animations.
  const { output } = (await build({
    configFile: false,
    logLevel: 'warn',
    build: { write: false, rolldownOptions: { input: 'host/main.ts' } },
  })) as Rolldown.RolldownOutput
  const code = output.find((file) => file.type === 'chunk')?.code
  app = await chromium.launch({ executablePath: browser() })
  page = await app.newPage()
  await page.route(`${address}**`, (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: `<body></body><script type="module">${code}</script>` }),
  )
  // A module script has run before the page counts as loaded, so `window.nativeShell` is there
  // when `goto` returns.
  await page.goto(address)
})
afterAll(() => app.close())

/** Calls the app as the game does. */
const ask = (name: string, text?: string) =>
  page.evaluate(
    ([name, text]) => new Promise<string>((answer) => window.nativeShell!.create('demo.JSBridge').callWithBack(answer, name!, text)),
    [name, text],
  )
/**
 * For records only. A text such as the clipboard's comes as it is and would not parse.
 */
const read = async (name: string) => JSON.parse(await ask(name))

test('the player stays the same, also under a new name', async () => {
  const before = await read('login')
  expect(before).toMatchObject({ userId: before.userid, sid: expect.stringMatching(`^${before.userid}\\..{30,}$`), scene: 10544 })
  const bound = ask('bindWX')
  // A blank satisfies `required`; the pattern is what refuses it.
  await page.getByRole('textbox').fill(' ')
  await page.getByRole('button', { name: '就这样' }).click()
  expect(await page.getByText('先写个名字吧').count()).toBe(1)
  await page.getByRole('textbox').fill('阿木 ')
  // Enter submits with the form's first button, here the one that agrees. The blank after the name
  // must be gone from the answer.
  await page.getByRole('textbox').press('Enter')
  expect(JSON.parse(await bound)).toMatchObject({ status: true, nickname: '阿木' })
  await page.reload()
  expect(await read('login')).toEqual({ ...before, userName: '阿木', nickname: '阿木', image: expect.any(String) })
  expect(await read('loginSilent')).toMatchObject({ userid: before.userid, token: before.sid })
  // The number is added to the storage key, so `shell.player` becomes `shell.player2`, which holds
  // nothing yet.
  await page.goto(`${address}?player=2`)
  expect((await read('login')).userid).not.toBe(before.userid)
  // A damaged identity is lost, but keeps nobody out.
  await page.evaluate(() => localStorage.setItem('shell.player2', '{'))
  await page.reload()
  expect((await read('login')).userid).toBeGreaterThan(0)
})

test('where the browser keeps nothing for the page, he stays the same for as long as it is open', async () => {
  await page.goto(`${address}?player=3`)
  await page.evaluate(() => {
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new Error('Storage is off.')
      },
    })
  })
  // Without any memory each call would draw a new random number, and the two answers would differ.
  expect(await read('login')).toEqual(await read('login'))
})

test('only a video watched to its end counts', async () => {
  const given = read('openRewardAD')
  // The buttons are dead for the first second and `click` waits for that, which leaves about two
  // of the video's three seconds to refuse in.
  await page.getByRole('button', { name: '不看了' }).click()
  expect(await given).toEqual({ status: false })
  expect(await read('openRewardAD')).toEqual({ status: true })
  expect(await page.locator('.shell-notice').count()).toBe(0)
})

test('a shared picture can be saved', async () => {
  const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='
  void ask('shareScreenShoot', JSON.stringify({ imageBase64: dot, shareWay: 0 }))
  // Waited for before the tap, or the download could begin unnoticed.
  const download = page.waitForEvent('download')
  await page.getByRole('button', { name: '保存图片' }).click()
  expect((await download).suggestedFilename()).toBe('恐龙乐园.png')
})

test('an invitation that led here is found in the clipboard', async () => {
  // The `&` and `%` in it would cut or garble a bare parameter. Encoded once here and decoded once
  // by `URLSearchParams`, the link must come back letter for letter.
  const link = `${address}dd/dino_10544.html?bh_mjsoe%qfqb&jzhma%gbgwsgi=123&&99`
  expect(await ask('getClipBoardText', 'str')).toBe('')
  await page.goto(`${address}?invitation=${encodeURIComponent(link)}`)
  expect(await ask('getClipBoardText', 'str')).toBe(link)
})

test('a second tap neither pays at once nor reaches the game, and what he has agreed to pay is reported until it is answered', async () => {
  const reported: string[] = []
  let isOnline = false
  // The newest matching route wins in Playwright, so reports no longer get the page that
  // `beforeAll` serves for every address.
  await page.route('**/payment/report', (route) => {
    reported.push(route.request().postData() ?? '')
    return isOnline ? route.fulfill({ body: '{"ret":0}' }) : route.abort()
  })
  await page.goto(address)
  await page.evaluate(() => {
    document.body.addEventListener('click', ({ target }) => {
      if (target === document.body) document.title = 'The game was tapped.'
    })
  })
  // The body fills the window, so a tap that gets past the notice lands on it and changes the
  // title.
  await page.addStyleTag({ content: 'body { height: 100vh; margin: 0 }' })

  // The reload below comes before the order is answered and breaks this call off. Uncaught, that
  // rejection would fail the run.
  void ask('pay', JSON.stringify({ price: 6, productId: 30001, name: '礼包', paymentId: '7', sid: 'S' })).catch(() => {})
  const button = page.getByText('支付', { exact: true })
  const { x, y } = (await button.boundingBox())!
  // `mouse.click` taps at once, while the buttons are still dead; `button.click` further down
  // waits until they work. The tap after that falls where the button was and must meet the shield
  // left there.
  await page.mouse.click(x + 9, y + 9)
  expect([await button.count(), reported]).toEqual([1, []])
  await button.click()
  await page.mouse.click(x + 9, y + 9)
  await page.getByText('网络不好').first().waitFor()
  expect(await page.title()).toBe('')

  isOnline = true
  await page.reload()
  await page.getByText('礼包已到账').waitFor()
  // Each attempt sends the same body, however many there were, so the set holds just one.
  expect(new Set(reported)).toEqual(new Set(['sid=S&orderid=7&productid=30001&price=6']))
  const before = reported.length
  // Once answered, the order is out of the storage, and another start must not report it again.
  await page.reload()
  expect([(await read('login')).userid > 0, reported.length]).toEqual([true, before])
})

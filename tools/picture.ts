import { serveGallery } from './gallery/serve'
import { withPage } from './pages'

/** Writes what the gallery shows under some names into pictures/: `npm run picture -- ShopWin Diplodocus tile_hut`. */

const names = process.argv.slice(2)
if (!names.length) console.log('npm run picture -- NAME …   (names as in `npm run gallery`)')
const { address, close } = await serveGallery()
await withPage(async (page) => {
  for (const name of names) {
    await page.goto('about:blank')
    await page.goto(`${address}?bare#${name}`)
    const state = await page.locator('body[data-state]').getAttribute('data-state')
    if (state === 'shown') await page.screenshot({ path: `pictures/${name}.png` })
    else process.exitCode = 1
    console.log(state === 'shown' ? `pictures/${name}.png` : `Nothing is called "${name}".`)
  }
})
await close()

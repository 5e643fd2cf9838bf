import { readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { ownFolder } from '../server/testing'
import { Journey } from './journey/Journey'
import { ship } from './ship'

test('what is shipped has its licences and no stand-in for the app, and its browser edition reaches the park', async () => {
  const folder = ownFolder()
  onTestFinished(() => rmSync(folder, { recursive: true }))
  await ship(folder)
  const scripts = readdirSync(join(folder, 'assets')).map((file) => readFileSync(join(folder, 'assets', file), 'utf8'))
  expect(scripts.filter((script) => script.includes('shell-splash'))).toHaveLength(0)
  const licences = readFileSync(join(folder, 'licences.md'), 'utf8')
  for (const name of ['pixi.js', 'Baloo 2', 'ZCOOL KuaiLe', 'Fluent Emoji', 'QR Code']) expect(licences).toContain(name)

  const journey = new Journey('--park', 'empty', '--files', folder)
  onTestFinished(() => journey.close())
  await journey.open({ path: '/web/' })
  expect(journey.asked('/login/testwx')).toMatchObject([{ reply: { ret: 0, auth: true } }])
  expect(journey.errors).toEqual([])
})

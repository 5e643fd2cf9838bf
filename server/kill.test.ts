import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { rmSync } from 'node:fs'
import { afterAll, expect, test } from 'vitest'
import { enter, ownFolder } from './testing'

const data = ownFolder()
afterAll(() => rmSync(data, { recursive: true }))

const program = `
  import { createHttp } from './server/http.ts'
  import { readSettings } from './server/settings.ts'
  console.log(await createHttp(readSettings(['--data', process.env.DATA])).listen({ host: '127.0.0.1', port: 0 }))
`

async function start() {
  const server = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '-e', program], {
    env: { ...process.env, DATA: data },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const [line] = await once(server.stdout, 'data')
  return { server, address: String(line).trim() }
}

test('nothing that was acknowledged is lost when the server is killed', async () => {
  const acknowledged = new Set<number>()
  let stamp = 0
  for (let round = 0; round < 3; round++) {
    const { server, address } = await start()
    const { send, park } = await enter(address, 'ann')
    const kept = ((await park()).buidingInfo as { serid: number }[]).map(({ serid }) => serid)
    expect(kept).toEqual(expect.arrayContaining([...acknowledged]))

    const died = once(server, 'exit')
    const buying = Array.from({ length: 12 }, async (_, i) => {
      const { ret, serid } = await send('/building/buy', { goodsid: 31001, x: 40 + i, y: 40 + round, orientation: 1, timestamp: ++stamp })
      if (ret === 0) acknowledged.add(Number(serid))
      if (i === 2 * round) server.kill('SIGKILL')
    })
    await Promise.allSettled(buying)
    await died
  }
  expect(acknowledged.size).toBeGreaterThan(3)
}, 30_000)

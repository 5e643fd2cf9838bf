import { extname } from 'node:path'
import type { FastifyInstance } from 'fastify'
import { build, createServer, type Rolldown } from 'vite'

/** The game inside its Android app, and the browser edition. */
export const gamePages = ['index.html', 'web/index.html']

/** The debug panel brings an `eval` that only Node.js would come to. */
export const checks = { eval: false }

/** Has the page built as an edition that sells: with these of its settings on. */
export function switchOffersOn() {
  for (const name of ['MONTHCARD', 'SHOW_WIN', 'HAS_RED_BAG', 'CAN_SERVICE', 'PAYMENT']) process.env[`VITE_${name}`] = 'yes'
}

/** Has the page built with a clock that is so many ms ahead. */
export function shiftPageClock(ms: number) {
  process.env.VITE_CLOCK_SHIFT = String(ms)
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
}

/** Serves the page as it would ship, from a build in memory: it takes a second, loads at once, and many can run in one folder. */
export async function servePage(http: FastifyInstance, pages = gamePages, minify = true) {
  const { output } = (await build({
    logLevel: 'warn',
    build: { write: false, minify, chunkSizeWarningLimit: 10_000, rolldownOptions: { input: pages, checks } },
  })) as Rolldown.RolldownOutput
  for (const file of output) {
    const type = types[extname(file.fileName)] ?? 'application/octet-stream'
    const content = file.type === 'chunk' ? file.code : Buffer.from(file.source)
    const address = `/${file.fileName.replace(/index\.html$/, '')}`
    http.get(address, (_request, reply) => reply.type(type).send(content))
  }
}

/** Serves the page from its sources, so that it follows every change. */
export async function serveLivePage(http: FastifyInstance) {
  const vite = await createServer({ appType: 'mpa', server: { middlewareMode: true, hmr: { server: http.server } } })
  http.setNotFoundHandler((request, reply) => {
    reply.hijack()
    vite.middlewares(request.raw, reply.raw)
  })
  http.addHook('onClose', () => vite.close())
}

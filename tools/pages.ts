import { rmSync } from 'node:fs'
import type { FastifyInstance } from 'fastify'
import { chromium, type Page } from 'playwright-core'
import { createHttp, host } from '../server/http'
import { servePage } from '../server/page'
import { readSettings } from '../server/settings'
import { ownFolder } from '../server/testing'
import { browser as browserPath } from './browser.mjs'

/** The page of a tool, with the game's resources and a server whose parks go when it ends. */
export async function serveTool(folder: string, flags: string[] = [], prepare?: (http: FastifyInstance) => void) {
  const data = ownFolder()
  const http = createHttp(readSettings(['--data', data, ...flags]))
  http.addHook('onClose', async () => rmSync(data, { recursive: true }))
  prepare?.(http)
  await servePage(http, [`${folder}/index.html`], false)
  return { address: `${await http.listen({ host, port: 0 })}/${folder}/`, close: () => http.close() }
}

/** Does something in a page of a browser without a window. What goes wrong in the page is printed. */
export async function withPage<T>(use: (page: Page) => Promise<T>): Promise<T> {
  const browser = await chromium.launch({ executablePath: browserPath() })
  try {
    const page = await browser.newPage({ viewport: { width: 1334, height: 750 } })
    page.on('pageerror', (error) => console.error(error))
    return await use(page)
  } finally {
    await browser.close()
  }
}

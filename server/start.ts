/*
 * Builds the HTTP server from the command line and the environment, and opens its port last. The
 * page and its switches are dealt with before that. A failure on the way is printed and ends the
 * process with code 1.
 */
import type { AddressInfo } from 'node:net'
import type { FastifyInstance } from 'fastify'
import { createHttp, host } from './http'
import { serveLivePage, servePage, shiftPageClock, switchOffersOn } from './page'
import { help, readSettings } from './settings'

/** Starts everything that the game needs, and says where it is. */

async function listen(http: FastifyInstance, port: number) {
  try {
    await http.listen({ host, port })
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    console.log(`Port ${port} is taken, so this one gets another. Parks belong to their address in the browser.`)
    await http.listen({ host, port: 0 })
  }
  // After a listen on port 0 the system has picked the number, so it is read from the socket, not
  // from `port`.
  return (http.server.address() as AddressInfo).port
}

const words = process.argv.slice(2)
if (words.includes('--help')) {
  console.log(`npm start -- …\n${help}`)
  process.exit()
}

try {
  const settings = readSettings(words, process.env)
  const http = createHttp(settings)
  if (settings.offers) switchOffersOn()
  if (settings.dated) shiftPageClock(settings.clock)
  if (!settings.files) await (settings.live ? serveLivePage : servePage)(http)
  const port = await listen(http, settings.port)
  const address = `http://${host}:${port}/`
  // A shipped page for the app does nothing without one.
  console.log(`The park is open: ${settings.files ? `${address}web/   (inside the app: /)` : `${address}   (browser edition: /web/)`}`)
  // `once` lets go after the first signal, so a second one of the same kind doesn't wait for the
  // server to close.
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => http.close().then(() => process.exit()))
} catch (error) {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
}

import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import files from '@fastify/static'
import fastify, { type FastifyError, type FastifyInstance, type FastifyRequest } from 'fastify'
import { GameServer } from './GameServer'
import { Malformed } from './net/body'
import { codes } from './net/endpoint'
import type { Settings } from './settings'

const project = join(fileURLToPath(import.meta.url), '../..')
export const host = '127.0.0.1'

/** Where the game looks for its server and for the chat's. One server answers both. */
const roots = ['/DinosaurServerFree', '/RevaVarazuRado']

/**
 * Requests that other pages send (cross-site request forgery) get nothing: a session travels in the body, so no cookie rule would stop
 * them. The host's name is checked as well, since any name can be made to point here (DNS rebinding).
 */
function isForeign({ headers, socket }: FastifyRequest) {
  const own = [host, 'localhost'].map((name) => new URL(`http://${name}:${socket.localPort}`).origin)
  return !own.includes(`http://${headers.host}`) || !own.includes(headers.origin ?? own[0])
}

/** Page, resources, game server and chat server under one address. */
export function createHttp(settings: Settings, game = new GameServer(settings)): FastifyInstance {
  // Without a short life, the browser's idle connections would hold up the end for a minute.
  const http = fastify({ keepAliveTimeout: 1000, bodyLimit: 1 << 20 })

  http.addHook('onRequest', async (request, reply) => {
    if (isForeign(request)) return reply.code(403).send()
    // The game sends plain text under any type or none.
    request.headers['content-type'] = 'text/plain'
  })
  http.addHook('onClose', async () => game.store.close())
  http.removeAllContentTypeParsers()
  http.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body))

  http.setErrorHandler<FastifyError>((error, request, reply) => {
    const status = error instanceof Malformed ? 400 : (error.statusCode ?? 500)
    console.error(`${request.method} ${request.url.split('?')[0]}:`, status < 500 ? error.message : error)
    reply.code(status).send({ ret: codes.refused })
  })

  for (const root of roots) {
    http.get(`${root}/enterlog`, async () => '')
    http.post<{ Params: { '*': string }; Body: string }>(`${root}/*`, async ({ params, body }) =>
      game.answer(`/${params['*']}`, body ?? ''),
    )
  }
  if (settings.files) serveRelease(http, settings.files)
  else serveResources(http)
  return http
}

/** Scripts and resources have a name for each version, so browsers may keep them; all else can change with the next release. */
function serveRelease(http: FastifyInstance, root: string) {
  const lasting = /^.(assets|res)\b/
  http.register(files, {
    root,
    cacheControl: false,
    setHeaders: (reply, path) => {
      reply.setHeader('Cache-Control', lasting.test(path.slice(root.length)) ? 'max-age=31536000, immutable' : 'no-cache')
    },
  })
}

function serveResources(http: FastifyInstance) {
  const [resources, hosted] = ['res', 'server/hosted'].map((folder) => join(project, folder))
  http.register(files, { root: resources, prefix: '/res/' })
  // What the resource host would have: the settings and news, and the activities' pictures.
  http.register(files, { root: [hosted, resources], prefix: '/', decorateReply: false })
}

/*
 * Checks how replies become values or errors, and that storage keeps a value even when the browser
 * won't. The request tests put a spy in place of `fetch`, so nothing reaches a network, and the
 * hook takes the spies away after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { get, HttpError, post, storage } from './index'

afterEach(() => void vi.restoreAllMocks())

// 'failure' stands for any rejection. The reply with status 500 holds valid JSON, so only its
// status can make it fail.
test.each([
  ['a record', new Response('{"ret":0}'), { ret: 0 }],
  ['an empty text', new Response(''), undefined],
  ['another status', new Response('{"ret":0}', { status: 500 }), 'failure'],
  ['no JSON', new Response('<p>'), 'failure'],
])('a request that is answered with %s', async (_, reply, result) => {
  const sent = vi.spyOn(window, 'fetch').mockResolvedValue(reply)
  expect(await post('/shop', 'sid=1').catch(() => 'failure')).toEqual(result)
  expect(sent).toHaveBeenCalledWith('/shop', expect.objectContaining({ method: 'POST', body: 'sid=1', credentials: 'include' }))
})

test('a server that refuses is told from one that is away', async () => {
  const fetching = vi.spyOn(window, 'fetch')
  const isRefused = async (status: number) => {
    fetching.mockResolvedValue(new Response('', { status }))
    return post('/shop').catch((error) => error instanceof HttpError)
  }
  // 502 is what a gateway answers for an absent server, so it gives a plain Error instead of an
  // HttpError.
  expect([await isRefused(400), await isRefused(500), await isRefused(502)]).toEqual([true, true, false])
})

test('a request without an answer in time fails, also when only the end of the reply is missing', async () => {
  // The reply itself comes at once, but its body never ends. A mocked `fetch` doesn't tie the
  // signal to the body, so the stream listens for the abort itself.
  const forever = (signal?: AbortSignal | null) =>
    new ReadableStream({ start: (stream) => signal?.addEventListener('abort', () => stream.error(signal.reason)) })
  vi.spyOn(window, 'fetch').mockImplementation(async (_, how) => new Response(forever(how?.signal)))
  await expect(post('/slow', '', 20)).rejects.toThrow()
})

test('fields of a GET are part of the address', async () => {
  const sent = vi.spyOn(window, 'fetch').mockResolvedValue(new Response(''))
  // The '&' inside the value has to be escaped, or it would begin another field.
  await get('/enterlog', { id: 7, scene: '0&1' })
  expect(sent.mock.calls[0][0]).toBe('/enterlog?id=7&scene=0%261')
})

test('what the browser refuses to keep is kept until the page closes', () => {
  expect(storage.get('test')).toBeUndefined()
  storage.set('test', '')
  expect(storage.get('test')).toBe('')
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  // The browser still holds the empty text from before, so the newer value has to win over it.
  storage.set('test', '1')
  expect(storage.get('test')).toBe('1')
  storage.remove('test')
  expect(storage.get('test')).toBeUndefined()
})

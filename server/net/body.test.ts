/*
 * Pins down how request bodies are split into fields, for session requests and for logins, and
 * which bodies are refused as Malformed.
 */
import { expect, test } from 'vitest'
import { Malformed, readLoginBody, readSessionBody } from './body'

// An "&" inside quotes or brackets doesn't end a value. For a field sent as "undefined", toEqual
// accepts both a missing entry and an undefined one.
test.each([
  ['sid=S', { sid: 'S', fields: {} }],
  ['sid=S&', { sid: 'S', fields: {} }],
  ['sid=undefined', { sid: undefined, fields: {} }],
  ['sid=S&a=x%20y&b=%E4%B8%AD%26%3D&c=', { sid: 'S', fields: { a: 'x y', b: '中&=', c: '' } }],
  [
    'sid=S&list=[1,{"n":"a&b=\\"c\\""}]&n=3&t="中&文"&none=undefined',
    { sid: 'S', fields: { list: [1, { n: 'a&b="c"' }], n: 3, t: '中&文' } },
  ],
])('%s', (body, read) => expect(readSessionBody(body)).toEqual(read))

test.each(['', 'a=1', 'sid=S&a', 'sid=S&a=%zz', 'sid=S&list=[1,', 'sid=S&a=[1]&b="open'])('refuses %j', (body) =>
  expect(() => readSessionBody(body)).toThrow(Malformed),
)

/**
 * Values go in unescaped, so whatever a nickname or host contains can look like further fields.
 */
const around = (nickname: string, host: string, plat = '') =>
  `nickname=${nickname}&image=http://a/b?c=1&d=2&scene=10544&ver=1.0&channelId=10001&time=0&paramJson=${host}&code=${plat}&inviterId=7&inviteId=88`

test('a login keeps "&" and "=" within its values', () => {
  // The host holds its own "&code=" and "&inviterId=1", yet the inviter must be the 7 that follows
  // it. The second plat adds a field after an empty code.
  const host = '{"sid":"x&code=y&plat=z&inviterId=1","userName":"a=b&ver=2"}'
  for (const plat of ['', '&plat=android'])
    expect(readLoginBody(around('Tom&Jerry=2', host, plat))).toMatchObject({
      nickname: 'Tom&Jerry=2',
      image: 'http://a/b?c=1&d=2',
      paramJson: host,
      inviterId: '7',
      inviteId: '88',
    })
})

test('a login without one of its fields is refused', () => {
  expect(() => readLoginBody(around('Tom', '{}').replace('&time=0', ''))).toThrow(Malformed)
  expect(() => readLoginBody('inviteId=1&nickname=Tom')).toThrow(Malformed)
})

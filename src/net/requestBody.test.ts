/*
 * Compares request bodies as exact text, since order, escaping and quoting all count. One list or
 * null turns every value into JSON text, in which NaN becomes null.
 */
import { expect, test } from 'vitest'
import { type Fields, plainText, sessionBody } from './requestBody'

test.each<[what: string, fields: Fields | undefined, body: string]>([
  ['no fields', undefined, 'sid=S'],
  ['an empty record', {}, 'sid=S&'],
  ['plain values', { a: 'x y', b: 1, c: true, d: '', e: undefined }, 'sid=S&a=x%20y&b=1&c=true&d='],
  ['marks and other scripts', { "k'": "中~*'()!-._", face: '😀' }, 'sid=S&k%27=%E4%B8%AD~%2A%27%28%29%21-._&face=%F0%9F%98%80'],
  ['half of a cut character', { a: '😀'[0] }, 'sid=S&a=%EF%BF%BD'],
  ['a list', { list: [1, 2], n: 3, text: 'a&中', none: undefined }, 'sid=S&list=[1,2]&n=3&text="a&中"&none=undefined'],
  ['null', { a: null, b: Number.NaN }, 'sid=S&a=null&b=null'],
])('the body with %s', (_, fields, body) => {
  expect(sessionBody('S', fields)).toBe(body)
})

test('before the first login there is no session, and a login leaves its values as they are', () => {
  expect(sessionBody(undefined)).toBe('sid=undefined')
  // The `&` and `=` inside the nickname stay raw. Only the undefined field drops out; the empty
  // text and 0 are sent.
  expect(plainText({ nickname: 'A&B=中', code: '', plat: undefined, inviteId: 0 })).toBe('nickname=A&B=中&code=&inviteId=0')
})

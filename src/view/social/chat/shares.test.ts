/*
 * Checks how shared dinosaurs change between bracketed names in the input and tokens on their way,
 * with two made-up entries, so that cutting and encoding need no game data.
 */
import { expect, test } from 'vitest'
import { decodeChatMessage, encodeInputMessageWillSend, handleInputedStr } from './shares'

const [A, B] = ['甲', '乙'].map((name, i) => ({ id: i + 1, encodeStr: `%#d#%${i + 1}%#d#%`, decodeStr: `[${name}]` }))
const han = (count: number) => '字'.repeat(count)

// A wide character counts two when measured but one when cut. So 24 of them fill 48 of 50 and the
// name after them stays whole, while 30 make 60 and end the text before it.
test.each([
  [han(60), [], han(50)],
  ['x'.repeat(120), [], 'x'.repeat(100)],
  [`[abc]${han(100)}`, [], `[abc]${han(100)}`],
  [`${han(30)}[甲]`, [A], han(30)],
  [`${han(24)}[甲]${han(9)}`, [A], `${han(24)}[甲]`],
  [`[甲]${han(60)}`, [A], `[甲]${han(46)}`],
  ['', [A], ''],
])('leaving the input %# cuts it, but no dinosaur in two', (text, shares, kept) => expect(handleInputedStr(text, shares)).toBe(kept))

test.each([
  ['看[甲]！', [A], `看${A.encodeStr}！`],
  ['[乙][甲]', [A, B], `[乙]${A.encodeStr}`],
  ['[甲][甲]', [A, A], A.encodeStr + A.encodeStr],
  ['[甲][甲]', [A], `${A.encodeStr}[甲]`],
  ['[甲]', [], '[甲]'],
  ['deleted', [A], 'deleted'],
])('"%s" goes out with the tokens of what was shared', (text, shares, sent) => expect(encodeInputMessageWillSend(text, shares)).toBe(sent))

test.each([
  ['', ['1']],
  ['a%#d#%7%#d#%b', ['1a', '2%#d#%7%#d#%', '1b']],
  ['%#d#%abc%#d#%%#d#%', ['2%#d#%abc%#d#%', '1%#d#%']],
])('"%s" is read piece by piece', (text, pieces) =>
  expect(decodeChatMessage(text).map(({ type, context }) => type + context)).toEqual(pieces),
)

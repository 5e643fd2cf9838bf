/*
 * Checks the sizes that words report right after a change of text or field, both for those made
 * from the common picture of digits and for those drawn by themselves.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadTypeface, Words } from './index'

// Without this the common picture isn't installed, and every text would be drawn by itself.
beforeAll(() => loadTypeface())

test('words know their size as soon as they are set, written either way', () => {
  const words = new Words('12:34', { size: 30, colour: 'white' })
  const { width, height } = words
  words.text = '12:34:56'
  expect(words.width).toBeGreaterThan(width * 1.4)
  expect(words.height).toBe(height)
  // The bracket isn't in the common picture of the digits, so these words get a picture of their own.
  const [common, own] = ['12:34 12', '[2:34 12'].map((text) => new Words(text, { size: 30, colour: 'white' }))
  // At size 30 the outline is 30 * 0.2 = 6 px, which the bitmap's own size lacks and `textWidth`
  // and `textHeight` add.
  expect(Math.abs(common.width - own.width)).toBeLessThan(6)
  expect(Math.abs(common.height - own.height)).toBeLessThan(1)
  words.text = ''
  expect([words.width, words.height]).toEqual([0, 0])
  for (const one of [words, common, own]) one.destroy()
})

test('a field breaks words into lines, and makes them smaller where they would leave it', () => {
  const text = '用金币和钻石换取恐龙食物，恐龙才会快快长大！'
  const words = new Words(text, { size: 20 })
  const line = words.height
  words.setField(150)
  expect(words.width).toBe(150)
  expect(words.height).toBeGreaterThan(3 * line)
  expect(words.textWidth).toBeLessThanOrEqual(150)
  // 50 is more than 20 * 1.9 = 38, so the words keep several lines and shrink in steps.
  words.setField(150, 50)
  expect([words.width, words.height]).toEqual([150, 50])
  expect(words.textHeight).toBeLessThan(62)
  // 28 is below 38: one line, scaled towards the field's width plus 4.
  words.setField(150, 28)
  expect(words.textWidth).toBeLessThanOrEqual(154)
  expect(words.textHeight).toBeLessThan(line)
  words.destroy()
})

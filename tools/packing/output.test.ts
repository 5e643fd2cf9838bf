/*
 * Tries `Output` on real files in a temporary folder, new for each test. `build` plays one whole
 * run and returns the names it had to make, so the tests compare one run with the next.
 */
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { Output } from './output'

let folder: string
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'output-'))
})
afterEach(() => rmSync(folder, { recursive: true }))

/**
 * Each call reads the memory from disk again, as a later run would.
 */
const open = () => new Output(join(folder, '.made/part.json'))

/** Writes some files, each in capitals, and tells which were really made. */
async function build(files: Record<string, string>, sources = 'one'): Promise<string[]> {
  const output = open()
  const made: string[] = []
  for (const [name, text] of Object.entries(files))
    await output.write(join(folder, name), text, () => {
      made.push(name)
      return text.toUpperCase()
    })
  output.finish(sources)
  return made
}

test('makes only what changed, is missing or damaged, and removes what nobody makes any more', async () => {
  expect(await build({ a: 'sea', 'deep/b': 'sky' })).toEqual(['a', 'deep/b'])
  expect(open().isFresh('one')).toBe(true)
  expect(open().isFresh('two')).toBe(false)

  expect(await build({ a: 'sea', 'deep/b': 'sun' })).toEqual(['deep/b'])
  // The source is still 'sea', but the content no longer matches the remembered hash of 'SEA'.
  writeFileSync(join(folder, 'a'), 'SE')
  expect(open().isFresh('one')).toBe(false)
  expect(await build({ a: 'sea', 'deep/b': 'sun' })).toEqual(['a'])

  // Nothing is made, yet `finish` deletes deep/b, because this run never asked for it.
  expect(await build({ a: 'sea' })).toEqual([])
  expect(existsSync(join(folder, 'deep/b'))).toBe(false)
})

test('a build that fails leaves the old file whole, and the next one makes it', async () => {
  await build({ a: 'old' })
  // The picture fails before anything is written, and `finish` is never reached, so file and
  // memory both stay as they were.
  const fails = () => open().write(join(folder, 'a'), 'new', () => Promise.reject(new Error('no picture')))
  await expect(fails()).rejects.toThrow('no picture')
  expect(readFileSync(join(folder, 'a'), 'utf8')).toBe('OLD')
  expect(await build({ a: 'new' })).toEqual(['a'])
})

test('builds that run at once leave whole files, nothing beside them and nothing to do', async () => {
  const files = Object.fromEntries(Array.from({ length: 9 }, (_, i) => [`file${i}`, `${i}`.repeat(100_000)]))
  await Promise.all(Array.from({ length: 8 }, () => build(files)))
  // A temporary file left over from an atomic write would show up here.
  expect(readdirSync(folder).filter((name) => name !== '.made')).toEqual(Object.keys(files))
  expect(open().isFresh('one')).toBe(true)
})

test('refuses two files of one name', async () => {
  // Joining the folder with './a' gives the same path as with 'a', so the second write is refused.
  await expect(build({ a: 'sea', './a': 'sky' })).rejects.toThrow('is made twice')
})

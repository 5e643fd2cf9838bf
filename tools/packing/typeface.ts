import { readFileSync } from 'node:fs'
import subset from 'subset-font'
import { typefaceFiles } from '../../assets/art/typefaces'
import type { Output } from './output'

/** The game's typefaces, with the characters of GB 2312, which is every common Chinese one; the system's font draws the rest. */

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)
/** Signs stand in the rows from A1, characters in those from B0. */
const chinese = [...range(0xa1, 0xa9), ...range(0xb0, 0xf7)].flatMap((row) => range(0xa1, 0xfe).flatMap((cell) => [row, cell]))
const latin = String.fromCharCode(...range(0x20, 0x7e))
const characters = latin + new TextDecoder('gbk').decode(new Uint8Array(chinese)).replace(/\ufffd/g, '')

export async function make(output: Output): Promise<void> {
  const cut = (file: string, whole: string, kept: string) =>
    output.write(file, whole + kept, () => subset(readFileSync(whole), kept, { targetFormat: 'woff2' }))
  await cut('res/kuaile.woff2', typefaceFiles.chinese, characters)
  await cut('res/baloo.woff2', typefaceFiles.latin, latin)
}

import { readFileSync } from 'node:fs'
import subset from 'subset-font'
import type { Output } from './output'

/** The game's typeface with the characters of GB 2312, which is every common Chinese one; the system's font draws the rest. */

const whole = 'node_modules/@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)
/** Signs stand in the rows from A1, characters in those from B0. */
const chinese = [...range(0xa1, 0xa9), ...range(0xb0, 0xf7)].flatMap((row) => range(0xa1, 0xfe).flatMap((cell) => [row, cell]))
const characters = String.fromCharCode(...range(0x20, 0x7e)) + new TextDecoder('gbk').decode(new Uint8Array(chinese)).replace(/\ufffd/g, '')

export async function make(output: Output): Promise<void> {
  await output.write('res/kuaile.woff2', characters, () => subset(readFileSync(whole), characters, { targetFormat: 'woff2' }))
}

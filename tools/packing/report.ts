/*
 * Prints for each group of files how many there are, what they take on disk and what their
 * pictures take unpacked. All of it runs on loading, and `tell` writes one line for each group. It
 * measures what lies in res/ at that moment, so packing has to come first.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { firstBatch } from '../../assets/art/resources/used'

/** Adds up what is loaded before the first park, and how much memory its pictures take: `npm run report`. */

/** Width and height stand at the beginning of every PNG file. */
function memoryOf(file: string): number {
  // Both are big-endian numbers of four bytes, at 16 and 20. Unpacked, a pixel takes four bytes,
  // so 1024 by 512 gives 2,097,152.
  const head = readFileSync(file).subarray(16, 24)
  return head.readUInt32BE(0) * head.readUInt32BE(4) * 4
}

const mega = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`
const sum = (files: readonly string[], of: (file: string) => number) => files.reduce((whole, file) => whole + of(file), 0)
const size = (file: string) => statSync(file).size

function tell(name: string, files: readonly string[]): void {
  const pictures = files.filter((file) => file.endsWith('.png'))
  console.log(
    `${name}: ${files.length} files, ${mega(sum(files, size))}, pictures ${mega(sum(pictures, size))}, in memory ${mega(sum(pictures, memoryOf))}`,
  )
}

const files = readdirSync('res', { recursive: true, encoding: 'utf8' })
  .map((file) => `res/${file}`)
  .filter((file) => /\.\w+$/.test(file) && !/sample|\.drawn/.test(file))
const first = firstBatch.map((file) => `res/${file}`)
tell('everything', files)
// Reading a file that isn't there would throw, so missing ones are left out here and named at the
// end.
tell('before the first park', first.filter(existsSync))
for (const folder of new Set(first.map((file) => file.split('/')[1])))
  tell(
    `  ${folder}`,
    first.filter((file) => file.startsWith(`res/${folder}/`) && existsSync(file)),
  )

const drawn =
  /ui\/(common|home)_|tiles\/|common\/|icons\/float|Avatar_\d_|Avatar_99|dino\/(Diplo|Tri|Steg|Anky|Brach|Proto|Para|Chrom|Tyr|Velo|Spino|Pachy)\w*_ske/
tell(
  'on the screen in a full park, twelve kinds with their babies',
  files.filter((file) => drawn.test(file)),
)
console.log(`not made here: ${first.filter((file) => !existsSync(file)).join(', ')}`)

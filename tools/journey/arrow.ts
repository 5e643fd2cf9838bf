import sharp from 'sharp'
import type { Journey, Spot } from './Journey'

/** The tutorial's arrow is known by its white rim and its orange body, at these places from its tip. */
// biome-ignore format: a line for each
const marks = {
  rim: [[0, 0], [0, -87], [-22, -68], [22, -68], [-41, -41], [41, -41]],
  body: [[0, -15], [8, -65], [-22, -37], [22, -37]],
}
const belowTip = 55

/** Looks at the screen, and tells where the arrow points if there is one. */
export async function pointedAt({ page }: Journey): Promise<Spot | undefined> {
  const { data, info } = await sharp(await page.screenshot())
    .raw()
    .toBuffer({ resolveWithObject: true })
  const colour = (x: number, y: number) => data.subarray((y * info.width + x) * info.channels)
  const isWhite = ([red, green, blue]: Uint8Array) => Math.min(red, green, blue) > 235
  const isOrange = ([red, green, blue]: Uint8Array) => red > 230 && green > 130 && green < 195 && blue < 80
  for (let y = 87; y < info.height; y += 2)
    for (let x = 41; x < info.width - 41; x += 2)
      if (
        marks.rim.every(([right, down]) => isWhite(colour(x + right, y + down))) &&
        marks.body.every(([right, down]) => isOrange(colour(x + right, y + down)))
      )
        return [x, y + belowTip]
}

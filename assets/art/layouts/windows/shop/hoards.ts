/*
 * Draws six hoards of coins and the same six of diamonds. A `Piece` draws one coin or one gem at a
 * point, and heap, bag and box take it as a parameter, so one set of shapes serves both treasures.
 * `packs` then names the results and stands each on a scene of 216 by 156.
 */
import { curve, form, inked, line } from '../../../people/draw'
import type { Scene } from '../../../scenes'
import { coin } from '../../../scenes/events/treasure'
import { sparkle } from '../../../scenes/paint'
import { ellipse, place } from '../../../svg'
import { icons } from '../../../ui/icons'

/** Coins and diamonds in growing amounts, each standing on (0, 0). */

type Piece = (x: number, y: number, size?: number) => string
const treasures: Record<string, Piece> = {
  // The last argument comes from x, so neighbours differ while the picture stays the same on every
  // run: x 35 gives 5, x -18 gives -6.
  coin: (x, y, size = 1) => coin(x, y, size, (x * 7) % 24),
  diamond: (x, y, size = 1) => place(x, y, place(-32, -32, icons.gem), size * 0.74),
}

const shadow = (width: number) => ellipse(0, 0, width, 9, '#3a1d08', { opacity: 0.2 })

/** Rows that grow shorter; the lowest is in front. */
const heap = (piece: Piece, length: number, y: number, rows = length) =>
  Array.from({ length: rows }, (_, row) => rows - 1 - row)
    .flatMap((row) => Array.from({ length: length - row }, (_, i) => piece((i - (length - row - 1) / 2) * 35, y - row * 23)))
    .join('')

/**
 * Three pieces are drawn before the cloth, which hides their lower parts; the last piece lies on
 * its front.
 */
const bag = (piece: Piece, size: number) =>
  place(
    0,
    0,
    piece(-18, -88, 0.8) +
      piece(20, -90, 0.8) +
      piece(1, -98, 0.8) +
      inked(4.5, form(curve('-24 -78!, -50 -48, -52 -10, -34 0, 34 0, 52 -10, 50 -48, 24 -78!, 34 -90!, 0 -82, -34 -90!'), '#d99a55', 7)) +
      inked(8, line('M-24 -74Q0 -66 24 -74')) +
      inked(4, line('M-24 -74Q0 -66 24 -74'), '#f0645a') +
      piece(0, -33, 0.95),
    size,
  )

/**
 * The heap comes first, so the rim covers the foot of its lowest row. Three rows starting from
 * four make 4 + 3 + 2 = 9 pieces.
 */
const box = (piece: Piece, length: number, size: number) =>
  place(
    0,
    0,
    heap(piece, length, -66, 3) +
      inked(
        4.5,
        form('M-78 -58H78L72 0H-72Z', '#b9702f', 8) +
          form('M-82 -66H82V-48H-82Z', '#ffc53d', 4) +
          form('M-14 -62H14V-34Q0 -24 -14 -34Z', '#ffdf82', 3),
      ),
    size,
  )

/**
 * The position in this list becomes the number in the name, so moving an entry renames the packs.
 */
const hoards = (piece: Piece): string[] => [
  place(0, -22, shadow(46) + heap(piece, 2, -20), 1.5),
  place(0, -6, shadow(60) + bag(piece, 1) + piece(54, -18, 0.9), 1.1),
  shadow(80) + bag(piece, 1.12) + piece(-66, -18) + piece(64, -18) + piece(82, -12, 0.8),
  shadow(72) + box(piece, 4, 0.94),
  shadow(84) + box(piece, 4, 1.02) + piece(-82, -16) + piece(82, -16),
  place(0, 0, shadow(98) + heap(piece, 6, -20, 5) + sparkle(-62, -96, 16) + sparkle(66, -84, 12) + sparkle(20, -134, 14), 0.95),
]

/** `coin_1` to `coin_6` and `diamond_1` to `diamond_6`, as the packs on sale name them. */
export const packs: Record<string, Scene> = Object.fromEntries(
  Object.entries(treasures).flatMap(([name, piece]) =>
    hoards(piece).map((picture, i) => [`${name}_${i + 1}`, { width: 216, height: 156, picture: place(108, 144, picture) }]),
  ),
)

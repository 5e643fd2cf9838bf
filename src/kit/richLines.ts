import { CanvasTextMetrics } from 'pixi.js'
import { advanceOf, lettersOf } from '../engine'
import type { Piece } from './markup'

/** A character or a picture, and how far it moves the next one on. */
export interface Sign extends Piece {
  width: number
}

/** A picture between words is a square, so much larger than they are. */
export const pictureSide = (size: number) => size * 1.4

export const signsOf = (pieces: readonly Piece[], size: number): Sign[] =>
  pieces.flatMap((piece) =>
    piece.picture
      ? { ...piece, width: pictureSide(size) }
      : lettersOf(piece.text).map((text) => ({ ...piece, text, width: advanceOf(text, size) })),
  )

const widthOf = (signs: readonly Sign[]) => signs.reduce((sum, { width }) => sum + width, 0)

const canPart = ({ text: last }: Sign, { text: next }: Sign) =>
  CanvasTextMetrics.canBreakChars(last, next, '', 0, true) && !(/\w/.test(last) && /\w/.test(next))

/** Lines end at line breaks and where they are full. Latin words and numbers are parted only if they are longer than a line. */
export function linesOf(signs: readonly Sign[], width: number): Sign[][] {
  const lines: Sign[][] = signs.length ? [[]] : []
  let filled = 0
  for (const sign of signs) {
    const line = lines[lines.length - 1]
    if (/[\r\n]/.test(sign.text)) {
      lines.push([])
      filled = 0
      continue
    }
    line.push(sign)
    filled += sign.width
    if (filled <= width || line.length === 1) continue
    const gap = line.findLastIndex((one, i) => i > 0 && canPart(line[i - 1], one))
    const rest = line.splice(gap)
    lines.push(rest)
    filled = widthOf(rest)
  }
  return lines
}

/** Neighbours that look alike are written together. */
export function runsOf(line: readonly Sign[]): Sign[] {
  const runs: Sign[] = []
  for (const sign of line) {
    const last = runs.at(-1)
    if (last && !last.picture && !sign.picture && last.colour === sign.colour && last.link === sign.link) last.text += sign.text
    else runs.push({ ...sign })
  }
  return runs
}

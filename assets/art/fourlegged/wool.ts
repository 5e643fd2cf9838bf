import { circle, outline, type Point, path } from '../svg'

/** Curls of wool: a middle and a radius each. */
export type Curl = readonly [x: number, y: number, radius: number]

const swirl = ([x, y, r]: Curl, colour: string) =>
  path(`M${x - r * 0.5} ${y + r * 0.1}a${r * 0.42} ${r * 0.42} 0 1 1 ${r * 0.62} ${r * 0.3}`, {
    stroke: colour,
    'stroke-width': 2.2,
    fill: 'none',
    'stroke-linecap': 'round',
  })

/** Curls that melt into one cloud with one line around it; the sky shines through below. */
export function wool(curls: readonly Curl[]): string {
  const heights = curls.map(([, y]) => y)
  const [top, bottom] = [Math.min(...heights), Math.max(...heights)]
  const lit = [...curls].sort((one, other) => other[1] - one[1])
  const sky = ([x, y, r]: Curl) => circle(x, y, r, '#a9cdf7', { opacity: (0.75 * ((y - top) / (bottom - top || 1)) ** 1.6).toFixed(2) })
  return (
    curls.map(([x, y, r]) => circle(x, y, r + 2.6, outline)).join('') +
    lit.map((curl) => circle(...curl, '#ffffff')).join('') +
    lit.map(sky).join('') +
    lit.map(([x, y, r]) => circle(x - r * 0.16, y - r * 0.2, r * 0.74, '#ffffff', { opacity: 0.7 })).join('') +
    lit
      .filter(([, , r], i) => r > 11 && i % 3 === 1)
      .map((curl) => swirl(curl, '#9dbfe8'))
      .join('')
  )
}

/** A closed ring of curls around a middle, filled with larger ones. */
export const cloud = ([x, y]: Point, rx: number, ry: number, count: number, size: number): Curl[] => [
  [x, y, ry],
  [x - rx * 0.45, y, ry * 0.9],
  [x + rx * 0.45, y, ry * 0.9],
  ...Array.from({ length: count }, (_, i): Curl => {
    const turn = (i / count) * 2 * Math.PI
    return [x + Math.cos(turn) * rx, y + Math.sin(turn) * ry, size * (1 + 0.16 * Math.sin(i * 2.4))]
  }),
]

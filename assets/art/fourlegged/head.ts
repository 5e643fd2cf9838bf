import { type Bone, eye } from '../creature'
import { circle, ellipse, outline, type Point, path, place, polygon } from '../svg'
import { grown, twig } from './ornaments'
import type { Row } from './row'
import { beside, curve, flesh, pelt, type Sample } from './skin'

const ink = { fill: 'none', stroke: outline, 'stroke-width': 2.2, 'stroke-linecap': 'round', 'stroke-linejoin': 'round' }

/** A snout of horn that covers the end of the skull. */
function beak(skull: readonly Sample[], colour: string): string {
  const tip = skull.slice(Math.round(skull.length * 0.7))
  const [low, high] = [beside(tip, 1)[0], beside(tip, -1)[0]]
  return flesh(tip, colour, { start: false, end: true }) + path(`M${low}L${high}`, { ...ink, 'stroke-width': 1.8 })
}

/** The inside of the mouth, with a tongue: it turns with the jaw and stays hidden behind the skull until then. */
function mouth(jaw: readonly Sample[]): string {
  const { x, y } = jaw[0]
  const lip = beside(jaw.slice(Math.round(jaw.length * 0.2)), -0.3)
  const palate = lip.map(([px, py]): Point => [x + (px - x) * 0.86 + (py - y) * 0.42, y + (py - y) * 0.86 - (px - x) * 0.42])
  const [tongueX, tongueY] = lip[Math.round(lip.length * 0.6)]
  return (
    polygon([...lip, ...palate.reverse()], '#a23c48') +
    ellipse(tongueX, tongueY - 2.5, (jaw[jaw.length - 1].x - x) * 0.24, 3.4, '#f58f97') +
    path(`M${lip.join('L')}`, { ...ink, 'stroke-width': 2 })
  )
}

/** The corner of the mouth, drawn up into a smile below a red cheek. */
function smile(skull: readonly Sample[], along: number, size: number): string {
  const corner = Math.round(along * (skull.length - 1))
  const lip = beside(skull.slice(corner, corner + 4), 1 + 1.3 / skull[corner].radius)
  const [x, y] = lip[0]
  return (
    ellipse(x - size * 0.2, y - size * 0.75, size * 0.7, size * 0.42, '#ff86a0', { opacity: 0.7 }) +
    path(`M${lip[3]}L${x} ${y}Q${x - size * 0.45} ${y - size * 0.1} ${x - size * 0.65} ${y - size * 0.85}`, { ...ink, 'stroke-width': 2.6 })
  )
}

/** Skull, jaw and eye. Behind the open eye waits the line of the closed one. */
export function headBones({ head, colour, belly }: Row, skull: readonly Sample[], joint: Point, parent: string): Bone[] {
  const {
    eye: [x, y, r],
    nostril,
    apart = false,
    parts = [],
  } = head
  const [hingeX, hingeY] = head.jaw[0]
  const jaw = curve(head.jaw)
  // The jaw's line begins where the jaw comes out of the neck.
  const [throatX, throatY] = beside(skull, 1)[0]
  const inNeck = apart ? 0 : beside(jaw, 1).filter(([px, py]) => px * throatX + py * throatY < throatX ** 2 + throatY ** 2).length
  const face = pelt(
    skull,
    { start: apart, end: true },
    {
      colour,
      belly,
      bellyLine: (along) => (apart ? 2 : 0.34 + (along / head.mouth) * 0.8),
      bare: [apart ? 0 : Math.round(head.mouth * (skull.length - 1)), 0],
    },
  )
  const closedEye = path(`M${x - r * 0.8} ${y}Q${x} ${y + r * 0.9} ${x + r * 0.8} ${y}`, ink)
  const bones: Bone[] = [
    { name: 'head', parent, joint, picture: grown(parts.filter((part) => part.behind)) },
    {
      name: 'jaw',
      parent: 'head',
      joint: [hingeX, hingeY],
      picture: place(-hingeX, -hingeY, flesh(jaw, belly, { start: apart, end: true }, [inNeck, 0]) + mouth(jaw)),
    },
    {
      name: 'skull',
      parent: 'head',
      joint: [0, 0],
      picture:
        face +
        (head.beak ? beak(skull, head.beak) : '') +
        smile(skull, head.mouth, r) +
        closedEye +
        circle(nostril[0], nostril[1], 1.5, outline) +
        grown(parts.filter((part) => !part.behind)),
    },
    { name: 'eye', parent: 'head', joint: [x, y], picture: eye(0, 0, r) },
  ]
  if (head.leaf) bones.splice(1, 0, { name: 'leaf', parent: 'head', joint: [x - 2, y + r * 0.8], picture: twig(r / 10.5) })
  return bones
}

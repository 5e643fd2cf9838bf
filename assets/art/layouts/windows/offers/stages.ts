import { curve, flat, form, inked } from '../../../people/draw'
import { events, reels, type Scene } from '../../../scenes'
import { confetti, draw, glow, rays, sparkle } from '../../../scenes/paint'
import { cloud, hills, wash } from '../../../scenes/screens/land'
import { circle, ellipse, type Point, path, place } from '../../../svg'
import { brown } from '../../../ui/free'

/** Grounds on which a window shows something precious. */

/** A field with round corners and a brown line, everything else inside it. */
const framed = (id: string, [width, height]: Point, content: string, round = 24): Scene => {
  const edge = (look: string) => `<rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="${round}" ${look}/>`
  return {
    width,
    height,
    picture: `<clipPath id="${id}">${edge('')}</clipPath><g clip-path="url(#${id})">${content}</g>${edge(`fill="none" stroke="${brown}" stroke-width="3.500"`)}`,
  }
}

/** The lucky cat's machine with four reels instead of five. */
export const machine = { x: 118, y: 330, width: 106, gap: 13.3 }
const fourReels = () => {
  const { x, y, width: wide, gap } = machine
  const slot = (i: number) => x + i * (wide + gap)
  const pane = (i: number) => `<rect x="${slot(i)}" y="${y}" width="${wide}" height="${reels.height}" rx="14" fill="#fff6dc"/>`
  const shadow = (i: number) =>
    `<rect x="${slot(i) + 3}" y="${y + 3}" width="${wide - 6}" height="14" rx="7" fill="#e3c894"/><rect x="${slot(i) + 3}" y="${y + reels.height - 12}" width="${wide - 6}" height="9" rx="4" fill="#f3deb0"/>`
  return path('M109 319H581V459H109Z', { fill: '#a3382c', ...flat }) + inked(5, draw(4, pane)) + draw(4, shadow)
}

export const stages: Record<string, Scene> = {
  /** Behind the nine panes of the trial: what they hide stands here. */
  trialStage: framed(
    'trialStage',
    [420, 378],
    wash(0, 0, 420, 378, ['#5f6fd8', '#a38bea', '#ffc7e0']) +
      place(210, 190, rays(16, 320, '#fff6b8', 0.4) + glow(0, 0, 190, '#fff6b8', 0.9)) +
      confetti(30, 420, 250, ['#ffd45e', '#8fe0ff', '#ff9ac4', '#b6ff7a'], 8) +
      hills(420, 330, 378, 20, '#8fd86a', 3, 5) +
      ellipse(210, 338, 168, 26, '#b8ee90'),
  ),
  luckyMachine: { width: 700, height: 600, picture: events.slotMachine.picture + fourReels() },
  /** Behind the five days of presents. */
  fiveGround: framed(
    'fiveGround',
    [906, 452],
    wash(0, 0, 906, 452, ['#f0564a', '#ff9a4a', '#ffd98a']) +
      // With longer rays the library that draws cuts off the foot of the picture.
      place(640, 150, rays(20, 712, '#ffe9a0', 0.3) + glow(0, 0, 260, '#fff3b0', 0.9)) +
      confetti(60, 906, 280, ['#ffd45e', '#8fe0ff', '#ff9ac4', '#ffffff'], 4),
  ),
  /** Full moon over the park. */
  moonStage: framed(
    'moonStage',
    [300, 240],
    wash(0, 0, 300, 240, ['#2f3a86', '#5a55b0', '#c98ac8']) +
      glow(150, 106, 130, '#fff3c4', 0.8) +
      circle(150, 106, 74, '#fff0b4') +
      [60, 34, 236, 272].map((x, i) => sparkle(x, 44 + ((i * 53) % 90), 8)).join('') +
      cloud(50, 176, 0.56, '#e6d6ff', 0.8) +
      cloud(252, 166, 0.5, '#e6d6ff', 0.8) +
      form(curve('-30 260!, -30 206, 70 192, 160 204, 250 194, 330 208, 330 260!'), '#4f4a9c', 4),
  ),
}

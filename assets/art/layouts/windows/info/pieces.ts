/*
 * Paints the grounds and overlays that the layouts of this folder name as skins. A painter gets a
 * width and a height and returns SVG text, with most measures taken as shares of the size so that
 * the scene fits windows of different shapes.
 */
import { glow, rays } from '../../../scenes/paint'
import { bush, cloud, hills, tree, wash } from '../../../scenes/screens/land'
import { ellipse, place } from '../../../svg'
import { brown } from '../../../ui/free'
import { type Painter, stretched } from '../../painter'
import { framed, paintAges } from './ages'

/** A bright clearing that shows one thing; its ground lies in the lower third. */
const clearing: Painter = (width, height) => {
  // At a height of 300 the ground lies at 210, the far hills start from 192, the near ones from
  // 222, and the bright oval is centred on 258.
  const ground = height * 0.7
  // SVG paints in the order of the text, so the scene is joined from back to front: sky, clouds,
  // far hills, trees, near hills, bushes.
  return framed(
    width,
    height,
    '#d9ab63',
    wash(0, 0, width, height, ['#9be0f7', '#dff6ee', '#fdf6cf']) +
      cloud(width * 0.2, height * 0.2, height / 420) +
      cloud(width * 0.84, height * 0.14, height / 520) +
      hills(width, ground - height * 0.06, height, height * 0.16, '#b9e79c', 3, 5) +
      tree(width * 0.07, ground + 4, height / 460) +
      tree(width * 0.95, ground + 6, height / 400, '#5cbf58') +
      hills(width, ground + height * 0.04, height, height * 0.05, '#98d96a', 8, 4) +
      ellipse(width / 2, height * 0.86, width * 0.4, height * 0.1, '#c2ee96') +
      bush(width * 0.05, height + 8, height / 520, '#58b84e', '#ffffff') +
      bush(width * 0.96, height + 10, height / 560, '#58b84e', '#ffd23f'),
  )
}

/** A patch of grass for something small, with room for its name below. */
const spot: Painter = (width, height) =>
  framed(
    width,
    height,
    brown,
    wash(0, 0, width, height, ['#9be0f7', '#e6f7ea']) +
      cloud(width * 0.24, height * 0.2, 0.22) +
      hills(width, height * 0.46, height, 12, '#a9dd80', 3, 4) +
      ellipse(width / 2, height * 0.66, width * 0.45, height * 0.15, '#c9f0a0') +
      `<rect y="${height - 28}" width="${width}" height="28" fill="#ffb02e"/>`,
  )

/** Light behind good news. */
const sunburst: Painter = (width) =>
  place(width / 2, width / 2, glow(0, 0, width / 2, '#fff2a8', 0.9) + rays(18, width / 2, 'url(#glowfff2a890)', 0.9))

/** Lies over what is not meant just now. */
const veil: Painter = (width, height) => `<rect width="${width}" height="${height}" rx="16" fill="#f3e0b4" opacity="0.74"/>`

/**
 * The keys are the skin names. `sunburst` uses the width alone and so needs a square. The veil's
 * corners, with a radius of 16, lie within the 18 kept on each side.
 */
export const pieces = {
  clearing,
  spot,
  sunburst,
  ages: paintAges,
  veil: stretched(18, 18, 18, 18, veil),
} satisfies Record<string, Painter>

/*
 * Chooses between a bitmap font and a text with its own texture, then aligns the words in their
 * element and shrinks a single line that is too wide. `installDigits` makes the fonts that `words`
 * asks for by name, so it has to run first.
 */
import { BitmapFont, BitmapText, type Container, Text, type TextStyleOptions } from 'pixi.js'
import type { Words } from '../../../assets/art/layouts/model'

/** Words on the stage: those made of few characters come from one common picture, all others have a picture each. */

const brown = '#6b3f1d'
const onCream: Record<string, string | undefined> = { brown: '#7a4519', green: '#3f9a1d' }
const family = ['KuaiLe', 'Noto Sans SC', 'Microsoft YaHei', 'sans-serif']
const short = '0123456789:/+-x%.,万亿lv '
const size = 48

/**
 * Colours in `onCream` go without an outline. Others get one of a fifth of the font, but at least
 * 3.6: 6 at 30, 3.6 at 16.
 */
const styleOf = (font: number, colour = 'brown'): TextStyleOptions => ({
  fontFamily: family,
  fontSize: font,
  fill: onCream[colour] ?? colour,
  ...(!onCream[colour] && { stroke: { color: brown, width: Math.max(3.6, font * 0.2), join: 'round' } }),
})

export const installDigits = () => {
  for (const colour of ['white', 'brown'])
    BitmapFont.install({ name: `digits-${colour}`, style: styleOf(size, colour), chars: short, resolution: 1, padding: 8 })
}

export function words({ font, colour = 'brown', align = 'middle' }: Words, text: string, [width, height]: readonly number[]): Container {
  // An element higher than 1.9 times the font takes several lines: at 20, from above 38.
  const several = height > font * 1.9
  // One character outside `short` is enough for a text: "lv 12" is bitmap, "Lv 12" isn't.
  const digits = (colour === 'white' || colour === 'brown') && [...text].every((character) => short.includes(character))
  const made = digits
    ? new BitmapText({ text, style: { fontFamily: `digits-${colour}`, fontSize: font } })
    : new Text({
        text,
        style: {
          ...styleOf(font, colour),
          ...(several && {
            wordWrap: true,
            breakWords: true,
            wordWrapWidth: width,
            lineHeight: font * 1.36,
            align: align === 'middle' ? 'center' : align,
          }),
        },
      })
  const place = { left: 0, middle: 0.5, right: 1 }[align]
  made.anchor.set(place, 0.5)
  made.position.set(width * place, height / 2)
  // The outline may stick out, and 4 px more are allowed. At font 30, white words 170 wide in a
  // field of 100 count as 164 and shrink to 104/164, about 0.63.
  const edge = onCream[colour] ? 0 : font * 0.2
  if (!several && made.width - edge > width + 4) made.scale.set((width + 4) / (made.width - edge))
  return made
}

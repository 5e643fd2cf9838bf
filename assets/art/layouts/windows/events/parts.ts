import type { Point } from '../../../svg'
import type { Colour } from '../../../ui/skin'
import { type Child, type Layout, middle, type Words } from '../../model'
import { button, child, icon, pressed, white, words } from '../../parts'
import { ground, heading } from '../frame'

/** What the windows of events share. */

/** A window with its name on the ribbon. */
export const framed = (size: Point, name: string, children: readonly Child[], more: Partial<Layout> = {}): Layout => ({
  size,
  ...more,
  children: [ground(), heading(name), ...children],
})

/** A button that plays a video first; picture and words stand in its middle together. */
export const watching = (colour: Colour, text: string, size: Point): Layout => {
  const [picture, font] = [size[1] * 0.62, size[1] * 0.38]
  const words = text.length * font
  return button(size, [
    ...pressed({ skin: 'button', colour }),
    child('n2', icon('video'), [-words / 2 - 5, -4], [picture, picture], { pin: middle }),
    child('title', white(text, font), [picture / 2 + 5, -4], [words + 8, size[1] * 0.6], { pin: middle }),
  ])
}

/** An amount in gold or another colour. */
export const amount = (font: number, colour = '#ffe27a', align: Words['align'] = 'middle'): Words => ({ text: '', font, colour, align })

/** Somebody in the lower left corner of a window 540 high, and what they say. */
export const host = (picture: string, text: string): Child[] => [
  child('n10', icon(picture), [136, 394], [240, 240]),
  child('n11', { skin: 'speech' }, [130, 188], [206, 150]),
  child('n12', words(text, 25), [130, 176], [190, 80]),
]

/** A picture in light. */
export const shining = (picture: string, at: Point, size: Point, light: number): Child[] => [
  child('n20', { skin: 'fadingLight' }, at, [light, light]),
  child('n21', icon(picture), at, size),
]

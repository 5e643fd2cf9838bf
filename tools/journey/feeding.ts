import sharp from 'sharp'
import type { Journey } from './Journey'

/** Plays the feeding game by eye: it looks along the strip, and then taps the card that looks most like the board. */

const start = [667, 480] as const
const board = [667, 358] as const
const strip = { x: 208, y: 635, pitch: 130, seen: 8, cards: 20 }
/** The first card in view, from one end of the strip to the other. */
const stops = [0, 6, 12]

/** A few pixels that tell one food from another. */
const look = (screen: Buffer, [x, y]: readonly number[]) =>
  sharp(screen)
    .extract({ left: x - 44, top: y - 44, width: 88, height: 88 })
    .resize(6, 6)
    .raw()
    .toBuffer()
const unlikeness = (one: Buffer, other: Buffer) => one.reduce((sum, value, i) => sum + (value - other[i]) ** 2, 0)
const cardAt = (place: number) => [strip.x + place * strip.pitch, strip.y] as const

async function scrollTo(journey: Journey, first: number): Promise<void> {
  const { mouse } = journey.page
  await mouse.move(...cardAt(0))
  await mouse.wheel(0, -2 * strip.cards * strip.pitch)
  // The wheel moves a list by 90 px for 100 of its own.
  await mouse.wheel(0, (first * strip.pitch) / 0.9)
  await journey.play(50)
}

export async function feed(journey: Journey): Promise<void> {
  await journey.tap(start, 50)
  const cards = []
  for (const first of stops) {
    await scrollTo(journey, first)
    const screen = await journey.page.screenshot()
    for (let place = 0; place < strip.seen; place++) cards.push({ first, place, looks: await look(screen, cardAt(place)) })
  }
  for (let left = strip.cards; left > 0 && !journey.asked('/feed/complete').length; left--) {
    const wanted = await look(await journey.page.screenshot(), board)
    const [{ first, place }] = cards.toSorted((one, other) => unlikeness(wanted, one.looks) - unlikeness(wanted, other.looks))
    await scrollTo(journey, first)
    await journey.tap(cardAt(place), 750)
  }
  await journey.play(1000)
}

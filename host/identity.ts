import { keep, kept } from './kept'

/** Who plays on this device. The account's number stands in front of its secret code. */
interface Identity {
  code: string
  name: string
  image: string
}

const place = 'player'

/** The same at every start, as long as the browser keeps it. */
export function identity(): Identity {
  const number = 10_000_000 + Math.floor(Math.random() * 90_000_000)
  return kept<Identity>(place) ?? change({ code: `${number}.${crypto.randomUUID()}`, name: '', image: '' })
}

export const change = (changed: Identity) => keep(place, changed)

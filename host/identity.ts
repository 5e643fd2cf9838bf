/** Who plays on this device. The account's number stands in front of its secret code. */
interface Identity {
  code: string
  name: string
  image: string
}

/** Where the browser keeps what is his. "?player=2" is somebody else on the same device, to try the game with two. */
export const placeOf = (what: string) => `shell.${what}${new URLSearchParams(location.search).get('player') ?? ''}`
const place = () => placeOf('player')

/** The same at every start, as long as the browser keeps it. */
export function identity(): Identity {
  const kept = localStorage.getItem(place())
  if (kept) return JSON.parse(kept)
  const number = 10_000_000 + Math.floor(Math.random() * 90_000_000)
  return keep({ code: `${number}.${crypto.randomUUID()}`, name: '', image: '' })
}

export function keep(changed: Identity): Identity {
  localStorage.setItem(place(), JSON.stringify(changed))
  return changed
}

/** How free the player has to be for what he hasn't asked for at that moment. */
export enum Leisure {
  /** He places nothing, feeds nobody and watches no fight. Windows may be open. */
  hands,
  /** No window is open either. */
  screen,
  /** The panels are there too, and no tutorial runs: he looks around a park, his own or a friend's. */
  park,
  /** He looks around his own park, with the panels there and no tutorial. */
  home,
}

interface Latecomer {
  leisure: Leisure
  show(): void
}

/** What waits for the player to be free, by name, the oldest first. It outlasts a visit. */
const waiting = new Map<string, Latecomer>()

/**
 * For every window that comes by itself or with a late reply: it opens in the next frame, or as soon as the player is free for it.
 * Another of the same name takes its place.
 */
export function whenFree(name: string, leisure: Leisure, show: () => void): void {
  waiting.delete(name)
  waiting.set(name, { leisure, show })
}

export const forgetLatecomer = (name: string) => void waiting.delete(name)

/** Shows the first for which the player is free. Its window may keep the others waiting. */
export function admitLatecomer(isFree: (leisure: Leisure) => boolean): void {
  for (const [name, { leisure, show }] of waiting) {
    if (!isFree(leisure)) continue
    waiting.delete(name)
    show()
    return
  }
}

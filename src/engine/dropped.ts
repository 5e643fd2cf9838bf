import type { Node } from './node'

/** Says why a tap does nothing, for whoever looks for the reason: in the console, with `npm start -- --live yes` alone. */
export function tellDropped(why: string, what: string | Node = ''): void {
  if (import.meta.env.MODE === 'development') console.info(`Tap dropped: ${why}`, typeof what === 'string' ? what : pathOf(what))
}

/** The names of what holds it in the interface, from the screen down to it. */
export const pathOf = (node: Node) =>
  node
    .line()
    .flatMap(({ ui }) => ui?.name || [])
    .reverse()
    .slice(1)
    .join('/')

import { stage } from '../engine'

/** What each finger presses, so that a drag can let go of it. */
const pressed = new Map<number, () => void>()

/** False when the finger already presses something that lies further up. */
export function press(id: number, letGo: () => void): boolean {
  if (pressed.has(id)) return false
  pressed.set(id, letGo)
  return true
}

export const endPress = (id: number) => pressed.delete(id)

/** The finger drags or scrolls from now on: what it pressed looks free again, and its release taps nothing. */
export function endTap(id: number): void {
  stage.touches.endTap(id)
  pressed.get(id)?.()
}

/** Room between what is written and the keyboard, in px of the page. */
const gap = 8

/**
 * In an app, the phone's keyboard takes most of the page's height. Fitted into the rest, the picture would be too small to read: so it
 * keeps its size, and moves up until the place of writing is seen. Tells whether that is why the field has changed.
 */
export function makeWayForKeyboard(field: HTMLElement, canvas: HTMLElement): boolean {
  const input = document.activeElement
  if (!(input instanceof HTMLTextAreaElement) || !matchMedia('(pointer: coarse)').matches) return false
  const [room, picture] = [field.getBoundingClientRect(), canvas.getBoundingClientRect()]
  const isAsWide = Math.abs(room.width - picture.width - 2 * (picture.left - room.left)) < 1
  if (!isAsWide || room.height > picture.height - 1) return false
  const needed = input.getBoundingClientRect().bottom - picture.top + gap
  canvas.style.top = `${Math.min(0, room.height - needed)}px`
  return true
}

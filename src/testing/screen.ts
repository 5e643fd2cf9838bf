import { type Node, type Point, stage, Words, Writing } from '../engine'
import { UiObject, uiOf } from '../kit'

/** What a player would see and could touch. */

/** A point of the stage, an object of the interface, or the name of one that can be seen. */
export type Target = Point | UiObject | string

/** All that can be seen below a display object, bottom to top. */
export function shown(node: Node = stage): Node[] {
  // Rich words have their parts only once they are written, and tests don't draw.
  if (node instanceof Writing) node.write()
  return node.visible && node.alpha ? [node, ...node.children.flatMap((child) => shown(child))] : []
}

/** The topmost visible object with a name; "ShopWin/close" looks for the second inside the first. */
export function find(path: string, within: Node = stage): UiObject | undefined {
  let node: Node | undefined = within
  for (const name of path.split('/')) node &&= shown(node).findLast((one) => uiOf(one)?.name === name)
  return uiOf(node)
}

/** The words that can be seen, everywhere or in one object. */
export function words(within?: UiObject): string[] {
  return shown(within?.node).flatMap((node) => (node instanceof Words && node.text ? [node.text] : []))
}

/** Where to put the finger. Throws where a player's finger would reach something else. */
export function pointOf(target: Target): Point {
  const object = typeof target === 'string' ? find(target) : target
  if (!object) throw new Error(`"${target}" can't be seen.`)
  if (!(object instanceof UiObject)) return object
  const middle = object.toStage(object.width / 2, object.height / 2)
  const isOnStage = middle.x >= 0 && middle.x < stage.width && middle.y >= 0 && middle.y < stage.height
  if (!object.node.onStage || !isOnStage) throw new Error(`"${object.name}" is off the screen.`)
  const reached = stage.pick(middle.x, middle.y)?.line() ?? []
  if (reached.includes(object.node)) return middle
  const names = reached.flatMap((node) => uiOf(node)?.name || []).reverse()
  throw new Error(`A finger on "${object.name}" reaches "${names.join('/')}".`)
}

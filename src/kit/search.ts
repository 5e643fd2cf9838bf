import { type Node, stage } from '../engine'
import { Component } from './component'
import { type UiObject, uiOf } from './object'

/** The first object that has a name, or whose component has it: through windows, lists and the map, seen or hidden, the last child first. */
export function findDeep(name: string, from: Node = stage): UiObject | undefined {
  const waiting = [from]
  for (let node = waiting.pop(); node; node = waiting.pop()) {
    const object = uiOf(node)
    if (object?.name === name || (object instanceof Component && object.componentName === name)) return object
    waiting.push(...node.children)
  }
  return undefined
}

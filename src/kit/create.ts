import { Button } from './button'
import { Component } from './component'
import { Holder, Icon } from './icon'
import { Label } from './label'
import type { Child, Layout, Look } from './layout'
import { List } from './list'
import { MovieClip } from './movieClip'
import type { UiObject } from './object'
import { layoutOf } from './packages'
import { ProgressBar } from './progressBar'
import { RichText } from './richText'
import { ScrollBar } from './scrollBar'
import { TextField } from './textField'
import { TextInput } from './textInput'

/** A class that stands for a component of a package. */
export interface Kind<T extends Component = Component> {
  new (): T
  readonly URL: string
}

const nameIn = (address: string) => address.slice(address.lastIndexOf('/') + 1)
const kinds = new Map<string, Kind>()

/** From now on the component that the class stands for is built as this class, also within others. */
export function register(kind: Kind): void {
  kinds.set(nameIn(kind.URL), kind)
}

/** Builds a component by its class, by its name or by its address "ui://PACKAGE/NAME". */
export function create<T extends Component>(kind: Kind<T>): T
export function create(name: string): Component
export function create(wanted: Kind | string): Component {
  const name = nameIn(typeof wanted === 'string' ? wanted : wanted.URL)
  const layout = layoutOf(name)
  const Class = typeof wanted === 'string' ? (kinds.get(name) ?? kindOf(layout)) : wanted
  const made = build(new Class(), name, ...layout.size)
  made.name = name
  return made
}

/** What a component of no class of its own can do, by what stands in it. */
function kindOf({ button, children }: Layout): new () => Component {
  const look = (name: string) => children.find((child) => child.name === name)?.look
  const bar = look('bar')
  if (button) return Button
  if (look('grip')) return ScrollBar
  if (bar && 'skin' in bar) return ProgressBar
  return 'text' in (look('title') ?? {}) ? Label : Component
}

/** A picture and words that a component has only in this place. */
interface Own {
  icon?: string
  title?: string
}

function build<T extends Component>(component: T, name: string, width: number, height: number, own: Own = {}): T {
  const layout = layoutOf(name)
  component.componentName = name
  component.declare(layout, width, height)
  for (const child of layout.children) {
    const { size, stretch = [0, 0], anchor, scale, turn } = child
    const [wide, high] = [size[0] + stretch[0] * width, size[1] + stretch[1] * height]
    const made = show(ownLook(child, own), wide, high)
    made.place(...component.standOf(child), anchor, wide, high, scale, turn)
    component.settle(made, child)
  }
  for (const bar of component.declared)
    if (bar instanceof ScrollBar) bar.follow(component.declared.filter((one): one is List => one instanceof List))
  component.finish()
  return component
}

function ownLook({ name, look }: Child, { icon, title }: Own): Look {
  if (name === 'icon' && icon) return { icon }
  return name === 'title' && title && 'text' in look ? { ...look, text: title } : look
}

function show(look: Look, width: number, height: number): UiObject {
  if ('skin' in look) return Icon.piece(look, width, height)
  if ('icon' in look && !('use' in look)) return Icon.picture(look.icon)
  if ('use' in look) return build(new (kinds.get(look.use) ?? kindOf(layoutOf(look.use)))(), look.use, width, height, look)
  if ('text' in look) {
    const field = look.holds ? new { input: TextInput, markup: RichText }[look.holds](look) : new TextField(look)
    field.resize(width, height)
    field.template = look.text
    return field
  }
  if ('list' in look) return new List(look)
  return 'film' in look ? new MovieClip(look.film) : new Holder()
}

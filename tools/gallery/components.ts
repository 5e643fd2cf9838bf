/*
 * Turns the packed packages under res/ui/ into gallery entries. The packages are loaded and added,
 * and the classes in src/ui bound, before an entry is returned; the components themselves are made
 * only when an entry's make is called. A component then appears once for each page that pagesOf
 * finds in its layout, filled with sample content and, if wanted, with its children framed and
 * named.
 */
import { pagesOf } from '../../assets/art/layouts/model'
import { loader, Shape, Words } from '../../src/engine'
import { addPackage, Component, create, Icon, List, ProgressBar } from '../../src/kit'
import type { Layout, PackedPackage } from '../../src/kit/layout'
import * as ui from '../../src/ui'
import { type Entry, type Exhibit, fieldOf, type Piece } from './exhibit'

/** Every component of every package, and the pictures that the game asks a package for. */
export async function componentEntries(files: string[]): Promise<Entry[]> {
  const own = files.filter((file) => /^res\/ui\/.*\.(bin|png)$/.test(file))
  await loader.loaded(own)
  const paths = own.flatMap((file) => file.match(/(.*)\.bin$/)?.[1] ?? [])
  for (const path of paths) addPackage(path)
  for (const one of Object.values(ui)) if ('bindAll' in one) one.bindAll()
  return paths.flatMap((path) => {
    const { components, pictures } = loader.unpack<PackedPackage>(`${path}.bin`)!
    const name = path.replace('res/ui/', '')
    const group = `package ${name}`
    const entries = Object.entries(components).map(
      ([component, layout]): Entry => ({ group, name: component, make: async (withNames) => inAllPages(component, layout, withNames) }),
    )
    const items = Object.keys(pictures)
    // Put before the package's components; a package without pictures gets no such entry.
    if (items.length)
      entries.unshift({ group, name: `${name}-pictures`, make: async () => ({ pieces: items.map((item) => picture(name, item)) }) })
    return entries
  })
}

function picture(packageName: string, caption: string): Piece {
  const icon = new Icon()
  icon.url = `ui://${packageName}/${caption}`
  return { node: icon.node, caption, field: fieldOf(icon.node) }
}

function inAllPages(name: string, layout: Layout, withNames: boolean): Exhibit {
  const pages = pagesOf(layout)
  const made = pages.map((page) => {
    const component = create(name)
    fillIn(component)
    for (const [controller, index] of Object.entries(page)) component.controller(controller)!.selectedIndex = index
    // Comes after the page is chosen, because nameChildren skips what that page hides.
    if (withNames) nameChildren(component)
    return component
  })
  // A page { tab: 1 } gives "tab = 1"; a page without controllers falls back to the component's
  // name.
  const captions = pages.map((page) => Object.entries(page).flat().join(' = ') || name)
  // Plays on all pages at once, so that they can be compared.
  const play = (transition: string) => () => {
    for (const component of made) component.transition(transition)?.play()
  }
  return {
    pieces: made.map(({ node }, i) => ({ node, caption: captions[i], field: fieldOf(node) })),
    actions: Object.fromEntries(Object.keys(layout.transitions ?? {}).map((transition) => [transition, play(transition)])),
  }
}

/** Lists and bars are empty until the game fills them. */
function fillIn(component: Component): void {
  if (component instanceof List) component.count = 8
  if (component instanceof ProgressBar) component.value = 60
  // Goes down into nested components, so a list deep inside a window is filled too.
  for (const child of component.children) if (child instanceof Component) fillIn(child)
}

function nameChildren({ declared, node }: Component): void {
  for (const { name, node: child, x, y, width, height, anchorX, anchorY, scaleX, scaleY } of declared) {
    // A name such as n12 gets no frame, but n12_icon does.
    if (!child.visible || /^n\d+$/.test(name)) continue
    const [wide, high] = [width * scaleX, height * scaleY]
    // Finds the upper left corner from the anchor: with x 100, width 80, scaleX 0.5 and anchorX
    // 0.5, wide is 40 and the frame starts at 80.
    const frame = node.add(new Shape()).move(x - anchorX * wide, y - anchorY * high)
    frame.rect(0, 0, wide, 1, '#e0218a').rect(0, high, wide, 1, '#e0218a').rect(0, 0, 1, high, '#e0218a').rect(wide, 0, 1, high, '#e0218a')
    frame.add(new Words(name, { size: 14, colour: '#ffb8e0', font: 'sans-serif' }))
  }
}

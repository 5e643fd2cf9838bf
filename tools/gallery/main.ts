/*
 * Runs the gallery's page. It opens the stage, gets the list of files and builds a searchable list
 * of links by group. A link only changes the hash; that calls show, which makes the wanted exhibit
 * and swaps buttons and wall.
 */
import { loadTypeface, type Node, Shape, stage } from '../../src/engine'
import { componentEntries } from './components'
import { hang } from './exhibit'
import { fileEntries } from './files'

/** Everything under res/, drawn by the game's own engine. The address names what is shown: "#ShopWin". */

const element = <K extends keyof HTMLElementTagNameMap>(tag: K, properties: object = {}) =>
  Object.assign(document.createElement(tag), properties)
/**
 * Goes by the order in the page: the search field first, then the checkbox.
 */
const [search, withNames] = document.querySelectorAll('input')

document.body.classList.toggle('bare', location.search === '?bare')
await stage.open(document.querySelector('main')!)
stage.add(new Shape().rect(0, 0, stage.width, stage.height, '#96d666'))
stage.run()
// Awaited before the first exhibit, whose words are measured to find its room.
await loadTypeface()
const files: string[] = await (await fetch('/files.json')).json()
const entries = [...(await componentEntries(files)), ...fileEntries(files)]

for (const group of new Set(entries.map((entry) => entry.group))) {
  const links = entries.flatMap(({ name, ...entry }) =>
    entry.group === group ? element('a', { href: `#${name}`, textContent: name }) : [],
  )
  const list = element('details')
  list.append(element('summary', { textContent: `${group} (${links.length})` }), ...links)
  document.querySelector('nav')!.append(list)
  search.addEventListener('input', () => {
    for (const link of links) link.hidden = !link.text.toLowerCase().includes(search.value.toLowerCase())
    // A group without a match disappears; the others unfold while something is searched for, and
    // fold up when the field is empty.
    list.hidden = links.every(({ hidden }) => hidden)
    list.open = search.value !== ''
  })
}

let wall: Node | undefined

async function show(): Promise<void> {
  const wanted = decodeURIComponent(location.hash.slice(1)) || 'ShopWin'
  // If two entries share a name, the first one wins, and components come before files.
  const exhibit = await entries.find(({ name }) => name === wanted)?.make(withNames.checked)
  const buttons = Object.entries(exhibit?.actions ?? {}).map(([name, onclick]) => element('button', { textContent: `▶ ${name}`, onclick }))
  document.querySelector('header span')!.replaceChildren(...buttons)
  // The old wall stays until the new exhibit is ready.
  wall?.destroy()
  wall = stage.add(hang(exhibit?.pieces ?? []))
  stage.draw()
  // Set after the drawing; "unknown" means that no entry has the wanted name.
  document.body.dataset.state = exhibit ? 'shown' : 'unknown'
}

addEventListener('hashchange', show)
withNames.addEventListener('change', show)
await show()

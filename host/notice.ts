/** What the app shows over the game, as an app would show a screen of its own. */
interface Notice {
  title: string
  /** Elements between the title and the buttons. */
  content: HTMLElement[]
  /** What each button stands for; an empty text refuses. */
  buttons: Record<string, string>
}

/** ms for which a second tap is still meant for what was under the finger before, as in the game. */
const quick = 1000

/** An element with its properties. */
export function make<K extends keyof HTMLElementTagNameMap>(tag: K, properties: object = {}): HTMLElementTagNameMap[K] {
  return Object.assign(document.createElement(tag), properties)
}

/** A line that goes away by itself. */
export function tell(textContent: string) {
  const line = make('div', { className: 'shell-line', textContent })
  line.addEventListener('animationend', () => line.remove())
  document.body.append(line)
}

/** Shows a notice until a button is tapped, or `close` is called, and tells which button it was. */
export function show({ title, content, buttons }: Notice): { done: Promise<string>; close: (answer: string) => void } {
  const form = make('form')
  const screen = make('div', { className: 'shell-notice' })
  const footer = make('footer')
  footer.append(...Object.entries(buttons).map(([value, textContent]) => make('button', { value, textContent, formNoValidate: !value })))
  form.append(make('h1', { textContent: title }), ...content, footer)
  screen.append(form)
  document.body.append(screen)
  footer.inert = true
  setTimeout(() => (footer.inert = false), quick)
  // Keys typed here are none of the game's business.
  screen.addEventListener('keydown', (event) => event.stopPropagation())

  let close = (_answer: string) => {}
  const done = new Promise<string>((resolve) => {
    close = (answer) => {
      screen.remove()
      resolve(answer)
    }
  })
  form.addEventListener('submit', (event) => {
    event.preventDefault()
    cover(footer)
    close((event.submitter as HTMLButtonElement).value)
  })
  return { done, close }
}

/** Keeps a second tap from what lies behind these buttons, once they have gone. */
function cover(buttons: HTMLElement) {
  const { left, top, width, height } = buttons.getBoundingClientRect()
  const style = `position: fixed; z-index: 10; left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px`
  const shield = make('div', { style })
  document.body.append(shield)
  setTimeout(() => shield.remove(), quick)
}

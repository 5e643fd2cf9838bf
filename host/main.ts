import { methods } from './app'
import { make } from './notice'
import { reportWaiting } from './pay'
import './shell.css'

/** Stands in for the Android app that embeds the game's page: its bridge, its splash screen, its Enter key. */

document.body.append(make('div', { className: 'shell-splash', textContent: '恐龙乐园' }))

async function run(name: string, text = ''): Promise<string> {
  const answer = await methods[name](text)
  return typeof answer === 'string' ? answer : JSON.stringify(answer ?? {})
}

window.nativeShell = {
  os: 'Android',
  create(className) {
    if (className !== 'demo.JSBridge') throw new Error(`The app has no class ${className}.`)
    return {
      call: (name, text) => void run(name, text),
      callWithBack: (callback, name, text) => void run(name, text).then(callback),
    }
  },
}

// The app's page takes the game's reports of new players, logins and orders; here nobody collects them.
Object.assign(window, { doRegister() {}, doLogin() {}, setPaymentOrder() {} })

interface Game {
  Plat?: { instance?: { pressEnter(): void } }
}

document.addEventListener('keydown', ({ key }) => {
  if (key === 'Enter') (window as Game).Plat?.instance?.pressEnter()
})

void reportWaiting()

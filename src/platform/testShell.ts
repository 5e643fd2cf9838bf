import type { NativeShell } from './NativeBridge'

/** Puts an app on the page that answers as told, and notes what is asked of it. Without answers there is none. */
export function testShell(answers?: Record<string, unknown>, os: NativeShell['os'] = 'Android'): string[] {
  const calls: string[] = []
  const note = (name: string, text?: string) => void calls.push(text === undefined ? name : `${name} ${text}`)
  const bridge = {
    call: note,
    callWithBack(callback: (answer: string) => void, name: string, text?: string) {
      note(name, text)
      const answer = answers?.[name]
      if (answer !== undefined) callback(typeof answer === 'string' ? answer : JSON.stringify(answer))
    },
  }
  const create = (bridgeClass: string) => {
    calls.push(`new ${bridgeClass}`)
    return bridge
  }
  window.nativeShell = answers && { os, create }
  return calls
}

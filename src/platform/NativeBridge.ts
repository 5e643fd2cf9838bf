/** An object of the app. A call names a method of the app and may hand it one text. */
export interface NativeBridge {
  call(name: string, text?: string): void
  /** The app answers once, with one text. */
  callWithBack(callback: (answer: string) => void, name: string, text?: string): void
}

/** What an app that embeds the page puts on it as `window.nativeShell`, before the game starts. */
export interface NativeShell {
  readonly os: 'Android' | 'iOS'
  /** Makes an object of one of the app's classes. */
  create(className: string): NativeBridge
}

declare global {
  interface Window {
    nativeShell?: NativeShell
  }
}

const bridgeClasses = { Android: 'demo.JSBridge', iOS: 'JSBridge' }

/** A fresh bridge to the app; none outside it. */
export function makeBridge(): NativeBridge | undefined {
  const shell = window.nativeShell
  return shell && shell.os in bridgeClasses ? shell.create(bridgeClasses[shell.os]) : undefined
}
